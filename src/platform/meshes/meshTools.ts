import type { SceneNode } from '../engine/SceneNode';
import { Mat4 } from '../math/Mat4';
import { Mesh } from './Mesh';
import { MeshRenderer } from './MeshRenderer';

declare module '../engine/SceneNode' {
  interface SceneNode {
    /** An editor leaves it and all below it out of what it exports. */
    bEditorOnly?: boolean;
  }
}

export interface PlacedMesh {
  mesh: Mesh;
  worldMatrix: Mat4;
}

/** The node's own renderer is not among them. */
export function meshRenderersBelow(root: SceneNode): MeshRenderer[] {
  return root.getComponentsInChildren(MeshRenderer).filter(({ node }) => node !== root);
}

/** Why these cannot become one mesh; none when they can. */
export function mergeObstacle(renderers: readonly MeshRenderer[]): string | undefined {
  for (const { mesh, sharedMaterial, name } of renderers) {
    if (!mesh) return `"${name}" has no mesh to merge`;
    if (sharedMaterial !== renderers[0].sharedMaterial)
      return `"${name}" has another material than "${renderers[0].name}"`;
  }
  return undefined;
}

export function placedMeshOf({ mesh, node }: MeshRenderer): PlacedMesh {
  return { mesh: mesh!, worldMatrix: node.worldMatrix.clone() };
}

/** Makes one mesh of all parts, in the root's own space. */
export function mergeMeshes(root: SceneNode, parts: readonly PlacedMesh[]): Mesh {
  const merged = new Mesh();
  const toRoot = Mat4.invert(new Mat4(), root.worldMatrix);
  for (const { mesh, worldMatrix } of parts)
    merged.merge(mesh, Mat4.multiply(new Mat4(), toRoot, worldMatrix));
  return merged;
}

/** Lets the root draw all meshes that are shown on and below it, as one. Returns whether it does. */
export function batchStaticModel(root: SceneNode): boolean {
  const shown = root.getComponentsInChildren(MeshRenderer).filter((one) => one.enabledInHierarchy);
  const obstacle = mergeObstacle(shown);
  if (obstacle) console.error(obstacle);
  if (obstacle || !shown.length) return false;
  const own = root.getComponent(MeshRenderer) ?? root.addComponent(MeshRenderer);
  own.mesh = mergeMeshes(root, shown.map(placedMeshOf));
  own.sharedMaterial = shown[0].sharedMaterial;
  for (const renderer of shown) renderer.enabled = false;
  own.enabled = true;
  return true;
}
