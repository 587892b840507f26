/*
 * Shows a monster's prefab as a scaled figure with its name and a selection mark. fillData can be
 * called again with another prefab while a load is still under way, so monsterPrefabId records
 * what is wanted now and nodeMonster holds the one figure on display. show attaches a figure once
 * it has passed those checks.
 */
import { db } from '../../config/db';
import { loadPrefab } from '../../core/scene/assets';
import { setLayer } from '../../core/scene/nodes';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A taller monster is shrunk to this. */
const MOST_HEIGHT = 110;

export function allMonsterPrefabs(): string[] {
  return Object.keys(db.get_monster_prefab_db());
}

/** The moving figure of a monster's prefab. */
@view
export class CustomFiringMonsterItem extends bound(
  CustomComponentBase,
  'ui://firingRange/CustomFiringMonsterItem',
  { CC_nodeRoot: GLoader, CC_labelName: GTextField, CC_ctrlBSelect: pages(2) },
) {
  monsterPrefabId = '';
  nodeMonster: SceneNode | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(prefab: string, bSelected: boolean): void {
    this.ctrlBSelect.selectedIndex = Number(bSelected);
    // The mark is set before this test, so selecting or deselecting does not load the figure
    // again.
    if (prefab === this.monsterPrefabId) return;
    this.monsterPrefabId = prefab;
    this.labelName.text = db.get_from_monster_prefab_db(prefab)?.name ?? '';
    this.nodeMonster?.destroy();
    // Has to be emptied before the load, because the callback takes a filled field to mean that a
    // figure is already there.
    this.nodeMonster = undefined;
    loadPrefab(prefab, (node) => {
      if (!node) console.error('GameRoot加载失败!');
      else if (this.isDisposed || this.nodeMonster || prefab !== this.monsterPrefabId) node.destroy();
      else this.show(node);
    });
  }

  private show(monster: SceneNode): void {
    const { node: root } = this.nodeRoot;
    this.nodeMonster = monster;
    root.addChild(monster);
    // Shrinks but never enlarges: a height of 220 gives 0.5, while 80 stays at 1. A missing or
    // zero height counts as 1, which avoids dividing by zero and leaves the size as it is.
    const scale = Math.min(1, MOST_HEIGHT / (monster.transform2D?.height || 1));
    monster.setPosition(0, 0);
    monster.setScale(scale, scale);
    setLayer(monster, root.layer);
  }
}
