/** The services that the client talks to, as keys of the address table. */
export const GameCfgURLType = {
  wfilter: 'wfilter',
  AS: 'asUrl',
  DATA: 'dataUrl',
  Log: 'log',
  white: 'white',
  loginReq: 'loginReq',
  svrListRecordReq: 'svrListRecordReq',
  svrListHistoryReq: 'svrHisReq',

  /** The key of a service's secure address. */
  HttpsName: (key: string): string => `https${key}`,
} as const;
