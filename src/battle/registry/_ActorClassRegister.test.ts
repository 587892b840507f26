/*
 * Runs the class registration twice and compares the sizes of five registries, then checks that
 * skills and buffs are keyed by their class names.
 */
import { expect, test } from 'vitest';
import { BuffSystem } from '../effects/BuffSystem';
import { GameController } from '../runtime/GameController';
import { MapActorFactory } from '../runtime/MapActorFactory';
import { SkillSystem } from '../skills/SkillSystem';
import { _ActorClassRegister } from './_ActorClassRegister';

test('classes stand under their own names, and a second run changes nothing', () => {
  const { registedSkillClass } = SkillSystem;
  const { registedBuffClass } = BuffSystem;
  const { registedFightActorClass: bullets, registedLinkActorClass: linkActors } = GameController;
  const sizes = () => [
    Object.keys(registedSkillClass).length,
    Object.keys(registedBuffClass).length,
    bullets.size,
    linkActors.size,
    MapActorFactory.registedActorClass.size,
  ];
  _ActorClassRegister.init();
  const first = sizes();
  _ActorClassRegister.init();
  expect(sizes()).toEqual(first);
  for (const [key, type] of Object.entries({ ...registedSkillClass, ...registedBuffClass })) {
    expect(type.name).toBe(key);
  }
  // Prop objects are keyed by prop id instead of class name, so the id has to lead to the right
  // class.
  expect(linkActors.find('prop_14')?.name).toBe('ZhiYuTuTeng');
});
