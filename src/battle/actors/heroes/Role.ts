/*
 * Fills in what the shared hero logic leaves abstract for the player's own hero, reading
 * profession, skin, title, weapon and clothing from the game context at each access, so nothing is
 * cached here. The base class calls these hooks while loading, choosing states and taking damage.
 * Loading the module also registers the class in `links`.
 */
import { EQUIPMENT_PART, type ROLE_STATE } from '../../../config/Const';
import { links } from '../../../core/links';
import type { ClothingRequest } from '../../runtime/_GameContext';
import type { ItemStack } from '../../runtime/PlayerSnapShot';
import { QVMath } from '../../runtime/QVMath';
import { RankedStates } from '../RankedStates';
import { HERO_RANKING } from './heroRanking';
import { RoleBase } from './RoleBase';

/** The player's hero. */
export class Role extends RoleBase {
  override bAutoRelease = false;
  readonly skinEffPlace = { offsetY: 90, bTurning: true };
  protected readonly ranking = new RankedStates<ROLE_STATE>(HERO_RANKING);

  get profession(): number {
    return this.gameContext.mgrRole_getProfession();
  }
  get skinId(): string | undefined {
    return this.gameContext.playerSnapShot.roleSkinId;
  }
  get titleId(): string | undefined {
    return this.gameContext.playerSnapShot.titleId;
  }
  protected get weapon(): ItemStack | null {
    return this.gameContext.mgrEquipment_getWearedEquipmentByPart(EQUIPMENT_PART.WEAPON);
  }
  protected get clothing(): Omit<ClothingRequest, 'type'> {
    return { bSelf: true };
  }
  /**
   * Lets the state choice offer him boxes when no enemy is found, and the walks to fight positions
   * and the exit.
   */
  protected get bLeading(): boolean {
    return true;
  }

  /**
   * Needs the logic node, which `loadRes` creates just before. The default skeleton comes first,
   * so its key remains when the figure's is unknown.
   */
  protected findSkeletonKey(spineUrl: string | undefined): void {
    this.setLogicSkeletonUrl(this.logicNode!, 'default');
    if (spineUrl) this.takeSkeletonKeyOf(spineUrl);
  }

  protected override onWeaponSkill(): void {
    this.skillOf('SKILL_WU_HUN_LONG_XI_SUO2')?.tryTriggerLongYin();
  }

  protected lungeDistance(dx: number, dy: number): number {
    return QVMath.toPrecision(Math.sqrt(dx * dx + dy * dy));
  }

  /**
   * Receives what the shield let through, which may exceed the hp he had left.
   */
  protected override logDamage(value: number): void {
    const { debuger } = this.gameContext;
    if (debuger.enable) debuger.insertFrameEvent(`主角掉血:${value}`);
  }

  tellDeath(): void {
    this.controller.roleDie();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    Role: typeof Role;
  }
}
links.Role = Role;
