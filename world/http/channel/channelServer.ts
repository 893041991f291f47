import type { LocalServer } from '../LocalServer';
import { CHANNEL_LOGIN, CHANNEL_PAY } from './record';

export interface ChannelAccount {
  uid: number;
  token: string;
  /** The server on which the player was last, or 0 for a new player. */
  svr: number;
}

export interface ChannelPayment {
  order: string;
  goods: number;
  rmb: number;
}

/** What the channel leaves to the account service and the game servers. */
export interface ChannelBackend {
  /**
   * The game account of a player whom the channel knows by this id. The first login makes it. Returns nothing if he may not use the
   * account.
   */
  account(sdkuid: string, fromThisMachine: boolean): ChannelAccount | undefined;
  /** Hands out the goods of a payment. */
  paid(payment: ChannelPayment): void;
}

/** The server of the publishing channel that the local world imitates. It answers the channel's logins and payments. */
export function channelServer(server: LocalServer, backend: ChannelBackend): void {
  server.route(CHANNEL_LOGIN, ({ fields, fromThisMachine }) => {
    const sdkuid = fields.get('uid');
    const account = sdkuid && backend.account(sdkuid, fromThisMachine);
    return account ? { code: 1, resp: { ...account, sdkuid } } : { code: 2 };
  });
  server.route(CHANNEL_PAY, ({ fields }) => {
    const [order, goods, rmb] = ['order', 'goods', 'rmb'].map((name) => fields.get(name) ?? '');
    if (!order) return { code: 2 };
    backend.paid({ order, goods: Number(goods), rmb: Number(rmb) });
    return { code: 1 };
  });
}
