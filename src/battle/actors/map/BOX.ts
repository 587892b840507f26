/*
 * Shows a treasure box from its jump out of a monster to its removal. It is placed at the monster,
 * boom throws it aside, and openBox plays the opening, has the controller drop the monster's loot
 * and then destroys the box after a while. The flag bInBoom lifts it above the others during the
 * jump, and bOpened makes the opening happen once.
 */
import { Const } from '../../../config/Const';
import { links } from '../../../core/links';
import { drawnPartsOf } from '../../effects/drawnParts';
import { Actor } from '../Actor';
import type { MonsterBase } from '../monsters/MonsterBase';

const PREFAB = 'game/mapBox';
const OPEN = 'open';
const BURST_S = 0.3;
const BURST_HEIGHT = 100;
const SLOWEST = 0.7;
/** Seconds that the box stays after its loot has burst out. */
const STAY_S = 0.5;

/** A treasure box that holds the loot of the monster it came from. */
export class BOX extends Actor {
  bInBoom = false;
  bOpened = false;

  constructor(
    readonly actor: MonsterBase,
    parent: Actor['parent'],
  ) {
    super(actor.name, 'NONE', '0', parent, 0);
  }

  override loadBaseData(): void {
    this.type = 'STATIC_ZINDEX';
    this.category = 'NONE';
  }

  override loadRes(): void {
    const { name, actor } = this;
    this.setPosition(actor.x, actor.y + actor.height / 2);
    this.actorResData = { name, prefabUrl: PREFAB, components: [] };
    this.createResNode((node) => {
      // The figure may be installed after the box was opened, so the open part follows bOpened at
      // that moment.
      const onInstall = () => drawnPartsOf(node)?.showOnly([OPEN], this.bOpened ? OPEN : undefined);
      this.setSkeletonUrl(node, name, { outline: false, onInstall });
    });
    const node = this.createLogicNode();
    this.setLogicSkeletonUrl(node, name);
    const open = node.findChildByName(OPEN);
    if (open) open.active = false;
  }

  /** The box jumps out of the monster to a place beside it. */
  boom(): void {
    this.setAnimation('idle');
    const { x, y } = this;
    const endPos = { x: x + this.gameContext.qvMath.random_a2b(-50, 50, '宝箱boom'), y: y - 24 };
    // Slow motion stretches the jump only down to 0.7: at a time scale of 0.167 the tween gets 0.3
    // / 0.7, about 0.43 seconds, and not 1.8.
    const speed = Math.max(this.controller.timeScale, SLOWEST);
    this.bInBoom = true;
    this.gameContext.tweenSystem
      .create(this)
      .bezierTo(BURST_S / speed, {
        startPos: { x, y },
        midPos: { x: (x + endPos.x) / 2, y: y + BURST_HEIGHT },
        endPos,
      })
      .call(() => {
        this.bInBoom = false;
      })
      .start();
  }

  openBox(onOpened?: () => void): void {
    if (this.bOpened) return;
    // Set before the clip starts, so a second call during the opening drops no second loot. Such a
    // call does not run its onOpened either.
    this.bOpened = true;
    const parts = drawnPartsOf(this.resNode);
    parts?.showOnly([OPEN], OPEN);
    parts?.playParticles();
    this.gameContext.mgrSound_play('openBox');
    this.setAnimation(OPEN, false, 1, false, () => {
      const burstS = this.controller.dropBoxMultiple(this, this.actor);
      // The opener is released as soon as the loot drops and need not wait for the box to vanish.
      onOpened?.();
      this.gameContext.callLater(burstS + STAY_S, () => this.destroy(), this);
    });
  }

  override tryUpdateZIndex(): void {
    if (this.bInBoom) this.zIndex = Const.MAX_ZINDEX;
    else super.tryUpdateZIndex();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    BOX: typeof BOX;
  }
}
links.BOX = BOX;
