/*
 * Tests lists and their scroll panes on a simulated stage, through layout, virtual rows, touches
 * and the wheel. Each test gets a fresh stage with two kinds of row, and `list` builds a list on
 * it that shows four plain rows at once. Fingers are played with press, move and release, and
 * `advance` lets time pass for throws and animations. The expected numbers follow from the sizes
 * set here.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { startStage, type TestStage } from '../../../tests/support/testStage';
import { Component } from '../../platform/engine/Component';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { GList } from '../../platform/toolkit/GList';
import type { ChildForm } from '../../platform/toolkit/PackageForm';
import { FguiTools } from '../FguiTools';
import { GRichTextField } from './GRichTextField';

let stage: TestStage;
// Row is 50 high and Head 80; most expected positions below are sums of these two.
beforeEach(() => {
  stage = startStage([
    {
      name: 'rows',
      items: [
        { name: 'Row', size: [100, 50], children: [{ name: 'title', kind: 'text', box: [0, 0, 100, 50] }] },
        { name: 'Head', size: [100, 80], children: [{ name: 'title', kind: 'text', box: [0, 0, 100, 50] }] },
      ],
    },
  ]);
});

function list(more: ChildForm = {}): GList {
  const made = stage.show<GList>({ kind: 'list', row: 'ui://rows/Row', box: [0, 0, 100, 200], ...more });
  // Writes the index into the title, so that `shown` can tell which items the rows stand for.
  made.itemRenderer = (index, row) => (row.getChild('title').text = `${index}`);
  return made;
}
const shown = (rows: GList) => rows.children.map((row) => (row as GComponent).getChild('title')!.text);

// Rows of 100 × 50 with a gap of 10. In a column the third starts at 2 × 60 = 120 and four take 4
// × 50 + 3 × 10 = 230. A grid 210 wide holds two in a line, so the third opens the second line at
// 60; with three columns it stays in the first, at 220.
test.each([
  { name: 'column', form: {}, third: [0, 120], content: [100, 230] },
  { name: 'row', form: { layout: 'row' }, third: [220, 0], content: [430, 50] },
  { name: 'grid', form: { layout: 'grid', box: [0, 0, 210, 200] }, third: [0, 60], content: [210, 110] },
  { name: 'grid by columns', form: { layout: 'grid', columns: 3 }, third: [220, 0], content: [320, 110] },
] as const)('a $name lays its rows out', ({ form, third, content }) => {
  const rows = list({ gap: 10, ...(form as ChildForm) });
  rows.numItems = 4;
  expect([rows.getChildAt(2)!.x, rows.getChildAt(2)!.y]).toEqual(third);
  expect([rows.scrollPane!.contentWidth, rows.scrollPane!.contentHeight]).toEqual(content);
});

describe('a virtual list', () => {
  test('makes only the rows in view and renders them again on demand', () => {
    const rows = list({ virtual: true });
    const render = vi.fn(rows.itemRenderer!);
    rows.itemRenderer = render;
    rows.numItems = 1000;
    // Four rows fill the view; the limit leaves room for a few spare ones.
    expect(render.mock.calls.length).toBeLessThan(8);
    rows.scrollToView(500, false, true);
    expect(shown(rows)).toEqual(['500', '501', '502', '503']);
    expect(rows.rowOf(0)).toBeUndefined();
    expect(rows.childIndexToItemIndex(1)).toBe(501);
    render.mockClear();
    // Setting the same count again is the demand: the four rows in view are rendered once more.
    rows.numItems = 1000;
    expect(render.mock.calls.length).toBe(4);
    // The list stood at item 500, far beyond the new end, and has to return to the start.
    rows.numItems = 2;
    expect(shown(rows)).toEqual(['0', '1']);
    expect(rows.scrollPane!.posY).toBe(0);
  });

  test('takes rows of other kinds and heights', () => {
    const rows = list({ virtual: true });
    rows.itemProvider = (index) => (index % 3 ? 'ui://rows/Row' : 'ui://rows/Head');
    rows.itemRenderer = (index, row) => {
      row.getChild('title').text = `${index}`;
      // The height changes during rendering, and the rows after it must move up accordingly.
      if (index === 1) row.height = 20;
    };
    rows.numItems = 6;
    // Items 0 and 3 are Heads. The fourth row runs from 150 to 230, past the view of 200, so no
    // fifth one is made.
    expect(rows.children.map((row) => row.y)).toEqual([0, 80, 100, 150]);
    rows.resizeToFit();
    expect(rows.height).toBe(80 + 20 + 50 + 80 + 50 + 50);
    expect(rows.numChildren).toBe(6);
  });

  test('may be pulled out of sight as a grid', () => {
    // Two columns and ten items make five lines, 250 high, of which 200 are in view.
    const rows = list({ virtual: true, layout: 'grid', box: [0, 0, 210, 200] });
    rows.numItems = 10;
    stage.press(50, 150);
    stage.move(50, -1000);
    expect(shown(rows)).toEqual([]);
    stage.release(50, -1000);
    stage.host.advance(3);
    // Back at the furthest valid position, 50, the first line is out of view and items 2 to 9
    // remain.
    expect(shown(rows)).toEqual(['2', '3', '4', '5', '6', '7', '8', '9']);
  });
});

test('the sign beside a list shows only while the list is empty', () => {
  const rows = list({ name: 'rows' });
  // Nothing but the name, that of the list with "None" added, links the sign to the list here.
  const sign = rows.parent!.addChild(stage.show({ name: 'rowsNone', kind: 'text', box: [0, 0, 100, 50] }));
  const seen = [0, 2, 0].map((count) => {
    rows.numItems = count;
    return sign.visible;
  });
  expect(seen).toEqual([true, false, true]);
});

test('a finger scrolls without a click, throws, and the content comes back from beyond its end', () => {
  const rows = list();
  const clicked = vi.fn();
  rows.on('fui_click_item', clicked);
  rows.numItems = 20;
  const pane = rows.scrollPane!;
  stage.drag(50, 150, 50, 50);
  // A precision of −1 accepts a difference of less than 5.
  expect(pane.posY).toBeCloseTo(100, -1);
  stage.host.advance(0.2);
  // After the release the content runs on by itself.
  expect(pane.posY).toBeGreaterThan(110);
  stage.host.advance(3);
  const still = pane.posY;
  stage.host.advance(1);
  expect(pane.posY).toBe(still);
  stage.press(50, 20);
  stage.move(50, 1000);
  // Pulled down beyond its start, the content has a negative position until it is let go.
  expect(pane.posY).toBeLessThan(0);
  stage.release(50, 1000);
  stage.host.advance(3);
  expect(pane.posY).toBe(0);
  expect(clicked).not.toHaveBeenCalled();
  // Ten units are still a click, which also shows that the listener works at all.
  stage.drag(50, 20, 50, 30);
  expect(clicked).toHaveBeenCalledTimes(1);
  // The wheel takes its y from the bottom, so this is 100 below the top. One notch moves the list
  // by one row of 50.
  stage.host.wheel(50, 1280 - 100, -1);
  expect(pane.posY).toBe(50);
});

// The steps in `way` are offsets from the press. The limit lies between 19 and 20, and going back
// to the start does not restore the tap.
test.each([
  { name: 'a slip taps', way: [-19], taps: ['row', 'word'] },
  { name: 'a scroll does not', way: [-20], taps: [] },
  { name: 'nor does one that comes back', way: [-60, 0], taps: [] },
])('on a row and a word in it $name', ({ way, taps }) => {
  const rows = list();
  // Nine rows are 450 high in a view of 200, so there is something to scroll.
  rows.numItems = 9;
  const row = rows.getChildAt<GComponent>(1)!;
  const text = row.addChild(new GRichTextField());
  const heard: string[] = [];
  class Clicks extends Component {
    onClicked(): void {
      heard.push('word');
    }
  }
  // The markup below names the method `onClicked`, which is found on this component of the text's
  // node.
  text._nodeRichText.addComponent(Clicks);
  text.setSize(100, 50);
  text.text = '<on click="onClicked" param="1">词条</on>';
  FguiTools.registerTouchHandler(row, ({ bClicked }) => {
    if (bClicked) heard.push('row');
  });
  const { x, y } = text.localToGlobal(10, 20);
  stage.press(x, y);
  for (const by of way) stage.move(x, y + by);
  stage.release(x, y + way.at(-1)!);
  expect(heard).toEqual(taps);
});

test('the scroll pane moves by share, to its ends and to a rectangle', () => {
  const rows = list();
  rows.numItems = 20;
  const pane = rows.scrollPane!;
  // Twenty rows are 1000 high; less the view of 200 that leaves 800 to scroll, and half of it is
  // 400.
  pane.percY = 0.5;
  expect([pane.posY, pane.percY]).toEqual([400, 0.5]);
  pane.scrollBottom(true);
  // The scroll is animated, so nothing has moved yet.
  expect(pane.posY).toBe(400);
  stage.host.advance(0.5);
  expect(pane.posY).toBe(800);
  pane.scrollToView({ x: 0, y: 100, width: 100, height: 200 });
  expect(pane.posY).toBe(100);
});

describe('a finger on a list', () => {
  // `Object.assign` goes through the setter of `numItems`, so the rows are really made.
  const long = (more?: ChildForm) => Object.assign(list(more), { numItems: 20 });

  test('that is hidden under it blocks no other list', () => {
    const hidden = long();
    stage.press(50, 150);
    stage.move(50, 50);
    // Hidden in the middle of the drag, so the release comes when the list is no longer visible.
    hidden.visible = false;
    stage.release(50, 50);
    const other = long();
    stage.drag(50, 150, 50, 50);
    expect(other.scrollPane!.posY).toBe(100);
  });

  test('gives way to a second one, without a jump', () => {
    const pane = long().scrollPane!;
    stage.press(50, 190, 0);
    stage.move(50, 150, 0);
    stage.press(50, 60, 1);
    stage.move(50, 140, 0);
    stage.release(50, 140, 0);
    stage.move(50, 30, 1);
    // The first finger gives 190 − 150 = 40 before the second lands, its later move counts for
    // nothing, and the second adds 60 − 30 = 30.
    expect(pane.posY).toBe(70);
  });

  test('throws it no further than its end when it shall not bounce', () => {
    const rows = long({ scroll: { bounce: false } });
    let furthest = 0;
    // Keeps the greatest position ever reported, since an overshoot would be gone again by the
    // end.
    rows.on('fui_scroll', () => (furthest = Math.max(furthest, rows.scrollPane!.posY)));
    stage.drag(50, 190, 50, 10, 2);
    stage.host.advance(2);
    expect(furthest).toBe(800);
  });
});

test('a renderer that throws costs only its row', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const rows = list();
  // Row 0 asks for a child that does not exist, so its renderer throws each time and its title
  // stays empty.
  rows.itemRenderer = (index, row) => (row.getChild(index ? 'title' : 'nothing').text = `${index}`);
  rows.numItems = 2;
  rows.numItems = 3;
  expect(shown(rows)).toEqual(['', '1', '2']);
  error.mockRestore();
});
