/*
 * Finds the particle systems and the streak below an actor's drawn node once, when it is built,
 * and then lets effects restart, stop or rescale them together. Paths are resolved anew at each
 * call, so texts, pictures and looks work on the tree as it is then. The streak's first fade time
 * is kept as the base for every rescaling, and release puts it back before the node is used again.
 */
import { links } from '../../core/links';
import { loadSpriteFrameKeepSize } from '../../core/scene/assets';
import { FrameAnimation } from '../../platform/engine/FrameAnimation';
import { Label } from '../../platform/engine/Label';
import { ParticleSystem } from '../../platform/engine/ParticleSystem';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { Streak } from '../../platform/engine/Streak';
import type { RenderNode } from '../actors/RenderNode';
import type { DrawnPartsClass, DrawnParts as Parts } from '../effects/drawnParts';

/** What moves by itself in the content of an actor's drawn node. */
export class DrawnParts implements Parts {
  private readonly node: SceneNode;
  private readonly particles: ParticleSystem[];
  private readonly streak: Streak | undefined;
  private readonly fadeTime: number;

  constructor(node: RenderNode) {
    this.node = node as unknown as SceneNode;
    this.particles = this.node.getComponentsInChildren(ParticleSystem);
    const streaks = this.node.getComponentsInChildren(Streak);
    // Without a streak of this name the first one found is used. Further streaks keep their own
    // fade time.
    this.streak = streaks.find((streak) => streak.node.name === 'motionStreak') ?? streaks[0];
    this.fadeTime = this.streak?.fadeTime ?? 0;
  }

  /**
   * The path may start at the drawn node or at its first child, the content. The drawn node's own
   * children win when both have a match.
   */
  find(path: string): SceneNode | undefined {
    const { node } = this;
    return node.getChildByPath(path) ?? node.children[0]?.getChildByPath(path) ?? undefined;
  }

  setText(path: string, text: string): void {
    const label = this.find(path)?.getComponentInChildren(Label);
    if (label) label.text = text;
  }

  /**
   * The callback is skipped if the sprite was destroyed while the picture loaded, and also if the
   * path leads to no sprite.
   */
  setPicture(path: string, url: string, done?: () => void): void {
    const sprite = this.find(path)?.getComponentInChildren(Sprite);
    if (sprite) loadSpriteFrameKeepSize(sprite, url, () => sprite.isValid && done?.());
  }

  playParticles(): void {
    for (const particles of this.particles) particles.resetSystem();
  }

  stopParticles(): void {
    for (const particles of this.particles) {
      particles.clear();
      particles.stop();
    }
  }

  playAnimations(): void {
    for (const animation of this.node.getComponentsInChildren(FrameAnimation)) animation.play();
  }

  clearStreak(): void {
    this.streak?.reset();
  }

  /**
   * The fade time is derived from the stored base, so repeated calls do not add up: base 1 at
   * scale 2 gives 0.5, then at scale 4 gives 0.25. Scale 0 halts the particles but leaves the
   * streak as it was, since dividing by it would give an infinite fade.
   */
  setTimeScale(scale: number): void {
    for (const particles of this.particles) particles.simulationSpeed = scale;
    if (this.streak && scale > 0) this.streak.fadeTime = this.fadeTime / scale;
  }

  showOnly(paths: readonly string[], shown: string | undefined): void {
    for (const path of paths) {
      const child = this.find(path);
      if (child) child.active = path === shown;
    }
  }

  /**
   * A later DrawnParts on the same node would take a scaled fade time for its base, so the
   * original has to be back by then.
   */
  release(): void {
    if (this.streak) this.streak.fadeTime = this.fadeTime;
    for (const particles of this.particles) {
      particles.simulationSpeed = 1;
      particles.resetSystem();
      particles.step(0);
    }
  }
}

declare module '../../core/links' {
  interface Links {
    DrawnParts: DrawnPartsClass;
  }
}
links.DrawnParts = DrawnParts;
