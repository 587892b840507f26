/*
 * Describes the firing range: a damage meter, editors for attributes, props and entries, tool
 * panels with presets and keys, and panels that place monsters or hand out equipment. Small
 * helpers build the repeated buttons, lists and rows, and the four groups of components are joined
 * in one package at the end. Most panels pair a list called CC_list with a row widget found by
 * address. A controller on the row marks it as chosen and swaps its add and remove keys.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL } from '../itemCells';
import {
  type ButtonLook,
  button,
  card,
  cellWidth,
  checkBox,
  choice,
  DIALOG_WIDTH,
  dialog,
  grid,
  icon,
  input,
  itemGrid,
  LEFT,
  label,
  list,
  note,
  nothing,
  part,
  picture,
  section,
  stat,
  well,
  widget,
} from '../kit';
import {
  at,
  byPage,
  column,
  group,
  layers,
  OFF_ON,
  type Piece,
  padded,
  row,
  sized,
  space,
  table,
  when,
  withController,
} from '../layout';
import { COLOR } from '../skin';
import { meterCard } from '../trainingKit';

const own = (name: string): string => `ui://firingRange/${name}`;
const FLAG = ['false', 'true'];
/**
 * Names are case sensitive. PanelFiringRange gives its close button a capital CC_ instead of using
 * this constant, so the two can't be looked up alike.
 */
const CLOSE = 'cc_buttonClose';
const LIST_HEIGHT = 680;

/**
 * The look is spread last, so a caller can change any default; the key binding row widens the
 * button to 220 this way.
 */
const small = (name: string, words: string, look: ButtonLook = {}): Piece =>
  button(name, words, { key: 'Dark', width: 120, height: 64, fontSize: 26, ...look });
/**
 * Three of these take 3 * 178 = 534 before the gaps, sized for rows and tables of three.
 */
const third = (name: string, words: string, key: ButtonLook['key'] = 'Dark'): Piece =>
  button(name, words, { key, width: 178, height: 80, fontSize: 28 });
/**
 * The names stay the same whatever the caption says: in PanelFiringMonster the save button reads
 * 放置 but is still cc_buttonSave.
 */
const resetAndSave = (save = '保存'): Piece =>
  row([button('cc_buttonReset', '重置', { key: 'Dark' }), button('cc_buttonSave', save)]);
/**
 * The row's name must match a widget of this package. Panels with more beneath the list pass a
 * smaller height, such as 512 for the monster entries.
 */
const rowsOf = (name: string, height = LIST_HEIGHT): Piece => list('CC_list', own(name), { height, gap: 8 });
const listRow = (name: string, inner: Piece) => widget({ name, width: DIALOG_WIDTH }, inner);
/**
 * The outer size sets the width to 140, which leaves room for a name, a value and a key in the
 * same row.
 */
const numberInput = (name: string, prompt: string): Piece =>
  sized(input(name, prompt, { height: 44, fontSize: 26 }), { width: 140 });

// ---- the meter ----

const METER_WIDTH = 320;
/**
 * Built once and placed by at below, in a box as wide as METER_WIDTH.
 */
const meterFigures = meterCard(stat('连击', 'CC_labelComboCount'));

/**
 * The figures end at 130 + 147 = 277 and the watched attributes begin at 284. Their list is 36
 * high, the height of one row. The key starts at 320 + 24 = 344, which is 8 beyond the meter's
 * right edge at 336. The component isn't opaque, so touches on its empty parts pass to what lies
 * below.
 */
const meter = [
  {
    name: 'CustomFiringRangeInfo',
    size: [720, 340] as [number, number],
    opaque: false,
    children: [
      ...at([16, 130, METER_WIDTH, 147], meterFigures),
      ...at([METER_WIDTH + 24, 130, 120, 64], small('CC_buttonAttr', '属性')),
      ...at(
        [16, 284, METER_WIDTH, 36],
        list('CC_attributeList', own('CustomFiringAttributeShow'), { gap: 0 }),
      ),
    ],
  },
  widget(
    { name: 'CustomFiringAttributeShow', width: METER_WIDTH, height: 36 },
    layers(
      [
        picture('ui://base/veil'),
        padded(
          row(
            [
              icon('CC_loaderIcon', 28),
              label('CC_labelName', '', { ...LEFT, fontSize: 22 }),
              label('CC_labelValue', '', { align: 'right', fontSize: 22, bold: true, width: 110 }),
            ],
            { gap: 4 },
          ),
          12,
          0,
        ),
      ],
      { width: undefined, height: undefined },
    ),
  ),
];

// ---- the four editors ----

const chosen = (cells: readonly Piece[]): Piece =>
  withController('CC_ctrlActive', FLAG, choice('CC_ctrlActive', 'true', row(cells, { gap: 10 })));
/**
 * Reads CC_ctrlActive, which chosen declares, so use it inside a chosen row. The two keys have
 * different names and share one place, so adding and removing are separate handlers.
 */
const addOrDelete = (add: string, remove: string): Piece =>
  byPage('CC_ctrlActive', {
    false: small('CC_buttonAdd', add, { key: 'Green' }),
    true: small('CC_buttonDelete', remove, { key: 'Red' }),
  });
/**
 * The empty box stays visible and the tick is laid over it on page 'true'. The names CC_add and
 * CC_delete follow that: the box is what one touches to add, the tick to remove.
 */
const tick = layers([
  picture('ui://base/well', { name: 'CC_add', width: 48, height: 48 }),
  when('CC_ctrlActive', 'true', picture('ui://base/tick', { name: 'CC_delete', width: 40, height: 40 })),
]);
/**
 * This piece and the next ones are used in several components, so a change here reaches all of
 * them.
 */
const entryName = label('CC_labelEntryName', '', LEFT);
const presentValue = label('CC_labelValue', '', { width: 90, align: 'right', color: COLOR.soft });
const search = input('CC_labelSearch', '按名称搜索');

/**
 * Panels and their rows stand in pairs, linked by the row's name. Attribute rows replace a base
 * value, with percentages entered as decimals, whereas the monster rows ask for layers to apply,
 * with one layer as the prompt.
 */
const editors = [
  dialog({ name: 'PanelFiringAttribute', title: '属性', close: CLOSE }, [
    note('', '填入的数值替换基础值，百分比请填小数'),
    rowsOf('CustomFiringAttribute'),
    resetAndSave(),
  ]),
  listRow(
    'CustomFiringAttribute',
    chosen([
      label('CC_labelName', '', LEFT),
      presentValue,
      numberInput('CC_labelChange', '不替换'),
      addOrDelete('监视', '取消'),
    ]),
  ),
  dialog({ name: 'PanelFiringProp', title: '道具', close: CLOSE }, [
    rowsOf('CustomFiringPropItem'),
    resetAndSave(),
  ]),
  listRow(
    'CustomFiringPropItem',
    chosen([entryName, small('CC_buttonQuality', ''), addOrDelete('携带', '卸下')]),
  ),
  dialog({ name: 'PanelEntryDebug', title: '词条', close: CLOSE }, [
    search,
    rowsOf('CustomEntryItem'),
    resetAndSave(),
  ]),
  listRow('CustomEntryItem', chosen([tick, entryName])),
  dialog({ name: 'PanelFiringMonsterEntryDebug', title: '异常状态', close: CLOSE }, [
    search,
    rowsOf('CustomMonsterEntryItem', 512),
    row([
      third('cc_buttonDelete', '击杀', 'Red'),
      third('cc_buttonReset', '重置'),
      third('cc_buttonSave', '施加', 'Gold'),
    ]),
  ]),
  listRow(
    'CustomMonsterEntryItem',
    chosen([tick, entryName, presentValue, numberInput('CC_labelChange', '加1层')]),
  ),
];

// ---- tools, presets and keys ----

const mark = (controller: string, words: string, color: string): Piece =>
  byPage(controller, { 0: null, 1: note('', words, { color, bold: true, width: 26 * words.length }) });

/**
 * The boxes captioned as invincible for the role and the monsters are driven by controllers whose
 * names say Invisible; the captions tell what the player sees. In a preset row, page '1' of
 * CC_ctrlBUsing both highlights the row and shows its mark. Marks are 26 wide per character, so
 * 使用中 takes 78 and 默认 takes 52.
 */
const tools = [
  dialog({ name: 'PanelFiringRange', title: '靶场工具', close: 'CC_buttonClose' }, [
    section('角色'),
    table(3, [
      third('cc_equip', '装备'),
      third('cc_prop', '道具'),
      third('cc_entry', '词条'),
      third('cc_talent', '天赋'),
      third('cc_keyBindingSetting', '按键'),
    ]),
    section('怪物'),
    row([button('cc_monster', '放置怪物'), button('cc_clearMonster', '清空怪物', { key: 'Red' })]),
    section('显示范围'),
    row([
      third('cc_drawRole', '角色'),
      third('cc_drawMonster', '怪物'),
      third('cc_drawCollider', '攻击判定'),
    ]),
    card(
      row(
        [
          checkBox('cc_roleInvincible', 'CC_ctrlRoleInvisible', '角色无敌'),
          checkBox('cc_monsterInvincible', 'CC_ctrlMonsterInvisible', '怪物无敌'),
        ],
        { gap: 64 },
      ),
    ),
  ]),
  dialog({ name: 'PanelFiringPreset', title: '预设', close: CLOSE }, [
    rowsOf('CustomFiringPreset', 620),
    row([button('cc_buttonSaveNew', '另存为新预设', { key: 'Dark' }), button('cc_buttonSave', '保存')]),
  ]),
  listRow(
    'CustomFiringPreset',
    choice(
      'CC_ctrlBUsing',
      '1',
      column(
        [
          row([
            label('CC_labelName', '', { ...LEFT, bold: true, markup: false }),
            mark('CC_ctrlBUsing', '使用中', COLOR.green),
            mark('CC_ctrlBDefault', '默认', COLOR.gold),
          ]),
          row([
            space(),
            small('CC_buttonDelete', '删除', { key: 'Red' }),
            small('CC_buttonChangeName', '改名'),
            small('CC_buttonUse', '使用', { key: 'Green' }),
          ]),
        ],
        { gap: 8 },
      ),
    ),
  ),
  dialog({ name: 'PanelFiringChangeName', title: '预设改名', close: CLOSE }, [
    stat('原名称', 'CC_labelOldName'),
    input('CC_labelNewName', '输入新名称'),
    button('cc_buttonSave', '保存'),
  ]),
  dialog({ name: 'PanelKeyBindingSetting', title: '按键设置', close: CLOSE }, [
    rowsOf('CustomKeyBindingItem'),
    resetAndSave(),
  ]),
  listRow(
    'CustomKeyBindingItem',
    card(
      row([
        label('CC_labelKeyName', '', LEFT),
        label('CC_labelKeyValue', '', { width: 100, bold: true, color: COLOR.gold }),
        small('CC_buttonChange', '', { width: 220, fontSize: 24 }),
      ]),
    ),
  ),
];

// ---- monsters and equipment ----

const PREVIEW: [number, number] = [cellWidth(3, DIALOG_WIDTH), 236];
/**
 * The value label and the button get separate names because the button opens the choice and the
 * label shows its result.
 */
const picked = (caption: string, name: string, buttonName: string): Piece =>
  card(
    row([
      label('', caption, { ...LEFT, width: 120, color: COLOR.soft }),
      label(name, '', { align: 'right', bold: true }),
      small(buttonName, '选择'),
    ]),
  );

/**
 * In the monster cell CC_nodeRoot has size 0: it marks a point beneath a space 164 high, with the
 * name 5 further down. The same widget serves as the single preview and as a grid cell, hence the
 * shared PREVIEW size. Numbered names tie the parts together: entry 3 is the group CC_nodeEntry3
 * with CC_labelEntryId3 and CC_buttonEntryId3, so a whole line can be addressed at once.
 */
const makers = [
  dialog({ name: 'PanelFiringMonster', title: '放置怪物', close: CLOSE }, [
    row(
      [
        part('CC_customMonster', own('CustomFiringMonsterItem'), PREVIEW),
        third('CC_buttonSelectPrefab', '更换外形'),
      ],
      { gap: 48 },
    ),
    picked('数值关卡', 'CC_labelStageId', 'CC_buttonSelectStage'),
    picked('怪物id', 'CC_labelMonsterId', 'CC_buttonSelectMonsterId'),
    resetAndSave('放置'),
  ]),
  dialog({ name: 'PanelFiringMonsterSelectPrefab', title: '怪物外形', close: CLOSE }, [
    grid('CC_list', own('CustomFiringMonsterItem'), { height: 820 }),
    button('cc_buttonSave', '确定'),
  ]),
  widget(
    { name: 'CustomFiringMonsterItem', width: PREVIEW[0], controllers: { CC_ctrlBSelect: OFF_ON } },
    choice(
      'CC_ctrlBSelect',
      '1',
      column(
        [
          sized(space(), { height: 164 }),
          icon('CC_nodeRoot', 0),
          space(5),
          note('CC_labelName', '', { color: COLOR.text }),
        ],
        { gap: 0, width: PREVIEW[0] - 40 },
      ),
    ),
  ),
  dialog({ name: 'PanelFiringEquipment', title: '装备', close: CLOSE }, [
    table(
      4,
      [1, 2, 3, 4, 5, 6, 7, 8].map((n) =>
        part(`CC_nodePart${n}`, 'ui://mainRole/CustomWearEquipment', [CELL, CELL]),
      ),
      { gap: 8 },
    ),
    well(
      layers([
        itemGrid('CC_listItems', 3),
        byPage('CC_ctrlBShowTip', { false: null, true: note('', '点击上方的部位', { width: 420 }) }),
        byPage('CC_ctrlNoEquip', { false: null, true: nothing('', '背包里没有这个部位的装备') }),
      ]),
    ),
    row([
      third('cc_buttonUnWear', '全部卸下', 'Red'),
      third('cc_buttonAdd', '添加装备'),
      third('cc_buttonSave', '保存', 'Gold'),
    ]),
  ]),
  dialog({ name: 'PanelFiringAddEquipment', title: '添加装备', close: CLOSE }, [
    card(row([label('', '件数', { ...LEFT, color: COLOR.soft }), numberInput('CC_labelAddNum', '1')])),
    picked('词条数量', 'CC_labelEntryRange', 'CC_buttonSelectEntryNum'),
    well(
      column(
        [1, 2, 3, 4, 5].map((n) =>
          group(`CC_nodeEntry${n}`, picked(`词条${n}`, `CC_labelEntryId${n}`, `CC_buttonEntryId${n}`)),
        ),
        { gap: 8 },
      ),
    ),
    row([button('cc_buttonSkip', '随机词条', { key: 'Dark' }), button('cc_buttonAdd', '添加')]),
  ]),
];

/**
 * The eight equipment slots use a widget of the mainRole package, so that dependency has to stay.
 */
const firingRange: PackageForm = {
  name: 'firingRange',
  dependencies: ['mainRole'],
  items: [...meter, ...editors, ...tools, ...makers],
};
export default firingRange;
