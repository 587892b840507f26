import { loadPrefab } from '../../../core/scene/assets';
import { setLayer } from '../../../core/scene/nodes';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { SceneNode } from '../../../platform/engine/SceneNode';

/** One node of each ring, of which all that are shown are copies. They stay for the whole run. */
export type RingTemplates = Map<string, SceneNode>;

/** The effects around the feet of an avatar, which stand beside it under its parent. */
export class Rings {
  readonly nodes: SceneNode[] = [];
  private changes = 0;

  constructor(
    private readonly avatar: SceneNode,
    private readonly templates: RingTemplates,
  ) {}

  /** Shows these rings in place of the present ones. */
  show(paths: readonly string[], scale = 1): void {
    this.clear();
    const { changes } = this;
    for (const path of paths) {
      this.template(path, (template) => {
        if (changes === this.changes && this.avatar.isValid) this.add(ccInstantiate(template), scale);
      });
    }
  }

  clear(): void {
    this.changes++;
    for (const node of this.nodes.splice(0)) node.destroy();
  }

  private template(path: string, done: (template: SceneNode) => void): void {
    const held = this.templates.get(path);
    if (held) {
      done(held);
      return;
    }
    loadPrefab(path, (loaded) => {
      if (!loaded) return;
      const first = this.templates.get(path);
      if (first) loaded.destroy();
      else this.templates.set(path, loaded);
      done(first ?? loaded);
    });
  }

  private add(node: SceneNode, scale: number): void {
    const { parent } = this.avatar;
    if (!parent) return;
    parent.addChild(node);
    node.setPosition(0, 0);
    node.setScale(scale, scale);
    setLayer(node, parent.layer);
    node.zIndex = -1;
    node.active = true;
    this.nodes.push(node);
  }
}
