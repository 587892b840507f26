import { GlobalBase, ResolutionAdapterMode } from './GlobalBase';

declare const __BUILD_STAMP__: string | undefined;

/** The constants of this build. */
export class Global extends GlobalBase {
  static readonly BUILD_CHANNEL = 'v1_android_release_publish1';
  static readonly BUILD_VERSION = 15;
  /** When it was built and from which revision; written by the build of the client. */
  static readonly BUILD_HASH: string =
    typeof __BUILD_STAMP__ === 'string' ? __BUILD_STAMP__ : '1970-01-01 00:00:00 +0000-build-0000000000';

  static readonly FGUI_SORTING_ORDER_PANEL = 1100;
  static readonly FGUI_SORTING_ORDER_TIP = 1200;
  static readonly FGUI_SORTING_ORDER_NATIVE_BANNER = 1300;
  static readonly FGUI_SORTING_ORDER_NATIVE_AD = 1400;
  static readonly FGUI_SORTING_ORDER_CLOSE_PROMPT = 1500;
  static readonly FGUI_SORTING_ORDER_WARP = 1600;

  /** In design pixels. */
  static readonly RESOLUTION_CONFIG = {
    minWidth: 720,
    minHeight: 1280,
    maxWidth: 960,
    maxHeight: 1680,
    adapterMode: ResolutionAdapterMode.edge,
    edgeViewUrl: 'ui://base/CustomScreenEdge',
  };

  /** Taps on two unseen areas of the player's card or the settings. The code is no guard by itself. */
  static readonly DEBUG_TAP_CODE: string = '22212212';

  /** The local record's key in the device's storage. The developer login keeps its last inputs there too. */
  static readonly RECORD_DATA_KEY = 'game517';
}
