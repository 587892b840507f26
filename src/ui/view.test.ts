import { expect, test } from 'vitest';
import { Panels } from '../config/Panels';
import { bound, own, view, withChildren } from './view';
import type { ViewManager } from './views/ViewManager';

class Text {
  text = '';
}
class Base {
  readonly context: object = {};
}
abstract class Shop extends withChildren(Base, { cc_buttonBuy: [Text, 'onClickBuy'] }) {}

@view
class CustomSample extends bound(Shop, 'ui://shop/CustomSample', { CC_nodeItem: own(() => Later) }) {
  onClickBuy(): void {}
}

class Later {
  amount = 1;
}

test("a view answers its name, its address, and its own and its base's children from one declaration", () => {
  const sample = new CustomSample() as any;
  expect((CustomSample as any).VIEW_NAME).toBe('CustomSample');
  expect(sample._getResourceName()).toBe('ui://shop/CustomSample');
  expect(sample._getResourceBindingConfig()).toEqual([
    { key: 'cc_buttonBuy', field: 'buttonBuy', kind: Text, handler: 'onClickBuy' },
    { key: 'CC_nodeItem', field: 'nodeItem', kind: Later },
  ]);
});

/** Never run: the type check fails once one of these slips compiles. */
function slips(views: typeof ViewManager, sample: CustomSample): unknown[] {
  // @ts-expect-error the handler that the base names is missing
  @view
  class CustomDeaf extends bound(Shop, 'ui://shop/CustomDeaf') {}

  // @ts-expect-error the panel reads a context that its openers do not know of
  @view
  class PanelTimeout extends bound(Base, 'ui://base/PanelTimeout') {
    declare context: { seconds: number };
  }

  return [
    CustomDeaf,
    PanelTimeout,
    // @ts-expect-error a child of another kind
    sample.nodeItem.text,
    // @ts-expect-error the context is missing
    views.openPanel(Panels.PanelEntryDesc),
    // @ts-expect-error a field of another type
    views.openPanel(Panels.PanelEntryDesc, { entryId: 1 }),
    // @ts-expect-error a misspelt field
    views.openPanel(Panels.PanelPrompt, { contnet: '' }),
    // @ts-expect-error the panel takes none
    views.openPanel(Panels.PanelTimeout, { seconds: 1 }),
  ];
}
void slips;
