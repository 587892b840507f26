/*
 * Drives a battle through a table of states, from loading a room to ending the stage, on a state
 * machine that createFSM fills and starts by game mode. In the main mode a room is set up, the
 * hero goes from one fight position to the next and fights the waves there, and a boss gets a
 * camera sequence of four states before fighting resumes. Enter handlers make one-time changes,
 * while step handlers mostly poll until a condition holds. Beside this, a guide for props may
 * pause the battle between steps, through the same pause flag that the end of the game uses.
 */
import { GAME_MODE, GAME_STATE, MONSTER_STATE, ROLE_STATE, SOUND_ID } from '../../../config/Const';
import { SFSM } from '../../../core/flow/SFSM';
import type { XY } from '../../../platform/math/points';
import { QVMath } from '../QVMath';
import type { FightPos } from '../RoomJson';
import { BattleTraining } from './BattleTraining';
import { make } from './fieldClasses';

interface State {
  enter?(): void;
  step?(dt: number): void;
}

const {
  start_mode_main,
  init_room,
  try_enter_next_fihgt_pos,
  go_to_fight_pos,
  fighting,
  camera_in_boss,
  show_boss_ui,
  show_boss,
  camera_out_boss,
  try_enter_next_room,
  enter_next_room,
  end,
  start_mode_firing_range,
  start_mode_player_firing_range,
  start_mode_world_boss,
} = GAME_STATE;

/**
 * Modes not listed here begin at start_mode_main.
 */
const START_STATES: Partial<Record<GAME_MODE, GAME_STATE>> = {
  [GAME_MODE.FIRING_RANGE]: start_mode_firing_range,
  [GAME_MODE.PLAYER_FIRING_RANGE]: start_mode_player_firing_range,
  [GAME_MODE.WORLD_BOSS]: start_mode_world_boss,
};

const BOSS_UI_S = 1;
/**
 * The hero's x has to exceed this before the guide can fall due.
 */
const PROP_GUIDE_X = 200;
/** A target must be this near, so that the player sees at whom he throws. */
const PROP_GUIDE_RANGE = 300;

const nothing = () => {};

/** The way from the first room to the end, state by state. */
export abstract class BattleFlow extends BattleTraining {
  allMonsterNum = 0;
  /**
   * Goes from undefined to due within a step, to waiting once the step is complete, and to over
   * when the pause ends. If the guide cannot start, it falls back to undefined and may fall due
   * again; over is final.
   */
  private propGuide: 'due' | 'waiting' | 'over' | undefined;

  /** What each state does. A change of state takes effect in the next update. */
  private readonly states: Readonly<Record<GAME_STATE, State>> = {
    [start_mode_main]: {
      enter: () => {
        this.FSM.setNextState(init_room);
        this.calcMonsterNum();
      },
    },
    [init_room]: { enter: () => this.initRoom() },
    [try_enter_next_fihgt_pos]: {
      enter: () => {
        // openField sets the index to -1, so the first entry gives 0. With three positions the
        // indices 0, 1 and 2 lead to a fight position, and 3 leads on to the next room.
        this.curFightPosIdx++;
        const bLeft = this.curFightPosIdx < this.fightPoses.length;
        this.FSM.setNextState(bLeft ? go_to_fight_pos : try_enter_next_room);
      },
    },
    [go_to_fight_pos]: {
      enter: () => {
        this.curFightPosData = this.fightPoses[this.curFightPosIdx];
        if (!this.curFightPosData) this.FSM.setNextState(try_enter_next_room);
      },
      step: () => {
        const hero = this.getCurFightingRole();
        const pos = this.curFightPosData;
        if (pos && QVMath.distance(hero.x, hero.y, pos.x, pos.y) <= pos.range) this.startFight();
      },
    },
    [fighting]: {
      enter: () => {
        this.bStartFight = true;
        this.curWaveIdx = 0;
        this.wavePassedTime = 0;
        this.waves = this.curFightPosData?.waves ?? [];
      },
      step: (dt) => {
        this.checkPropGuide();
        this.tryLoadWaveMonster(dt);
      },
    },
    [camera_in_boss]: {
      enter: () => this.cameraSystem.setCameraFollowTarget(this.boss),
      step: () => {
        if (this.cameraSystem.isCameraAttachedTarget()) this.FSM.setNextState(show_boss_ui);
      },
    },
    [show_boss_ui]: {
      enter: () => {
        this.gameContext.mgrSound_play(SOUND_ID.bossAppear);
        this.panel?.playBossWarning();
        this.gameContext.callLater(
          BOSS_UI_S,
          () => {
            // The change waits for the next update, so the boss has been told to hide before
            // show_boss loads its resources.
            this.FSM.setNextState(show_boss);
            this.boss?.setFSMState(MONSTER_STATE.hide);
          },
          this.gameContext,
        );
      },
    },
    [show_boss]: {
      enter: () => this.boss?.tryLoadRes(),
      step: () => {
        // The boss's own state ends the show: the camera leaves once the boss has reached
        // go_to_role.
        if (this.boss?.getFSMState() === MONSTER_STATE.go_to_role) this.FSM.setNextState(camera_out_boss);
      },
    },
    [camera_out_boss]: {
      enter: () => {
        this.panel?.playBossWarningOut();
        if (this.boss?.bShiningBoss) this.gameContext.mgrSound_playMusic(SOUND_ID.bgm_shiningBoss);
        this.cameraSystem.setCameraFollowTarget(this.getCurFightingRole());
      },
      step: () => {
        if (this.cameraSystem.isCameraAttachedTarget()) this.FSM.setNextState(fighting);
      },
    },
    [try_enter_next_room]: {
      // Polled in each step, since enemies and unopened boxes may still remain. In the last room
      // the end also waits for endWaitTime and for loot in flight.
      step: () => {
        if (this.gameContext.mgrGameStage_isHaveNextRoom()) {
          if (this.isCanCheckEndRoom()) this.FSM.setNextState(enter_next_room);
        } else if (this.isCanCheckEndGame()) this.FSM.setNextState(end);
      },
    },
    // The hero walks to the door by itself and calls enterNextRoom there.
    [enter_next_room]: { enter: () => this.openDoor() },
    [end]: {
      enter: () => {
        this.bGamePause = true;
        this.endStage();
      },
    },
    [start_mode_firing_range]: { enter: () => this.startFiringRange() },
    [start_mode_player_firing_range]: { enter: () => this.startPlayerFiringRange() },
    [start_mode_world_boss]: { enter: () => this.startWorldBoss() },
  };

  createFSM(): void {
    this.FSM = new SFSM();
    for (const [id, { enter = nothing, step = nothing }] of Object.entries(this.states)) {
      // Object.entries turns the numeric state ids into strings, hence Number; handlers that a
      // state leaves out become no-ops.
      this.FSM.rgState(Number(id), enter, step, nothing, this);
    }
    this.FSM.setNextState(START_STATES[this.MODE] ?? start_mode_main);
    for (const [itemId, amount] of this.stageConfig?.baseRewards ?? []) {
      this.addAccumulateDropItems([{ itemId: String(itemId), amount: Number(amount) }]);
    }
  }

  /** −1 before the first step. */
  getFSMState(): GAME_STATE | -1 {
    return this.FSM.getCurState() as GAME_STATE | -1;
  }

  /** The hero calls it when it meets an enemy on its way to the fight position. */
  startFightByRole(): void {
    // In the world boss mode the meeting is ignored, and the fight begins when the hero comes
    // within range of the fight position.
    if (this.MODE !== GAME_MODE.WORLD_BOSS) this.startFight();
  }
  startFight(): void {
    this.FSM.setNextState(fighting);
  }
  getCurFightPosData(): FightPos | undefined {
    return this.curFightPosData;
  }

  isShowingBoss(): boolean {
    const state = this.getFSMState();
    // Works by the numeric order of GAME_STATE: the four boss states must stay together, with no
    // other state's number between them.
    return state >= camera_in_boss && state <= camera_out_boss;
  }
  isShowingPet(): boolean {
    const { boss } = this;
    return !!boss && !boss._bDestoryed && boss.getFSMState() === MONSTER_STATE.explode_pet;
  }

  /**
   * Counts over all rooms of the stage, not just the current one: two rooms with waves of 3 and 5
   * monsters give 8, and two kills then make a progress of 0.25.
   */
  calcMonsterNum(): void {
    const waves = this.curStageData.roomJsons.flatMap((room) => room.fightPoses.flatMap((pos) => pos.waves));
    this.killedMonsterNum = 0;
    this.allMonsterNum = waves.reduce((sum, wave) => sum + wave.length, 0);
  }
  addKilledMonsterNum(): void {
    this.killedMonsterNum++;
  }
  getStageProgress(): number {
    // A stage without monsters yields 0 instead of a division by zero, and surplus kills stay at
    // 1.
    return this.allMonsterNum ? Math.min(1, this.killedMonsterNum / this.allMonsterNum) : 0;
  }

  isCanCheckEndRoom(): boolean {
    return !this.isHaveEnemyAlive() && !this.isHaveBoxNotOpened();
  }
  isCanCheckEndGame(): boolean {
    return this.endWaitTime <= 0 && !this.isHaveDropItemFly() && this.isCanCheckEndRoom();
  }

  /** A tap on a prop ends the guide's pause and no other. */
  endPropGuidePause(): void {
    if (this.propGuide !== 'waiting') return;
    this.propGuide = 'over';
    this.bGamePause = false;
  }

  /** The end waits on the battle's timers, which neither the guide nor a dialog may hold. */
  override exitGame(bUser = false): void {
    this.propGuide = 'over';
    // A logic pause is traded for an ordinary game pause, so the battle stays paused while its
    // timers can run on.
    if (this.bGameLogicPause) this.bGamePause = true;
    this.bGameLogicPause = false;
    super.exitGame(bUser);
  }

  /** While the guide waits for the player no step may pass: a re-run would not know of them. */
  protected isHeldByPropGuide(): boolean {
    if (this.propGuide !== 'waiting') return false;
    // If something else has already lifted the pause, the guide counts as over and must not hold
    // the battle any longer.
    if (!this.bGamePause) this.propGuide = 'over';
    // The host can switch all guides off: nobody would tell the player what the battle waits for.
    else if (!this.presentation?.isPropGuideRunning()) this.endPropGuidePause();
    return this.propGuide === 'waiting';
  }

  /** Begins the guide's pause, but only after a whole step. */
  protected startPropGuide(): void {
    if (this.propGuide !== 'due') return;
    // A pause that began in this step is not the guide's to end.
    this.propGuide = !this.bGamePause && this.presentation?.startPropGuide() ? 'waiting' : undefined;
    if (this.propGuide) this.bGamePause = true;
  }

  private checkPropGuide(): void {
    const { presentation, role } = this;
    // Without a screen the guide never falls due. Any value in propGuide, over included, also
    // stops the search, so a finished guide does not come back.
    if (!presentation || this.propGuide || !(role.x > PROP_GUIDE_X)) return;
    if (presentation.isPropGuideDue() && this.findAttackEnemy(role, PROP_GUIDE_RANGE)) this.propGuide = 'due';
  }

  private initRoom(): void {
    this.loadRoom();
    const start = this.getStartPos();
    // From the second room on the same hero is moved instead of rebuilt, so props and entries are
    // not handed out again.
    if (this.role) this.role.setPosition(start.x, start.y);
    else this.loadRole(start);
    if (this.roleFriend) this.placeAlly(start);
    else this.loadRoleFriend();
    this.bringPet(start);
    this.fieldHeroes();
    this.fightPoses = this.roomJson.fightPoses;
    this.loadFristWaveMonster();
    this.openField();
    if (this.bCanImmediateTryEnterNextFightPos) this.FSM.setNextState(try_enter_next_fihgt_pos);
  }

  /**
   * Unlike initRoom, this builds the fighters anew and loads no first wave in advance; the waves
   * come with the fighting state.
   */
  private startWorldBoss(): void {
    this.loadRoom();
    this.loadRole(this.getStartPos());
    this.loadRoleFriend();
    this.loadPet();
    this.fieldHeroes();
    this.fightPoses = this.roomJson.fightPoses;
    this.openField();
    this.FSM.setNextState(try_enter_next_fihgt_pos);
  }

  /**
   * Does without openField and sets bGameStart alone, so the pause flag and the fight position
   * index are not reset here.
   */
  private startFiringRange(): void {
    this.loadRoom();
    this.loadRole();
    this.loadPet();
    this.fieldHeroes();
    this.startFiringRangeSystem();
    this.bGameStart = true;
  }

  /** Every monster of the room stands on the field from the start. */
  private startPlayerFiringRange(): void {
    this.loadRoom();
    const start = this.getStartPos();
    this.loadRole(start);
    this.loadPet();
    this.fieldHeroes();
    this.openField();
    this.startFiringRangeSystem();
    for (const record of this.roomJson.fightPoses.flatMap(({ waves }) => waves.flat())) {
      record.stageId = 1;
      this.placeMonster(record, MONSTER_STATE.player_firing_range_wait);
    }
  }

  private startFiringRangeSystem(): void {
    this.firingRangeSystem = make('FiringRangeSystem');
    this.firingRangeSystem?.init(this.self);
  }

  private getStartPos(): XY {
    return this.getPathPointData('startPos') ?? { x: 0, y: 0 };
  }

  private bringPet(start: XY): void {
    // loadPet already places and maps a new pet; one kept from the last room needs both done here.
    if (!this.pet) {
      this.loadPet();
      return;
    }
    this.placePet(start);
    this.mapActor(this.pet);
  }

  private fieldHeroes(): void {
    this.role.skillSystem.clearAllSkillEff();
    this.panel?.initRoleSomeUI();
    for (const hero of [this.role, this.roleFriend]) {
      if (!hero) continue;
      // The hero's effects were cleared above, ahead of the panel's refresh.
      if (hero !== this.role) hero.skillSystem.clearAllSkillEff();
      hero.setFSMState(ROLE_STATE.wait);
      this.mapActor(hero);
    }
  }

  private openField(): void {
    this.curFightPosIdx = -1;
    this.bGamePause = false;
    this.bStartFight = false;
    this.bGameStart = true;
  }
}
