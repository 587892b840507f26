/*
 * Sample input for the battle views, with the bag and the settlement showing the same loot.
 */
import type { GameController } from '../../../src/battle/runtime/GameController';
import type { CustomGameSettlementItem } from '../../../src/battle/screen/CustomGameSettlementItem';
import { GAME_MODE } from '../../../src/config/Const';
import type { Samples } from '../Samples';

/**
 * The first item gets 1280 and the others their own index, 1 to 5.
 */
const loot = () =>
  ['2', '1', '101', '21', '13', '205'].map((itemId, i) => ({ itemId, amount: i ? i : 1280 }));

export const battleSamples: Samples = {
  CustomGameSettlementItem: (cell: CustomGameSettlementItem) => cell.fillData('101', 3),
  PanelGameBag: () => ({ accumulateDropItems: loot() }),
  // The cast covers a bare object that has just a game context with an empty player snapshot.
  PanelGameSetting: () => ({ controller: { gameContext: { playerSnapShot: {} } } as GameController }),
  PanelGameSettlement: () => ({
    stageId: 1,
    accumulateDropItems: loot(),
    bWin: true,
    gameMode: GAME_MODE.ADVENTURE,
  }),
};
