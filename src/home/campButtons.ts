import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { openOrApologise } from '../ui/feedback/openOrApologise';
import type { ButtonRows } from './ButtonBoard';
import type { CustomMainCampPage } from './CustomMainCampPage';

/** Every way out that the camp has a place for. */
export const CAMP_BUTTONS = ['buttonWorldBoss', 'buttonChaos', 'buttonForge1', 'buttonTreasureHunt'] as const;
export type CampButton = (typeof CAMP_BUTTONS)[number];

export const CAMP_TARGETS = {
  functionExploreEnter: 'buttonTreasureHunt',
  functionForge2Enter: 'buttonForge1',
  functionCorruptionEnter: 'buttonForge1',
  functionRefinementEnter: 'buttonForge1',
  functionChaosDungeonsEnter: 'buttonChaos',
  functionWorldBossEnter: 'buttonWorldBoss',
} as const;

/** A place without a row lies deserted. Red points belong on the signboards, `nodeTitle…`, through `pointOn`. */
export const campButtonRows = (): ButtonRows<CustomMainCampPage, CampButton> => ({
  buttonForge1: {
    lockedBy: PLAY_METHOD.FORGE2,
    tap: () => openOrApologise(Panels.PanelEquipEntrysMain),
  },
});
