/**
 * The player's role, which the launcher passes to the adapter. This record and the next two are classes, because channel scripts can create
 * instances.
 */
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

/** The settings of the adapter's product: the global `zx_allsdk_product_` + product id. */
export interface ProductRecord {
  /** If these two are not empty, they replace the deployment's SDK server. */
  SDK_URL?: string;
  SDK_URL_BACKUP?: string;
  LoginReqUrl?: string;
  /** The login address for builds under review. */
  LoginReqUrl_audit?: string;
  OVERSEAS_LOG_URL?: string;
  /** The key is sent unencoded, because the service expects this. */
  Statistics_LunarOk?: { key: string; url: string };
  Statistics_KVB?: { appid: string; url: string };
  Statistics_WTM?: { appid: string; url: string };
  /** Channel types whose register and login reports skip the two services above. */
  Statistics_Filter?: number[];
}

/** The settings of a channel: the global `zx_allsdk_channel_` + product id + "_" + channel type. */
export interface ChannelRecord {
  gameid?: string;
  /** The login address. It is ignored unless it is longer than 10 characters. */
  LoginReqUrl?: string;
  LoginReqUrl_audit?: string;
  /** Sent with every payment of the iOS shell. */
  ProductUnit?: string;
  /** If this is not 0, payments are ignored. */
  close_pay?: number;
  /** If these are above 0, they replace every price and every goods id. */
  debug_pay?: number;
  debug_goodid?: number;
  /** 1 loads the in-page debug console. */
  debug_console?: number;
  OpenFocus?: unknown;
  ShowShareTips?: unknown;
}

/** The fields of a request, in the order in which they are sent. */
export type Fields = Record<string, unknown>;

/** The data of a login from the account service or from the page's address. */
export interface LoginRecord extends Fields {
  uid?: string | number;
  token?: string;
  sdkuid?: string;
  code?: string | number;
  ip?: string;
}
