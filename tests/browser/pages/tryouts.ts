/*
 * Builds one scene that shows slicing, a snapshot, mesh batching, erasing and mask stamping side
 * by side. The drawings hang below the root from newWorld, so a larger y is higher up. The two
 * effects that draw into a texture get it from shownTarget, whose sprite makes the result visible.
 * The promise of show resolves after the second stamp has reported back.
 */
import { MeshDynamicBatcher } from '../../../src/core/renderers/MeshDynamicBatcher';
import { DrawEraseSpace } from '../../../src/developer/effects/DrawEraseSpace';
import { DrawMaskSpace } from '../../../src/developer/effects/DrawMaskSpace';
import { Snapshot } from '../../../src/developer/effects/Snapshot';
import { SpriteSlice } from '../../../src/developer/samples/SpriteSlice';
import { Camera } from '../../../src/platform/engine/Camera';
import { Material } from '../../../src/platform/engine/Material';
import { RenderTexture } from '../../../src/platform/engine/RenderTexture';
import type { SceneNode } from '../../../src/platform/engine/SceneNode';
import { Sprite } from '../../../src/platform/engine/Sprite';
import { SpriteFrame } from '../../../src/platform/engine/SpriteFrame';
import { Color } from '../../../src/platform/math/Color';
import { Vec3 } from '../../../src/platform/math/Vec3';
import { Mesh } from '../../../src/platform/meshes/Mesh';
import { MeshRenderer } from '../../../src/platform/meshes/MeshRenderer';
import { nodeAt, put } from '../../support/looseNodes';
import { testPicture } from './renderers';
import { addNode, newWorld } from './world';

/** The developers' components that draw, in rows from the top. */
export async function show(): Promise<void> {
  const root = newWorld();
  put(
    SpriteSlice,
    { sourceSpriteFrame: testPicture(), row: 2, col: 2 },
    nodeAt(100, 1180, root),
  ).node.setScale(2, 2);
  snapshot(addNode(root, 300, 1180));
  meshes(nodeAt(450, 1130, root));

  const erasing = new DrawEraseSpace(put(Camera, { visibility: 1 << 10 }), new Material('erase'));
  const source = testPicture().texture!;
  erasing.setDrawParam(source, source, shownTarget(addNode(root, 100, 980)));

  const stamping = new DrawMaskSpace(put(Camera, { visibility: 1 << 11 }));
  stamping.setRenderTexture(shownTarget(addNode(root, 300, 980)), 100);
  stamping.setBrushWithTexture(source, 40);
  for (const x of [-25, 25]) {
    stamping.setBrushPos(x, 0);
    // The brush moves on after the callback of draw, so the stamps at x = -25 and x = 25 are made
    // one after the other.
    await new Promise<void>((done) => stamping.draw(done));
  }
}

/** The child is larger than the node, whose picture cuts it off. */
function snapshot(node: SceneNode): void {
  // The 180 × 180 child is added before Snapshot is put on its parent, which has addNode's default
  // size of 100 × 100.
  put(Sprite, { spriteFrame: testPicture() }, addNode(node, 0, 0, 180, 180));
  put(Snapshot, { layer: 1 << 9, isRefresh: true }, node);
}

function meshes(node: SceneNode): void {
  const mesh = new Mesh([new Vec3(0, 0), new Vec3(100, 0), new Vec3(0, 100)]);
  const sharedMaterial = new Material('plain');
  sharedMaterial.setProperty('mainColor', Color.fromHex('#4a90d9'));
  // Both renderers share one mesh and one material. The triangle is 100 wide, so offsets 0 and 120
  // leave a gap of 20.
  for (const x of [0, 120]) put(MeshRenderer, { mesh, sharedMaterial }, nodeAt(x, 0, node));
  put(MeshDynamicBatcher, {}, node);
}

function shownTarget(node: SceneNode): RenderTexture {
  // The caller draws into the returned texture, and the sprite on the node shows what it drew.
  const target = new RenderTexture(100, 100);
  put(Sprite, { spriteFrame: new SpriteFrame(target) }, node);
  return target;
}
