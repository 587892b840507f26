/*
 * Drives the prompts, the pickers and the glossary panel on a test stage, with clicks and time
 * moved on by hand. Before each test the mocks are restored and a new stage starts with the listed
 * views and one glossary entry. The tests pass their panels through opened, which lets time run
 * before they check the result.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { ViewManager } from '../views/ViewManager';
import { CustomPickerItem } from './CustomPickerItem';
import { CustomPickerItemBig } from './CustomPickerItemBig';
import { PanelEntryDesc } from './PanelEntryDesc';
import { PanelPicker } from './PanelPicker';
import { PanelPickerBig } from './PanelPickerBig';
import type { PanelPrompt } from './PanelPrompt';

let stage: TestStage;
beforeEach(() => {
  vi.restoreAllMocks();
  stage = startViews({
    views: [CustomPickerItem, CustomPickerItemBig, PanelEntryDesc, PanelPicker, PanelPickerBig],
    tables: {
      entry_desc_db: {
        rule: 'm',
        name: 'entry_desc_db',
        fieldName_2_type: { id: 'S', name: 'S', desc: 'S' },
        datas: { mo_wu: { id: 'mo_wu', name: '魔物', desc: '被邪气侵染的野兽' } },
      },
    },
  });
});
/**
 * The assertion only satisfies the type checker: a panel that didn't open comes back as undefined,
 * and the test fails at its first use.
 */
const opened = <P extends NonNullable<ReturnType<typeof ViewManager.openPanel>>>(panel: P | undefined): P => {
  stage.host.advance(0.6);
  return panel!;
};

describe('prompts', () => {
  const prompt = (btnTexts?: string[], callbacks?: (() => unknown)[]) =>
    opened(ViewManager.openPanelNamed<PanelPrompt>('PanelPrompt', { btnTexts, callbacks }));

  // An empty text hides its button just as a missing one does, and a third text is passed over.
  test.each([
    { name: 'no button', texts: undefined, shown: [false, false] },
    { name: 'one button', texts: ['好'], shown: [true, false] },
    { name: 'two of three', texts: ['好', '不', '再想想'], shown: [true, true] },
    { name: 'only the second', texts: ['', '好'], shown: [false, true] },
  ])('$name', ({ texts, shown }) => {
    const { button1, button2, labeContent } = prompt(texts);
    expect([button1.visible, button2.visible, labeContent.text]).toEqual([...shown, '内容']);
    // With a single visible button, the group has to close the gap of the hidden one, so that the
    // button ends up in the middle of its parent.
    const [only] = [button1, button2].filter((button) => button.visible);
    if (shown[0] !== shown[1]) expect(only!.left + only!.width / 2).toBeCloseTo(only!.parent!.width / 2);
  });

  test('an answer closes it, unless it asks to stay', () => {
    // The first callback answers true and keeps the prompt. The second button has no callback, so
    // its click closes.
    const panel = prompt(['再试', '关闭'], [() => true]);
    stage.click(panel.button1);
    expect(panel.bClosing).toBe(false);
    stage.click(panel.button2);
    expect(panel.bClosing).toBe(true);
  });
});

describe('pickers', () => {
  // Row 1 is the selected one and row 0 the one that bans closing. Each callback logs its index,
  // so the log tells which rows were called and in which order.
  const rows = (log: string[]) =>
    Array.from({ length: 40 }, (_, i) => ({
      name: `选项${i}`,
      bSelect: i === 1,
      bBanClose: i === 0,
      callback: () => void log.push(`${i}`),
    }));

  // The first two points lie in opposite corners and are held at the edges. The third has room:
  // 360 - 180 gives 180 across, and a fifth of the height 520 above 640 gives 536.
  test.each([
    [0, 0, 0, 0],
    [700, 1270, 360, 760],
    [360, 640, 180, 536],
  ])('near (%i, %i) the whole of it is on the screen', (x, y, left, top) => {
    PanelPicker.open('选择', { x, y }, rows([]));
    const panel = opened(ViewManager.getPanelByViewName('PanelPicker'));
    expect(panel.localToGlobal()).toMatchObject({ x: left, y: top });
  });

  test('a choice closes the small one before it is told, and the big one unless it shall stay', () => {
    const log: string[] = [];
    PanelPicker.open('选择', { x: 360, y: 640 }, rows(log));
    const small = opened(ViewManager.getPanelByViewName('PanelPicker') as PanelPicker);
    const item = small.listItems.rowOf(1) as CustomPickerItem;
    expect([item.labelName.text, item.labelName.color.toHex().slice(0, 7)]).toEqual(['选项1', '#00ff00']);
    stage.click(item);
    expect([log, small.isDisposed]).toEqual([['1'], true]);

    // The same log goes on, hence '1' from the small picker before '0' from this one.
    PanelPickerBig.open('选择', { x: 360, y: 640 }, rows(log));
    const big = opened(ViewManager.getPanelByViewName('PanelPickerBig') as PanelPickerBig);
    stage.click(big.listItems.rowOf(0)!);
    expect([log, big.isDisposed]).toEqual([['1', '0'], false]);
    stage.click(big.buttonClose);
    expect(big.isDisposed).toBe(true);
  });

  test('a click beside it closes it, though nothing is darkened', () => {
    PanelPicker.open('选择', { x: 0, y: 0 }, rows([]));
    const panel = opened(ViewManager.getPanelByViewName('PanelPicker'));
    stage.press(700, 1270);
    stage.release(700, 1270);
    expect(panel.isDisposed).toBe(true);
  });
});

test('a word of the glossary is explained, also after a double tap, an unknown one keeps the empty page', () => {
  const known = ViewManager.openPanelNamed<PanelEntryDesc>('PanelEntryDesc', { entryId: 'mo_wu' })!;
  // Only 0.1 seconds pass before the second tap, which must not close the panel.
  stage.host.advance(0.1);
  stage.press(20, 20);
  stage.release(20, 20);
  expect(opened(known).bClosing).toBe(false);
  expect([known.labelName.text, known.labelDesc.text]).toEqual(['魔物', '被邪气侵染的野兽']);
  known.close();
  // The spies keep whatever the unknown id logs out of the test output.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const unknown = opened(ViewManager.openPanelNamed<PanelEntryDesc>('PanelEntryDesc', { entryId: 'none' }));
  expect(unknown.labelName.text).toBe('');
});
