/*
 * Holds the looks that several leaderboard views share: which medal a place gets, how a snapshot's
 * figure is dressed, and how the name of a stage is written and coloured.
 */
import { db } from '../../config/db';
import type { Figure } from '../../looks/Figure';
import { Color } from '../../platform/math/Color';
import type { GTextField } from '../../platform/toolkit/GTextField';
import type { RankSnapshot } from './RankEntry';

export const MEDALS = 3;

/** A page for each medal, and then one for every other place. */
export function medalPageOf(place: number): number {
  // Place 2 gives page 1. Place 4, but also 0 or NaN, gives page 3, the plain one.
  return place >= 1 && place <= MEDALS ? place - 1 : MEDALS;
}

export function showRankFigure(
  figure: Figure,
  { profession, useSkinId, equipmentDatas }: RankSnapshot,
): void {
  figure.show({ profession, skinId: useSkinId, wearedEquipments: equipmentDatas });
}

export function showStageName(label: GTextField, { stageId }: RankSnapshot): void {
  // A snapshot with stage 0 is shown with the name of stage 1.
  const stage = db.get_from_stage_db(stageId || 1, true);
  label.text = stage?.name ?? '';
  if (stage?.nameColor) label.color = Color.fromHex(stage.nameColor);
  if (stage?.nameStrokeColor) label.strokeColor = Color.fromHex(stage.nameStrokeColor);
}
