/*
 * Sample input that opens PanelGameEditor with room module 1.
 */
import type { Samples } from '../Samples';

export const roomSamples: Samples = {
  PanelGameEditor: () => ({ roomModuleId: 1 }),
};
