import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { PanelGame } from '../../src/battle/screen/PanelGame';
import type { StageOptions } from '../../src/battle/stage/mgrGameStage';
import { GAME_MODE, ITEM_ID } from '../../src/config/Const';
import { stageCommands } from '../../stand-ins/game-server/commands/stages';
import { bootGame, type GameOptions, RETURNING } from './bootGame';

const holding = (itemId: string, amount: number) => ({ [itemId]: [{ itemId, amount, param: null }] });

/** A player with the card that lets him choose all three speeds. */
export const PRIVILEGED = {
  mgrItems: { itemDatas: { ...holding(ITEM_ID.ENERGY, 100), ...holding(ITEM_ID.GOD_CARD_2, 1) } },
};

export interface FightOptions extends Omit<GameOptions, 'commands'> {
  /** What differs from the second stage on the road. */
  stage?: Partial<StageOptions>;
  /** What the server says differently from usual. */
  snapshot?: Partial<PlayerSnapShot>;
  /** The game's classes can be imported by now, and the stage has not been started. */
  prepare?(): Promise<unknown>;
}

/** The whole game in a battle, with its hero on the field. */
export async function enterFight({ role, stage, snapshot, prepare, ...options }: FightOptions = {}) {
  let snap!: PlayerSnapShot;
  const game = await bootGame({
    ...options,
    role: { ...RETURNING, ...role },
    commands: {
      game_stage_start(call, start) {
        const reply = stageCommands.game_stage_start!(call, start);
        snap = structuredClone(Object.assign(reply.snap, snapshot));
        return reply;
      },
    },
  });
  game.enter();
  await prepare?.();
  const { mgrGameStage } = await import('../../src/battle/stage/mgrGameStage');
  if (stage) mgrGameStage.startStage({ stageId: 2, mode: GAME_MODE.MAIN, title: '试炼', ...stage });
  else game.setOut();
  game.untilPanels('PanelGame');
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  const hud = ViewManager.getPanelByViewName<PanelGame>('PanelGame')!;
  const battle = hud.gameController;
  game.until(() => battle.bGameStart);
  game.host.frames(2);
  return { game, hud, battle, snap, hero: battle.role };
}
