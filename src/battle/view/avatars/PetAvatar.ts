/*
 * Turns a pet item into a figure: the tables give a prefab url by star and ascension, the prefab
 * is kept for later pets with the same key, and each avatar gets a copy as its body. Until then
 * clothes wait in the base class and the last clip in the clock; build settles both, in that
 * order. Engine frames then drive the wardrobe and move the ring, while the clock of the clips
 * advances only through updateAnimationState.
 */
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { links } from '../../../core/links';
import { loadRes } from '../../../core/scene/assets';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { Prefab } from '../../../platform/engine/Prefab';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';
import { Color } from '../../../platform/math/Color';
import type { ItemStack } from '../../runtime/PlayerSnapShot';
import { giveOutline, LoadableAvatar } from './LoadableAvatar';
import { PartSkeletons } from './PartSkeletons';
import { Rings, type RingTemplates } from './Rings';
import type { Clothing, ClothingId } from './Wardrobe';

const OUTLINE = '2d/materials/spine2dOuterGlow';

/**
 * A pet's figure: the big one on screens, the small one in battle. Of the clips asked for before it has loaded, the
 * last one plays then.
 */
export class PetAvatar extends LoadableAvatar {
  /** By pet, star, ascension and size: "pet_1_3_0_big". */
  static readonly petAsset = new Map<string, Prefab>();
  static readonly partSkeletens = new PartSkeletons();
  static readonly petHuanEff: RingTemplates = new Map();

  static isPetUrlLoaded(key: string): boolean {
    return PetAvatar.petAsset.has(key);
  }

  /** @param pet the item's id, with its uuid, or the item itself */
  static getPetInfo(
    pet: string | ItemStack,
    petUuid?: string | number | null,
    bBig = false,
  ): [ItemStack | undefined, string | undefined] {
    // Without links.mgrPet an id finds no record, and both answers are undefined. A record without
    // a star counts as star 0.
    const record = typeof pet === 'string' ? links.mgrPet?.getPetData(pet, petUuid ?? undefined) : pet;
    const star = record && db.get_from_pet_star_db(record.itemId, record.param?.star ?? 0);
    return [record ?? undefined, (bBig ? star?.url : star?.url2) || undefined];
  }

  readonly petConfig: Row<'pet_db'> | undefined;
  protected override readonly bLogClothing = true;
  private readonly rings = new Rings(this, PetAvatar.petHuanEff);

  constructor(pet: string | ItemStack, parent: SceneNode, petUuid?: string | number | null, bBig = false) {
    super('PetAvatar', parent);
    const [record, starUrl] = PetAvatar.getPetInfo(pet, petUuid, bBig);
    // Without a record the avatar stays an empty node: no body loads, and clothes or clips asked
    // for later keep waiting.
    if (!record) return;
    const { itemId, param } = record;
    this.petConfig = db.get_from_pet_db(itemId) ?? undefined;
    const geLv = param?.geLv ?? 0;
    const ascended = db.get_from_pet_ge_db(itemId, geLv, true);
    // The ascension's url goes before the star's, which serves when there is no such row or it
    // names none.
    const url = (bBig ? ascended?.url : ascended?.url2) || starUrl;
    this.loadBody([itemId, param?.star, geLv, bBig ? 'big' : 'small'].join('_'), url);
    this.followFrames();
    if (ascended) {
      // A kept prefab has been built by now and is dressed at once; otherwise the clothes wait for
      // finishLoading.
      this.updateRolePartByClothingIds((bBig ? ascended.bigClothingIds : ascended.clothIds) ?? []);
    }
  }

  protected clothingOf(id: ClothingId): Clothing | null | undefined {
    return db.get_from_pet_clothing_db(id, true);
  }
  protected get parts(): PartSkeletons {
    return PetAvatar.partSkeletens;
  }

  private loadBody(key: string, url: string | undefined): void {
    const held = PetAvatar.petAsset.get(key);
    if (held?.data) {
      this.build(held);
      return;
    }
    if (held) {
      console.log(key, '没有data');
      PetAvatar.petAsset.delete(key);
    }
    if (!url) return;
    loadRes(url, 'prefab', (_error, prefab) => {
      if (!prefab) return;
      // Kept before build checks whether this avatar still exists, so a pet destroyed while
      // loading still spares the next one the load.
      PetAvatar.petAsset.set(key, prefab);
      this.build(prefab);
    });
  }

  private build(prefab: Prefab): void {
    if (!this.isValid) return;
    const body = ccInstantiate(prefab);
    this.addChild(body);
    this.takeBody(body);
    const skeleton = body.getComponentInChildren(Skeleton);
    if (!skeleton) {
      console.error('PetAvatar: no skeleton in', prefab.path);
      return;
    }
    loadRes(OUTLINE, 'material', (_error, material) => giveOutline(skeleton, material));
    this.finishLoading(skeleton);
    // Taken after finishLoading, since the clip needs the skeleton that is set there.
    const waiting = this.clock.takeWaiting();
    if (!waiting) return;
    const { name, force, timeScale, loop, completed } = waiting;
    this.playAnimation(name, force, timeScale, loop, completed);
  }

  getSkeleton(callback: (skeleton: Skeleton) => void): void {
    this.whenLoaded(() => callback(this.skeleton!));
  }
  /** 0 none, 1 all white. */
  setSkeletonColor(white: number): void {
    this.overlay(Color.WHITE, white);
  }

  override updateAnimationState(dt: number): void {
    // The clock's speed is written anew at each call, so one set on the skeleton directly does not
    // last.
    if (this.skeleton) this.skeleton.timeScale = this.clock.timeScale;
    super.updateAnimationState(dt);
  }

  /** A ring that follows the pet's head. */
  setEffHuanUrl(url: string): void {
    // The row holds offset x, offset y and scale: [5, 20, 0.5] shows the ring at half size. A
    // missing or zero scale counts as 1.
    this.rings.show([url], this.petConfig?.bigNormalEffParam?.[2] || 1);
  }
  get effHuan(): SceneNode | undefined {
    return this.rings.nodes[0];
  }
  updateEff(): void {
    const ring = this.effHuan;
    if (!ring) return;
    if (!ring.isValid) {
      this.rings.clear();
      return;
    }
    const head = this.getSocketNode('tou');
    const [offsetX = 0, offsetY = 0] = this.petConfig?.bigNormalEffParam ?? [];
    // The ring is the avatar's sibling, so it needs the avatar's own position added. The x part is
    // subtracted: a pet at (100, 50) with its head at (10, 80) and offsets 5 and 20 has its ring
    // at (85, 150).
    ring.setPosition(this.x - ((head?.x ?? 0) + offsetX), this.y + (head?.y ?? 0) + offsetY);
  }

  protected override updateFrame(dt: number): void {
    super.updateFrame(dt);
    this.updateEff();
  }

  override destroy(): boolean {
    super.destroy();
    // The ring hangs under the avatar's parent and would outlive it.
    this.rings.clear();
    return true;
  }
}

declare module '../../../core/links' {
  interface Links {
    PetAvatar: typeof PetAvatar;
  }
}
// Set when the module is first imported, so code that knows only links can reach the class from
// then on.
links.PetAvatar = PetAvatar;
