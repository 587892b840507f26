/*
 * Makes a fixed cast of sample players for the leaderboards and scores them for a given board and
 * week. A rival's place in `NAMES` sets his strength, strength sets his levels, and `Outfitter`
 * then grants gear, talents, props, runes, pet and looks to match, through the same `Call` records
 * that a real role uses. The first call of `rivalsOf` does this for the whole cast and keeps the
 * portraits in a module variable; later calls only score them. From week to week just the world
 * boss score moves.
 */
import { CORES, PROFESSIONS, runeIdOf } from '../../content/cores';
import { SERIES } from '../../content/equipment';
import { EQUIPMENT_PART } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { range } from '../../src/config/enumerations';
import { toUploadForm } from '../../src/core/helpers/uploadTexts';
import { randomEquipmentId } from '../../src/equipment/equipmentGenerator';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { BOSS_SCORE } from '../../src/modes/worldBoss/worldBossRules';
import { refOf } from '../../src/pets/PetData';
import { isHoleOpen } from '../../src/role/professions/coreHoles';
import { coreIdsOf } from '../../src/role/professions/tree';
import { RANK_IDS, type RankId, type RankSnapshot } from '../../src/social/ranks/RankEntry';
import { effectiveLevelOf, levelOfLayer, roleTalentTree } from '../../src/talents/RoleTalents';
import { Call } from './Call';
import { rollPet } from './commands/pets/owning';
import type { Standing } from './leaderboards';
import { addRole, newPlayer } from './newRole';
import { equipmentFrom, newProp } from './newThings';
import { Players } from './Players';
import { wornOf } from './pieces';
import { portraitOf } from './standings';

// The sample players of the leaderboards. Each is a role that the game's own rules have made and summed.

/** From the one who has come furthest down to a beginner. */
const NAMES = [
  '一剑霜寒',
  '醉卧听雪',
  '青衫烟雨客',
  '不醉不归',
  '南山有鹿',
  '白夜行舟',
  '刀下留猫',
  '江湖小虾米',
  '半盏流年',
  '风起长林',
  '夜雨敲窗',
  '提灯照河山',
  '小师妹别闹',
  '孤舟蓑笠翁',
  '十步一回头',
  '桃花换酒钱',
  '山有扶苏',
  '今天也想躺平',
  '云深不知处',
  '铁锅炖大鹅',
  '星河入梦',
  '打铁的老王',
  '竹杖芒鞋',
  '一只小狐狸',
  '落子无悔',
  '糖葫芦大侠',
  '北冥有鱼',
  '慢慢走',
  '路过的书生',
  '再来一碗面',
  '初入江湖',
  '村口小黄',
];
/**
 * The rivals share one set of dice, so another seed, or a roll added or dropped while one is made,
 * changes those made after it.
 */
const SEED = 55;
const LEVELS_PER_AWAKENING = 60;
/** The first and the last one's levels, counted through all awakenings. */
const LEVEL_SPAN = [170, 6];
/**
 * Stages with higher ids do not count towards how far a rival can have come.
 */
const LAST_OF_THE_ROAD = 9999;

/**
 * Filled on the first call, with that call's `referee` and `now`, and kept until the process ends.
 */
let portraits: RankSnapshot[] | undefined;

export function rivalsOf(
  { referee, now }: Pick<Call, 'referee' | 'now'>,
  rankId: RankId,
  week: number,
): Standing[] {
  if (!portraits) {
    // With dice and ids of their own, the rivals are the same on every server and leave its rolls alone.
    const dice = new Players(undefined, SEED);
    portraits = NAMES.map((_, i) => makeRival(new Call(newPlayer(openIdOf(i)), dice, referee, now), i));
  }
  return portraits.map((portrait, i) => {
    // The week and the place make the seed of the boss luck: week 3 and rival 4 give 304. With
    // fewer than 100 rivals, no two weeks share a seed, and asking again within a week gives the
    // same score.
    const scores = {
      [RANK_IDS.STAGE]: portrait.stageId,
      [RANK_IDS.POWER]: portrait.fightPower,
      [RANK_IDS.WORLD_BOSS]: bossScoreOf(
        portrait,
        strengthOf(i),
        new Players(undefined, week * 100 + i).random(),
      ),
    };
    // The list keeps the order of `NAMES` and is not sorted by score. `portrait` hands out the
    // cached object itself, so a change to it would show on every board.
    return { uid: `${openIdOf(i)}_${portrait.roleId}`, score: scores[rankId], portrait: () => portrait };
  });
}

const openIdOf = (i: number): string => `rival.${1001 + i}`;

/** From 1 down to 0. The few at the top are far ahead. */
const strengthOf = (i: number): number => (1 - i / (NAMES.length - 1)) ** 1.8;

/** The rival is as far as his strength and his awakening allow. Within that phase the week's luck decides. */
function bossScoreOf({ awakeningLevel, fightPower }: RankSnapshot, strength: number, luck: number): number {
  // At least one phase must be open at awakening 0, or there is no row to take below.
  const open = Object.values(db.get_world_boss_phase_db()).filter(
    ({ awakeLevel }) => awakeLevel <= awakeningLevel,
  );
  // Strength 1 gives index 9, the tenth open phase, or the last one when fewer are open; strength
  // 0.3 gives index 2.
  const { id, bHaveHp } = open[Math.min(open.length - 1, Math.floor(strength * 9.5))];
  // Luck adds 0 to 99 in steps of a tenth: 0.5 gives 49.5.
  if (bHaveHp) return id * BOSS_SCORE.perPhase + Math.ceil(luck * 990) / 10;
  // Without a health bar the fight power counts 50 to 80 times: 1000 with luck 0.5 adds 65,000.
  return Math.round(BOSS_SCORE.highestOfPhases + fightPower * (50 + 30 * luck));
}

function makeRival(call: Call, i: number): RankSnapshot {
  const strength = strengthOf(i);
  // Rival 0 gets 170 levels, rival 15 with a strength of about 0.30 gets 56, and the last gets 6.
  const levels = Math.round(LEVEL_SPAN[1] + (LEVEL_SPAN[0] - LEVEL_SPAN[1]) * strength);
  // The 1 taken off keeps level 60 in the first run: 60 stays awakening 0, 61 becomes awakening 1
  // at level 1, and 170 becomes awakening 2 at level 50.
  const awakeningLevel = Math.floor((levels - 1) / LEVELS_PER_AWAKENING);
  const level = levels - awakeningLevel * LEVELS_PER_AWAKENING;
  // Neighbours alternate between the two lines. The awakening is the index into the line, so a
  // line needs an entry for each awakening reached, in that order.
  const line = PROFESSIONS.filter((one) => one.line === i % 2);
  addRole(call, ROLE_TYPE.NORMAL);
  Object.assign(
    call.record('mgrRole', {}),
    { level, awakeningLevel },
    levels >= 12 && { profession: line[awakeningLevel].id },
  );
  // The number of these stages serves as the highest id, which holds while the ids run from 1
  // without a gap. 170 levels lead to stage 16, 6 levels to stage 2.
  const road = Object.keys(db.get_stage_db()).filter((id) => Number(id) <= LAST_OF_THE_ROAD);
  call.record('mgrGameStage', {}).curStageId = Math.min(road.length, 2 + Math.floor(levels / 12));

  // Level, awakening and profession must be in the record by now, because the outfitting reads
  // them. The portrait comes last, so that it includes everything granted.
  const rival = new Outfitter(call, strength);
  rival.dress();
  rival.learnTalents();
  rival.takeProps();
  rival.setRunes();
  if (levels >= 15) rival.raisePet();
  rival.chooseLooks();
  return { ...portraitOf(call), nickName: toUploadForm(NAMES[i]) };
}

/** Gives a sample player what somebody of his strength would have. */
class Outfitter {
  constructor(
    private readonly call: Call,
    private readonly strength: number,
  ) {}

  dress(): void {
    const { level = 0, awakeningLevel = 0 } = this.call.role.record('mgrRole');
    // A series counts once its awakening is passed, or its level is reached within the current
    // one.
    const series = SERIES.filter(
      ({ from: [awakening, least] }) =>
        awakening < awakeningLevel || (awakening === awakeningLevel && least <= level),
    );
    for (const part of Object.values(EQUIPMENT_PART)) {
      const itemId = randomEquipmentId(series.length, part, () => this.call.random())!;
      const piece = equipmentFrom(this.call.players, { itemId, quality: this.grade(2, 8) });
      piece.param.enhanceLvl = piece.param.historyMaxEnhanceLvl = this.grade(0, 12);
      wornOf(this.call)[part] = piece;
    }
  }

  learnTalents(): void {
    const { level = 0, awakeningLevel = 0 } = this.call.role.record('mgrRole');
    const tree = roleTalentTree();
    const learned: string[] = [];
    let next = tree.root;
    // One talent per layer, from the root down. The walk ends at the first layer above the rival's
    // level, or where `nextOf` is empty, since `pick` then gives undefined.
    while (next && levelOfLayer(learned.length + 1) <= effectiveLevelOf({ level, awakeningLevel })) {
      learned.push(next);
      next = this.pick(tree.nextOf(next));
    }
    this.call.record('mgrTalent', {}).learnedTalentIds = learned;
  }

  takeProps(): void {
    const { call } = this;
    const propIds = this.some(Object.keys(db.get_prop_db()), 3);
    for (const propId of propIds) {
      // A prop is granted only if none is held, so the next line has an item to set the star on.
      if (!call.amountOf(propId)) call.grant([newProp(call.players, propId)]);
      call.changeParam(call.itemsOf(propId)[0], { star: this.grade(0, 5) });
    }
    call.record('mgrProp', {}).usingPropIds = propIds;
  }

  setRunes(): void {
    const role = this.call.record('mgrRole', {});
    // The index is the hole: a closed one keeps its place as null, so later runes do not move up.
    const runesOf = (coreId: string) =>
      this.some(CORES[coreId].runes, 6).map((category, idx) =>
        isHoleOpen(this.call.role, coreId, idx) ? runeIdOf(category, this.grade(1, 7)) : null,
      );
    role.core2runeIds = Object.fromEntries(
      coreIdsOf(role.profession).map((coreId) => [coreId, runesOf(coreId)]),
    );
  }

  raisePet(): void {
    const [quality, star] = [this.grade(3, 5), this.grade(1, 5)];
    // The star is also the number of skills, no two alike: star 3 brings three.
    const skills = this.some(Object.keys(db.get_pet_skill_db()), star).map((id) => ({
      id,
      quality,
      lock: false,
    }));
    const pet = rollPet(this.call, this.pick(Object.keys(db.get_pet_db())), { quality, star, skills });
    this.call.grant([pet]);
    this.call.record('mgrPet', {}).followPetData = refOf(pet);
  }

  chooseLooks(): void {
    const { call } = this;
    // The chance is 0.3 for the last rival and reaches 1 from strength 0.7 on, which the first six
    // have. The first row of each table is never chosen.
    const ownOne = (table: object): string => {
      const itemId = call.chance(0.3 + this.strength) ? this.pick(Object.keys(table).slice(1)) : '';
      if (itemId) call.grant([{ itemId, amount: 1 }]);
      return itemId;
    };
    call.record('mgrRoleSkin', {}).curUseSkinId = ownOne(db.get_role_skin_db());
    Object.assign(call.record('mgrTitle', {}), {
      titleId: ownOne(db.get_title_db()),
      headFrameId: ownOne(db.get_head_frame_db()),
      headSprId: `touxiang_${this.pick([999, ...range(1, 6)])}`,
    });
    // The highest level is the row count less one, so the table has to begin with level 0.
    const vipLevel = this.grade(0, Object.keys(db.get_vip_db()).length - 1);
    Object.assign(call.accountRecord('mgrVip', {}), { bUnlocked: vipLevel > 0, vipLevel });
  }

  /** The stronger he is, the nearer to the most. */
  private grade(least: number, most: number): number {
    // Strength has three quarters of the say and luck one. `grade(2, 8)` gives 7 or 8 at strength
    // 1, and 2 or 3 at strength 0.
    return Math.round(least + (most - least) * (0.75 * this.strength + 0.25 * this.call.random()));
  }

  private pick<T>(choices: readonly T[]): T {
    return choices[Math.floor(this.call.random() * choices.length)];
  }

  private some<T>(choices: readonly T[], count: number): T[] {
    // Drawn from a copy without putting back, so the caller's list stays whole and nothing comes
    // twice. A count above the length gives everything, in random order.
    const left = [...choices];
    return range(1, Math.min(count, left.length)).flatMap(() =>
      left.splice(left.indexOf(this.pick(left)), 1),
    );
  }
}
