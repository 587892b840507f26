/*
 * Puts mgrTreasureHunt into the state that a panel is to show, then returns an empty argument. The
 * state is shared, so each sample overwrites what the one before it left.
 */
import { mgrTreasureHunt } from '../../../src/modes/treasureHunt/mgrTreasureHunt';
import type { Samples } from '../Samples';

/**
 * The outer call only fixes bObtained; the data is written when the returned function runs.
 */
const holding = (bObtained: boolean) => () => {
  mgrTreasureHunt.randomFigureData = {
    category: 3,
    results: [true, false, true, true],
    bObtained,
    eyeIdx: 6,
    bObtainedEye: true,
  };
  return {};
};

export const treasureHuntSamples: Samples = {
  PanelSeekTreasure() {
    mgrTreasureHunt.randomFigureData = null;
    // Skips the first row; elsewhere a category above 0 gives one click, otherwise none.
    for (const block of mgrTreasureHunt.exploreBlocks.slice(1).flat())
      block.clickCount = Number(block.category > 0);
    // One click of the two needed, so this block is half done.
    Object.assign(mgrTreasureHunt.exploreBlocks[0][1], { clickCount: 1, needClickCount: 2 });
    return {};
  },
  PanelOpenFigure: holding(false),
  PanelGodSculpture: holding(true),
};
