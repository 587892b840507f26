import { expect, test } from 'vitest';
import { NOTICES } from '../../stand-ins/host-sdk/login';
import { bootGame, RETURNING } from '../support/bootGame';
import { leavePanel } from '../support/leavePanel';
import { enterAsVeteran, MIGHTY, takeSettlement } from '../support/modeGame';
import { Newcomer } from '../support/Newcomer';
import { openRooms } from '../support/openRooms';
import { sleepUntil } from '../support/rewards';
import { cell, type Routes, row, slot, tour, watchOpenings, word } from '../support/tour';

/** A weekend, with its event. */
const SATURDAY = Date.parse('2026-06-27T20:00:00+08:00');

const RESHAPING_STONE = '402';
const WEEK_MS = 7 * 86_400_000;

const AT_HOME: Routes = {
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
  PanelEquipmentDetail: ['PanelFirstChargeGift', 'listRewards.children.3'],
  PanelPay: ['PanelMain', 'buttonPay'],
  PanelPrompt: ['PanelPay', 'page1.nodeMonthCardPlus.buttonBuy'],
  PanelActivity: ['PanelMain', 'buttonActivity'],
  PanelSprintRune: ['PanelActivity', row('list', '符文冲刺', 'buttonItem')],
  PanelSprintSkin1: ['PanelActivity', row('list', '幸运冲刺', 'buttonItem')],
  PanelSprintXuejing: ['PanelActivity', row('list', '血精冲刺', 'buttonItem')],
  PanelSprintSkin2: ['PanelActivity', row('list', '冥王冲刺', 'buttonItem')],
  PanelPetSprint: ['PanelActivity', row('list', '灵宠冲刺', 'buttonItem')],
  PanelBuffCL: ['PanelMain', 'buttonBuff1CL'],
  PanelLottery: ['PanelMain', 'buttonLottery'],
  PanelShopWheelDetail: ['PanelLottery', 'buttonPageSkin', 'pageSkin.buttonRatio'],
  PanelWuHunLotteryRateDetail: ['PanelLottery', 'buttonPageWuhun', 'pageWuhun.buttonRate'],
  PanelPetWheelDetail: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonRatio'],
  PanelPetWheelTask: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonTask'],
  PanelSkin2WheelDetail: ['PanelLottery', 'buttonPageSkin2', 'pageSkin2.buttonDetail'],
  PanelSevenDaySignIn: ['PanelMain', 'buttonSign'],
  PanelWarOrder: ['PanelMain', 'buttonTask'],
  PanelWarOrderBuy: ['PanelWarOrder', 'list.children.0.list2.children.0'],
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
  PanelGetItemDialog: ['PanelMain', 'buttonEnergy'],
  PanelStage: ['PanelMain', 'buttonFighting'],
  PanelDivineBlessing: ['PanelStage', 'buttonDivine'],
  PanelDivineBlessingSelectPart: ['PanelDivineBlessing', 'loaderPart'],
  PanelRank: ['PanelStage', 'buttonRank'],
  PanelRankRoleDetail: ['PanelRank', 'children.0'],
  PanelRankRoleEquipmentDetail: ['PanelRankRoleDetail', 'comRole.nodePart2'],
  PanelRankRoleRuneDetail: ['PanelRankRoleDetail', 'buttonRune', 'comRune.nodeRune1'],
  PanelRankReward: ['PanelRank', 'nodePowerRank.buttonReward'],
  PanelMainShop: ['PanelMain', 'buttonShop'],
  PanelBoxDropInfo: ['PanelMainShop', 'nodePage.pageBox.buttonQuestion1'],
  PanelOpenBox: ['PanelMainShop', 'nodePage.pageBox.buttonAdOpen1'],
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
  PanelExtractionSuc: ['PanelRuneMain', 'listRuneExtraction.children.0', 'buttonExtraction'],
  PanelRuneResonance: ['PanelMainRole', 'nodePage.buttonRune', 'nodePage.listItems.children.0'],
  PanelStageElement: [
    'PanelMainRole',
    'nodePage.buttonMaterial',
    cell('nodePage.listItems', 'cellData', ({ itemId }) => itemId === RESHAPING_STONE),
    row('PanelItemDetail.listAccess', '元素秘境', 'buttonGo'),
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
  PanelSecretRealm: ['PanelMain', 'secretRealm.buttonSecretRealm'],
};

/** What a channel asks of the player, on its own buttons and when he is done with a screen. */
const ON_CHANNEL: Routes = {
  PanelFollow: ['PanelPlayerInfo', 'buttonCdk', leavePanel],
  PanelSubscribe2: ['PanelPlayerInfo', 'buttonAnnouncement', leavePanel],
  PanelShortcut: ['PanelPlayerInfo', 'buttonSetting', leavePanel],
  PanelSubscribe: ['PanelMain', 'nodeChannel.buttonSubscribe'],
  PanelSideReward: ['PanelMain', slot('launch_reward')],
  PanelJumpGameReward: ['PanelMain', slot('jump_game_reward')],
  PanelChannelFeedSubscribe: ['PanelSetting', slot('channel_feed_subscribe')],
};

/** What the veteran does only once. */
const FOR_ONCE: Routes = {
  PanelProfessionSuccess: [
    'PanelMain',
    'buttonRole',
    'PanelMainRole.nodePage.buttonProfession',
    'PanelProfession.buttonTransfer',
    'PanelTransfer.buttonTransfer',
  ],
  PanelOpenFigure: [
    'PanelMain',
    'buttonExplore',
    'PanelMainCamp.nodePage.buttonTreasureHunt',
    ...[15, 16, 20, 21, 15].map((cover) => `PanelSeekTreasure.listTop.children.${cover}`),
  ],
  PanelAccount: ['PanelMain', 'buttonPlayerInfo', 'PanelPlayerInfo.buttonChangeRole'],
  PanelDeleRole: ['PanelAccount', 'buttonCreateRole', 'buttonLast', 'buttonDeleRole'],
  PanelChangeRoleLoading: ['PanelAccount', 'buttonEnter'],
};

const IN_BATTLE: Routes = {
  PanelGameBag: ['PanelGame', 'buttonBag'],
  PanelGameSetting: ['PanelGame', 'buttonSetting'],
};

const AT_THE_TITLE: Routes = {
  PanelAge: ['PanelLoading', 'buttonAge'],
  PanelLoadQRCode: ['PanelLoading', 'buttonQRCode'],
};

const A_WEEK_LATER: Routes = {
  PanelActivity: ['PanelMain', 'buttonActivity'],
  PanelSprintBaoshi: ['PanelActivity', row('list', '宝石冲刺', 'buttonItem')],
  PanelSprintTreasure: ['PanelActivity', row('list', '寻宝冲刺', 'buttonItem')],
  PanelSprintWuhun: ['PanelActivity', row('list', '武魂冲刺', 'buttonItem')],
};

const WITHOUT_ADS: Routes = {
  PanelOnlineReward: ['PanelMain', 'buttonOnline'],
  PanelEntryDesc: ['PanelMain', word('魔物')],
};

const AS_BEGINNER: Routes = {
  PanelVipUnlock: ['PanelMain', 'buttonVip'],
  PanelGodSculpture: ['PanelMain', 'buttonExplore', 'PanelMainCamp.nodePage.buttonTreasureHunt'],
  PanelLottery: ['PanelMain', 'buttonLottery'],
  PanelPetWheelUpChoose: ['PanelLottery', 'buttonPagePet', 'pagePet.buttonUp'],
};

const NOTHING = [[], [], []];

test('the veteran reaches every panel and comes back', async () => {
  const game = await enterAsVeteran(MIGHTY, { channel: 'all', now: SATURDAY });
  openRooms(game);
  game.sdk.notices = NOTICES;
  game.host.advance(2);
  expect([await tour(game, { ...ON_CHANNEL, ...AT_HOME }), game.errors, game.warnings]).toEqual(NOTHING);
  game.setOut();
  game.until(() => game.screen.panels().at(-1) === 'PanelGame');
  game.host.advance(2);
  expect([await tour(game, IN_BATTLE, 'PanelGame'), game.errors, game.warnings]).toEqual(NOTHING);
  game.until(() => game.screen.panels().includes('PanelRoomLoading'), 100);
  takeSettlement(game);
  sleepUntil(game, SATURDAY + WEEK_MS);
  expect([await tour(game, { ...A_WEEK_LATER, ...FOR_ONCE }), game.errors, game.warnings]).toEqual(NOTHING);
});

test('title', async () => {
  const role = { ...RETURNING, mgrGameStage: { curStageId: 1, stageRevengeCount: 1 } };
  const game = await bootGame({ role, channel: 'taptap', now: SATURDAY });
  game.sdk.notices = NOTICES;
  game.until(() => game.screen.panels().includes('PanelAnnounceMent'));
  game.host.advance(1);
  leavePanel(game);
  game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  expect([await tour(game, AT_THE_TITLE, 'PanelLoading'), game.errors, game.warnings]).toEqual(NOTHING);
  game.enter();
  expect([await tour(game, WITHOUT_ADS), game.errors, game.warnings]).toEqual(NOTHING);
});

test('beginner', async () => {
  const randomFigureData = { category: 3, results: [], bObtained: true, eyeIdx: 6, bObtainedEye: true };
  const role = {
    mgrGameStage: { curStageId: 8, stageRevengeCount: 7 },
    mgrRole: { level: 30 },
    mgrTreasureHunt: { randomFigureData },
  };
  const player = await Newcomer.arrives({ role, now: SATURDAY });
  const { game } = player;
  const opened = await watchOpenings();
  player.tap('PanelLoading.buttonEnter');
  player.goBack();
  player.fight();
  player.goBack();
  expect([...opened]).toEqual(
    expect.arrayContaining(['PanelGuide', 'PanelUnlockNewPlayMethod', 'PanelPropUnlock']),
  );
  expect([await tour(game, AS_BEGINNER), game.errors, game.warnings]).toEqual(NOTHING);
});
