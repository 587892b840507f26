/*
 * Sample input for the rune and profession panels, made of fixed ids and indices.
 */
import type { Samples } from '../Samples';

export const runeSamples: Samples = {
  PanelChangeRune: () => ({ coreId: 'core_1', index: 1 }),
  PanelExtractionSuc: () => ({ runeId: 'rune_LeiDianGuoZai_3' }),
  PanelRuneResonance: () => ({ index: 0, runeId: 'rune_MaBi_1' }),
  PanelProfessionSuccess: () => ({ bSuccess: true, lastProfessionId: 'profession' }),
};
