import type { PackageForm } from '../../platform/toolkit/PackageForm';

/** One of everything that panels are made of; the tests open it without a screen and in the browser. */
export const SAMPLE_PANEL: PackageForm = {
  name: 'sample',
  items: [
    {
      name: 'PanelSample',
      size: [600, 800],
      controllers: { CC_ctrlPage: ['first', 'second'] },
      transitions: {
        in: { tracks: [{ prop: 'alpha', from: 0, to: 1, for: 0.3 }], labels: { moveOver: 0.2 } },
        idle: { length: 0.1, times: -1 },
        empty: {},
      },
      children: [
        { name: 'back', kind: 'graph', box: [0, 0, 600, 800], fill: '#223344', follow: 'fill' },
        {
          name: 'CC_labelName',
          kind: 'text',
          text: '名字',
          box: [20, 20],
          gears: {
            show: ['CC_ctrlPage', 'second'],
            text: { by: 'CC_ctrlPage', pages: { second: '第二页' } },
          },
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
        { name: 'CC_input', kind: 'input', box: [50, 500, 300, 40] },
      ],
    },
    { name: 'Row', size: [500, 60], children: [{ name: 'title', kind: 'text', box: [0, 0, 400, 60] }] },
  ],
};
