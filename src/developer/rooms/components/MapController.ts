/*
 * Cuts a layer into fields 960 units wide and fills just two of them, the one the camera has
 * reached and the next. `updateWithCameraX` shifts the layer's root, then `showFields` takes
 * copies from the layer's pool and gives back those no longer wanted. The lists are matched by
 * index, so they must have the same order.
 */
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { stored } from '../../../platform/engine/stored';

const FIELD_WIDTH = 960;

/** Endless layers of background that pass the camera at speeds of their own. Each list has one entry a layer. */
export class MapController extends Component {
  @stored layerRoots: SceneNode[] = [];
  @stored layerPrefabs: SceneNode[] = [];
  /** As a share of the camera's speed. */
  @stored layerRunScale: number[] = [];
  /** The copy that stands in a field, by the field's index. */
  filed2Node: Map<number, SceneNode>[] = [];
  private pools: SceneNode[][] = [];
  private bInit = false;

  init(): void {
    if (this.bInit) return;
    this.bInit = true;
    this.filed2Node = this.layerPrefabs.map(() => new Map());
    // Three, because `showFields` fills a new field before it frees the old one. The template
    // itself is popped first.
    this.pools = this.layerPrefabs.map((template) => [
      ccInstantiate(template),
      ccInstantiate(template),
      template,
    ]);
    for (const template of this.layerPrefabs) template.removeFromParent();
  }

  updateWithCameraX(cameraX: number, zoom: number): void {
    this.init();
    for (const [layer, root] of this.layerRoots.entries()) {
      const speed = this.layerRunScale[layer];
      // With cameraX 2000, speed 0.5 and zoom 1 this is floor(1000 / 960) = 1, and the root moves
      // to 1000.
      const first = Math.floor((cameraX * speed) / (FIELD_WIDTH / zoom));
      root.x = cameraX * (1 - speed);
      this.showFields(layer, [first, first + 1]);
    }
  }

  private showFields(layer: number, visible: readonly number[]): void {
    const [filled, pool] = [this.filed2Node[layer], this.pools[layer]];
    for (const field of visible) {
      if (filled.has(field)) continue;
      const copy = pool.pop() ?? ccInstantiate(this.layerPrefabs[layer]);
      copy.parent = this.layerRoots[layer];
      copy.x = FIELD_WIDTH * field;
      filled.set(field, copy);
    }
    // A freed copy stays under the root, where it was, until it is used again.
    for (const [field, copy] of filled) {
      if (visible.includes(field)) continue;
      filled.delete(field);
      pool.push(copy);
    }
  }
}

registerComponent('MapController', MapController);
