/*
 * Checks how event and view addresses are read and written, how triggered events reach their
 * handlers, and how locators find nodes of live views. Each test starts with a fresh stage holding
 * one sample package, and an emptied log in which callbacks leave their names, so the order of
 * calls can be compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../tests/support/testStage';
import { startViews } from '../../../tests/support/testViews';
import { GList } from '../../platform/toolkit/GList';
import { bound, view } from '../view';
import { PanelBase } from './PanelBase';
import { ViewEventHandler } from './ViewEventHandler';
import { ViewLocator } from './ViewLocator';
import { ViewManager } from './ViewManager';

@view
class PanelPlain extends bound(PanelBase, 'ui://sample/PanelPlain', { CC_list: GList }) {
  /**
   * Lives on the view and not in its context, so a condition on the title is met only through the
   * fallback in `holdsFor`.
   */
  title = '商店';
}

const SAMPLE = {
  name: 'sample',
  items: [
    {
      name: 'PanelPlain',
      size: [400, 200] as [number, number],
      children: [
        {
          name: 'CC_list',
          kind: 'list' as const,
          row: 'ui://sample/Row',
          rows: [{}, {}, {}],
          box: [0, 0, 400, 200] as [number, number, number, number],
        },
      ],
    },
    { name: 'Row', size: [400, 50] as [number, number] },
  ],
};

let stage: TestStage;
const log: string[] = [];
beforeEach(() => {
  vi.restoreAllMocks();
  log.length = 0;
  // The handler map belongs to the module and would carry registrations from one test into the
  // next.
  ViewManager.allEventHandlers.clear();
  stage = startViews({ packages: [SAMPLE], views: [PanelPlain] });
  // The locator test needs two panels of this name open at once.
  ViewManager.setCanOpenMultiPanel('PanelPlain', true);
});
const open = (context: Record<string, unknown> = {}) => {
  const panel = ViewManager.openPanelNamed<PanelPlain>('PanelPlain', context)!;
  // Loading has to finish within this step, because the open event is sent and the list is bound
  // only then.
  stage.host.advance(0.1);
  return panel;
};
const note = (text: string) => () => void log.push(text);

// An expected `undefined` means that the address is refused: no event, a wrong scheme or too many
// parts.
test.each([
  ['event://PanelPlain', undefined],
  ['view://PanelPlain/open', undefined],
  ['event://PanelPlain/a/b/click', undefined],
  [
    'event://PanelPlain/open',
    { rootType: 'PanelPlain', context: undefined, varname: undefined, event: 'open' },
  ],
  ['event://PanelPlain//click', { varname: '', event: 'click' }],
  [
    'event://P?b=2&a=1&flag?x=9/buttonOk/click',
    { rootType: 'P', context: { b: '2', a: '1' }, varname: 'buttonOk' },
  ],
])('%s is read', (url, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const handler = ViewEventHandler.fromUrl(url);
  // Only the fields named in the row are compared.
  if (expected) expect(handler).toMatchObject(expected);
  else expect(handler).toBeUndefined();
});

test('an address is written with its conditions in order, those without a value left out', () => {
  // Keys are sorted, so b=2&a=1 becomes a=1&b=2, and c disappears because it has no value.
  expect(ViewEventHandler.fromUrl('event://P?b=2&a=1&c/x/click')!.toUrl()).toBe('event://P?a=1&b=2/x/click');
  expect(ViewLocator.fromUrl('view://P?c/list/2')!.toUrl()).toBe('view://P/list/2');
});

test('events reach those who wait for just them, the latest first', () => {
  ViewManager.registerViewEvent('event://PanelPlain/open', note('open'));
  ViewManager.registerViewEvent('event://PanelPlain?page=2/open', note('page 2'));
  ViewManager.registerViewEvent('event://PanelPlain?title=商店/open', note('title'));
  ViewManager.registerViewEvent('event://PanelPlain?page=3/open', note('page 3'));
  ViewManager.registerViewEvent('event://PanelPlain//open', note('empty member'));
  open({ page: 2 });
  // Page 3 fails against the context's 2, and an empty member name is not the same as no member.
  // The other three run in reverse order of registration.
  expect(log).toEqual(['title', 'page 2', 'open']);
});

test('handlers may take each other away while they run, and go with their owners', () => {
  const url = 'event://PanelPlain/ping';
  const owner = { bCallerValid: true };
  const panel = open();
  ViewManager.registerViewEvent(url, note('first'), owner);
  ViewManager.registerViewEvent(url, note('second'), owner);
  // This one has no owner and runs first. It drops both owned handlers before their turn, and
  // "late" stays silent because the loop walks a copy taken at the start.
  ViewManager.registerViewEvent(url, () => {
    log.push('third');
    ViewManager.unregisterViewEvent(url, owner);
    ViewManager.registerViewEvent(url, note('late'), owner);
  });
  ViewManager.triggerViewEvent(panel, null, 'ping');
  expect(log).toEqual(['third']);

  // With the owner invalid, "late" is dropped uncalled, while "third" runs again and registers a
  // new "late". Hence the log is emptied and the address is then cleared for all callers.
  owner.bCallerValid = false;
  ViewManager.triggerViewEvent(panel, undefined, 'ping');
  owner.bCallerValid = true;
  log.length = 0;
  ViewManager.unregisterViewEvent(url);
  ViewManager.triggerViewEvent(panel, null, 'ping');
  expect(log).toEqual([]);
});

test('a locator finds live views, their members and the rows of their lists', () => {
  const [first, second] = [open({ id: 1 }), open({ id: 2 })];
  expect(ViewManager.findNode('view://PanelPlain')).toBe(first.node);
  expect(ViewManager.findAllMatchNodes('view://PanelPlain')).toEqual([first.node, second.node]);
  expect(ViewManager.findNode('view://PanelPlain?id=2/list/2')).toBe(second.list.getChildAt(2)!.node);
  // A step into a list that is no number counts as 0, so "last" gives the first row.
  expect(ViewManager.findNode('view://PanelPlain/list/last')).toBe(first.list.getChildAt(0)!.node);
  // A path that leads nowhere adds nothing to the result.
  expect(ViewManager.findNodes(['view://PanelPlain/nothing/here', 'view://PanelPlain/list'])).toEqual([
    first.list.node,
  ]);
  first.close(true);
  expect(ViewManager.findAllMatchNodes('view://PanelPlain')).toEqual([second.node]);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(ViewManager.findNode('PanelPlain')).toBeUndefined();
});
