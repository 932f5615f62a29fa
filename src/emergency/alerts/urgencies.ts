import {z} from 'zod';

export const urgencySchema = z.enum(['red', 'orange', 'yellow']);

export type Urgency = z.infer<typeof urgencySchema>;

export type UrgencyOption = {urgency: Urgency; label: string};

/** In the order of the buttons. */
export const URGENCY_OPTIONS: readonly UrgencyOption[] = [
  {urgency: 'red', label: 'Life in danger'},
  {urgency: 'orange', label: 'Hurt or trapped'},
  {urgency: 'yellow', label: 'Need help'},
];

export const urgencyLabel = (urgency: string | null | undefined): string =>
  URGENCY_OPTIONS.find(option => option.urgency === urgency)?.label ?? 'Alert';

export type UrgencyBadgeStyle = {
  label: string;
  backgroundColor: string;
  textColor: string;
  barColor: string;
};

export const URGENCY_BADGES: Record<Urgency, UrgencyBadgeStyle> = {
  red: {label: 'RED', backgroundColor: '#D32F2F', textColor: '#FFFFFF', barColor: '#E53935'},
  orange: {label: 'ORANGE', backgroundColor: '#FB8C00', textColor: '#111111', barColor: '#FB8C00'},
  yellow: {label: 'GOLD', backgroundColor: '#D4A017', textColor: '#111111', barColor: '#D4A017'},
};
