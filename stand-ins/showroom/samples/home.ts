/*
 * Sample input for the unlock panel, with both opening flags off.
 */
import type { Samples } from '../Samples';

export const homeSamples: Samples = {
  PanelUnlockNewPlayMethod: () => ({
    playMethodId: 'FORGE1',
    bAutoOpenPanel: false,
    bImmediatelyOpen: false,
  }),
};
