/*
 * Plays scale tweens on a toolkit object in answer to touches, and passes each touch on to an
 * optional callback. onEnable hooks up the touch handler, and onDisable stops the tweens and takes
 * it off again. In between, onTouchHandler turns the events into a pressed state and picks the
 * action that play runs. Goals are multiples of a resting scale that is taken only once, so
 * repeated presses do not add up.
 */
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { stopTweensByTag, tween } from '../../platform/engine/Tween';
import { ccIsValid } from '../../platform/engine/validity';
import type { EasingName } from '../../platform/math/easing';
import type { GObject } from '../../platform/toolkit/GObject';
import type { GEvent } from '../controls/GEvent';
import { FguiTools } from '../FguiTools';
import { ViewManager } from './ViewManager';

/**
 * Marks the tweens of this component, so that they can be stopped without naming each one.
 */
const TAG = 998;

type Step = readonly [scale: number, seconds: number, easing?: EasingName];
/** As shares of the resting scale. */
const ACTIONS = {
  down: [[0.85, 0.1, 'sineIn']],
  up: [
    [1.1, 0.1, 'sineIn'],
    [0.95, 0.075],
    [1, 0.03],
  ],
  cancel: [
    [1.05, 0.15, 'quadInOut'],
    [1, 0.1],
  ],
  click: [
    [0.85, 0.1, 'sineIn'],
    [1.1, 0.1, 'sineIn'],
    [0.95, 0.075],
    [1, 0.03],
  ],
} satisfies Record<string, readonly Step[]>;

/** Lets an object that is no button shrink and sound when it is pressed. */
export class FguiScaleButton extends Component {
  bActionEnable = true;
  bClickAudioEnabled = true;
  /** Touches do not reach the object's parents. */
  propagationStopped = false;
  fOnTouchCallback: ((event: GEvent) => void) | undefined;
  private _bFocused = false;
  private bOriginCached = false;
  private _origin_scaleX = 1;
  private _origin_scaleY = 1;

  setActionEnable(on: boolean): void {
    this.bActionEnable = on;
  }
  setClickAudioEnabled(on: boolean): void {
    this.bClickAudioEnabled = on;
  }
  setPropagationStopped(on: boolean): void {
    this.propagationStopped = on;
  }
  registerOnTouchCallback(callback: ((event: GEvent) => void) | undefined): void {
    this.fOnTouchCallback = callback;
  }

  private get object(): GObject | undefined {
    return FguiTools.getGObject(this.node);
  }

  override onLoad(): void {
    this.takeRestingScale();
  }
  override onEnable(): void {
    const { object } = this;
    FguiTools.registerTouchHandler(object, (event) => this.onTouchHandler(event));
    // The tween that onDisable stopped may have left the object between two scales, so it is put
    // back here.
    if (this.bOriginCached) object?.setScale(this._origin_scaleX, this._origin_scaleY);
  }
  override onDisable(): void {
    const { object } = this;
    if (object) stopTweensByTag(TAG, object);
    FguiTools.unregisterTouchHandler(object);
  }

  onTouchHandler(event: GEvent): void {
    if (this.propagationStopped) event.stopPropagation();
    this.takeRestingScale();
    // A finger that slides off counts as released and one that slides back as pressed again.
    const pressed = event.bBegin || (event.bMove && event.bInComArea);
    if (event.bBegin && this.bClickAudioEnabled) ViewManager.triggerButtonClickSound();
    // A begin plays even if the last press was never ended; otherwise only a change of state does,
    // so moves inside the object do not restart the tween.
    if (event.bBegin || pressed !== this._bFocused) {
      if (pressed) this.play('down');
      else this.play(event.bMove ? 'cancel' : 'up');
    }
    this._bFocused = pressed;
    this.fOnTouchCallback?.(event);
  }

  playClickAction(): void {
    this.play('click');
  }

  /** An object that is still folded up takes its scale at a later touch. */
  private takeRestingScale(): void {
    const { object } = this;
    // A zero taken as the resting scale would turn every goal into zero for good.
    if (this.bOriginCached || !object?.scaleX || !object.scaleY) return;
    this.bOriginCached = true;
    this._origin_scaleX = object.scaleX;
    this._origin_scaleY = object.scaleY;
  }

  private play(action: keyof typeof ACTIONS): void {
    const { object } = this;
    if (!object || !ccIsValid(object.node)) return;
    // Switching actions off silences presses only; playClickAction still plays.
    if (!this.bActionEnable && action !== 'click') return;
    stopTweensByTag(TAG, object);
    const moving = tween(object).tag(TAG);
    for (const [scale, seconds, easing] of ACTIONS[action] as readonly Step[]) {
      // With a resting scale of 2, the step 0.85 goes to 1.7 and the last step, 1, back to 2.
      const goals = { scaleX: this._origin_scaleX * scale, scaleY: this._origin_scaleY * scale };
      moving.to(seconds, goals, { easing });
    }
    moving.start();
  }
}

registerComponent('FguiScaleButton', FguiScaleButton);
