/*
 * Describes prefabs as trees of nodes and packs them, with a few material documents, as resources.
 * Small helpers return records of components that are spread into one another, and larger ones
 * build whole figures, bullets and drops from them. Roots that battles also know take their
 * components from the battle's own prefab, so that both sides agree on size and body. `PLANS` is
 * built once, when the module loads, so a missing prefab or icon fails there and not in
 * `packPrefabs`, which only turns finished plans into records.
 */
import { HUE_STOPS } from '../../src/developer/dialogs/colorShares';
import { PREFABS, prefabRecords } from '../battle/prefabs';
import { skeletonId } from '../battle/skeletons';
import type { PackedResource } from '../PackedResource';
import { type NodePlan, recordsOf, ref } from '../scenes';
import { ICONS } from './allIcons';
import type { Theme } from './effectParts';
import { THEMES } from './effectParts';
import { GHOST_TRAILS, RUNE_BULLETS } from './effects/weapons';
import { STATUE_BURSTS } from './figures/treasure';
import { PET_SKELETONS, type PetSkeletons } from './petArt';

/**
 * `components` is optional in a plan; without the `undefined`, the helpers' results can be spread
 * and their members read directly.
 */
type Components = NonNullable<NodePlan['components']>;

/**
 * Refers to a resource by path and kind instead of containing it. The kind is that of the
 * reference, not of the packed resource: the materials named here as "material" are packed as
 * "json" at the end.
 */
const asset = (path: string, kind: string) => ({ __path__: path, __kind__: kind });
/**
 * Callers pass the path of the picture itself; "art/common/coin" becomes
 * "art/common/coin/spriteFrame".
 */
const picture = (path: string) => asset(`${path}/spriteFrame`, 'spriteFrame');
/**
 * One argument gives a square around its centre. Figures pass 0.5 and 0 as anchor, which puts the
 * origin in the middle of their lower edge, so they stand on their node. A size of 0 serves nodes
 * that only mark a place or carry a streak.
 */
const size = (width: number, height = width, anchorX = 0.5, anchorY = 0.5): Components => ({
  Transform2D: { width, height, anchorX, anchorY },
});
/**
 * The id is computed from the same path as the reference, so the two cannot drift apart. Clips
 * loop unless told otherwise; whatever is to play once must pass `false`.
 */
const skeletonOf = (path: string, animation = 'idle', loop = true): Components => ({
  Skeleton: {
    skeletonData: { ...asset(path, 'skeleton'), __uuid__: skeletonId(path) },
    animation,
    loop,
  },
});
/**
 * There is no way to pass `loop` here, so the clip repeats for as long as the node is shown, even
 * one named "skill". `burst` is the counterpart that plays once.
 */
const effect = (name: string, path: string, animation: string): NodePlan => ({
  name,
  components: { ...size(100), ...skeletonOf(path, animation) },
});

/** What battles know of a prefab's root: its size and its body. */
function battleRoot(path: string): Components {
  // The path must be a key of `PREFABS`; its last section serves as the prefab's name, for example
  // "BoxGod" for "game/BoxGod".
  const records = prefabRecords(path.slice(path.lastIndexOf('/') + 1), PREFABS[path]);
  // Record 0 is the root. Its components are references whose `__id__` is an index into this same
  // list.
  const own = (records[0]._components as { __id__: number }[]).map(({ __id__ }) => records[__id__]);
  // The type becomes the key, as a plan wants it, and `node` is dropped because it points into the
  // old list of records. Two components of one type would collapse into the later one.
  return Object.fromEntries(own.map(({ __type__, node: _, ...members }) => [__type__, members]));
}

/**
 * Takes the second colour of each theme. The cast is needed because `Object.fromEntries` forgets
 * which keys it was given.
 */
const LIGHTS: Readonly<Record<Theme, string>> = Object.fromEntries(
  Object.entries(THEMES).map(([theme, [, middle]]) => [theme, middle]),
) as Record<Theme, string>;

/**
 * The band takes its colour from the theme, so a bullet and its trail match. `dianHuoHuaFly`
 * writes its own node of the same name because its band is narrower, 16 instead of 22.
 */
const streak = (theme: Theme): NodePlan => ({
  name: 'motionStreak',
  components: { ...size(0), Streak: { fadeTime: 0.25, width: 22, color: LIGHTS[theme] } },
});
/** A light that flies and leaves a band behind. */
const flying = (path: string, theme: Theme, children: readonly NodePlan[] = []): NodePlan => ({
  name: path.slice(path.lastIndexOf('/') + 1),
  components: battleRoot(path),
  children: [streak(theme), ...(children.length ? children : [effect('light', themeLight(theme), 'skill')])],
});
/** The skeleton of a bullet's light in each element. */
export const themeLight = (theme: Theme): string => `art/light_${theme}`;

/**
 * The socket paths in `hero` name bones of this skeleton, so another skeleton here needs those
 * paths checked too.
 */
const HERO = '2d/spine/role_d/role';
/** The ring by which a player finds the hero in a crowd. */
const HERO_RING: NodePlan = {
  name: 'ring',
  components: { ...size(128, 52), Sprite: { spriteFrame: picture('art/common/heroRing') } },
};
/**
 * Only the name comes from `path`: the root is that of `RoleDefault` for both heroes, so they
 * share size and body. `below` goes before the figure among the children, which keeps the ring
 * under his feet from covering him. The sockets point by name at the three empty nodes at the end,
 * so a name changed in one place must be changed in the other.
 */
const hero = (path: string, below: readonly NodePlan[] = []): NodePlan => ({
  name: path.slice(path.lastIndexOf('/') + 1),
  components: { ...battleRoot('game/RoleDefault'), Opacity2D: {} },
  children: [
    ...below,
    {
      name: 'default',
      components: {
        ...size(80, 150, 0.5, 0),
        Skeleton: {
          ...skeletonOf(HERO).Skeleton,
          sockets: [
            { path: 'root/bip', target: ref('body') },
            { path: 'root/bip/shenti/tou/wg_zyan', target: ref('leftEye') },
            { path: 'root/bip/shenti/tou/wg_yyan', target: ref('rightEye') },
          ],
        },
        WhiteShaderController: {},
        DemonizeShaderController: {},
      },
    },
    ...['body', 'leftEye', 'rightEye'].map((name) => ({ name, components: size(0) })),
  ],
});

/** A pet's figure, which its avatar puts on the field or on a screen. */
const pet = ({ prefab, skeleton, scale }: PetSkeletons[number]): NodePlan => {
  // Root and figure share one box that stands on its lower edge; a scale of 1.5 makes it 105 by
  // 135. The scale widens only this box, and the skeleton gets no scale from here.
  const room = size(70 * scale, 90 * scale, 0.5, 0);
  return {
    name: prefab.slice(prefab.lastIndexOf('/') + 1),
    components: room,
    children: [{ name: 'default', components: { ...room, ...skeletonOf(skeleton) } }],
  };
};

/**
 * The opacity sits on the root and so applies to the whole image, while the white shader sits
 * beside the sprite it works on. The sprite names its material but no frame, since the picture is
 * not fixed in the prefab.
 */
const afterimage = (name: string, width: number, height: number): NodePlan => ({
  name,
  components: { ...size(width, height), Opacity2D: {} },
  children: [
    {
      name: 'picture',
      components: {
        ...size(width, height),
        Sprite: { sharedMaterial: asset('2d/materials/figure', 'material') },
        WhiteShaderController: {},
      },
    },
  ],
});

/**
 * The streak comes first and so lies behind the coin. The label hangs 30 below the middle and
 * starts out empty.
 */
const drop = (): NodePlan[] => [
  { name: 'trial', components: { ...size(0), Streak: { fadeTime: 0.2, width: 14, color: '#ffe79a' } } },
  { name: 'icon', components: { ...size(48), Sprite: { spriteFrame: picture('art/common/coin') } } },
  {
    name: 'amount',
    at: [0, -30],
    components: {
      ...size(60, 24),
      Label: { text: '', fontSize: 18, outlineWidth: 2, outlineColor: '#3a1f2a' },
    },
  },
];

/**
 * Starts inactive and does not loop, so that switching the node on shows the burst a single time.
 * It sits 170 above the origin, at the body of what stands there rather than at its foot.
 */
const burst = (path: string): NodePlan => ({
  name: 'burst',
  at: [0, 170],
  active: false,
  components: { ...size(100), ...skeletonOf(path, 'skill', false) },
});

/** The treasure hunt's figure: its rubble, its five qualities, and their five bursts. */
const stoneFigure = (category: number): NodePlan => ({
  name: `figure${category}`,
  components: size(0),
  children: [
    effect('rubble', '2d/spine/shixiang_d/shixiang', 'idle'),
    ...STATUE_BURSTS.map((_, quality): NodePlan => {
      // The node takes its size from the icon's own box, so a redrawn statue keeps its
      // proportions. All these nodes are called "figure": only their order, the same as that of
      // the bursts after them, tells the qualities apart. An icon missing for one of the keys,
      // such as "2_4", stops the module from loading.
      const [, , width, height] = ICONS['2d/icon/statue'][`${category}_${quality}`].box;
      return {
        name: 'figure',
        components: {
          ...size(width, height, 0.5, 0),
          Sprite: { spriteFrame: picture(`2d/icon/statue/${category}_${quality}`) },
        },
      };
    }),
    ...STATUE_BURSTS.map(([path]) => burst(path)),
  ],
});

/**
 * The keys are the names of the nodes inside `BulletRole`, the values the themes of their lights:
 * node "bing" shows `art/light_ice`. `as const` keeps the values as exact names, which
 * `themeLight` demands.
 */
const ELEMENTS = { bing: 'ice', dian: 'thunder', du: 'poison', fire: 'fire' } as const;

/** Prefabs as the screen shows them, in place of the battle's bare ones, and those that only the screen knows. */
const PLANS: Readonly<Record<string, NodePlan>> = {
  'game/RoleDefault': hero('game/RoleDefault', [HERO_RING]),
  'game/RoleDefaultMain': hero('game/RoleDefaultMain'),
  'game/PetDefault': {
    name: 'PetDefault',
    components: battleRoot('game/PetDefault'),
    children: [{ name: 'default', components: size(70, 70, 0.5, 0) }],
  },
  ...Object.fromEntries(PET_SKELETONS.flat().map((form) => [form.prefab, pet(form)])),
  'game/RoleShadow': afterimage('RoleShadow', 300, 600),
  'game/SMonsterShadow': afterimage('SMonsterShadow', 720, 1280),
  'game/SkillYaoDaoBreak': {
    name: 'SkillYaoDaoBreak',
    components: size(960, 1680),
    children: [{ name: 'screen', components: size(960, 1680) }],
  },
  '2d/animNode/mesh/posui': {
    name: 'posui',
    components: { ...size(960, 1680), ShatterAnimation: {} },
    children: [
      {
        name: 'mesh',
        components: {
          ...size(960, 1680),
          ShatterMesh: { sharedMaterial: asset('2d/materials/figure', 'material') },
        },
      },
    ],
  },
  'game/effect/roomTransition': {
    name: 'roomTransition',
    // A wide window shows the field beside the screen's own area too.
    components: size(3200, 1680),
    children: [
      {
        name: 'cover',
        components: {
          ...size(3200, 1680),
          Alignment: { margins: { left: 0, right: 0, top: 0, bottom: 0 } },
          Sprite: {
            spriteFrame: picture('2d/common/white'),
            sharedMaterial: asset('2d/materials/roomTransition', 'material'),
          },
        },
      },
    ],
  },
  'game/flyShadow': {
    name: 'flyShadow',
    components: { ...size(90, 28), Sprite: { spriteFrame: picture('art/common/shadow') } },
  },
  'game/BuffBar': {
    name: 'BuffBar',
    components: { ...size(32), Opacity2D: {} },
    children: [
      { name: 'buffLayout', components: size(32) },
      { name: 'buffItem', components: { ...size(32), Sprite: {} } },
    ],
  },
  'game/coinFly': {
    name: 'coinFly',
    components: { ...size(60), Opacity2D: {} },
    children: [
      {
        name: 'icon',
        components: { ...size(60), Sprite: { spriteFrame: picture('art/common/coin'), sizeMode: 'frame' } },
      },
      {
        name: 'label',
        at: [0, -36],
        components: {
          ...size(80, 26),
          Label: { text: '', fontSize: 22, outlineWidth: 2, outlineColor: '#3a1f2a' },
        },
      },
    ],
  },
  'game/effect/DropItem': {
    name: 'DropItem',
    components: battleRoot('game/effect/DropItem'),
    children: drop(),
  },
  ...Object.fromEntries(
    [1, 2, 3].map((category) => [`game/figure/figure${category}`, stoneFigure(category)]),
  ),
  'game/BoxGod': {
    name: 'BoxGod',
    components: { ...size(400, 300, 0.5, 0), ...skeletonOf('2d/spine/baoxiang_tansuo_d/baoxiang_tansuo') },
    children: [burst(STATUE_BURSTS[4][0])],
  },
  'game/mapBox': {
    name: 'mapBox',
    components: battleRoot('game/mapBox'),
    children: [
      {
        name: 'default',
        components: { ...size(100, 80, 0.5, 0), ...skeletonOf('2d/spine/box_d/box', 'idle', false) },
      },
      {
        name: 'open',
        at: [0, 50],
        active: false,
        components: {
          ...size(0),
          ParticleSystem: {
            form: {
              rate: 60,
              duration: 0.5,
              speed: [80, 200],
              angle: [50, 130],
              gravity: [0, -260],
              size: [18, 4],
              color: ['#fff2a8ff', '#ff9b2f00'],
            },
          },
        },
      },
    ],
  },

  'game/effRoleAtk/BulletRole': flying('game/effRoleAtk/BulletRole', 'base', [
    {
      name: 'BulletRole',
      components: size(0),
      children: Object.entries(ELEMENTS).map(([name, theme]) => effect(name, themeLight(theme), 'skill')),
    },
  ]),
  ...Object.fromEntries(
    RUNE_BULLETS.map(({ prefab, skeleton }) => [
      prefab,
      { name: 'runeBullet', components: battleRoot(prefab), children: [effect('light', skeleton, 'skill')] },
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(GHOST_TRAILS).map(([prefab, theme]) => [
      prefab,
      { name: 'ghostTrail', components: size(0), children: [streak(theme)] },
    ]),
  ),
  'game/effRoleAtk/YaoDao': flying('game/effRoleAtk/YaoDao', 'blood', [
    effect('default', '2d/spine/yaoDao_d/yaoDao', 'idle'),
  ]),
  'game/effRoleAtk/DuSheBullet': flying('game/effRoleAtk/DuSheBullet', 'poison'),
  'game/effRoleAtk/skillGongMingBing3': flying('game/effRoleAtk/skillGongMingBing3', 'ice', [
    effect('light', 'art/frostWave', 'skill'),
  ]),
  'game/effRoleAtk/skillGongMingHuo3': flying('game/effRoleAtk/skillGongMingHuo3', 'fire', [
    effect('light', 'art/meteor', 'skill'),
  ]),
  'game/effMonsterAtk/BulletMonster': flying('game/effMonsterAtk/BulletMonster', 'blood', [
    { name: 'arrow', components: { ...size(80, 20), Sprite: { spriteFrame: picture('art/common/arrow') } } },
  ]),
  'game/effMonsterAtk/517_boss_04_skill1_trail': flying(
    'game/effMonsterAtk/517_boss_04_skill1_trail',
    'fire',
    [effect('light', 'art/fireball', 'skill')],
  ),
  'game/effMonsterAtk/BulletSpit': flying('game/effMonsterAtk/BulletSpit', 'poison'),
  'game/effMonsterAtk/517_w_boss01_atk2_zidan': flying('game/effMonsterAtk/517_w_boss01_atk2_zidan', 'ice', [
    effect('light', 'art/frostFireball', 'skill'),
  ]),
  'game/effRune/dianHuoHuaFly': {
    name: 'dianHuoHuaFly',
    components: size(20),
    children: [
      {
        name: 'motionStreak',
        components: { ...size(0), Streak: { fadeTime: 0.25, width: 16, color: LIGHTS.thunder } },
      },
      effect('light', themeLight('thunder'), 'skill'),
    ],
  },
  ...Object.fromEntries(
    (
      [
        ['game/effMonsterAtk/DuWu', 'art/smoke_poison'],
        ['game/effMonsterAtk/517_daoju_yanwudan', 'art/smokeBomb'],
      ] as const
    ).map(([path, smoke]) => [
      path,
      {
        name: path.slice(path.lastIndexOf('/') + 1),
        components: battleRoot(path),
        children: [effect('default', smoke, 'skill')],
      },
    ]),
  ),
};

/**
 * Each call makes new records from the same plans. The keys of `PLANS` are the paths, so when two
 * entries share a path, the later one replaces the earlier.
 */
export function packPrefabs(): PackedResource[] {
  // The materials follow the prefabs that refer to them by path. `MELeftColor` repeats the first
  // hue at the end, so that its run of colours closes into a circle.
  return [
    ...Object.entries(PLANS).map(
      ([path, plan]): PackedResource => ({ path, kind: 'prefab', data: recordsOf(plan) }),
    ),
    { path: '2d/materials/roomTransition', kind: 'json', data: { _transition: 0 } },
    { path: '2d/materials/figure', kind: 'json', data: {} },
    { path: '2d/materials/MELeftColor', kind: 'json', data: { colorStops: [...HUE_STOPS, HUE_STOPS[0]] } },
    { path: '2d/materials/MERightColor', kind: 'json', data: { mainColor: HUE_STOPS[0] } },
  ];
}
