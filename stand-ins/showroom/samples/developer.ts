/*
 * Sample input for the developers' panels; their callbacks just print to the console.
 */
import { Color } from '../../../src/platform/math/Color';
import type { Samples } from '../Samples';

export const developerSamples: Samples = {
  // The colour is passed as an object and the name of its field.
  PanelColorEditor: () => ({ obj: { color: new Color(60, 170, 220) }, key: 'color' }),
  PanelDebugLogin: () => ({
    defaultUserId: 'gm',
    defaultServerAddr: 'http://127.0.0.1:9998/game',
    defaultChannelId: '1',
    defaultGameId: 517,
    callback: console.log,
  }),
  PanelLabelEdit: () => ({ callback: console.log, pretext: '{"state":1}' }),
};
