/** A purchase as the channel adapter takes it. */
export interface PayParams {
  orderID: string;
  goodsID: number;
  goodsCount: number;
  rmb: number;
  goodsName: string;
  goodsDesc: string;
}

/** The player's role as channel reports carry it. */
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

/** The channel adapter: a script of its own, the client's only way to a publishing channel. */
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
  /** Asks the channel for something by name; null when it offers no such thing, and then `cb` is never called. */
  ExtendAPI(name: string, data?: unknown, cb?: (answer: never) => void): unknown;
  CollectRoleData(type: CRD_TYPE, role: RoleParams): void;
  EventLog(event: { eventName: string; sdkuid: string; data: unknown }): void;
  OpenFocus(): unknown;
  ShowShareTips(): unknown;
}

/** What the adapter's own account login answers. */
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
