// Stands in for Android's permissions: whatever the app asks for is granted.

const granted = new Set<string>();

export const isGranted = (name: string) => granted.has(`android.permission.${name}`);

export const nativePermissions = {
  checkPermission: async (name: string) => granted.has(name),
  async requestMultiplePermissions(names: string[]) {
    for (const name of names) granted.add(name);
    return Object.fromEntries(names.map(name => [name, 'granted']));
  },
};
