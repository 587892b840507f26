import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { CELL } from './itemCells';
import { item, picture, widget } from './kit';
import { layers, node, type Piece, when, withController } from './layout';

interface RewardCellPlan {
  name: string;
  /** The name of the `CustomItem`. */
  child?: string;
  /** The name of a controller on whose second page the reward is ticked off. */
  taken?: string;
  side?: number;
}

/** An item cell of any size. */
export function rewardCell({
  name,
  child = 'CC_comItem',
  taken,
  side = CELL,
}: RewardCellPlan): ComponentForm {
  const cell: Piece = {
    place: ({ holds }) =>
      item(child)
        .place({ box: [0, 0, CELL, CELL], holds: [holds[0], holds[0]] })
        .map((form) => ({ ...form, pivot: [0, 0], scale: side / CELL })),
  };
  const tick = picture('ui://base/tick', { width: side / 2, height: side / 2 });
  const mark = node('', layers([picture('ui://base/veil'), tick], { width: side, height: side }), {
    touchable: false,
  });
  const marks = taken ? [withController(taken, ['false', 'true'], when(taken, 'true', mark))] : [];
  return widget({ name, width: side, height: side }, layers([cell, ...marks], { width: side, height: side }));
}
