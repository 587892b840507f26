/*
 * Opens a panel on a headless engine, with the canvas, the root and the package set up here step
 * by step rather than by a stage helper. The bare import of installControls registers the control
 * classes that the form's kinds need. The setup leaves its host and root in module variables, and
 * open and tap work on those, so they can be called only after it has run.
 */
import { beforeEach, expect, test } from 'vitest';
import { Canvas2D } from '../../platform/engine/Canvas2D';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { Transform2D } from '../../platform/engine/Transform2D';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import type { GComponent } from '../../platform/toolkit/GComponent';
import type { GList } from '../../platform/toolkit/GList';
import type { GObject } from '../../platform/toolkit/GObject';
import { GRoot } from '../../platform/toolkit/GRoot';
import type { PackageForm } from '../../platform/toolkit/PackageForm';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import './installControls';

const SAMPLE: PackageForm = {
  name: 'sample',
  items: [
    {
      name: 'PanelSample',
      size: [600, 800],
      controllers: { CC_ctrlPage: ['first', 'second'] },
      transitions: {
        in: { tracks: [{ prop: 'alpha', from: 0, to: 1, for: 0.3 }], labels: { moveOver: 0.2 } },
      },
      children: [
        { kind: 'graph', box: [0, 0, 600, 800], fill: '#223344', radius: 12, follow: 'fill' },
        {
          name: 'CC_labelName',
          kind: 'text',
          text: '名字',
          box: [20, 20],
          gears: { show: ['CC_ctrlPage', 'second'] },
        },
        { name: 'CC_buttonOk', kind: 'button', text: '确定', box: [200, 700, 200, 64], follow: 'bottom' },
        {
          name: 'CC_list',
          kind: 'list',
          row: 'ui://sample/Row',
          box: [50, 100, 500, 300],
          gap: 10,
          virtual: true,
        },
        { name: 'CC_desc', kind: 'richtext', box: [50, 420, 100, 40], fontSize: 20 },
        { name: 'CC_input', kind: 'input', box: [50, 500, 300, 40], prompt: '请输入' },
      ],
    },
    { name: 'Row', size: [500, 60], children: [{ name: 'title', kind: 'text', box: [0, 0, 400, 60] }] },
  ],
};

let host: HeadlessHost;
let root: GRoot;

beforeEach(() => {
  // The key has to match the folder and the name given to the load call below.
  host = startHeadless({ assets: { 'fgui/sample': SAMPLE } });
  const canvas = new SceneNode('canvas');
  canvas.addComponent(Transform2D).setContentSize(720, 1280);
  scenes.current.addChild(canvas);
  canvas.addComponent(Canvas2D);
  root = GRoot.create(canvas);
  UIPackage.loadPackageAndDependPackageFromResource('fgui', 'sample');
  // Building a panel needs the package at once, so the load has to be through before a test
  // starts.
  host.settle();
});

const open = () => root.addChild(UIPackage.createObjectFromURL('ui://sample/PanelSample') as GComponent);
/**
 * Toolkit y counts down from the top, the host's y up from the bottom of the canvas, which is 1280
 * high. The button's middle at (300, 732) is thus tapped at (300, 548).
 */
const tap = (object: GObject) => {
  const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
  host.tap(x, 1280 - y);
};

test('a panel opens', () => {
  const panel = open();
  const button = panel.getChild('CC_buttonOk')!;
  let clicks = 0;
  button.onClick(() => clicks++);
  tap(button);
  expect(clicks).toBe(1);
  const list = panel.getChild<GList>('CC_list')!;
  // Set before the count, so that the rows find their renderer when they are first filled.
  list.itemRenderer = (index, row) => (row.getChild('title').text = `行${index}`);
  list.numItems = 100;
  // Rows lie 70 apart, 60 and a gap of 10, so a height of 300 touches at most six of them; the
  // limit leaves room for a few spare rows but not for all 100.
  expect(list.numChildren).toBeLessThan(9);
});
