/**
 * The layer of each low file or folder under src/, and of the entries; all others are of layer 3.
 * Layers 0 to 2 import only their own and lower layers and hold no circles;
 * they reach upward through core/links alone. Only layer 4 imports layer 4.
 */
export const LAYERS = {
  'config/Const.ts': 0,
  'config/ERROR_CODE.ts': 0,
  'config/Panels.ts': 0,
  'config/enumerations.ts': 0,
  'core/BaseMsg.ts': 0,
  'core/MESSAGE.ts': 0,
  'core/links.ts': 1,
  'net/SERVER_CMDS.ts': 0,
  'net/SERVER_ERROR_CODE.ts': 0,
  'platform/': 0,
  'ui/controls/': 0,
  'ui/view.ts': 0,
};
