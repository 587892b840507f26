import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import type { DrawPrices } from '../../src/shop/lottery/drawPrices';
import { item, loot } from './itemRow';

/** What a draw costs on each wheel. */
export const WHEEL_TICKET = { miracle: '520', soul: '521', pet: '522', skin2: '523' } as const;
/** The amounts of these are the free draws that are left today. */
export const FREE_DRAWS = { miracle: '524', soul: '525' } as const;

/** One ticket a draw; without tickets it is paid in the pay currency, a tenth cheaper by the ten. */
export const drawPrices = (ticket: string): DrawPrices => ({
  consumeOneTimes: [ticket, 1],
  consumeTenTimes: [ticket, 10],
  consumeOneTimesSecondary: [ITEM_ID.PAY_CURRENCY, 20],
  consumeTenTimesSecondary: [ITEM_ID.PAY_CURRENCY, 180],
});

export const ruleText = (...rules: string[]): string =>
  rules.map((rule, i) => `[color=#ffd58a]${i + 1}.[/color] ${rule}`).join('\n\n');

/** One prize for each place, since one that is not on the screen could still be won. */
export function filled<Prize>(places: number, prizes: readonly Prize[]): readonly Prize[] {
  if (prizes.length !== places) throw new Error(`a wheel of ${places} places has ${prizes.length} prizes`);
  return prizes;
}

const FREE_A_DAY = 2;
const STAGES: Row<'item_db'>['access'] = [['STAGE', '6']];
const WISHES_OPEN = 'CUR_STAGE_ID>=6';

const freeDraws = (wheel: string, icon: string) => ({
  ...item(`${wheel}免费次数`, 'MATERIALS', 2, icon, '每天恢复。'),
  defaultAmount: FREE_A_DAY,
});
const DAILY = { mode: 2, maxAmount: FREE_A_DAY, recoverAmount: FREE_A_DAY };

export const wheelItemTables: TableRows = {
  item_db: {
    [WHEEL_TICKET.miracle]: {
      ...item('许愿币', 'MATERIALS', 4, 'wish_coin', '投进幸运转盘，转动一次。'),
      access: STAGES,
    },
    [WHEEL_TICKET.soul]: {
      ...item('唤魂符', 'MATERIALS', 4, 'soul_charm', '在神武现世中呼唤一次沉睡的兵魂。'),
      access: STAGES,
    },
    [WHEEL_TICKET.pet]: {
      ...item('契约铃', 'MATERIALS', 4, 'pet_bell', '在灵宠契约中摇响它，孵化一枚灵蛋。'),
      access: [...STAGES, ['LOTTERY', 'PET']],
    },
    [WHEEL_TICKET.skin2]: {
      ...item('冥王令', 'MATERIALS', 5, 'nether_token', '冥王现世期间，凭它抽取冥府的珍藏。'),
      access: [...STAGES, ['LOTTERY', 'SKIN']],
    },
    [FREE_DRAWS.miracle]: freeDraws('幸运转盘', 'wish_coin'),
    [FREE_DRAWS.soul]: freeDraws('神武现世', 'soul_charm'),
  },
  item_recover_db: { [FREE_DRAWS.miracle]: DAILY, [FREE_DRAWS.soul]: DAILY },
  drop_db: {
    stage_loot_wishes: [
      loot(WHEEL_TICKET.miracle, 0.6, { amounts: [1, 2] }),
      loot(WHEEL_TICKET.soul, 0.5),
      loot(WHEEL_TICKET.pet, 0.6, { amounts: [1, 2] }),
      loot(WHEEL_TICKET.skin2, 0.2),
    ].map((row, dropIndex) => ({ ...row, dropIndex, condition: WISHES_OPEN })),
  },
};
