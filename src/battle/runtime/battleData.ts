/** One record of a prefab document; `{ __id__ }` refers to another by its place in the list. */
export type PrefabRecord = { __type__?: string } & Record<string, any>;

/** The clip lengths of a skeleton in seconds, and its resource path. */
export type SpineTimes = { _url_: string } & Record<string, number | string>;

/** `cfg/all_server_data`: what a battle needs of prefabs and skeletons without loading them. */
export interface ServerJsonData {
  /** Resource path → serialized prefab. */
  prefab: Record<string, PrefabRecord[]>;
  /** Serialized type id of a component script → its class name. */
  uuid: Record<string, string>;
  /** Skeleton asset id → its clips. */
  spineTime: Record<string, SpineTimes>;
}

let json: ServerJsonData | null = null;
/** Skeleton path → the first asset id with it. */
const skeletonIds = new Map<string, string>();

export const battleData = {
  get json(): ServerJsonData | null {
    return json;
  },
  set json(data: ServerJsonData | null) {
    json = data;
    skeletonIds.clear();
    for (const [id, { _url_ }] of Object.entries(data?.spineTime ?? {})) {
      if (!skeletonIds.has(_url_)) skeletonIds.set(_url_, id);
    }
  },

  getPrefabJson(path: string): PrefabRecord[] | null {
    const prefab = own(json?.prefab, path);
    if (!prefab) console.log(`缺少预制体: ${path}`);
    return prefab ?? null;
  },

  getClassName(typeId: string): string | null {
    return own(json?.uuid, typeId) ?? null;
  },

  getSpineAnimTime(skeletonId: string | null, animation: string): number {
    const times = own(json?.spineTime, skeletonId);
    if (!times) {
      console.log(`缺少spine时间数据: ${skeletonId}`);
      return 0;
    }
    const seconds = own(times, animation);
    if (!seconds && animation) battleData.onUnknownClip(`骨骼${times._url_}没有动画: ${animation}`);
    return Number(seconds ?? 0);
  },

  /** The caller then uses a length of its own, and no player needs to hear of it. Tests of fights fail here. */
  onUnknownClip(_text: string): void {},

  getSpineUUID(path: string): string | null {
    return skeletonIds.get(path) ?? null;
  },
};

function own<V>(map: Record<string, V> | undefined, key: string | null | undefined): V | undefined {
  return map && key != null && Object.hasOwn(map, key) ? map[key] : undefined;
}
