import { db } from '../config/db';
import type { ItemStack } from '../items/itemTypes';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GController } from '../platform/toolkit/GController';
import type { GObject } from '../platform/toolkit/GObject';
import { pages } from '../ui/view';
import { LOWEST_PET_QUALITY } from './PetData';

export const ONE_TO_FIVE = [1, 2, 3, 4, 5] as const;
export type OneToFive = (typeof ONE_TO_FIVE)[number];

/** Binds the five children whose names are the stem and a number. */
export function fiveOf<const Stem extends string, const B>(stem: Stem, binding: B) {
  return Object.fromEntries(ONE_TO_FIVE.map((n) => [stem + n, binding])) as Record<`${Stem}${OneToFive}`, B>;
}

export const STAR_PIPS = fiveOf('CC_nodeStar', GComponent);
export type StarPips = Readonly<Record<`nodeStar${OneToFive}`, GComponent>>;

export function showStars(view: StarPips, star: number): void {
  for (const n of ONE_TO_FIVE) view[`nodeStar${n}`].getController('bLightUp')!.selectedPage = `${n <= star}`;
}

const QUALITY_COUNT = 3;
export const QUALITY_PAGES = pages(QUALITY_COUNT);

/** A quality without art of its own gets the nearest. */
export function showQuality(controller: GController, quality = LOWEST_PET_QUALITY): void {
  controller.selectedIndex = Math.min(Math.max(quality - LOWEST_PET_QUALITY, 0), QUALITY_COUNT - 1);
}

/** The icons of the pet's ascension, or else those of its star. */
export function petIconsOf({ itemId, param }: ItemStack): { icon: string; icon2: string } | null {
  return (
    db.get_from_pet_ge_db(itemId, param?.geLv ?? 0, true) ?? db.get_from_pet_star_db(itemId, param?.star ?? 0)
  );
}

/** Places the tip in line with what was tapped, as far as its parent has room. */
export function placeTip(tip: GObject, tapped: GObject, side: 'above' | 'below'): void {
  const parent = tip.parent!;
  const edge = tapped.localToGlobal(tapped.width / 2, side === 'above' ? 0 : tapped.height);
  const { x, y } = parent.globalToLocal(edge.x, edge.y);
  const left = Math.max(0, Math.min(x - tip.width / 2, parent.width - tip.width));
  tip.setPosition(left, side === 'above' ? y - tip.height : y);
}
