import type { FightParams } from '../../src/battle/actors/fight/FightParams';
import { _ActorClassRegister } from '../../src/battle/registry/_ActorClassRegister';
import type { MonsterCast } from '../../src/battle/skills/monsters/MonsterCast';
import { db } from '../../src/config/db';
import { MELEE, monsterField, put } from './monsterBattle';
import { run } from './plainBattle';

interface CasterOptions {
  x?: number;
  y?: number;
  prefab?: string;
  /** The parameters of every skill. */
  params?: readonly (string | number)[];
}

interface SeenBlow {
  /** Steps since `start`. */
  after: number;
  factor: number;
  types: string[];
  at: number;
  /** How far the blow throws its target along x. */
  throws: number;
}

/** A monster with these skills, all ready, and what its blows say. It reaches 110, and its clips last 1 s or 0.6 s. */
export function caster<T extends MonsterCast = MonsterCast>(
  entryIds: string[],
  { x = 90, y = 0, prefab = MELEE, params = [2, 20, 300] }: CasterOptions = {},
) {
  const { battle, hero } = monsterField();
  _ActorClassRegister.init();
  Object.assign(db.get_from_monster_prefab_db(prefab)!, { entryIds, atkCd: 1 });
  for (const id of entryIds) {
    Object.assign(db.get_from_entry(id)!, { CD: 9, firstCD: 0, params: params.map(String) });
  }
  const monster = put(battle, prefab, { x, y });
  const blows: SeenBlow[] = [];
  let begin = 0;
  const attackProcess = monster.attackProcess.bind(monster);
  monster.attackProcess = (target, record: FightParams) => {
    const { factors, hurtTypes, position, repelDir, repelDistance = 0 } = record;
    blows.push({
      after: battle.totalFrame - begin,
      factor: factors[0].v,
      types: [...hurtTypes],
      at: Math.round(position.x),
      throws: Math.round(repelDir.x * repelDistance),
    });
    attackProcess(target, record);
  };
  /** Runs to the first step of a cast. */
  const start = () => {
    run(battle, 60, () => !!monster.curSkillId);
    begin = battle.totalFrame;
  };
  /** Runs until the cast is over; answers the steps that this took. */
  const toEnd = () => run(battle, 900, () => !monster.curSkillId || !monster.isValid);
  const cast = monster.skillSystem.getSkillByEntryId<T>(entryIds[0])!;
  return { battle, hero, monster, cast, blows, start, toEnd };
}
