/*
 * Connects the training ground with a running battle. Keys arrive as bus messages, are matched
 * with the player's bindings and end in calls on the hero, in the debug directions or in a panel.
 * A preset travels the other way round too: usePreset rebuilds the field from it, and
 * generateCurPreset gathers the field into one for saving. init must come first, since
 * gameController and role are unset until then and nearly everything here reads them.
 */
import { type ATTRIBUTE, GAME_MODE, ROLE_STATE } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import type { Role } from '../actors/heroes/Role';
import { builtInSetup, type FiringSetup } from './FiringPreset';
import type { GameController } from './GameController';
import type { KEY_BINDING } from './KEY_BINDING';

/** The training ground's share of a battle: its keys, and in the sandbox the preset and what is changed of it. */
export class FiringRangeSystem {
  gameController!: GameController;
  role!: Role;
  /** 0 while no preset is in use. */
  usingFiringPresetUid = 0;
  /**
   * Holds the very object of the setup in use, not a copy, and generateCurPreset hands the same
   * object on. Changing it in place therefore changes that setup as well.
   */
  changedAttributes: FiringSetup['changedAttributes'] = {};
  showAttributes: string[] = [];
  /** In the sandbox, monsters act only while this is set. */
  monsterAtkAuto = false;

  /** A key that is bound to several actions does them in this order. */
  private readonly actions: Readonly<Record<KEY_BINDING, () => void>> = {
    ...this.walking(true),
    // These functions read the role only when the key is pressed, so the table can be built with
    // the fields, before init has set the role.
    ATTACK: () => this.role.restNormalAtkCount++,
    SKILL_SHI_PO: () => this.role.triggerShiPo(),
    SKILL_WEAPON: () => this.role.triggerWeaponSkill(),
    SKILL: () => this.role.triggerBaseSkill(),
    ROLE_ATK_AUTO: () => this.changeRoleAtkAuto(),
    MONSTER_ATK_AUTO: () => this.changeMonsterAtkAuto(),
    // The key does nothing where the settings offer no presets, which is also the neutral answer.
    PRESET: () => this.gameContext.mgrFiringRange_bOffersPresets() && this.open(Panels.PanelFiringPreset),
  };

  /** The message bus drops the listeners once the battle is gone. */
  get bCallerValid(): boolean {
    return this.gameController.bCallerValid;
  }

  init(gameController: GameController): void {
    this.gameController = gameController;
    this.role = gameController.role;
    MsgHandler.registerListeners(this, {
      MSG_DEBUG_KEY_DOWN: (key: string) => this.onKey(key, this.actions),
      // Only the walking keys react to a release; the others act once for each key-down message.
      MSG_DEBUG_KEY_UP: (key: string) => this.onKey(key, this.walking(false)),
      MSG_OPEN_FIRING_RANGE: () => this.open(Panels.PanelFiringRange),
    });
    // The player's own range starts with automatic attacks and loads no preset. Every other mode
    // takes the preset of the current account role, with uid 0 if the snapshot has no such role.
    if (gameController.MODE === GAME_MODE.PLAYER_FIRING_RANGE) this.role.bAtkAuto = true;
    else this.usePreset(Number(this.gameContext.playerSnapShot.accountCurrentRole?.id ?? 0));
  }

  /** A role without a preset gets the built-in one. */
  usePreset(uid: number): void {
    // The rest waits for the callback, and the battle may have ended by then, so validity is
    // checked first. The uid is kept even if the built-in setup steps in, so a later savePreset
    // stores under it.
    this.gameContext.mgrRole_debugReincarnation(() => {
      if (!this.bCallerValid) return;
      this.usingFiringPresetUid = uid;
      this.apply(this.gameContext.mgrFiringRange_getFiringRangePreset(uid) ?? builtInSetup());
    });
  }

  /**
   * The order matters: the snapshot is refreshed, the role's batch data is loaded anew, and the
   * changed values go on top of it last.
   */
  overloadRoleBatchDataAndLoadChangedAttributes(): void {
    this.gameContext.mgrFiringRange_refreshSnapshot(this.gameContext.playerSnapShot);
    this.gameController.overloadRoleBatchData();
    for (const [attributeId, value] of Object.entries(this.changedAttributes))
      this.role.updateBaseAttribute(attributeId as ATTRIBUTE, value);
  }

  /** Deals the hero a new hand of the props that the role has in use now. */
  reloadProps(): void {
    const { gameContext } = this;
    const { propSystem } = this.role;
    gameContext.mgrFiringRange_refreshSnapshot(gameContext.playerSnapShot);
    propSystem.init(gameContext.mgrProp_getUsingPropIds());
    this.gameController.panel?.initProp(propSystem);
  }

  /** Monsters are kept where they were placed, not where they stand now. */
  generateCurPreset(): FiringSetup {
    // The hero differs from the monsters: the place where he stands now is what gets saved.
    const placed = Object.values(this.gameController.firingGeneratedMonsterDatas);
    return {
      pos: { x: this.role.x, y: this.role.y },
      monsterDatas: placed.map(({ mapActorData }) => mapActorData),
      changedAttributes: this.changedAttributes,
      showAttributes: this.showAttributes,
    };
  }

  savePreset(): void {
    this.gameContext.mgrFiringRange_setFiringRangePreset(this.generateCurPreset(), this.usingFiringPresetUid);
  }

  /**
   * The new uid is known only in the callback. Until then savePreset still writes to the preset
   * used before.
   */
  saveNewPreset(saved?: () => void): void {
    this.gameContext.mgrFiringRange_setNewFiringRangePreset(this.generateCurPreset(), (uid) => {
      this.usingFiringPresetUid = uid;
      saved?.();
    });
  }

  changeRoleAtkAuto(): void {
    this.role.bAtkAuto = !this.role.bAtkAuto;
  }

  changeMonsterAtkAuto(): void {
    this.monsterAtkAuto = !this.monsterAtkAuto;
  }

  private get gameContext(): GameController['gameContext'] {
    return this.gameController.gameContext;
  }

  /**
   * Old monsters must go before the new ones are spawned. The changed attributes are stored before
   * the reload that reads them, and hp is filled from HP after that, so that it follows the
   * changed value. The message comes last, when its listeners find the whole preset in place.
   */
  private apply({ pos, monsterDatas, changedAttributes, showAttributes }: FiringSetup): void {
    const { gameController, role } = this;
    gameController.cleanMonster();
    gameController.spawnMonster(monsterDatas);
    role.setPosition(pos.x, pos.y);
    this.reloadProps();
    role.loadWeaponSkillCfg();
    this.changedAttributes = changedAttributes;
    this.showAttributes = showAttributes;
    this.overloadRoleBatchDataAndLoadChangedAttributes();
    gameController.bGamePause = false;
    role.hp = role.HP;
    role.setFSMState(ROLE_STATE.wait);
    MsgHandler.sendMsg(MESSAGE.MSG_REFRESH_FIRING_RANGE_PRESET);
  }

  /**
   * Press and release share these four entries and differ only in the flag that each direction
   * receives.
   */
  private walking(bHeld: boolean) {
    return {
      LEFT: () => this.gameContext.mgrFiringRange_setDebugRoleLeft(bHeld),
      RIGHT: () => this.gameContext.mgrFiringRange_setDebugRoleRight(bHeld),
      UP: () => this.gameContext.mgrFiringRange_setDebugRoleUp(bHeld),
      DOWN: () => this.gameContext.mgrFiringRange_setDebugRoleDown(bHeld),
    };
  }

  /**
   * Bindings lead from an action to its key, so the actions are searched for the key. Without
   * bindings the key is ignored.
   */
  private onKey(key: string, actions: Readonly<Record<string, () => void>>): void {
    const bindings = this.gameContext.mgrFiringRange_curUsingKeyBindingSetting();
    if (!bindings) return;
    for (const [action, act] of Object.entries(actions)) if (bindings[action] === key) act();
  }

  private open(panel: typeof Panels.PanelFiringPreset | typeof Panels.PanelFiringRange): void {
    this.gameController.presentation?.openPanel(panel, { gamecontroller: this.gameController });
  }
}

declare module './controller/fieldClasses' {
  interface FieldClasses {
    FiringRangeSystem: typeof FiringRangeSystem;
  }
}
// Registers the class as soon as the module is imported, so the import itself has an effect.
links.FiringRangeSystem = FiringRangeSystem;
