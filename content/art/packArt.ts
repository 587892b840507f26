/*
 * Turns the drawn plans of heroes, monsters, things, pets, clothes and effects into one flat list
 * of packed resources. Most packers follow one pattern: they put the pictures on a drawing named
 * after the skeleton with "_parts" added, and hand that same name to the builder of the skeleton,
 * whose attachments find their pictures by it. The path of a skeleton also gives its id and, for
 * many kinds, the entry in SKELETONS that goes to the builder. Effects differ: their pictures lie
 * on sheets that several skeletons can share, so they are packed apart from them.
 */
import { PET_CLIPS, SKELETONS, skeletonId } from '../battle/skeletons';
import { byMonster, figureOf, monsterSkeleton } from '../monsters/allMonsters';
import type { PackedResource } from '../PackedResource';
import { recordsOf } from '../scenes';
import { clothesOf } from '../tables/clothing';
import { HERO_BLOWS } from '../tables/hero';
import { EFFECT_SKELETONS, EFFECTS } from './allEffects';
import { ICONS } from './allIcons';
import { COMMON } from './common';
import { finer, type Part, sheetOf } from './drawing';
import { packPrefabs, themeLight } from './drawnPrefabs';
import type { EffectPlan } from './EffectPlan';
import { effectSkeleton } from './effectClips';
import { effectForm, loops, themePictures } from './effectForm';
import { effectParts, THEMES, type Theme } from './effectParts';
import { EGG_PARTS, eggForm } from './eggs';
import { attachmentOf, type FighterPlan, fighterForm } from './fighter';
import { SOUL_CHAINS } from './figures/chains';
import { CLOTHES } from './figures/clothes';
import { HERO } from './figures/hero';
import { BOOK, HERO_AT_REST, restingForm } from './figures/heroAtRest';
import { SHOP_BOX, SHOP_BOX_LIGHT } from './figures/shopBoxes';
import { FIRE_SKULL, SNAKE } from './figures/summons';
import { BOSS_DOOR, DOOR, PIG, SHEEP, TREASURE_BOX } from './figures/things';
import { GOD_CHEST, LIT_GEMS, RUBBLE, STATUE_BURSTS } from './figures/treasure';
import { packGrounds } from './grounds';
import { packHomeScenes } from './homeScenes';
import { packHudLights } from './hud/lights';
import { packLandscapes } from './landscapes';
import { PET_SKELETONS, type PetSkeletons } from './petArt';
import { picturesOf, type ThingPlan, thingForm } from './thing';

const EGG_SKELETON = '2d/spine/dan_0X_d/dan_0X';
const HERO_SKELETON = '2d/spine/role_d/role';
/** Screens show the hero and his clothes up to this many times as large as a battle does. */
const HERO_FINENESS = 2.5;

/** Path of a skeleton → its fighter. */
const MONSTERS: Readonly<Record<string, FighterPlan>> = byMonster(monsterSkeleton, figureOf);

/**
 * A key here is the path of the resource, the source of its id and the key into SKELETONS.
 * thingForm throws when SKELETONS gives a length for a clip that the plan has no poses for; a clip
 * that has poses but no length gets the length 1.
 */
const THINGS: Readonly<Record<string, ThingPlan>> = {
  '2d/spine/tielian_d/tielian': SOUL_CHAINS,
  '2d/spine/xiangzi_d/xiangzi': SHOP_BOX,
  '2d/spine/ui_xiangzi_d/ui_xiangzi': SHOP_BOX_LIGHT,
  '2d/spine/duShe_d/duShe': SNAKE,
  '2d/spine/huoKuLou_d/huoKuLou': FIRE_SKULL,
  '2d/spine/box_d/box': TREASURE_BOX,
  '2d/spine/baoxiang_tansuo_d/baoxiang_tansuo': GOD_CHEST,
  '2d/spine/shixiang_d/shixiang': RUBBLE,
  '2d/spine/door_d/door': DOOR,
  '2d/spine/doorBoss_d/doorBoss': BOSS_DOOR,
  '2d/spine/prop13_d/prop13': SHEEP,
  '2d/spine/prop13_pig_d/prop13_pig': PIG,
};

/** Lights of bullets, and clouds that stay. */
const MORE_EFFECTS: Readonly<Record<string, EffectPlan>> = {
  ...Object.fromEntries(
    STATUE_BURSTS.map(([path, theme]) => [path, { theme, clips: { skill: 'burst' }, size: 3 } as const]),
  ),
  ...Object.fromEntries(
    (Object.keys(THEMES) as Theme[]).map((theme) => [
      themeLight(theme),
      { theme, clips: { skill: 'bolt' } } as const,
    ]),
  ),
  '2d/spine/ui_baokai_d/ui_baokai': { theme: 'fire', clips: { skill: 'burst' }, size: 0.8 },
  'art/fireball': { theme: 'fire', clips: { skill: 'bolt' }, size: 2.4 },
  'art/smoke_poison': { theme: 'poison', clips: { skill: 'smoke' }, size: 1.6 },
};

/**
 * Effects that share a pictures object must yield one drawing, not several under the same path.
 * The Set compares by identity, so it drops repeats of the same object, while two equal but
 * separate objects would both be packed. Plans without pictures add nothing. The sheets of the
 * themes are packed once per theme, whatever number of effects uses them.
 */
export function packArt(): PackedResource[] {
  return [
    packParts('art/common', COMMON),
    packParts('2d/common', { white: COMMON.white! }),
    ...Object.entries(THINGS).flatMap(([path, plan]) => packThing(path, plan)),
    ...packEgg(),
    ...PET_SKELETONS.flatMap(packPet),
    ...Object.entries(CLOTHES).flatMap(([name, parts]) => packClothes(clothesOf(name), parts)),
    ...packClothes('2d/spine/baoxiang_tansuo_stone_d/baoxiang_tansuo_stone', LIT_GEMS),
    ...Object.entries(MORE_EFFECTS).map(([path, plan]) => skeletonOf(path, plan)),
    ...Object.entries(ICONS).map(([folder, icons]) => packParts(folder, icons)),
    ...packHudLights(),
    ...packPrefabs(),
    ...packGrounds(),
    ...packLandscapes(),
    ...packHomeScenes(),
    ...packHero(),
    ...Object.entries(MONSTERS).flatMap(([path, plan]) => packFighter(path, plan)),
    ...(Object.keys(THEMES) as Theme[]).map((theme) => packParts(themePictures(theme), effectParts(theme))),
    ...[
      ...new Set(
        Object.values({ ...EFFECTS, ...EFFECT_SKELETONS }).flatMap(({ pictures }) => pictures ?? []),
      ),
    ].map(({ path, parts }) => packParts(path, parts)),
    ...Object.entries(EFFECTS).flatMap(([path, plan]) => packEffect(path, plan)),
    ...Object.entries(EFFECT_SKELETONS).map(([path, plan]) => skeletonOf(path, plan)),
  ];
}

/** Pictures that lie on one drawing, under its path and their names. */
function packParts(path: string, all: Readonly<Record<string, Part>>, fineness?: number): PackedResource {
  // Without a fineness the parts go to the sheet as they are. With one, finer is applied to the
  // drawn pictures here alone; the callers build their skeletons from the parts as first given.
  const { svg, size, rects } = sheetOf(
    fineness
      ? Object.fromEntries(Object.entries(all).map(([name, one]) => [name, finer(one, fineness)]))
      : all,
  );
  // A picture is found by the path of its sheet and its own name: "white" on the sheet "2d/common"
  // becomes "2d/common/white". The skeletons write the same pattern into their attachments, so
  // both sides must change together.
  const parts = Object.fromEntries(
    Object.entries(rects).map(([name, rect]) => [`${path}/${name}`, { rect }]),
  );
  return { path, kind: 'drawing', data: svg, size, parts };
}

function packFighter(path: string, plan: FighterPlan): PackedResource[] {
  const pictures = `${path}_parts`;
  return [
    // A figure that is drawn small and stands large would show its pixels.
    packParts(pictures, plan.parts as Record<string, Part>, plan.build.scale),
    { path, kind: 'skeleton', data: fighterForm(skeletonId(path), plan, SKELETONS[path], pictures) },
  ];
}

/** The hero is made of the same pictures in battle and at the camp's fire. */
function packHero(): PackedResource[] {
  // Both skeletons below get this one path, so the pictures of the hero are packed once.
  const pictures = `${HERO_SKELETON}_parts`;
  // The blows come from the hero's table and replace any that the figure itself has.
  const plan = { ...HERO, blows: HERO_BLOWS };
  const fighting = fighterForm(skeletonId(HERO_SKELETON), plan, SKELETONS[HERO_SKELETON], pictures);
  // The book joins the sheet only here, not the plan that fighterForm got above.
  return [
    packParts(pictures, { ...HERO.parts, book: BOOK }, HERO_FINENESS),
    { path: HERO_SKELETON, kind: 'skeleton', data: fighting },
    { path: HERO_AT_REST, kind: 'skeleton', data: restingForm(skeletonId(HERO_AT_REST), pictures) },
  ];
}

/** A skeleton that is never shown itself: others take its pictures into their own slots. */
function packClothes(path: string, parts: Readonly<Record<string, Part>>): PackedResource[] {
  const pictures = `${path}_parts`;
  const names = Object.keys(parts);
  // The name of a part serves as slot, as attachment in that slot and as picture, so whoever takes
  // a piece of clothing needs just that one name.
  const attachments = Object.fromEntries(
    names.map((name) => [name, { [name]: attachmentOf(parts[name], `${pictures}/${name}`) }]),
  );
  // One root bone and an empty list of animations are enough for a skeleton that is not shown. Its
  // slots name no attachment, unlike those that thingForm makes. The fineness is the hero's own,
  // so that clothes look as sharp as the body under them.
  return [
    packParts(pictures, parts, HERO_FINENESS),
    {
      path,
      kind: 'skeleton',
      data: {
        id: skeletonId(path),
        bones: [{ name: 'root' }],
        slots: names.map((name) => ({ name, bone: 'root' })),
        skins: [{ name: 'normal', attachments }],
        animations: [],
      },
    },
  ];
}

function packThing(path: string, plan: ThingPlan): PackedResource[] {
  const pictures = `${path}_parts`;
  // picturesOf adds the parts of the skins under the names that thingForm looks for: a part "lid"
  // in a skin "gold" is packed as "gold_lid". Packing plan.parts alone would leave such skins
  // without pictures.
  return [
    packParts(pictures, picturesOf(plan)),
    { path, kind: 'skeleton', data: thingForm(skeletonId(path), plan, SKELETONS[path], pictures) },
  ];
}

function packEgg(): PackedResource[] {
  const pictures = `${EGG_SKELETON}_parts`;
  return [
    packParts(pictures, EGG_PARTS),
    { path: EGG_SKELETON, kind: 'skeleton', data: eggForm(skeletonId(EGG_SKELETON), pictures) },
  ];
}

/** The forms of a pet share the pictures of the last one, which has all parts. */
function packPet(forms: PetSkeletons): PackedResource[] {
  // PET_SKELETONS holds a separate group for each size. The paths of the large group end in
  // "_big", so its drawing does not collide with the one for battle.
  const pictures = `${forms[0].skeleton}_parts`;
  // An earlier form must not name a part that the last form lacks, or its attachment would point
  // to a picture that was not packed. Only plan.parts are packed here, so pictures of skins would
  // be missing too.
  return [
    packParts(pictures, forms.at(-1)!.plan.parts),
    ...forms.map(({ skeleton: path, plan }): PackedResource => {
      // The lengths come from PET_CLIPS for all forms, not from SKELETONS by path; a form without
      // poses for one of those clips makes thingForm throw.
      return { path, kind: 'skeleton', data: thingForm(skeletonId(path), plan, PET_CLIPS, pictures) };
    }),
  ];
}

/**
 * Gives the skeleton alone. The pictures of themes and of single plans are packed by packArt
 * itself.
 */
function skeletonOf(path: string, plan: EffectPlan): PackedResource {
  return { path, kind: 'skeleton', data: effectForm(skeletonId(path), plan, SKELETONS[path]) };
}

/**
 * The path belongs to the prefab; the skeleton gets another one from effectSkeleton. The prefab
 * refers to it by skeletonId of that path, which is also the id that skeletonOf gives it, so the
 * two always match. The child plays the first clip in the plan, which makes the order of the clips
 * matter.
 */
function packEffect(path: string, plan: EffectPlan): PackedResource[] {
  const skeleton = effectSkeleton(path, plan);
  const prefab = recordsOf({
    name: path.slice(path.lastIndexOf('/') + 1),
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
