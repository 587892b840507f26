import type { StageStart } from '../../src/battle/stage/mgrGameStage';
import { ACTOR_CATEGORY, EQUIPMENT_PART } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { Row } from '../../src/config/tables';
import { RoundTableProbability, randomOne } from '../../src/core/helpers/random';
import type { EquipmentData } from '../../src/equipment/EquipmentData';
import { type EquipmentRecipe, randomEquipmentId } from '../../src/equipment/equipmentGenerator';
import { canWear } from '../../src/equipment/forgeRules';
import { wornBy } from '../../src/equipment/wornSums';
import type { Call } from './Call';
import { equipmentFrom } from './newThings';

/** The pieces that one monster leaves on average in a single run. */
const PIECES: Readonly<Partial<Record<ACTOR_CATEGORY, number>>> = {
  [ACTOR_CATEGORY.BOSS]: 2,
  [ACTOR_CATEGORY.ELITE]: 0.5,
};
const PIECES_OF_OTHERS = 0.03;
/** The chance of a piece that the role has yet to grow into. */
const AHEAD_CHANCE = 0.15;

/** A run at a multiple leaves that many times the pieces, since each has an identity and cannot be multiplied later. */
export function rollEquipmentDrops(
  call: Call,
  { stageId, multiple = 1 }: StageStart,
  kind: ACTOR_CATEGORY | undefined,
): EquipmentData[] {
  const stage = db.get_from_stage_db(stageId);
  if (!stage?.equipLevel) return [];
  const expected = ((kind && PIECES[kind]) || PIECES_OF_OTHERS) * multiple;
  const count = Math.floor(expected) + Number(call.chance(expected % 1));
  return Array.from({ length: count }, (_, i) => {
    const fixed = kind === ACTOR_CATEGORY.BOSS && i === 0 && fixedRecipe(call);
    return equipmentFrom(call.players, fixed || randomRecipe(call, stage));
  });
}

function fixedRecipe({ role }: Call): EquipmentRecipe | undefined {
  const row = Object.values(db.get_stage_fix_drop_db()).find(({ condition }) => role.holds(condition));
  return row && { ...row, itemId: row.equipmentId };
}

/** A piece of the highest level that the stage has and the role can wear. Bare parts come first. */
function randomRecipe(call: Call, { equipLevel, equipQualityWeights }: Row<'stage_db'>): EquipmentRecipe {
  const draw = () => call.random();
  const { role } = call;
  const wearable = Object.values(db.get_equipment_db()).filter(({ id }) => canWear(role, id));
  const reach = Math.max(1, ...wearable.map(({ level }) => level)) + Number(call.chance(AHEAD_CHANCE));
  const parts = Object.values(EQUIPMENT_PART);
  const bare = parts.filter((one) => !wornBy(role)[one]);
  const part = randomOne(bare.length ? bare : parts, draw)!;
  const qualities = equipQualityWeights.map((weight, i) => ({ weight, quality: i + 1 }));
  return {
    itemId: randomEquipmentId(Math.min(equipLevel, reach), part, draw) ?? '',
    quality: RoundTableProbability(qualities, 'weight', draw)?.quality ?? 1,
  };
}
