import type { Start } from '../Commands';
import { lendTitle } from '../commands/looks';

const OWNED = ['skin_1', 'skin_2', 'skin_3', 'skin_4', '3001', '3002', '3003', '4001', '4002', '4003'];
const AGE_S = 30 * 86400;

/** He lacks the best of each kind, and his role is too old to be protected. */
export const lookVeteran: Start = (call) => {
  call.grant(OWNED.map((itemId) => ({ itemId, amount: 1 })));
  lendTitle(call, '3004', 3);
  call.record('mgrTitle', { titleId: '3001', headFrameId: '4001' });
  call.account.roleList[0].createTime = call.nowS - AGE_S;
};
