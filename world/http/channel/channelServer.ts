import type { LocalServer } from '../LocalServer';
import { CHANNEL_LOGIN, CHANNEL_PAY } from './record';

export interface ChannelAccount {
  uid: number;
  token: string;
  /** The server that was played last; 0 for a new player. */
  svr: number;
}

export interface ChannelPayment {
  order: string;
  goods: number;
  rmb: number;
}

/** What the channel leaves to the account service and the game servers. */
export interface ChannelBackend {
  /** The game account of somebody whom the channel knows; made on the first login. None when it is not his to use. */
  account(sdkuid: string, fromThisMachine: boolean): ChannelAccount | undefined;
  /** The goods are to be handed out now. */
  paid(payment: ChannelPayment): void;
}

/** The publishing channel's own server: it answers logins and payments of the channel that the local world plays. */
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
