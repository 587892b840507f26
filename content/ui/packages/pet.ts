/*
 * Builds the pet package: a main page and the dialogs for looking at a pet, raising its stars,
 * choosing material, releasing pets and learning skills. Small local helpers make the parts that
 * recur, and the form below joins them with the shared pet pieces. What changes at run time hangs
 * on named controllers, whose pages show, hide or restyle parts, and on named nodes that are laid
 * out here with empty or starting content. The dialogs with a portrait share one wrapper, which
 * adds the skill tip.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { LIMIT_LIST } from '../equipmentSizes';
import { CELL } from '../itemCells';
import {
  button,
  card,
  costs,
  dialog,
  framedIcon,
  glyph,
  grid,
  ifEmpty,
  itemStrip,
  LEFT,
  label,
  note,
  nothing,
  page,
  picture,
  progress,
  richLabel,
  SMALL,
  section,
  stamp,
  well,
} from '../kit';
import { byPage, column, layers, node, type Piece, row, space, when, withController } from '../layout';
import {
  ascendedStamp,
  ascensionSkill,
  emptySlot,
  floating,
  PET_CELL,
  petCell,
  portrait,
  skillSlots,
  talentCard,
  withSkillTip,
} from '../petKit';
import { COLOR } from '../skin';

const BESIDE_FIGURE = 224;
/**
 * Sized for the four keys of the main page's foot: 4 * 132 plus three gaps of 10 makes 558 units,
 * so a fifth key or a wider one has to be weighed against the page width.
 */
const FOOT_KEY = { width: 132, height: 84, fontSize: 30 };
/**
 * Without "as const" the type of key would widen from 'Dark' to string. The three filter keys of
 * the release dialog pass this object as it is.
 */
const LIMIT_KEY = { key: 'Dark', width: 184, height: 72, fontSize: 24 } as const;
/**
 * Its pages count the filled material slots: none on 0, the first on 1, both on 2.
 */
const MATERIALS = 'CC_materialAmountCtrl';

/**
 * Four cells wide with gaps of 8 and none after the last. A fractional line count leaves the last
 * visible row cut. If CELL were 100, the width would be 4 * 108 - 8 = 424, and 3.4 lines would
 * give Math.round(367.2) = 367.
 */
const petGrid = (lines: number): Piece =>
  grid('CC_listPets', PET_CELL, { width: 4 * (CELL + 8) - 8, height: Math.round(lines * (CELL + 8)) });

/**
 * The empty slot stays beneath, and the pet cell covers it only on the given pages. The star
 * dialog passes pages 1 and 2 for the first slot and page 2 alone for the second, so the slots
 * fill in order. The pages themselves are declared by the withController around that row.
 */
const material = (n: number, pages: string[]): Piece =>
  node(`CC_buttonAdd${n}`, layers([emptySlot(), when(MATERIALS, pages, petCell(`CC_nodeMaterial${n}`))]));

/**
 * The grade is both the visible text and part of the label's name: "SR" yields CC_labelSRRatio.
 * Changing the grade text therefore also renames the node that holds its percentage, which starts
 * at 0%.
 */
const odds = (grade: string, color: string): Piece =>
  column(
    [
      label('', grade, { color, bold: true, height: 36 }),
      label(`CC_label${grade}Ratio`, '0%', { height: 36 }),
    ],
    { gap: 0 },
  );

/**
 * The skill tip wraps the whole column, not a single piece, so the talent card and skill slots
 * inside share it. The select and release dialogs call dialog directly and get no such tip.
 */
const cardDialog = (name: string, title: string, pieces: Piece[]) =>
  dialog({ name, title, hint: true }, [withSkillTip(column(pieces, { gap: 14 }))]);

const pet: PackageForm = {
  name: 'pet',
  dependencies: ['mainRole'],
  items: [
    page(
      {
        name: 'PanelPetMain',
        title: '宠物',
        back: 'CC_buttonClose',
        foot: row(
          [
            button('CC_buttonRelease', '放生', { ...FOOT_KEY, key: 'Red' }),
            button('CC_buttonGe', '升格', { ...FOOT_KEY, key: 'Dark' }),
            button('CC_buttonSkillLearn', '技能', { ...FOOT_KEY, key: 'Dark' }),
            withController(
              'CC_bStarMax',
              ['0', '1'],
              button('CC_buttonUpStar', '升星', {
                ...FOOT_KEY,
                gears: {
                  text: { by: 'CC_bStarMax', pages: { 1: '满星' } },
                  look: { by: 'CC_bStarMax', pages: { 1: { greyed: true } } },
                },
              }),
            ),
          ],
          { gap: 10 },
        ),
      },
      [
        withSkillTip(
          column(
            [
              portrait(
                280,
                ascensionSkill(glyph('search', 40), '升格效果'),
                node(
                  'CC_buttonNodeGuide',
                  byPage('CC_bFollowing', {
                    0: button('CC_buttonFollow', '跟随', { key: 'Green', width: 200, height: 80 }),
                    1: stamp('跟随中'),
                  }),
                ),
              ),
              talentCard('CC_labelSkillName', 'CC_labelSkillDesc'),
              skillSlots(24),
              row([
                note('', '我的宠物', { ...LEFT, height: 32 }),
                note('CC_labelLimit', '', { align: 'right', height: 32 }),
              ]),
              well(grid('CC_listPets', 'ui://pet/CustomMainPetItem')),
            ],
            { gap: 10 },
          ),
        ),
      ],
    ),
    cardDialog('PanelPetInfo', '宠物', [
      portrait(BESIDE_FIGURE, when('CC_ctrlBGe', '1', ascensionSkill(space(0), '升格技能'))),
      talentCard('CC_labelTalentName', 'CC_labelTalentDesc'),
      skillSlots(14),
    ]),
    cardDialog('PanelPetStarUp', '升星', [
      portrait(BESIDE_FIGURE, node('CC_imageEvolveTip', stamp('即将进化'))),
      talentCard('CC_labelSkillName', 'CC_labelSkillDesc'),
      skillSlots(14),
      withController(
        MATERIALS,
        ['0', '1', '2'],
        row([
          material(1, ['1', '2']),
          layers([
            picture('ui://base/well', { alpha: 0.4 }),
            glyph('lock', 40, { alpha: 0.3 }),
            material(2, ['2']),
          ]),
          column(
            [
              label('CC_labelMaterialTip'),
              button('CC_buttonOneKeyAddMaterial', '一键添加', { ...SMALL, key: 'Dark' }),
            ],
            { gap: 8 },
          ),
        ]),
      ),
      row(
        [
          richLabel('CC_richTextSuccessRate', '', { ...LEFT, width: 272 }),
          note('', '祝福', { width: 52 }),
          progress('CC_progressBarBlessValue'),
        ],
        { gap: 8 },
      ),
      note('', '失败会消耗材料并积累祝福，祝福满时必定成功', { height: 28 }),
      costs('CC_nodeConsume'),
      button('CC_buttonStarUp', '升星'),
    ]),
    dialog({ name: 'PanelPetSelect', title: '选择材料', hint: true }, [
      richLabel('CC_labelTitle'),
      well(layers([petGrid(3.4), ifEmpty('CC_listPets', '没有同品级的其他宠物')])),
      note('', '跟随中或已锁定的宠物不能消耗'),
      button('CC_buttonSelect', '确定'),
    ]),
    dialog({ name: 'PanelPetRelease', title: '放生', hint: true }, [
      layers(
        [
          column([
            row(
              [
                button('CC_buttonLimitStar', '按星级选择', LIMIT_KEY),
                button('CC_buttonLimitQuality', '按品质选择', LIMIT_KEY),
                button('CC_buttonLimitTalent', '按天赋选择', LIMIT_KEY),
              ],
              { gap: 8 },
            ),
            well(
              layers([
                petGrid(3.3),
                byPage('CC_ctrlBHavePet', { 0: nothing('', '没有可放生的宠物'), 1: null }),
              ]),
            ),
            section('放生可得'),
            well(
              layers([
                itemStrip('CC_listMaterials'),
                byPage('CC_ctrlBHaveMaterial', {
                  0: note('', '点选要放生的宠物', { touchable: false }),
                  1: null,
                }),
              ]),
            ),
            button('CC_buttonRelease', '放生', { key: 'Red' }),
          ]),
          floating(LIMIT_LIST, {
            name: 'CC_nodeBreakSetting',
            src: 'ui://mainRole/CustomOneKeyBreakSetting',
          }),
        ],
        { width: undefined },
      ),
    ]),
    cardDialog('PanelPetSkillLearn', '学习技能', [
      portrait(BESIDE_FIGURE, ascendedStamp),
      skillSlots(14),
      note('', '技能槽学满后，随机替换一个未锁定的技能'),
      card(
        row([
          column(
            [
              framedIcon('CC_loaderKuang', 'CC_loaderIcon', 84),
              note('CC_labelAmount', '', { height: 30, width: 110 }),
            ],
            { gap: 0 },
          ),
          column(
            [
              note('', '技能品级概率', { height: 32 }),
              row([odds('R', COLOR.blue), odds('SR', '#d59bff'), odds('SSR', COLOR.gold)]),
            ],
            { gap: 4 },
          ),
        ]),
      ),
      costs('CC_nodeConsumeList'),
      button('CC_buttonLearn', '学习'),
    ]),
  ],
};
export default pet;
