/*
 * Creates actors that hold a captured picture, starts them in the battle and counts down how long
 * they stay. The methods that add one differ in class, place and opacity and meet in one private
 * method that registers the picture; update() must be called with each step's time for the
 * pictures to go away.
 */
import { ACTOR_CATEGORY } from '../../config/Const';
import { setLayer } from '../../core/scene/nodes';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { XY } from '../../platform/math/points';
import type { Actor } from '../actors/Actor';
import type { MonsterBase } from '../actors/monsters/MonsterBase';
import type { RenderNode } from '../actors/RenderNode';
import type { GameController } from '../runtime/GameController';
import type { FadingCapture } from './effects/FadingCapture';
import { RoleShadow } from './effects/RoleShadow';
import { SkillYaoDaoBreak } from './effects/SkillYaoDaoBreak';
import { SMonsterShadow } from './effects/SMonsterShadow';

/** Pictures that stay behind for a while: of heroes, of monsters, and of the broken screen. */
export class Afterimages {
  /**
   * Holds pictures until their fade begins; after that they are no longer tracked here.
   */
  private images: { image: FadingCapture; duration: number }[] = [];

  constructor(private readonly battle: GameController) {}

  addShadow(duration: number, opacity: number, fadeOutTime: number): void {
    const shadow = new RoleShadow('shadow', ACTOR_CATEGORY.ROLE, '1', this.battle.root);
    shadow.fadeOutTime = fadeOutTime;
    this.show(shadow, this.battle.getCurFightingRole(), opacity, duration);
  }

  moveToShadowLayer({ resNode }: MonsterBase): void {
    const marker = this.battle.comGame?.shadowLayer2;
    if (resNode && marker) setLayer(resNode as RenderNode & SceneNode, marker.layer);
  }

  addSMonsterShadow(monster: MonsterBase, duration: number): Actor {
    const shadow = new SMonsterShadow('sMonsterShadow', ACTOR_CATEGORY.NONE, '1', this.battle.root);
    this.show(shadow, monster, 0.6, duration);
    // Changed after the start, so the picture is initialised with the category NONE.
    shadow.category = ACTOR_CATEGORY.ROLE;
    return shadow;
  }

  addScreenBreak(duration: number, opacity: number): Actor {
    // Hangs beside the battle's root, not below it.
    const image = new SkillYaoDaoBreak('ScreenBreak', ACTOR_CATEGORY.EFFECT, '1', this.battle.root?.parent);
    image.actorScale = 2;
    this.show(image, undefined, opacity, duration);
    return image;
  }

  /** Pictures whose time is up fade out and end themselves. */
  update(dt: number): void {
    // Runs backwards because entries are removed on the way; going forwards would skip the one
    // after each removed entry.
    for (let i = this.images.length - 1; i >= 0; i--) {
      const entry = this.images[i];
      // A duration of 0.5 with steps of 0.2 leaves 0.3, 0.1 and then −0.1, so the fade begins at
      // the third step.
      entry.duration -= dt;
      if (entry.duration > 0) continue;
      entry.image.bFadeOut = true;
      this.images.splice(i, 1);
    }
  }

  private show(image: FadingCapture, at: XY | undefined, opacity: number, duration: number): void {
    // Without a position, as for the broken screen, the picture stays where it was made.
    if (at) image.setPosition(at.x, at.y + 1);
    // Cameras write their pictures upside down.
    image.scaleY = -1;
    // Set before the actor is initialised, as are position and scale.
    image.opacityScale = opacity;
    this.battle.initActorShow(image);
    this.images.push({ image, duration });
  }
}
