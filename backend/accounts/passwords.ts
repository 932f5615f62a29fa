import {randomBytes, scrypt, scryptSync, timingSafeEqual} from 'node:crypto';
import {promisify} from 'node:util';

const KEY_BYTES = 32;
const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  return written(salt, await derive(password, salt, KEY_BYTES));
}

/** For the sample accounts, which are there before anything can wait. */
export function hashPasswordNow(password: string): string {
  const salt = randomBytes(16);
  return written(salt, scryptSync(password, salt, KEY_BYTES));
}

/** Takes as long without a hash, so that the time doesn't tell which addresses have accounts. */
export async function isPasswordRight(password: string, hash: string | null): Promise<boolean> {
  const [salt, key] = (hash ?? NO_HASH).split('.').map(part => Buffer.from(part, 'base64url'));
  const isSame = timingSafeEqual(await derive(password, salt, KEY_BYTES), key);
  return isSame && hash !== null;
}

const written = (salt: Buffer, key: Buffer) =>
  `${salt.toString('base64url')}.${key.toString('base64url')}`;

const NO_HASH = written(Buffer.alloc(16), Buffer.alloc(KEY_BYTES));
