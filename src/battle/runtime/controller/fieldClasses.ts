import { links } from '../../../core/links';
import type { FightActor } from '../../actors/fight/FightActor';
import type { Pet } from '../../actors/heroes/Pet';
import type { Role } from '../../actors/heroes/Role';
import type { RoleFriend } from '../../actors/heroes/RoleFriend';
import type { BOX } from '../../actors/map/BOX';
import type { DropItem } from '../../actors/map/DropItem';
import type { NpcDialogue } from '../../actors/map/NpcDialogue';
import type { ThrowItem } from '../../actors/map/ThrowItem';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { BaiGui } from '../../effects/fieldobjects/BaiGui';
import type { DianHuoHua } from '../../effects/fieldobjects/DianHuoHua';
import type { FengBaoQiZhi } from '../../effects/fieldobjects/FengBaoQiZhi';
import type { YanWuDan } from '../../effects/fieldobjects/YanWuDan';
import type { ZhiYuTuTeng } from '../../effects/fieldobjects/ZhiYuTuTeng';
import type { ZuZhouWaWa } from '../../effects/fieldobjects/ZuZhouWaWa';
import type { PropSystem } from '../../skills/props/PropSystem';
import type { LifeEffect } from '../../view/effects/LifeEffect';
import type { FiringRangeSystem } from '../FiringRangeSystem';
import type { GeneratorForMonster } from '../GeneratorForMonster';
import type { HurtNumberWidget } from './BattleHud';

/**
 * The classes that the battle makes or tells apart by itself. Their modules extend the actor base, which
 * knows the controller, so the controller must not load them: each puts itself into `links`.
 */
export interface FieldClasses {
  BaiGui: typeof BaiGui;
  BOX: typeof BOX;
  DianHuoHua: typeof DianHuoHua;
  DropItem: typeof DropItem;
  FengBaoQiZhi: typeof FengBaoQiZhi;
  FightActor: typeof FightActor;
  FiringRangeSystem: typeof FiringRangeSystem;
  GeneratorForMonster: typeof GeneratorForMonster;
  LifeEffect: typeof LifeEffect;
  MonsterBase: typeof MonsterBase;
  NpcDialogue: typeof NpcDialogue;
  Pet: typeof Pet;
  PropSystem: typeof PropSystem;
  Role: typeof Role;
  RoleFriend: typeof RoleFriend;
  ThrowItem: typeof ThrowItem;
  YanWuDan: typeof YanWuDan;
  ZhiYuTuTeng: typeof ZhiYuTuTeng;
  ZuZhouWaWa: typeof ZuZhouWaWa;

  // Belongs to the screen; a battle goes on without it.
  CustomValue1?: new () => HurtNumberWidget;
}

type Name = keyof FieldClasses;
type ClassOf<N extends Name> = NonNullable<FieldClasses[N]>;
export type Instance<N extends Name> = InstanceType<ClassOf<N>>;

export function isA<N extends Name>(value: object, name: N): value is Instance<N> {
  // The name is that of a field class, never of a manager (border: links).
  const type = links[name];
  return !!type && value instanceof type;
}

/** Nothing, and a log, for a class whose module is not there. */
export function make<N extends Name>(
  name: N,
  ...args: ConstructorParameters<ClassOf<N>>
): Instance<N> | undefined {
  // The name is that of a field class, never of a manager (border: links).
  const type = links[name] as (new (...args: unknown[]) => Instance<N>) | undefined;
  if (!type) console.error('未注册的actor类', name);
  return type && new type(...args);
}
