import { SDK_ACTION as launcherActions } from '#loader/sdk/SDKBase';

/** The actions that the client can request from a publishing channel, by the channel's names for them. */
export const SDK_ACTION = {
  ...launcherActions,
  USER_INFO: 'userInfo',
  USER_INFO2: 'userInfo2',
  SHARE: 'Share',
  SHARE2: 'share2',
  REFRESH: 'refresh',
  SET_SHARE_DESC: 'set_share_desc',
  ADD_RECENT_COLOR_SIGN: 'addQQColorSign',
  REPORT_RANK_DATA: 'report_rankdata',
  SUB_WHATSNEW: 'sub_whatsNew',
  UPLOAD_CHAT: 'upload_chat',
  REPORT_FST_DATA: 'REPORT_FST_DATA',
  CAN_I_SHOW: 'CAN_I_SHOW',
  PAY_OUT_REPORT: 'payOutReport',
} as const;
