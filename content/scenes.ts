/*
 * Describes each scene as a tree of plain objects and flattens it into an array of records that
 * point at one another by index. `packScenes` puts a scene's nodes under a root that bears the
 * scene's name and passes the tree to `recordsOf`. That walks it depth first, noting the index of
 * every node and component under its name, and replaces the `ref` markers only afterwards, because
 * a component may refer to nodes that come later in the walk.
 */
import type { PackedResource } from './PackedResource';

type Components = Readonly<Record<string, Record<string, unknown>>>;

export interface NodePlan {
  /**
   * Also the key by which `ref` finds the node. Names may repeat within a tree, but the last node
   * added then takes the place, so the target of a `ref` needs a name of its own.
   */
  name: string;
  layer?: number;
  at?: readonly [x: number, y: number, z?: number];
  scale?: number;
  bMirrored?: boolean;
  /** The path of the prefab that this node is an instance of. */
  prefab?: string;
  active?: boolean;
  components?: Components;
  children?: readonly NodePlan[];
}

/** A place in the records that is known only once all nodes are: "node/Component" or "node". */
export const ref = (to: string) => ({ ref: to });

/**
 * One bit each, so that a camera's `visibility` can combine layers or mask them out.
 */
const LAYER = { DEFAULT: 1, INTERFACE: 1 << 1, SHADOW: 1 << 20, SHADOW_2: 1 << 21 };
/** Afterimages are pictures of 300 × 600 and 720 × 1280 units with the fighter in the middle. */
const shadowCamera = (name: string, layer: number, orthoHeight: number): NodePlan => ({
  name,
  at: [0, 0, 1000],
  components: {
    Camera: {
      _enabled: false,
      priority: -1,
      visibility: layer,
      orthoHeight,
      clearColor: { r: 0, g: 0, b: 0, a: 0 },
    },
  },
});

const SCENES: Readonly<Record<string, readonly NodePlan[]>> = {
  start: [{ name: 'start', components: { start: {} } }],
  main: [{ name: 'main', components: { main: {} } }],
  SceneDevtest: [],
  SceneEmpty: [],
  SceneMapEditer: [
    { name: 'CC_nodeBg' },
    { name: 'CC_nodeRoot' },
    { name: 'CC_nodeGraphics', components: { Graphics: {} } },
    { name: 'CC_nodeCamera', at: [0, 0, 1000], components: { Camera: { orthoHeight: 2000 } } },
  ],
  SceneGame: [
    {
      name: 'CC_nodeCanvas',
      at: [360, 640],
      components: {
        Transform2D: { width: 720, height: 1280 },
        Canvas2D: {},
        ComponentGame: {
          camera: ref('camera/Camera'),
          cameraShadow: ref('cameraShadow/Camera'),
          cameraShadow2: ref('cameraShadow2/Camera'),
          shadowLayer: ref('shadowLayer'),
          shadowLayer2: ref('shadowLayer2'),
          root: ref('root'),
          graphics: ref('graphics/Graphics'),
        },
      },
      children: [
        {
          name: 'camera',
          at: [0, 0, 1000],
          components: {
            Camera: {
              visibility: 0x3fffffff & ~LAYER.INTERFACE,
              orthoHeight: 640,
              clearColor: { r: 18, g: 16, b: 24, a: 255 },
            },
          },
        },
        shadowCamera('cameraShadow', LAYER.SHADOW, 300),
        shadowCamera('cameraShadow2', LAYER.SHADOW_2, 640),
        { name: 'root' },
        { name: 'shadowLayer', layer: LAYER.SHADOW },
        { name: 'shadowLayer2', layer: LAYER.SHADOW_2 },
        { name: 'graphics', components: { Graphics: {} } },
      ],
    },
  ],
};

export function packScenes(): PackedResource[] {
  return Object.entries(SCENES).map(([name, nodes]) => ({
    path: `scenes/${name}`,
    kind: 'prefab',
    data: recordsOf({ name, children: nodes }),
  }));
}

/** The stored form of a tree, as the engine reads it. */
export function recordsOf(root: NodePlan): Record<string, any>[] {
  const records: Record<string, any>[] = [];
  const places = new Map<string, number>();
  const add = (plan: NodePlan, parent: number | null): number => {
    const index = records.length;
    const record: Record<string, any> = {
      __type__: 'Node',
      _name: plan.name,
      _parent: parent === null ? null : { __id__: parent },
    };
    // Pushed before its components and children, so that `index` stays its own place and the root
    // is record 0.
    records.push(record);
    places.set(plan.name, index);
    if (plan.layer) record._layer = plan.layer;
    if (plan.active === false) record._active = false;
    if (plan.prefab) record._prefabPath = plan.prefab;
    const { scale = 1, bMirrored } = plan;
    // Mirroring turns only x around: a scale of 2 becomes x -2, y 2.
    if (scale !== 1 || bMirrored) record._lscale = { x: bMirrored ? -scale : scale, y: scale, z: 1 };
    if (plan.at) record._lpos = { x: plan.at[0], y: plan.at[1], z: plan.at[2] ?? 0 };
    record._components = Object.entries(plan.components ?? {}).map(([type, members]) => {
      places.set(`${plan.name}/${type}`, records.length);
      records.push({ __type__: type, node: { __id__: index }, ...members });
      return { __id__: records.length - 1 };
    });
    // `add` returns once the child's whole subtree is stored, so the indexes of siblings are
    // seldom consecutive.
    record._children = (plan.children ?? []).map((child) => ({ __id__: add(child, index) }));
    return index;
  };
  add(root, null);
  /** References may lie deep inside a component's members. */
  const settle = (value: any): any => {
    if (typeof value !== 'object' || value === null) return value;
    // In SceneGame the root is 0, the canvas 1, its three components 2 to 4, and the node `camera`
    // 5, so "camera/Camera" becomes 6. The target must be in the same tree.
    if (typeof value.ref === 'string') return { __id__: places.get(value.ref)! };
    if (Array.isArray(value)) return value.map(settle);
    // Builds new objects, which leaves the plans in `SCENES` as they were.
    return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, settle(part)]));
  };
  return records.map(settle);
}
