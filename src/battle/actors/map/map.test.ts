/*
 * Checks the map actors by stepping a small battle forward: loot, a door, a box, a guest who grows
 * into view and a speech bubble. Times in seconds become whole steps, and the tests then read
 * positions, clips and validity. The side-effect imports matter, since they load actor modules
 * from which nothing is named here.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MELEE, monsterField, put } from '../../../../tests/support/monsterBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { MapActorFactory } from '../../runtime/MapActorFactory';
import './BOX';
import { Door } from './Door';
import { DropItem } from './DropItem';
import { NPCDoor } from './NPCDoor';
import './NpcDialogue';

/**
 * Rounds up, so a run covers at least the time asked for.
 */
const seconds = (s: number): number => Math.ceil(s / STEP);

afterEach(() => vi.restoreAllMocks());

test.each([
  { name: 'without a picture it is gone', bLive: false, bag: 0 },
  { name: 'with the bag near it is there long before', bLive: true, bag: 100 },
  { name: 'with the bag out of reach it still flies', bLive: true, bag: 1e9 },
])('loot is done at one moment: $name', ({ bLive, bag }) => {
  const { battle } = monsterField();
  const monster = put(battle, MELEE);
  battle.gameContext.bOnlyLogicMain = !bLive;
  battle.getBagPos = () => ({ x: bag, y: 0 });
  battle.addDropItem(monster, { itemId: '2', amount: 3 }, { x: 130, y: -30 }, 0);
  const [drop] = (battle as any).drops.items as DropItem[];
  expect(drop).toBeInstanceOf(DropItem);
  run(battle, seconds(0.55));
  // Bursting and flying take 0.15 + 0.3 = 0.45 s, so at 0.55 s the drop lies at its landing point
  // while the loot still counts as flying.
  expect([drop.x, drop.y, battle.isHaveDropItemFly()]).toEqual([130, -30, true]);
  // 0.15 s until it bursts, 0.3 in the air, 0.8 on the ground, 0.5 to the end; each adds a step of its own.
  const steps = run(battle, 200, () => !battle.isHaveDropItemFly());
  // Of the 1.75 s in all, 0.55 s have already run; the 77 steps cover the remaining 1.2 s and the
  // extra steps.
  expect(steps).toBe(77);
  expect(drop.isValid).toBe(bag === 1e9);
});

test('a door opens for a hero beside it, and stays open', () => {
  const { battle, hero } = monsterField();
  MapActorFactory.registerActorClass('DOOR', Door);
  const actorResData = { name: 'door', prefabUrl: 'game/effect/DoorMonster', components: [] };
  const record = { uid: 1, category: 'DOOR', id: 'door', actorResData, x: 300, y: 500 } as const;
  const door = MapActorFactory.createActor(record as never, undefined, battle)!;
  battle.mapActor(door);
  run(battle, 3);
  expect(door.curAnimName).toBe('idle');
  // At 151 the hero is 149 to the left of the door, and the 500 between their heights does not
  // matter. At -500 he is 800 away, yet the door stays open.
  for (const x of [151, -500]) {
    hero.setPosition(x, 0);
    run(battle, 2);
    expect(door.curAnimName).toBe('open');
  }
});

test('a box opens once, bursts with the monster’s loot and goes', () => {
  const { battle } = monsterField();
  const monster = put(battle, MELEE, { drops: [{ itemId: '2', amount: 5 }] });
  const box = battle.addBox(monster)!;
  expect(box.y).toBe(monster.y + monster.height / 2);
  expect(battle.getNearestBox(box, 0)).toBeUndefined();
  run(battle, seconds(0.4));
  expect(battle.getNearestBox(box, 0)).toBe(box);
  const opened = vi.fn();
  // The second call comes while the box is already opening and must not lead to a second callback.
  box.openBox(opened);
  box.openBox(opened);
  run(battle, seconds(0.7));
  expect(opened).toHaveBeenCalledTimes(1);
  expect(battle.accumulateDropItems.find(({ itemId }) => itemId === '2')?.amount).toBe(55);
  run(battle, seconds(1.1));
  expect(box.isValid).toBe(false);
});

test('who comes through a door grows out of nothing, looking the way he looked', () => {
  const { battle } = monsterField();
  const guest = new NPCDoor('guest', 'ROLE', 'guest', undefined);
  guest.actorResData = { name: 'guest', prefabUrl: MELEE };
  battle.initActorShow(guest);
  expect(guest.scaleY).toBe(0);
  guest.fadeIn();
  run(battle, seconds(0.4));
  expect([guest.scaleX, guest.scaleY]).toEqual([1, 1]);
});

test('a bubble goes with its speaker until its time is up', () => {
  const { battle, hero } = monsterField();
  const bubble = battle.addNpcDialogue(hero, { x: 10, y: 150 }, '你好', 1)!;
  hero.setPosition(100, 0);
  hero.forward = -1;
  run(battle, seconds(0.9));
  // The offset is added unmirrored: 100 + 10 = 110 although the speaker looks left. Only the scale
  // follows his direction.
  expect([bubble.x, bubble.y, bubble.scaleX]).toEqual([110, 150, -1]);
  run(battle, seconds(0.5));
  expect(bubble.isValid).toBe(false);
});
