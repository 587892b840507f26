import type { Camera } from '../../platform/engine/Camera';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { Graphics } from '../../platform/engine/Graphics';
import { input } from '../../platform/engine/input';
import { KEY } from '../../platform/engine/keys';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { screen } from '../../platform/engine/screen';
import { stored } from '../../platform/engine/stored';
import type { BattleCanvas } from '../runtime/controller/BattleHud';

type Direction = 'bLeft' | 'bRight' | 'bUp' | 'bDown';

/** Keys that move something while they are held, in the training ground and in the room editor. */
const DOWN_KEYS: Readonly<Record<string, Direction>> = {
  a: 'bLeft',
  4: 'bLeft',
  d: 'bRight',
  w: 'bUp',
  s: 'bDown',
};
const UP_KEYS: Readonly<Record<string, Direction>> = { a: 'bLeft', d: 'bRight', w: 'bUp', s: 'bDown' };

/** The canvas of the battle scene: its cameras, the parent of all actors, and the developer's keys. */
export class ComponentGame extends Component implements BattleCanvas {
  @stored camera!: Camera;
  /** Each of these cameras draws one picture of a fighter, for an afterimage. */
  @stored cameraShadow: Camera | undefined;
  @stored cameraShadow2: Camera | undefined;
  /** Fighters that these cameras draw have the render layers of these nodes. */
  @stored shadowLayer: SceneNode | null = null;
  @stored shadowLayer2: SceneNode | null = null;
  /** Parent of everything that stands on the field. */
  @stored root!: SceneNode;
  @stored graphics: Graphics | null = null;

  bLeft = false;
  bRight = false;
  bUp = false;
  bDown = false;

  get designHeight(): number {
    return screen.designHeight;
  }

  registerKey(): void {
    input.events.on('key-down', (code: number) => this.onKey(code, DOWN_KEYS, true), this);
    input.events.on('key-up', (code: number) => this.onKey(code, UP_KEYS, false), this);
  }

  override onDestroy(): void {
    input.events.offAll(this);
  }

  /** The room editor overrides this, since it has keys of its own. */
  protected onKeyPressed(_name: string): void {}

  private onKey(code: number, keys: typeof DOWN_KEYS, bHeld: boolean): void {
    const name = keyName(code);
    console.log('onKeyDown', name);
    if (Object.hasOwn(keys, name)) this[keys[name]] = bHeld;
    if (bHeld) this.onKeyPressed(name);
  }
}

/** "KEY_A" is "a", "NUM_4" and "DIGIT_4" are "4". */
function keyName(code: number): string {
  const name = Object.keys(KEY).find((key) => KEY[key] === code) ?? '';
  return name.replace(/^(KEY|NUM|DIGIT)_/, '').toLowerCase();
}

registerComponent('ComponentGame', ComponentGame);
