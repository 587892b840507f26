/*
 * Holds the menu callbacks that clear materials and that grant or alter pets. The pet actions lead
 * through further menus, and what is picked reaches mgrPet only at the last step. The element menu
 * works on the pet remembered in mgrDebug, so a pet's elements must have been opened before.
 */
import { ITEM_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { mgrPet } from '../../pets/mgrPet';
import { PET_ELEMENT_MAX } from '../../pets/PetData';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { addItems, removeAll } from '../itemTools';
import { mgrDebug } from '../mgrDebug';
import { entry, openMenu, pickRow, staying } from '../openMenu';

const NEW_PETS = 10;
const GROWN_PETS = { quality: 5, count: 3 };

export function clearMaterials(): void {
  const materials = Object.entries(db.get_item_db()).filter(
    ([, { category }]) => category === ITEM_CATEGORY.COIN || category === ITEM_CATEGORY.MATERIALS,
  );
  removeAll(
    materials.map(([itemId]) => itemId),
    '材料清理成功',
  );
}

export function pickPetOfQuality(): void {
  pickRow(
    '品级',
    db.get_pet_quality_db(),
    ({ quality }) => `品级${quality}`,
    ({ quality }) =>
      pickPet((petId) => {
        // Ten separate calls, one pet or batch each; a call that yields null or undefined adds
        // nothing to the list.
        const pets = Array.from({ length: NEW_PETS }).flatMap(() => mgrPet.addPet(petId, quality) ?? []);
        addItems(pets, '获得宠物成功');
      }),
  );
}

export function pickGrownPet(): void {
  pickPet((petId) => mgrPet.debugAddMaxStraPet(petId, GROWN_PETS.quality, GROWN_PETS.count));
}

/** An element that is chosen again counts higher. */
export function pickPetElements(): void {
  // Read once on opening, so the confirmation applies to this pet even if mgrDebug has moved on to
  // another.
  const { curPetId, curPetUuid } = mgrDebug;
  if (!curPetId || curPetUuid === null) {
    console.error('请先选择宠物');
    return;
  }
  let chosen: number[] = [];
  const choose = (id: number): void => {
    if (chosen.length >= PET_ELEMENT_MAX) {
      mgrTip.showMsgTip('最多选择5个元素');
      return;
    }
    chosen.push(id);
    mgrTip.showMsgTip(`当前元素${chosen.join(',')}`);
  };
  // Takes only the entry under count 1, so an element is not repeated for its higher counts.
  const elements = Object.values(db.get_pet_element_base_db()).flatMap((byCount) => byCount[1] ?? []);
  openMenu('选择元素', [
    ...elements.map(({ id, name }) => staying(name, () => choose(id))),
    staying('重置元素', () => {
      chosen = [];
      mgrTip.showMsgTip('重置元素！');
    }),
    entry('确认设置元素', () => mgrPet.debugSetPetElements(curPetId, curPetUuid, chosen)),
  ]);
}

function pickPet(picked: (petId: string) => void): void {
  openMenu(
    '宠物',
    Object.keys(db.get_pet_db()).map((petId) => entry(petId, () => picked(petId))),
  );
}
