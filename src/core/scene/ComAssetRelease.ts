import type { Asset } from '../../platform/engine/Asset';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';

/** Holds one count of the asset that its node shows, until the node ends or shows another one. */
export class ComAssetRelease extends Component {
  private asset: Asset | null = null;
  private bInit = false;

  init(): void {
    if (this.bInit) return;
    this.bInit = true;
    this.node.on(NODE_EVENT.DESTROYED, this.release, this);
  }

  setAsset(asset: Asset): void {
    asset.addRef();
    this.release();
    this.asset = asset;
  }

  release(): void {
    this.asset?.decRef();
    this.asset = null;
  }
}

registerComponent('ComAssetRelease', ComAssetRelease);
