// Stands in for expo-keep-awake.

const tags = new Set<string>();
let hasWindow = true;
let isKeptOn = false;

export async function activateKeepAwakeAsync(tag = 'default') {
  if (!hasWindow) throw new Error('The current activity is no longer available');
  if (tags.size === 0) isKeptOn = true;
  tags.add(tag);
}

export async function deactivateKeepAwake(tag = 'default') {
  if (!hasWindow) throw new Error('The current activity is no longer available');
  if (tags.size === 1 && tags.has(tag)) isKeptOn = false;
  tags.delete(tag);
}

export const isDisplayKeptOn = () => isKeptOn;

/** Android makes the app's window anew, as after a change of the text size. */
export async function replaceWindow(closeApp: () => void) {
  hasWindow = false;
  closeApp();
  await new Promise(resolve => setTimeout(resolve));
  hasWindow = true;
  isKeptOn = false;
}
