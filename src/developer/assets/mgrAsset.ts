import { Panels } from '../../config/Panels';
import type { Asset } from '../../platform/engine/Asset';
import { assets } from '../../platform/engine/assets';
import { AudioClip, BinaryAsset, JsonAsset } from '../../platform/engine/dataAssets';
import { Font } from '../../platform/engine/Font';
import { Material } from '../../platform/engine/Material';
import { Prefab } from '../../platform/engine/Prefab';
import { SkeletonData } from '../../platform/engine/SkeletonData';
import { FguiViewBase } from '../../ui/views/FguiViewBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { entry, openMenu, staying } from '../openMenu';

/**
 * An asset goes into the first bucket that fits. The engine keeps no shaders as assets, so they have none.
 */
const BUCKETS: Readonly<Record<string, (asset: Asset) => boolean>> = {
  JsonAsset: (asset) => asset instanceof JsonAsset,
  Material: (asset) => asset instanceof Material,
  BufferAsset: (asset) => asset instanceof BinaryAsset,
  Prefab: (asset) => asset instanceof Prefab,
  AudioClip: (asset) => asset instanceof AudioClip,
  SkeletonData: (asset) => asset instanceof SkeletonData,
  TTFFont: (asset) => asset instanceof Font && !asset.isBitmap,
  remoteSprite: (asset) => asset.path.includes('https://'),
};

/** Hunts leaks: record, open and close the screens in question, and compare. All it finds goes to the log. */
export class mgrAsset {
  /** What the engine held at the last recording, by uuid. */
  static assets = new Map<string, Asset>();

  static recordCurAssets(): void {
    this.assets = new Map(heldAssets().map((asset) => [asset.uuid, asset]));
  }

  static showAssets(): void {
    console.log('curAssets', inBuckets(heldAssets()));
  }

  static compareAssets(): void {
    console.log('compareMoreAssets', inBuckets(heldAssets().filter(({ uuid }) => !this.assets.has(uuid))));
  }

  static openAssetDebug(): void {
    openMenu('资源释放', [
      staying('记录资源', () => this.recordCurAssets()),
      staying('比较资源', () => this.compareAssets()),
      staying('FguiViewBase引用计数', () => console.log(FguiViewBase._countGUIPackageReference)),
      staying('查看当前的资源分布', () => this.showAssets()),
      entry('loader测试界面', () => ViewManager.openPanel(Panels.PanelTestAssetsRelease)),
    ]);
  }
}

function heldAssets(): Asset[] {
  const held: Asset[] = [];
  assets.forEach((asset) => void held.push(asset));
  return held;
}

function inBuckets(list: readonly Asset[]): Record<string, Asset[]> {
  const buckets: Record<string, Asset[]> = {};
  for (const asset of list) {
    const name = Object.keys(BUCKETS).find((bucket) => BUCKETS[bucket](asset)) ?? 'sprite';
    (buckets[name] ??= []).push(asset);
  }
  return buckets;
}
