/*
 * Shows one fraction, the stage's progress, in four ways: as a gliding bar, a percentage, a
 * pointer and a light that goes with the pointer. `init` has to run first, since it supplies the
 * controller and notes where the pointer starts; until then `updateGameProgress` does nothing.
 */
import { GImage } from '../../../platform/toolkit/GImage';
import { GObject } from '../../../platform/toolkit/GObject';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GTransition } from '../../../platform/toolkit/GTransition';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { GameController } from '../../runtime/GameController';
import { QVMath } from '../../runtime/QVMath';
import { glide, SLOW, trail } from '../trailing';

const FOR_EVER = -1;

/** How many of the stage's monsters have fallen, as a way towards its boss. */
@view
export class CustomGameProgress extends bound(CustomComponentBase, 'ui://game/CustomGameProgress', {
  CC_progressBarStage: GProgressBar,
  CC_labelStageProgress: GTextField,
  CC_nodePointer: GObject,
  CC_nodeLight: GObject,
  CC_imgDivine: GImage,
  CC_effBoss: GTransition,
}) {
  gameController: GameController | undefined;
  oldPointerX = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.effBoss.play(undefined, FOR_EVER);
  }

  @CustomComponentBase.requireResourceLoaded
  init(controller: GameController): void {
    this.gameController = controller;
    // Read before the pointer has moved, as every later position is reckoned from it.
    this.oldPointerX = this.nodePointer.x;
    this.imgDivine.visible = !!controller.gameContext.playerSnapShot.isShowDivineBlessing;
  }

  updateGameProgress(): void {
    if (!this.gameController) return;
    const { progressBarStage: bar, nodePointer: pointer, oldPointerX } = this;
    const progress = this.gameController.getStageProgress();
    glide(bar, 100 * progress);
    // Rounded first: 29 of 100 is 28.999… otherwise.
    this.labelStageProgress.text = `${Math.floor(QVMath.toPrecision(100 * progress))}%`;
    // With a start of 20, a bar 400 wide and progress 0.5 the pointer makes for 220, gradually,
    // from wherever it stands.
    pointer.x = trail(pointer.x, oldPointerX + progress * bar.width, SLOW);
    // Taken from the pointer's trailing position and not from the progress, so that the two stay
    // together.
    this.nodeLight.x = pointer.x - oldPointerX;
  }
}
