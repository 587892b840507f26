/*
 * Compares, on each update, the preview under `fromNode` with what the settings ask for, and takes
 * one step towards it: make, recentre or destroy. A new prefab therefore needs two updates, one to
 * destroy the old copy and one to make the next. Without a `fromNode` nothing happens.
 */
import { setLayer } from '../../../core/scene/nodes';
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { Prefab } from '../../../platform/engine/Prefab';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { stored } from '../../../platform/engine/stored';

/**
 * Holds a spawner's settings for the map editor, and can show one monster there. The Chinese texts are
 * authors' tips.
 */
export class ComponentMonsterGenerator extends Component {
  /** 怪物预制 */
  @stored monsterPrefab: Prefab | null = null;
  /** 从哪里出 */
  @stored fromNode: SceneNode | null = null;
  /** 出几只 */
  @stored amount = 0;
  /** 初始间隔 */
  @stored firstGap = 0;
  /** 出的间隔 */
  @stored timeGap = 0;
  /** 怪物初始状态 */
  @stored state: 'go_to_role' | 'hideTop' | 'appear' = 'go_to_role';
  /** 怪物分类 */
  @stored monsterCategory: 'MONSTER' | 'BOSS' | 'RAT' = 'MONSTER';
  /** 怪物id */
  @stored monsterId = 'monster1';
  /** 是否预览 */
  @stored bPreview = false;
  /** 关联键 */
  @stored relateKey = '';

  private preview: { node: SceneNode; prefabId: string } | undefined;

  override update(): void {
    const { fromNode } = this;
    if (!fromNode) return;
    if (fromNode.childCount >= 2) fromNode.removeAllChildren();
    // Something else may have destroyed the node. Forgetting it lets a new preview be made in this
    // same update.
    if (!this.preview?.node.isValid) this.preview = undefined;
    const wanted = this.bPreview ? this.monsterPrefab : null;
    if (!this.preview) {
      if (wanted) this.showPreview(wanted, fromNode);
    } else if (this.preview.prefabId === wanted?.uuid) {
      // Undoes any shift, so that the preview stays on the origin of `fromNode`.
      this.preview.node.setPosition(0, 0, 0);
    } else {
      // Switching `bPreview` off also ends here, because the id wanted is then undefined and
      // matches no prefab.
      this.preview.node.destroy();
      this.preview = undefined;
      console.log('destory');
    }
  }

  private showPreview(prefab: Prefab, parent: SceneNode): void {
    const node = ccInstantiate(prefab);
    node.setPosition(0, 0, 0);
    parent.addChild(node);
    setLayer(node, parent.layer);
    // The id is kept so that `update` can notice a change of prefab.
    this.preview = { node, prefabId: prefab.uuid };
    console.log('create');
  }
}

registerComponent('ComponentMonsterGenerator', ComponentMonsterGenerator);
