import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { StageStart } from '../../src/battle/stage/mgrGameStage';
import type { GAME_MODE, ITEM_CATEGORY, PAY_CATEGORY } from '../../src/config/Const';
import type { ItemStack } from '../../src/items/itemTypes';
import type { Command, ParamOf, ReplyOf } from '../../src/net/Protocol';
import type { RewardsInfo } from '../../src/shop/pay/orders';
import type { Call } from './Call';
import type { Unchecked } from './params';

// What a feature's file in `commands/` may export. Each is registered by the end of its name.

/** `…Commands`: a handler returns the data of its reply, or throws a `Refusal`. */
export type Commands = {
  readonly [C in Command]?: (call: Call, param: Unchecked<ParamOf<C>>) => ReplyOf<C>;
};

/** `…Start`: gives a new role what it starts with. */
export type Start = (call: Call) => void;

/** `…Makers`: makes one new thing of a category whose things have an identity of their own. */
export type Makers = { readonly [C in ITEM_CATEGORY]?: (call: Call, itemId: string) => ItemStack };

/**
 * `…Goods`: sells rows of `pay_db`, for pay currency, or of `pay_currency_db`, for real money. The price is taken
 * elsewhere. A row that nobody sells gives its contents and has no limit.
 */
export interface Goods {
  /** A product for real money has no category. */
  sells(payId: string, category: PAY_CATEGORY | undefined): boolean;
  /** Throws a `Refusal` while the role may not buy it. It runs before anything is paid. */
  check?(call: Call, payId: string): void;
  /** Must not refuse: real money may have been paid days ago, in a round that has ended, or twice (`deliverWorth`). */
  deliver(call: Call, payId: string): RewardsInfo;
}

/** `…AdRewards`: by ad event, what the end of the ad brings at once, without a command that asks for it. */
export type AdRewards = Readonly<Record<string, (call: Call) => void>>;

/** `…Snapshot`: adds what the feature brings to a battle. */
export type SnapshotShare = (call: Call, snapshot: PlayerSnapShot) => void;

/** `…Daily`: runs before a role's first command of each later day, for what begins anew then. */
export type Daily = (call: Call) => void;

/** `…Upkeep`: runs after every command, for what follows from any of them. */
export type Upkeep = (call: Call) => void;

/** A command that its handler has not refused, with its parameters as sent. */
export interface Handled {
  cmd: string;
  param: any;
}

/** `…Watch`: runs after every handler, before the upkeep, for what follows from the player's deeds. */
export type Watch = (call: Call, handled: Handled) => void;

/**
 * `…Gates`: takes the price of a run in a mode, or refuses it. The mode then pays for its runs itself.
 * A mode without a gate is locked, priced and paid like the main chain.
 */
export type Gates = {
  readonly [M in GAME_MODE]?: (call: Call, start: Required<Omit<StageStart, 'ext'>>, ext: unknown) => void;
};
