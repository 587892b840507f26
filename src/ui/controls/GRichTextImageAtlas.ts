import type { SpriteFrame } from '../../platform/engine/SpriteFrame';
import type { ImageAtlas } from '../../platform/toolkit/RichText';
import { UIPackage } from '../../platform/toolkit/UIPackage';

/** Gives rich texts the pictures of the packages: `src` is an address such as "ui://base/" and the picture's name. */
export class GRichTextImageAtlas implements ImageAtlas {
  getSpriteFrame(name: string): SpriteFrame | null {
    return UIPackage.getItemByURL(name)?.spriteFrame ?? null;
  }
}
