import {z} from 'zod';
import {Refusal} from '../endpoint';

const identitySchema = z.object({
  sub: z.string().min(1),
  email: z.email(),
  email_verified: z.boolean().default(true),
  name: z.string().default(''),
});

export type GoogleIdentity = z.infer<typeof identitySchema>;

/**
 * An ID token for local work, in the form of a real one but without a signature. This backend asks
 * nobody whether a token is genuine, so it must never hold real accounts.
 */
export function testIdToken(identity: z.input<typeof identitySchema>): string {
  const part = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
  return `${part({alg: 'none', typ: 'JWT'})}.${part(identity)}.`;
}

export function readIdToken(idToken: string): GoogleIdentity {
  try {
    const payload = Buffer.from(idToken.split('.')[1] ?? '', 'base64url').toString('utf8');
    const identity = identitySchema.parse(JSON.parse(payload));
    return {...identity, email: identity.email.toLowerCase()};
  } catch {
    throw new Refusal(401, 'google-sign-in-failed');
  }
}
