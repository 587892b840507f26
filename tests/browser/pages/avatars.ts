/*
 * Puts three heroes in an upper row and two pets in a lower one, each playing a clip. The sample
 * is prepared before the first avatar is made.
 */
import { PetAvatar } from '../../../src/battle/view/avatars/PetAvatar';
import { RoleAvatar } from '../../../src/battle/view/avatars/RoleAvatar';
import '../../../src/entries/boot/linkEngine';
import { prepareSample } from '../../replay/sampleStage';
import { addNode, newWorld } from './world';

/**
 * The first entry names neither skin nor clothes; the others name their skin twice, for the avatar
 * itself and among the clothes.
 */
const SHOWN: readonly { skin?: string; clothes: string[]; clip: string }[] = [
  { clothes: [], clip: 'idle' },
  { skin: 'skin_1', clothes: ['skin_1', 'weapon_1'], clip: 'run' },
  { skin: 'skin_2', clothes: ['skin_2', 'weapon_2'], clip: 'idle' },
];

/** Heroes and pets as screens show them. */
export function show(): void {
  prepareSample();
  const root = newWorld();
  for (const [i, { skin, clothes, clip }] of SHOWN.entries()) {
    const parent = addNode(root, 130 + 230 * i, 700);
    const avatar = new RoleAvatar({
      parent,
      professionId: 'profession_1_1',
      skinName: 'skinBig',
      useSkinId: skin,
    });
    avatar.updateRolePartByClothingIds(clothes);
    avatar.playAnimation(clip);
    avatar.setScale(1.6, 1.6);
  }
  // The same pet twice, at x 250 with bBig and at x 480 without, so that the flag is all that
  // differs besides the place.
  for (const [i, bBig] of [true, false].entries()) {
    const record = { itemId: 'pet_1', amount: 1, param: { star: 3 } };
    const pet = new PetAvatar(record, addNode(root, 250 + 230 * i, 350), 'pet', bBig);
    pet.playAnimation('idle');
    pet.setEffHuanUrl('game/effPet/ice');
  }
}
