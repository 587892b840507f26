/*
 * Describes the demo package as data: one full-size panel of buttons and bars, and one dialog with
 * a long text. Positions are in units of the 720 × 1280 panel, and the helpers place and bar turn
 * an index into a box. Names that begin with CC_ are what the panel classes bind to.
 */
import { article, button, dialog, note } from '../../../content/ui/kit';
import { at, type Box } from '../../../content/ui/layout';
import { centred, image, richText } from '../../../content/ui/placed';
import { COLOR } from '../../../content/ui/skin';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';

const WORDS = '面对<u>mo_wu</u>时威力更大：命中后有几率使敌人[color=#ff7a66]灼烧[/color]，持续三秒。';
/**
 * Ten lines: one with markup, a second with more kinds of it, seven numbered ones, and a last one
 * with an underlined entry, to be reached at the end of the article.
 */
const LONG_TEXT = [
  WORDS,
  '<i>up</i>[b]暴击[/b]伤害提高 [color=#8fe388]25%[/color]（与【烈焰之心】叠加），<outline width=2 color=#7a1f1f>击杀首领</outline>后 Combo 不会中断。',
  ...Array.from(
    { length: 7 },
    (_, i) => `第${i + 1}层：每前进一个房间，敌人的生命与攻击都会提高，掉落的装备也会更好。`,
  ),
  '读到这里的勇者，可以学会<u>hu_dun</u>。',
].join('\n');

/**
 * Two columns, filled row by row. Index 3 gives x = 60 + 310 = 370 and y = 560 + 110 = 670.
 */
const place = (i: number): Box => [60 + (i % 2) * 310, 560 + Math.floor(i / 2) * 110, 290, 88];
/**
 * Bars are 44 apart and lose 20 each: index 2 lies at y = 1108 with the value 40. The first, at
 * 1020, starts below the last button row, which ends at 978.
 */
const bar = (color: string, i: number): ChildForm => ({
  src: `ui://base/Bar${color}Percent`,
  box: [60, 1020 + i * 44, 600, 32],
  value: 80 - i * 20,
});

export const DEMO: PackageForm = {
  name: 'demo',
  items: [
    {
      name: 'PanelDemo',
      size: [720, 1280],
      children: [
        { kind: 'graph', fill: '#3b2a48', box: [0, 0, 720, 1280], follow: 'fill' },
        {
          box: [0, 0, 720, 1280],
          follow: 'center',
          children: [
            image('frame', [40, 120, 640, 260]),
            centred('title', '界面框架', [60, 150, 600, 60], { fontSize: 44, bold: true, color: COLOR.gold }),
            richText('words', `${WORDS}${WORDS}`, [70, 230, 580, 40]),
            ...at(place(0), button('CC_buttonPrompt', '提示框')),
            ...at(place(1), button('CC_buttonDialog', '对话框', { key: 'Dark' })),
            ...at(place(2), button('CC_buttonTips', '飘字', { key: 'Green' })),
            ...at(place(3), button('CC_buttonPower', '战力变化', { key: 'Red' })),
            ...at(place(4), button('CC_buttonGuide', '新手引导')),
            ...at(place(6), button('CC_buttonPicker', '选择', { key: 'Dark' })),
            ...at(place(7), button('grey', '尚未开放', { greyed: true })),
            ...['Gold', 'Red', 'Green', 'Blue'].map(bar),
          ],
        },
      ],
    },
    dialog({ name: 'PanelDemoDialog', title: '玩法说明', close: 'CC_buttonClose' }, [
      article('text', LONG_TEXT, { height: 530 }),
      note('note', '点击带下划线的词条'),
      button('CC_buttonPrompt', '再问一句'),
    ]),
  ],
};
