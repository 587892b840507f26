import type { Renderer } from '../platform/engine/Renderer';
import { SceneNode } from '../platform/engine/SceneNode';
import { Transform2D } from '../platform/engine/Transform2D';
import type { GObject } from '../platform/toolkit/GObject';

/** Puts a renderer of the engine into the interface, on a node that covers the holder and begins at its upper left corner. */
export function addDrawn<R extends Renderer>(holder: GObject, kind: new () => R): R {
  const node = new SceneNode(kind.name);
  node.layer = holder.node.layer;
  const transform = node.addComponent(Transform2D);
  transform.setAnchorPoint(0, 1);
  transform.setContentSize(holder.width, holder.height);
  holder.node.addChild(node);
  return node.addComponent(kind);
}
