import { SKELETONS, skeletonId } from '../battle/skeletons';
import type { PackedResource } from '../PackedResource';
import { recordsOf } from '../scenes';
import { type Part, sheetOf } from './drawing';
import { effectForm, loops, themePictures } from './effectForm';
import { effectParts, THEMES, type Theme } from './effectParts';
import { EFFECT_SKELETONS, EFFECTS } from './effects';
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
  return [
    ...Object.entries(FIGHTERS).flatMap(([path, plan]) => packFighter(path, plan)),
    ...(Object.keys(THEMES) as Theme[]).map((theme) => packParts(themePictures(theme), effectParts(theme))),
    ...Object.entries(EFFECTS).flatMap(([path, plan]) => packEffect(path, plan)),
    ...Object.entries(EFFECT_SKELETONS).map(([path, plan]) => skeletonOf(path, plan)),
  ];
}

/** Pictures that lie on one drawing, under its path and their names. */
function packParts(path: string, all: Readonly<Record<string, Part>>): PackedResource {
  const { svg, size, rects } = sheetOf(all);
  const parts = Object.fromEntries(
    Object.entries(rects).map(([name, rect]) => [`${path}/${name}`, { rect }]),
  );
  return { path, kind: 'drawing', data: svg, size, parts };
}

function packFighter(path: string, plan: FighterPlan): PackedResource[] {
  const pictures = `${path}_parts`;
  return [
    packParts(pictures, plan.parts as Record<string, Part>),
    { path, kind: 'skeleton', data: fighterForm(skeletonId(path), plan, SKELETONS[path]!, pictures) },
  ];
}

function skeletonOf(path: string, plan: (typeof EFFECTS)[string]): PackedResource {
  return { path, kind: 'skeleton', data: effectForm(skeletonId(path), plan, SKELETONS[path]) };
}

function packEffect(path: string, plan: (typeof EFFECTS)[string]): PackedResource[] {
  const name = path.slice(path.lastIndexOf('/') + 1);
  const skeleton = plan.skeleton ?? `2d/spine/${name}_d/${name}`;
  const prefab = recordsOf({
    name,
    components: { Transform2D: { width: 100, height: 100 }, Opacity2D: {} },
    children: [
      {
        name: 'default',
        components: {
          Transform2D: { width: 100, height: 100 },
          Skeleton: {
            skeletonData: { __uuid__: skeletonId(skeleton), __path__: skeleton, __kind__: 'skeleton' },
            loop: loops(plan),
            animation: Object.keys(plan.clips)[0],
          },
        },
      },
    ],
  });
  return [skeletonOf(skeleton, plan), { path, kind: 'prefab', data: prefab }];
}
