/** The player's role, as the launcher hands it over. */
export interface ROLE_PARAMS {
  uid: string;
  sdkuid: string;
  roleCreateTime: string;
  roleID: string;
  roleName: string;
  roleLevel: string;
  serverID: string;
  fuid: string | null;
  serverName: string;
  dataex: { battlePower: number; vipLevel: number };
}

export interface EVENT_PARAMS {
  eventName: string;
  sdkuid: string;
  data: object | null;
}

export interface PAY_PARAMS {
  orderID: string;
  goodsID: number;
  goodsCount: number;
  /** The price. */
  rmb: number;
  goodsName: string;
  goodsDesc: string;
}

/** What the adapter's product is: the global `zx_allsdk_product_` + product id. */
export interface ProductRecord {
  /** These two replace the deployment's SDK server when not empty. */
  SDK_URL?: string;
  SDK_URL_BACKUP?: string;
  LoginReqUrl?: string;
  /** For builds under review. */
  LoginReqUrl_audit?: string;
  OVERSEAS_LOG_URL?: string;
  /** The key is sent as it is, since the service reads it there. */
  Statistics_LunarOk?: { key: string; url: string };
  Statistics_KVB?: { appid: string; url: string };
  Statistics_WTM?: { appid: string; url: string };
  /** Channel types whose register and login reports skip the two services above. */
  Statistics_Filter?: number[];
}

/** One channel of a product: the global `zx_allsdk_channel_` + product id + "_" + channel type. */
export interface ChannelRecord {
  gameid?: string;
  /** Counts only when longer than 10 characters. */
  LoginReqUrl?: string;
  LoginReqUrl_audit?: string;
  /** Goes into every payment of the iOS shell. */
  ProductUnit?: string;
  /** Not 0: payments are dropped. */
  close_pay?: number;
  /** Above 0: takes the place of every price, or of every goods id. */
  debug_pay?: number;
  debug_goodid?: number;
  /** 1: the in-page debug console is loaded. */
  debug_console?: number;
  OpenFocus?: unknown;
  ShowShareTips?: unknown;
}

/** Text fields in the order in which they are sent. */
export type Fields = Record<string, unknown>;

/** What the account service, or the page address, says of a login. */
export interface LoginRecord extends Fields {
  uid?: string | number;
  token?: string;
  sdkuid?: string;
  code?: string | number;
  ip?: string;
}
