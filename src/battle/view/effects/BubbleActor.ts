import { ACTOR_TYPE } from '../../../config/Const';
import { Label } from '../../../platform/engine/Label';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { ActorResNode } from '../ActorResNode';
import { HeadActor } from './FollowerActor';

const OFF_THE_MAP = 100000;
/** How fast the text comes into sight: the share of the missing opacity that each step adds. */
const EASE = 0.1;

/** A text over somebody's head, seen as long as his blood bar is. */
export class BubbleActor extends HeadActor {
  label: Label | undefined;

  constructor(followActor: Actor, offset: Readonly<XY>, parent: Actor['parent']) {
    super(followActor, offset, parent, 'BubbleActor');
  }

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
    this.opacityScale = 0;
    this.x = OFF_THE_MAP;
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/Bubble', components: [] };
    this.createResNode((node) => {
      node.registerInstallEndCallback(() => {
        const child = (node as ActorResNode).renderNode?.getChildByName('label');
        this.label = child?.getComponent(Label) ?? undefined;
      });
      node.registerUninstallEndCallback(() => {
        this.label = undefined;
      });
    });
    this.createLogicNode();
  }

  protected override follow(): void {
    super.follow();
    const { bDead, bShowBloodBar } = this.followActor;
    this.opacityScale = (1 - EASE) * this.opacityScale + (bShowBloodBar && !bDead ? EASE : 0);
  }
}
