/*
 * Plays the leaderboard detail panel in a booted game with a test server. `onMainScreen` enters
 * the game and returns helpers for tapping, closing, reading texts and opening the panel on any
 * snapshot. The tests walk through a full sample, open all samples, and then feed in broken or
 * unknown data. Each ends by checking that the game recorded no errors.
 */
import { expect, test } from 'vitest';
import { tapBeside } from '../../../tests/support/accountTaps';
import { bootGame } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { db } from '../../config/db';
import type { RankSnapshot } from '../ranks/RankEntry';

const PANEL = 'PanelRankRoleDetail';

/**
 * Boots a new game for each test, so tips, errors and sent requests are not shared between them.
 */
async function onMainScreen() {
  const game = await bootGame({ account: 'veteran' });
  game.enter();
  // Time is moved on after each tap, so that what it starts can take effect before the next step.
  const tap = (path: string): void => {
    game.tap(`${PANEL}.${path}`);
    game.host.advance(0.6);
  };
  const close = (): void => {
    tapBeside(game);
    game.host.advance(0.6);
  };
  return {
    game,
    tap,
    close,
    samples: game.server.leaderboard('1').map(({ batchUserData }) => batchUserData as RankSnapshot),
    // Takes any value as the snapshot, so that broken data can be passed in. The uid is fixed, and
    // later checks rely on it.
    look: (batchUserData: unknown) =>
      openPanel(game, PANEL, { rankData: { uid: 'him_1', score: '1', rank: '1', batchUserData } }),
    text: (path: string) => game.screen.textsOf(`${PANEL}.${path}`).join(''),
    top: () => game.screen.panels().at(-1),
  };
}

test('the strongest player is looked at from every side, without a word to the server', async () => {
  const { game, samples, look, tap, close, text, top } = await onMainScreen();
  const [him] = samples;
  game.host.advance(5);
  // Remembers how many requests had gone out before the panel opened; the last check looks only at
  // those after it.
  const sent = game.sent.length;
  await look(him);
  expect(['labelName', 'labelLevel', 'labelTransferInfo'].map((name) => text(`comRole.${name}`))).toEqual([
    '一剑霜寒',
    '2觉50级',
    '<剑圣>',
  ]);
  tap('comRole.nodePart2');
  expect(top()).toBe('PanelRankRoleEquipmentDetail');
  close();
  // The tap on the list as a whole lands on the second prop, which is why index 1 is expected
  // below.
  tap('comRole.listProp');
  expect(game.screen.textsOf('PanelPropUpLevel.labelPropName')).toEqual([
    db.get_from_prop_db(him.propDatas[1].itemId)!.name,
  ]);
  game.tap('PanelPropUpLevel.buttonClose');
  game.host.advance(1);

  tap('buttonTalent');
  game.host.advance(1);
  const nameOf = (talentId: string) => db.get_from_talent_db(talentId)!.name;
  // The last learned talent is the one selected at first, so the one before it is tapped to prove
  // that the selection moves.
  const [before, last] = him.learnedTalentIds.slice(-2);
  expect(text('comTalent.laberTalentName')).toBe(nameOf(last));
  tap(`comTalent.listTalent.children.0.nodes.${before}`);
  expect(text('comTalent.laberTalentName')).toBe(nameOf(before));

  tap('buttonPet');
  const [{ id, quality }] = him.petData!.param.skills;
  tap('comPet.nodeSkill1');
  expect(text('comPet.nodeSkillTip')).toContain(db.get_from_pet_skill_db(id, quality)!.name);

  tap('buttonRune');
  // The page starts at the present profession, the end of the chain, so there is no next button.
  expect(game.screen.placeOf(`${PANEL}.comRune.buttonNext`)).toBeNull();
  // This hole is empty and opens nothing; its tip is the first of the two expected at the end.
  tap('comRune.nodeRune6');
  // Two steps back reach the first profession of the chain, where the button for going back
  // disappears.
  tap('comRune.buttonLast');
  tap('comRune.buttonLast');
  expect([text('comRune.labelLevel'), game.screen.placeOf(`${PANEL}.comRune.buttonLast`)]).toEqual([
    '当前职级：0觉 (剑士)',
    null,
  ]);
  tap('comRune.nodeRune1');
  expect(game.screen.textsOf('PanelRankRoleRuneDetail.labelName')).toEqual([
    db.get_from_rune_db(him.core2runeIds.core_1[0]!)!.name,
  ]);
  close();
  tap('buttonCopy');
  // The list of tips is compared as a whole, so any unexpected tip on the way would fail here.
  expect([game.sdk.clipboard, game.tips]).toEqual([
    'him_1',
    ['该玩家此处未装配符文', '角色UID已复制到粘贴板'],
  ]);
  expect([game.sent.slice(sent), game.errors]).toEqual([[], []]);
});

test('every sample player names only rows that exist', async () => {
  const { game, samples, look, tap, close } = await onMainScreen();
  for (const snapshot of samples) {
    await look(snapshot);
    for (const tab of ['buttonTalent', 'buttonPet', 'buttonRune']) tap(tab);
    close();
  }
  // The count guards against an empty or short leaderboard, with which the loop would prove
  // little.
  expect([samples.length > 30, game.errors]).toEqual([true, []]);
});

test('a snapshot that is garbage, or names what this game lacks, gives empty slots and locked tabs', async () => {
  const { game, look, tap, close, text, top } = await onMainScreen();
  // Mixes wrong types, unknown ids and incomplete entries, so that each part of the snapshot has
  // something that cannot be shown.
  const foreign = {
    nickName: 5,
    profession: 'gone',
    useSkinId: 'gone',
    equipmentDatas: { WEAPON: { itemId: 'gone', param: {} }, RING: 'x', TOP: { itemId: 'equip_top_1' } },
    propDatas: [null, { itemId: 'gone' }, { itemId: 'prop_1', param: { star: 99 } }],
    petData: { itemId: 'gone', param: {} },
    learnedTalentIds: ['gone'],
    core2runeIds: { core_1: ['gone', null], core_2: 4 },
  };
  for (const snapshot of [undefined, '', foreign]) {
    // Emptied in place, so that each round is compared with its own tips alone.
    game.tips.length = 0;
    await look(snapshot);
    // The two slots must open nothing, and each of the three tabs must answer with its tip.
    for (const path of ['comRole.nodePart2', 'comRole.nodePart7', 'buttonTalent', 'buttonPet', 'buttonRune'])
      tap(path);
    // The detail panel is still on top, the unusable nickname is replaced by one made from the
    // uid, and no prop row is left.
    expect([top(), text('comRole.labelName'), text('comRole.listProp'), game.tips]).toEqual([
      PANEL,
      '玩家him_1',
      '',
      ['该玩家暂无天赋', '该玩家暂无宠物', '该玩家暂无符文'],
    ]);
    close();
  }
  expect(game.errors).toEqual([]);
});

// Here the item ids exist but their details do not, so unlike the foreign snapshot above, the slot
// opens and the pet tab is unlocked.
test('a piece and a pet whose parts are unknown are still shown', async () => {
  const { game, look, tap, close, top } = await onMainScreen();
  await look({
    equipmentDatas: {
      WEAPON: {
        itemId: 'equip_weapon_1',
        param: {
          quality: 77,
          skillId: 'gone',
          entrys: [{ id: 'gone' }, 3],
          gemstoneSlots: [{ gemstoneId: 'gone' }],
          enchantEntryIds: ['gone'],
        },
      },
    },
    petData: {
      itemId: 'pet_1',
      param: { quality: 77, talentId: 'gone', geLv: 99, skills: [{ id: 'gone' }] },
    },
  });
  tap('comRole.nodePart2');
  expect(top()).toBe('PanelRankRoleEquipmentDetail');
  close();
  tap('buttonPet');
  expect(game.errors).toEqual([]);
});
