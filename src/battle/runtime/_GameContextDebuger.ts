import { GAME_STATE } from '../../config/Const';
import { GetCallStackString } from '../../core/helpers/callStack';
import { forEachMap } from '../../core/helpers/values';
import type { _GameContext } from './_GameContext';
import type { ResultCompareInfo } from './controller/BattleCommands';
import type { PlayerCommandRecord } from './controller/PlayerCommand';
import type { GameController } from './GameController';

const STATE_NAMES = Object.fromEntries(Object.entries(GAME_STATE).map(([name, value]) => [value, name]));

const SHOWN_FIGURES = {
  remainHp: '剩余血量',
  killCount: '击杀数量',
  battleFrame: '战斗状态执行的帧数',
  totalFrame: '总帧数',
  fixedRandCount: '固定随机数调用次数',
} as const satisfies Partial<Record<keyof ResultCompareInfo, string>>;

/**
 * Writes a battle down, line by line, so that two runs of it can be compared. Callers ask `enable`
 * before they build a text.
 */
export class _GameContextDebuger {
  static enable = false;
  /** More values for the line of each frame, from whoever compares runs. */
  static moreOfFrame: ((controller: GameController) => string) | null = null;
  /** Battle id → the lines of its log. */
  static readonly debugFrameInfo = new Map<string, string[]>();
  /** Battle id → its figures when it stopped. */
  static readonly debugBattleInfo = new Map<string, ResultCompareInfo>();

  debugMonster = false;
  debugMove = false;
  bLogic = false;
  bStop = false;
  frameBaseInfo: string[] = [];
  runFrame2 = 0;
  private ownEnable = false;
  private controller: GameController | null = null;

  constructor(
    private context: _GameContext | null,
    public uuid?: string,
  ) {}

  get enable(): boolean {
    return this.ownEnable || _GameContextDebuger.enable;
  }
  set enable(enable: boolean) {
    this.ownEnable = enable;
    this.debugMonster = enable;
  }

  start(controller: GameController): void {
    console.log('开启记录');
    const { playerSnapShot, qvMath, bOnlyLogicMain } = this.context!;
    this.controller = controller;
    this.uuid ??= playerSnapShot.battleId;
    this.bStop = false;
    this.bLogic = bOnlyLogicMain;
    this.runFrame2 = 0;
    if (!this.enable) return;
    this.frameBaseInfo.push(
      `${this.bLogic ? '仅逻辑' : '正常跑'}, uuid:${this.uuid}, stageId:${playerSnapShot.curStageData?.stageId}`,
      `随机种子:${qvMath.getSeed()}, 状态:${qvMath.getCurState()}`,
      JSON.stringify(_GameContextDebuger.sort_json_data(playerSnapShot), null, 2),
    );
  }

  stop(): void {
    if (this.bStop) return;
    this.bStop = true;
    if (this.enable && this.controller && this.uuid !== undefined) {
      _GameContextDebuger.debugFrameInfo.set(this.uuid, this.frameBaseInfo);
      _GameContextDebuger.debugBattleInfo.set(this.uuid, this.controller.getResultCompareInfo());
    }
    this.controller = null;
    this.context = null;
    this.frameBaseInfo = [];
  }

  recordFrame(): void {
    const controller = this.controller;
    if (this.bStop || !controller?.role) return;
    const { role } = controller;
    let line = `frame:${controller.totalFrame}|状态:${STATE_NAMES[controller.getFSMState()]}`;
    line += `|seed:${this.context!.qvMath.getRandomTimes()}|pos:(${role.x},${role.y})|hp:${role.hp}`;
    line += _GameContextDebuger.moreOfFrame?.(controller) ?? '';
    forEachMap(controller.enemiesMap, (id, enemy) => {
      line += `|eid:${id}|${enemy.constructor.name}|epos:${enemy.x},${enemy.y}|ehp:${enemy.hp}`;
      line += `|estate:${enemy.FSM?.getCurState()}`;
    });
    for (const [frame, commands] of controller.commandMap) {
      line += `|${frame}:${this.formatCommands(commands)}`;
    }
    this.frameBaseInfo.push(line);
  }

  insertFrameEvent(text: string, withStack = false): void {
    if (this.bStop) return;
    const stack = withStack ? `|${GetCallStackString(8)}` : '';
    this.frameBaseInfo.push(`frame】${this.controller?.totalFrame}|${text}${stack}`);
  }

  /** Marks a point of the battle in the code; nothing is written. */
  logRunFrame(_label: string): void {}

  formatCommands(commands: readonly PlayerCommandRecord[] | null | undefined): string {
    if (!commands) return 'null';
    return commands.map(({ command, param }) => `${command},${param},`).join('');
  }

  /**
   * Whether the server's run of a battle bears out what the player's client has reported of it; if not, the server
   * refuses the battle. Only HP and kills decide, and the other figures are shown.
   */
  static compareDebugerInfo(
    expected: Partial<ResultCompareInfo> | null | undefined,
    actual: Partial<ResultCompareInfo> | null | undefined,
    log = false,
  ): boolean {
    if (!expected || !actual) {
      console.error('比较信息缺失！');
      return false;
    }
    if (log) {
      for (const [figure, label] of Object.entries(SHOWN_FIGURES)) {
        const [a, b] = [expected, actual].map((info) => info[figure as keyof ResultCompareInfo]);
        console.log(`${a === b ? '✅' : '❌\uFE0F'} ${label} ${a} || ${b}`);
      }
    }
    return expected.remainHp === actual.remainHp && expected.killCount === actual.killCount;
  }

  static getFrameInfo(id: string): string[] | undefined {
    return _GameContextDebuger.debugFrameInfo.get(id);
  }

  static getBattleInfo(id: string): ResultCompareInfo | undefined {
    return _GameContextDebuger.debugBattleInfo.get(id);
  }

  /** A copy whose records list their members by name at every depth. */
  static sort_json_data(value: any): any {
    if (Array.isArray(value)) return value.map(_GameContextDebuger.sort_json_data);
    if (!value || typeof value !== 'object') return value;
    const sorted: Record<string, any> = {};
    for (const key of Object.keys(value).sort()) sorted[key] = _GameContextDebuger.sort_json_data(value[key]);
    return sorted;
  }
}
