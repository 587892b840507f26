/*
 * Turns short plans of nodes into the flat record lists that battles load. PREFABS holds one plan
 * for each resource path, many of them made by the small helpers above it. prefabRecords writes a
 * plan out as nodes and components that refer to each other by their index in the list, and bodyOf
 * adds the collider. serverData does this for the whole table and adds the clip lengths of the
 * skeletons.
 */
import { effectSkeletons } from '../art/effectClips';
import { RUNE_BULLETS } from '../art/effects/weapons';
import { byMonster, monsterPrefab, monsterSkeleton } from '../monsters/allMonsters';
import { SKELETONS, skeletonId } from './skeletons';

interface ChildPlan {
  name: string;
  /**
   * Becomes 0 by 0 when left out, and the anchor the middle of the node.
   */
  size?: readonly [width: number, height: number];
  anchor?: readonly [x: number, y: number];
  /** A component by the name of its class, with the values that are not the usual ones. */
  component?: Record<string, unknown> & { __type__: string };
  children?: readonly Child[];
}
/** A mere name is a node without content. */
type Child = string | ChildPlan;

interface PrefabPlan {
  size: readonly [width: number, height: number];
  /** From the lower left; figures stand on their feet. */
  anchor?: readonly [x: number, y: number];
  /** Shown by the child "default". */
  skeleton?: string;
  children?: readonly Child[];
  /** The fighter's body, for hits. */
  body?: 'box' | 'bullet';
  /** Default: the size. */
  bodySize?: readonly [width: number, height: number];
}

/**
 * The middle of the lower edge: an 80 by 150 figure spans -40 to 40 across and 0 to 150 upwards.
 */
const FEET = [0.5, 0] as const;
const figure = (name: string, width: number, height: number): PrefabPlan => ({
  size: [width, height],
  anchor: FEET,
  skeleton: `2d/spine/${name}_d/${name}`,
  body: 'box',
});
/**
 * Like `figure` but without a body, so bodyOf gives it no collider.
 */
const object = (name: string, width = 100, height = 100): PrefabPlan => ({
  size: [width, height],
  anchor: FEET,
  skeleton: `2d/spine/${name}_d/${name}`,
});
/**
 * Without a skeleton it gets no "default" child. Its height of 20 gives the collider a radius of
 * 10.
 */
const bullet: PrefabPlan = { size: [40, 20], body: 'bullet', children: ['motionStreak'] };

const sprite = (picture: string) => ({
  __type__: 'Sprite',
  spriteFrame: { __path__: `art/common/${picture}/spriteFrame`, __kind__: 'spriteFrame' },
});
/** A boss's chain; it reaches as far as the node is high. */
const chain: ChildPlan = {
  name: 'tielian',
  size: [22, 0],
  anchor: FEET,
  component: sprite('chain'),
  children: [{ name: 'hook', size: [80, 100], component: sprite('hook'), children: ['gouCenter'] }],
};

/** Everything that a battle builds a logic node from, by resource path. */
export const PREFABS: Readonly<Record<string, PrefabPlan>> = {
  'game/RoleDefault': { ...figure('role', 80, 150), children: ['body', 'leftEye', 'rightEye'] },
  'game/PetDefault': object('pet_01', 70, 70),
  ...byMonster(monsterPrefab, ({ size, row }, id) => ({
    ...figure(id, ...size),
    skeleton: monsterSkeleton(id),
    children: row.script === 'MonsterBossPig' ? [chain] : [],
  })),

  'game/effect/DropItem': {
    size: [60, 60],
    children: [
      { name: 'icon', size: [60, 60], component: { __type__: 'Sprite' } },
      { name: 'amount', component: { __type__: 'Label', fontSize: 20, outlineWidth: 2 } },
      'trial',
    ],
  },
  'game/mapBox': { ...object('box', 100, 80), children: ['open'] },
  'game/effect/DoorMonster': object('door', 160, 240),
  'game/effect/DoorBoss': object('doorBoss', 160, 240),
  'game/Bubble': {
    size: [200, 80],
    children: ['left', 'right'].map((name) => ({ name, component: { __type__: 'Label', fontSize: 24 } })),
  },

  'game/effRoleAtk/BulletRole': bullet,
  ...Object.fromEntries(RUNE_BULLETS.map(({ prefab }) => [prefab, { size: [40, 140], body: 'bullet' }])),
  'game/effRoleAtk/DuSheBullet': bullet,
  // It strikes only once it is half its width into an enemy, and then one enemy a step: narrow, with a long body.
  'game/effRoleAtk/skillGongMingBing3': { ...bullet, body: 'box', bodySize: [600, 260] },
  'game/effRoleAtk/skillGongMingHuo3': bullet,
  'game/effMonsterAtk/BulletMonster': bullet,
  'game/effMonsterAtk/BulletSpit': bullet,
  'game/effMonsterAtk/517_boss_04_skill1_trail': bullet,
  'game/effMonsterAtk/517_w_boss01_atk2_zidan': bullet,

  'game/effRoleAtk/DuShe': object('duShe'),
  'game/effRoleAtk/HuoKuLou': object('huoKuLou'),
  'game/effRoleAtk/BaiGui_base': object('baiGui_base'),
  'game/effRoleAtk/BaiGui_poison': object('baiGui_poison'),
  'game/effRoleAtk/BaiGui_thunder': object('baiGui_thunder'),
  'game/effRoleAtk/YaoDao': { ...object('yaoDao', 40, 180), anchor: [0.5, 0.5] },
  'game/effRune/dianHuoHuaGenerate': object('dianHuoHua'),
  'game/effMonsterAtk/DuWu': { size: [200, 200] },
  'game/effMonsterAtk/517_daoju_yanwudan': { size: [200, 200] },
  'game/effProp/prop4': object('prop4', 200, 120),
  'game/effProp/prop6': object('prop6', 200, 120),
  'game/effProp/prop10': figure('prop10', 80, 100),
  'game/effProp/prop13_pig': figure('prop13_pig', 80, 70),
  'game/effProp/prop13_sheep': figure('prop13', 80, 70),
  'game/effProp/prop14': object('prop14'),
  'game/effProp/prop15': object('prop15'),
};

/** The stored form that engine and battle both build their nodes from. */
export function prefabRecords(name: string, plan: PrefabPlan): Record<string, any>[] {
  // A record's index is its id, so records may be appended but never removed or reordered.
  const records: Record<string, any>[] = [];
  // push returns the new length, which is one more than the index just filled.
  const add = (record: Record<string, any>) => ({ __id__: records.push(record) - 1 });
  const transform = ({ size: [width, height], anchor: [anchorX, anchorY] = [0.5, 0.5] }: PrefabPlan) => ({
    __type__: 'Transform2D',
    width,
    height,
    anchorX,
    anchorY,
  });
  const addNode = (_name: string, parent: { __id__: number } | null, components: Record<string, any>[]) => {
    const record = {
      __type__: 'Node',
      _name,
      _parent: parent,
      _children: [] as { __id__: number }[],
      _components: [] as { __id__: number }[],
    };
    // The node needs its index before its components are added, because each of them refers back
    // to it. The list holds this same object, so filling in its components afterwards still
    // counts.
    const node = add(record);
    // The copy leaves the plan's own component without a node, since the same plan is written out
    // again on later calls.
    record._components = components.map((component) => add({ ...component, node }));
    if (parent) records[parent.__id__]._children.push(node);
    return node;
  };

  // The root comes first and so gets id 0. For game/RoleDefault its transform is 1, its collider
  // 2, "default" is 3 with 4 and 5 as components, and "body" is 6.
  const root = addNode(name, null, [transform(plan), ...bodyOf(plan)]);
  if (plan.skeleton) {
    const skeletonData = {
      __uuid__: skeletonId(plan.skeleton),
      __path__: plan.skeleton,
      __kind__: 'skeleton',
    };
    // This child has the root's size and anchor, and stands ahead of the plan's own children.
    addNode('default', root, [
      transform(plan),
      { __type__: 'Skeleton', _skeletonData: skeletonData, animation: 'idle' },
    ]);
  }
  // Goes depth first: a child's whole subtree is written before its next sibling.
  const addChildren = (children: readonly Child[] = [], parent: { __id__: number }) => {
    for (const child of children) {
      const {
        name,
        size = [0, 0],
        anchor,
        component,
        children,
      }: ChildPlan = typeof child === 'string' ? { name: child } : child;
      const node = addNode(name, parent, [transform({ size, anchor }), ...(component ? [component] : [])]);
      addChildren(children, node);
    }
  };
  addChildren(plan.children, root);
  return records;
}

/**
 * Returns a list, empty for plans without a body, so that the caller can spread it among the
 * root's components. `bodySize` falls back to `size`, which is why `size` is unpacked before it.
 */
function bodyOf({ body, size, bodySize: [width, height] = size, anchor: [x, y] = [0.5, 0.5] }: PrefabPlan) {
  if (!body) return [];
  // A bullet's collider takes its radius from the height alone: a rune bullet of 40 by 140 gets
  // 70.
  if (body === 'bullet') {
    return [
      {
        __type__: 'SparkPolygonCollider2DVariantForBullet',
        centerPos: { x: 0, y: 0, z: 0 },
        // Rune bullets keep this one, and turn as a whole.
        direction: { x: 1, y: 0 },
        radius: height / 2,
        speed: 100,
      },
    ];
  }
  // Corners are measured from the anchor: a body of 600 by 260 anchored in its middle starts at
  // (-300, -130).
  const [left, bottom] = [-x * width, -y * height];
  const corners = [
    [left, bottom],
    [left + width, bottom],
    [left + width, bottom + height],
    [left, bottom + height],
  ];
  return [
    { __type__: 'SparkPolygonCollider2D', points: corners.map(([px, py]) => ({ x: px, y: py, z: 0 })) },
  ];
}

/** `cfg/all_server_data` */
export function serverData() {
  // The records are built anew on each call. Where both skeleton tables name the same path,
  // SKELETONS wins, being spread last.
  return {
    prefab: Object.fromEntries(
      Object.entries(PREFABS).map(([path, plan]) => [
        path,
        prefabRecords(path.slice(path.lastIndexOf('/') + 1), plan),
      ]),
    ),
    // Our component scripts are stored under their class names.
    uuid: {},
    spineTime: Object.fromEntries(
      Object.entries({ ...effectSkeletons(), ...SKELETONS }).map(([path, clips]) => [
        skeletonId(path),
        { _url_: path, ...clips },
      ]),
    ),
  };
}
