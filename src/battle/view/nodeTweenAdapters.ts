/*
 * Teaches the battle's tween system three names on scene nodes: `scale`, `scaleZ` and `colorR`.
 * Each gets a pair of functions that read and write one number, and registration must come before
 * a tween uses the name.
 */
import { Label } from '../../platform/engine/Label';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { Color } from '../../platform/math/Color';
import { registerTypeAdapter } from '../runtime/tweenAccess';

/** Lets the battle's tweens move drawn nodes by the names that they use for their own targets. */
export function registerNodeTweenAdapters(): void {
  // Only the x scale is read and written; y and z stay as they are.
  registerTypeAdapter(SceneNode, 'scale', {
    get: (node: SceneNode) => node.scaleX,
    set(node: SceneNode, value: number) {
      node.scaleX = value;
    },
  });
  registerTypeAdapter(SceneNode, 'scaleZ', {
    get: (node: SceneNode) => node.scale.z,
    set: (node: SceneNode, value: number) => node.setScale(node.scale.x, node.scale.y, value),
  });
  // A sprite comes before a label. A node with neither reads as full red, 255, and ignores writes.
  const drawn = (node: SceneNode) => node.getComponent(Sprite) ?? node.getComponent(Label);
  registerTypeAdapter(SceneNode, 'colorR', {
    get: (node: SceneNode) => drawn(node)?.color.r ?? 255,
    set(node: SceneNode, value: number) {
      const renderer = drawn(node);
      if (!renderer) return;
      // Green, blue and alpha are carried over, so only red changes.
      const { g, b, a } = renderer.color;
      renderer.color = new Color(value, g, b, a);
    },
  });
}
