import {randomUUID} from 'expo-crypto';

/** A new version-4 UUID from the phone's cryptographic random source. */
export const randomUuid = (): string => randomUUID();
