/*
 * Builds layout pieces around node names that a view later looks up and fills, so most texts start
 * empty. What varies with the pet hangs on two controllers: `CC_ctrlQuality` picks a quality's
 * word and colour, and `CC_ctrlBGe` switches between unascended (0) and ascended (1). `portrait`
 * lists the pages of `CC_ctrlBGe`, while the stamp and the ascension skill just refer to it by
 * name, so they count on a component that has it. The sizes are shared constants, so that screens
 * reserve the same room for the same part.
 */
import { CELL, QUALITY_COLORS } from './itemCells';
import { card, heading, icon, LEFT, label, note, paragraph, part, pedestal, picture, stamp } from './kit';
import {
  byPage,
  column,
  layers,
  type More,
  node,
  type Piece,
  piece,
  row,
  sized,
  when,
  withController,
} from './layout';
import { COLOR } from './skin';

// The pieces of a pet's card, which several screens share. `PetCard` fills them.

export const FIVE = [1, 2, 3, 4, 5] as const;
/**
 * Sizes here are width, then height, the order in which `part` and `floating` take them.
 */
export const SKILL_SLOT: [number, number] = [100, 100];
export const SKILL_TIP: [number, number] = [420, 148];
export const TALENT: [number, number] = [84, 84];
export const LIST_ROW: [number, number] = [121, 152];
export const PET_CELL = 'ui://pet/CustomNormalPetItem';

/** The room of the large figure. */
const FIGURE = { width: 340, height: 380 };
/**
 * Controller pages count from 0, but frames and colours start further up their own scales: page 0
 * is 精良 with `quality_3` and `QUALITY_COLORS[2]`, page 2 is 传说 with `quality_5` and
 * `QUALITY_COLORS[4]`.
 */
const QUALITIES = ['精良', '史诗', '传说'].map((name, page) => ({
  name,
  page,
  frame: `ui://base/quality_${page + 3}`,
  color: QUALITY_COLORS[page + 2][0],
}));

/**
 * Calls `look` once per quality and keys the results by page, so a quality added to `QUALITIES`
 * reaches the frames and the words together.
 */
const byQuality = (controller: string, look: (quality: (typeof QUALITIES)[number]) => Piece): Piece =>
  byPage(controller, Object.fromEntries(QUALITIES.map((quality) => [quality.page, look(quality)])));

export const qualityFrame = (controller: string): Piece =>
  byQuality(controller, ({ frame }) => picture(frame));

/** Takes no room and is hidden: the view shows it, and moves it about its parent. */
export const floating = (size: readonly [number, number], child: More): Piece => ({
  width: 0,
  height: 0,
  // The offered box is ignored: the child starts at its parent's origin. `child` is spread last,
  // so a `box` or `visible` in it would win over these.
  place: () => [{ box: [0, 0, ...size], visible: false, ...child }],
});

/**
 * The pips are named from `CC_nodeStar1` to `CC_nodeStar5`, counting from 1.
 */
export const starPips = (side: number, gap = 2): Piece =>
  row(
    FIVE.map((n) => part(`CC_nodeStar${n}`, 'ui://pet/StarPip', [side, side])),
    { gap },
  );

export const petCell = (name: string): Piece => part(name, PET_CELL, [CELL, CELL]);

/**
 * `pedestal` is told the width alone; `sized` then fixes the height too.
 */
export const figure = (name: string): Piece => sized(pedestal(name, FIGURE.width), FIGURE);

/** The figure, and beside it who it is; `more` stands below the stars. */
export const portrait = (width: number, ...more: Piece[]): Piece =>
  withController(
    'CC_ctrlBGe',
    ['0', '1'],
    row(
      [
        figure('CC_nodeSpineRoot'),
        column(
          [
            heading('CC_labelName', '', { fontSize: 44 }),
            row(
              [
                byQuality('CC_ctrlQuality', ({ name, color }) =>
                  label('', name, { color, bold: true, width: 64 }),
                ),
                label('CC_labelStage', '', { color: COLOR.soft, width: 64 }),
              ],
              { gap: 6 },
            ),
            starPips(38),
            ...more,
          ],
          { width, gap: 10 },
        ),
      ],
      { gap: 0 },
    ),
  );

/**
 * Needs page 1 of `CC_ctrlBGe` from the component around it, since it lists no pages itself.
 */
export const ascendedStamp: Piece = when('CC_ctrlBGe', '1', stamp('已升格', COLOR.gold));

/** Opens what its ascension gives. */
export const ascensionSkill = (unascended: Piece, words: string): Piece =>
  node(
    'CC_buttonGeSkill',
    row(
      [
        layers([
          picture('ui://base/well', { width: 76, height: 76 }),
          when('CC_ctrlBGe', '0', unascended),
          when('CC_ctrlBGe', '1', icon('CC_loaderGeSkill', 68)),
        ]),
        note('', words, { width: 104, color: COLOR.gold }),
      ],
      { gap: 8 },
    ),
  );

/**
 * `name` and `desc` are the names of the text nodes, not their words. The heights are fixed, 36 +
 * 58 = 94 without a gap, so the length of a description does not change the card.
 */
export const talentCard = (name: string, desc: string): Piece =>
  card(
    row([
      part('CC_nodeTalentItem', 'ui://pet/CustomPetTalent', TALENT),
      column(
        [
          row(
            [
              note('', '天赋', { width: 52, height: 36 }),
              heading(name, '', { ...LEFT, fontSize: 26, height: 36 }),
            ],
            {
              gap: 8,
            },
          ),
          paragraph(desc, '', 2, { fontSize: 22, leading: 4, height: 58 }),
        ],
        { gap: 0 },
      ),
    ]),
  );

export const skillSlots = (gap: number): Piece =>
  row(
    FIVE.map((n) => part(`CC_nodeSkill${n}`, 'ui://pet/CustomPetSkill', SKILL_SLOT)),
    { gap },
  );

/** The tip lies over `inner`, which has to hold all that it may cover. */
export const withSkillTip = (inner: Piece): Piece =>
  layers([inner, floating(SKILL_TIP, { name: 'CC_nodeSkillTip', src: 'ui://pet/CustomPetSkillInfo' })], {
    width: inner.width,
    height: inner.height,
  });

/** A slot that waits for something. */
export const emptySlot = (name = ''): Piece =>
  node(
    name,
    layers([
      picture('ui://base/well', { width: CELL, height: CELL }),
      piece({ kind: 'image', src: 'ui://base/plus', width: 56, height: 56, alpha: 0.6 }),
    ]),
  );
