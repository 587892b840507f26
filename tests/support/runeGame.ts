import { Panels } from '../../src/config/Panels';
import { bootGame, type GameOptions } from './bootGame';

interface RuneGameOptions extends GameOptions {
  /** All that the bag holds, by item id. */
  bag?: Readonly<Record<string, number>>;
  /** What differs from a swordsman of the first tier. */
  hero?: object;
}

/** A player on the main screen to whom no guide or new feature will be shown. */
export async function runeGame({ bag = {}, hero, role, ...options }: RuneGameOptions = {}) {
  const stacks = Object.entries({ 3: 60, ...bag }).map(([itemId, amount]) => [
    itemId,
    [{ itemId, amount, param: null }],
  ]);
  const game = await bootGame({
    account: 'veteran',
    ...options,
    role: {
      mgrItems: { itemDatas: Object.fromEntries(stacks) },
      mgrRole: { level: 40, awakeningLevel: 0, profession: 'profession_1_1', core2runeIds: {}, ...hero },
      mgrRuneExtraction: { extractionRuneIds: {}, usingRuneCategorys: [] },
      ...role,
    },
  });
  game.enter();
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  const { mgrItems } = await import('../../src/items/mgrItems');
  const { mgrGameStage } = await import('../../src/battle/stage/mgrGameStage');
  return {
    game,
    mgrRole: (await import('../../src/role/mgrRole')).mgrRole,
    runes: (await import('../../src/runes/mgrRuneExtraction')).mgrRuneExtraction,
    gems: (await import('../../src/gems/mgrGemstone')).mgrGemstone,
    held: (itemId: string) => mgrItems.getItemAmount(itemId),
    open(name: keyof typeof Panels): void {
      ViewManager.openPanelNamed(name);
      game.host.advance(1);
    },
    /** Taps one after the other, each when the last has had its effect. */
    taps(...paths: string[]): void {
      for (const path of paths) {
        game.tap(path);
        game.host.advance(1.2);
      }
    },
    /** Taps beside the dialog on top. */
    tapShade(): void {
      game.host.advance(1);
      game.host.tap(4, 4);
      game.host.advance(0.5);
    },
    /** Fights the first stage to its end; answers the skills that the hero had in it. */
    fight(): string[] {
      ViewManager.closeAllPanelsFliter([Panels.PanelMain], true);
      mgrGameStage.tryStartStage(1, 1);
      game.untilPanels('PanelGame');
      const { entryIds } = mgrGameStage.curPlayerSnapData!.roleBatchData;
      game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
      return entryIds;
    },
  };
}
