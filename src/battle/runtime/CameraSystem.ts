import type { XY } from '../../platform/math/points';
import type { Actor } from '../actors/Actor';
import type { BattleCamera } from './controller/BattleHud';
import type { GameController } from './GameController';

interface Dithering {
  /** Seconds between two offsets. */
  interval: number;
  rangeXMin: number;
  rangeXMax: number;
  rangeYMin: number;
  rangeYMax: number;
  /** Camera updates left. */
  count: number;
}

const ROLE_OFFSET = 150;
/** In each step the view keeps this share of its place and takes this share of its goal's. */
const KEEP = 0.95;
const APPROACH = 0.05;
const ATTACHED_WITHIN = 2;
const DESIGN_HEIGHT = 1334;
/** The player sees this share of the battle's view, so that the fighters look larger. */
const SHOWN = 0.75;
/** How far the middle of the player's view is above the fighters' feet: the buttons hide its lower part. */
const SHOWN_ABOVE = 45;
/**
 * How far the hero may be from the middle of the player's view, and how much of an excess each step mends.
 */
const HERO_WITHIN = 170;
const PULL = 0.3;

/**
 * Where the battle looks. Queries, the boss's entrance and summons read it, so it moves in every run, and
 * its shakes draw from the battle's own generator.
 */
export class CameraSystem {
  /** The view's centre in the room. */
  readonly nodePos: XY = { x: 0, y: 0 };
  /** The centre of what the player sees. Only the presentation reads it. */
  readonly shownPos: XY = { x: 0, y: 0 };
  cameraMinX = 0;
  cameraMaxX = 0;
  cameraMinY = 0;
  cameraMaxY = 0;
  cameraFollowTarget: Actor | undefined;
  /** How far the view looks ahead of a hero, to the side where the enemies are. */
  cameraRoleOffsetX = ROLE_OFFSET;
  ditheringInfo: Dithering | undefined;
  readonly ditheringShifting: XY = { x: 0, y: 0 };
  lastDitheringTime = 0;
  targetOrthoHeightScale = 1;
  curOrthoHeightScale = 1;
  private _orthoHeightScale = 1;
  private bStarted = false;
  private readonly aim: XY = { x: 0, y: 0 };

  constructor(
    readonly camera: BattleCamera | undefined,
    readonly gameController: GameController,
  ) {
    this.placeNode();
  }

  /** Room units in one unit of the screen. */
  get shownScale(): number {
    return SHOWN * this._orthoHeightScale;
  }

  get orthoHeightScale(): number {
    return this._orthoHeightScale;
  }
  set orthoHeightScale(scale: number) {
    this._orthoHeightScale = scale;
    this.updateLimits();
  }
  updateOrthoHeightScale(scale: number): void {
    this.orthoHeightScale = scale;
    this.setCameraOrthoHeightScale(scale);
  }
  setCameraOrthoHeightScale(scale: number, bImmediate = false): void {
    this.targetOrthoHeightScale = scale;
    if (bImmediate) this.curOrthoHeightScale = scale;
  }

  /** Fits the controller's rectangles and the camera's limits to a new room. */
  initCameraRect(): void {
    const battle = this.gameController;
    const { width, height } = battle.roomJson.map;
    const grown = (by: number) =>
      [-width / 2 - by, -height / 2 - by, width + 2 * by, height + 2 * by] as const;
    battle.visibleRect.set(...grown(0));
    battle.updateRect.set(...grown(battle.updateExRange));
    battle.cacheResRect.set(...grown(battle.cacheExRange));
    battle.lazyUpdateRect.set(...grown(battle.lazyUpdateRange));
    this.updateLimits();
  }

  /** Once a step, after the battle's logic. */
  update(_dt: number): void {
    this.curOrthoHeightScale = KEEP * this.curOrthoHeightScale + APPROACH * this.targetOrthoHeightScale;
    if (this.camera) {
      const height = this.gameController.comGame?.designHeight ?? DESIGN_HEIGHT;
      this.camera.orthoHeight = (height / 2) * SHOWN * this.curOrthoHeightScale;
    }
    if (!this.bStarted) this.follow(true);
    this.follow(false);
    if (this.camera) this.followClosely(!this.bStarted);
    this.bStarted = true;
    this.placeNode();
  }

  setCameraFollowTarget(actor: Actor | undefined): void {
    this.cameraFollowTarget = actor;
  }

  /** Whether the view has reached its target. */
  isCameraAttachedTarget(): boolean {
    if (!this.cameraFollowTarget) return false;
    const { x, y } = this.findAim(this.cameraFollowTarget);
    return (
      Math.abs(this.nodePos.x - this.clampX(x)) < ATTACHED_WITHIN &&
      Math.abs(this.nodePos.y - this.clampY(y)) < ATTACHED_WITHIN
    );
  }

  isActorInCamera(actor: Actor): boolean {
    const { halfWidth, halfHeight } = this.gameController;
    const dx = actor.x - this.nodePos.x;
    const dy = actor.y - this.nodePos.y;
    return (
      Math.abs(dx) <= halfWidth + actor.width / 2 && dy >= -halfHeight - actor.height && dy <= halfHeight
    );
  }

  /** Adds to a shake of the same kind that is under way, and replaces any other. */
  addDitheringInfo(
    interval: number,
    rangeXMin: number,
    rangeXMax: number,
    rangeYMin: number,
    rangeYMax: number,
    count: number,
  ): void {
    const now = this.ditheringInfo;
    if (
      now &&
      now.count > 0 &&
      now.interval === interval &&
      now.rangeXMin === rangeXMin &&
      now.rangeXMax === rangeXMax &&
      now.rangeYMin === rangeYMin &&
      now.rangeYMax === rangeYMax
    )
      now.count += count;
    else this.ditheringInfo = { interval, rangeXMin, rangeXMax, rangeYMin, rangeYMax, count };
  }

  private follow(bSnap: boolean): void {
    const bShaking = this.shake();
    if (!this.cameraFollowTarget) return;
    const { x, y } = this.findAim(this.cameraFollowTarget);
    const { nodePos, ditheringShifting: shift } = this;
    const bSmooth = !bSnap && !bShaking;
    nodePos.x = this.clampX((bSmooth ? KEEP * nodePos.x + APPROACH * x : x) + shift.x);
    nodePos.y = this.clampY((bSmooth ? KEEP * nodePos.y + APPROACH * y : y) + shift.y);
  }

  /** Moves the player's view like the battle's, but it has more room to move in. */
  private followClosely(bSnap: boolean): void {
    if (!this.cameraFollowTarget) return;
    const { aim, shownPos, ditheringShifting: shift } = this;
    const { halfWidth, halfHeight } = this.gameController;
    const spare = (1 - SHOWN) * this._orthoHeightScale;
    const [spareX, spareY] = [halfWidth * spare, halfHeight * spare];
    const clampShown = (x: number) => clamp(x, this.cameraMinX - spareX, this.cameraMaxX + spareX);
    const x = clampShown(aim.x);
    const y = clamp(aim.y + SHOWN_ABOVE, this.cameraMinY - spareY, this.cameraMaxY + spareY);
    const nextX = bSnap ? x : clampShown(this.pulledByHero(KEEP * shownPos.x + APPROACH * x));
    shownPos.x = nextX + shift.x;
    shownPos.y = (bSnap ? y : KEEP * shownPos.y + APPROACH * y) + shift.y;
  }

  /** Keeps the hero in the player's view, since blows throw him faster than the view follows. */
  private pulledByHero(x: number): number {
    const { cameraFollowTarget: hero, gameController: battle } = this;
    if (hero !== battle.getCurFightingRole() || battle.isShowingBoss()) return x;
    const lag = hero.x - x;
    return x + PULL * (lag - clamp(lag, -HERO_WITHIN, HERO_WITHIN));
  }

  /** Whether a shake ran in this update. */
  private shake(): boolean {
    const { ditheringInfo: info, ditheringShifting: shift, gameController: battle } = this;
    if (!info) {
      shift.x = shift.y = 0;
      return false;
    }
    if (info.count > 0) info.count--;
    if (battle.gameLogicTime - this.lastDitheringTime > info.interval) {
      this.lastDitheringTime = battle.gameLogicTime;
      shift.x = this.drawShift(info.rangeXMin, info.rangeXMax);
      shift.y = this.drawShift(info.rangeYMin, info.rangeYMax);
    }
    if (info.count === 0) {
      this.ditheringInfo = undefined;
      shift.x = shift.y = 0;
    }
    return true;
  }

  /** One draw gives the sign by its half and the size by its place in that half. */
  private drawShift(min: number, max: number): number {
    const draw = this.gameController.gameContext.qvMath.random('相机抖动');
    const sizes = max - min + 1;
    return draw < 0.5 ? min + Math.floor(draw * 2 * sizes) : Math.floor((draw * 2 - 1) * sizes) - max;
  }

  private findAim(target: Actor): XY {
    this.aim.x = target.x;
    this.aim.y = target.y;
    if (target === this.gameController.role || target === this.gameController.roleFriend) {
      this.updateRoleOffset(target);
      this.aim.x += this.cameraRoleOffsetX;
    }
    return this.aim;
  }

  private updateRoleOffset(role: Actor): void {
    const { enemies, halfWidth } = this.gameController;
    const roleX = role.x;
    const reach = halfWidth + ROLE_OFFSET;
    let found = false;
    let left = false;
    let right = false;
    let nearLeft = false;
    let nearRight = false;
    for (const enemy of enemies.items) {
      const dx = enemy.x - roleX;
      if (Math.abs(dx) + enemy.width >= reach) continue;
      // Once a near enemy is found on a side, the others there change nothing.
      const bKnown = dx > 0 ? nearRight : dx < 0 && nearLeft;
      if (bKnown || enemy.bDead || !enemy.active || !enemy.isCanSearch()) continue;
      found = true;
      if (dx > 0) {
        right = true;
        nearRight ||= dx <= halfWidth;
      } else if (dx < 0) {
        left = true;
        nearLeft ||= -dx <= halfWidth;
      }
    }
    if (!found) this.cameraRoleOffsetX = ROLE_OFFSET * role.forward;
    else if (left !== right) this.cameraRoleOffsetX = right ? ROLE_OFFSET : -ROLE_OFFSET;
    else if (nearLeft && nearRight) this.cameraRoleOffsetX = 0;
    else if (nearLeft || nearRight) this.cameraRoleOffsetX = nearRight ? ROLE_OFFSET : -ROLE_OFFSET;
  }

  private updateLimits(): void {
    const { roomJson, halfWidth, halfHeight } = this.gameController;
    if (!roomJson) return;
    const { x, y, width, height } = roomJson.map;
    const scale = this._orthoHeightScale;
    this.cameraMinX = -width / 2 + halfWidth * scale + x;
    this.cameraMaxX = width / 2 - halfWidth * scale + x;
    this.cameraMinY = -height / 2 + halfHeight * scale + y;
    this.cameraMaxY = height / 2 - halfHeight * scale + y;
  }

  private clampX(x: number): number {
    return clamp(x, this.cameraMinX, this.cameraMaxX);
  }
  private clampY(y: number): number {
    return clamp(y, this.cameraMinY, this.cameraMaxY);
  }

  private placeNode(): void {
    this.camera?.node.setPosition(this.shownPos.x, this.shownPos.y);
  }
}

/** A room narrower than the screen pins the view to its lower limit. */
function clamp(value: number, min: number, max: number): number {
  if (value < min || max <= min) return min;
  return Math.min(value, max);
}
