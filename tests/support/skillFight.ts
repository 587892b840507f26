/** A real hero with the skills that a test names, among foes that only take blows. */
import type { AttributeRecord } from '../../src/battle/actors/fight/attributes';
import { _ActorClassRegister } from '../../src/battle/registry/_ActorClassRegister';
import type { SkillBase } from '../../src/battle/skills/SkillBase';
import { foe, HERO, heroBattle, heroOf } from './heroBattle';
import { run } from './plainBattle';

export interface SkillFightOptions {
  entryIds?: string[];
  /** Entries that are made with these parameters in place of the sample ones. */
  params?: Record<string, readonly (string | number)[]>;
  /** Where the foes stand. */
  at?: [x: number, y?: number][];
  hero?: AttributeRecord;
  foes?: AttributeRecord;
  /** A row of `weapon_skill_db`. */
  weapon?: string;
}

/** The hero stands at (0, 0) in the middle of the fight, and strikes only once his `attackGap` is set back. */
export function skillFight({
  entryIds = [],
  params = {},
  at = [[150]],
  hero: attributes = {},
  foes = {},
  weapon = 'weapon_skill_sheng_long_ji',
}: SkillFightOptions = {}) {
  _ActorClassRegister.init();
  const battle = heroBattle({
    foes: at.map(([x, y]) => foe(x, y)),
    foeAttributes: { HP: 1e6, STANCE: 1e6, BALANCE: 1e6, TOUGHNESS: 1e6, ...foes },
    snap: {
      roleBatchData: { baseData: { ...HERO, ANGER_LIMIT: 100, ...attributes }, entryIds },
      wearedEquipments: { WEAPON: { param: { skillId: weapon } } },
    } as never,
  });
  run(battle, 2);
  const hero = heroOf(battle);
  hero.setPosition(-200, 0);
  run(battle, 4);
  hero.setPosition(0, 0);
  hero.attackGap = 1e9;
  hero.comAttackDetection = undefined;
  for (const [entryId, values] of Object.entries(params)) {
    hero.skillSystem.createSkill(entryId, { entryId, params: values.map(String) });
  }
  const skill = <T extends SkillBase = SkillBase>(id: string) => hero.skillSystem.getSkillByEntryId<T>(id)!;
  return { battle, hero, foes: [...battle.enemies.items], skill };
}
