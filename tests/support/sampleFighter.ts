/** A plain fighter on a real, silent battlefield, for tests of all that fights. */

import type { AttributeRecord } from '../../src/battle/actors/fight/attributes';
import { FightActor } from '../../src/battle/actors/fight/FightActor';
import type { FightParams } from '../../src/battle/actors/fight/FightParams';
import { BTPrioritySelector } from '../../src/battle/actors/tree/BTPrioritySelector';
import { BuffSystem } from '../../src/battle/effects/BuffSystem';
import { DebuffBurn } from '../../src/battle/effects/buffs/DebuffBurn';
import { DebuffDuSuBiaoJi } from '../../src/battle/effects/buffs/DebuffDuSuBiaoJi';
import { DebuffElectrify } from '../../src/battle/effects/buffs/DebuffElectrify';
import { DebuffFrostbite } from '../../src/battle/effects/buffs/DebuffFrostbite';
import { DebuffPoisoning } from '../../src/battle/effects/buffs/DebuffPoisoning';
import type { GameController } from '../../src/battle/runtime/GameController';
import { type ACTOR_CATEGORY, GAME_LAYER } from '../../src/config/Const';
import { readTables } from '../../src/config/tableStore';
import { registerPlainClasses, startBattle } from './plainBattle';

export class SampleFighter extends FightActor {
  /**
   * A count and not a flag, so a test can tell whether death was reported twice.
   */
  dead = 0;

  /**
   * The tree holds only the branch for abnormal states, so it gives the fighter no attack or
   * movement of its own.
   */
  override createAITree(): void {
    this.root = new BTPrioritySelector('root', 0).setTree([this.createAbnormalBTBranch()]);
  }
  /**
   * Unlike a blow made with `blow`, this one goes through the target's `hitProcess`. `attackValue`
   * has no fallback here, so the caller must set it.
   */
  getAttack(target: FightActor, fightParams: FightParams): number {
    target.hitProcess(this, fightParams);
    return fightParams.attackValue!;
  }
  getHit(attacker: FightActor, fightParams: FightParams): void {
    // The frozen hurt is given the full value, before the shield takes its share; only what
    // `useShild` returns comes off the hit points.
    this.addFrozenHurt(fightParams.attackValue!, attacker);
    this.hp -= this.useShild(fightParams.attackValue!);
  }
  /**
   * The base method is not called, so death has no effect here beyond the count.
   */
  override onDead(): void {
    this.dead++;
  }
}

const table = (datas: object) => ({ rule: 'm' as const, name: 't', datas, fieldName_2_type: {} });

/**
 * Shared by all fields in this module, so no two fighters made by `fighterOf` have the same id;
 * the first gets 1.
 */
let nextId = 0;

/** Rows of runtime buffs: class name → parameters. An entry is named like its class. */
export function readBuffEntries(rows: Record<string, readonly (string | number)[]>): void {
  const entries: Record<string, object> = {};
  const logics: Record<string, object> = {};
  for (const [id, params] of Object.entries(rows)) {
    // Puts an underscore between a small letter and a capital: DebuffDuSuBiaoJi becomes
    // DEBUFF_DU_SU_BIAO_JI.
    const logic = id.replace(/(?<=[a-z])(?=[A-Z])/g, '_').toUpperCase();
    // Parameters are stored as strings, so 0.2 becomes '0.2'.
    entries[id] = { id, uuid: `uuid-${id}`, logic, params: params.map(String) };
    // `script` is the class name, and must equal the name under which the class is registered with
    // `BuffSystem`.
    logics[logic] = { id: logic, script: id, category: 'RUNTIME', runtimeCategory: 'BUFF' };
  }
  readTables({ entry: table(entries), entry_logic: table(logics) });
}

/**
 * Each key must match both a registered buff class and an `entryId` in the debuff table of
 * `sampleField`.
 */
export const ABNORMAL_ENTRIES = {
  DebuffBurn: [0.2, 5, 5, 0.3, 1],
  DebuffPoisoning: [0.1, 5, 10, 0.3, 1],
  DebuffFrostbite: [0.05, 10, 0.05, 5, 5, 0.3, 2],
  DebuffElectrify: [0.1, 5, 5, 0.3],
  DebuffDuSuBiaoJi: [0.1, 1, 5],
};

/** A running battle without room or hero, and the tables that fighters need. */
export function sampleField(): GameController {
  registerPlainClasses();
  readBuffEntries(ABNORMAL_ENTRIES);
  // The tables form a chain: FIRE names the state BURN, BURN names the entry DebuffBurn, and that
  // entry leads through its logic to the class of the same name.
  readTables({
    attack_attribute_db: table({
      FIRE: { ratio: 0, abnormalState: 'BURN' },
      ICE: { ratio: 0, abnormalState: 'FROSTBITE' },
    }),
    standard_abnormal_debuff_db: table({
      BURN: { id: 'BURN', entryId: 'DebuffBurn' },
      POISONING: { id: 'POISONING', entryId: 'DebuffPoisoning' },
      FROSTBITE: { id: 'FROSTBITE', entryId: 'DebuffFrostbite' },
      ELECTRIFY: { id: 'ELECTRIFY', entryId: 'DebuffElectrify' },
      DU_SU_BIAO_JI: { id: 'DU_SU_BIAO_JI', entryId: 'DebuffDuSuBiaoJi' },
    }),
  });
  // Registers under the class's runtime name, so renaming a class means renaming its rows too.
  for (const type of [DebuffBurn, DebuffPoisoning, DebuffFrostbite, DebuffElectrify, DebuffDuSuBiaoJi]) {
    BuffSystem.registerBuffClass(type.name, type);
  }
  return startBattle();
}

/**
 * Without a `field`, each call starts a new battle. Fighters that are to meet must be given the
 * same one.
 */
export function fighterOf(
  attributes: AttributeRecord = {},
  field = sampleField(),
  category: ACTOR_CATEGORY = 'MONSTER',
): SampleFighter {
  const fighter = new SampleFighter('fighter', category, ++nextId, undefined);
  fighter.controller = field;
  fighter.layer = GAME_LAYER.MAIN_GAME;
  fighter.setBaseAttribute(attributes);
  // Controller, layer and attributes are set before `init`, so it finds them in place.
  fighter.init();
  return fighter;
}

/** Hands a blow that got through straight to the target's own damage routine. */
export function blow(target: FightActor, attacker: FightActor, params: Partial<FightParams> = {}): void {
  // Taken out so that the pooled record keeps its own `repelDir` object and only has values copied
  // into it. When none is given, the copy changes nothing.
  const { repelDir, ...more } = params;
  const record = target.controller.getFightParamsFromPool();
  // Later sources win: `params` may replace the value 1 and the type NORMAL, but the attack source
  // is always `attacker`.
  Object.assign(record, { attackValue: 1, originHurtType: 'NORMAL', ...more, attackSource: attacker });
  Object.assign(record.repelDir, repelDir);
  target.getHit(attacker, record);
  // The record goes back to the pool at once, so a target must not hold on to it after `getHit`.
  target.controller.putFightParams(record);
}

/**
 * Replaces the battle's draws by name; all others give `otherwise`. Returns the names, in the order drawn.
 */
export function fixDraws(
  field: GameController,
  draws: Partial<Record<string, number>> = {},
  otherwise = 0.999,
): string[] {
  const drawn: string[] = [];
  field.gameContext.qvMath.random = (name = '') => {
    drawn.push(name);
    // A fixed draw of 0 counts, since only a missing name falls back to `otherwise`.
    return draws[name] ?? otherwise;
  };
  return drawn;
}

/**
 * One clock for each battle, which runs on from one call of `pass` to the next. The weak keys let
 * finished battles be collected.
 */
const times = new WeakMap<GameController, number>();

/** Lets battle time pass for these fighters, and then for the battle's own timer calls. */
export function pass(seconds: number, fighters: readonly FightActor[], step = 0.1): void {
  // Needs at least one fighter, and takes the first one's battle as that of all.
  const field = fighters[0].controller;
  // Rounded because 0.3 / 0.1 comes out just below 3 in floating point; cutting it off would lose
  // a step. Less than half a step passes no time.
  for (let i = Math.round(seconds / step); i > 0; i--) {
    const time = (times.get(field) ?? 0) + step;
    times.set(field, time);
    for (const fighter of fighters) {
      // A fighter not yet updated is treated as updated one step ago, so joining late does not
      // give it all the time that has passed.
      if (fighter.lastUpdateTime === -1) fighter.lastUpdateTime = time - step;
      fighter.tryUpdate(time);
    }
    field.updateTimerCalls(step);
  }
}
