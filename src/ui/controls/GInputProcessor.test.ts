/*
 * Plays touches, mouse moves and wheel turns on a fresh stage and checks which objects hear which
 * events. Most tests show a small layout, record what listeners get, then compare the whole list,
 * so an extra event fails as surely as a missing one. Places given to `stage` count from the top
 * left in interface units, while those given to `stage.host` count from the bottom of the screen.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { startStage, type TestStage } from '../../../tests/support/testStage';
import { registerRichTextClick } from '../../core/scene/glossary';
import { Camera } from '../../platform/engine/Camera';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { Transform2D } from '../../platform/engine/Transform2D';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { GObject } from '../../platform/toolkit/GObject';
import type { ChildForm } from '../../platform/toolkit/PackageForm';
import { FguiTools } from '../FguiTools';
import type { GEvent } from './GEvent';
import type { GRichTextField } from './GRichTextField';

let stage: TestStage;
beforeEach(() => {
  stage = startStage();
});

/**
 * Covers x 100 to 300 and y 100 to 200. It has to ask for touches, since a graph takes none by
 * default.
 */
const BOX: ChildForm = { kind: 'graph', box: [100, 100, 200, 100], touchable: true };

function log(object: GObject, ...types: string[]): string[] {
  const heard: string[] = [];
  for (const type of types) {
    // Cuts off the prefix 'fui_' and adds the object where the event arose, so a click that
    // bubbles up from `inner` reads 'click inner' on its parent too.
    object.on(type, (event: GEvent) => heard.push(`${type.slice(4)} ${event.initiator!.name || 'root'}`));
  }
  return heard;
}

// Both releases, at x 170 and 171, are still inside the box, so the distance alone decides: 50
// units click, 51 do not.
test.each([
  { by: 50, clicks: 1 },
  { by: 51, clicks: 0 },
])('a touch that moves $by units clicks $clicks times', ({ by, clicks }) => {
  const box = stage.show(BOX);
  const heard = log(box, 'fui_click');
  stage.press(120, 150);
  stage.release(120 + by, 150);
  expect(heard.length).toBe(clicks);
});

// The button changes between press and release. A text that differs only in its number still
// counts as the same offer, while another text or a hidden button loses the click.
test.each([
  { change: 'goes', make: (button: GObject) => (button.visible = false), clicks: 0 },
  { change: 'offers something else', make: (button: GObject) => (button.text = '合成'), clicks: 0 },
  { change: 'names another price', make: (button: GObject) => (button.text = '放入 2'), clicks: 1 },
])(
  'a button that $change under the finger is clicked $clicks times, and its row never',
  ({ make, clicks }) => {
    const row = stage.show<GComponent>({
      kind: 'component',
      box: [100, 100, 300, 200],
      children: [{ name: 'button', kind: 'text', box: [0, 0, 100, 100], text: '放入 1', touchable: true }],
    });
    const button = row.getChild('button')!;
    const clicked: GObject[] = [];
    button.onClick((event: GEvent) => {
      // Keeps the button's own click from the row; in the other cases the empty list shows that
      // the lost click does not fall to the row instead.
      event.stopPropagation();
      clicked.push(button);
    });
    row.onClick(() => clicked.push(row));
    stage.press(120, 120);
    make(button);
    stage.release(120, 120);
    expect(clicked).toEqual(Array(clicks).fill(button));
  },
);

test('quick taps are counted one, two, one', () => {
  const box = stage.show(BOX);
  const counts: number[] = [];
  box.onClick((event: GEvent) => counts.push(event.clickCount));
  // A tap 0.4 after the first makes two. The third is just as quick but starts again at one, as
  // two is the highest count, and a pause of 0.5 is too long to continue.
  for (const pause of [0, 0.4, 0.4, 0.5]) {
    stage.host.advance(pause);
    stage.click(box);
  }
  expect(counts).toEqual([1, 2, 1, 1]);
});

// The first touch ends far outside both objects, so `outer` hears its begin but neither its end
// nor a click. The second stays on `inner` and bubbles in full.
test('events bubble to all above; who captures the touch gets its moves and end anywhere, once', () => {
  const outer = stage.show<GComponent>({
    name: 'outer',
    kind: 'component',
    box: [0, 0, 400, 400],
    children: [{ ...BOX, name: 'inner' }],
  });
  const inner = outer.getChild('inner')!;
  const above = log(outer, 'fui_touch_begin', 'fui_touch_end', 'fui_click');
  const heard = log(inner, 'fui_touch_move', 'fui_touch_end');
  inner.on('fui_touch_begin', (event: GEvent) => event.captureTouch());
  stage.press(150, 150);
  stage.move(600, 900);
  stage.release(600, 900);
  expect(heard).toEqual(['touch_move inner', 'touch_end inner']);
  stage.click(inner);
  expect(above).toEqual(['touch_begin inner', 'touch_begin inner', 'touch_end inner', 'click inner']);
  // Two entries came from the first touch and one from the second. In the second, `inner` is both
  // the target and the capturer, yet it hears the end once.
  expect(heard.length).toBe(3);
});

test('touches reach what lies below the interface only where no object is hit', () => {
  const box = stage.show(BOX);
  const below = new SceneNode('map');
  below.addComponent(Transform2D).setContentSize(2000, 4000);
  scenes.current.addChild(below);
  const camera = new SceneNode('camera');
  scenes.current.addChild(camera);
  camera.addComponent(Camera);
  const started = vi.fn();
  below.on('touch-start', started);
  stage.click(box);
  expect(started).not.toHaveBeenCalled();
  stage.press(600, 900);
  expect(started).toHaveBeenCalledTimes(1);
  stage.release(600, 900);
  // The same place that held the touch back now lets it through, so the map's count goes from 1 to
  // 2.
  box.touchable = false;
  stage.click(box);
  expect(started).toHaveBeenCalledTimes(2);
});

// The screen is half the size of the interface. The tap is 75 from the top, which gives y 150 in
// the interface, while the screen position keeps 565 from the bottom.
test('an event tells the place on the screen as well as in the interface', () => {
  stage.host.resize(360, 640);
  const box = stage.show(BOX);
  const places: unknown[] = [];
  // The positions are copied, because the event goes on being used after the listener returns.
  box.onClick((event: GEvent) => places.push({ ...event.pos }, { ...event.originScreenPos }));
  stage.host.tap(100, 640 - 75);
  expect(places).toEqual([
    { x: 200, y: 150 },
    { x: 100, y: 565 },
  ]);
});

// The pointer goes from `a` at x 50 to `b` at x 150. `outer` holds both, so it is entered once and
// not left, and it does not hear the roll events of its children, though the wheel on `b` bubbles
// up to it.
test('a mouse wheel reaches the object under it; roll-over skips what both objects share', () => {
  const outer = stage.show<GComponent>({
    name: 'outer',
    kind: 'component',
    box: [0, 0, 400, 400],
    children: [
      { kind: 'graph', name: 'a', box: [0, 0, 100, 100], touchable: true },
      { kind: 'graph', name: 'b', box: [100, 0, 100, 100], touchable: true },
    ],
  });
  const heard = log(outer, 'fui_roll_over', 'fui_roll_out', 'fui_mouse_wheel');
  const a = log(outer.getChild('a')!, 'fui_roll_over', 'fui_roll_out');
  stage.host.mouse('move', 50, 1280 - 50);
  stage.host.mouse('move', 150, 1280 - 50);
  stage.host.wheel(150, 1280 - 50, 1);
  expect(a).toEqual(['roll_over a', 'roll_out a']);
  expect(heard).toEqual(['roll_over outer', 'mouse_wheel b']);
});

// A move of 50 units inside the box still clicks. The slip to y 201 is only 41 units long, but it
// ends one unit below the box and so is cancelled.
test.each([
  { name: 'a click', to: [155, 155], last: 'ENDED', clicked: true },
  { name: "a thumb's slip", to: [200, 160], last: 'ENDED', clicked: true },
  { name: 'a slip over the edge', to: [150, 201], last: 'CANCELLED', clicked: false },
  { name: 'a way out', to: [500, 150], last: 'CANCELLED', clicked: false },
])('a touch handler tells $name', ({ to, last, clicked }) => {
  const box = stage.show(BOX);
  const heard: GEvent[] = [];
  const second: string[] = [];
  // Each event is copied, since later handlers and phases write their own values into the same
  // instance.
  FguiTools.registerTouchHandler(box, (event) => heard.push({ ...event, name: event.name } as GEvent));
  FguiTools.registerTouchHandler(box, (event) => second.push(event.name));
  stage.press(150, 160);
  stage.move(to[0], to[1]);
  stage.release(to[0], to[1]);
  expect(heard.map((event) => event.name)).toEqual(['BEGAN', 'MOVED', last]);
  expect(heard[1]._deltaX).toBe(to[0] - 150);
  expect(heard[2].bClicked).toBe(clicked);
  // Both handlers share the set of begun touches. The first removes the touch at its end, so the
  // second finds none and stays silent.
  expect(second).toEqual(['BEGAN', 'MOVED']);
  FguiTools.unregisterTouchHandler(box);
  stage.click(box);
  expect(heard.length).toBe(3);
});

// The first drag moves by 20 and 30, little enough for a click, so the missing click is due to the
// dragging. The second would put x at 670, but the bounds stop the box of width 200 at 520, with
// its right edge at 720.
test('a draggable object follows the finger, within its bounds, and is not clicked', () => {
  const box = stage.show(BOX);
  const heard = log(box, 'fui_drag_start', 'fui_drag_end', 'fui_click');
  box.draggable = true;
  box.dragBounds = FguiTools.getGlobalBoundingBox(stage.root);
  stage.drag(150, 150, 170, 180);
  expect([box.x, box.y]).toEqual([120, 130]);
  stage.drag(150, 150, 700, 180);
  expect(box.x).toBe(520);
  expect(heard.map((text) => text.split(' ')[0])).toEqual([
    'drag_start',
    'drag_end',
    'drag_start',
    'drag_end',
  ]);
});

// On the stage the text lies at x 120 to 320 and y 120 to 143, and the button at x 140 to 190 and
// y 145 to 195. The second tap is 22 below the text and the third 15 to its left, yet both reach
// the word. The fourth is also near the word, but the button under the finger wins.
test.each([
  { place: 'a word', at: [140, 130], heard: 'word' },
  { place: 'just below a word, where its text has ended', at: [125, 165], heard: 'word' },
  { place: 'just beside it', at: [105, 130], heard: 'word' },
  { place: 'the button below it', at: [150, 155], heard: 'button' },
  { place: 'the rest of the card', at: [250, 130], heard: 'card' },
])('a tap on $place reaches the $heard alone', ({ at, heard }) => {
  const card = stage.show<GComponent>({
    kind: 'component',
    box: [100, 100, 300, 200],
    children: [
      { name: 'text', kind: 'richtext', box: [20, 20, 200, 23], fontSize: 20 },
      { name: 'button', kind: 'graph', box: [40, 45, 50, 50], touchable: true },
    ],
  });
  const taps: string[] = [];
  const text = card.getChild<GRichTextField>('text')!;
  text.text = '<on click="onClicked" param="word">词条</on>';
  registerRichTextClick(text, (word) => taps.push(word));
  // Whatever does not come from the button is noted as the card, so a tap on the word that also
  // clicked the card would leave two entries.
  card.onClick(({ initiator }: GEvent) => taps.push(initiator!.name === 'button' ? 'button' : 'card'));
  stage.press(at[0], at[1]);
  stage.release(at[0], at[1]);
  expect(taps).toEqual([heard]);
});
