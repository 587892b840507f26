/*
 * Composes two whole screens, a page for merging and a dialog for reshaping, from the pieces of
 * the kit. The caller's plan supplies the noun, the cells and the pieces that differ, while the
 * layout and most child names are fixed here. Texts left empty, and the controllers that switch
 * between hints and results, are for a view to set, so renaming a child or a page means changing
 * that view too.
 */
import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { CELL } from './itemCells';
import {
  button,
  costs,
  dialog,
  glyph,
  grid,
  icon,
  ifEmpty,
  label,
  note,
  nothing,
  page,
  picture,
  progress,
  richLabel,
  roundButton,
  section,
  shelf,
  well,
} from './kit';
import { byPage, column, layers, type More, type Piece, piece, pinned, row, when } from './layout';
import { COLOR } from './skin';

// What the screens of gems and of runes have in common.

/** Where an effect or a figure is put: a point in the middle of its room. */
export const spot = (name: string): Piece => piece({ name, width: 0, height: 0, children: [] });
export const light = (side: number, more: More = {}): Piece =>
  picture('ui://base/glow', { width: side, height: side, touchable: false, ...more });
/** The hollow in which a cell lies. */
export const socket = (side = CELL + 24): Piece => picture('ui://base/socket', { width: side, height: side });
/** Light paper, for the dark red of a gem's value. */
export const slip = (name: string, width: number): Piece =>
  picture('ui://base/slip', { name, width, height: 44 });
/**
 * Made to lie on a slip of the same width. A richLabel does not shrink, so the width must suit the
 * longest value.
 */
export const onSlip = (name: string, width: number): Piece =>
  richLabel(name, '', { width, fontSize: 24, bold: true, color: COLOR.dark });

/** So many cells in a line, in the middle of their well. */
export const cells = (name: string, cellUrl: string, columns: number, lines?: number): Piece =>
  grid(name, cellUrl, {
    width: columns * (CELL + 8) - 8,
    height: lines && Math.round(lines * (CELL + 8)) - 8,
    virtual: true,
  });

interface MergePlan {
  name: string;
  noun: string;
  cellUrl: string;
  /**
   * Called with 1, 2 and 3; the result lies on top of the socket and its faint plus.
   */
  slot(n: number): Piece;
  /** The controller that tells an empty list, and its pages. */
  empty: readonly [controller: string, full: string, empty: string];
}

export function mergePage({
  name,
  noun,
  cellUrl,
  slot,
  empty: [controller, full, empty],
}: MergePlan): ComponentForm {
  // The number ends the names of the slip and its label, as in CC_labelMaterial1. Three columns of
  // 212 with two gaps of 12 take 660 of the page's 672.
  const material = (n: number) =>
    column(
      [
        layers([socket(), glyph('plus', 44, { alpha: 0.35 }), slot(n)]),
        layers([slip(`CC_nodeMaterialTipBg${n}`, 212), onSlip(`CC_labelMaterial${n}`, 212)]),
      ],
      { gap: 4 },
    );
  const foot = row([
    button('CC_buttonOneKeyMerge', '一键合成', { key: 'Dark' }),
    button('CC_buttonMerge', '一键放入'),
  ]);
  // On page 0 of CC_ctrlSelectNum stand the question mark and the hint, on page 1 the target's
  // name. Five cells are 5 * 136 - 8 = 672 wide, just the page's width; without a number of lines
  // their height stays open, and the list takes what is left.
  return page({ name, title: `${noun}合成`, back: 'CC_buttonBack', foot }, [
    column(
      [
        layers([
          light(210),
          socket(176),
          when('CC_ctrlSelectNum', '0', glyph('help', 56, { alpha: 0.35 })),
          icon('CC_loaderMaterialMerge', 124),
        ]),
        byPage('CC_ctrlSelectNum', {
          0: note('', `放入3个相同的${noun}，合成更高一阶`, { width: 600 }),
          1: label('CC_labelMaterialTarget', '', { width: 600, bold: true, color: COLOR.gold }),
        }),
        picture('ui://base/funnel', { width: 460, height: 44 }),
        row([1, 2, 3].map(material), { gap: 12 }),
      ],
      { gap: 0 },
    ),
    row([
      label('CC_labelSucRate', '', { width: 210, align: 'left', bold: true, color: COLOR.green }),
      label('', '祝福值', { width: 90, fontSize: 26, color: COLOR.soft }),
      progress('CC_progressBarBlessValue', 'Gold', 'Percent'),
    ]),
    note('', '失败会损坏材料并积累祝福值，祝福值满时必定成功'),
    shelf([
      cells('CC_listItems', cellUrl, 5),
      byPage(controller, { [full]: null, [empty]: nothing('', `没有可放入的${noun}，击败首领可以获得`) }),
    ]),
  ]);
}

interface ReshapePlan {
  name: string;
  noun: string;
  list: string;
  cellUrl: string;
  chosen: Piece;
  /** What stands under the chosen item: its name, and what it does. */
  words: Piece;
  /**
   * Numbers of the further effect points. 1 is already placed by the altar, so listing it would
   * give two children one name.
   */
  effects: readonly number[];
}

/**
 * Page 0 of CC_ctrlSelect means that an item is chosen and page 1 that none is, whereas in
 * mergePage page 0 is the one with the hint.
 */
export function reshapeDialog({
  name,
  noun,
  list,
  cellUrl,
  chosen,
  words,
  effects,
}: ReshapePlan): ComponentForm {
  const ifChosen = (inner: Piece) => when('CC_ctrlSelect', '0', inner);
  // Later layers lie on top: effect 1 is behind the socket, the others are in front of the item
  // and the minus button.
  const altar = layers(
    [
      spot('CC_nodeUiEff1'),
      socket(176),
      byPage('CC_ctrlSelect', { 0: chosen, 1: glyph('plus', 44, { alpha: 0.35 }) }),
      ifChosen(pinned(roundButton('CC_buttonSubGemStone', 'minus', 56), [1, 0])),
      ...effects.map((n) => spot(`CC_nodeUiEff${n}`)),
    ],
    { width: 220, height: 190 },
  );
  return dialog({ name, title: `${noun}重塑`, close: 'CC_buttonBack' }, [
    altar,
    byPage('CC_ctrlSelect', {
      0: words,
      1: note('', `选择一个${noun}，随机变为同阶的另一种`, { fontSize: 26 }),
    }),
    section(`8阶及以上的${noun}`),
    well(layers([cells(list, cellUrl, 4, 2), ifEmpty(list, `还没有8阶的${noun}`)])),
    ifChosen(costs('CC_nodeReshapeConsumeList')),
    button('CC_buttonReshape', '重塑'),
  ]);
}
