/*
 * Plays merging and reshaping through a simulated game, once for gems and once for runes. The two
 * rows of the table give the names of views and managers, two kinds of item and the highest
 * quality, so both families must pass the same expectations. Some cases tap the panels and read
 * their texts, others call the bench directly and look at the tips, the bag and what was sent.
 */
import { describe, expect, test } from 'vitest';
import { runeGame } from '../../tests/support/runeGame';

describe.each([
  {
    noun: '宝石',
    panel: 'PanelGemstone',
    manager: 'gems',
    slot: 'material',
    reshapeList: 'listGemStone',
    kinds: ['gem_1', 'gem_2'],
    best: 9,
  },
  {
    noun: '符文',
    panel: 'PanelRune',
    manager: 'runes',
    slot: 'loaderMaterial',
    reshapeList: 'listItems',
    kinds: ['rune_HongLei', 'rune_MaBi'],
    best: 8,
  },
] as const)('$manager', ({ noun, panel, manager, slot, reshapeList, kinds: [a, b], best }) => {
  const MERGE = `${panel}Merge` as const;
  const RESHAPE = `${panel}Reshape` as const;

  test('are put on the bench, taken back and merged by taps', async () => {
    // Two of the four stacks cannot be merged: the pair is one short of three, and the best
    // quality has nothing above it.
    const { game, held, open, taps, ...managers } = await runeGame({
      bag: { [`${a}_1`]: 4, [`${a}_3`]: 2, [`${b}_2`]: 3, [`${b}_${best}`]: 3 },
    });
    const listed = () => game.screen.textsOf(`${MERGE}.listItems`);
    open(MERGE);
    expect(listed()).toEqual(['x4', 'x3']);
    // Puts one of the three on the bench, so two are left in the bag and the other kind is no
    // longer offered.
    taps(`${MERGE}.listItems.children.1`);
    expect([listed(), game.screen.textsOf(`${MERGE}.labelSucRate`)]).toEqual([['x2'], ['成功率：90%']]);
    taps(`${MERGE}.${slot}1`);
    expect([listed(), managers[manager].getCurMaterialId()]).toEqual([['x4', 'x3'], null]);

    game.tap(`${MERGE}.buttonMerge`);
    taps(`${MERGE}.buttonMerge`);
    // The bench is full but not merged, so the second of the two taps did not count; it would have
    // merged and emptied the slots.
    expect(game.screen.textsOf(`${MERGE}.buttonMerge`)).toEqual(['合 成']);
    taps(`${MERGE}.buttonMerge`);
    // Of four, three went into the merge: one is left, one of the next quality is gained and the
    // bench is empty.
    expect([held(`${a}_1`), held(`${a}_2`), managers[manager].getMaterialAmount()]).toEqual([1, 1, 0]);
    expect([game.tips, game.errors]).toEqual([[], []]);
  });

  test('are refused by the first check that fails, and nothing is sent', async () => {
    const play = await runeGame({ bag: { [`${a}_1`]: 3, [`${b}_1`]: 1 } });
    const {
      game,
      [manager]: { bench },
    } = play;
    // Leaves two of this kind in the bag and slot 0 taken, which the tries below rely on.
    game.answerOf((done) => bench.add(`${a}_1`, 0, done));
    const sent = game.sent.length;
    // Each try fails a different check, in the order of the tips below: not of this family, no
    // higher quality, none in the bag, slot taken, no such slot, another kind than the placed one.
    // The seventh tip comes from merging with one material.
    const tries = [
      ['2', 1],
      [`${a}_${best}`, 1],
      [`${a}_2`, 1],
      [`${a}_1`, 0],
      [`${a}_1`, 3],
      [`${b}_1`, 1],
    ] as const;
    for (const [id, idx] of tries) bench.add(id, idx);
    bench.merge();
    expect(game.tips).toEqual([
      `不是${noun}`,
      '已是最大品质',
      '材料数量不足！',
      '已放置',
      '不合法',
      `需要放置同一种${noun}！`,
      '材料不足！',
    ]);
    expect(game.sent).toHaveLength(sent);
    // The one on the bench and the two in the bag are enough.
    expect(game.answerOf((done) => bench.fill(manager === 'gems' ? 8 : undefined, done))).toEqual([true]);
  });

  test('break only as the reply says, and a full bless cannot fail', async () => {
    const id = `${a}_7`;
    // Forty turns use up three each at most, 120 in all, so the bag cannot run out.
    const play = await runeGame({ bag: { [id]: 200 } });
    const {
      game,
      held,
      [manager]: { bench },
    } = play;
    const outcomes = new Set<string>();
    for (let turn = 0; turn < 40; turn++) {
      // After a failure this only tops up the slots that broke.
      game.answerOf((done) => bench.fill(8, done));
      const [won, bless] = [held(`${a}_8`), bench.blessShare];
      const [, broken] = game.answerOf<[boolean, number[]]>((done) => bench.merge(done));
      game.host.advance(0.5);
      const bFailed = broken.length > 0;
      expect(held(`${a}_8`) - won).toBe(bFailed ? 0 : 1);
      // A failure empties exactly the slots named in the reply, a win all three. The reply's order
      // is not relied on, hence the sort.
      expect([0, 1, 2].filter((idx) => !bench.slots[idx])).toEqual(bFailed ? broken.toSorted() : [0, 1, 2]);
      if (bFailed) expect(bench.blessShare).toBeGreaterThan(bless);
      outcomes.add(bFailed ? 'failed' : 'won');
    }
    // Without both outcomes among the turns, one branch above would have gone untested.
    expect(outcomes.size).toBe(2);

    const mergerData = { curMergeMaterials: [0, 1, 2].map(() => ({ itemId: id })), qualityBless: { 7: 5 } };
    const { Bench } = await import('../../stand-ins/game-server/Bench');
    // Each roll of chance fails here, so only the bless can bring the win; afterwards it is back
    // at 0.
    const unlucky = { record: () => ({ mergerData }), chance: () => false, random: () => 0, grant() {} };
    expect(new Bench(unlucky as never, bench.plan.family, 'mgrGemstone').merge().bSuccess).toBe(true);
    expect(mergerData.qualityBless).toEqual({ 7: 0 });
  });

  test('merge at one key up to the fourth quality and no further', async () => {
    const { game, held, open, taps, tapShade } = await runeGame({ bag: { [`${a}_1`]: 120, [`${b}_4`]: 3 } });
    open(MERGE);
    taps(`${MERGE}.buttonOneKeyMerge`);
    expect(game.tips).toEqual([expect.stringMatching(/^成功\d+次，失败\d+次$/)]);
    // Three left of any lower quality would have allowed one more merge.
    expect(Math.max(...[1, 2, 3].map((quality) => held(`${a}_${quality}`)))).toBeLessThan(3);
    // The fourth quality is reached but not used: none of the fifth appears, and the three of the
    // other kind stay.
    expect([held(`${a}_4`) > 0, held(`${a}_5`), held(`${b}_4`)]).toEqual([true, 0, 3]);
    game.host.advance(2);
    tapShade();
    taps(`${MERGE}.buttonOneKeyMerge`);
    expect(game.tips.at(-1)).toBe(`一键合成仅可合成4阶以下${noun}`);
  });

  test('are reshaped once for a double tap, and again after a command that was dropped', async () => {
    // Each reshape takes 10 of item 402, so 25 pay for two and leave 5.
    const { game, held, open, taps } = await runeGame({ bag: { [`${a}_8`]: 1, [`${b}_7`]: 1, 402: 25 } });
    const reshape = `${RESHAPE}.buttonReshape`;
    open(RESHAPE);
    game.server.troubles.set(manager === 'gems' ? 'gemstone_convert' : 'rune_convert', {
      refuse: true,
      times: 1,
    });
    // The first tap has nothing chosen, and the last one meets the single refusal set up above.
    taps(reshape, `${RESHAPE}.${reshapeList}.children.0`, reshape);
    game.tap(reshape);
    taps(reshape);
    expect(game.tips).toEqual([`请先选择${noun}`, '服务器繁忙，请稍后再试', '重随失败', '重塑中，请稍后~']);
    // Only one payment was taken, 25 to 15, despite the double tap. The list has one row, so the
    // item of quality 7 is not offered.
    expect([held(`${a}_8`), held('402'), game.screen.textsOf(`${RESHAPE}.${reshapeList}`)]).toEqual([
      0,
      15,
      ['x1'],
    ]);
    // The first tap pays again, 15 to 5, and the second finds too little.
    taps(reshape, reshape);
    expect([held('402'), game.tips.at(-1)]).toEqual([5, '【重塑石】不足！']);
  });
});
