import { EQUIPMENT_PART, ROLE_STATE } from '../../../config/Const';
import { links } from '../../../core/links';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import type { ClothingRequest } from '../../runtime/_GameContext';
import type { FriendInfo } from '../../runtime/PlayerSnapShot';
import { RankedStates } from '../RankedStates';
import type { BTNode } from '../tree/BTNode';
import { BTParallel, ParallelFunction } from '../tree/BTParallel';
import { BTSequence } from '../tree/BTSequence';
import { ALLY_RANKING } from './heroRanking';
import { RoleBase } from './RoleBase';
import { always, branch, setTarget, step } from './roleTree';

const { follow, wait } = ROLE_STATE;

const FOLLOW_GAP = 200;
const PLAIN_FIGURE = '2d/spine/role_d/role';

/** Another player's hero at the side of ours, who takes over when ours is dead. */
export class RoleFriend extends RoleBase {
  friendInfo!: FriendInfo;
  protected readonly ranking = new RankedStates<ROLE_STATE>(ALLY_RANKING);

  setFriendInfo(info: FriendInfo): void {
    this.friendInfo = info;
  }

  get profession(): number {
    return this.friendInfo.profession;
  }
  get skinId(): number | undefined {
    return this.friendInfo.useSkinId;
  }
  get titleId(): number | undefined {
    return this.friendInfo.titleId;
  }
  protected get weapon(): any {
    return this.friendInfo.equipmentDatas?.[EQUIPMENT_PART.WEAPON];
  }
  protected get clothing(): Omit<ClothingRequest, 'type'> {
    const { equipmentDatas, useSkinId } = this.friendInfo;
    return { bSelf: false, wearedEquipments: equipmentDatas, skinId: useSkinId };
  }
  protected get bLeading(): boolean {
    return !!this.controller.role?.bDead;
  }

  /** Without a known figure every clip lasts no time. */
  protected findSkeletonKey(spineUrl: string | undefined): void {
    this.setLogicSkeletonUrl(this.logicNode!, 'body');
    if (!this.takeSkeletonKeyOf(spineUrl || PLAIN_FIGURE)) this.skeletonUUID = '';
  }

  override createFSM(): void {
    super.createFSM();
    this.registerState(
      follow,
      this.walkState(() => this.autoChangeNextState()),
    );
  }

  protected override offerOwnStates(): void {
    if (!this.bLeading && Math.abs(this.x - this.controller.role.x) > FOLLOW_GAP) this.ranking.offer(follow);
  }

  override createOwnBranches(): BTNode[] {
    const aim = () => setTarget(this, this.controller.role);
    return [
      branch(this, 'follow', follow, [
        new BTSequence('follow_1').setTree([step(aim)]),
        new BTParallel('follow_3', 0, ParallelFunction.Or).setTree([
          always(this, aim),
          new PathFindingAction(this, true),
        ]),
        new BTSequence('follow_4').setTree([step(() => this.setFSMState(wait))]),
      ]),
    ];
  }

  protected lungeDistance(dx: number, dy: number): number {
    return Math.sqrt(dx * dx + dy * dy);
  }

  tellDeath(): void {
    this.controller.friendDie();
  }
}

links.RoleFriend = RoleFriend;
