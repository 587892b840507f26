/*
 * Checks the talent rules first on small trees spelled in letters, then in a booted game. The
 * letter trees cover the state of a talent, the way to it and the drawing of branches. The game
 * tests go through the panel with atTheTree and press, and read the result from mgrTalent, the
 * tips and the open panels. The last one calls mgrTalent directly, to reach the server's own
 * check.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game } from '../../tests/support/bootGame';
import { openPanel } from '../../tests/support/openPanel';
import { RoleTalents, type TalentState } from './RoleTalents';
import { TalentTree } from './TalentTree';

/**
 * Each string is one way from the root to a leaf. Since slice(1) shifts the index by one, path[i]
 * is the talent before id: 'abc' gives the root "a" and the pairs a-b and b-c.
 */
const treeOf = (...paths: string[]) =>
  new TalentTree(
    paths.map((path) => ({
      talentLevel1: path[0],
      talentLevels: [...path.slice(1)].map((id, i) => [path[i], id] as const),
    })),
  );
/** "a" forks into "bc" and "BC", which meet in "d"; that forks into "e" and "E". */
const TREE = treeOf('abcde', 'aBCdE');

// Learned talents are written as one string of letters. With only "a" learned, "c" needs a
// confirmation because the fork is still open; with "aB" the side is settled, so "d" can be
// learned straight although "C" is missing. A talent on the side not taken can only be had by a
// reset.
test.each<[learned: string, level: number, id: string, TalentState]>([
  ['', 0, 'a', 'canLearn'],
  ['a', 4, 'b', 'lock'],
  ['a', 5, 'B', 'canLearn'],
  ['a', 60, 'c', 'needConfirmPre'],
  ['a', 60, 'd', 'needConfirmPre'],
  ['ab', 60, 'b', 'learned'],
  ['ab', 60, 'C', 'canResetLearn'],
  ['aB', 60, 'd', 'canStraightLearn'],
  ['aB', 60, 'E', 'canStraightLearn'],
  ['aBCde', 60, 'E', 'canResetLearn'],
])('with "%s" at level %d, "%s" is %s', (learned, level, id, state) => {
  expect(new RoleTalents(TREE, { learned: [...learned], level, awakeningLevel: 0 }).stateOf(id)).toBe(state);
});

test('the way to a talent passes a merge by the branch that was taken', () => {
  // Two ways lead back from "d". Only "B" is learned on either of them, and that is enough to
  // choose its side, though "C" is not learned.
  expect(TREE.pathTo('e', (id) => 'aB'.includes(id)).join('')).toBe('aBCde');
});

test('branches are drawn at the sides and their merge in the middle; a third branch stops the drawing', () => {
  const { places, edges } = TREE.layOut();
  // Each word is the id, the layer and the first letter of the column, so "b2l" is "b" on layer 2
  // at the left. The order shows that one branch is followed to its end before the other begins.
  expect([...places].map(([id, { layer, column }]) => `${id}${layer}${column[0]}`).join(' ')).toBe(
    'a1m b2l c3l d4m e5l E5r B2r C3r',
  );
  // Four steps on each of the two paths, and no step is shared.
  expect(edges).toHaveLength(8);

  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // "b" forks into three here, so nothing after it gets a place.
  expect([...treeOf('abc', 'abd', 'abe').layOut().places.keys()]).toEqual(['a', 'b']);
  expect(error).toHaveBeenCalledWith('天赋分支异常');
});

async function atTheTree(learnedTalentIds: string[], tokens = 0) {
  const mgrItems = {
    itemDatas: { 203: [{ itemId: '203', amount: tokens }], 3: [{ itemId: '3', amount: 60 }] },
  };
  const game = await bootGame({
    account: 'veteran',
    role: { mgrRole: { level: 15 }, mgrTalent: { learnedTalentIds }, mgrItems },
  });
  game.enter();
  await openPanel(game, 'PanelTalent');
  return { game, mgrTalent: (await import('./mgrTalent')).mgrTalent };
}

/**
 * Without a talentId the button acts on what the panel itself has selected.
 */
function press(game: Game, talentId: string | null, button: string): void {
  if (talentId) game.tap(`PanelTalent.tree.nodes.${talentId}`);
  game.tap(`PanelTalent.${button}`);
  game.host.advance(1);
}

test('a player learns step by step and in one go, and fights with what he has learnt', async () => {
  const { game, mgrTalent } = await atTheTree([]);
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  expect(mgrTalent.isHaveTalentRedPoint()).toBe(true);
  press(game, null, 'buttonLearn');
  press(game, null, 'buttonLearn');
  press(game, 'talent_3', 'buttonLearn');
  expect(game.tips).toEqual(['已学习！', '请先学习前置天赋']);
  press(game, 'talent_2_2', 'buttonLearn');
  // Only "layer7" is pressed, yet "talent_3" is learned on the way, as the list below shows.
  press(game, 'layer7', 'buttonLearn');
  expect(mgrTalent.getLearnedTalents()).toEqual(['talent_1', 'talent_2_2', 'talent_3', 'layer7']);
  expect(mgrTalent.isHaveTalentRedPoint()).toBe(false);

  game.tap('PanelTalent.buttonBack');
  game.setOut();
  game.until(() => mgrGameStage.curPlayerSnapData);
  expect(mgrGameStage.curPlayerSnapData!.roleBatchData.entryIds).toContain('SkillTalentShuangDaoLiu');
  expect(game.errors).toEqual([]);
});

// With a token the new branch replaces the old one, and "talent_3" behind the merge is lost with
// it. Without one nothing is changed, and the details of an item open on top.
test.each([
  { tokens: 1, learned: ['talent_1', 'talent_2_2'], top: 'PanelTalent' },
  { tokens: 0, learned: ['talent_1', 'talent_2_1', 'talent_3'], top: 'PanelItemDetail' },
])('changing the branch with $tokens tokens', async ({ tokens, learned, top }) => {
  const { game, mgrTalent } = await atTheTree(['talent_1', 'talent_2_1', 'talent_3'], tokens);
  press(game, 'talent_2_2', 'buttonLearnAd');
  expect(mgrTalent.getLearnedTalents()).toEqual(learned);
  expect(game.screen.panels().at(-1)).toBe(top);
  expect(game.screen.textsOf('PanelTalent.nodeEnergyBar')).toEqual(['0']);
});

test('the server holds to the level that a talent needs', async () => {
  const { game, mgrTalent } = await atTheTree(['talent_1', 'talent_2_1', 'talent_3', 'layer7']);
  // The call goes past the panel. The request must have been sent, or the refusal would only show
  // a check on this side.
  expect(game.answerOf((done) => mgrTalent.learn('talent_5', done))[0]).toBe(false);
  expect(game.sent.at(-1)).toBe('talent_learn');
});
