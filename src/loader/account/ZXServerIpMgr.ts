import { EncodeURIComponent } from '#core/base/data';
import { strFormat } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { fields, list, number, text } from '#platform/resource/checked';
import { callLater } from '#platform/time/Ticker';
import { tellPlayer } from '../login/tellPlayer';
import { WndSelSvr } from '../login/WndSelSvr';
import { AsyncDataProxy, type FormFields, formText } from '../net/AsyncDataProxy';
import { gGameLogic } from '../start/GameLogic';
import { s_serverIp } from './s_serverIp';
import { UNDEFINED_SVR, ZXAccMgr } from './ZXAccMgr';

type Answered = (ok: boolean) => void;

/** The channels whose players can only choose certain servers, and the list position of the server that is always open. */
const GATED_CHANNELS: Record<number, number | undefined> = { 474: 1, 479: 6 };

/** The platform on which slow answers are measured. */
const MEASURED_PLATFORM = 1;
const WELCOME_TAG = 'zx_getwelcome';

const NO_SERVER = 303;
const ANY_NUMBER_OF_SERVERS = 9999999;

/** The game servers from which the player can choose. New answers add servers or update existing ones, but never remove any. */
export class ZXServerIpMgr {
  static get Ins(): ZXServerIpMgr {
    return singleton(this);
  }

  /** The highest server id so far. */
  LastID = -1;

  private readonly servers = new Map<number, s_serverIp>();
  private recommended = -1;
  private count = 0;
  /** The ids of new servers in the second form of the list. */
  newServers: readonly unknown[] = [];
  private reqAllOnce = false;

  // ---- the list

  Get_s_serverip(id: number | undefined): s_serverIp | undefined {
    return id === undefined ? undefined : this.servers.get(id);
  }

  /** The servers by ascending id. */
  GetServerData(): s_serverIp[] {
    return [...this.servers.values()].sort((a, b) => a.sk_id - b.sk_id);
  }

  GetGSNum(): number {
    return this.count || ANY_NUMBER_OF_SERVERS;
  }

  GetRecommendGS(): number {
    return this.recommended;
  }

  IsEmpty(): boolean {
    return !this.servers.size;
  }

  HasReqAllOnce(): boolean {
    return this.reqAllOnce;
  }

  ClearIPSet(): void {
    this.servers.clear();
    this.LastID = -1;
  }

  ClearIPByGroup(group: number): void {
    this.LastID = -1;
    for (const [id, server] of this.servers) if (server.sk_gsgroup === group) this.servers.delete(id);
  }

  /** Whether the channel lets the player choose this server. */
  SDKCanSelSvr(server: s_serverIp): boolean {
    const open = GATED_CHANNELS[gGameCfg.sdkType];
    if (open === undefined) return true;
    return !!server.sk_new || server.sk_index === open || server.sk_id === this.LastID || WndSelSvr.Ins.GetHistorySers().has(server.sk_id);
  }

  // ---- answers

  InitBySer(reply: unknown, renumber: boolean, group: number): boolean {
    const { s_serverIp, gsnum, recommend_gs } = fields(reply);
    const merged = this.InitIPSData(s_serverIp, renumber, group);
    this.count = number(gsnum);
    this.recommended = number(recommend_gs, -1);
    return merged;
  }

  InitBySvrList2(reply: unknown, renumber: boolean, group: number): boolean {
    const { s_serverIp, newgs } = fields(reply);
    const merged = this.InitIPSData(s_serverIp, renumber, group);
    this.newServers = list(newgs);
    return merged;
  }

  /** Merges the entries of an answer. Returns whether there was at least one. */
  InitIPSData(entries: unknown, renumber: boolean, group: number): boolean {
    const { beginSvr } = gGameCfg;
    const merged: s_serverIp[] = [];
    for (const [position, entry] of list(entries).entries()) {
      const id = number(list(entry)[0], UNDEFINED_SVR);
      if (id < 0 || (beginSvr && id < beginSvr)) continue;
      const server = this.servers.get(id) ?? new s_serverIp();
      if (renumber || !server.sk_index) server.sk_index = position + 1;
      readEntry(server, list(entry));
      server.sk_gsgroup = group;
      this.servers.set(id, server);
      this.LastID = Math.max(this.LastID, id);
      merged.push(server);
    }
    const newest = this.servers.get(this.LastID);
    if (merged.length && newest && this.LastID > 0) newest.sk_showicon = 2;
    // If the list does not start with the first server, the numbers in the labels are replaced by the positions.
    if (beginSvr) for (const server of merged) server.sk_region = server.sk_region.replace(/\d+/, String(server.sk_index));
    return merged.length > 0;
  }

  // ---- requests

  /** Makes sure that the list contains a server. It first requests the servers around this one, and if that fails, the whole list. */
  ReqInfoBySvrID(id: number, group: number, force: boolean, answered: Answered): void {
    if (!force && this.hasFor(id)) {
      answered(true);
      return;
    }
    const timer = this.measure();
    const arrived = () => this.stopMeasuring(timer);
    if (gGameCfg.svrlist2) {
      arrived();
      this.ReqAllInfo(answered);
      return;
    }
    const srcInfo: FormFields = { gs_group: group, gsid: id };
    const token = ZXAccMgr.Ins.WELCOME_TOKEN;
    if (gGameCfg.platform === MEASURED_PLATFORM && token) srcInfo.getwelcome_token = EncodeURIComponent(token);
    const cbFunc = (reply: unknown) => {
      arrived();
      if (reply && this.InitBySer(reply, false, group)) answered(true);
      else callLater(() => this.ReqAllInfo(answered));
    };
    AsyncDataProxy.Ins.SafeReq({ act: 'get_welcome', bGet: true, srcInfo, cbFunc });
  }

  private hasFor(id: number): boolean {
    if (this.servers.has(id)) return true;
    return id <= 0 && this.servers.has(this.recommended > 0 ? this.recommended : this.LastID);
  }

  private measure(): number {
    if (gGameCfg.platform !== MEASURED_PLATFORM) return 0;
    gGameLogic.TIMEPROFILE_Begin(WELCOME_TAG);
    return gGameLogic.TIMEOUT_Record(WELCOME_TAG);
  }

  private stopMeasuring(timer: number): void {
    if (!timer) return;
    gGameLogic.TIMEOUT_Clear(timer);
    gGameLogic.TIMEPROFILE_End(WELCOME_TAG);
  }

  ReqAllInfo(answered: Answered = () => {}): void {
    const { svrlist2, group, beginSvr } = gGameCfg;
    const srcInfo: FormFields = svrlist2 ? { gs_group: group } : { gs_group: group, begin_s: beginSvr, end_s: this.GetGSNum() };
    const cbFunc = (reply: unknown) => {
      const merged = !!reply && (svrlist2 ? this.InitBySvrList2(reply, true, group) : this.InitBySer(reply, true, group));
      if (merged) this.reqAllOnce = true;
      else if (reply && this.IsEmpty() && gGameLogic.LoadedXYXCFG)
        tellPlayer(strFormat(NO_SERVER, svrlist2 ? 0 : number(fields(reply).code)));
      answered(merged);
    };
    AsyncDataProxy.Ins.SafeReq({ act: svrlist2 ? 'get_svrlist2' : 'get_svrinfo', bGet: true, srcInfo, cbFunc });
  }

  /** Requests the servers on which the account has played. `answered` gets null if this fails. */
  ReqHistory(answered: (history: readonly number[] | null) => void): void {
    const url = gGameCfg.GetURL(GameCfgURLType.svrListHistoryReq);
    const query = formText({ p: gGameCfg.productId, uid: EncodeURIComponent(ZXAccMgr.Ins.UID) });
    host.http.send({ url: `${url}?${query}` }, ({ status, text: body }) => {
      const reply = status >= 200 && status < 400 ? parsed(body) : undefined;
      if (!reply) return answered(null);
      const { code, history } = fields(reply);
      if (code === 1) answered(list(history).map((id) => number(id)));
    });
  }

  /** Tells the account service which server the player enters. */
  RecordSelSvr(): void {
    const account = ZXAccMgr.Ins;
    const url = gGameCfg.GetURL(GameCfgURLType.svrListRecordReq);
    const uid = EncodeURIComponent(account.UID);
    const query = formText({ sdk: gGameCfg.sdkType, uid, svr: account.SELSVRID ?? UNDEFINED_SVR, p: gGameCfg.productId });
    host.http.send({ url: `${url}?${query}`, method: 'POST', body: '' }, () => {});
  }
}

/** Labels may be plain numbers. */
const word = (value: unknown) => (typeof value === 'number' ? String(value) : text(value));

function readEntry(server: s_serverIp, entry: readonly unknown[]): void {
  const [id, region, name, ws, wss, state, tip, isNew, icon, pkgroup, pkgroup2] = entry;
  server.sk_id = number(id);
  server.sk_region = word(region);
  server.sk_name = word(name);
  server.sk_ws_ip = text(ws);
  server.sk_wss_ip = text(wss);
  server.sk_s = number(state);
  server.sk_CanNotInTip = text(tip);
  server.sk_new = number(isNew);
  server.sk_showicon = number(icon) || 1;
  server.sk_pkgroup = number(pkgroup);
  server.sk_pkgroup2 = number(pkgroup2);
}

function parsed(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    return undefined;
  }
}
