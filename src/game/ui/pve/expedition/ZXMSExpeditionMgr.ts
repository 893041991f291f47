import { strFormat } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_ms_expedition } from '#game/data/tables/s_ms_expedition';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import { MSExpeditionFlag } from '#game/flag/pve/MSExpeditionFlag';
import type { CardInfo } from '#game/model/CardInfo';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import * as loans from '#wire/MsgVD';
import { boxOf } from './boxes';
import { difficultyOf, EASY, MAX_MS_EXPEDITION_MAP_NUM, RANKS } from './difficulties';
import { MSLoanCardInfo } from './MSLoanCardInfo';
import { UserMsExpeditionInfo } from './UserMsExpeditionInfo';
import { UserMsExpeditionPersonalInfo } from './UserMsExpeditionPersonalInfo';

const CLOSED_HOURS = 420000238;
const ALL_PASSED = 420000235;
const ALL_FALLEN = 420000218;
const BOX_LOCKED = 420000223;
const BOX_SOLD_OUT = 420000210;
const MORE_WITH_VIP = 420000245;
/** This argument stands for the selected difficulty. */
const SELECTED = 0;

const hourOf = (hhmm = 0): number => Math.floor(hhmm / 100);

function refuse(tip: boolean, textId: number, ...values: number[]): false {
  if (tip) errorTip_strFormat(textId, ...values);
  return false;
}

/** The data of the expedition, as the server has reported it: both difficulties, the team, and the lent and hired heroes. */
export class ZXMSExpeditionMgr {
  static get Ins(): ZXMSExpeditionMgr {
    return singleton(this);
  }

  // Neither of these belongs to a certain player.
  static readonly keptAtRelogin = ['mCurSelRank', 'firstRead'];

  private readonly mUserInfoList = new Map<number, UserMsExpeditionInfo>();
  private mUserPersonalInfo?: UserMsExpeditionPersonalInfo;
  private mCurSelRank = 0;
  private mUserLCInfo?: MSLoanCardInfo;
  private mLCInfoList: readonly MSLoanCardInfo[] = [];
  // The fight that was started last. Its result shows these.
  private mBtlRank = 0;
  private mBtlMapId = 0;
  private mBtlTarget = 0;
  private _cardObj: readonly number[] = [];
  /** The kinds of records that have arrived at least once. The first record of each kind updates the red dots immediately. */
  private readonly firstRead = new Set<number | 'team'>();
  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered, Evt.expeditionBoxAnswered);

  // ---- difficulties

  SetRankType(rank: number): void {
    this.mCurSelRank = rank;
  }

  GetRankType(): number {
    return this.mCurSelRank;
  }

  GetUserInfo(rank = SELECTED): UserMsExpeditionInfo | undefined {
    return this.mUserInfoList.get(rank || this.mCurSelRank);
  }

  /** The id in `Func` of a difficulty. */
  GetWayType(rank: number): number {
    return difficultyOf(rank).func;
  }

  GetBtlType(_rank: number): number {
    return MapType.expedition;
  }

  checkIsOp(tip = false, rank = SELECTED): boolean {
    const asked = rank || this.mCurSelRank;
    return RANKS.includes(asked) && FuncOpen(this.GetWayType(asked), tip);
  }

  IsOpenTime(rank = SELECTED, tip = true): boolean {
    const mapType = this.GetBtlType(rank);
    const row = s_activity_map.Ins.Query(mapType);
    return s_activity_map.Ins.CheckOpen(mapType) || refuse(tip, CLOSED_HOURS, hourOf(row?.sk_begin_time), hourOf(row?.sk_end_time));
  }

  /** Whether the player may enter the difficulty, and the expedition is open at this hour. */
  isRunning(tip: boolean, rank = SELECTED): boolean {
    return this.checkIsOp(tip, rank) && this.IsOpenTime(rank, tip);
  }

  GetCanFight(rank: number, tip = true): boolean {
    const info = this.GetUserInfo(rank);
    if (!this.isRunning(tip, rank) || !info) return false;
    if (info.bPass) return refuse(tip, ALL_PASSED);
    return this.CheckIsSetHireOrForm(rank, tip) && (!info.IsAllDead() || refuse(tip, ALL_FALLEN));
  }

  /** Whether the player has confirmed his team. If not and `tip` is set, the window opens in which he chooses it. */
  CheckIsSetHireOrForm(rank: number, tip = true): boolean {
    const isLocked = this.GetUserInfo(rank)?.GetLockFormation() ?? true;
    if (!isLocked && tip) getWnd('WndMSExpeditionSelCard').Open();
    return isLocked;
  }

  /** Asks the server to match opponents, unless it has already done so. */
  QueryMsgOnOp(rank = EASY): void {
    if (this.isRunning(false, rank) && !this.GetUserInfo(rank)?.u32LastMatchTime) MsgCommon.CreateMSExpeditionInfo(rank).send();
  }

  // ---- the last fight

  GetBtlRank(): number {
    return this.mBtlRank;
  }

  SetBtlRank(rank: number): void {
    this.mBtlRank = rank;
  }

  GetBtlMapId(): number {
    return this.mBtlMapId;
  }

  SetBtlMapId(map: number): void {
    this.mBtlMapId = map;
  }

  /** The id of the opponent: a player or a robot. */
  GetBtlTarget(): number {
    return this.mBtlTarget;
  }

  SetBtlTarget(idTarget: number): void {
    this.mBtlTarget = idTarget;
  }

  /** The heroes who have fought, at the positions 1 to 9; 0 for an empty position. */
  GetBtlCardObj(): readonly number[] {
    return this._cardObj;
  }

  SetBtlCardObj(posObj: readonly number[]): void {
    this._cardObj = posObj;
  }

  // ---- skills

  GetSelSkill(): readonly number[] {
    return this.GetUserInfo()?.u32SelectedSkillId ?? [];
  }

  GetNeedSelSkill(rank: number): boolean {
    return !!this.GetUserInfo(rank)?.GetIsHaveSelSkill();
  }

  /** The next map that gives a skill; 0 if there is none. */
  GetNextHaveSkill(rank: number): number {
    const [info, maps] = [this.GetUserInfo(rank), s_ms_expedition.Ins];
    if (!info || info.curMap === MAX_MS_EXPEDITION_MAP_NUM) return 0;
    if (info.GetSkill().length < maps.GetSkillNum(rank, info.curMap)) return info.curMap;
    for (let map = info.curMap + 1; map <= MAX_MS_EXPEDITION_MAP_NUM; map++) if (maps.QueryIsHaveSkill(rank, map)) return map;
    return 0;
  }

  // ---- boxes

  /** Whether a box can be bought; with `freeOnly`, whether it is free. With `send`, the purchase is requested too. */
  BuySacrifice(rank: number, index: number, send = false, tip = true, checkCost = true, freeOnly = false): boolean {
    const box = boxOf(this.GetUserInfo(rank), index);
    if (!box) return false;
    if (box.isLocked) return refuse(tip, BOX_LOCKED, box.map);
    const { priceType, privilege } = difficultyOf(rank);
    if (box.bought >= box.limit) {
      const next = tip && !box.isLast && s_vip2.Ins.QueryNextAdd(privilege);
      if (next) getWnd('WndTipVipup').OpenFor(strFormat(MORE_WITH_VIP, next.vipLev), next.vipLev, privilege);
      return refuse(tip && !next, BOX_SOLD_OUT);
    }
    if (checkCost && freeOnly) return box.price === 0;
    if (checkCost && !CheckItemNum(Item.diamonds, box.price, tip)) return false;
    if (!send) return true;
    return this.buying.send(box.isLast ? MsgCommon.CreateMSExpeditionBox(rank, box.map) : MsgCard2.CreateSacrifice(priceType, 1, box.map));
  }

  // ---- heroes

  GetMSCardInfo(idCard: number): CardInfo | undefined {
    return this.mUserPersonalInfo?.GetCardInfo(idCard);
  }

  /** The hero whom the player has lent. */
  GetUserLCInfo(): MSLoanCardInfo | undefined {
    return this.mUserLCInfo?.idCard ? this.mUserLCInfo : undefined;
  }

  /** The hero whom the player has hired. If his details have no id yet, it is taken from the team. */
  GetHireLCInfo(): MSLoanCardInfo | undefined {
    const team = this.mUserPersonalInfo;
    const hired = team?.mUserLCInfo;
    if (team && hired && !hired.idCard) Object.assign(hired, { idCard: team.idHireCard, idUser: team.idHireUser });
    return hired?.idCard ? hired : undefined;
  }

  /** The heroes that other players have lent out for hire. */
  GetLCInfoList(): readonly MSLoanCardInfo[] {
    return this.mLCInfoList;
  }

  /** Whether to remind the player to lend a hero. */
  GetFlagNeedSend(): boolean {
    return RANKS.some((rank) => this.isRunning(false, rank)) && !this.GetUserLCInfo();
  }

  QueryLoanCard(): void {
    this.mLCInfoList = [];
    MsgVD.CreateQueryLoanCard().send();
  }

  // ---- what the server sends

  parseUserMsExpeditionList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseUserMsExpeditionList)) this.store(new UserMsExpeditionInfo(record));
    Observer.dispatchEvent(Evt.expeditionRecordsArrived);
  }

  parseUserMsExpeditionInfo(buf: InBuffer): void {
    this.store(new UserMsExpeditionInfo(readRecord(buf, wire.parseUserMsExpeditionInfo)));
    Observer.dispatchEvent(Evt.expeditionRecordArrived);
  }

  parseUserExpeditionCard(buf: InBuffer): void {
    const team = new UserMsExpeditionPersonalInfo().SetData(readRecord(buf, wire.parseUserExpeditionCard));
    for (const info of this.mUserInfoList.values()) info.UpdCardData(team);
    this.takeTeam(team, 'team');
    Observer.dispatchEvent(Evt.expeditionRecordArrived);
  }

  parseUserMSLoanCardInfo(buf: InBuffer): void {
    this.mUserLCInfo = new MSLoanCardInfo().SetData(readRecord(buf, loans.parseUserMSLoanCardInfo));
    Observer.dispatchEvent(Evt.expeditionLoanArrived);
  }

  parseLoanCardList(buf: InBuffer): void {
    const arrived = readRecord(buf, loans.parseLoanCardList).map((record) => new MSLoanCardInfo().SetData(record));
    this.mLCInfoList = [...this.mLCInfoList, ...arrived];
    Observer.dispatchEvent(Evt.expeditionHiresArrived);
  }

  OnClear(): void {
    this.mUserInfoList.clear();
    this.mUserPersonalInfo = this.mUserLCInfo = undefined;
    this.mLCInfoList = [];
    this.mBtlRank = this.mBtlMapId = this.mBtlTarget = 0;
    this._cardObj = [];
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  private store(info: UserMsExpeditionInfo): void {
    this.mUserInfoList.set(info.rank, info);
    this.takeTeam(info.mPersonInfo, info.rank);
  }

  private takeTeam(team: UserMsExpeditionPersonalInfo, kind: number | 'team'): void {
    this.mUserPersonalInfo = team;
    if (!this.firstRead.has(kind)) MSExpeditionFlag.Ins.DoUpdate();
    this.firstRead.add(kind);
    Observer.dispatchEvent(Evt.expeditionLoanArrived);
  }
}
