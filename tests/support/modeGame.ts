import type { Commands } from '../../stand-ins/game-server/Commands';
import { stageCommands } from '../../stand-ins/game-server/commands/stages';
import { bootGame, type Game, type GameOptions } from './bootGame';

/** The hero's attributes in every battle, on both sides. */
export const MIGHTY = { ATTACK: 1e7, HP: 1e8 };
export const FEEBLE = { ATTACK: 1, HP: 1, DEFENSE: 0 };

/** The veteran on the main screen. His battles are short, and end as his attributes say. */
export async function enterAsVeteran(attributes: object = MIGHTY, options: GameOptions = {}): Promise<Game> {
  const commands: Commands = {
    game_stage_start(call, start) {
      const reply = stageCommands.game_stage_start!(call, start);
      const { baseData } = reply.snap.roleBatchData;
      const roleBatchData = { baseData: { ...baseData, ...attributes }, entryIds: [] };
      Object.assign(reply.snap, { roleBatchData, usingPropIds: [], followPet: null, wuhunItemId: undefined });
      return reply;
    },
    ...options.commands,
  };
  const game = await bootGame({ account: 'veteran', ...options, commands });
  game.enter();
  return game;
}

/** Taps one after the other, each when the last has had its effect. */
export function press(game: Game, ...paths: string[]): void {
  for (const path of paths) {
    game.tap(path);
    game.host.advance(0.6);
  }
}

/** Waits for the battle's settlement, closes it, and answers what it has shown. */
export function takeSettlement(game: Game) {
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  game.host.advance(2);
  const { bWin, accumulateDropItems } = (game.screen.objectAt('PanelGameSettlement') as any).context;
  game.tap('PanelGameSettlement.buttonOk');
  game.until(
    () => game.screen.panels()[0] === 'PanelMain' && !game.screen.panels().includes('PanelGameLoading'),
  );
  const rewards: Record<string, number> = Object.fromEntries(
    accumulateDropItems.map(({ itemId, amount }: any) => [itemId, amount]),
  );
  return { bWin: bWin as boolean, rewards };
}
