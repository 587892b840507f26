import { links } from '../../../core/links';

/**
 * The classes that the battle makes or tells apart by itself. Their modules extend the actor base, which
 * knows the controller, so the controller must not load them: each puts itself into `links`.
 */
export type FieldClasses = Record<
  | 'ActorPrefabPool'
  | 'ActorSkeletonPool'
  | 'ActorSpritePool'
  | 'BaiGui'
  | 'BOX'
  | 'CustomValue1'
  | 'DianHuoHua'
  | 'DropItem'
  | 'EffSpine'
  | 'FengBaoQiZhi'
  | 'FightActor'
  | 'FiringRangeSystem'
  | 'GeneratorForMonster'
  | 'LifeEffect'
  | 'MonsterBase'
  | 'Pet'
  | 'PropSystem'
  | 'Role'
  | 'RoleFriend'
  | 'RoleShadow'
  | 'RoleShadowRtCache'
  | 'SkillBDDianHuoHuaSystem'
  | 'SkillBDLeiJiSystem'
  | 'SkillYaoDaoBreak'
  | 'SkillYaoDaoBreakRtCache'
  | 'SMonsterShadow'
  | 'ThrowItem'
  | 'YanWuDan'
  | 'ZhiYuTuTeng'
  | 'ZuZhouWaWa',
  any
>;

export function isA(value: object, name: keyof FieldClasses): boolean {
  const type = links[name];
  return !!type && value instanceof type;
}

/** Nothing for a class whose module is not there: the battle goes on without it. */
export function make(name: keyof FieldClasses, ...args: unknown[]): any {
  const type = links[name];
  if (!type) console.error('未注册的actor类', name);
  return type && new type(...args);
}
