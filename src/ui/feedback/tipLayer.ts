import { setLayer } from '../../core/scene/nodes';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Point } from '../../platform/math/points';
import type { GComponent } from '../../platform/toolkit/GComponent';
import { FguiViewLayer } from '../views/FguiViewLayer';
import { ViewManager } from '../views/ViewManager';

export const tipLayer = (): GComponent | undefined => ViewManager.getLayerRoot(FguiViewLayer.tip);

/** Hangs an engine node above all panels; false before there is an interface. */
export function putOnTipLayer(node: SceneNode): boolean {
  const layer = tipLayer();
  if (!layer) return false;
  setLayer(node, layer.node.layer);
  layer.node.addChild(node);
  return true;
}

/** A point of the whole interface, as nodes on the tip layer count: y up. */
export function toTipNode({ x, y }: Point): { x: number; y: number } {
  const at = tipLayer()!.globalToLocal(x, y);
  return { x: at.x, y: -at.y };
}
