/*
 * Carries one item stack from a dead monster or a box to the bag. After setBoomParam, update
 * counts a short wait and starts boom, whose tween throws the loot out, lands it, lets it rest,
 * allows the flight and finally calls finish. In a drawn run flyToBag moves it meanwhile, and
 * whichever of finish and the arrival comes last destroys it. With logic alone there is no flight,
 * and finish destroys it at once.
 */
import { Const, LIFE_EFFECT_MODE } from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import { type DrawnParts, drawnPartsOf } from '../../effects/drawnParts';
import type { ItemStack } from '../../runtime/PlayerSnapShot';
import { Actor } from '../Actor';
import type { RenderNode } from '../RenderNode';
import { dropIcon } from './dropIcon';

const PREFAB = 'game/effect/DropItem';
const BURST_S = 0.3;
const BURST_HEIGHT = 100;
/** Seconds that loot lies before it may fly, unless the caller sets others, and from then to its end. */
const REST_S = 0.8;
const END_S = 0.5;
/** The battle's slow motion never makes loot slower than this. */
const SLOWEST = 0.1;
const BAG_ABOVE = 20;
const ARRIVED = 30;

/** Loot: it bursts out of a dead monster or a box, lies there, and flies into the bag. */
export class DropItem extends Actor {
  pathPoint: XY = { x: 0, y: 0 };
  delayTime = 0;
  delayTime2 = 0;
  /**
   * Until setBoomParam has run, the loot stays where it appeared, however long it waits.
   */
  bSetParam = false;
  waitTime = 0;
  maxWaitTime = 0.15;
  bInBoom = false;
  bShowTop = false;
  bCanFly = false;
  /** The battle does not end before this is true. It depends on time alone, wherever the bag is. */
  logicFinishFlag = false;
  effLight: Actor | undefined;

  private parts: DrawnParts | undefined;
  private bLanded = false;
  private bInBag = false;
  /** The icon's scale, 0 to 1. */
  private _iconSize = 0;

  constructor(
    readonly actor: Actor,
    parent: Actor['parent'],
    readonly item: ItemStack,
  ) {
    super(actor.name, 'NONE', '0', parent, Actor.NEXT_EFFECT_ONLY_UUID);
  }

  override loadBaseData(): void {
    this.type = 'EFFECT_DYNAMIC';
    this.category = 'NONE';
    this.setPosition(this.actor.x, this.actor.y);
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: PREFAB, components: [] };
    this.createResNode((node) => {
      node.registerInstallEndCallback(() => this.dress(node));
      node.registerUninstallEndCallback(() => {
        // The parts belong to the installed node, so they are let go with it; the code that shows
        // things copes with their absence.
        this.parts = undefined;
      });
    });
    this.createLogicNode();
  }

  setBoomParam(pathPoint: Readonly<XY>, delayTime: number, delayTime2 = 0): void {
    this.pathPoint = { x: pathPoint.x, y: pathPoint.y };
    this.delayTime = delayTime;
    // 0 stands for the default rest of 0.8 seconds and not for no rest.
    this.delayTime2 = delayTime2;
    this.bSetParam = true;
  }

  isCanBoom(): boolean {
    // Nothing sets bInBoom back, so the burst starts only once.
    return this.bSetParam && !this.bInBoom && this.waitTime >= this.maxWaitTime;
  }

  override update(dt: number): void {
    super.update(dt);
    this.waitTime += dt;
    if (this.isCanBoom()) this.boom();
    if (this.bCanFly && !this.bInBag && !this.bOnlyLogicMain) this.flyToBag();
  }

  private boom(): void {
    this.bInBoom = true;
    this.bShowTop = true;
    this.showParts();
    // At a time scale of 0.05 the limit of 0.1 applies, and the burst takes 0.3 / 0.1 = 3 seconds
    // instead of 6. The rest after landing is not divided by this speed.
    const speed = Math.max(this.controller.timeScale, SLOWEST);
    const { tweenSystem } = this.gameContext;
    const { x, y } = this;
    const { pathPoint } = this;
    tweenSystem
      .create(this)
      .delay(this.delayTime / speed)
      .bezierTo(BURST_S / speed, {
        startPos: { x, y },
        midPos: { x: (x + pathPoint.x) / 2, y: y + BURST_HEIGHT },
        endPos: pathPoint,
      })
      .call(() => this.land())
      .delay(this.delayTime2 || REST_S)
      .call(() => {
        this.bCanFly = true;
      })
      .delay(END_S)
      .call(() => this.finish())
      .start();
    // The second tween only grows the icon, over the same delay and burst as the throw, so it is
    // full size on landing.
    if (this.bOnlyLogicMain) return;
    tweenSystem
      .create(this)
      .delay(this.delayTime / speed)
      .to(BURST_S / speed, { iconSize: 1 })
      .start();
  }

  private land(): void {
    // A light made after destroy would have nobody left to remove it.
    if (this._bDestoryed) return;
    this.bLanded = true;
    this.bShowTop = false;
    this.showParts();
    if (this.bOnlyLogicMain) return;
    // A quality on the item itself goes before the one in its table row.
    const quality = this.item.param?.quality ?? db.get_from_item_db(this.item.itemId, true)?.quality;
    const prefab = db.get_from_universal_quality_db(quality as number, true)?.dropEffUrl;
    this.effLight?.destroy();
    this.effLight = prefab
      ? this.effect({ prefab, category: 'ROLE', mode: LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK })
      : undefined;
    this.effLight?.setScale(0.8, 0.8);
  }

  /** In a drawn run the loot also stays until it has reached the bag. */
  private finish(): void {
    // Set even if the loot has not reached the bag yet, so a long flight does not hold up the
    // battle's end.
    this.logicFinishFlag = true;
    if (this.bOnlyLogicMain || this.bInBag) this.destroy();
  }

  private flyToBag(): void {
    this.effLight?.destroy();
    this.effLight = undefined;
    this.category = 'EFFECT';
    const { controller, x, y } = this;
    const bag = controller.getBagPos();
    // Each update covers a share of what is left, so the flight slows towards the bag. With a
    // share of 0.2 and 100 to go, 80, 64, 51, 41, 33 and 26 remain, and the sixth step arrives.
    const part = 0.2 * Math.max(controller.getDieTimeScale(), SLOWEST);
    const dx = bag.x - x;
    const dy = bag.y + BAG_ABOVE - y;
    this.setPosition(x + dx * part, y + dy * part);
    if (Math.sqrt(dx * dx + dy * dy) * (1 - part) > ARRIVED) return;
    this.bInBag = true;
    // Hidden but kept alive if it arrives before finish, which then destroys it.
    this.opacityScale = 0;
    controller.panel?.scaleBag();
    if (this.logicFinishFlag) this.destroy();
  }

  override destroy(): void {
    this.effLight?.destroy();
    this.effLight = undefined;
    super.destroy();
  }

  override tryUpdateZIndex(): void {
    if (this.bShowTop) this.zIndex = Const.MAX_ZINDEX;
    else super.tryUpdateZIndex();
  }

  // Show.

  get iconSize(): number {
    return this._iconSize;
  }
  set iconSize(size: number) {
    this._iconSize = size;
    const icon = this.parts?.find('icon');
    if (!icon) return;
    icon.scaleX = icon.scaleY = size;
    icon.opacity = 255 * size;
  }

  private dress(node: RenderNode): void {
    const parts = drawnPartsOf(node);
    this.parts = parts;
    const { amount } = this.item;
    parts?.setText('amount', amount > 1 ? `x${amount}` : '');
    parts?.showOnly(['icon'], 'icon');
    const url = dropIcon(this.item);
    if (url) parts?.setPicture('icon', url);
    // The node may be installed in the middle of the burst, so the size reached so far is applied
    // to the new icon.
    this.iconSize = this._iconSize;
    this.showParts();
  }

  private showParts(): void {
    const amount = this.parts?.find('amount');
    const trail = this.parts?.find('trial');
    if (amount) amount.active = this.bLanded;
    // As bInBoom stays true, it is the landing that ends the trail.
    if (trail) trail.active = this.bInBoom && !this.bLanded;
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    DropItem: typeof DropItem;
  }
}
links.DropItem = DropItem;
