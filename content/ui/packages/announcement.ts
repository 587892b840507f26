/*
 * Lays out announcements in two forms: a dialog with a strip of title tabs over one article, and a
 * separate item that puts a gold title above a list of text lines. The pictures come from 'base',
 * hence the dependency.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { article, DIALOG_WIDTH, dialog, heading, label, picture, strip, widget } from '../kit';
import { layers, padded, when } from '../layout';
import { centred, richText } from '../placed';
import { COLOR } from '../skin';

/**
 * The plain tab is drawn on both pages of CC_ctrlBSelect; page 1 lays the lit picture over it and
 * turns the title dark to suit. In CustomAnnouncementItem the list does not scroll, and its box of
 * 50 holds just one row of 40, so longer text needs the list and the item to be made taller.
 */
const announcement: PackageForm = {
  name: 'announcement',
  dependencies: ['base'],
  items: [
    widget(
      {
        name: 'CustomAnnouncementTitle',
        width: 180,
        height: 76,
        controllers: { CC_ctrlBSelect: ['0', '1'] },
      },
      layers([
        picture('ui://base/tab'),
        when('CC_ctrlBSelect', '1', picture('ui://base/tabOn')),
        padded(
          label('CC_labelTitle', '', {
            bold: true,
            height: 76,
            color: COLOR.soft,
            gears: { color: { by: 'CC_ctrlBSelect', pages: { 1: COLOR.dark } } },
          }),
          10,
          0,
        ),
      ]),
    ),
    dialog({ name: 'PanelAnnounceMent', title: '公告', close: 'CC_buttonClose' }, [
      strip('CC_listTitles', 'ui://announcement/CustomAnnouncementTitle', 76),
      heading('CC_labelTitle', '', { fontSize: 32 }),
      article('CC_labelContent', '', { height: 560 }),
    ]),
    {
      name: 'CustomAnnouncementItemLabel',
      size: [DIALOG_WIDTH, 40],
      children: [richText('CC_labelDesc', '', [0, 0, DIALOG_WIDTH, 40], { outline: [COLOR.ink, 2] })],
    },
    {
      name: 'CustomAnnouncementItem',
      size: [DIALOG_WIDTH, 140],
      children: [
        centred('CC_labelTitle', '', [0, 14, DIALOG_WIDTH, 52], {
          fontSize: 32,
          bold: true,
          color: COLOR.gold,
        }),
        {
          name: 'CC_list',
          kind: 'list',
          row: 'ui://announcement/CustomAnnouncementItemLabel',
          box: [0, 80, DIALOG_WIDTH, 50],
          scroll: 'none',
        },
      ],
    },
  ],
};
export default announcement;
