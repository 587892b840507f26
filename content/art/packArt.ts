import { SKELETONS, skeletonId } from '../battle/skeletons';
import type { PackedResource } from '../PackedResource';
import { sheetOf } from './drawing';
import { type FighterPlan, fighterForm } from './fighter';
import { HERO } from './figures/hero';
import { ARCHER, BOAR, BOAR_KING, DUMMY, ELITE, STONE_SOLDIER } from './figures/monsters';

/** Path of a skeleton → its fighter. */
const FIGHTERS: Readonly<Record<string, FighterPlan>> = {
  '2d/spine/role_d/role': HERO,
  '2d/spine/mon01_d/mon01': BOAR,
  '2d/spine/mon02_d/mon02': ARCHER,
  '2d/spine/mon14_d/mon14': STONE_SOLDIER,
  '2d/spine/elite01_d/elite01': ELITE,
  '2d/spine/boss01_d/boss01': BOAR_KING,
  '2d/spine/muzhuang_d/muzhuang': DUMMY,
};

export function packArt(): PackedResource[] {
  return Object.entries(FIGHTERS).flatMap(([path, plan]) => packFighter(path, plan));
}

function packFighter(path: string, plan: FighterPlan): PackedResource[] {
  const pictures = `${path}_parts`;
  const { svg, size, rects } = sheetOf(plan.parts as Required<typeof plan.parts>);
  const parts = Object.fromEntries(
    Object.entries(rects).map(([name, rect]) => [`${pictures}/${name}`, { rect }]),
  );
  return [
    { path: pictures, kind: 'drawing', data: svg, size, parts },
    { path, kind: 'skeleton', data: fighterForm(skeletonId(path), plan, SKELETONS[path]!, pictures) },
  ];
}
