/*
 * Numbers the layers, so that their order can be compared.
 */
import { type MemberOf, numbers } from '../../config/enumerations';

/** From the lowest to the highest. */
export const FguiViewLayer = numbers({
  bottom: 0,
  panel_bottom: 1,
  panel: 2,
  tip: 3,
  nativeBanner: 4,
  nativeInter: 5,
  closePrompt: 6,
  warp: 7,
  screenEdge: 8,
});
/**
 * Shares the constant's name, so one import brings both.
 */
export type FguiViewLayer = MemberOf<typeof FguiViewLayer>;
