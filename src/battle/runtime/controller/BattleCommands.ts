import { GAME_MODE, TRAINING_MODES } from '../../../config/Const';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { WorldBoss } from '../../actors/monsters/WorldBoss';
import type { skillWuHunYaoDao } from '../../skills/hero/demonBlade/skillWuHunYaoDao';
import type { skillWuHunLongXi } from '../../skills/hero/dragon/skillWuHunLongXi';
import type { EndCallback, EndRecord } from '../PlayerSnapShot';
import { QVMath } from '../QVMath';
import { BattleServices } from './BattleServices';
import { DEMON_BLADE, DRAGON_BREATH, PlayerCommand, type PlayerCommandRecord } from './PlayerCommand';

/** The compared figures of a battle. */
export interface ResultCompareInfo {
  /** The player left through the exit button. */
  bExit: boolean;
  remainHp: number;
  maxHp: number;
  killCount: number;
  battleFrame: number;
  totalFrame: number;
  runTime: number;
  fixedRandCount: number;
}

/** Carries out a command. Only one that answers true is sent to the server, which fights the battle again with it. */
type CommandHandler = (battle: BattleCommands, param: PlayerCommandRecord['param']) => boolean;

const HANDLERS: Readonly<Record<PlayerCommand, CommandHandler>> = {
  UseProp({ role, panel }, slot) {
    if (typeof slot !== 'number' || !role.propSystem.tryUseProp(slot)) return false;
    panel?.refreshProp(slot);
    return true;
  },
  UseLongHun({ role }, kind) {
    if (kind === DRAGON_BREATH) role.getEntryObj<skillWuHunLongXi>('skillWuHunLongXi')?.usePhase1();
    if (kind === DEMON_BLADE) role.getEntryObj<skillWuHunYaoDao>('skillWuHunYaoDao')?.tryBeginSkill();
    return kind === DRAGON_BREATH || kind === DEMON_BLADE;
  },
  ChangeTimeScale(battle, level) {
    battle.setTimeScaleLevel(Math.trunc(Number(level)));
    battle.panel?.updatesetedMaxGameSpeedValue();
    return true;
  },
  AutoProp(battle, bAuto) {
    battle.role.propSystem.setAutoProp(!!bAuto);
    const blade = battle.role.skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_YAO_DAO');
    if (blade && !blade.isCreateYaoDao()) battle.addPlayerUseLongHunCommand(DEMON_BLADE);
    return true;
  },
  DoRefreshProp: ({ role }) => role.propSystem.doRefreshProp(),
  TryStrengthenProp: ({ role }) => role.propSystem.tryStrength(),
};

/** In all other modes the stage ends only once the server has judged the battle. */
const UNVERIFIED_MODES: readonly GAME_MODE[] = [...TRAINING_MODES, GAME_MODE.HOUKE, GAME_MODE.TEAM_STAGE];

const BOSS_DEATH_SLOWNESS = 0.15;
const BOSS_DEATH_WAIT_S = 4;
const END_DELAY_S = 0.5;

const NOT_YET = 0;
const BOSS_DIED = 1;
const REPORTED = 2;

/** The player's commands, stamped with their frame, and the ways a battle ends. */
export abstract class BattleCommands extends BattleServices {
  /** The commands of each frame to come, in the order they were added. */
  readonly commandMap = new Map<number, PlayerCommandRecord[]>();

  /** The latest boss to enter; its death ends the battle. */
  boss: MonsterBase | undefined;
  worldBoss: WorldBoss | undefined;
  killedMonsterNum = 0;
  wuHunUseCount = 0;

  /** Seconds left before the stage may end. */
  endWaitTime = 0;
  /** 0 nothing yet, 1 the end boss died in this step, 2 the end has been reported. */
  endBattleVerifyState = NOT_YET;
  bRoleDie = false;
  bFriendDie = false;
  bUserExitGame = false;
  /** Whether the stage has been told that the battle is over. */
  bTmpEnded = false;
  private _resultCompareInfo: ResultCompareInfo | undefined;
  private originStageEndCallback: EndCallback | null | undefined;
  private originStageEndCallbackArgs: Parameters<EndCallback> | undefined;

  /** Without a frame the command runs in the next step. */
  addPlayerCommand(
    command: PlayerCommand,
    param?: PlayerCommandRecord['param'],
    frame?: number,
    bLog = true,
  ): void {
    const { debuger } = this.gameContext;
    if (bLog && debuger.enable) {
      debuger.insertFrameEvent(`添加玩家指令:${command}, 参数:${param}, frame:${frame}`, true);
    }
    if (!Object.hasOwn(PlayerCommand, command)) {
      console.error(`未知指令:${command}.`);
      return;
    }
    const due = frame || this.totalFrame + 1;
    const commands = this.commandMap.get(due);
    if (commands) commands.push({ command, param });
    else this.commandMap.set(due, [{ command, param }]);
  }
  addPlayerUserPropCommand(slot: number): void {
    this.addPlayerCommand(PlayerCommand.UseProp, slot);
  }
  /** 1 is the dragon breath, 2 the demon blade. */
  addPlayerUseLongHunCommand(kind: number): void {
    this.addPlayerCommand(PlayerCommand.UseLongHun, kind);
  }
  addPlayerChangeTimeScaleCommand(level: number): void {
    this.addPlayerCommand(PlayerCommand.ChangeTimeScale, level);
  }
  addPlayerAutoPropCommand(bAuto: boolean): void {
    this.addPlayerCommand(PlayerCommand.AutoProp, bAuto);
  }
  addPlayerDoRefreshPropCommand(): void {
    this.addPlayerCommand(PlayerCommand.DoRefreshProp);
  }
  addPlayerTryStrengthenPropCommand(): void {
    this.addPlayerCommand(PlayerCommand.TryStrengthenProp);
  }

  /** Takes the recorded commands out of the snapshot, so that another battle on it starts without them. */
  protected takeRecordedCommands(): void {
    const { playerSnapShot } = this.gameContext;
    QVMath.forEachMap(playerSnapShot.playerCommands, (frame, commands) => {
      for (const { command, param } of commands) this.addPlayerCommand(command, param, Number(frame), false);
    });
    playerSnapShot.playerCommands = {};
  }

  doPlayerCommand(): void {
    const commands = this.commandMap.get(this.totalFrame);
    if (!commands) return;
    const done = commands.filter(({ command, param }) => HANDLERS[command](this, param));
    this.commandMap.delete(this.totalFrame);
    if (!done.length) return;
    this.gameContext.mgrVerifyBattle_verifyBattleProcess(this.self, done);
    const { debuger } = this.gameContext;
    if (debuger.enable) debuger.insertFrameEvent(`同步操作:${debuger.formatCommands(done)}`, true);
  }

  // Ends.

  roleDie(): void {
    this.bRoleDie = true;
    if (!this.curStageData.friendInfo || this.bFriendDie) {
      this.endWithDie();
      return;
    }
    this.cameraSystem.setCameraFollowTarget(this.roleFriend);
    this.role.propSystem.curPropIds.length = 0;
    this.panel?.roleDie();
  }

  friendDie(): void {
    this.bFriendDie = true;
    if (this.bRoleDie) this.endWithDie();
  }

  endWithDie(): void {
    this.bGamePause = true;
    this.endStage();
  }

  /** Does not pause the field; the exit button does that itself. */
  exitGame(bUser = false): void {
    if (bUser) this.bUserExitGame = true;
    const { customPlayerFiringRangeInfo } = this.panel ?? {};
    if (this.MODE === GAME_MODE.PLAYER_FIRING_RANGE) this.endStage(customPlayerFiringRangeInfo?.getInfo());
    else this.endStage();
  }

  onKillBoss(): void {
    this.setDieTimeScaleByKey('bossDie', BOSS_DEATH_SLOWNESS);
    this.endWaitTime = BOSS_DEATH_WAIT_S;
    if (this.endBattleVerifyState === NOT_YET) this.endBattleVerifyState = BOSS_DIED;
  }

  isEndBoss(uuid: number): boolean {
    return this.boss?.uuid === uuid;
  }

  /** The outcome stands; what still runs only leads out of the battle. */
  get bDecided(): boolean {
    return this.endBattleVerifyState !== NOT_YET;
  }

  getResultCompareInfo(): ResultCompareInfo {
    return {
      bExit: this.bUserExitGame,
      remainHp: QVMath.toPrecision(this.role?.hp ?? 0),
      maxHp: QVMath.toPrecision(this.role?.HP ?? 0),
      killCount: this.killedMonsterNum,
      battleFrame: this.battleFrame,
      totalFrame: this.totalFrame,
      runTime: Math.round(this._realCurTime_ * 100) / 100,
      fixedRandCount: this.gameContext.qvMath.getRandomTimes(),
    };
  }

  /** The figures of the battle's end: the first ones count. */
  get resultCompareInfo(): ResultCompareInfo | undefined {
    return this._resultCompareInfo;
  }
  set resultCompareInfo(info: ResultCompareInfo | undefined) {
    if (info && !this._resultCompareInfo) this._resultCompareInfo = info;
    else console.error('重复记录结算验证');
  }

  getEncryptVerifyData(): EndRecord['verifyData'] {
    return {
      setedMaxGameSpeedLevel: this.panel?.setedMaxGameSpeedLevel,
      setedMaxGameSpeedValue: this.panel?.setedMaxGameSpeedValue,
    };
  }

  /** Tells the stage that the battle is over, with the loot and, unless one is given, the usual record. */
  protected endStage(record: Partial<EndRecord> = this.createEndRecord()): void {
    this.curStageData.endCallback?.(this.accumulateDropItems, record);
  }

  /**
   * Puts a guard before the stage's end callback: it runs once, whatever ends the battle, and in verified
   * modes it waits for the server's answer.
   */
  protected holdStageEnd(): void {
    const stage = this.curStageData;
    const bVerified = !this.gameContext.bOnlyLogic && !UNVERIFIED_MODES.includes(stage.mode);
    this.originStageEndCallback = stage.endCallback;
    stage.endCallback = (drops, result) => {
      this.originStageEndCallbackArgs = [drops, result];
      if (!bVerified) {
        this.normalMainStageEnd();
        return;
      }
      this.gameContext.leave();
      this.endBattleVerify();
    };
  }

  /** The server's answer lets the stage end, whatever it is; a refusal reaches the screen by itself. */
  protected endBattleVerify(): void {
    this.reportEnd(() => {
      this.gameContext.callLater(END_DELAY_S, () => this.normalMainStageEnd(), this.gameContext);
    });
  }

  protected normalMainStageEnd(): void {
    if (this.bTmpEnded || !this.originStageEndCallbackArgs) return;
    this.bTmpEnded = true;
    this.originStageEndCallback?.(...this.originStageEndCallbackArgs);
  }

  /** A re-run ends in the step in which the end boss dies; a live battle reports that same step. */
  protected checkEndBossDied(): void {
    if (this.endBattleVerifyState !== BOSS_DIED) return;
    this.reportEnd(() => {});
    if (this.gameContext.bOnlyLogic) this.exitGame();
  }

  private reportEnd(callback: () => void): void {
    this.endBattleVerifyState = REPORTED;
    const result = this.keepResult();
    this.gameContext.mgrVerifyBattle_endBattle(result.totalFrame, result, callback);
    this.gameContext.mgrGameStage_noteEnd(this.accumulateDropItems, this.createEndRecord());
  }

  private keepResult(): ResultCompareInfo {
    this._resultCompareInfo ??= this.getResultCompareInfo();
    return this._resultCompareInfo;
  }

  private createEndRecord(): EndRecord {
    return {
      ...(this.MODE === GAME_MODE.WORLD_BOSS && { damage: this.worldBoss?.getTotalDamage() ?? 0 }),
      wuHunUseCount: this.wuHunUseCount,
      killRoomMonsterIdxes: this.curStageData.killRoomMonsterIdxes,
      gameSpeedLevel: this.panel?.curGameSpeedLevel,
      verifyData: this.getEncryptVerifyData(),
    };
  }
}
