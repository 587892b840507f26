/*
 * Keeps a record of where its node stood, how it was scaled and turned over the last frames, and
 * places copies of the node along that record. `start` makes a sibling container, fills it with
 * copies and starts the history; until then the setters merely store their values. After that,
 * `update` moves the history on by one slot a frame, and copy `i` reads slot `deltTime * (i + 1)`.
 * The number of copies, the spacing and the length of the history depend on each other, so a
 * change of `shadowNum` or `deltTime` builds the history anew.
 */
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import { Opacity2D } from '../../../platform/engine/Opacity2D';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';
import { Sprite } from '../../../platform/engine/Sprite';
import { stored } from '../../../platform/engine/stored';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { Color } from '../../../platform/math/Color';

/** Where the node was some frames ago. */
interface Past {
  /**
   * In world coordinates, so a copy stays where the node was even when their common parent moves.
   * Scale and angle are the node's local ones, which fit the copies because their container is a
   * child of the same parent.
   */
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  /** The copy's scale, as a share of the node's. */
  scale: number;
  angle: number;
  animation: string;
}

const TRACK = 0;

/** Copies of a figure that trail behind it, smaller and smaller. */
export class ActionShadow extends Component {
  private _active = true;
  private _shadowNum = 5;
  private _deltTime = 4;
  private _shadowColor: Readonly<Color> = Color.WHITE;
  private _shadowScale = 0.1;
  private _opacity = 100;
  private container: SceneNode | undefined;
  private copies: SceneNode[] = [];
  /** The newest comes first. */
  private history: Past[] = [];
  private nodeOpacity = 255;

  get active(): boolean {
    return this._active;
  }
  @stored
  set active(value: boolean) {
    this._active = value;
    // Before `start` there is no container to switch; `start` applies the stored flag itself.
    if (!this.container || !this.node.activeInHierarchy) return;
    this.container.active = value;
    if (!value) return;
    // Gathers all slots at the node's present place, so the trail grows out of the figure again.
    // It also has to come before the loop, which reads the current clip from slot 0.
    this.rebuildHistory();
    for (const copy of this.copies) {
      copy.getComponent(Skeleton)?.play(TRACK, this.history[0].animation, true);
    }
  }

  get shadowNum(): number {
    return this._shadowNum;
  }
  @stored
  set shadowNum(value: number) {
    // Whole and not negative: 2.7 gives 2 copies, -1 gives none.
    this._shadowNum = Math.max(0, Math.floor(value));
    if (!this.container) return;
    this.rebuildCopies();
    this.rebuildHistory();
    // The copies have just been made again from the node and carry its colour, so the shadow
    // colour has to be set once more.
    this.applyColor();
  }

  /** Frames between two copies. */
  get deltTime(): number {
    return this._deltTime;
  }
  @stored
  set deltTime(value: number) {
    // At least 1, since with 0 each copy would read slot 0 and sit on the figure itself. It must
    // be whole because it is multiplied into an array index.
    this._deltTime = Math.max(1, Math.floor(value));
    if (this.container) this.rebuildHistory();
  }

  get shadowColor(): Readonly<Color> {
    return this._shadowColor;
  }
  @stored
  set shadowColor(value: Readonly<Color>) {
    this._shadowColor = value;
    this.applyColor();
  }

  /** The scale of the last copy. */
  get shadowScale(): number {
    return this._shadowScale;
  }
  @stored
  set shadowScale(value: number) {
    this._shadowScale = Math.min(1, Math.max(0, value));
    if (this.container) this.rebuildHistory();
  }

  /** 0 to 255. */
  get opacity(): number {
    return this._opacity;
  }
  @stored
  set opacity(value: number) {
    this._opacity = Math.min(255, Math.max(0, value));
    this.applyOpacity();
  }

  override start(): void {
    const { node } = this;
    const { parent } = node;
    if (!parent) return;
    const name = `${node.name}<ActionShadow>`;
    // A container of that name under the same parent is taken over instead of adding a second;
    // `rebuildCopies` empties it first.
    this.container = parent.getChildByName(name) ?? this.addContainer(parent, name);
    this.container.active = this._active;
    this.nodeOpacity = node.opacity;
    this.rebuildCopies();
    this.rebuildHistory();
    this.applyColor();
    this.applyOpacity();
  }
  private addContainer(parent: SceneNode, name: string): SceneNode {
    const container = new SceneNode(name);
    container.addComponent(Transform2D);
    container.addComponent(Opacity2D);
    container.addComponent(Sprite);
    // At the node's own index, the container comes just before the node among the siblings, so the
    // copies are drawn behind the figure.
    parent.insertChild(container, this.node.siblingIndex);
    return container;
  }

  override onEnable(): void {
    // The engine calls this before `start` the first time, when there is nothing to show yet.
    if (!this.container) return;
    this.container.active = true;
    // No updates came while the component was off, so the recorded places are out of date and
    // would make the copies start far from the figure.
    this.rebuildHistory();
  }
  override onDisable(): void {
    // When the whole scene is torn down, the container may have been destroyed before this node.
    if (this.container?.isValid) this.container.active = false;
  }
  override onDestroy(): void {
    this.container?.destroy();
    this.container = undefined;
  }

  private rebuildCopies(): void {
    const container = this.container!;
    container.destroyAllChildren();
    this.copies = Array.from({ length: this._shadowNum }, (_, i) => {
      const copy = ccInstantiate(this.node);
      copy.name = this.node.name + i;
      // The clone brings along everything on the node, this component included. Left in place, it
      // would make each copy trail copies of its own.
      for (const component of copy.components) {
        if (!(component instanceof Skeleton || component instanceof Transform2D)) component.destroy();
      }
      container.addChild(copy);
      return copy;
    });
  }

  /**
   * Fills each slot with the present state, so the copies begin on the figure and spread as it
   * moves. The scale belongs to the slot and falls evenly from 1 to `shadowScale`. With 5 copies,
   * 4 frames and 0.1 there are 21 slots: slot 4, the first copy, gets 1 - 4 * 0.9 / 20 = 0.82, and
   * slot 20, the last, gets 0.1. Without copies, slot 0 alone remains and nothing is divided by
   * zero.
   */
  private rebuildHistory(): void {
    const steps = this._shadowNum * this._deltTime;
    const now = this.present();
    this.history = Array.from({ length: steps + 1 }, (_, k) => ({
      ...now,
      scale: k === 0 ? 1 : 1 - (k * (1 - this._shadowScale)) / steps,
    }));
  }

  private present(): Omit<Past, 'scale'> {
    const { node } = this;
    const { x, y } = node.worldPosition;
    const animation = node.getComponent(Skeleton)?.getCurrent(TRACK)?.name ?? '';
    return { x, y, scaleX: node.scaleX, scaleY: node.scaleY, angle: node.angle, animation };
  }

  private applyColor(): void {
    for (const copy of this.copies) {
      const skeleton = copy.getComponent(Skeleton);
      if (skeleton) skeleton.color = this._shadowColor;
    }
  }
  private applyOpacity(): void {
    if (this.container) this.container.opacity = this._opacity;
  }

  override update(): void {
    const { container, history, node } = this;
    if (!container) return;
    if (node.opacity !== this.nodeOpacity) {
      this.nodeOpacity = node.opacity;
      this.applyOpacity();
    }
    // Goes from the oldest slot to the newest, so each takes its neighbour's values before those
    // are overwritten. The other way round, slot 0 would spread through the whole history in one
    // frame. Each slot keeps its own `scale`.
    for (let k = history.length - 1; k > 0; k--) {
      const { scale } = history[k];
      Object.assign(history[k], history[k - 1], { scale });
    }
    Object.assign(history[0], this.present());
    const at = container.worldPosition;
    for (const [i, copy] of this.copies.entries()) {
      const past = history[this._deltTime * (i + 1)];
      // The difference of two world positions is used as a local one, which holds as long as the
      // container and the nodes above it are neither scaled nor turned.
      copy.setPosition(past.x - at.x, past.y - at.y);
      copy.setScale(past.scaleX * past.scale, past.scaleY * past.scale);
      copy.angle = past.angle;
    }
  }
}

registerComponent('ActionShadow', ActionShadow);
