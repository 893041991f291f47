/** The player's role, as the launcher hands it over. This record and the next two are classes, since channel scripts may make some. */
export class ROLE_PARAMS {
  uid = '';
  sdkuid = '';
  roleCreateTime = '';
  roleID = '';
  roleName = '';
  roleLevel = '';
  serverID = '';
  fuid: string | null = null;
  serverName = '';
  dataex = { battlePower: 0, vipLevel: 0 };
}

export class EVENT_PARAMS {
  eventName = '';
  sdkuid = '';
  data: object | null = null;
}

export class PAY_PARAMS {
  orderID = '';
  goodsID = 0;
  goodsCount = 0;
  /** The price. */
  rmb = 0;
  goodsName = '';
  goodsDesc = '';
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
