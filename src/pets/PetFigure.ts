import { PetAvatar } from '../battle/view/avatars/PetAvatar';
import type { GObject } from '../platform/toolkit/GObject';
import type { PetData } from './PetData';

/** The large figure of one pet at a time. It goes with its holder. */
export class PetFigure {
  private avatar: PetAvatar | undefined;

  constructor(private readonly holder: GObject) {}

  show(pet: PetData): void {
    this.avatar?.destroy();
    this.avatar = new PetAvatar(pet, this.holder.node, pet.param.uuid, true);
    this.avatar.playAnimation('idle', true, 1, true);
  }
}
