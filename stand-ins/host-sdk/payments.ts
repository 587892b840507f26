import { parseRecord } from '../../src/net/SdkProtocol';
import type { Answer, Data } from './answers';

/** What the host's SDK asks of the host's server, where the bills are kept. */
export interface TillRequest {
  openId: string;
  token: string;
  ask: 'prices' | 'order' | 'pay' | 'query';
  payId?: string;
  orderId?: string;
}

export type Till = (request: TillRequest) => Data | Promise<Data>;

/** @param silence the code to answer when the till cannot be reached */
function asking(ask: TillRequest['ask'], silence = 0): Answer {
  return ({ payId, orderId, userData }, host) => {
    const passOn = ({ roleId, ...result }: Data): Data => {
      host.products = result.payInfo ?? host.products;
      return roleId ? { ...result, userData: JSON.stringify({ ...parseRecord(userData), roleId }) } : result;
    };
    const result = host.till({ ...host.session, ask, payId, orderId });
    return result instanceof Promise ? result.then(passOn, () => ({ code: silence })) : passOn(result);
  };
}

export const PAYMENT_ANSWERS: Readonly<Record<string, Answer>> = {
  '/c/getOnlinePayInfo': asking('prices'),
  '/c/onlinePreOrder': asking('order'),
  '/c/onlinePay': asking('pay'),
  // Code 0 would say that the order is not paid.
  '/c/onlineQueryOrder': asking('query', -1),
};
