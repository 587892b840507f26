import { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import { CLOTHING_TYPE } from '../config/Const';
import { mgrClothing } from '../looks/mgrClothing';
import { mgrRoleSkin } from '../looks/mgrRoleSkin';
import type { GComponent } from '../platform/toolkit/GComponent';
import { mgrRole } from '../role/mgrRole';

/** The look of the main screen, or that of all other screens. */
type Look = typeof CLOTHING_TYPE.ZJM | typeof CLOTHING_TYPE.BIG;

/** The player's own hero as he is dressed now. */
export function showOwnHero(holder: GComponent, look: Look): RoleAvatar {
  const bMain = look === CLOTHING_TYPE.ZJM;
  const avatar = new RoleAvatar({
    parent: holder.node,
    professionId: mgrRole.getProfession() ?? '',
    skinName: bMain ? 'skinMain' : 'skinBig',
    bMain,
    useSkinId: mgrRoleSkin.getCurUseSkinId(),
  });
  avatar.setPosition(0, -holder.height / 2);
  avatar.playAnimation('idle');
  dressOwnHero(avatar, look);
  return avatar;
}

export function dressOwnHero(avatar: RoleAvatar | undefined, look: Look): void {
  avatar?.updateRolePartByClothingIds(mgrClothing.getClothingIds({ type: look, bSelf: true }));
}
