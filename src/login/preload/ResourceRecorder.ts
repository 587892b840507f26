import { type AssetKind, assets } from '../../platform/engine/assets';
import { scenes } from '../../platform/engine/scenes';
import { storage } from '../../platform/engine/storage';

export type ResourceKind = AssetKind | 'scene';

export interface RecordedResource {
  /** A path of the resources, or the name of a scene. */
  url: string;
  type: number;
}

/** The engine's own loaders, as they were before they were replaced. */
export interface Loaders {
  resource: typeof assets.load;
  scene: typeof scenes.load;
}

export const SCENE_FOLDER = 'scenes/';
const FLAG = 'b_record_res';

/** By their codes in the record file. The gaps are kinds that this engine does not load by themselves. */
const KINDS: readonly (ResourceKind | null)[] = [
  'audio',
  'any',
  'json',
  'spriteFrame',
  null,
  null,
  'prefab',
  'binary',
  'skeleton',
  'texture',
  'text',
  null,
  null,
  null,
  'material',
  'scene',
];

/** Writes down what a run loads, each path once. */
export class ResourceRecorder {
  readonly list: RecordedResource[] = [];
  private readonly paths = new Set<string>();
  private readonly codes = new Map<ResourceKind, number>();

  constructor(private readonly own: Loaders) {}

  init(): void {
    for (const [code, kind] of KINDS.entries()) if (kind) this.codes.set(kind, code);
  }

  /** Whether the device is set to record. That begins with the next start. */
  isOpen(): boolean {
    return !!storage.getItem(FLAG);
  }

  open(): void {
    storage.setItem(FLAG, '1');
  }

  close(): void {
    storage.removeItem(FLAG);
  }

  start(): void {
    assets.load = (path, kind, ...rest) => {
      const code = this.getResTypeEnum(kind);
      if (code === undefined) console.warn('未知资源类型:', kind);
      else if (!path.startsWith(SCENE_FOLDER)) this.recordRes(path, code);
      this.own.resource.bind(assets)(path, kind, ...rest);
    };
    scenes.load = (name, ...rest) => {
      this.recordRes(name, this.getResTypeEnum('scene')!);
      this.own.scene.call(scenes, name, ...rest);
    };
  }

  stop(): void {
    assets.load = this.own.resource;
    scenes.load = this.own.scene;
  }

  /** Sounds, whose code is 0, are left to be loaded when they play. */
  recordRes(url: string, type: number): void {
    if (!type || this.paths.has(url)) return;
    this.paths.add(url);
    this.list.push({ url, type });
  }

  getResTypeEnum(kind: ResourceKind): number | undefined {
    return this.codes.get(kind);
  }

  getResType(code: number): ResourceKind | undefined {
    return KINDS[code] ?? undefined;
  }
}
