import { QVNativeControllerHtml5 } from '../../net/QVNativeControllerHtml5';
import { flags } from '../../platform/engine/flags';

/** In a mini-game host or a web browser, and not in a native shell. */
export function isPlatformH5(): boolean {
  return QVNativeControllerHtml5.isEnabled();
}

export function isAndroidApp(): boolean {
  return !isPlatformH5() && flags.android;
}

export function isIosApp(): boolean {
  return !isPlatformH5() && flags.ios;
}
