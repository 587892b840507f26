import type { DETECTION_GROUP, HURT_TYPE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import type { RenderNode } from '../../actors/RenderNode';
import { MoveWithDirection } from '../../actors/tree/actions/MoveWithDirection';
import { BTSequence } from '../../actors/tree/BTSequence';
import type { SkillBase } from '../../skills/SkillBase';
import { fillBlow } from '../blow';
import { type DrawnParts, drawnPartsOf } from '../drawnParts';

/** How a bullet of a class strikes. */
export interface BulletStrike {
  /** The name of the damage factor. */
  key: string;
  origin?: HURT_TYPE;
  hurtType?: HURT_TYPE;
  /** Strikes with its own copied attributes; others let their source attack. */
  bOwnAttack?: boolean;
}

/** The launch waits for the creator, who sets `dir` (a unit vector) and `angle` after `createBullet`. */
const DIRECTION_DELAY_S = 0.01;
const CLOSING_UPDATES = 3;

/** A projectile that flies on its own and strikes each target once. */
export abstract class BulletBase extends FightActor {
  /** The fighter that the bullet fights for; hits on the bullet go to that fighter. */
  attackSource!: FightActor;
  skillSource: SkillBase | undefined;
  hitPrefab: string | undefined;
  breakValue = 0;
  repelDistance = 0;
  factor = 0;
  /** How many more targets the bullet can strike after the first. */
  penetrationNum = 0;
  hitFunc: ((target?: FightActor) => void) | undefined;
  targetPos: XY | undefined;

  atkedTargetUuids: number[] = [];
  bWaitDestroy = false;
  waitCount = 0;

  /** None for a bullet that leaves striking to its creator. */
  protected abstract readonly strike: BulletStrike | undefined;
  protected parts: DrawnParts | undefined;

  override loadBaseData(): void {
    super.loadBaseData();
    this.category = 'BULLET';
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: this.PREFAB_URL, components: [] };
    this.createResNode((node) => {
      node.registerInstallEndCallback(() => this.onInstall(node));
      node.registerUninstallEndCallback(() => this.releaseParts());
    });
    this.createLogicNode();
    this.gameContext.callLater(DIRECTION_DELAY_S, () => this.onLaunch(), this.logicNode);
  }

  override update(dt: number): void {
    super.update(dt);
    this.parts?.setTimeScale(this.rTimeScale);
  }

  override destroy(): void {
    this.releaseParts();
    super.destroy();
  }

  override getAttack(target: FightActor, fightParams: FightParams): number {
    target.hitProcess(this, fightParams);
    return fightParams.attackValue ?? 0;
  }

  override getHit(attacker: FightActor, fightParams: FightParams): void {
    this.attackSource.getHit(attacker, fightParams);
  }

  /** Whether the bullet is two screens away from the fighting hero, or half a screen above or below him. */
  checkBoundary(marginX = 0, marginY = 0): boolean {
    const { controller } = this;
    const hero = controller.getCurFightingRole();
    return (
      Math.abs(this.x - hero.x) > 2 * controller.width + marginX ||
      Math.abs(this.y - hero.y) > controller.height / 2 + marginY
    );
  }

  tryCheckBoundaryAndDestroy(marginX = 0, marginY = 0): void {
    if (this.checkBoundary(marginX, marginY)) this.destroy();
  }

  doOnceAtk(target: FightActor): void {
    if (this.atkedTargetUuids.includes(target.uuid)) return;
    this.showHit();
    const { strike } = this;
    const params = strike && this.fillStrike(strike);
    this.atkedTargetUuids.push(target.uuid);
    if (params) (strike.bOwnAttack ? this : this.attackSource).attackProcess(target, params);
    this.hitFunc?.(target);
  }

  /** The living fighters that it touches, in the order of the detection. */
  protected detect(onFound: (fighters: readonly FightActor[]) => void): void {
    const group = this.TARGET_DETECTION_GROUP as DETECTION_GROUP;
    if (this.collider) this.controller.tryDetection(group, this.collider, onFound);
  }

  /** Runs when the direction is known and the prefab's content has been asked for. */
  protected onLaunch(): void {}

  protected onInstall(node: RenderNode): void {
    this.parts = drawnPartsOf(node);
  }

  /** A tree that does nothing but fly on along `dir`. */
  protected flyStraight(): void {
    this.root = new BTSequence('root').addChild(new MoveWithDirection(this));
  }

  /** Answers whether the bullet is past striking; it leaves a few updates later. */
  protected isClosing(): boolean {
    if (!this.bWaitDestroy) return false;
    this.waitCount++;
    if (this.waitCount > CLOSING_UPDATES) this.destroy();
    return true;
  }

  /** Resets the parts before the pool gives the content to another actor. */
  private releaseParts(): void {
    this.parts?.release();
    this.parts = undefined;
  }

  private fillStrike({ key, origin, hurtType }: BulletStrike): FightParams {
    return fillBlow(this.attackSource, {
      key,
      factor: this.factor,
      origin,
      hurtTypes: hurtType && [hurtType],
      element: this.attackAttributeType,
      shootCategory: 'RANGE',
      repelDistance: this.repelDistance,
      attackType: 'SINGLE',
    });
  }

  private showHit(): void {
    if (!this.hitPrefab) return;
    const effect = this.effect({ prefab: this.hitPrefab, life: 3, pos: this.position });
    if (effect && this.forward < 0) effect.scaleX = -1;
  }
}
