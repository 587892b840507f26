import { button, COLOR, centred, dialog, image, richText, WITH_BAR } from '../../../content/ui/kit';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';

const WORDS = '面对<u>mo_wu</u>时威力更大：命中后有几率使敌人[color=#ff7a66]灼烧[/color]，持续三秒。';
const LONG_TEXT = [
  WORDS,
  '<i>up</i>[b]暴击[/b]伤害提高 [color=#8fe388]25%[/color]（与【烈焰之心】叠加），<outline width=2 color=#7a1f1f>击杀首领</outline>后 Combo 不会中断。',
  ...Array.from(
    { length: 7 },
    (_, i) => `第${i + 1}层：每前进一个房间，敌人的生命与攻击都会提高，掉落的装备也会更好。`,
  ),
  '读到这里的勇者，可以学会<u>tou_zhi</u>。',
].join('\n');

const place = (i: number): NonNullable<ChildForm['box']> => [
  60 + (i % 2) * 310,
  560 + Math.floor(i / 2) * 110,
  290,
  88,
];
const bar = (color: string, i: number): ChildForm => ({
  src: `ui://base/Bar${color}`,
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
            button('CC_buttonPrompt', '提示框', place(0)),
            button('CC_buttonDialog', '对话框', place(1), 'Dark'),
            button('CC_buttonTips', '飘字', place(2), 'Green'),
            button('CC_buttonPower', '战力变化', place(3), 'Red'),
            button('CC_buttonGuide', '新手引导', place(4)),
            button('CC_buttonPlain', '未画的界面', place(5), 'Dark'),
            button('CC_buttonPicker', '选择', place(6), 'Dark'),
            button('grey', '尚未开放', place(7), 'Gold', { greyed: true }),
            ...['Gold', 'Red', 'Green', 'Blue'].map(bar),
          ],
        },
      ],
    },
    {
      name: 'LongText',
      size: [554, 500],
      scroll: WITH_BAR,
      children: [richText('text', LONG_TEXT, [0, 0, 540, 40])],
    },
    dialog({
      name: 'PanelDemoDialog',
      title: '玩法说明',
      size: [640, 760],
      children: [
        { src: 'ui://demo/LongText', box: [50, 76, 554, 500] },
        { name: 'CC_buttonClose', src: 'ui://base/ButtonClose', box: [586, -20, 72, 72] },
        centred('note', '点击带下划线的词条', [50, 590, 540, 36], { fontSize: 22, color: COLOR.soft }),
        button('CC_buttonPrompt', '再问一句', [210, 640, 220, 84]),
      ],
    }),
  ],
};
