/*
 * Describes as data how the game's panels are reached, in tables split by the circumstances they
 * need. The first entry of a route names the panel where it starts; the rest are steps from there:
 * paths of controls, finders made by `row`, `cell`, `slot` and `word`, or functions such as
 * `leavePanel`. Routes chain through their starting panels: PanelPetSelect starts at
 * PanelPetStarUp, that at PanelPetMain, that at PanelMainRole, and that at PanelMain. Renaming a
 * key therefore touches the routes that start there too. The last tables hold menu entries, panels
 * that come unasked, and reasons why others stay closed.
 */
import { KEY } from '../../src/platform/engine/keys';
import { leavePanel } from './leavePanel';
import { cell, type Routes, row, slot, word } from './tour';

/**
 * The item through which PanelStageElement is reached: its route picks the cell with this id after
 * `buttonMaterial`, then the row 元素秘境 in the `listAccess` of PanelItemDetail. The player must hold
 * the item, or there is no such cell to tap. The comparison is strict, so the id has to stay a
 * string, like 'pet_2' and 'equip_boots_4' in the other routes; the number 402 would not equal
 * '402'.
 */
const RESHAPING_STONE = '402';

/** Panels that the veteran can open as often as he likes, on a weekend. */
export const AT_HOME: Routes = {
  PanelPayCurrency: ['PanelMain', 'nodeDiamondBar.buttonAdd'],
  PanelEnergy: ['PanelMain', 'nodeEnergyBar.buttonAdd'],
  PanelPlayerInfo: ['PanelMain', 'buttonPlayerInfo'],
  PanelPlayerStyle: ['PanelPlayerInfo', 'buttonChange'],
  PanelTitleAddAtt: ['PanelPlayerStyle', 'buttonTitle', 'buttonTitleAtt'],
  PanelAnnounceMent: ['PanelPlayerInfo', 'buttonAnnouncement'],
  PanelCdk: ['PanelPlayerInfo', 'buttonCdk'],
  PanelServerChoose: ['PanelPlayerInfo', 'buttonServerChoose'],
  PanelSetting: ['PanelPlayerInfo', 'buttonSetting'],
  PanelAccount: ['PanelPlayerInfo', 'buttonChangeRole'],
  PanelVip: ['PanelMain', 'buttonVip'],
  PanelItemDetail: ['PanelVip', 'listGift.children.0'],
  PanelFirstChargeGift: ['PanelMain', 'buttonFirstPay'],
  PanelPay: ['PanelMain', 'buttonPay'],
  PanelPrompt: ['PanelPay', 'page1.nodeMonthCardPlus.buttonBuy'],
  PanelActivity: ['PanelMain', 'buttonActivity'],
  PanelSprintRune: ['PanelActivity', row('list', '符文冲刺', 'buttonItem')],
  PanelSprintSkin1: ['PanelActivity', row('list', '幸运冲刺', 'buttonItem')],
  PanelSprintXuejing: ['PanelActivity', row('list', '血晶冲刺', 'buttonItem')],
  PanelSprintSkin2: ['PanelActivity', row('list', '冥王冲刺', 'buttonItem')],
  PanelPetSprint: ['PanelActivity', row('list', '宠物冲刺', 'buttonItem')],
  PanelBuffCL: ['PanelMain', 'buttonBuff1CL'],
  PanelLottery: ['PanelMain', 'buttonLottery'],
  PanelShopWheelDetail: ['PanelLottery', 'buttonPageSkin', 'pageSkin.buttonRatio'],
  PanelWuHunLotteryRateDetail: ['PanelLottery', 'buttonPageWuhun', 'pageWuhun.buttonRate'],
  PanelPetWheelDetail: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonRatio'],
  PanelPetWheelTask: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonTask'],
  PanelSkin2WheelDetail: ['PanelLottery', 'buttonPageSkin2', 'pageSkin2.buttonDetail'],
  PanelSevenDaySignIn: ['PanelMain', 'buttonSign'],
  PanelWarOrder: ['PanelMain', 'buttonTask'],
  PanelWarOrderBuy: ['PanelWarOrder', 'buttonExtraUnlock'],
  PanelEmail: ['PanelMain', 'buttonEmail'],
  PanelEmailDetail: ['PanelEmail', 'listItems.children.0'],
  PanelPetInfo: [
    'PanelEmailDetail',
    cell('listRewards', 'nodeItem', ({ cellData }) => cellData.itemId === 'pet_2'),
  ],
  PanelWarehouse: ['PanelMain', 'buttonWarehouse'],
  PanelTeamStage: ['PanelMain', 'buttonTeam'],
  PanelTeamHelp: ['PanelTeamStage', 'buttonReturn'],
  PanelTeamShop: ['PanelTeamStage', 'buttonShop'],
  PanelTeamNum: ['PanelTeamStage', 'buttonNum'],
  PanelInviteRoom: ['PanelTeamStage', 'buttonTeam'],
  PanelStage: ['PanelMain', 'buttonFighting'],
  PanelDivineBlessing: ['PanelStage', 'buttonDivine'],
  PanelDivineBlessingSelectPart: ['PanelDivineBlessing', 'loaderPart'],
  PanelRank: ['PanelStage', 'buttonRank'],
  PanelRankRoleDetail: ['PanelRank', 'nodePowerRank.list.children.0'],
  PanelRankRoleEquipmentDetail: ['PanelRankRoleDetail', 'comRole.nodePart2'],
  PanelRankRoleRuneDetail: ['PanelRankRoleDetail', 'buttonRune', 'comRune.nodeRune1'],
  PanelRankReward: ['PanelRank', 'nodePowerRank.buttonReward'],
  PanelMainShop: ['PanelMain', 'buttonShop'],
  PanelBoxDropInfo: ['PanelMainShop', 'nodePage.pageBox.buttonQuestion1'],
  PanelAdRevenue: ['PanelMainShop', 'nodePage.buttonVipPage', 'nodePage.pageVip.buttonAdRevenueLvl'],
  PanelMainRole: ['PanelMain', 'buttonRole'],
  PanelRoleAttributeDetail: ['PanelMainRole', 'nodePage.buttonDetail'],
  PanelZhuanshen: ['PanelMainRole', 'nodePage.buttonAwakeningStage'],
  PanelRoleLevelAd: ['PanelMainRole', 'nodePage.buttonLevelValue'],
  PanelRoleLevelUp: ['PanelMainRole', 'nodePage.buttonLevelUp'],
  PanelGemstoneMerge: ['PanelMainRole', 'nodePage.buttonGemstone', 'nodePage.buttonMerge'],
  PanelGemstoneReshape: ['PanelMainRole', 'nodePage.buttonGemstone', 'nodePage.buttonReshape'],
  PanelRuneMerge: ['PanelMainRole', 'nodePage.buttonRune', 'nodePage.buttonMerge'],
  PanelRuneReshape: ['PanelMainRole', 'nodePage.buttonRune', 'nodePage.buttonReshape'],
  PanelRuneMain: ['PanelMainRole', 'nodePage.buttonRune', 'nodePage.buttonExtraction'],
  PanelRuneResonance: ['PanelMainRole', 'nodePage.buttonRune', 'nodePage.listItems.children.0'],
  PanelStageElement: [
    'PanelMainRole',
    'nodePage.buttonMaterial',
    cell('nodePage.listItems', 'cellData', ({ itemId }) => itemId === RESHAPING_STONE),
    row('PanelItemDetail.listAccess', '元素秘境', 'buttonGo'),
  ],
  PanelEquipmentDetail: [
    'PanelMainRole',
    'nodePage.buttonEquipment',
    cell('nodePage.listItems', 'cellData', ({ param }) => !!param),
  ],
  PanelEquipmentInfo: ['PanelMainRole', 'nodePage.nodePart2'],
  PanelBlacksmith: ['PanelMainRole', 'nodePage.buttonForge1'],
  PanelGemstoneSelect: [
    'PanelBlacksmith',
    'buttonInlayPage',
    'listEquipmentBag.children.0',
    'listInlaySlot.children.0.buttonClick',
  ],
  PanelInlayRepair: [
    'PanelBlacksmith',
    'buttonInlayPage',
    'listEquipmentBag.children.1',
    'listInlaySlot.children.1.buttonRepair',
  ],
  PanelTalent: ['PanelMainRole', 'nodePage.buttonTalent'],
  PanelPetMain: ['PanelMainRole', 'nodePage.buttonPet'],
  PanelPetGeDetail: ['PanelPetMain', 'buttonGeSkill'],
  PanelPetRelease: ['PanelPetMain', 'buttonRelease'],
  PanelPetGe: ['PanelPetMain', 'buttonGe'],
  PanelPetElement: ['PanelPetGe', 'buttonElement'],
  PanelPetEleMerge: ['PanelPetElement', 'buttonMerge'],
  PanelPetSkillLearn: ['PanelPetMain', 'buttonSkillLearn'],
  PanelPetStarUp: [
    'PanelPetMain',
    cell('listPets', 'petData', ({ param }) => param.star === 2),
    'buttonUpStar',
  ],
  PanelPetSelect: ['PanelPetStarUp', 'buttonAdd1'],
  PanelProfession: ['PanelMainRole', 'nodePage.buttonProfession'],
  PanelChangeRune: ['PanelProfession', 'nodeRune1.buttonClick'],
  PanelTransfer: ['PanelProfession', 'buttonTransfer'],
  PanelWuhun: ['PanelMainRole', 'nodePage.buttonWuhun'],
  PanelWuhunSuo: ['PanelWuhun', 'button1'],
  PanelWuhunAttributeDetail: ['PanelWuhun', 'buttonAdd'],
  PanelWuhunTalent: ['PanelWuhun', 'buttonTalent'],
  PanelRoleSkin: ['PanelMainRole', 'nodePage.buttonRoleSkin'],
  PanelRoleSkinAttributeDetail: ['PanelRoleSkin', 'buttonTitleAtt'],
  PanelEquipWarehouse: ['PanelMainRole', 'nodePage.buttonEquipmentWarehouse'],
  PanelMainProp: ['PanelMain', 'buttonProp'],
  PanelPropUpLevel: ['PanelMainProp', 'nodePage.listProp.children.0'],
  PanelPropShop: ['PanelMainProp', 'nodePage.buttonStarShop'],
  PanelMainCamp: ['PanelMain', 'buttonExplore'],
  PanelWorldBoss: ['PanelMainCamp', 'nodePage.buttonWorldBoss'],
  PanelWorldBossRank: ['PanelWorldBoss', 'buttonRank'],
  PanelDreamShop: ['PanelWorldBoss', 'buttonShop'],
  PanelBuyShopItem: ['PanelDreamShop', 'listShops.children.1.buttonBuy'],
  PanelStageChaos: ['PanelMainCamp', 'nodePage.buttonChaos'],
  PanelSeekTreasure: ['PanelMainCamp', 'nodePage.buttonTreasureHunt'],
  PanelEquipEntrysMain: ['PanelMainCamp', 'nodePage.buttonForge1'],
  PanelBlasphemy: [
    'PanelEquipEntrysMain',
    'buttonBlasphemyPage',
    cell('listEquipmentBag', 'cellData', ({ itemId }) => itemId === 'equip_boots_4'),
  ],
};

/**
 * Panels that come once, or once a day. The channel asks for something when the player is done with a screen.
 */
export const FOR_ONCE: Routes = {
  PanelFollow: ['PanelPlayerInfo', 'buttonCdk', leavePanel],
  PanelSubscribe2: ['PanelPlayerInfo', 'buttonAnnouncement', leavePanel],
  PanelShortcut: ['PanelPlayerInfo', 'buttonSetting', leavePanel],
  PanelSubscribe: ['PanelMain', 'nodeChannel.buttonSubscribe'],
  PanelSideReward: ['PanelMain', slot('launch_reward')],
  PanelJumpGameReward: ['PanelMain', slot('jump_game_reward')],
  PanelChannelFeedSubscribe: ['PanelSetting', slot('channel_feed_subscribe')],
  PanelGetItemDialog: ['PanelMain', 'buttonEnergy'],
  PanelSecretRealm: ['PanelMain', 'secretRealm.buttonSecretRealm'],
  PanelOpenBox: ['PanelMain', 'buttonShop', 'PanelMainShop.nodePage.pageBox.buttonAdOpen1'],
  PanelExtractionSuc: [
    'PanelMain',
    'buttonRole',
    'PanelMainRole.nodePage.buttonRune',
    'PanelMainRole.nodePage.buttonExtraction',
    'PanelRuneMain.listRuneExtraction.children.0',
    'PanelRuneMain.buttonExtraction',
  ],
  PanelOpenFigure: [
    'PanelMain',
    'buttonExplore',
    'PanelMainCamp.nodePage.buttonTreasureHunt',
    ...[15, 16, 20, 21, 15].map((cover) => `PanelSeekTreasure.listTop.children.${cover}`),
  ],
};

/**
 * Both routes start at PanelGame, which is no key in any table of routes: it appears in
 * `IN_PASSING` under `battle`, so a battle must already be on screen before the first step.
 * `buttonSetting` of PanelGame is also a step on the way to PanelFiringRangeSettlement in
 * `A_WEEK_LATER`, which goes on through PanelGameSetting; a change to that button or panel
 * concerns both tables.
 */
export const IN_BATTLE: Routes = {
  PanelGameBag: ['PanelGame', 'buttonBag'],
  PanelGameSetting: ['PanelGame', 'buttonSetting'],
};

/**
 * These start at PanelLoading and not at PanelMain, so they can be taken only while the title
 * still stands, before the player enters the game. No route leads to PanelLoading itself;
 * `IN_PASSING` lists it under `road`, among the panels that come by themselves.
 */
export const AT_THE_TITLE: Routes = {
  PanelAge: ['PanelLoading', 'buttonAge'],
  PanelLoadQRCode: ['PanelLoading', 'buttonQRCode'],
};

/**
 * Repeats PanelActivity and PanelAccount from `AT_HOME`, because other routes here start at them;
 * spreading both tables into one object would let the later entry replace the earlier.
 * PanelActivity now offers other rows: 宝石冲刺, 寻宝冲刺 and 武魂冲刺 are not among those looked up in
 * `AT_HOME`. PanelAccount is spelled out from PanelMain, as this table has no key for
 * PanelPlayerInfo. A step inside a panel opened on the way carries that panel's name, as in
 * `PanelPlayerInfo.buttonChangeRole`. On the way to PanelFiringRangeSettlement the host's time
 * moves on by 5 before PanelGame is touched.
 */
export const A_WEEK_LATER: Routes = {
  PanelActivity: ['PanelMain', 'buttonActivity'],
  PanelSprintBaoshi: ['PanelActivity', row('list', '宝石冲刺', 'buttonItem')],
  PanelSprintTreasure: ['PanelActivity', row('list', '寻宝冲刺', 'buttonItem')],
  PanelSprintWuhun: ['PanelActivity', row('list', '武魂冲刺', 'buttonItem')],
  PanelProfessionSuccess: [
    'PanelMain',
    'buttonRole',
    'PanelMainRole.nodePage.buttonProfession',
    'PanelProfession.buttonTransfer',
    'PanelTransfer.buttonTransfer',
  ],
  PanelFiringRangeSettlement: [
    'PanelMain',
    'buttonFiring',
    ({ host }) => host.advance(5),
    'PanelGame.buttonSetting',
    'PanelGameSetting.button1',
  ],
  PanelAccount: ['PanelMain', 'buttonPlayerInfo', 'PanelPlayerInfo.buttonChangeRole'],
  PanelDeleRole: ['PanelAccount', 'buttonCreateRole', 'buttonLast', 'buttonDeleRole'],
  PanelChangeRoleLoading: ['PanelAccount', 'buttonEnter'],
};

/**
 * Both start at PanelMain, and no other table has a route to either panel. PanelEntryDesc is found
 * through `word` and not through the path of a control, so its route depends on the text 魔物 being
 * shown on the main screen: a changed wording breaks it even when no control has been renamed.
 */
export const WITHOUT_ADS: Routes = {
  PanelOnlineReward: ['PanelMain', 'buttonOnline'],
  PanelEntryDesc: ['PanelMain', word('魔物')],
};

/**
 * The same taps end elsewhere for a beginner, so these routes cannot be merged into `AT_HOME`.
 * `buttonVip` leads to PanelVipUnlock here and to PanelVip there; `buttonExplore` followed by
 * `buttonTreasureHunt` leads to PanelGodSculpture here and to PanelSeekTreasure there.
 * PanelVipLevelUp needs `buttonUnlock` three times and then `leavePanel`, so the number of
 * repeated entries is part of the route. PanelLottery has the same route as in `AT_HOME` and is
 * repeated because PanelPetWheelUpChoose starts at it.
 */
export const AS_BEGINNER: Routes = {
  PanelGodSculpture: ['PanelMain', 'buttonExplore', 'PanelMainCamp.nodePage.buttonTreasureHunt'],
  PanelVipUnlock: ['PanelMain', 'buttonVip'],
  PanelVipLevelUp: ['PanelVipUnlock', 'buttonUnlock', 'buttonUnlock', 'buttonUnlock', leavePanel],
  PanelLottery: ['PanelMain', 'buttonLottery'],
  PanelPetWheelUpChoose: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonUp'],
};

/** What single channels ask on the player's card. */
export const ON_CHANNELS: Readonly<Record<string, Routes>> = {
  weixin: { PanelShortcut2: ['PanelPlayerInfo', 'buttonSetting', leavePanel] },
  douyin: { PanelUserInfoGuide: ['PanelPlayerInfo', 'buttonGetUserInfo'] },
};

/** Panels of a developer's sandbox. */
export const IN_SANDBOX: Routes = {
  PanelFiringAttribute: ['PanelGame', 'nodeFiringRangeRoot.children.0.buttonAttr'],
  PanelFiringPreset: ['PanelGame', ({ host }) => host.key(KEY.KEY_P)],
  PanelFiringChangeName: ['PanelFiringPreset', 'list.children.0.buttonChangeName'],
};

/** Entries of the developers' menu, and what is chosen in the menus behind them. */
export const BY_DEVELOPERS: Readonly<Record<string, readonly string[]>> = {
  PanelPickerAddItem: ['打开添加物品弹窗'],
  PanelLabelEdit: ['战斗验证'],
  PanelTestLabelAtlas: ['PanelTestLabelAtlas'],
  PanelDebugNormalDistribution: ['正态分布'],
  PanelWuHunLottery: ['进入武魂抽奖'],
  PanelTestAssetsRelease: ['资源释放相关', 'loader测试界面'],
  PanelFiringAddEquipment: ['添加装备', '霜华戒指', '3'],
  PanelGameEditor: ['房间配置', '房间模版1'],
};

/** Panels that come by themselves while somebody plays. */
export const IN_PASSING = {
  road: ['PanelLoading', 'PanelGuide', 'PanelUnlockNewPlayMethod', 'PanelPropUnlock'],
  battle: ['PanelGameLoading', 'PanelGame', 'PanelRoomLoading', 'PanelGameSettlement', 'PanelMain'],
  feed: ['PanelEnergyGift'],
  developer: ['PanelPickerBig', 'PanelFiringMonsterEntryDebug'],
  lateAnswer: ['PanelTimeout'],
  otherDevice: ['PanelLoadQuit'],
};

/**
 * Shared reason for the entries of `NOTHING_OPENS` whose panel has a name but no view behind it,
 * such as PanelTask and PanelGrowthFund. It differs from 'nothing opens it', which speaks of a
 * missing way to the panel and not of a missing view. Once a view is registered, the entry needs
 * another reason or a route.
 */
const UNREGISTERED = 'no view stands under its name';
/**
 * Shared reason for sandbox panels without a route, such as PanelFiringProp and PanelEntryDebug.
 * The sandbox panels that can be reached stand in `IN_SANDBOX` instead, and no panel is in both
 * tables; one that gains a route there has to leave `NOTHING_OPENS`, or the two would contradict
 * each other.
 */
const BY_TOOL_PANEL = 'only the tool panel of the sandbox opens it';

/** Panels that no player and no developer can reach, and why. */
export const NOTHING_OPENS: Readonly<Record<string, string>> = {
  PanelActivityCalendar: 'its button is hidden',
  PanelChessShopDetail: UNREGISTERED,
  PanelColorEditor: 'only code that edits a colour opens it',
  PanelDailyTask: 'the daily tasks are not started',
  PanelDebugLogin: 'nothing asks for a login to another server',
  PanelEntryDebug: BY_TOOL_PANEL,
  PanelFiringEquipment: BY_TOOL_PANEL,
  PanelFiringMonster: BY_TOOL_PANEL,
  PanelFiringMonsterSelectPrefab: BY_TOOL_PANEL,
  PanelFiringProp: BY_TOOL_PANEL,
  PanelFiringRange: 'it opens on a message that nothing sends',
  PanelGameAutoSkill: 'the hero uses his props by himself without an ad',
  PanelGameSpeed: 'cards give the speeds, not ads',
  PanelGodSculptureReward: UNREGISTERED,
  PanelGrowthFund: UNREGISTERED,
  PanelInviteReward: 'no button is bound to it',
  PanelKeyBindingSetting: BY_TOOL_PANEL,
  PanelOpenPropBox: 'the shop sells no boxes of props',
  PanelPicker: 'the tips of the framework are switched off',
  PanelPropDetail: 'nothing opens it',
  PanelPropRate: 'no button is bound to it',
  PanelQuickTip: 'nothing opens it',
  PanelReplace: 'only the detail of a prop opens it',
  PanelResetRecord: 'nothing opens it',
  PanelSkipAd: 'tickets are spent without asking',
  PanelStageRank: 'the leaderboards have its page',
  PanelSwordLevelUp: UNREGISTERED,
  PanelTask: UNREGISTERED,
  PanelUserInfoGuideWechat: 'nothing opens it',
  PanelWeiXinStartLogin: 'no control asks for the rewards of a start',
  PanelWeiXinStartReward: 'no control asks for the rewards of a start',
};
