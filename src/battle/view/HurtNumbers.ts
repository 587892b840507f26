/*
 * Shows hurt and healing amounts as numbers that rise above a fighter and fade. Direct hits wait
 * in `pending` until the end of the step, where only the largest is placed, while other kinds are
 * placed at once or added to one already shown in that step. Placing takes an idle widget, turns
 * the fighter's world point into a point of the panel's layer and picks a slot that sets height
 * and size. Each update advances the running animations and returns finished widgets for reuse.
 * Animations go by `_realCurTime_`, slots by `_curTime_`.
 */
import {
  type ATTACK_ATTRIBUTE_TYPE,
  HURT_2_CATEGORY,
  HURT_CATEGORY,
  HURT_TYPE,
  isNormalHurtType,
} from '../../config/Const';
import type { XY } from '../../platform/math/points';
import type { Actor } from '../actors/Actor';
import type { HurtNumberWidget } from '../runtime/controller/BattleHud';
import { make } from '../runtime/controller/fieldClasses';
import type { GameController } from '../runtime/GameController';

interface HurtValue {
  actor: Actor;
  value: number;
  /** The fighter's middle, in the world coordinates of the nodes. */
  gPos: XY;
  hurtTypes: HURT_TYPE[];
  attackAttributeType?: ATTACK_ATTRIBUTE_TYPE;
}

/** A place in the stack of numbers above the fighters. */
interface Slot {
  taken: boolean;
  times: number;
  time: number;
}

interface Animation {
  hurt: HurtValue;
  com: HurtNumberWidget;
  startTime: number;
  startY: number;
  targetY: number;
  startAlpha: number;
  startScale: number;
  targetScale: number;
  bFading: boolean;
  fadeDuration: number;
  useEasing: boolean;
}

const RISE_S = 0.4;
const SLOT_FREE_AFTER_S = 0.6;
/** How far a number rises and how large it gets, by its slot. */
const UP_YS = [120, 90, 60];
/**
 * There is one slot per entry here, so UP_YS needs just as many entries.
 */
const SCALES = [1.3, 1.1, 0.9];
const SPECIAL_UP_Y = 120;
const SPECIAL_SCALE = 1.3;

const OFFSETS: Readonly<Record<HURT_CATEGORY, XY>> = {
  [HURT_CATEGORY.TOP]: { x: 0, y: -180 },
  [HURT_CATEGORY.EFFECT]: { x: -80, y: -120 },
  [HURT_CATEGORY.NORMAL]: { x: 0, y: 0 },
  [HURT_CATEGORY.HP_RESUME]: { x: 0, y: 0 },
};

/** The numbers that fly up from fighters. They run on unscaled time, so slow motion does not hold them. */
export class HurtNumbers {
  /** Shows the demon blade's numbers only. */
  onlyShowSpeHurt = false;
  /** The largest direct hit of the running step. */
  private pending: HurtValue | undefined;
  private readonly idle: HurtNumberWidget[] = [];
  private readonly running: Animation[] = [];
  /**
   * Indexed by category. Integer keys come out in ascending order, so the categories have to count
   * up from 0 without gaps for a category to find its own slots.
   */
  private readonly slots = Object.values(OFFSETS).map(() =>
    SCALES.map((): Slot => ({ taken: false, times: 0, time: 0 })),
  );

  constructor(private readonly battle: GameController) {}

  /**
   * Nothing is shown for a fighter that has no drawn node or is destroyed. The position and the
   * list of types are taken now, because a direct hit is placed only later in the step, when the
   * fighter may have moved.
   */
  show(
    actor: Actor,
    amount: number,
    hurtTypes: HURT_TYPE[],
    attackAttributeType?: ATTACK_ATTRIBUTE_TYPE,
  ): void {
    const { gameContext, panel, root } = this.battle;
    if (!gameContext.playerSnapShot.stageShowFightWord || !panel || !root) return;
    if (!actor.resNode || actor._bDestoryed) return;
    // Amounts below one would read as nothing, so 0.4 becomes 1 and -0.4 becomes -1. Zero stays
    // zero.
    const value = amount && Math.abs(amount) < 1 ? Math.sign(amount) : amount;
    const hurt: HurtValue = {
      actor,
      value,
      gPos: root.convertToWorldSpaceAR({ x: actor.x, y: actor.y + actor.height / 2 }),
      hurtTypes: [...hurtTypes],
      attackAttributeType,
    };
    // Only the first type decides whether this is a direct hit. Of equal direct hits the earlier
    // one stays.
    if (!isNormalHurtType(hurtTypes[0])) {
      if (!this.addToSameStep(hurt)) this.place(hurt);
    } else if (!this.pending || value > this.pending.value) this.pending = hurt;
  }

  /** One blow at a crowd steals life from each of them: that is one number, not several on the same spot. */
  private addToSameStep({ actor, value, hurtTypes, attackAttributeType }: HurtValue): boolean {
    const now = this.battle._realCurTime_;
    // A start time equal to the present marks a number placed in this same step. One from an
    // earlier step has moved on and gets no additions.
    const same = this.running.find(
      ({ hurt, startTime }) =>
        startTime === now && hurt.actor === actor && hurt.hurtTypes[0] === hurtTypes[0],
    );
    if (!same) return false;
    // The sum is kept in the hurt itself, so a third amount adds to the total: 7 and 5 show 12,
    // and another 5 shows 17.
    same.hurt.value += value;
    same.com.fillData(same.hurt.value, hurtTypes, attackAttributeType);
    return true;
  }

  /** Once a step, after the actors. */
  update(): void {
    if (this.pending) this.place(this.pending);
    this.pending = undefined;
    // Runs backwards, since removing an entry shifts those behind it.
    for (let i = this.running.length - 1; i >= 0; i--) {
      if (this.advance(this.running[i])) this.idle.push(this.running.splice(i, 1)[0].com);
    }
  }

  /**
   * The widgets stay on their layer, so they are made invisible before they wait for reuse.
   */
  clear(): void {
    for (const { com } of this.running) {
      com.alpha = 0;
      this.idle.push(com);
    }
    this.running.length = 0;
  }

  private place(hurt: HurtValue): void {
    const { value, gPos, hurtTypes, attackAttributeType } = hurt;
    const { gameContext, panel, cameraSystem, _realCurTime_ } = this.battle;
    const bSpecial = hurtTypes.includes(HURT_TYPE.YAO_ZHAN_MIE);
    if (gameContext.playerSnapShot.gameTimerIsFullScreen || (this.onlyShowSpeHurt && !bSpecial)) return;
    const com = this.idle.pop() ?? make('CustomValue1');
    if (!com) return;
    // A plain hit appears at full size and opacity and rises evenly. Any other number, a critical
    // one too, starts at half size and half opacity and grows in with easing.
    const bPlainHit = hurtTypes.length === 1 && hurtTypes[0] === HURT_TYPE.NORMAL;
    // The first type that has a category decides the place; without one the number counts as
    // normal.
    const listed = hurtTypes.find((type) => HURT_2_CATEGORY[type] !== undefined);
    const category = (listed && HURT_2_CATEGORY[listed]) ?? HURT_CATEGORY.NORMAL;
    com.fillData(value || 0, hurtTypes, attackAttributeType);

    const layer = panel!.getHurtValueRoot();
    layer.addChild(com);
    const { x, y } = layer.node.convertToNodeSpaceAR(gPos);
    const { shownPos, shownScale } = cameraSystem;
    const offset = OFFSETS[category];
    // Distances from the camera's centre shrink by its scale and start from the layer's middle. On
    // a layer 720 wide at scale 2, a point 100 to the right lands at 360 + 50 + 5 = 415, before
    // the category's offset. The layer's y grows downwards, so the vertical difference is taken
    // the other way round.
    com.x = layer.width / 2 + (x - shownPos.x) / shownScale + offset.x + 5;
    com.y = layer.height / 2 + (shownPos.y - y) / shownScale + offset.y - 80;

    // A special number takes a slot as well, though its height and size do not depend on it.
    const slot = this.takeSlot(this.slots[category]);
    const scale = bSpecial ? SPECIAL_SCALE : SCALES[slot];
    com.scaleX = com.scaleY = bPlainHit ? scale : 0.5;
    com.alpha = bPlainHit ? 1 : 0.5;
    this.running.push({
      hurt,
      com,
      startTime: _realCurTime_,
      startY: com.y,
      targetY: com.y - (bSpecial ? SPECIAL_UP_Y : UP_YS[slot]),
      startAlpha: com.alpha,
      startScale: com.scaleX,
      targetScale: scale,
      bFading: false,
      fadeDuration: bPlainHit ? 0.5 : 0.6,
      useEasing: !bPlainHit,
    });
  }

  /** A free place, or the one that was used the least. */
  private takeSlot(slots: Slot[]): number {
    const now = this.battle._curTime_;
    // A slot is never handed back. It counts as free again once it was taken more than 0.6 ago.
    let index = slots.findIndex(({ taken, time }) => !taken || now - time > SLOT_FREE_AFTER_S);
    if (index < 0) index = slots.reduce((best, slot, i) => (slot.times < slots[best].times ? i : best), 0);
    if (index === 0) for (const slot of slots) slot.times = 0;
    const slot = slots[index];
    // The counts make a full stack go round in order. Slots 0, 1 and 2 get 1, 2 and 3, so a fourth
    // number picks slot 0, which clears all counts and sets its own to 1. The fifth finds 1, 0, 0
    // and takes slot 1, the sixth takes slot 2.
    slot.times = index === 0 ? 1 : slots[index - 1].times + 1;
    slot.taken = true;
    slot.time = now;
    return index;
  }

  /** The number rises, then fades. True once it is over, `RISE_S + fadeDuration` after the fade began. */
  private advance(animation: Animation): boolean {
    const { com, startY, startAlpha, startScale, fadeDuration, useEasing } = animation;
    const passed = this.battle._realCurTime_ - animation.startTime;
    if (passed >= RISE_S + fadeDuration) return true;
    if (!animation.bFading && passed >= RISE_S) {
      animation.bFading = true;
      // From here the time counts from the start of the fade. A plain hit thus rises for 0.4,
      // fades for 0.5 and stays invisible for another 0.4 before its widget is free.
      animation.startTime += passed;
      animation.startAlpha = com.alpha;
      return false;
    }
    if (animation.bFading) {
      com.alpha = startAlpha * (1 - Math.min(1, passed / fadeDuration));
      return false;
    }
    const part = passed / RISE_S;
    // The eased curve starts and ends at rest. Halfway it gives 1 - 0.125 * 2.5 = 0.6875, so of a
    // rise of 120 it has covered 82.5 where an even one has covered 60.
    const ratio = useEasing ? 1 - (1 - part) ** 3 * (1 + 3 * part) : part;
    com.y = startY + (animation.targetY - startY) * ratio;
    com.scaleX = com.scaleY = startScale + (animation.targetScale - startScale) * ratio;
    if (useEasing) com.alpha = startAlpha + (1 - startAlpha) * ratio;
    return false;
  }
}
