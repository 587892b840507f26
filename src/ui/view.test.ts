import { expect, test } from 'vitest';
import { own, view } from './view';

class Text {
  text = '';
}

@view('ui://shop/PanelSample', {
  CC_labelName: Text,
  cc_buttonBuy: [Text, 'onClickBuy'],
  CC_nodeItem: own(() => Later),
})
class PanelSample {
  declare labelName: Text;
  declare buttonBuy: Text;
  declare nodeItem: Later;
  onClickBuy() {}
}

class Later {
  amount = 1;
}

// @ts-expect-error a field of another kind
@view('ui://shop/PanelWrong', { CC_labelName: Text })
class PanelWrong {
  declare labelName: Later;
}

test('a view answers its name, address and children from one declaration', () => {
  const sample = new PanelSample() as any;
  expect((PanelSample as any).VIEW_NAME).toBe('PanelSample');
  expect(sample._getResourceName()).toBe('ui://shop/PanelSample');
  expect(sample._getResourceBindingConfig()).toEqual([
    { key: 'CC_labelName', field: 'labelName', kind: Text, handler: undefined },
    { key: 'cc_buttonBuy', field: 'buttonBuy', kind: Text, handler: 'onClickBuy' },
    { key: 'CC_nodeItem', field: 'nodeItem', kind: Later, handler: undefined },
  ]);
  expect((PanelWrong as any).VIEW_NAME).toBe('PanelWrong');
});
