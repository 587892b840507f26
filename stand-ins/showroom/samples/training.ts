/*
 * Maps the names of training panels to functions that build the argument each is opened with;
 * showView looks them up by name and calls them. Several entries hand over the same partial battle
 * object, so a change made to it by one panel is still there for the next. PanelFiringPreset also
 * writes into the shared mgrFiringRange before it returns.
 */
import { builtInSetup } from '../../../src/battle/runtime/FiringPreset';
import type { GameController } from '../../../src/battle/runtime/GameController';
import { mgrFiringRange } from '../../../src/training/mgrFiringRange';
import type { Samples } from '../Samples';

/** As much of a battle as the editors read when they open. */
const battle = {
  firingRangeSystem: {
    usingFiringPresetUid: 3,
    showAttributes: ['ATTACK'],
    changedAttributes: { HP: 99999 },
  },
  role: {
    propSystem: { propIds: ['prop_1', 'prop_4'] },
    // Matches the whole id with at most one digit: SkillBDLeiJi and SkillBDLeiJi8 pass,
    // SkillBDLeiJi10 does not. The result is a boolean, so a reader can test it but finds no
    // fields on it.
    getEntryObj: (entryId: string) => /^(SkillBDLeiJi\d?|DebuffBurn)$/.test(entryId),
    getAbnormalDebuff: (state: string) => (state === 'BURN' ? { level: 3 } : undefined),
  },
} as unknown as GameController;

export const trainingSamples: Samples = {
  PanelEntryDebug: () => ({ gamecontroller: battle }),
  PanelFiringAddEquipment: () => ({ equipmentId: 'equip_ring_3', quality: 5 }),
  PanelFiringAttribute: () => ({ gameController: battle }),
  PanelFiringChangeName: () => ({ oldName: '预设2', fOnChangeName: () => true }),
  PanelFiringEquipment: () => ({ gameController: battle }),
  PanelFiringMonster: () => ({ fOnAdd() {} }),
  PanelFiringMonsterEntryDebug: () => ({ gamecontroller: battle, monster: battle.role }),
  PanelFiringMonsterSelectPrefab: () => ({ fOnSave() {} }),
  PanelFiringPreset() {
    // Uid and name come after the spread, so they replace those of the built-in setup. Uid 3 is
    // the one that the battle above has in use, while the default becomes 2, so the two differ.
    for (const [uid, name] of [
      [2, '预设2'],
      [3, '雷击对首领'],
    ] as const)
      mgrFiringRange.firingRangePresets[uid] = { ...builtInSetup(), uid, name };
    mgrFiringRange.defaultFiringRangePresetUid = 2;
    return { gamecontroller: battle };
  },
  PanelFiringProp: () => ({ gameController: battle }),
  PanelFiringRange: () => ({ gamecontroller: battle }),
  // The figures agree with each other: 1284500 / 60 is 21408 after rounding down.
  PanelFiringRangeSettlement: () => ({ damageTotal: 1284500, damagePerSecond: 21408, passTime: 60 }),
  PanelSwordLevelUp: () => ({ level: 12, attributes: { ATTACK: 15, HP: 120, DEFENSE: 8 } }),
};
