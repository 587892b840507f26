/*
 * Shows the picture of one recommended game and asks the host to jump to it when tapped. The view
 * that owns the icon fills it, and may fit it to a width or height or let it shake; these calls
 * depend on the loaded drawing, for its parts or for the size noted at load.
 */
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type JumpType, jumpTo } from './jumps';

const FOR_EVER = -1;

@view
export class CustomJumpGameIcon extends bound(CustomComponentBase, 'ui://channel/CustomJumpGameIcon', {
  cc_button: [GComponent, 'onClickButton'],
  cc_loaderIcon: GLoader,
  cc_transShake: GTransition,
}) {
  /**
   * Undefined until the first fill; a tap before that brings a loading hint instead of a jump.
   */
  gameIndex: number | undefined;
  jumpType: JumpType = 'single';
  originWidth = 0;
  originHeight = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Noted before any fitting, so repeated calls scale from the drawn size and not from the last
    // result.
    this.originWidth = this.width;
    this.originHeight = this.height;
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(gameIndex: number, jumpType: JumpType, url: string): void {
    this.gameIndex = gameIndex;
    this.jumpType = jumpType;
    this.loaderIcon.url = url;
  }

  @CustomComponentBase.requireResourceLoaded
  playShake(): void {
    this.transShake.play(undefined, FOR_EVER);
  }

  @CustomComponentBase.requireResourceLoaded
  setAdapterWidth(width: number): void {
    // Keeps the proportions: an icon drawn 100 by 120 and given a width of 50 becomes 60 high.
    this.setSize(width, (width / this.originWidth) * this.originHeight);
  }

  @CustomComponentBase.requireResourceLoaded
  setAdapterHeight(height: number): void {
    this.setSize((height / this.originHeight) * this.originWidth, height);
  }

  onClickButton(): void {
    jumpTo(this.gameIndex, this.jumpType);
  }
}
