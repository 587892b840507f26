/*
 * Builds a talent tree screen: a tree in a list, a card that describes the chosen talent, and a
 * foot with the action open to the player. The tree's ground, its lines, the talent sockets and
 * the level plates are separate components, so they can be created and placed one by one. The foot
 * depends on two controllers: CC_bSelfCtrl decides whether there are actions at all, and
 * CC_stateCtrl which of them.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  cost,
  picture as ground,
  heading,
  LEFT,
  label,
  list,
  note,
  page,
  paragraph,
  widget,
} from '../kit';
import { byPage, column, layers, row, space, when, withController } from '../layout';
import { imagesOf, picture, rect, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import { CENTRED, nightSky, talentSocket, treeGround, treeLine, treePictures } from '../treeKit';

const NAME = 'panelTalent';
/**
 * The middle of the trunk. Both trunk pictures are 16 wide and start 8 to its left, at 380.
 */
const TRUNK_X = 388;
const own = imagesOf(NAME);

/**
 * The dim and the lit trunk share one shape, so the lit one covers the other exactly wherever it
 * is drawn.
 */
export const sheet = sheetFor(NAME, {
  ...treePictures(COLOR.gold, '#b9792c'),
  ...nightSky('talentSky', ['#1b2a4a', '#20203c', COLOR.ink]),
  trunk: [picture(16, 32, rect([0, 0, 16, 32, 8], '#fff', 'fill-opacity="0.1"')), [0, 10, 0, 10]],
  trunkLit: [picture(16, 32, rect([0, 0, 16, 32, 8], '#e8b45c', 'fill-opacity="0.55"')), [0, 10, 0, 10]],
});

const STATES = ['learned', 'canLearn', 'canStraightLearn', 'canResetLearn', 'needConfirmPre', 'lock'];
/**
 * Pages left out of the gears keep the button's own look and text, so canLearn shows the plain
 * label in full colour.
 */
const learnButton = button('CC_buttonLearn', '学习', {
  gears: {
    text: {
      by: 'CC_stateCtrl',
      pages: {
        learned: '已学习',
        canStraightLearn: '学到这里',
        needConfirmPre: '先学前置',
        lock: '等级不足',
      },
    },
    look: {
      by: 'CC_stateCtrl',
      pages: { learned: { greyed: true }, needConfirmPre: { greyed: true }, lock: { greyed: true } },
    },
  },
});
/**
 * The learn button's pages are all the states but canResetLearn, so one of the two buttons shows
 * in each state and never both. A state added to STATES gets the learn button without further
 * change.
 */
const actions = withController(
  'CC_stateCtrl',
  STATES,
  row([
    space(),
    when('CC_stateCtrl', 'canResetLearn', cost('CC_nodeResetLearCost')),
    layers([
      when(
        'CC_stateCtrl',
        STATES.filter((state) => state !== 'canResetLearn'),
        learnButton,
      ),
      when('CC_stateCtrl', 'canResetLearn', button('CC_buttonLearnAd', '改学此路', { key: 'Red' })),
    ]),
  ]),
);

/**
 * The list has a single row, the whole tree. In it the lit trunk starts with height 0 at 360,
 * where the dim one ends (180 + 180), so nothing is lit until CC_imageLine is given a height. In
 * the talent item the name is 160 wide and starts at -16, which centres it on the 128 socket and
 * lets it overhang by 16 on both sides.
 */
const panelTalent: PackageForm = {
  name: NAME,
  items: [
    ...sheet.images,
    page(
      {
        name: 'PanelTalent',
        title: '天赋',
        back: 'CC_buttonBack',
        purses: ['CC_nodeEnergyBar'],
        scenery: `ui://${NAME}/sky`,
        foot: byPage('CC_bSelfCtrl', { true: actions, false: null }),
      },
      [
        list('CC_listTalent', `ui://${NAME}/CustomTalentMain`, { rows: [{}] }),
        card(
          column(
            [
              row(
                [
                  heading('CC_laberTalentName', '', { ...LEFT, fontSize: 32 }),
                  note('', '需要等级', { width: 104 }),
                  label('CC_laberNeedLevel', '', { width: 44, bold: true }),
                ],
                { gap: 4 },
              ),
              paragraph('CC_laberTalentDes', '', 3.5),
            ],
            { gap: 4 },
          ),
        ),
      ],
    ),
    treeGround('CustomTalentMain', TRUNK_X, 150, [
      own('trunk', [TRUNK_X - 8, 180, 16, 180], { follow: { top: 'top', bottom: 'bottom' } }),
      own('trunkLit', [TRUNK_X - 8, 360, 16, 0], { name: 'CC_imageLine' }),
      { name: 'CC_levelAnchor', box: [60, 0, 0, 0], children: [] },
    ]),
    treeLine(NAME, 'CustomTalentLine'),
    {
      name: 'CustomTalentItem',
      size: [128, 128],
      ...CENTRED,
      controllers: { CC_stateCtrl: ['lock', 'unlock', 'cursor', 'disable'] },
      children: [
        ...talentSocket(NAME, ['lock', 'disable']),
        image('lock', [42, 38, 44, 44], { gears: { show: ['CC_stateCtrl', 'lock'] } }),
        centred('CC_labelName', '', [-16, 112, 160, 38], {
          fontSize: 26,
          bold: true,
          outline: [COLOR.ink, 4],
        }),
      ],
    },
    widget(
      { name: 'CustomTalentLevelItem', width: 104, height: 52, ...CENTRED },
      layers(
        [
          byPage('CC_stateCtrl', {
            cursor: ground('ui://base/plateOn'),
            unlock: ground('ui://base/plateOn'),
            lock: ground('ui://base/well'),
          }),
          row(
            [
              label('CC_labelLevel', '', { width: 40, align: 'right', bold: true }),
              label('', '级', { width: 28, fontSize: 24 }),
            ],
            { gap: 2 },
          ),
        ],
        { width: 104, height: 52 },
      ),
    ),
  ],
};
export default panelTalent;
