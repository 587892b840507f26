/*
 * Runs role and pet avatars on a headless host, with small tables and skeletons made up for the
 * purpose. Each test begins with empty avatar caches and a new host, builds an avatar, lets the
 * host run some frames so that assets arrive, and then reads what the slots show. Attachments keep
 * the name they have in their own skeleton, so that name tells which piece a slot is wearing.
 * Requests made before loading has ended, late arrivals and destruction are tried in different
 * orders.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { _AutoExportDb_init } from '../../../config/db';
import { tableDocument } from '../../../config/tableDocument';
import { readTables } from '../../../config/tableStore';
import '../../../entries/boot/linkEngine';
import { links } from '../../../core/links';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';
import { SkeletonData } from '../../../platform/engine/SkeletonData';
import { scenes } from '../../../platform/engine/scenes';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { skeletonForm } from '../../../platform/headless/HeadlessAssets';
import { type HeadlessHost, startHeadless } from '../../../platform/headless/startHeadless';
import { PetAvatar } from './PetAvatar';
import { RoleAvatar, type RoleAvatarOptions } from './RoleAvatar';

let host: HeadlessHost;
let parent: SceneNode;

/**
 * Used for the heroes and for the fox. A slot that nothing covers shows an attachment of the
 * slot's own name, so 'hand' on the hand slot means bare. The length 2 of the run clip matters to
 * the callback test.
 */
const HERO = skeletonForm({ id: 'hero', clips: { idle: 1, run: 2 }, slots: ['head', 'hand', 'wings'] });

/**
 * With a form the figure brings its own skeleton, as the fox does. Without one the skeleton data
 * is null until an avatar fills it.
 */
function figure(form?: typeof HERO): SceneNode {
  const root = new SceneNode('figure');
  const body = new SceneNode('default');
  body.addComponent(Transform2D);
  body.addComponent(Skeleton).skeletonData = form ? new SkeletonData(form) : null;
  root.addChild(body);
  return root;
}
const ring = () => {
  const node = new SceneNode('ring');
  node.addComponent(Transform2D);
  return node;
};

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
  // These caches are static and outlive a test. If they stayed filled, later avatars could load at
  // once and the tests of early requests would prove nothing.
  for (const held of [RoleAvatar.roleDefaultAsset, RoleAvatar.roleSkeletenDatas, PetAvatar.petAsset]) {
    held.clear();
  }
  host = startHeadless({
    assets: {
      'game/RoleDefault': figure(),
      hero: HERO,
      hats: skeletonForm({ id: 'hats', slots: ['cap', 'crown'] }),
      flames: skeletonForm({ id: 'flames', slots: ['f01', 'f02', 'f03'] }),
      slow: skeletonForm({ id: 'slow', slots: ['veil'] }),
      fox: figure(HERO),
      ring: ring(),
      '2d/materials/spine2dOuterGlow': {},
    },
  });
  // The hat rows share a part but not a slot: slow goes on the hand, cap and crown on the head.
  // Fire lists its pictures, while tail numbers them: prefix f, two digits, first 1, step 1 and a
  // rate of 3 give f01, f02 and f03.
  readTables(
    tableDocument({
      role_profession_db: { 1: { skin: 'hero', skinBig: 'hero' } },
      role_skin_db: { robe: { effHub: ['ring'] } },
      clothing_db: {
        cap: { part: 'hat', partSpine: 'hats', attachments: [['head', 'cap', 'cap']] },
        crown: { part: 'hat', partSpine: 'hats', attachments: [['head', 'crown', 'crown']] },
        slow: { part: 'hat', partSpine: 'slow', attachments: [['hand', 'veil', 'veil']] },
        glove: { part: 'glove', partSpine: 'hats', attachments: [['hand', 'cap', 'cap']] },
        fire: {
          part: 'back',
          partSpine: 'flames',
          effectFrameRate: 10,
          effAttachments: [
            ['wings', 'f01', 'f01'],
            ['wings', 'f02', 'f02'],
            ['wings', 'f03', 'f03'],
          ],
        },
        plain: { part: 'back', partSpine: 'hats' },
      },
      pet_db: { fox: { bigNormalEffParam: [5, 7, 0] } },
      pet_star_db: { fox: { 0: { url: 'fox', url2: 'fox' } } },
      pet_ge_db: { fox: { 2: { clothIds: ['tail'], bigClothingIds: ['tail'] } } },
      pet_clothing_db: {
        tail: {
          part: 'tail',
          partSpine: 'flames',
          effectFrameRate: 3,
          effNewMySlot: 'hand',
          effNewSlot: ['f', 2, 1, 1],
          effNewAttachment: ['f', 2, 1, 1],
        },
      },
    }),
  );
  _AutoExportDb_init();
  parent = new SceneNode('parent');
  parent.addComponent(Transform2D);
  scenes.current.addChild(parent);
});
afterEach(() => {
  host.stop();
  vi.restoreAllMocks();
});

const avatarOf = (more: Partial<RoleAvatarOptions> = {}) =>
  new RoleAvatar({ parent, professionId: 1, skinName: 'skin', ...more });

/** What a slot shows, by the name that it has in its own skeleton. */
const shown = (avatar: { skeleton?: Skeleton }, slot: string) =>
  avatar.skeleton!.findSlot(slot)!.attachment?.name ?? null;

test('what is asked of an avatar on its way is done in order once it is there', () => {
  const avatar = avatarOf();
  const done: string[] = [];
  avatar.updateRolePartByClothingIds(['cap']);
  expect(avatar.playAnimation('run', false, 2, true, () => done.push('run'))).toBeUndefined();
  expect(avatar.skeleton).toBeUndefined();
  host.frames(10);
  expect([avatar.animation, avatar.timeScale, shown(avatar, 'head')]).toEqual(['run', 2, 'cap']);
  // At double speed the run clip of length 2 ends after 1 second. 0.9 is too early and 0.9 + 0.2 =
  // 1.1 is past the end; the 5 seconds after that must not call back a second time.
  avatar.tryUpdate(0.9);
  expect(done).toEqual([]);
  avatar.tryUpdate(0.2);
  avatar.tryUpdate(5);
  expect(done).toEqual(['run']);
  // The same clip has already ended, so asking for it again returns 0 and calls back without
  // waiting for an update.
  expect(avatar.playAnimation('run', false, 1, true, () => done.push('again'))).toBe(0);
  expect(done).toEqual(['run', 'again']);
});

test('a destroyed avatar shows nothing that comes later', () => {
  const avatar = avatarOf({ skinName: 'skinBig', useSkinId: 'robe' });
  const called = vi.fn();
  avatar.playAnimation('idle', true, 1, true, called);
  // No frame has run yet, so the figure, the ring of the robe and the callback are all still to
  // come. The empty parent covers both figure and ring.
  avatar.destroy();
  host.frames(10);
  expect([avatar.node, parent.childCount, called.mock.calls.length]).toEqual([undefined, 0, 0]);
});

test('a body that the battle owns is dressed at once, fresh from any former wearer, and stays', () => {
  // Loads the hero's skeleton into the shared caches first, so that the wearers of the battle's
  // body need not wait for it.
  avatarOf();
  host.frames(10);
  const body = figure();
  parent.addChild(body);
  const first = avatarOf({ roleNode: body });
  first.updateRolePartByClothingIds(['cap', 'glove']);
  host.frames(2);
  expect([shown(first, 'head'), shown(first, 'hand')]).toEqual(['cap', 'cap']);
  // A node passed in as roleNode outlives its avatar. The next wearer must find the bare slots
  // again, before any further frame has run.
  first.destroy();
  expect(body.isValid).toBe(true);
  const second = avatarOf({ roleNode: body });
  expect([second.isResourceLoaded, shown(second, 'head'), shown(second, 'hand')]).toEqual([
    true,
    'head',
    'hand',
  ]);
});

test('an avatar wears exactly what it is given, and ids without a row harm nobody', () => {
  const avatar = avatarOf();
  avatar.updateRolePartByClothingIds(['nobody knows', 'cap', 'glove']);
  host.frames(10);
  expect([shown(avatar, 'head'), shown(avatar, 'hand')]).toEqual(['cap', 'cap']);
  // The crown takes the head but leaves the hand free, so the hand has to go back to its bare
  // attachment instead of keeping what the glove put there.
  avatar.updateRolePartByClothingIds(['crown']);
  host.frames(2);
  expect([shown(avatar, 'head'), shown(avatar, 'hand')]).toEqual(['crown', 'hand']);
});

test('a part that comes when something else is worn already stays off', () => {
  // Held back, the veil arrives only after the cap is worn. It belongs on the hand, which the cap
  // never touches, so a veil let through would be seen there.
  host.assets.hold('slow');
  const avatar = avatarOf();
  avatar.updateRolePartByClothingIds(['slow']);
  host.frames(10);
  avatar.updateRolePartByClothingIds(['cap']);
  host.assets.release('slow');
  host.frames(3);
  expect(shown(avatar, 'hand')).toBe('hand');
});

test('the pictures of a moving part change in its own time; without them its slot is blank', () => {
  const avatar = avatarOf();
  avatar.updateRolePartByClothingIds(['fire']);
  host.frames(10);
  const seen = new Set<string | null>();
  // At 10 pictures a second a round of three takes 0.3 s, which is 18 of these frames. The 19
  // samples span a whole round, whichever picture comes first.
  for (let i = 0; i < 19; i++) {
    host.advance(1 / 60);
    seen.add(shown(avatar, 'wings'));
  }
  expect(seen).toEqual(new Set(['f01', 'f02', 'f03']));
  // This row covers the same part but has no frame rate. The ended effect stays in the Wardrobe's
  // map and writes null to its slot, so the wings become blank, not bare.
  avatar.updateRolePartByClothingIds(['plain']);
  host.frames(2);
  expect(shown(avatar, 'wings')).toBeNull();
});

test('the rings of a skin stand behind the big figure and go with it', () => {
  const avatar = avatarOf({ skinName: 'skinBig', useSkinId: 'robe' });
  host.frames(10);
  // The ring comes first among the children, so it is drawn before the figure and lies behind it.
  expect(parent.children.map(({ name }) => name)).toEqual(['ring', 'RoleAvatar']);
  avatar.destroy();
  expect(parent.childCount).toBe(0);
});

const fox = (geLv = 0) => ({ itemId: 'fox', amount: 1, param: { star: 0, geLv } });

test('a pet plays the last clip asked for on its way, and the next of its kind is there at once', () => {
  const first = new PetAvatar(fox(), parent, 7, true);
  // Both clips are asked for before the fox has loaded. The later request replaces the earlier
  // one, as the time scale of 3 shows below.
  first.playAnimation('idle');
  first.playAnimation('run', false, 3);
  host.frames(3);
  const second = new PetAvatar(fox(), parent, 7, true);
  expect([first.skeleton!.timeScale, second.isResourceLoaded]).toEqual([3, true]);
  // A loaded pet is known by a key that includes its levels and size; the url 'fox' alone is not a
  // key.
  expect([PetAvatar.isPetUrlLoaded('fox_0_0_big'), PetAvatar.isPetUrlLoaded('fox')]).toEqual([true, false]);
  first.setEffHuanUrl('ring');
  host.frames(2);
  first.setPosition(100, 50);
  host.frames(1);
  // The ring keeps the offsets 5 and 7 of bigNormalEffParam: x is 100 - 5 = 95 and y is 50 + 7 =
  // 57.
  expect(first.effHuan!.position).toMatchObject({ x: 95, y: 57 });
  expect(first.effHuan!.scaleX).toBe(1);
});

test('an ascended pet wears numbered pictures, one round a second', () => {
  // Given only an id, the avatar takes the pet's state from here. A geLv of 2 leads to the row
  // that puts on the tail.
  links.mgrPet = { getPetData: () => fox(2) } as never;
  const avatar = new PetAvatar('fox', parent, 7);
  host.frames(5);
  const seen: (string | null)[] = [];
  // At 3 pictures a second each step of 0.25 s moves on by 0.75 pictures. Four samples therefore
  // meet all three, and four steps make one full round, so the fifth and sixth samples repeat the
  // first two.
  for (let i = 0; i < 6; i++) {
    host.advance(0.25, 0.25);
    seen.push(shown(avatar, 'hand'));
  }
  expect(new Set(seen.slice(0, 4))).toEqual(new Set(['f01', 'f02', 'f03']));
  expect(seen.slice(4)).toEqual(seen.slice(0, 2));
});
