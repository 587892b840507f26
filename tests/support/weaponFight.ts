/** A hero who casts one weapon skill when a test says so, and the blows that reach his foes. */
import { expect, vi } from 'vitest';
import type { FightActor } from '../../src/battle/actors/fight/FightActor';
import type { FightParams } from '../../src/battle/actors/fight/FightParams';
import type { WeaponSkill } from '../../src/battle/skills/hero/weapon/WeaponSkill';
import { ROLE_STATE } from '../../src/config/Const';
import { run } from './plainBattle';
import { type SkillFightOptions, skillFight } from './skillFight';

interface WeaponFightOptions extends Omit<SkillFightOptions, 'params'> {
  /** The weapon skill's parameters, in place of the sample ones. */
  own?: readonly number[];
  params?: Partial<SkillFightOptions['params']>;
}

/** `name` as in "SkillWeapon<name>". The foes come in the order of `at`; the hero stands still until `auto` is restored. */
export function weaponFight<T extends WeaponSkill = WeaponSkill>(
  name: string,
  { own, entryIds = [], params, ...options }: WeaponFightOptions = {},
) {
  const entryId = `SkillWeapon${name}5`;
  const field = skillFight({
    ...options,
    entryIds: own ? entryIds : [entryId, ...entryIds],
    params: { ...(own && { [entryId]: own }), ...params } as SkillFightOptions['params'],
  });
  const { battle, hero } = field;
  const main = field.skill<T>(entryId);
  const auto = vi.spyOn(hero, 'isAuto').mockReturnValue(false);
  hero.forward = 1;
  const foes = (options.at ?? [[150]]).map(([x]) => field.foes.find((foe) => foe.x === x)!);

  const blows: ReturnType<typeof seen>[] = [];
  const getAttack = hero.getAttack.bind(hero);
  hero.getAttack = (target, blow) => {
    const record = seen(target, blow);
    blows.push(record);
    return (record.damage = getAttack(target, blow));
  };

  /** Runs one whole cast; `eachStep` is called while it is under way. */
  const cast = (eachStep?: () => void): void => {
    main.triggerSkill();
    run(battle, 2);
    run(battle, 600, () => {
      if (main.bSkilling) eachStep?.();
      return !main.isInSkill();
    });
    expect(hero.getFSMState()).toBe(ROLE_STATE.retract_knife_front);
  };
  return { ...field, foes, auto, main, blows, cast };
}

/** The record goes back to its pool, so all is copied. */
function seen(target: FightActor, blow: FightParams) {
  const { originHurtType: origin, fixDamage, toughness, repelDistance } = blow;
  return {
    target,
    origin,
    fixDamage,
    toughness,
    repelDistance,
    hurtTypes: [...blow.hurtTypes],
    elements: [...blow.attackAttributeTypes],
    factor: blow.factors[0]?.v,
    factors: Object.fromEntries(blow.factors.map(({ k, v }) => [k, v])),
    damage: 0,
  };
}
