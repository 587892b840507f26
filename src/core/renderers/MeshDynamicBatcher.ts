/*
 * Replaces the many mesh renderers below a node by one merged mesh, in one of two ways. In the
 * editor, trigger1 records the meshes with their places in a stored list and marks their renderers
 * editor-only; at start a filled list is merged into the node's own MeshRenderer. With an empty
 * list, start merges the live renderers instead. trigger2 empties the list and lifts the marks,
 * which leads back to the second way.
 */
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { flags } from '../../platform/engine/flags';
import type { Label } from '../../platform/engine/Label';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { stored } from '../../platform/engine/stored';
import type { Mesh } from '../../platform/meshes/Mesh';
import { MeshRenderer } from '../../platform/meshes/MeshRenderer';
import {
  batchStaticModel,
  mergeMeshes,
  mergeObstacle,
  meshRenderersBelow,
  type PlacedMesh,
  placedMeshOf,
} from '../../platform/meshes/meshTools';
import { format } from '../helpers/format';

/** Merges the meshes below its node into one: those of a prepared configuration, or else those that it finds at start. */
export class MeshDynamicBatcher extends Component {
  @stored _dynamicBatchMeshInfos: PlacedMesh[] = [];
  /** Shows how long the merge took. */
  @stored labelInfo: Label | null = null;

  get dynamicMeshCount(): number {
    return this._dynamicBatchMeshInfos.length;
  }

  /** An editor's button "构建预处理合批配置". */
  get trigger1(): boolean {
    return false;
  }
  /**
   * The assigned value is ignored: the assignment itself is the press of the button.
   */
  set trigger1(_value: boolean) {
    if (flags.EDITOR) this.buildDynamicBatchConfig();
  }

  /** An editor's button "还原为动态合批". */
  get trigger2(): boolean {
    return false;
  }
  set trigger2(_value: boolean) {
    if (flags.EDITOR) this.recoverBatch();
  }

  override start(): void {
    console.log('MeshDynamicBatcher.start');
    if (this.dynamicMeshCount) this.batchByConfig();
    else this.batchNow();
  }

  buildDynamicBatchConfig(): void {
    // The filter asks the nodes, not the renderers' own bEditorOnly, so a repeated build can still
    // take renderers that an earlier one marked.
    const renderers = meshRenderersBelow(this.node).filter(({ node }) => isExported(node));
    const obstacle = mergeObstacle(renderers);
    // Nothing has been changed up to here, so a refused build leaves an earlier configuration
    // whole.
    if (obstacle) {
      console.error(obstacle);
      return;
    }
    for (const renderer of renderers) renderer.bEditorOnly = true;
    if (renderers.length) {
      // batchByConfig needs this renderer at start to hold the merged mesh, and gives up without
      // it.
      const own = this.getComponent(MeshRenderer) ?? this.node.addComponent(MeshRenderer);
      own.sharedMaterial = renderers[0].sharedMaterial;
    } else this.node.removeComponent(MeshRenderer);
    this._dynamicBatchMeshInfos = renderers.map(placedMeshOf);
    console.log('已导动态合批配置：', this.dynamicMeshCount);
  }

  recoverBatch(): void {
    this.node.removeComponent(MeshRenderer);
    this.node.bEditorOnly = false;
    // Clears the marks of the nodes too, although the build sets them on renderers only.
    for (const renderer of meshRenderersBelow(this.node))
      renderer.bEditorOnly = renderer.node.bEditorOnly = false;
    this._dynamicBatchMeshInfos = [];
  }

  /** Only the native build merges a configuration. */
  buildMesh(root: SceneNode, entries: readonly PlacedMesh[]): Mesh | null {
    // A null result, here or after an error, leaves the own renderer without a mesh and is logged
    // as a failure.
    if (!flags.native) return null;
    try {
      return mergeMeshes(root, entries);
    } catch (error) {
      console.error(error);
      return null;
    }
  }

  private batchByConfig(): void {
    for (const renderer of meshRenderersBelow(this.node)) renderer.enabled = false;
    const own = this.getComponent(MeshRenderer);
    if (!own) {
      console.warn(
        'MeshDynamicBatcher.start，配置了dynamicBatchMeshInfos但是未找到根节点的MeshRenderer，请重新导出合批配置。',
      );
      return;
    }
    console.log('开始基于静态配置的合批：');
    const startMs = Date.now();
    own.mesh = this.buildMesh(this.node, this._dynamicBatchMeshInfos);
    const takenMs = Date.now() - startMs;
    console.log(format('基于静态配置的合批%s，用时：%dms', own.mesh ? '成功' : '失败', takenMs));
    if (this.labelInfo) this.labelInfo.text = `基于配置合批，用时：${takenMs}`;
  }

  private batchNow(): void {
    console.log('开始运行时动态合批');
    const startMs = Date.now();
    const bMerged = batchStaticModel(this.node);
    const takenMs = Date.now() - startMs;
    console.log(`运行时动态合批${bMerged ? '成功' : '失败'}，用时：`, takenMs);
    if (this.labelInfo) this.labelInfo.text = `动态合批，用时：${takenMs}`;
  }
}

function isExported(node: SceneNode): boolean {
  // Only the parents are asked for bEditorOnly: a renderer on an editor-only node still counts,
  // one further below does not.
  for (let up = node.parent; up; up = up.parent) if (!up.active || up.bEditorOnly) return false;
  return node.isValid && node.active;
}

registerComponent('MeshDynamicBatcher', MeshDynamicBatcher);
