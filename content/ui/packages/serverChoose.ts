/*
 * Describes the server dialog as data: a strip at the top, a list of servers below it, and a
 * confirm button. Both item kinds mark their selection through a CC_ctrlBSelect of their own. The
 * load of a server is one of four pages of CC_ctrlState, each built by the same helper.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, choice, dialog, LEFT, label, list, note, picture, strip, well, widget } from '../kit';
import { byPage, layers, node, OFF_ON, row, when, withController } from '../layout';
import { COLOR } from '../skin';

/**
 * Dot and word take the same colour, so a load state reads as one sign. The fixed width of 56
 * keeps the dots of different rows in line, whichever word is shown.
 */
const state = (words: string, color: string) =>
  row(
    [
      picture('ui://base/dot', { width: 18, height: 18, color }),
      note('', words, { ...LEFT, width: 56, color }),
    ],
    { gap: 8 },
  );

/**
 * The strip is 76 high to match CustomServerChoose1Item. There, page 1 of CC_ctrlBRecommend turns
 * the name dark, while the soft colour set on the label serves the other page. Page 0 of
 * CC_ctrlBCanEnter only fades the confirm button to half; that gear says nothing about touches.
 */
const serverChoose: PackageForm = {
  name: 'serverChoose',
  items: [
    widget(
      {
        name: 'CustomServerChoose1Item',
        width: 276,
        height: 76,
        controllers: { CC_ctrlBSelect: OFF_ON, CC_ctrlBRecommend: OFF_ON },
      },
      layers([
        picture('ui://base/tab'),
        when('CC_ctrlBSelect', '1', picture('ui://base/tabOn')),
        label('CC_labelName', '', {
          bold: true,
          height: 76,
          color: COLOR.soft,
          gears: { color: { by: 'CC_ctrlBRecommend', pages: { 1: COLOR.dark } } },
        }),
      ]),
    ),
    widget(
      {
        name: 'CustomServerChoose2Item',
        width: 536,
        controllers: { CC_ctrlBSelect: OFF_ON, CC_ctrlBCur: OFF_ON },
      },
      choice(
        'CC_ctrlBSelect',
        '1',
        row([
          label('CC_labelNumber', '', { width: 76, color: COLOR.gold, bold: true }),
          label('CC_labelName', '', { ...LEFT, fontSize: 30, bold: true, height: 56 }),
          when('CC_ctrlBCur', '1', note('', '当前', { width: 64, color: COLOR.gold })),
          byPage('CC_ctrlState', {
            0: state('流畅', COLOR.green),
            1: state('繁忙', COLOR.gold),
            2: state('爆满', COLOR.red),
            3: state('维护', COLOR.soft),
          }),
        ]),
      ),
    ),
    dialog({ name: 'PanelServerChoose', title: '选择服务器', hint: true }, [
      strip('CC_list1', 'ui://serverChoose/CustomServerChoose1Item', 76),
      well(list('CC_list2', 'ui://serverChoose/CustomServerChoose2Item', { height: 440 })),
      note('', '各服务器的角色与进度互不相通'),
      withController(
        'CC_ctrlBCanEnter',
        OFF_ON,
        node('', button('CC_buttonEnter', '确定'), {
          gears: { look: { by: 'CC_ctrlBCanEnter', pages: { 0: { alpha: 0.5 } } } },
        }),
      ),
    ]),
  ],
};
export default serverChoose;
