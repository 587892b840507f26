/*
 * Describes the buttons of the role page as data: which play method a button appears with, what
 * gives it a point and what a tap does. The rows come from `roleButtonRows`, and their conditions
 * and taps receive the page itself, so they read its current tab or ask it to turn to another.
 * Merging and reshaping have one button each for gems and runes; the tab in view picks the record
 * that supplies the wording, the manager calls and the panels. Taps that cannot lead anywhere yet
 * end in a tip instead of a panel.
 */
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrGemstone } from '../gems/mgrGemstone';
import { mgrPet } from '../pets/mgrPet';
import { mgrRole } from '../role/mgrRole';
import { ROOT_CATEGORY } from '../role/professions/tree';
import { mgrRuneExtraction } from '../runes/mgrRuneExtraction';
import { mgrTalent } from '../talents/mgrTalent';
import { mgrTip } from '../ui/feedback/mgrTip';
import { ViewManager } from '../ui/views/ViewManager';
import type { ButtonRows } from './ButtonBoard';
import type { BagPage } from './bagContents';
import type { CustomMainRolePage } from './CustomMainRolePage';

/**
 * The type `RoleButton` is derived from this list, so a name added or removed here changes what
 * the rows and their users may name.
 */
export const ROLE_BUTTONS = [
  'buttonForge1',
  'buttonTalent',
  'buttonPet',
  'buttonProfession',
  'buttonWuhun',
  'buttonRoleSkin',
  'buttonEquipmentWarehouse',
  'buttonDetail',
  'buttonLevelValue',
  'buttonLevelUp',
  'buttonAwakening',
  'buttonAwakeningStage',
  'buttonEquipment',
  'buttonGemstone',
  'buttonRune',
  'buttonMaterial',
  'buttonMerge',
  'buttonReshape',
  'buttonExtraction',
] as const;
export type RoleButton = (typeof ROLE_BUTTONS)[number];

export const ROLE_TARGETS = {
  functionTalentEnter: 'buttonTalent',
  functionTransferEnter: 'buttonProfession',
  functionWuhunEnter: 'buttonWuhun',
  functionPetEnter: 'buttonPet',
  functionForge1Enter: 'buttonForge1',
} as const;

/**
 * The bound is inclusive: a best stone of 8 opens the panel, one of 7 gives the tip. The tip
 * prints this same constant, so text and condition stay in step.
 */
const LEAST_RESHAPED_QUALITY = 8;
const ON_LEVEL_BUTTON = [-15, 15] as const;

/**
 * Has the same keys as `RUNES`, which lets the merge and reshape taps work without knowing which
 * kind they handle.
 */
const GEMS = {
  noun: '宝石',
  // The arrow keeps the call bound to the manager, since this function is also passed on its own
  // as the point of the gem tab.
  canMerge: () => mgrGemstone.haveGemstoneCanMerge(),
  countAnew: () => mgrGemstone.setMergeRedPointDirty(),
  bestQuality: () => mgrGemstone.getHaveGemstoneMaxQuality(),
  mergePanel: 'PanelGemstoneMerge',
  reshapePanel: 'PanelGemstoneReshape',
} as const;
const RUNES = {
  noun: '符文',
  canMerge: () => mgrRuneExtraction.haveRuneCanMerge(),
  countAnew: () => mgrRuneExtraction.setMergeRedPointDirty(),
  bestQuality: () => mgrRuneExtraction.getHaveRuneMaxQuality(),
  mergePanel: 'PanelRuneMerge',
  reshapePanel: 'PanelRuneReshape',
} as const;
/**
 * Tabs without stones have no entry. The lookup then gives undefined, and the taps below return
 * without a tip.
 */
const STONES: Partial<Record<BagPage, typeof GEMS | typeof RUNES>> = { gemstone: GEMS, rune: RUNES };

/**
 * The recount must come before the question, or a merge could be judged by the runes or gems that
 * suited another profession.
 */
function openMerging({ curPage }: CustomMainRolePage): void {
  const stones = STONES[curPage];
  if (!stones) return;
  // The cached answer may be that of an earlier profession.
  stones.countAnew();
  if (stones.canMerge()) ViewManager.openPanel(stones.mergePanel);
  else mgrTip.showMsgTip(`暂无${stones.noun}可以合成`);
}

/**
 * Asks only for the best quality held, so it needs no recount of what can be merged.
 */
function openReshaping({ curPage }: CustomMainRolePage): void {
  const stones = STONES[curPage];
  if (!stones) return;
  if (stones.bestQuality() >= LEAST_RESHAPED_QUALITY) ViewManager.openPanel(stones.reshapePanel);
  else mgrTip.showMsgTip(`${LEAST_RESHAPED_QUALITY}级${stones.noun}可进行重塑`);
}

/**
 * A role still in the root category is sent to choose a profession first.
 */
function openExtraction(): void {
  if (mgrRole.getProfessionCategory() === ROOT_CATEGORY) mgrTip.showMsgTip('请先前往转职');
  else ViewManager.openPanel(Panels.PanelRuneMain);
}

function openPets(): void {
  if (mgrPet.getAllPets().length) ViewManager.openPanel(Panels.PanelPetMain);
  else mgrTip.showMsgTip('暂无宠物，请先在材料背包中打开宠物蛋');
}

/**
 * The equipment tab has its point only while another tab is in view, whereas the gem and rune tabs
 * keep theirs when open. The point of the merge button follows the tab: on equipment or material
 * `STONES` gives undefined, and `!!` makes that false.
 */
export const roleButtonRows = (): ButtonRows<CustomMainRolePage, RoleButton> => ({
  buttonForge1: {
    shownWith: PLAY_METHOD.FORGE1,
    lockedBy: PLAY_METHOD.FORGE1,
    points: [() => mgrEquipment.isHaveWaredEquipCanInlay()],
    tap: () => ViewManager.openPanel(Panels.PanelBlacksmith),
  },
  buttonTalent: {
    shownWith: PLAY_METHOD.TALENT,
    points: [() => mgrTalent.isHaveTalentRedPoint()],
    tap: () => ViewManager.openPanel(Panels.PanelTalent),
  },
  buttonPet: { shownWith: PLAY_METHOD.PET, points: [() => mgrPet.hasRedPoint()], tap: openPets },
  buttonProfession: {
    shownWith: PLAY_METHOD.TRANSFER,
    points: [() => mgrRole.roleProfessionHasRedPoint()],
    tap: () => ViewManager.openPanel(Panels.PanelProfession),
  },
  buttonWuhun: { shownWith: PLAY_METHOD.WUHUN, tap: () => ViewManager.openPanel(Panels.PanelWuhun) },
  buttonRoleSkin: { tap: () => ViewManager.openPanel(Panels.PanelRoleSkin) },
  buttonEquipmentWarehouse: { tap: () => ViewManager.openPanel(Panels.PanelEquipWarehouse) },

  buttonDetail: { tap: () => ViewManager.openPanel(Panels.PanelRoleAttributeDetail) },
  buttonLevelValue: { tap: () => ViewManager.openPanel(Panels.PanelRoleLevelAd) },
  buttonAwakeningStage: { tap: () => ViewManager.openPanel(Panels.PanelZhuanshen) },
  // This button is shown only when the role can level up, so it always has its point.
  buttonLevelUp: { points: [() => true], pointAt: ON_LEVEL_BUTTON, tap: (page) => page.levelUp() },
  buttonAwakening: {
    points: [() => mgrRole.isCanAwaken()],
    pointAt: ON_LEVEL_BUTTON,
    tap: () => ViewManager.openPanel(Panels.PanelRoleLevelAd),
  },

  buttonEquipment: {
    points: [({ curPage }) => curPage !== 'equipment' && mgrEquipment.isHaveRedPoint()],
    tap: (page) => page.setCurPage('equipment'),
  },
  buttonGemstone: { points: [GEMS.canMerge], tap: (page) => page.setCurPage('gemstone') },
  buttonRune: { points: [RUNES.canMerge], tap: (page) => page.setCurPage('rune') },
  buttonMaterial: { tap: (page) => page.setCurPage('material') },
  buttonMerge: { points: [({ curPage }) => !!STONES[curPage]?.canMerge()], tap: openMerging },
  buttonReshape: { tap: openReshaping },
  buttonExtraction: {
    shownWith: PLAY_METHOD.EXTRACT,
    points: [() => mgrRuneExtraction.hasExtractRune()],
    tap: openExtraction,
  },
});
