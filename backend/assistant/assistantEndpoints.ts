import {z} from 'zod';
import {endpoint, ok} from '../endpoint';
import {resolveQuestion} from './resolveQuestion';

const questionSchema = z.object({question: z.string().min(1), installId: z.string().min(1)});

export const assistantEndpoints = [
  endpoint('POST /assistant/resolve', 'anyone', questionSchema, ({body}) =>
    ok(resolveQuestion(body.question)),
  ),
];
