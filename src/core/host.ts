import { flags } from '../platform/engine/flags';

/** In a mini-game host or a web browser, and not in a native shell. */
export function isPlatformH5(): boolean {
  return !flags.native;
}

export function isAndroidApp(): boolean {
  return flags.native && flags.android;
}

export function isIosApp(): boolean {
  return flags.native && flags.ios;
}
