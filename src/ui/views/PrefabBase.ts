import { loadPrefab } from '../../core/scene/assets';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Transform2D } from '../../platform/engine/Transform2D';
import { CCViewBase } from './CCViewBase';

/** A view of the prefab "view/" + its resource name. Without a resource name it is bound to itself. */
export abstract class PrefabBase extends CCViewBase {
  override readonly viewType: string = 'PrefabBase';
  private instance: SceneNode | undefined;

  override _loadResource(): void {
    const name = this._getResourceName();
    if (this.instance) this.show(this.instance);
    else if (!name) this._bindNodeResource(this);
    else {
      loadPrefab(`view/${name}`, (node) => {
        if (node && this.isValid) this.show(node);
        else node?.destroy();
      });
    }
  }

  /** Stands from now on where an instance of its prefab stood in another tree. */
  takePlaceOf(instance: SceneNode): void {
    const { parent, siblingIndex } = instance;
    this.instance = instance;
    this.name = instance.name;
    this.layer = instance.layer;
    this.setPosition(instance.position);
    this.rotation = instance.rotation;
    this.setScale(instance.scale);
    instance.removeFromParent();
    instance.name = 'prefab';
    instance.setPosition(0, 0, 0);
    instance.angle = 0;
    instance.setScale(1, 1, 1);
    parent?.insertChild(this, siblingIndex);
  }

  private show(node: SceneNode): void {
    this.addChild(node);
    const { transform2D } = node;
    if (transform2D) {
      const own = this.transform2D ?? this.addComponent(Transform2D);
      own.setContentSize(transform2D.width, transform2D.height);
      own.setAnchorPoint(transform2D.anchorX, transform2D.anchorY);
    }
    this._bindNodeResource(node);
  }
}
