/*
 * Exchanges a code for a gift that is sent by mail. The code is looked up, the gift is fitted to
 * what the role already has, the code is marked as used for the account, and only then is the mail
 * sent.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { asStacks, type Pairs } from '../Call';
import type { Commands } from '../Commands';
import { sendMail, timedTitle } from '../mail';
import { text } from '../params';
import { Refusal } from '../Refusal';

interface Gift {
  items: Pairs;
  /** Frames and the like, of which nobody gets a second, nor anything in its place. */
  looks?: readonly string[];
  timedTitle?: readonly [titleId: string, days: number];
}

/** The host's notices name these codes. */
const GIFTS = new Map<string, Gift>([
  [
    'YONGZHE666',
    {
      items: [
        [ITEM_ID.DIAMOND, 200],
        [ITEM_ID.COIN, 5000],
      ],
    },
  ],
  ['QINGZHU888', { items: [['skin_3', 1]] }],
  ['JIANGHU777', { items: [[ITEM_ID.ENERGY, 30]], looks: ['4004'], timedTitle: ['3004', 7] }],
]);

declare module '../../../src/net/Protocol' {
  interface AccountRecords {
    giftCodes: { usedCdks: string[] };
  }
}

export const giftCodeCommands: Commands = {
  /** Each account can use each code once. */
  exchange_cdk(call, param) {
    // Spaces around the code and its case do not matter, but the keys of `GIFTS` must be in
    // capitals to be found.
    const code = text(param.cdkStr).trim().toUpperCase();
    const gift = GIFTS.get(code);
    if (!gift) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
    // A role that already has look 4004 still gets the energy and the title of that code.
    const looks = (gift.looks ?? []).filter((itemId) => !call.amountOf(itemId));
    call.demandOwnRole();
    const { usedCdks } = call.accountRecord('giftCodes', { usedCdks: [] });
    // No rewards are passed, so this only marks the code, and refuses one already used before any
    // mail goes out.
    call.claimOnce(usedCdks, code, []);
    const attachments = [...asStacks(gift.items), ...looks.map((itemId) => ({ itemId, amount: 1 }))];
    if (gift.timedTitle) attachments.push(timedTitle(...gift.timedTitle));
    sendMail(call, { title: '兑换码奖励', content: `兑换码 ${code} 已生效，请收下奖励。`, attachments });
  },
};
