/*
 * Takes a loader's icon and a Skeleton component through small loading and hiding steps, one click
 * handler each. Loading the skeleton comes first: it fills the field that the change and close
 * handlers look at, and without it neither of them hides anything.
 */
import { Skeleton } from '../../platform/engine/Skeleton';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

/** A bench: load and hide things here, and watch what `mgrAsset` lists. */
@view
export class PanelTestAssetsRelease extends bound(CustomPanelBase, 'ui://devtest/PanelTestAssetsRelease', {
  CC_loaderIcon: GLoader,
  CC_fire1: GLoader,
  CC_nodePrefab: GComponent,
  CC_buttonChange: [GButton, 'onClickChange'],
  CC_buttonChangePrefab: GButton,
  CC_buttonLoadSkeleton: [GButton, 'onClickLoadSkeleton'],
  CC_buttonChangeSkeleton: [GButton, 'onClickChangeSkeleton'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelTestAssetsRelease';
  skeleton: Skeleton | undefined;

  onClickChange(): void {
    this.loaderIcon.url = '2d/icon/gemstone/base_attack_ratio_1';
  }

  onClickLoadSkeleton(): void {
    // `??=` adds one component at most, however often the button is clicked.
    this.skeleton ??= this.fire1.node.addComponent(Skeleton);
  }

  onClickChangeSkeleton(): void {
    // The component sits on the node of `fire1`, so this switches that whole node, not the
    // skeleton alone.
    if (this.skeleton) this.skeleton.node.active = !this.skeleton.node.active;
  }

  override onClickClose(): void {
    if (this.skeleton) this.skeleton.node.active = false;
    super.onClickClose();
  }
}
