/*
 * Pairs a panel class with the package form it is built from. The names given to `bound` are those
 * of the form's controller and children, so a rename has to be made in both. When its resources
 * have loaded, the panel fills its list and text and attaches listeners, which push lines to the
 * `heard` array from its context; the test reads what happened from there.
 */
import { GButton } from '../../src/platform/toolkit/GButton';
import { GComponent } from '../../src/platform/toolkit/GComponent';
import { GController } from '../../src/platform/toolkit/GController';
import type { PackageForm } from '../../src/platform/toolkit/PackageForm';
import { GEvent } from '../../src/ui/controls/GEvent';
import { GRichTextField } from '../../src/ui/controls/GRichTextField';
import { GTextInput } from '../../src/ui/controls/GTextInput';
import { bound, listOf, view } from '../../src/ui/view';
import { PanelBase } from '../../src/ui/views/PanelBase';

/** Notes what happens to it, one line each. The tests use this panel without a screen and in the browser. */
@view
export class PanelSample extends bound(PanelBase, 'ui://sample/PanelSample', {
  CC_ctrlPage: GController,
  CC_list: listOf(() => GComponent),
  CC_desc: GRichTextField,
  CC_input: GTextInput,
  CC_buttonOk: [GButton, 'onClickOk'],
}) {
  /**
   * `declare` narrows the type without creating a field, so it cannot overwrite a context set by
   * the base class.
   */
  declare context: { heard: string[] };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { list, desc, input } = this;
    const { heard } = this.context;
    this.ctrlPage.selectedPage = 'second';
    list.itemRenderer = (index, row: GComponent) => {
      row.getChild('title')!.text = `行${index}`;
    };
    // Set after the renderer, which fills the rows. The form's list is virtual: rows of 60 with
    // gaps of 10 in a height of 300 show about five of the hundred at a time.
    list.numItems = 100;
    list.on(GEvent.CLICK_ITEM, (row: GComponent) => heard.push(row.getChild('title')!.text!));
    desc.text = '一二三四五六七';
    // Height divided by the height of one line gives the number of lines. With characters 20 wide,
    // five fit into the box of 100, so seven make two lines.
    heard.push(`${desc.height / (desc.fontSize + desc.leading)}行字`);
    input.on(GEvent.TEXT_CHANGE, () => {
      // Written back before it is noted, so `heard` gets the text without the line break.
      input.text = input.text.replace('\n', '');
      heard.push(`写 ${input.text}`);
    });
  }
  /**
   * Bound by its name as a string in the list above, so a rename must change both.
   */
  onClickOk(): void {
    this.close();
  }
}

/** One of everything that panels are made of. */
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
