/**
 * Which files are of which layer; all others under src/ are of layer 3.
 * Layers 0 to 2 import only their own and lower layers and hold no circles;
 * they reach upward through core/links alone. Only layer 4 imports layer 4.
 */
export const LAYERS = {
  0: [
    'platform/',
    'config/Const.ts',
    'config/ERROR_CODE.ts',
    'config/Panels.ts',
    'config/enumerations.ts',
    'core/BaseMsg.ts',
    'core/MESSAGE.ts',
    'net/SERVER_CMDS.ts',
    'net/SERVER_ERROR_CODE.ts',
  ],
  1: ['core/links.ts'],
  2: [],
  4: [],
};
