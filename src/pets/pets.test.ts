import { expect, test, vi } from 'vitest';
import { Players } from '../../stand-ins/game-server/Players';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../tests/support/bootGame';
import { openPanel } from '../../tests/support/openPanel';
import type { PanelGame } from '../battle/screen/PanelGame';
import { db } from '../config/db';
import { newPet, refOf } from './PetData';

const FIGHT_S = 300;
const PIECES = '72';
const BASES = '311';

async function enter(options: GameOptions = { account: 'veteran' }) {
  const game = await bootGame(options);
  game.enter();
  const { mgrPet } = await import('./mgrPet');
  const { mgrItems } = await import('../items/mgrItems');
  const { mgrRole } = await import('../role/mgrRole');
  const { ViewManager } = await import('../ui/views/ViewManager');
  // With several panels of one name in the list, the last one is taken.
  const panel = (name: string): any => ViewManager.getPanels().findLast(({ viewName }) => viewName === name);
  return {
    game,
    mgrPet,
    panel,
    // These are functions, not values, so that a test reads the state at the moment of the call
    // and can compare before with after.
    held: (itemId: string) => mgrItems.getItemAmount(itemId),
    batch: () => mgrRole.getBatchData(),
    power: () => mgrRole.calcFightPower(mgrRole.getBatchData()),
    /** The best pet of the kind `pet_n`. */
    pet: (n: number) => mgrPet.getAllPets().find(({ itemId }) => itemId === `pet_${n}`)!,
    // Lets time pass after each tap, so the answer to one tap can arrive before the next. A bare
    // game.tap does not, and the tests use it to get a second tap in while the first request is
    // pending.
    press(...paths: string[]): void {
      for (const path of paths) {
        game.tap(path);
        game.host.advance(1);
      }
    },
    /** Closes the panel as a tap beside it does. */
    dismiss(name: string): void {
      // The panel may open only when an answer has come, so this waits for it before closing.
      game.until(() => panel(name));
      panel(name).close();
      game.host.advance(1);
    },
  };
}

/**
 * Waits at most FIGHT_S for the settlement, then requires that the newest line of the server's log
 * reports a win on which both sides agree.
 */
function win(game: Game): void {
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), FIGHT_S);
  expect(game.serverLog.at(-1)).toMatch(/won.*Both sides/);
}

test('a player finds his first pet on a boss, and taking it along makes him stronger', async () => {
  // Entries after the spread replace those of RETURNING whole; their nested fields are not merged.
  const role = {
    ...RETURNING,
    mgrGameStage: { curStageId: 4, stageRevengeCount: 9 },
    mgrRole: { level: 60 },
    mgrProp: { showedUnlockPropIds: Object.keys(db.get_prop_db()) },
  };
  const { game, mgrPet, power, press } = await enter({ role });
  expect(mgrPet.hasRedPoint()).toBe(false);
  game.setOut();
  win(game);
  game.host.advance(2);
  game.tap('PanelGameSettlement.buttonOk');
  game.until(
    () => game.screen.panels().includes('PanelMain') && !game.screen.panels().includes('PanelGameLoading'),
  );
  // The red point goes through a full turn here: off without a pet, on once one is found, off
  // again when the pet has been taken along.
  expect(mgrPet.hasRedPoint()).toBe(true);

  const before = power();
  press('PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonPet');
  press(
    'PanelPetMain.buttonSkillLearn',
    'PanelPetMain.buttonGe',
    'PanelPetMain.buttonFollow',
    'PanelPetMain.buttonRelease',
  );
  // Four taps leave three tips, because following succeeds without one. By the time of the last
  // tap the only pet is the one that follows, so there is nothing to release.
  expect(game.tips).toEqual(['宠物星级不足', '宠物满级后才可升格！', '没有可放生的宠物']);
  expect(power()).toBeGreaterThan(before);
  expect(mgrPet.hasRedPoint()).toBe(false);
  expect(game.errors).toEqual([]);
});

test('the pet that follows is in the next battle with all that it has learned, and the battle is verified', async () => {
  const { game, mgrPet, pet, batch, press, panel, dismiss } = await enter({ account: 'veteran-gm' });
  const cat = pet(4);
  // Three elements of kind 1 and two of kind 3 give petEntryIdsOf both a combination and a count
  // per kind to look up; the last two ids expected below come from this ring.
  mgrPet.debugSetPetElements(cat.itemId, cat.param.uuid, [1, 1, 1, 3, 3]);
  await openPanel(game, 'PanelPetMain');
  press('PanelPetMain.listPets.children.1', 'PanelPetMain.buttonFollow');
  // Read after the pet has begun to follow, so that the 15 gained below is due to the ascension
  // and not to the pet's skills.
  const attack = batch().baseData.ATTACK;
  press('PanelPetMain.buttonGe', 'PanelPetGe.buttonUp', 'PanelPetGe.buttonElement');
  // The ascension has gone up but is not at its top level, so the way to the ring is still
  // refused.
  expect(game.tips.at(-1)).toBe('宠物升格满级才可元素共鸣！');
  expect(game.screen.textsOf('PanelPetGe.labelLevelName')).toEqual(['三阶']);
  expect(batch().baseData.ATTACK).toBeCloseTo(attack + 15);
  press('PanelPetGe.buttonClose', 'PanelPetMain.buttonSkillLearn', 'PanelPetSkillLearn.buttonLearn');
  expect(cat.param.skills).toHaveLength(3);
  dismiss('PanelPetSkillLearn');
  press('PanelPetMain.buttonClose');
  game.setOut();

  game.untilPanels('PanelGame');
  game.host.advance(2);
  const battle = (panel('PanelGame') as PanelGame).gameController;
  const { followPet, roleBatchData } = battle.gameContext.playerSnapShot;
  expect(followPet).toEqual(cat);
  expect(roleBatchData.baseData).toEqual(batch().baseData);
  // The ids stand in the order in which petEntryIdsOf collects them: talent, ascension,
  // combination, element count. The matcher itself ignores order and allows further entries.
  expect(roleBatchData.entryIds).toEqual(
    expect.arrayContaining([
      `${cat.param.talentId}3_5`,
      'SkillPetGuiYingShan3',
      'SkillGongMingBingHuo',
      'SkillGongMingBaseBing3',
    ]),
  );
  expect(battle.pet?.petAvatar?.skeleton?.skeletonData?.path).toMatch(/pet_04_ascended$/);
  win(game);
  expect(game.errors).toEqual([]);
});

test('a star-up spends the pets that it shows, once, and a failed roll blesses the next', async () => {
  const { game, mgrPet, pet, held, press, dismiss } = await enter();
  const fox = pet(3);
  const count = () => mgrPet.getAllPets().length;
  const [pets, pieces] = [count(), held(PIECES)];
  await openPanel(game, 'PanelPetStarUp', { petData: fox });
  // The first tap comes with no pet chosen and leaves no tip. Of the three rows tapped afterwards
  // two meet the need, shown as 2/2, and the third is turned away with the single tip.
  press('PanelPetStarUp.buttonStarUp', 'PanelPetStarUp.buttonAdd1');
  press(...[1, 2, 3].map((row) => `PanelPetSelect.listPets.children.${row}`));
  expect(game.tips).toEqual(['消耗宠物已足够']);
  dismiss('PanelPetSelect');
  expect(game.screen.textsOf('PanelPetStarUp.labelMaterialTip')).toEqual(['需消耗宠物2/2']);

  // The draw stays at 0.99 for the rest of the test. The first star-up fails on it, and the second
  // succeeds on the same draw once the failure has left a blessing.
  vi.spyOn(Players.prototype, 'random').mockReturnValue(0.99);
  // With the answer held back, the second tap falls into the time when the first request is still
  // open.
  game.server.troubles.set('pet_upgrade', { late: 500 });
  game.tap('PanelPetStarUp.buttonStarUp');
  press('PanelPetStarUp.buttonStarUp');
  expect(game.tips.at(-1)).toBe('升星失败');
  // Two pets and 20 pieces are gone, the price of one attempt, although the button was tapped
  // twice. The star stays at 3 and the blessing rises to 2.
  expect([fox.param.star, fox.param.starBless, count(), held(PIECES)]).toEqual([3, 2, pets - 2, pieces - 20]);

  press('PanelPetStarUp.buttonOneKeyAddMaterial');
  // The panel is closed straight after the tap, so the star-up has to be completed without relying
  // on an open panel.
  game.tap('PanelPetStarUp.buttonStarUp');
  dismiss('PanelPetStarUp');
  expect([fox.param.star, fox.param.starBless, count()]).toEqual([4, 0, pets - 4]);
  expect(game.errors).toEqual([]);
});

test('neither a locked pet nor the one that follows is ever used up or released', async () => {
  const { game, mgrPet, pet } = await enter();
  const { ERROR_CODE } = await import('../config/ERROR_CODE');
  const [fox, ghost] = [pet(3), pet(5)];
  const pets = mgrPet.getAllPets().length;
  const raise = (materials: (typeof fox)[]) =>
    game.answerOf((done) => mgrPet.upgradePetStar(ghost.itemId, ghost.param.uuid, materials, done));
  // The release names a free pet beside the fox. One pet that may not go makes the whole request
  // fail, so the free one stays as well.
  const attempts = () => [raise([fox]), game.answerOf((done) => mgrPet.releasePet([pet(2), fox], done))];
  const refused = [
    [false, ERROR_CODE.MATERIAL_UNUSUAL],
    [false, []],
  ];

  game.answerOf((done) => mgrPet.changeLockState(fox.itemId, fox.param.uuid, done));
  expect(attempts()).toEqual(refused);
  // The same call locks and unlocks. The fox is unlocked again before it follows, so the second
  // refusal rests on following alone.
  game.answerOf((done) => mgrPet.changeLockState(fox.itemId, fox.param.uuid, done));
  game.answerOf((done) => mgrPet.setFollowPet(fox.itemId, fox.param.uuid, done));
  expect(attempts()).toEqual(refused);
  game.host.advance(1);
  // A pet cannot be material for its own star-up either, and the last pet of the list is refused
  // with the same code.
  expect([raise([ghost]), raise(mgrPet.getAllPets().slice(-1))]).toEqual([refused[0], refused[0]]);
  expect(mgrPet.getAllPets()).toHaveLength(pets);
});

test('a release selects by its limits, gives what it has shown, and closes with the last spare pet', async () => {
  const { game, mgrPet, held, press, dismiss } = await enter();
  const option = (row: number) => `PanelPetRelease.nodeBreakSetting.listArr.children.${row}`;
  const pieces = held(PIECES);
  await openPanel(game, 'PanelPetMain');
  // Locks one pet, then releases with nothing selected, which gives the failure tip.
  press(
    'PanelPetMain.listPets.children.3.buttonLock1',
    'PanelPetMain.buttonRelease',
    'PanelPetRelease.buttonRelease',
  );
  expect(game.tips).toEqual(['放生失败']);

  // The star limit takes all that have no star, and the quality limit drops half of them again.
  press('PanelPetRelease.buttonLimitStar', option(5), 'PanelPetRelease.buttonLimitQuality', option(2));
  expect(game.screen.textsOf('PanelPetRelease')).toEqual(expect.arrayContaining(['0星及以下', '精良及以下']));
  expect(game.screen.textsOf('PanelPetRelease.listMaterials')).toEqual(['x24', 'x6']);
  game.server.troubles.set('pet_release', { late: 500 });
  game.tap('PanelPetRelease.buttonRelease');
  press('PanelPetRelease.buttonRelease');
  // The 24 pieces announced in the list arrive once in spite of two taps, and the tip count still
  // stands at the one from the empty release.
  expect([held(PIECES) - pieces, game.tips.length]).toEqual([24, 1]);
  dismiss('PanelGetItemDialog');

  // The wider limits take in all the pets that can still go. With none left the panel closes by
  // itself, and the four that remain cannot be released.
  press('PanelPetRelease.buttonLimitStar', option(6), 'PanelPetRelease.buttonLimitQuality', option(3));
  press('PanelPetRelease.buttonRelease');
  dismiss('PanelGetItemDialog');
  expect(game.screen.panels().at(-1)).toBe('PanelPetMain');
  expect(game.screen.textsOf('PanelPetMain.labelLimit')).toEqual([`4/${mgrPet.getBagLimit()}`]);
  expect(game.errors).toEqual([]);
});

test('the release of the last pet closes both screens, also when it gives nothing', async () => {
  const only = newPet('pet_2', { uuid: 7, quality: 3, talentId: 'SkillPetChiHuan' });
  const { game, press } = await enter({
    account: 'veteran',
    role: { mgrItems: { itemDatas: { pet_2: [only] } } },
    commands: {
      // Replaces the server's command: the pet is taken but no item comes back, which leads the
      // panel to its tip for an empty result.
      pet_release(call) {
        call.take('pet_2', 7);
        return { releaseCount: 1, itemDatas: [] };
      },
    },
  });
  await openPanel(game, 'PanelPetMain');
  press('PanelPetMain.buttonRelease', 'PanelPetRelease.listPets.children.0', 'PanelPetRelease.buttonRelease');
  expect([game.tips, game.screen.panels(), game.errors]).toEqual([['没有可放生的宠物'], ['PanelMain'], []]);
});

test('learning fills the free slot, then replaces only what is not locked, and the locks have a price and a cap', async () => {
  const { game, pet, held, press } = await enter();
  const bird = pet(1);
  const slot = (n: number, child: string) => `PanelPetSkillLearn.nodeSkill${n}.${child}`;
  await openPanel(game, 'PanelPetSkillLearn', { petData: bird });
  expect(game.screen.textsOf('PanelPetSkillLearn')).toEqual(expect.arrayContaining(['55%', '33%', '12%']));
  // The first tap on a skill opens its tip and the second closes it.
  press(slot(1, 'loaderIcon'));
  expect(game.screen.textsOf('PanelPetSkillLearn.nodeSkillTip')[0]).toBe('高级利爪');
  press(slot(1, 'loaderIcon'));
  expect(game.screen.textsOf('PanelPetSkillLearn.nodeSkillTip')).toEqual([]);

  // The lesson fills the fifth slot. The last lock is refused by the cap, which leaves the first
  // four skills locked and the fifth as the only one to be replaced.
  press('PanelPetSkillLearn.buttonLearn', ...[2, 3, 4, 5].map((n) => slot(n, 'buttonLock1')));
  expect(game.tips).toEqual(['锁定超数量超上限！']);
  // The skills are cloned because the pet's record changes in place; without the copy the
  // comparison would be between the same objects.
  const [kept, stones] = [structuredClone(bird.param.skills.slice(0, 4)), held('62')];
  press(...Array(4).fill('PanelPetSkillLearn.buttonLearn'));
  expect(bird.param.skills.slice(0, 4)).toEqual(kept);
  expect(new Set(bird.param.skills.map(({ id }) => id)).size).toBe(5);
  // Four lessons at 8 stones each, locks included, make 32.
  expect(stones - held('62')).toBe(32);
});

test('the ring is lit, locked, reset and unlocked, and the station makes its bases', async () => {
  const { game, mgrPet, pet, held, batch, press, dismiss } = await enter();
  const bird = pet(1);
  const [LOCK, UNLOCK] = ['children.8', 'children.7'].map((sign) => `PanelPetElement.nodeItem2.${sign}`);
  const bases = held(BASES);
  await openPanel(game, 'PanelPetElement', refOf(bird));
  expect(game.screen.textsOf('PanelPetElement')).toEqual(
    expect.arrayContaining(['火x2', '雷x1', '未知共鸣']),
  );
  press('PanelPetElement.buttonAdd', LOCK, 'PanelPrompt.button1', 'PanelPetElement.buttonAdd');
  expect(bases - held(BASES)).toBe(4 + 8);
  expect(game.screen.textsOf('PanelPetElement.labelSkillName')).not.toEqual(['未知共鸣']);
  expect(batch().entryIds).toEqual(expect.arrayContaining(mgrPet.getPetEntries(bird)));

  press(UNLOCK, 'PanelPetElement.buttonReset');
  expect(game.tips).toEqual(['锁定成功！', '请先重置元素环后再解锁！']);
  // The 12 bases spent above and one from before make 13. After the refund the stock is therefore
  // one higher than at the start, and unlocking takes no base.
  expect(game.readPrompt()[0]).toContain('当前可返还：13个材料');
  press('PanelPrompt.button1');
  dismiss('PanelGetItemDialog');
  press(UNLOCK, 'PanelPrompt.button1');
  expect(bird.param).toMatchObject({ elements: [3], lockElementNum: 1, elementCostNum: 0 });
  expect(held(BASES)).toBe(bases + 1);

  const souls = () => mgrPet.baseConfig.mergeCostItems.reduce((sum, itemId) => sum + held(itemId), 0);
  const before = souls();
  press(
    'PanelPetElement.buttonMerge',
    'PanelPetEleMerge.listItems.children.2',
    'PanelPetEleMerge.buttonMerge',
  );
  expect(mgrPet.getEleMergeData()).toEqual(['323', '321']);
  press('PanelPetEleMerge.buttonMerge');
  dismiss('PanelGetItemDialog');
  press('PanelPetEleMerge.buttonMerge', 'PanelPetEleMerge.comItem1', 'PanelPetEleMerge.buttonOneKey');
  // Three souls have left the stock, but one of them still lies in the station. The prompt counts
  // it in, so it speaks of before - 2.
  expect(souls()).toBe(before - 3);
  expect(game.readPrompt()[0]).toContain(`将消耗${before - 2}升格之魂`);
  press('PanelPrompt.button1');
  // Two souls make one base, so all of them together yield before / 2.
  expect([souls(), held(BASES), mgrPet.getEleMergeData()]).toEqual([0, bases + 1 + before / 2, [null, null]]);
  expect(game.errors).toEqual([]);
});

test('the info card draws a pet that nobody owns from its record, also from one that is not rolled yet', async () => {
  const { game, mgrPet, press, dismiss } = await enter();
  const petData = mgrPet.addPet('pet_5', 4)!;
  Object.assign(petData.param, {
    star: 3,
    geLv: 2,
    skills: [{ id: 'pet_skill_hp', quality: 4, lock: true }],
  });
  await openPanel(game, 'PanelPetInfo', { petData });
  expect(game.screen.textsOf('PanelPetInfo')).toEqual(expect.arrayContaining(['幽灯', '史诗', '成年']));
  // The second slot is empty and leaves the first skill's tip standing. The ascension skill
  // replaces it, and a second tap on the same button removes it, hence the undefined.
  const tips = ['nodeSkill1', 'nodeSkill2', 'buttonGeSkill', 'buttonGeSkill'].map((child) => {
    press(`PanelPetInfo.${child}`);
    return game.screen.textsOf('PanelPetInfo.nodeSkillTip')[0];
  });
  expect(tips).toEqual(['中级健壮', '中级健壮', '幽灯·百鬼夜行', undefined]);
  dismiss('PanelPetInfo');

  // This record has no param at all, and the card must still show the name.
  await openPanel(game, 'PanelPetInfo', { petData: { itemId: 'pet_2', amount: 1 } });
  expect(game.screen.textsOf('PanelPetInfo.labelName')).toEqual(['石磐']);
  expect(game.errors).toEqual([]);
});
