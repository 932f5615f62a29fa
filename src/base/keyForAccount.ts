/** The key under which an account keeps a value of its own; null: nobody is signed in. */
export const keyForAccount = (baseKey: string, accountId: string | null): string =>
  `${baseKey}.${accountId ?? 'guest'}`;
