/** What the program runs on. The host sets these at its start; tests set them as they like. */
export const flags = {
  DEBUG: false,
  DEV: false,
  EDITOR: false,
  BUILD: true,
  native: false,
  browser: true,
  mobile: false,
  android: false,
  ios: false,
  harmony: false,
  windows: false,
  engineVersion: '1.0.0',
};
