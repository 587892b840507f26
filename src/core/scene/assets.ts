import type { Asset } from '../../platform/engine/Asset';
import { type AssetKind, type AssetKinds, assets } from '../../platform/engine/assets';
import { doors } from '../../platform/engine/doors';
import { ccInstantiate } from '../../platform/engine/instantiate';
import type { Material } from '../../platform/engine/Material';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import type { Prefab } from '../../platform/engine/Prefab';
import { Renderer } from '../../platform/engine/Renderer';
import type { RenderTexture } from '../../platform/engine/RenderTexture';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Skeleton } from '../../platform/engine/Skeleton';
import type { AnimationForm, SkeletonSkin } from '../../platform/engine/SkeletonData';
import type { Sprite } from '../../platform/engine/Sprite';
import type { Texture } from '../../platform/engine/Texture';
import { TaskManager } from '../flow/TaskManager';
import { ComAssetRelease } from './ComAssetRelease';

declare module '../../platform/engine/Renderer' {
  interface Renderer {
    /** The address of what the renderer was last told to show. */
    _url_?: string;
  }
}

type MaybeSkeleton = Skeleton | null | undefined;

const MIX_S = 0.1;
const MIX_BLOCK = 64;

/** The node holds one count of the asset until it ends or shows another one. */
export function registerReleaseAsset(node: SceneNode | null | undefined, asset: Asset): void {
  if (!node) {
    console.error('资源没有挂载节点，可能影响释放');
    return;
  }
  const release = node.getComponent(ComAssetRelease) ?? node.addComponent(ComAssetRelease);
  release.init();
  release.setAsset(asset);
}

/** Holds one count of the prefab until the node ends, beside whatever else the node holds. */
export function registerReleasePrefab(node: SceneNode, prefab: Prefab): void {
  prefab.addRef();
  node.once(NODE_EVENT.DESTROYED, () => prefab.decRef());
}

interface Showing<R extends Renderer, K extends AssetKind> {
  readonly target: R;
  readonly url: string;
  readonly path: string;
  readonly kind: K;
  onError(error: Error): void;
  show(asset: AssetKinds[K]): void;
  done(): void;
}

/** The answer counts only while the target is still there and has not been told to show something else since. */
function loadInto<R extends Renderer, K extends AssetKind>(showing: Showing<R, K>): void {
  const { target, url, path, kind } = showing;
  target._url_ = url;
  assets.load(path, kind, (error, asset) => {
    if (error || !asset) showing.onError(error ?? new Error(path));
    else if (target.isValid && target._url_ === url) {
      showing.show(asset);
      registerReleaseAsset(target.node, asset);
    }
    showing.done();
  });
}

type Size = Readonly<{ width: number; height: number }>;

/** @param sizeOf the node's new size, from the picture's untrimmed one and the size it had */
function frameLoader(sizeOf: (frame: Size, before: Size) => Size) {
  return (sprite: Sprite, path: string, done?: () => void): void => {
    loadInto({
      target: sprite,
      url: path,
      path: `${path}/spriteFrame`,
      kind: 'spriteFrame',
      onError: (error) => console.warn(error.message),
      show(frame) {
        const { node } = sprite;
        const { width, height } = sizeOf(frame.originalSize, { width: node.width, height: node.height });
        sprite.spriteFrame = frame;
        node.width = width;
        node.height = height;
      },
      done: () => done?.(),
    });
  };
}

export const loadSpriteFrame = frameLoader((frame) => frame);
export const loadSpriteFrameKeepSize = frameLoader((_, before) => before);
export const loadSpriteFrameKeepHeight = frameLoader((frame, { height }) => ({
  width: (frame.width * height) / frame.height,
  height,
}));

/** Wears the last skin and plays "idle", or else the first animation there is. */
export function loadSkeleton(skeleton: Skeleton, path: string, done?: (skeleton: Skeleton) => void): void {
  loadInto({
    target: skeleton,
    url: path,
    path,
    kind: 'skeleton',
    onError: (error) => console.warn('Spine._loadSkeletonData error:', error),
    show(data) {
      skeleton.skeletonData = data;
      skeleton.premultipliedAlpha = false;
      const skin = data.skins.at(-1);
      if (skin) skeleton.setSkin(skin.name);
      const animation = data.findAnimation('idle') ?? data.animations[0];
      if (animation) skeleton.animation = animation.name;
    },
    done: () => done?.(skeleton),
  });
}

/** Gives a new node without a parent, or null. */
export function loadPrefab(path: string, done?: (node: SceneNode | null) => void): void {
  assets.load(path, 'prefab', (error, prefab) => {
    if (error || !prefab) {
      console.warn('loadPrefab error:', error);
      done?.(null);
      return;
    }
    const node = ccInstantiate(prefab);
    registerReleasePrefab(node, prefab);
    node._url_ = path;
    done?.(node);
  });
}

/** Answers before it returns when the asset is there already. Counts no user of the asset. */
export function loadRes<K extends AssetKind>(
  path: string,
  kind: K,
  done?: (error: Error | null, asset: AssetKinds[K] | null) => void,
): void {
  const held = assets.get(path, kind);
  if (held) {
    done?.(null, held);
    return;
  }
  assets.load(path, kind, (error, asset) => {
    if (error) console.warn('loadRes error:', error);
    done?.(error, error ? null : asset);
  });
}

export function loadTexture(path: string, done?: (texture: Texture | null) => void): void {
  assets.load(path, 'texture', (error, texture) => {
    if (error) console.warn('loadTexture error:', error);
    done?.(error ? null : texture);
  });
}

/** @param label a text of the scene or of the UI toolkit */
export function setLabelShader(
  label: Readonly<{ node: SceneNode | null }> | null | undefined,
  path: string,
): void {
  assets.load(path, 'material', (error, material) => {
    if (error) console.error('setLabelShader error:', error);
    else if (label?.node?.isValid) label.node.getComponent(Renderer)?.setSharedMaterial(material, 0);
  });
}

export function copyMaterial(source: Material, target: Material): void {
  target.copy(source);
}

/** A data address of a JPEG. The texture's rows are kept as they are, so a camera's picture is upside down. */
export function toB64(texture: RenderTexture): string {
  return doors.encodePicture(texture, { type: 'image/jpeg', width: texture.width, height: texture.height });
}

/** A data address of a PNG, stretched to the size. */
export function toB64CustomSize(texture: Texture, width: number, height: number): string {
  return doors.encodePicture(texture, { type: 'image/png', width, height });
}

export function getSkeletonSkins(skeleton: MaybeSkeleton): readonly SkeletonSkin[] {
  return skeleton?.skeletonData?.skins ?? [];
}

export function getSkeletonAnimations(skeleton: MaybeSkeleton): readonly AnimationForm[] {
  return skeleton?.skeletonData?.animations ?? [];
}

export function getSkeletonAnimationTexts(skeleton: MaybeSkeleton): string[] {
  return getSkeletonAnimations(skeleton).map((animation) => animation.name);
}

/** In seconds; 0 when there is no such animation. */
export function getSkeketonAnimationDuration(skeleton: MaybeSkeleton, name: string): number {
  return skeleton?.skeletonData?.durationOf(name) ?? 0;
}

export function getSkinIndex(skeleton: MaybeSkeleton, name: string): number {
  return Math.max(
    0,
    getSkeletonSkins(skeleton).findIndex((skin) => skin.name === name),
  );
}

/** Every two animations blend into each other. The pairs are many, so they are set over several ticks. */
export function setSkeletonMix(skeleton: MaybeSkeleton, leaveOut: readonly string[] = ['die']): void {
  if (!skeleton) return;
  const names = getSkeletonAnimationTexts(skeleton).filter((name) => !leaveOut.includes(name));
  const pairs = names.flatMap((a, i) =>
    names.slice(i + 1).flatMap((b) => [[a, b] as const, [b, a] as const]),
  );
  const tasks = new TaskManager('mix', true);
  for (let from = 0; from < pairs.length; from += MIX_BLOCK) {
    tasks.addCall(
      (done) => {
        for (const [a, b] of pairs.slice(from, from + MIX_BLOCK)) skeleton.setMix(a, b, MIX_S);
        done();
      },
      String(from / MIX_BLOCK),
    );
  }
  tasks.start();
}
