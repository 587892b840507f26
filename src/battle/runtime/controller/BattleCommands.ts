import { BattleServices } from './BattleServices';
import type { PlayerCommand, PlayerCommandRecord } from './PlayerCommand';

/** The compared figures of a battle. */
export interface ResultCompareInfo {
  bExit: boolean;
  remainHp: number;
  maxHp: number;
  killCount: number;
  battleFrame: number;
  totalFrame: number;
  runTime: number;
  fixedRandCount: number;
}

/** The player's commands, stamped with their frame, and the ways a battle ends. */
export abstract class BattleCommands extends BattleServices {
  commandMap = new Map<number, PlayerCommandRecord[]>();

  endWaitTime = 0;
  /** 0 nothing yet, 1 the end boss died in this step, 2 the end has been reported. */
  endBattleVerifyState = 0;
  bRoleDie = false;
  bFriendDie = false;
  bUserExitGame = false;

  /** Without a frame the command runs in the next step. */
  addPlayerCommand(
    _command: PlayerCommand,
    _param?: PlayerCommandRecord['param'],
    _frame?: number,
    _bLog = true,
  ): void {
    throw new Error('unbuilt');
  }
  addPlayerUserPropCommand(_slot: number): void {
    throw new Error('unbuilt');
  }
  addPlayerUseLongHunCommand(_kind: number): void {
    throw new Error('unbuilt');
  }
  addPlayerChangeTimeScaleCommand(_level: number): void {
    throw new Error('unbuilt');
  }
  addPlayerAutoPropCommand(_bAuto: boolean): void {
    throw new Error('unbuilt');
  }
  addPlayerDoRefreshPropCommand(): void {
    throw new Error('unbuilt');
  }
  addPlayerTryStrengthenPropCommand(): void {
    throw new Error('unbuilt');
  }

  roleDie(): void {
    throw new Error('unbuilt');
  }
  friendDie(): void {
    throw new Error('unbuilt');
  }
  endWithDie(): void {
    throw new Error('unbuilt');
  }
  exitGame(_bUser = false): void {
    throw new Error('unbuilt');
  }
  onKillBoss(): void {
    throw new Error('unbuilt');
  }
  isEndBoss(_uuid: number): boolean {
    throw new Error('unbuilt');
  }
  getResultCompareInfo(): ResultCompareInfo {
    throw new Error('unbuilt');
  }
  get resultCompareInfo(): ResultCompareInfo | undefined {
    throw new Error('unbuilt');
  }
  set resultCompareInfo(_info: ResultCompareInfo | undefined) {
    throw new Error('unbuilt');
  }
  getEncryptVerifyData(): { setedMaxGameSpeedLevel?: number; setedMaxGameSpeedValue?: number } {
    throw new Error('unbuilt');
  }
}
