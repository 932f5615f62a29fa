/** The names of the campus's own networks. */
export const SCHOOL_NETWORK_NAMES = ['KVU-Campus', 'KVU-Staff', 'KVU-Guest'];

export const isSchoolNetwork = (ssid: string) => SCHOOL_NETWORK_NAMES.includes(ssid);
