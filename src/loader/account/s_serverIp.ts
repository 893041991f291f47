import { gGameCfg } from '#core/host/GameCfg';

/** The state of a server that only accounts on the white list may enter. */
export const IN_MAINTENANCE = 1;

/** A game server in the list from the data server. */
export class s_serverIp {
  sk_id = 0;
  /** The server's position in its list, from 1; 0 if it has none. */
  sk_index = 0;
  sk_region = '';
  sk_name = '';
  sk_ws_ip = '';
  sk_wss_ip = '';
  sk_s = 0;
  /** The message for players who may not enter. */
  sk_CanNotInTip = '';
  sk_new = 0;
  /** The icon for the server's state: 1, or 2 for the newest server. */
  sk_showicon = 1;
  /** The groups of servers that fight against each other. */
  sk_pkgroup = 0;
  sk_pkgroup2 = 0;
  /** The server group in the request for this server. */
  sk_gsgroup = 0;

  get s_desc(): string {
    return this.sk_CanNotInTip;
  }

  get sk_isWss(): boolean {
    return gGameCfg.useHttps && !!this.sk_wss_ip;
  }

  get sk_ip(): string {
    return this.sk_isWss ? this.sk_wss_ip : this.sk_ws_ip;
  }
}
