/*
 * Plays a second hero from the data in friendInfo, on top of what RoleBase gives him, with a
 * follow state of his own. While the player's hero lives, offerOwnStates proposes follow when the
 * gap is too wide, the branch from createOwnBranches walks him there, and arriving puts him back
 * to wait. Once that hero is dead, bLeading turns true, and he is neither offered follow nor drawn
 * aside.
 */
import { EQUIPMENT_PART, ROLE_STATE } from '../../../config/Const';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import type { ClothingRequest } from '../../runtime/_GameContext';
import type { FriendInfo, ItemStack } from '../../runtime/PlayerSnapShot';
import { RankedStates } from '../RankedStates';
import type { BTNode } from '../tree/BTNode';
import { stateBranch } from '../tree/steps';
import { followSteps } from './followSteps';
import { ALLY_RANKING } from './heroRanking';
import { RoleBase } from './RoleBase';
import { setTarget } from './roleTree';

const { follow, wait } = ROLE_STATE;

const FOLLOW_GAP = 200;
/** The ally fights from the same place as the player's hero, so he is drawn half a body aside. */
const ASIDE = { x: -55, y: 40 };
const PLAIN_FIGURE = '2d/spine/role_d/role';

/** Another player's hero at the side of ours, who takes over when ours is dead. */
export class RoleFriend extends RoleBase {
  /**
   * Has to be set through setFriendInfo before profession, skin, title, weapon or clothing is
   * read, as the getters do not check for it.
   */
  friendInfo!: FriendInfo;
  readonly skinEffPlace = { offsetY: 0, bTurning: false };
  protected readonly ranking = new RankedStates<ROLE_STATE>(ALLY_RANKING);

  setFriendInfo(info: FriendInfo): void {
    this.friendInfo = info;
  }

  get profession(): number {
    return this.friendInfo.profession;
  }
  get skinId(): string | undefined {
    return this.friendInfo.useSkinId;
  }
  get titleId(): string | undefined {
    return this.friendInfo.titleId;
  }
  protected get weapon(): ItemStack | undefined {
    return this.friendInfo.equipmentDatas?.[EQUIPMENT_PART.WEAPON];
  }
  protected get clothing(): Omit<ClothingRequest, 'type'> {
    const { equipmentDatas, useSkinId } = this.friendInfo;
    return { bSelf: false, wearedEquipments: equipmentDatas, skinId: useSkinId };
  }
  protected get bLeading(): boolean {
    // Without a hero on the controller this is false: a missing hero does not count as a dead one.
    return !!this.controller.role?.bDead;
  }

  override get drawnAside(): Readonly<XY> | undefined {
    return this.bLeading ? undefined : ASIDE;
  }

  /** An ally without a figure takes the plain one: without a skeleton key none of his clips would start. */
  protected findSkeletonKey(spineUrl: string | undefined): void {
    this.takeSkeletonKeyOf(spineUrl || PLAIN_FIGURE);
  }

  override createFSM(): void {
    super.createFSM();
    this.registerStates({ [follow]: this.walkState(() => this.autoChangeNextState()) });
  }

  protected override offerOwnStates(): void {
    // Only the sideways gap counts: from 0 he stays while the hero is at 200 and follows at 201.
    if (!this.bLeading && Math.abs(this.x - this.controller.role.x) > FOLLOW_GAP) this.ranking.offer(follow);
  }

  override createOwnBranches(): BTNode[] {
    // setTarget copies the hero's coordinates, so followSteps has to repeat this during the walk.
    const aim = () => setTarget(this, this.controller.role);
    const arrive = () => this.setFSMState(wait);
    return [stateBranch(this, 'follow', follow, followSteps(this, aim, arrive))];
  }

  protected lungeDistance(dx: number, dy: number): number {
    return Math.sqrt(dx * dx + dy * dy);
  }

  tellDeath(): void {
    this.controller.friendDie();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    RoleFriend: typeof RoleFriend;
  }
}
links.RoleFriend = RoleFriend;
