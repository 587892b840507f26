/*
 * Exercises the controls on a simulated stage: labels, progress bars, graphs, images, loaders,
 * groups, sliders and the footer of a scroll pane. Most tests build a control from a short
 * description with `stage.show`, or register a package and open it by address. They then set
 * properties, move the simulated time on or send touches, and compare what was drawn, placed or
 * reported. Loading and animation need `settle`, `advance` or `frames` before their outcome can be
 * checked.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { startStage, type TestStage } from '../../../tests/support/testStage';
import { Graphics } from '../../platform/engine/Graphics';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import { Texture } from '../../platform/engine/Texture';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { GGroup } from '../../platform/toolkit/GGroup';
import type { GImage } from '../../platform/toolkit/GImage';
import type { GLoader } from '../../platform/toolkit/GLoader';
import type { GSlider } from '../../platform/toolkit/GSlider';
import type { ChildForm } from '../../platform/toolkit/PackageForm';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import type { GGraph } from './GGraph';
import type { GLabel } from './GLabel';
import { type GProgressBar, PROGRESS_TITLE } from './GProgressBar';
import { GTextInput } from './GTextInput';

let stage: TestStage;
// A new stage for each test, so that none works with controls another has shown.
beforeEach(() => {
  stage = startStage();
});

describe('label', () => {
  test('tells of every title that is set', () => {
    const label = stage.show<GLabel>({ kind: 'label', text: '名' });
    const heard = vi.fn();
    label.on('title-changed', heard);
    // The same title again still counts as set: there is exactly one call, with the label as its
    // only argument.
    label.title = '名';
    expect(heard.mock.calls).toEqual([[label]]);
  });

  test('hands its settings to a title that can be typed into', () => {
    const label = stage.show<GLabel>({ kind: 'label', prompt: '昵称', maxLength: 6, password: true });
    const field = label.getTextField() as GTextInput;
    expect(field).toBeInstanceOf(GTextInput);
    expect([field.promptText, field.maxLength, field.password, label.editable]).toEqual([
      '昵称',
      6,
      true,
      true,
    ]);
    label.titleFontSize = 33;
    expect(field.fontSize).toBe(33);
  });

  // The package's label has no children, so there is nothing to hold a title. Setting one must not
  // throw, and the getters answer with undefined, white and 0.
  test('does without a title', () => {
    UIPackage.add({ name: 'bare', items: [{ name: 'Bare', type: 'label' }] });
    const label = stage.open<GLabel>('ui://bare/Bare');
    label.title = 'x';
    expect([label.title, label.titleColor.toHex(), label.titleFontSize]).toEqual([undefined, '#ffffff', 0]);
  });

  test('plays its sound when it is clicked', () => {
    stage.host.assets.add('sound/click', { duration: 1 });
    stage.host.assets.add('fgui/noise', {
      name: 'noise',
      items: [{ kind: 'sound', name: 'c', file: 'sound/click' }],
    });
    UIPackage.loadPackage('fgui/noise');
    // Lets the loading of the package finish before the click needs the sound.
    stage.host.settle();
    stage.click(
      stage.show({ kind: 'label', box: [0, 0, 100, 50], text: 'x', fill: '#fff000', sound: 'ui://noise/c' }),
    );
    expect(stage.host.sound.started.map((sound) => sound.path)).toEqual(['sound/click']);
  });
});

describe('progress bar', () => {
  // By default 50 of 200 on a bar 100 wide. `more` is spread last and so overrides these values.
  const bar = (more: ChildForm = {}) =>
    stage.show<GProgressBar>({ kind: 'progress', box: [0, 0, 100, 20], value: 50, max: 200, ...more });

  // With a value of 58 and a maximum of 200, the percentage is 58 / 200 = 29%.
  test.each([
    { type: 'Percent', title: '29%' },
    { type: 'ValueAndMax', title: '58/200' },
    { type: 'Value', title: '58' },
    { type: 'Max', title: '200' },
  ] as const)('$type shows $title', ({ type, title }) => {
    const made = bar({ value: 58 });
    made.titleType = PROGRESS_TITLE[type];
    expect(made.getChild('title')!.text).toBe(title);
  });

  test('keeps a value beyond its range, and draws only what there is', () => {
    const made = bar();
    // The value stays at 500.5 although the maximum is 200, while the drawn bar stops at its full
    // width of 100. A maximum of 0 must give an empty bar and 0%, not the result of a division by
    // zero.
    made.value = 500.5;
    expect([made.value, made.getChild('bar')!.width]).toEqual([500.5, 100]);
    made.max = 0;
    expect([made.getChild('bar')!.width, made.getChild('title')!.text]).toEqual([0, '0%']);
  });

  test('fills from the far end, also when its bar follows a new size', () => {
    UIPackage.add({
      name: 'bars',
      items: [
        {
          name: 'Back',
          type: 'progress',
          size: [110, 20],
          reverse: true,
          children: [{ name: 'bar', kind: 'graph', box: [5, 0, 100, 20], follow: 'fill' }],
        },
      ],
    });
    // The bar is 100 wide at x = 5. At 30% it is 30 wide and ends where the full one would: 5 +
    // 100 - 30 = 75. Widening the control by 100 makes the full bar 200, so 30% is 60 and x is 5 +
    // 200 - 60 = 145.
    const made = stage.open<GProgressBar>('ui://bars/Back');
    made.value = 30;
    expect(made.getChild('bar')).toMatchObject({ width: 30, x: 75 });
    made.width = 210;
    expect(made.getChild('bar')).toMatchObject({ width: 60, x: 145 });
  });

  test('moves to a value over time, and a new one takes its place', () => {
    const made = bar({ value: 0, max: 100 });
    const width = () => made.getChild('bar')!.width;
    made.tweenValue(100, 1);
    // The value is the target at once; only the drawn bar takes its time.
    expect(made.value).toBe(100);
    stage.host.advance(0.5);
    // A precision of -1 allows a difference of less than 5, which leaves room for the steps of the
    // simulated frames.
    expect(width()).toBeCloseTo(50, -1);
    made.tweenValue(0, 1);
    stage.host.advance(0.5);
    // The second move starts from the width drawn at that moment, about 50, and not from the value
    // 100: halfway to 0 is 25.
    expect(width()).toBeCloseTo(25, -1);
    // A value set directly ends the running move, so a second later the bar still stands at 70.
    made.value = 70;
    stage.host.advance(1);
    expect(width()).toBe(70);
  });

  test('`update` is out of use, but still draws', () => {
    // The message is expected here, so it is caught and kept out of the test output.
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    const made = bar();
    made.update(100);
    expect(error).toHaveBeenCalledWith(expect.stringContaining('updateValue'));
    // 100 of 200 is half of the width of 100.
    expect(made.getChild('bar')!.width).toBe(50);
    error.mockRestore();
  });
});

describe('graph', () => {
  test('draws inside its line, with its alpha in the colours and on the node', () => {
    const graph = stage.show<GGraph>({
      kind: 'graph',
      box: [0, 0, 100, 50],
      fill: '#ffffff',
      line: ['#000000', 2],
    });
    graph.alpha = 0.5;
    const { calls } = graph.node.getComponent(Graphics)!;
    // A line of 2 moves each edge in by 2: 100 - 4 = 96 and 50 - 4 = 46. With y counted upwards
    // from the top, the lower edge lies at -50 + 2 = -48.
    expect(calls[0]).toEqual(['rect', 2, -48, 96, 46]);
    expect(calls.map((call) => call[0])).toEqual(['rect', 'stroke', 'fill']);
    // Half of 255, found both in the fill colour and on the node.
    expect((calls[2] as any)[1].a).toBe(127.5);
    expect(graph.node.opacity).toBe(127.5);
    // Without a width there is nothing to draw, and the earlier calls must be gone as well.
    graph.setSize(0, 50);
    expect(graph.node.getComponent(Graphics)!.calls).toEqual([]);
  });

  test('a polygon is hit only inside its points', () => {
    const graph = stage.show<GGraph>({
      kind: 'graph',
      box: [0, 0, 100, 100],
      points: [0, 0, 100, 0, 0, 100],
    });
    // The points form a triangle over the upper left half of the box. (90, 90) is inside the box
    // but beyond the slanting side, and the corner (100, 0) itself counts as outside.
    expect([graph.hitTest(10, 10), graph.hitTest(90, 90), graph.hitTest(100, 0)]).toEqual([
      graph,
      undefined,
      undefined,
    ]);
  });
});

describe('image', () => {
  const picture = new SpriteFrame(new Texture(40, 20));

  // A negative range runs backwards from its start: start 1 with range -0.5 covers 1 down to 0.5,
  // which fills from the opposite end.
  test.each([
    { method: 1, origin: 'left', start: 0, range: 0.5 },
    { method: 1, origin: 'right', start: 1, range: -0.5 },
    { method: 2, origin: 'top', start: 1, range: -0.5 },
    { method: 5, origin: 'top', start: 0.25, range: -0.5 },
  ] as const)('fill $method from $origin shows with the next frame that has a picture', (row) => {
    const image = stage.show<GImage>({ kind: 'image', box: [0, 0, 40, 20] });
    const display = (image as any).display;
    image.fillMethod = row.method;
    image.fillOrigin = row.origin;
    image.fillClockwise = true;
    // Two amounts in a row before any frame: the rows expect a range of 0.5 in size, so only the
    // later one counts.
    image.fillAmount = 0.2;
    image.fillAmount = 0.5;
    stage.host.frames(2);
    // Without a picture the fill isn't applied yet and the range is still 1.
    expect(display.fillRange).toBe(1);
    image.spriteFrame = picture;
    stage.host.frames(2);
    expect([display.fillStart, display.fillRange]).toEqual([row.start, row.range]);
  });
});

test('a loader shows what was asked for last, and loads the package of an address', () => {
  stage.host.assets.add('a', { width: 10, height: 10 });
  stage.host.assets.add('b', { width: 20, height: 20 });
  // The first picture arrives only after the second has been asked for, and must not replace it.
  // Advancing by 2 seconds passes that arrival, and the width of 20 belongs to 'b'.
  stage.host.assets.delay('a/spriteFrame', 1);
  const loader = stage.show<GLoader>({ kind: 'loader', box: [0, 0, 100, 50] });
  loader.url = 'a';
  loader.url = 'b';
  stage.host.advance(2);
  expect(loader.spriteFrame!.width).toBe(20);
  // Effects are cleared out of their holders like this.
  loader.node.destroyAllChildren();
  stage.host.assets.add('fgui/late', {
    name: 'late',
    items: [{ name: 'C', size: [50, 50], children: [{ kind: 'button', name: 'x', box: [0, 0, 50, 50] }] }],
  });
  loader.url = 'ui://late/C';
  stage.host.settle();
  const clicked = vi.fn();
  (loader.component as GComponent).getChild('x')!.onClick(clicked);
  // A click on the loader has to reach the button inside the component it has loaded.
  stage.click(loader);
  expect(clicked).toHaveBeenCalledTimes(1);
  loader.url = '';
  expect(loader.component).toBeUndefined();
});

test('a group lines up what it shows, moves it and hides it', () => {
  const panel = stage.show<GComponent>({
    kind: 'component',
    children: [
      { name: 'a', kind: 'graph', box: [10, 10, 30, 20], group: 'g' },
      { name: 'b', kind: 'graph', box: [10, 10, 40, 20], group: 'g' },
      { name: 'c', kind: 'graph', box: [10, 10, 50, 20], group: 'g' },
      { name: 'g', kind: 'group', box: [10, 10], layout: 'row', gap: 5 },
    ],
  });
  const group = panel.getChild<GGroup>('g')!;
  const [a, b, c] = ['a', 'b', 'c'].map((name) => panel.getChild(name)!);
  // The row starts at 10 with gaps of 5: b at 10 + 30 + 5 = 45, c at 45 + 40 + 5 = 90, and a total
  // width of 30 + 40 + 50 + 10 = 130.
  expect([group.width, b!.x, c!.x]).toEqual([130, 45, 90]);
  b!.visible = false;
  // The hidden b takes neither width nor gap: 30 + 5 + 50 = 85, and c moves up to 45.
  expect([group.width, c!.x]).toEqual([85, 45]);
  group.x += 100;
  expect([a!.x, c!.x]).toEqual([110, 145]);
  group.visible = false;
  // Hiding the group takes its members off the screen but leaves their own `visible` untouched.
  expect([a!.onScreen, a!.visible]).toEqual([false, true]);
});

test('a slider tells only of moves by hand, and lives with a value that is no number', () => {
  const slider = stage.show<GSlider>({ kind: 'slider', box: [0, 0, 200, 40], max: 10 });
  const heard: number[] = [];
  slider.on('fui_status_changed', () => heard.push(slider.value));
  slider.value = 5;
  stage.press(150, 20);
  stage.move(900, 20);
  stage.release(900, 20);
  slider.value = Number.NaN;
  // 150 of 200 is 7.5 of 10, and 900 is held at the maximum. The 5 and the NaN set by code aren't
  // reported, nor is the release at an unchanged place.
  expect(heard).toEqual([7.5, 10]);
  expect(slider.getChild('bar')!.width).toBe(0);
});

test('a footer that cannot be made stops the pane', () => {
  UIPackage.add({ name: 'f', items: [{ name: 'End', size: [100, 10] }] });
  const list = (footer: string) =>
    stage.show<GComponent>({ kind: 'list', box: [0, 0, 100, 200], scroll: { type: 'vertical', footer } });
  // The package exists but has no such item, so the error has to name both the part and the
  // address.
  expect(() => list('ui://f/None')).toThrow('cannot create scrollPane footer from ui://f/None');
  const made = list('ui://f/End');
  made.height = 300;
  // The footer was made 10 high, yet it takes the height of the view, which has grown with the
  // list.
  expect((made.scrollPane as any).footer.height).toBe(300);
});
