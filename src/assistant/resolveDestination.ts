import {z} from 'zod';
import {apiRequest} from '../base/apiRequest';
import {askerId} from './askerId';

export const ASK_TIMEOUT = 15_000;

export type AssistantAnswer =
  | {kind: 'room'; roomId: string; explanation: string | null}
  | {kind: 'emergency'}
  | {kind: 'decline'};

const answerSchema = z.union([
  z.object({
    kind: z.literal('room'),
    /** Of the directory, or "nearest:" and a group of rooms. */
    roomId: z.string(),
    explanation: z.string().nullable().catch(null),
  }),
  z.object({kind: z.literal('emergency')}),
  z
    .looseObject({})
    .refine(({kind}) => kind !== 'room')
    .transform(() => ({kind: 'decline' as const})),
]);

/** Asks the backend once which place is meant; null when no usable answer came. */
export async function resolveDestination(
  question: string,
  signal: AbortSignal,
): Promise<AssistantAnswer | null> {
  const {status, body} = await apiRequest('/assistant/resolve', answerSchema, {
    method: 'POST',
    body: {question, installId: askerId()},
    timeoutMilliseconds: ASK_TIMEOUT,
    signal,
  });
  return status >= 200 && status < 300 ? body : null;
}
