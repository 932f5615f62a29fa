import {RED, WHITE} from './colorTokens';

export const EMERGENCY_COLOR = RED;
export const ON_EMERGENCY_COLOR = WHITE;
