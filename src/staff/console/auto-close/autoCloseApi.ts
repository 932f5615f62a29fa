import {z} from 'zod';
import {apiRequest, apiStatus} from '../../../base/apiRequest';

export const AUTO_CLOSE_LOAD_FAILED_TEXT =
  "Couldn't load the setting. Check the connection and try again.";
export const AUTO_CLOSE_SAVE_FAILED_TEXT = "Couldn't save. Try again.";

export async function readAutoCloseOnServer(sessionToken: string): Promise<boolean | null> {
  const schema = z.object({autoCloseAlerts: z.boolean()});
  const {status, body} = await apiRequest('/admin/settings', schema, {token: sessionToken});
  return status === 200 && body ? body.autoCloseAlerts : null;
}

export async function saveAutoCloseOnServer(sessionToken: string, isOn: boolean): Promise<boolean> {
  const request = {method: 'PUT', token: sessionToken, body: {isOn}};
  return (await apiStatus('/admin/settings/auto-close', request)) === 200;
}

export function autoCloseRowLabel(isOn: boolean | null): string | undefined {
  if (isOn === null) return undefined;
  return isOn ? 'On' : 'Off';
}
