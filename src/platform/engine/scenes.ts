import { assets } from './assets';
import { doors } from './doors';
import { EventHub } from './EventHub';
import { guard } from './guard';
import { ccInstantiate } from './instantiate';
import { Scene } from './Scene';
import type { SceneNode } from './SceneNode';
import { screen } from './screen';

type Launched = (error: Error | null, scene: Scene | null) => void;

const SCREEN_EVENTS = ['design-resolution-changed', 'canvas-resize', 'orientation-change'] as const;

/**
 * The running scene. A scene is stored like a prefab, under "scenes/" and its name; the children of the prefab's
 * root become the scene's own.
 */
class Scenes {
  /** 'first-launched' once, and 'launched' with each scene. */
  readonly events = new EventHub();
  private _current = new Scene('');
  private persistent: SceneNode[] = [];
  private launches = 0;
  private request = 0;

  get current(): Scene {
    return this._current;
  }

  /** Loads a part of the program by name; "resources" is always there. */
  loadBundle(name: string, answer?: (error: Error | null) => void): void {
    if (name === 'resources') setTimeout(() => guard(() => answer?.(null)), 0);
    else doors.assets.load(name, 'bundle', (error) => guard(() => answer?.(error)));
  }

  /** The old scene goes only once the new one is there; a later request overtakes an earlier one. */
  load(name: string, launched?: Launched, unloaded?: () => void): void {
    const request = ++this.request;
    assets.load(`scenes/${name}`, 'prefab', (error, prefab) => {
      if (error || !prefab) {
        launched?.(error ?? new Error(`No scene "${name}"`), null);
        return;
      }
      if (request !== this.request) {
        launched?.(new Error(`Scene "${name}" was overtaken by another one`), null);
        return;
      }
      const scene = new Scene(name);
      const content = ccInstantiate(prefab);
      for (const child of content.children) scene.addChild(child);
      this.run(scene, launched, unloaded);
    });
  }

  /** Changes to a scene made by code, at once. */
  run(scene: Scene, launched?: Launched, unloaded?: () => void): void {
    const old = this._current;
    this.persistent = this.persistent.filter((node) => node.isValid);
    const moved = this.persistent.filter((node) => node.parent === old);
    for (const node of moved) node._moveTo(scene);
    this._current = scene;
    old.destroy();
    if (unloaded) guard(unloaded);
    scene.launch();
    if (launched) guard(() => launched(null, scene));
    if (this.launches++ === 0) this.events.emit('first-launched', scene);
    this.events.emit('launched', scene);
  }

  /** The node stays through all changes of scene: active, with its listeners, a child of whichever scene runs. */
  addPersistent(node: SceneNode): void {
    if (!node.parent) this._current.addChild(node);
    if (!this.persistent.includes(node)) this.persistent.push(node);
  }

  /** Ends all there is and begins with an empty scene. */
  reset(): void {
    this.request++;
    this.persistent = [];
    this._current.destroy();
    this.events.offAll();
    this.launches = 0;
    this._current = new Scene('');
    this._current.launch();
    for (const name of SCREEN_EVENTS) {
      screen.events.on(name, (value) => this._current.emit(name, value), this);
    }
  }
}

export const scenes = new Scenes();
