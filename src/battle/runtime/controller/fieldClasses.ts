/**
 * The classes that the battle makes or tells apart by itself. Their modules extend the actor base, which
 * knows the controller, so the controller must not load them: the class registration fills them in, and
 * the battle's pictures bring their own.
 */
export type FieldClassName =
  | 'FightActor'
  | 'MonsterBase'
  | 'LifeEffect'
  | 'BOX'
  | 'DianHuoHua'
  | 'YanWuDan'
  | 'ZuZhouWaWa'
  | 'ZhiYuTuTeng'
  | 'FengBaoQiZhi'
  | 'BaiGui'
  | 'DropItem'
  | 'ThrowItem'
  | 'GeneratorForMonster'
  | 'Role'
  | 'RoleFriend'
  | 'Pet'
  | 'PropSystem'
  | 'SkillProcessSystem'
  | 'SkillBDDianHuoHuaSystem'
  | 'SkillBDLeiJiSystem'
  | 'FiringRangeSystem';

type AnyClass = new (...args: any[]) => any;

export const fieldClasses: Partial<Record<FieldClassName, AnyClass>> = {};

export function isA(actor: object, name: FieldClassName): boolean {
  const type = fieldClasses[name];
  return !!type && actor instanceof type;
}

/** Nothing for a class that has not been registered: the battle goes on without it. */
export function make(name: FieldClassName, ...args: unknown[]): any {
  const type = fieldClasses[name];
  if (!type) console.error('未注册的actor类', name);
  return type && new type(...args);
}
