import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';

const accountService = () => gGameCfg.GetURL(GameCfgURLType.HttpsName(GameCfgURLType.AS));

/** Services that the game uses directly. Their addresses are in the page's record. */
export const URLS = {
  SHARE_SRC_HOST: (): string => `${accountService()}/lunarok/kd/tool`,
  INVITE_USER_HOST: (): string =>
    `${gGameCfg.deploy.inviteSecure ? accountService() : gGameCfg.GetURL(GameCfgURLType.AS)}/lunarok/invite/moss_veil`,
  WX_WFILTER: (): string =>
    `${gGameCfg.deploy.accountHost}/lunarok/kd/newsdk/router/h/${gGameCfg.deploy.wordCheckKey}/m/login/s/3600/p/48/f/secCheck/`,
  VORN_FILTER: (): string => `${gGameCfg.deploy.partnerFilterHost}/weapp/msgseccheck/v1/msg/`,

  get INVITE_HOST(): string {
    return `${gGameCfg.deploy.gatewayHost}/lunarok/invite/`;
  },
  get WX_USEROPT_INFO(): string {
    return `${gGameCfg.deploy.staticDataHost}/xdata/event/event_useropt_info.php`;
  },
  /** Pictures for the guild's chat group: how to create it, and how to join it. */
  get WX_CRT_WXQ_PNG(): string {
    return `${gGameCfg.deploy.pictureHost}/ver/morvide/crt_wxq.png`;
  },
  get WX_JOIN_WXQ_PNG(): string {
    return `${gGameCfg.deploy.pictureHost}/ver/morvide/join_wxq.png`;
  },
  get WX_GAMECLUB_PNG(): string {
    return `${gGameCfg.deploy.pictureHost}/ver/morvide/ywwd327_3.png`;
  },
};

/** The greatest length of a name that the player chooses for himself, a guild or a league. */
export const MaxNameLen = 15;
/** The greatest length of another player's name in an input field. */
export const MaxUserNameLen = 16;
