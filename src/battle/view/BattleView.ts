/*
 * Connects a running battle with what the player sees around its actors: effects, hurt numbers,
 * afterimages, tracked effects, range drawing, panels and the prop guide. Most calls are handed to
 * a helper that is made once per battle and keeps its own state. What is done here itself is the
 * conversion of widget and screen points into battle coordinates, the hero's rest during the
 * guide, and the final release, which also empties the content pools shared between battles.
 */
import type { ATTACK_ATTRIBUTE_TYPE, HURT_TYPE } from '../../config/Const';
import type { Panels } from '../../config/Panels';
import { TaskManager } from '../../core/flow/TaskManager';
import { Server } from '../../net/Server';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { XY } from '../../platform/math/points';
import { GuideManager } from '../../ui/feedback/GuideManager';
import type { ContextOf } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import type { Actor } from '../actors/Actor';
import type { EffectParams } from '../actors/EffectParams';
import type { MonsterBase } from '../actors/monsters/MonsterBase';
import type { BattlePresentation } from '../runtime/controller/BattlePresentation';
import type { GameController } from '../runtime/GameController';
import { ActorPrefabPool } from './ActorPrefabPool';
import { ActorSkeletonPool } from './ActorSkeletonPool';
import { ActorSpritePool } from './ActorSpritePool';
import { Afterimages } from './Afterimages';
import { CenteredEffects } from './CenteredEffects';
import { EffectPools } from './EffectPools';
import type { EffSpine } from './effects/EffSpine';
import type { LifeEffect } from './effects/LifeEffect';
import { RoleShadowRtCache } from './effects/RoleShadowRtCache';
import { SkillYaoDaoBreakRtCache } from './effects/SkillYaoDaoBreakRtCache';
import { HurtNumbers } from './HurtNumbers';
import { RangeDrawing } from './RangeDrawing';

/**
 * The guide that explains a prop in use; it is started from within a battle.
 */
const PROP_GUIDE = 190;

/** Shows what a live battle does beside moving its actors. */
export class BattleView implements BattlePresentation {
  private readonly effects: EffectPools;
  private readonly hurtNumbers: HurtNumbers;
  private readonly afterimages: Afterimages;
  private readonly centered: CenteredEffects;
  private readonly ranges: RangeDrawing;
  /** Puts the hero's picture back to what it does, once the guide's pause is over. */
  private resumeHero: (() => void) | undefined;

  constructor(private readonly battle: GameController) {
    this.effects = new EffectPools(battle);
    this.hurtNumbers = new HurtNumbers(battle);
    this.afterimages = new Afterimages(battle);
    this.centered = new CenteredEffects(battle);
    this.ranges = new RangeDrawing(battle);
    // Both caches are placed on the battle, where others can reach them, but release() here frees
    // their textures.
    battle.roleShadowRtFCache = new RoleShadowRtCache();
    battle.skillYaoDaoBreakRtFCache = new SkillYaoDaoBreakRtCache();
  }

  addEffect(params: EffectParams): LifeEffect | undefined {
    return this.effects.addEffect(params);
  }
  addSpineEff(params: EffectParams): EffSpine | undefined {
    return this.effects.addSpineEff(params);
  }
  recycleLifeEffect(effect: LifeEffect, prefab: string): void {
    this.effects.recycle(effect, prefab);
  }
  getLifeEffParamPool(): Record<string, LifeEffect[]> {
    return this.effects.lifeEffectPool;
  }

  showHurtValue(actor: Actor, value: number, hurtTypes: HURT_TYPE[], element?: ATTACK_ATTRIBUTE_TYPE): void {
    this.hurtNumbers.show(actor, value, hurtTypes, element);
  }
  clearAllHurtAnimations(): void {
    this.hurtNumbers.clear();
  }
  setOnlyShowSpeHurtValue(flag: boolean): void {
    this.hurtNumbers.onlyShowSpeHurt = flag;
  }
  updateHurtValues(): void {
    this.hurtNumbers.update();
  }

  addShadow(duration: number, opacity: number, fadeOutTime: number): void {
    this.afterimages.addShadow(duration, opacity, fadeOutTime);
  }
  moveToShadowLayer(monster: MonsterBase): void {
    this.afterimages.moveToShadowLayer(monster);
  }
  addSMonsterShadow(monster: MonsterBase, duration: number): Actor | undefined {
    return this.afterimages.addSMonsterShadow(monster, duration);
  }
  addScreenBreak(duration: number, opacity: number): Actor | undefined {
    return this.afterimages.addScreenBreak(duration, opacity);
  }
  updateShadows(dt: number): void {
    this.afterimages.update(dt);
    this.centered.update();
    // The first call after the guide has started restores the hero's picture, so this must not be
    // called while the battle is paused for the guide. Clearing the callback makes it run once.
    this.resumeHero?.();
    this.resumeHero = undefined;
  }

  getBagPos(): XY {
    return this.toBattlePos(this.battle.panel?.getButtonBag());
  }
  getCenterPos(): XY {
    return this.toBattlePos(this.battle.panel?.getCenter());
  }
  keepAtCenter(effect: Actor, lift: number): void {
    this.centered.add(effect as LifeEffect, lift);
  }
  toFieldPos(screenPos: Readonly<XY>): XY {
    // The battle's screen must be there, as there is no fallback. The point goes from the screen
    // to the world and then into the root's own coordinates.
    const { camera, root } = this.battle.comGame!;
    return root.convertToNodeSpaceAR(camera.screenToWorld(screenPos));
  }
  drawRange(): void {
    this.ranges.draw();
  }

  isPropGuideDue(): boolean {
    // Empty slots are null and do not count: of prop_4, null, null one is enough, while three
    // nulls are not.
    const bHasProp = this.battle.gameContext.mgrProp_getUsingPropIds().some(Boolean);
    return bHasProp && !GuideManager.isGuideCompleted(PROP_GUIDE);
  }

  /** The hero rests in the picture only: what he was doing goes on with the next step. */
  startPropGuide(): boolean {
    GuideManager.tryStartGuide(PROP_GUIDE);
    // The manager may not have started the guide, so the answer is read back; on false the hero is
    // left untouched and the battle has no reason to pause.
    if (!this.isPropGuideRunning()) return false;
    const { skeleton } = this.battle.role;
    if (skeleton) {
      // Read before the next line overwrites them, for the callback to put back.
      const { animation, loop } = skeleton;
      Object.assign(skeleton, { loop: true, animation: 'idle' });
      this.resumeHero = () => {
        // If something else has given the hero another animation in the meantime, that one stays.
        if (skeleton.animation === 'idle') Object.assign(skeleton, { loop, animation });
      };
    }
    return true;
  }

  /** Nobody can tap the prop behind the prompt that a login ends with. */
  isPropGuideRunning(): boolean {
    // After a login has ended the connection this is false even if the manager still names the
    // guide, so a battle that waits for the guide is not held up for good.
    return !Server.bEnded && GuideManager.getRunnungGuideId() === PROP_GUIDE;
  }

  preloadPrefabs(paths: readonly string[]): void {
    // Nothing waits for these tasks; a prefab that is needed earlier is loaded by its own request.
    const tasks = new TaskManager('overloadRole');
    for (const path of paths) tasks.addPrefab(path);
    tasks.start();
  }
  openPanel<Name extends Panels>(panel: Name, context: ContextOf<Name>): void {
    ViewManager.openPanelNamed(panel, context);
  }

  /** The hurt numbers go with the screen, which may be gone by now. */
  release(): void {
    this.effects.clear();
    // A cache may be absent from the battle, hence the optional calls.
    this.battle.roleShadowRtFCache?.releaseRenderTexture();
    this.battle.skillYaoDaoBreakRtFCache?.releaseRenderTexture();
    // The pools are single instances that outlive this battle, so they are emptied last: a node
    // put back after this would stay there for the next battle.
    for (const pool of [ActorPrefabPool, ActorSpritePool, ActorSkeletonPool]) pool.ins.releaseAll();
  }

  /** The point of the battle under a widget, which stands still while the battle's camera moves. */
  private toBattlePos(widget: { node: SceneNode } | undefined): XY {
    const { root, cameraSystem } = this.battle;
    // Without a panel or a root the origin is returned, so callers need no check of their own.
    if (!widget || !root) return { x: 0, y: 0 };
    // First the widget's place within the root, then the camera's shift and scale. With the camera
    // shown at (100, 50) and a scale of 2, a widget at (30, −10) lies over the battle point (160,
    // 30).
    const { x, y } = root.convertToNodeSpaceAR(widget.node.worldPosition);
    const { shownPos, shownScale } = cameraSystem;
    return { x: shownPos.x + x * shownScale, y: shownPos.y + y * shownScale };
  }
}
