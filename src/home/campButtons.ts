/*
 * Describes the camp's exits as a table: what locks each button, when and where it shows a red
 * point, and what a tap opens. The checks and taps are functions, so they read the managers when
 * called and not when the table is built. A second table leads target names to the same buttons.
 */
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { mgrChaosDungeons } from '../modes/dungeons/mgrChaosDungeons';
import { mgrTreasureHunt } from '../modes/treasureHunt/mgrTreasureHunt';
import { mgrWorldBoss } from '../modes/worldBoss/mgrWorldBoss';
import { ViewManager } from '../ui/views/ViewManager';
import type { ButtonRows } from './ButtonBoard';
import type { CustomMainCampPage } from './CustomMainCampPage';

/** Every way out that the camp has a place for. */
export const CAMP_BUTTONS = ['buttonWorldBoss', 'buttonChaos', 'buttonForge1', 'buttonTreasureHunt'] as const;
export type CampButton = (typeof CAMP_BUTTONS)[number];

/**
 * Several names may share a button: three lead to `buttonForge1`, whose row is locked by `FORGE2`
 * alone.
 */
export const CAMP_TARGETS = {
  functionExploreEnter: 'buttonTreasureHunt',
  functionForge2Enter: 'buttonForge1',
  functionCorruptionEnter: 'buttonForge1',
  functionRefinementEnter: 'buttonForge1',
  functionChaosDungeonsEnter: 'buttonChaos',
  functionWorldBossEnter: 'buttonWorldBoss',
} as const;

/** Red points belong on the signboards, `nodeTitle…`, through `pointOn`. */
export const campButtonRows = (): ButtonRows<CustomMainCampPage, CampButton> => ({
  buttonWorldBoss: {
    lockedBy: PLAY_METHOD.WORLD_BOSS,
    bOpenToDevelopers: true,
    tap: () => mgrWorldBoss.openPanelWorldBoss(),
  },
  buttonChaos: {
    lockedBy: PLAY_METHOD.CHAOS_DUNGEONS,
    points: [() => mgrChaosDungeons.hasRedPoint()],
    // Found through the camp that is passed in, since the table is built without a page at hand.
    pointOn: (camp) => camp.nodeTitleChaos,
    tap: () => ViewManager.openPanel(Panels.PanelStageChaos),
  },
  buttonTreasureHunt: {
    lockedBy: PLAY_METHOD.EXPLORE,
    points: [() => mgrTreasureHunt.hasRedPoint()],
    pointOn: (camp) => camp.nodeTitleTreasureHunt,
    tap: () => ViewManager.openPanel(Panels.PanelSeekTreasure),
  },
  buttonForge1: {
    lockedBy: PLAY_METHOD.FORGE2,
    tap: () => ViewManager.openPanel(Panels.PanelEquipEntrysMain),
  },
});
