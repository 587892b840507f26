/*
 * Shows a speech bubble that keeps to its speaker. Every update copies the speaker's place,
 * opacity and direction through followSpeaker, then counts life down and fades the bubble out at
 * the end.
 */
import { Const } from '../../../config/Const';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import { type DrawnParts, drawnPartsOf } from '../../effects/drawnParts';
import type { Actor } from '../Actor';
import { PoppingActor } from './PoppingActor';

const PREFAB = 'game/Bubble';
const LEFT = 'left';
const RIGHT = 'right';

/** What somebody on the field says. */
export class NpcDialogue extends PoppingActor {
  readonly offset: XY;
  private parts: DrawnParts | undefined;

  /** `life` in seconds; −1 is for ever. */
  constructor(
    readonly actor: Actor,
    parent: Actor['parent'],
    offset: Readonly<XY>,
    readonly dialogue: string,
    public life = -1,
  ) {
    super(actor.name, 'EFFECT', '0', parent, 0);
    this.offset = { x: offset.x, y: offset.y };
  }

  override loadBaseData(): void {
    this.type = 'EFFECT_DYNAMIC';
    this.category = 'EFFECT';
    // This reads offset, which the constructor sets only after super, so loading must not begin
    // inside the base constructor.
    this.followSpeaker();
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: PREFAB, components: [] };
    this.createResNode((node) =>
      node.registerInstallEndCallback(() => {
        this.parts = drawnPartsOf(node);
        // Both sides get the text, because the speaker may turn and the other side is then shown.
        this.parts?.setText(LEFT, this.dialogue);
        this.parts?.setText(RIGHT, this.dialogue);
      }),
    );
    this.createLogicNode();
  }

  override update(dt: number): void {
    super.update(dt);
    this.followSpeaker();
    if (this.life === -1) return;
    // Stopping at 0 keeps the test below exact and an overshoot away from −1: 0.1 less a tick of
    // 0.25 gives 0.
    this.life = Math.max(0, this.life - dt);
    if (this.life === 0) this.fadeOut();
  }

  override tryUpdateZIndex(): void {
    this.zIndex = Const.MAX_ZINDEX;
  }

  private followSpeaker(): void {
    const { actor, offset } = this;
    this.setPosition(actor.x + offset.x, actor.y + offset.y);
    this.opacity = actor.opacity;
    // A negative forward mirrors the bubble along with the speaker.
    this.setScale(this.size * actor.forward, this.size);
    this.parts?.showOnly([LEFT, RIGHT], actor.forward > 0 ? RIGHT : LEFT);
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    NpcDialogue: typeof NpcDialogue;
  }
}
links.NpcDialogue = NpcDialogue;
