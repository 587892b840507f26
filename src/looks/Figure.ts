import { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import { CLOTHING_TYPE } from '../config/Const';
import type { GComponent } from '../platform/toolkit/GComponent';
import { type ClothingRequest, mgrClothing } from './mgrClothing';

interface Look extends Omit<ClothingRequest, 'type' | 'bSelf'> {
  profession: string | null | undefined;
}

const FIRST_PROFESSION = 'profession';

/** The one large hero who stands in a holder. */
export class Figure {
  avatar: RoleAvatar | undefined;

  constructor(private readonly holder: GComponent) {}

  /** The new hero takes the place of the one before. */
  show({ profession, ...clothing }: Look, scale = 1): void {
    this.clear();
    this.avatar = new RoleAvatar({
      parent: this.holder.node,
      professionId: profession || FIRST_PROFESSION,
      skinName: 'skinBig',
      useSkinId: clothing.skinId ?? '',
    });
    this.avatar.setPosition(0, -this.holder.height / 2);
    this.avatar.setScale(scale, scale);
    this.avatar.updateRolePartByClothingIds(
      mgrClothing.getClothingIds({ ...clothing, type: CLOTHING_TYPE.BIG }),
    );
  }

  clear(): void {
    this.avatar?.destroy();
    this.avatar = undefined;
  }
}
