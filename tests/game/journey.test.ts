/*
 * Plays the sample game from the first minutes of a new account, by taps through panels and
 * guides, and checks what each battle starts with. A Newcomer holds the running game. His `fight`
 * answers the battle's starting data, which is compared with what he has just gained, and his
 * `met` lists the guides and features in the order in which they came. A test that ends with
 * expectAllVerified also needs the server to have confirmed each battle in its log.
 */
import { expect, test } from 'vitest';
import { GAME_MODE } from '../../src/config/Const';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import { Newcomer, ROLE_PAGE } from '../support/Newcomer';

const FIRST_TALENT = 'SkillTalentEWaiYiJi';

/**
 * Takes lost battles as well as won ones, but a line for a battle that was left midway does not
 * match. A test that calls this must therefore fight its battles to their end. An empty log
 * passes, so the number of battles has to be checked elsewhere.
 */
const expectAllVerified = ({ game }: Newcomer): void => {
  for (const line of game.serverLog) expect(line).toMatch(/: (won|lost), .*Both sides/);
  expect(game.errors).toEqual([]);
};

test('a new player levels up, learns a talent and slots a thrown prop; the next battle has them, also after a restart', async () => {
  const player = await Newcomer.arrives();
  const first = player.fight('PanelLoading.buttonEnter');
  // toMatchObject ignores fields that are not named here, yet compares arrays by length, so the
  // two empty lists mean that no prop and no entry came along.
  expect(first).toMatchObject({ roleLevel: 1, usingPropIds: [], roleBatchData: { entryIds: [] } });
  player.goBack();
  player.fight();
  player.levelUp();
  player.goBack();
  expect(player.met).toEqual([
    '110',
    'PROP',
    '130',
    '132',
    '133',
    '135',
    '136',
    '134',
    '190',
    '120',
    'SIGN',
    'TALENT',
    '140',
  ]);
  const { level } = player;
  // A lower bound only. The level that he really has goes into `grown`, so the next battle must
  // start with exactly that one.
  expect(level).toBeGreaterThanOrEqual(5);

  const grown = {
    roleLevel: level,
    usingPropIds: ['prop_4', 'prop_1', 'prop_2'],
    roleBatchData: { entryIds: expect.arrayContaining([FIRST_TALENT, 'PropRongYanMoPingLv0']) },
  };
  expect(player.fight()).toMatchObject(grown);
  // The same `grown` is compared on both sides of the restart, so level, props and talent must all
  // come back from what was stored.
  await player.restart();
  player.goBack();
  expect(player.fight()).toMatchObject(grown);
  // A Set drops repeats and keeps the first place of each, so the lists are equal only if nothing
  // was met twice, the time after the restart included.
  expect(player.met).toEqual([...new Set(player.met)]);
  expectAllVerified(player);
});

test('a player from a feed is guided to his props after his own first stage, and wins the third with them', async () => {
  const player = await Newcomer.arrives({ channel: 'feed' });
  player.fightUntil('PanelGameSettlement');
  player.game.host.advance(2);
  const first = player.fight('PanelGameSettlement.buttonOk');
  // The battle that led to the settlement does not count as a stage. This one, begun from the
  // settlement's button, is his stage 1, and the loop below expects 2 to come next.
  expect(first).toMatchObject({ mode: GAME_MODE.MAIN, usingPropIds: [] });
  for (const stageId of [2, 3]) {
    player.levelUp();
    player.goBack();
    // The elements are evaluated from left to right, so nextStageId is read before the fight that
    // moves it on. The other way round, a win at stage 2 would already show 3.
    expect([player.nextStageId, player.fight().usingPropIds]).toEqual([
      stageId,
      ['prop_4', 'prop_1', 'prop_2'],
    ]);
  }
  expect(player.nextStageId).toBe(4);
  expectAllVerified(player);
});

test('along the road he gains a weapon, enhances it, inlays a merged gem, and takes a pet, a rune and a soul into battle', {
  timeout: 400_000,
}, async () => {
  const player = await Newcomer.arrives();
  const { game } = player;
  // Compares the power right before and right after `act`, and equal is not enough. `act` should
  // thus hold a single gain, or one could hide that another brought nothing.
  const expectStronger = (what: string, act: () => void): void => {
    const before = player.power;
    act();
    expect(player.power, what).toBeGreaterThan(before);
  };
  /** The player keeps his first weapon, so that all that he does to it can be found in the last battle. */
  const grow = (): void => {
    player.goBack();
    player.tap('PanelMain.buttonRole');
    player.levelUp();
    player.wearBetter('WEAPON');
    player.goBack();
  };
  /** A lost fight pays too, so he grows and tries again. */
  const pass = (stageId: number, mostTries = 4): void => {
    // Ends as soon as the stage lies behind him, and does nothing if it already does. With
    // mostTries 2, the rounds with tries 0 and 1 may fight. If the stage is still ahead in the
    // third round, 2 is not less than 2 and the test stops with the stage's number in its message.
    for (let tries = 0; player.nextStageId <= stageId; tries++) {
      expect(tries, `attempts at stage ${stageId}`).toBeLessThan(mostTries);
      grow();
      player.fight();
    }
  };

  player.fight('PanelLoading.buttonEnter');
  expectStronger('the weapon', () => player.settle());
  // Cards decide the third stage, so this needs those that the guides have had him take along.
  pass(2, 2);
  pass(3, 2);

  // One guide has the player merge his first gems. The next has him enhance, and leaves him to choose a gem.
  expectStronger('enhancing', () => player.goBack('PanelGemstoneSelect'));
  // The step before has to stop at PanelGemstoneSelect, since this tap needs that panel open with
  // at least one gem in its list.
  expectStronger('the gem', () => player.tap('PanelGemstoneSelect.list.children.0.buttonInlay'));
  player.goBack();

  pass(4);
  expectStronger('the pet', () => player.settle());
  player.goBack();
  expect(game.sent).toContain('box_lottery_once');
  pass(5);
  pass(6);
  // The fight power counts attributes alone. A soul without its locks, a core and a rune give skills instead.
  const skillsBefore = player.batch.entryIds;
  // `skillsBefore` was read before this growth, so skills gained here count as new too. The check
  // below asks that three given skills be among the new ones, and lets others pass.
  grow();
  player.tap('PanelMain.buttonRole', `${ROLE_PAGE}.buttonProfession`, 'PanelProfession.nodeDoor1');
  player.tap('PanelProfession.buttonProfession');
  player.fightUntil('PanelProfessionSuccess');
  game.host.advance(1);
  player.tapBeside();
  // The panel below is usable only once the dialog of success has gone, so the test waits for it
  // to be on top before it taps the next button.
  game.until(() => player.top === 'PanelProfession');
  game.host.advance(3);
  player.tap('PanelProfession.buttonActivate');
  player.settle();
  player.tap('PanelChangeRune.listRune.children.0.buttonUse');
  player.goBack();
  const skills = player.batch.entryIds.filter((id) => !skillsBefore.includes(id));
  expect(skills).toEqual(expect.arrayContaining(['skillWuHunLongXi', 'SkillBDLeiJi', 'SkillBDHongLei1']));
  // Guides have numbers such as '110', while features start with a capital letter. The pattern
  // keeps the features alone, so this list fixes their order and says nothing of the guides.
  const features = player.met.filter((what) => /^[A-Z]/.test(what));
  expect(features).toEqual([
    'PROP',
    'SIGN',
    'TALENT',
    'FORGE1',
    'PET',
    'SHOP',
    'PanelFirstChargeGift',
    'TRANSFER',
    'WUHUN',
  ]);

  // Read before the fight, because it has to equal what the battle then starts with, entry for
  // entry.
  const { batch } = player;
  const last = player.fight();
  expect(last.roleBatchData).toEqual(batch);
  expect(last.wearedEquipments.WEAPON!.param).toMatchObject({
    enhanceLvl: 1,
    gemstoneSlots: [{ gemstoneId: 'gem_1_2' }],
  });
  expect(last).toMatchObject({ followPet: { amount: 1 }, wuhunItemId: 'wuhun_1' });
  // pass(6) returned with stage 6 behind him, so the last line of the log must be about stage 7.
  expect(game.serverLog.at(-1)).toMatch(/stage 7/);
  expectAllVerified(player);
});

test('no guide holds a player whose every step the server refuses', async () => {
  // One function serves as the handler of all five commands, and throws instead of answering.
  const refuse = (): never => {
    throw new Refusal();
  };
  const refused = ['equipment_wear', 'prop_unlock', 'prop_replace', 'role_level_up', 'guide_complete'];
  const commands = Object.fromEntries(refused.map((cmd) => [cmd, refuse]));
  const player = await Newcomer.arrives({ commands });
  player.fight('PanelLoading.buttonEnter');
  player.goBack();
  player.fight();
  player.goBack();
  // Shows that the commands were really tried and refused. The other half of the test lies in the
  // calls above: goBack and the second fight have to come to an end although no step was granted.
  expect(player.game.sent).toEqual(
    expect.arrayContaining(['equipment_wear', 'prop_unlock', 'role_level_up']),
  );
});

test('a restart in the middle of a guide begins it again, and loses nothing that it was to bring', async () => {
  const player = await Newcomer.arrives();
  player.fight('PanelLoading.buttonEnter');
  player.followStep();
  player.followStep();
  // Makes sure that the restart really falls in the middle of the weapon's guide. If two steps led
  // elsewhere, the rest would prove little.
  expect(player.game.screen.panels()).toContain('PanelEquipmentDetail');
  await player.restart();
  player.settle();
  player.leave();
  player.game.until(() => player.top === 'PanelUnlockNewPlayMethod');
  player.game.host.advance(1);
  player.tapBeside();
  player.followStep();
  // An exact list, in order: the second restart comes while the guide of the props still lies over
  // their page.
  expect(player.game.screen.panels()).toEqual(['PanelMain', 'PanelMainProp', 'PanelGuide']);
  await player.restart();
  player.goBack();
  expect(player.fight()).toMatchObject({
    usingPropIds: ['prop_4', 'prop_1', 'prop_2'],
    wearedEquipments: { WEAPON: { amount: 1 } },
  });
  expectAllVerified(player);
});
