/*
 * Turns passwords into salted scrypt hashes, and checks one later by hashing it again with the
 * kept salt.
 */
import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

const SALT_BYTES = 16;
const HASH_BYTES = 32;

/** The stored hash of a password, in hexadecimal. */
export interface PasswordHash {
  salt: string;
  hash: string;
}

export function hashPassword(password: string): PasswordHash {
  const salt = randomBytes(SALT_BYTES).toString('hex');
  return { salt, hash: scryptSync(password, salt, HASH_BYTES).toString('hex') };
}

export function isPassword(password: string, { salt, hash }: PasswordHash): boolean {
  const kept = Buffer.from(hash, 'hex');
  // `timingSafeEqual` throws when lengths differ, so a cut or damaged hash has to fail before it.
  return kept.length === HASH_BYTES && timingSafeEqual(kept, scryptSync(password, salt, HASH_BYTES));
}
