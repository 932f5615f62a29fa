/** A new version-4 UUID from the browser's cryptographic random source. */
export function randomUuid(): string {
  // Not `crypto.randomUUID`: browsers offer it to secure pages only, and a phone that opens the
  // app at a computer's network address isn't on one.
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  bytes[6] = (bytes[6] & 0x0f) | 0x40;
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  const digits = [...bytes].map(byte => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
