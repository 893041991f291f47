import { gGameCfg } from '#core/host/GameCfg';

/** State of a server that only white-listed accounts may enter. */
export const IN_MAINTENANCE = 1;

/** A game server, as the data server describes it. */
export class s_serverIp {
  sk_id = 0;
  /** The server's place in the list that it came with, from 1; 0 while it has none. */
  sk_index = 0;
  sk_region = '';
  sk_name = '';
  sk_ws_ip = '';
  sk_wss_ip = '';
  sk_s = 0;
  /** Shown to who may not enter. */
  sk_CanNotInTip = '';
  sk_new = 0;
  /** Which icon shows its state: 1, or 2 for the newest. */
  sk_showicon = 1;
  /** Groups of servers that fight each other. */
  sk_pkgroup = 0;
  sk_pkgroup2 = 0;
  /** The server group that it was asked for. */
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
