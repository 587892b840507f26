/*
 * Plays a sample battle on a headless host and checks what heroes, pets and allies look like on
 * screen. Each test enters the battle with its own changes to the snapshot, advances until the
 * needed avatar or effect is there, and then compares the drawn nodes with the state of the
 * actors. Avatars load over several frames, so nothing about them can be read right after
 * entering.
 */
import { expect, onTestFinished, test } from 'vitest';
import { enterBattleScene } from '../../../tests/replay/enterBattleScene';
import { prepareSample, snapshotOf } from '../../../tests/replay/sampleStage';
import { links } from '../../core/links';
import { SeenThrough } from '../../platform/engine/SeenThrough';
import type { PlayerSnapShot } from '../runtime/PlayerSnapShot';
import '../../entries/boot/linkEngine';
import { QuickBattleSimulator } from '../runtime/QuickBattleSimulator';
import type { ActorResNode } from './ActorResNode';

function enter(more: Partial<PlayerSnapShot> = {}) {
  prepareSample();
  const snapshot = snapshotOf(1, more);
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(1, 1, false, 0, snapshot, () => {});
  const { host, battle } = enterBattleScene(snapshot);
  onTestFinished(() => host.stop());
  // Gives up after 1500 frames, which is 25 seconds of battle. A condition that is never met then
  // shows up in the expectations that follow, not as an endless loop.
  const advance = (until: () => boolean) => {
    for (let frame = 0; frame < 1500 && !until(); frame++) host.advance(1 / 60);
  };
  return { host, battle, advance };
}

test('a body that loads late joins in what the hero does by then, and can go and come back', () => {
  const { battle, advance } = enter();
  advance(() => !!battle.role?.roleAvatar);
  const { role } = battle;
  expect(role.curAnimName).not.toBe('');
  expect(role.roleAvatar!.animation).toBe(role.curAnimName);
  expect(role.whiteShaderController).toBeDefined();

  const first = role.roleAvatar!;
  // Switching the node off destroys the avatar and clears the hero's references to it. Switching
  // it on loads a new one, which has to take up the hero's current clip again.
  role.resNode!.active = false;
  expect([first.isValid, role.roleAvatar, role.skeleton]).toEqual([false, undefined, undefined]);
  role.resNode!.active = true;
  advance(() => !!role.roleAvatar);
  expect(role.roleAvatar!.animation).toBe(role.curAnimName);
});

test('what the hero and his pet wear is shown again after the battle took all effects back', () => {
  links.mgrPet = { getPetEffCfg: () => ({ petNormalEff: 'ring' }) } as never;
  const followPet = { itemId: 'pet_1', amount: 1, param: { uuid: 'mine', star: 0 } };
  const { host, battle, advance } = enter({ followPet });
  const shown = () => Object.values(battle.actorsMap).map((actor) => actor.actorResData?.prefabUrl);
  const worn = ['ring', '2d/animNode/prefab/517_xuanyun'];
  advance(() => shown().includes('ring'));
  // Adds a second effect beside the pet's ring, so that both kinds are taken back by clearAllActor
  // and have to return.
  battle.role.setVertigoDuration(100);
  host.advance(0.1);
  battle.clearAllActor();
  // Checked before the host advances again: this proves that the effects were really gone, and not
  // merely left in place.
  expect(worn.filter((prefab) => shown().includes(prefab))).toEqual([]);
  host.advance(0.1);
  expect(worn.filter((prefab) => shown().includes(prefab))).toEqual(worn);
});

test('the front effect of a skin stands before the chest of the hero and turns with him', () => {
  const { host, battle, advance } = enter({ roleSkinId: 'skin_2' });
  const worn = () =>
    Object.values(battle.actorsMap).filter(({ actorResData }) => actorResData?.prefabUrl?.endsWith('_front'));
  advance(() => worn().length > 0);
  const { role } = battle;
  role.setVertigoDuration(100);
  // Facing the other way makes the mirrored scale visible: the effect must end with a scaleX of
  // -1, at the hero's x and 90 above his y.
  role.forward = -1;
  host.advance(0.2);
  expect(worn().map(({ x, y, scaleX }) => [x, y, scaleX])).toEqual([[role.x, role.y + 90, -1]]);
});

test('an ally at the same place is drawn beside the hero and behind him, and only the hero is marked', () => {
  // The ally borrows the hero's own data, so the two differ only in their roles in the battle.
  const { roleBatchData, wearedEquipments } = snapshotOf(1);
  const friendInfo = {
    batchData: roleBatchData,
    usingPropIds: [],
    profession: 1,
    equipmentDatas: wearedEquipments,
  };
  const { host, battle, advance } = enter({ friendInfo });
  // Both avatars load on their own, so the test waits for the two of them.
  advance(() => !!battle.role?.roleAvatar && !!battle.roleFriend?.roleAvatar);
  const drawn = [battle.role, battle.roleFriend!].map((hero) => {
    hero.setVertigoDuration(100);
    // Both actors get the same position, so any distance between their nodes comes from the way
    // they are drawn: the ally stands 55 to the left, higher up and with a lower zIndex.
    hero.setPosition(0, 0);
    return { node: hero.resNode as ActorResNode, avatar: hero.roleAvatar! };
  });
  host.advance(0.1);
  const [own, ally] = drawn.map(({ node }) => node);
  expect([ally.x - own.x, ally.y > own.y, ally.zIndex < own.zIndex]).toEqual([-55, true, true]);
  expect(drawn.map(({ node }) => node.children[0].getChildByName('ring')!.active)).toEqual([true, false]);
  // The hero's avatar has the component and it points to his own skeleton; the ally's avatar has
  // none, hence undefined.
  expect(drawn.map(({ avatar }) => avatar.getComponent(SeenThrough)?.figure)).toEqual([
    drawn[0].avatar.skeleton,
    undefined,
  ]);
});
