import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { GetTime } from '#platform/time/clock';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';
import { E_QUERY_INFO_TYPE } from './E_QUERY_INFO_TYPE';
import { PendingAsks } from './PendingAsks';
import { PlayerInfo } from './PlayerInfo';
import { UserTipOffInfo } from './UserTipOffInfo';

const MUTE_LIST_FULL = 310000266;

/** How long a player's details count as recent. */
const m_ExpireTime = 300_000;
const MAX_MUTED = 20;

/** Other players: their details, which are kept for some minutes, and the players whom the player has muted. */
export class ZXPlayerMgr {
  static get Ins(): ZXPlayerMgr {
    return singleton(this);
  }

  /** The server sends the first two again with each login, and the next request sets the others. */
  static readonly keptAtRelogin = ['m_ForbitList', 'mUserTipOff', 'mFrom', 'm_MsgAddForbit'];

  /** Formation kind → player. */
  private readonly m_PlayerList = new Map<number, Map<number, PlayerInfo>>();
  private readonly m_ForbitList = new Set<number>();
  private mUserTipOff?: UserTipOffInfo;

  // The answers do not repeat the request. If an answer arrives without a request, the last one counts.
  private readonly askedForms = new PendingAsks<number>();
  private mFrom = 0;
  private readonly askedMutes = new PendingAsks<boolean>();
  private m_MsgAddForbit = false;

  constructor() {
    Observer.addEventListener(Evt.missedMessagesArrived, this.ForgetAsked, this);
  }

  // ---- details

  /** Called when details of a player, or of the guards of a map, were requested. The answer is stored under the formation kind. */
  Asked(id: number, formType: number): void {
    this.mFrom = formType;
    this.askedForms.Add(id, formType);
  }

  /** Old details are ignored, unless `checkExpiry` is false. */
  QueryPlayer(idUser: number, form: number, checkExpiry = true): PlayerInfo | undefined {
    const info = this.m_PlayerList.get(form)?.get(idUser);
    return info && checkExpiry && isExpired(info) ? undefined : info;
  }

  /** Requests the details again if they are old, but not if they were never requested. */
  QueryPlayerDoUpdate(idUser: number, form: number, checkExpiry = true, queryType = E_QUERY_INFO_TYPE.eQIT_ROB): PlayerInfo | undefined {
    const recent = this.QueryPlayer(idUser, form, checkExpiry);
    if (!recent && this.QueryPlayer(idUser, form, false)) MsgT7VQ2.CreateUserDetailInfoReq(idUser, form, queryType).send();
    return recent;
  }

  ClearData(form: number): void {
    this.m_PlayerList.delete(form);
  }

  parsePlayerInfoAdd(buf: InBuffer): void {
    const info = new PlayerInfo(readRecord(buf, wire.parsePlayerInfoAdd));
    const form = this.askedForms.Take(info.id) ?? this.mFrom;
    const filed = this.m_PlayerList.get(form) ?? new Map();
    this.m_PlayerList.set(form, filed.set(info.id, info));
    Observer.dispatchEvent(Evt.playerDetailsArrived, info.id);
  }

  parsePlayerInfoRet(_buf: InBuffer): void {}

  parseMultiPlayerAdd(_buf: InBuffer): void {}

  // ---- the mute list

  IsForbit(idUser: number): boolean {
    return this.m_ForbitList.has(idUser);
  }

  MsgForbit(idUser: number, add: boolean): void {
    if (add && this.m_ForbitList.size >= MAX_MUTED) {
      errorTip_strGet(MUTE_LIST_FULL);
      return;
    }
    this.m_MsgAddForbit = add;
    this.askedMutes.Add(idUser, add);
    MsgT7VQ2.CreateForbitPlayer(idUser, add).send();
  }

  parseForbitRet(buf: InBuffer): void {
    const { ok, idUser } = readRecord(buf, wire.parseForbitRet);
    const add = this.askedMutes.Take(idUser) ?? this.m_MsgAddForbit;
    if (!ok) return;
    if (add) this.m_ForbitList.add(idUser);
    else this.m_ForbitList.delete(idUser);
    Observer.dispatchEvent(Evt.muteListChanged, idUser);
  }

  parseForbitList(buf: InBuffer): void {
    this.m_ForbitList.clear();
    for (const idUser of readRecord(buf, wire.parseForbitList).idUsers) this.m_ForbitList.add(idUser);
    Observer.dispatchEvent(Evt.muteListChanged);
  }

  // ---- reports and the talk ban

  /** Undefined until the server has sent it. */
  GetUserTipOff(): UserTipOffInfo | undefined {
    return this.mUserTipOff;
  }

  SetUserTipOff(buf: InBuffer): void {
    this.mUserTipOff = Object.assign(new UserTipOffInfo(), readRecord(buf, wire.SetUserTipOff));
    Observer.dispatchEvent(Evt.talkBanArrived);
  }

  /** Keeps the mute list and the talk ban, because the server sends them again with each login. */
  private OnClear(): void {
    this.m_PlayerList.clear();
    this.ForgetAsked();
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  /** Called when no answers will come any more. */
  private ForgetAsked(): void {
    this.askedForms.Clear();
    this.askedMutes.Clear();
  }
}

const isExpired = (info: PlayerInfo): boolean => GetTime() - info.time > m_ExpireTime;
