import { FAMILIES } from '../../content/SampleEntry';
import { sampleKeyOf } from '../../content/tables/entries';
import type { GameController } from '../../src/battle/runtime/GameController';
import { SkillSystem } from '../../src/battle/skills/SkillSystem';
import { db } from '../../src/config/db';
import { BOSS_SCORE } from '../../src/modes/worldBoss/worldBossRules';
import type { Build, FightPlan, Foe } from './arena';
import { Dice } from './Dice';

/** Any so many fights in a row hold every entry: each is dealt its share of them, and takes more by chance. */
export const ROUND = 80;
/** The world boss with bars without end is left after so many frames. */
const LEAVE_AT = 2400;

/** Without these talents the hero never comes to his weapon skill. */
const BLADE_TALENTS = ['SkillTalentQiRen', 'SkillTalentWuQiJingTong', 'SkillTalentJuHeZhan'];
const WEAPON_SKILL = /^SkillWeapon\D+\d+$/;
const DOMAIN = /LingYu$/;
const MONSTER_FAMILIES = ['monsters', 'worldBoss'];

/** All entries of skills, in the table's order. */
export function skillEntryIds(): string[] {
  return Object.values(db.get_entry())
    .filter(({ logic }) => db.get_from_entry_logic(logic)!.runtimeCategory === 'SKILL')
    .map(({ id }) => id);
}

const logicOf = (id: string): string => db.get_from_entry(id)!.logic;
const hasClass = (id: string): boolean =>
  Object.hasOwn(SkillSystem.registedSkillClass, db.get_from_entry_logic(logicOf(id))!.script);
const familyOf = (id: string): string | undefined =>
  Object.keys(FAMILIES).find((family) => Object.hasOwn(FAMILIES[family], sampleKeyOf(id)));

/** Makes up fights from their numbers. */
export class RandomFights {
  /** By family. */
  private readonly entries = new Map<string, string[]>();

  /** @param only the families to choose from; by default all */
  constructor(private readonly only: readonly string[] = []) {
    for (const id of skillEntryIds().filter(hasClass)) {
      const family = familyOf(id);
      if (!family || (only.length && !only.includes(family))) continue;
      this.entries.set(family, [...(this.entries.get(family) ?? []), id]);
    }
  }

  plan(seed: number): FightPlan {
    const dice = new Dice(seed);
    const ofBoss = this.choose('worldBoss', seed, dice, 0.4);
    const bossDue = this.dealt('worldBoss', seed).length > 0 || this.only.includes('worldBoss');
    const plan: FightPlan = {
      name: `fight ${seed}`,
      seed,
      hero: this.build(seed, dice),
      ally: dice.chance(0.25) ? this.build(seed + ROUND / 2, dice) : undefined,
      bAutoProp: dice.chance(0.5),
      ...(bossDue ? worldBossFight(ofBoss, dice) : this.stage(seed, dice)),
    };
    if (seed % 5 === 0) spoil(plan, dice);
    return plan;
  }

  /** The monsters' skills are dealt from the round's other end, to the fights that are not the world boss's. */
  private dealt(family: string, seed: number): string[] {
    const place = family === 'monsters' ? ROUND - 1 - (seed % ROUND) : seed % ROUND;
    return (this.entries.get(family) ?? []).filter((_, i) => i % ROUND === place);
  }

  /** What is dealt, and a share of the family's other skills, each at any of its levels. */
  private choose(family: string, seed: number, dice: Dice, share: number): string[] {
    const all = this.entries.get(family) ?? [];
    const chosen = this.dealt(family, seed);
    for (const logic of new Set(all.map(logicOf))) {
      const levels = all.filter((id) => logicOf(id) === logic);
      // Runes and souls without levels are the ones that the others build on.
      const bHub = /^(SkillBD|skillWuHun)\D+$/.test(levels[0]);
      if (!levels.some((id) => chosen.includes(id)) && dice.chance(bHub ? 0.85 : share))
        chosen.push(dice.pick(levels));
    }
    return chosen;
  }

  private build(seed: number, dice: Dice): Build {
    const families = [...this.entries.keys()].filter((family) => !MONSTER_FAMILIES.includes(family));
    const chosen = families.flatMap((family) =>
      this.choose(family, seed, dice, dice.pick([0, 0.1, 0.3, 0.8])),
    );
    const weapon = chosen.find((id) => WEAPON_SKILL.test(id)) ?? this.anyWeapon(dice);
    const others = chosen.filter((id) => !WEAPON_SKILL.test(id));
    return {
      entryIds: [...new Set([...BLADE_TALENTS, weapon, ...others])],
      bPet: dice.chance(0.6),
      attributes: {
        HP: dice.pick([500, 3000, 6000]),
        ATTACK: dice.pick([120, 120, 300]),
        RAPID: dice.pick([1, 1, 1.7]),
        ATTACK_GET_ANGER: dice.pick([10, 25, 50]),
        MP_RECOVER_SPEED: dice.pick([5, 20]),
      },
    };
  }

  private anyWeapon(dice: Dice): string {
    return dice.pick(Object.keys(db.get_entry()).filter((id) => WEAPON_SKILL.test(id) && hasClass(id)));
  }

  /** A room of two waves and, mostly, a boss's; the first kind of monster has skills that are not its own. */
  private stage(seed: number, dice: Dice): Pick<FightPlan, 'rooms' | 'monsterSkills'> {
    const wave = () => Array.from({ length: dice.whole(1, 5) }, () => foeOf(['MONSTER', 'ELITE'], dice));
    const rooms = [[wave(), wave()]];
    if (dice.chance(0.7)) rooms.push([[{ ...foeOf(['BOSS'], dice), after: 1 }]]);
    const skills = this.choose('monsters', seed, dice, 0.05);
    return { rooms, monsterSkills: skills.length ? { [rooms[0][0][0].prefab]: skills } : {} };
  }
}

function foeOf(categories: readonly string[], dice: Dice): Foe {
  const rows = Object.values(db.get_monster_prefab_db()).filter((row) => categories.includes(row.category));
  const [x, y] = [dice.whole(-150, 400), dice.whole(-200, 200)];
  return { prefab: dice.pick(rows).monsterPrefab, x, y, after: dice.pick([undefined, 0, 1]) };
}

function worldBossFight(entryIds: string[], dice: Dice): Pick<FightPlan, 'rooms' | 'worldBoss'> {
  const boss = { ...foeOf(['WORLD_BOSS'], dice), after: 1 };
  const own = db.get_from_monster_prefab_db(boss.prefab)!.entryIds ?? [];
  const worldBoss = {
    phase: dice.pick([1, BOSS_SCORE.endlessPhase]),
    bossEntryIds: entryIds.filter((id) => !DOMAIN.test(id) && !own.includes(id)),
    heroEntryIds: entryIds.filter((id) => DOMAIN.test(id)),
  };
  return { rooms: [[[boss]]], worldBoss };
}

/** Bad data: an entry without a row, and parameters that are 0 or missing. */
function spoil(plan: FightPlan, dice: Dice): void {
  const { hero, monsterSkills = {}, worldBoss } = plan;
  const ids = [hero.entryIds, ...Object.values(monsterSkills), worldBoss?.bossEntryIds ?? []].flat();
  const spoilt = (id: string): string[] =>
    dice.chance(0.2) ? [] : db.get_from_entry(id)!.params.map((value) => (dice.chance(0.4) ? '0' : value));
  plan.params = Object.fromEntries(ids.filter(() => dice.chance(0.6)).map((id) => [id, spoilt(id)]));
  hero.entryIds.push('NoSuchEntry');
}

/** A restless player on a device whose frames come as they like. */
export function randomPlayer({ seed, worldBoss }: FightPlan) {
  const dice = new Dice(-seed);
  const taps: readonly ((battle: GameController) => void)[] = [
    (battle) => battle.addPlayerUserPropCommand(dice.whole(0, 2)),
    (battle) => battle.addPlayerUserPropCommand(dice.whole(0, 3)),
    (battle) => battle.addPlayerUseLongHunCommand(dice.whole(1, 2)),
    (battle) => battle.addPlayerDoRefreshPropCommand(),
    (battle) => battle.addPlayerTryStrengthenPropCommand(),
    (battle) => battle.addPlayerAutoPropCommand(dice.chance(0.5)),
    (battle) => battle.addPlayerChangeTimeScaleCommand(dice.whole(1, 3)),
  ];
  return {
    play(battle: GameController): void {
      if (worldBoss && battle.totalFrame >= LEAVE_AT) battle.exitGame(true);
      else if (battle.role && dice.chance(0.04)) dice.pick(taps)(battle);
    },
    frameS: (): number => (dice.chance(0.03) ? 0.2 : dice.pick([1 / 120, 1 / 60, 1 / 60, 1 / 30])),
  };
}
