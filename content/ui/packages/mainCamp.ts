/*
 * Builds the camp page: a valley with four tappable places on it, each showing either an open or a
 * locked signboard. Every place is made by entry, whose gears watch one controller by name. The
 * page frame declares those controllers with the pages 'false' and 'true', so turning one swaps
 * the signboards of its place. The valley content is joined to the frame's children at the end,
 * and a holder panel points at the finished page by its URL.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { cluster, featureIcon, holder, OUTLINED } from '../homeKit';
import { glyph, page, pageHolder } from '../kit';
import { at, type Box, space } from '../layout';
import { centred, image, SCREEN } from '../placed';
import { COLOR } from '../skin';

interface Place {
  /** What follows "nodeTitle" in the names of its two signboards. */
  name: string;
  /**
   * Must equal one of the names built from UNLOCK_CONTROLLERS, with its CC_ prefix and Ctrl
   * suffix, or the signboards have no controller to follow.
   */
  controller: string;
  icon: string;
  words: string;
}

/** The whole place takes the taps. Its signboard hangs at its foot, and says what it waits for until it is open. */
function entry(button: string, box: Box, { name, controller, icon, words }: Place): ChildForm {
  // Centred across the place, with 34 left beneath it for lockDesc. For the world boss, 340 by
  // 364, this gives [50, 262, 240, 68], which ends at 330, just where lockDesc begins.
  const board: Box = [box[2] / 2 - 120, box[3] - 102, 240, 68];
  // The controller's pages are the texts 'true' and 'false', so bOpen is turned into a string;
  // exactly one of the two signs shows at a time.
  const sign = (suffix: string, bOpen: boolean, children: ChildForm[]): ChildForm =>
    cluster(`CC_nodeTitle${name}${suffix}`, board, children, { gears: { show: [controller, `${bOpen}`] } });
  const caption = (color: string): ChildForm =>
    centred('', words, [74, 8, 150, 52], { fontSize: 32, bold: true, color });
  return cluster(button, box, [
    sign('', true, [
      image('plateOn', [0, 0, 240, 68]),
      { kind: 'loader', url: featureIcon(icon), box: [2, -8, 76, 76] },
      caption(COLOR.gold),
    ]),
    sign('Lock', false, [
      image('plate', [0, 0, 240, 68]),
      ...at([22, 12, 44, 44], glyph('lock', 44)),
      caption(COLOR.soft),
    ]),
    centred('lockDesc', '', [0, box[3] - 34, box[2], 34], {
      fontSize: 22,
      ...OUTLINED,
      gears: { show: [controller, 'false'] },
    }),
  ]);
}

/** It keeps to the middle of the screen, like the picture behind it. */
const valley: ChildForm = {
  box: [0, 0, ...SCREEN],
  follow: 'center',
  opaque: false,
  children: [
    holder('CC_nodeWorldBossEff1', 360, 372),
    holder('CC_nodeWorldBossEff3', 360, 372),
    holder('CC_loaderSpineWorldBoss', 360, 378),
    holder('CC_nodeWorldBossEff2', 360, 372),
    holder('CC_nodeEffChaos', 170, 636, { visible: false }),
    holder('CC_loaderSpineForge1', 360, 1014, { scale: 0.85 }),
    entry('CC_buttonWorldBoss', [190, 150, 340, 364], {
      name: 'WorldBoss',
      controller: 'CC_worldBossUnlcokCtrl',
      icon: 'WORLD_BOSS',
      words: '世界首领',
    }),
    entry('CC_buttonChaos', [20, 520, 280, 328], {
      name: 'Chaos',
      controller: 'CC_chaosUnlockCtrl',
      icon: 'CHAOS_DUNGEONS',
      words: '混沌秘境',
    }),
    entry('CC_buttonTreasureHunt', [420, 540, 280, 308], {
      name: 'TreasureHunt',
      controller: 'CC_treasureHuntUnlockCtrl',
      icon: 'EXPLORE',
      words: '矿洞寻宝',
    }),
    entry('CC_buttonForge1', [200, 848, 320, 300], {
      name: 'Forge1',
      controller: 'CC_forge2UnlockCtrl',
      icon: 'FORGE2',
      words: '混沌之主',
    }),
  ],
};

const UNLOCK_CONTROLLERS = [
  'worldBossUnlcok',
  'chaosUnlock',
  'forge1Unlock',
  'forge2Unlock',
  'treasureHuntUnlock',
  'elementUnlock',
];

const frame = page(
  {
    name: 'CustomMainCampPage',
    title: '探索',
    back: 'CC_buttonClose',
    scenery: 'ui://mainCamp/valley',
    controllers: Object.fromEntries(UNLOCK_CONTROLLERS.map((name) => [`CC_${name}Ctrl`, ['false', 'true']])),
  },
  [space()],
);

/**
 * The valley content comes after the frame's own children, so it is drawn over the scenery.
 */
const mainCamp: PackageForm = {
  name: 'mainCamp',
  dependencies: ['base'],
  items: [
    { name: 'valley', kind: 'image', file: 'ui/home/valley', size: [960, 1680] },
    { ...frame, children: [...frame.children!, valley] },
    pageHolder('PanelMainCamp', 'CC_nodePage', 'ui://mainCamp/CustomMainCampPage'),
  ],
};
export default mainCamp;
