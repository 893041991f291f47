/** The data of a purchase for the channel adapter. */
export interface PayParams {
  orderID: string;
  goodsID: number;
  goodsCount: number;
  rmb: number;
  goodsName: string;
  goodsDesc: string;
}

/** The data of the player's role for channel reports. */
export interface RoleParams {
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

export enum CRD_TYPE {
  REG = 'Register',
  LOGIN = 'Login',
  LEVUP = 'LevelUp',
  VALIDROLE = 'ValidRole',
}

/** The channel adapter, a separate script. The client accesses publishing channels only through it. */
export interface AllSdk {
  SDKInit(
    loginCB: (login: AllSdkLogin | null) => void,
    payCB: (failed: unknown, order: unknown) => void,
    shareCB: (info?: { type: number }) => void,
    logoutCB: (info?: unknown) => void,
    initCB: (result?: unknown) => void,
  ): void;
  GetState(): string;
  SetGameScreenSize(width: number, height: number): void;
  Login(): void;
  Logout(): void;
  GetSeverListSuf(): void;
  Pay(pay: PayParams): void;
  PaySuf(data: unknown): void;
  Share(data: unknown): void;
  Focus(data: unknown, cb: () => void): void;
  /** Calls an operation of the channel by its name. If the channel does not have it, this returns null and `cb` is never called. */
  ExtendAPI(name: string, data?: unknown, cb?: (answer: never) => void): unknown;
  CollectRoleData(type: CRD_TYPE, role: RoleParams): void;
  EventLog(event: { eventName: string; sdkuid: string; data: unknown }): void;
  OpenFocus(): unknown;
  ShowShareTips(): unknown;
}

/** The result of the account login in the adapter. */
export interface AllSdkLogin {
  uid: number | string;
  token: string;
  svr?: number;
  sdkuid: string;
  focus?: number;
  switchContent?: unknown;
  showBindTelephoneOn?: unknown;
  currency?: string;
}
