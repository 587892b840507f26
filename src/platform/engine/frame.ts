import type { Component } from './Component';
import { EventHub } from './EventHub';
import type { SceneNode } from './SceneNode';

/** Something that goes on by itself from frame to frame: a tween, a transition. */
export interface Runner {
  /** Returns false once it is over. */
  advance(dt: number): boolean;
}

/**
 * The one order of a frame: runners, `start`, `update`, `lateUpdate`, after-update event, reordering, drawing,
 * after-draw event. What begins during a frame first advances in the next one.
 */
class FrameLoop {
  /** 'after-update' and 'after-draw', each once a frame. */
  readonly events = new EventHub();
  /** Seconds since the program started; stands still between frames. */
  time = 0;
  count = 0;
  /** Draws what the cameras see; set by the host. */
  draw: (() => void) | null = null;
  /** Time stands still for the components of this node and of all below it, which are drawn as they are. */
  still: SceneNode | null = null;

  private runners: (Runner | null)[] = [];
  private readonly components: (Component | null)[] = [];
  private holes = 0;
  private starting: Component[] = [];
  private reordering: SceneNode[] = [];
  private ending: (() => void)[] = [];

  get timeMs(): number {
    return this.time * 1000;
  }

  tick(dt: number): void {
    this.time += dt;
    this.count++;
    const starting = this.starting;
    this.starting = [];
    const known = this.components.length;
    this.runRunners(dt);
    for (const component of starting) component._start();
    this.runComponents(known, dt, false);
    this.runComponents(known, dt, true);
    this.events.emit('after-update', dt);
    this.closeHoles();
    this.reorder();
    if (this.draw) {
      try {
        this.draw();
      } catch (error) {
        console.error(error);
      }
    }
    this.events.emit('after-draw');
    this.endFrame();
  }

  addRunner(runner: Runner): void {
    this.runners.push(runner);
  }
  removeRunner(runner: Runner): void {
    const index = this.runners.indexOf(runner);
    if (index >= 0) this.runners[index] = null;
  }

  /** Called once when the frame, its drawing included, is over; between frames at the end of the next one. */
  atEnd(fn: () => void): void {
    this.ending.push(fn);
  }
  /** Called once when the player sees what has changed now: after the next frame, which can last long on a slow device. */
  onceSeen(fn: () => void): void {
    this.atEnd(() => this.atEnd(fn));
  }

  requestReorder(parent: SceneNode): void {
    this.reordering.push(parent);
  }

  _requestStart(component: Component): void {
    this.starting.push(component);
  }
  _addComponent(component: Component): void {
    component._slot = this.components.length;
    this.components.push(component);
  }
  _removeComponent(component: Component): void {
    if (component._slot < 0) return;
    this.components[component._slot] = null;
    component._slot = -1;
    this.holes++;
  }

  /** Back to the first frame, with nothing running. Only for a host that starts the program anew. */
  reset(): void {
    this.events.offAll();
    this.time = 0;
    this.count = 0;
    this.draw = this.still = null;
    this.runners = [];
    this.components.length = 0;
    this.holes = 0;
    this.starting = [];
    this.reordering = [];
    this.ending = [];
  }

  private runRunners(dt: number): void {
    const runners = this.runners;
    const known = runners.length;
    for (let i = 0; i < known; i++) {
      const runner = runners[i];
      if (!runner) continue;
      let goesOn = false;
      try {
        goesOn = runner.advance(dt);
      } catch (error) {
        console.error(error);
      }
      // The runner may have been removed, and even started anew, in its own callback: then its slot is empty.
      if (!goesOn && runners[i] === runner) runners[i] = null;
    }
    let kept = 0;
    for (const runner of runners) if (runner) runners[kept++] = runner;
    runners.length = kept;
  }

  private runComponents(known: number, dt: number, late: boolean): void {
    const components = this.components;
    for (let i = 0; i < known; i++) {
      const component = components[i];
      if (!component?._started || this.standsStill(component.node)) continue;
      try {
        if (late) component.lateUpdate(dt);
        else component.update(dt);
      } catch (error) {
        console.error(error);
      }
    }
  }

  private standsStill(node: SceneNode): boolean {
    if (!this.still) return false;
    let up: SceneNode | null = node;
    while (up && up !== this.still) up = up.parent;
    return !!up;
  }

  private closeHoles(): void {
    if (!this.holes) return;
    let kept = 0;
    for (const component of this.components) {
      if (!component) continue;
      component._slot = kept;
      this.components[kept++] = component;
    }
    this.components.length = kept;
    this.holes = 0;
  }

  private reorder(): void {
    for (const parent of this.reordering) parent._reorderChildren();
    this.reordering.length = 0;
  }

  private endFrame(): void {
    const ending = this.ending;
    if (!ending.length) return;
    this.ending = [];
    for (const fn of ending) {
      try {
        fn();
      } catch (error) {
        console.error(error);
      }
    }
  }
}

export const frame = new FrameLoop();
