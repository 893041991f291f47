import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp, IsPayClosed } from '#core/host/ZXGameAdp';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import * as check from '#game/flag/check';
import { msUntil } from '#game/model/packedTimes';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { PlainEvent } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { eachItem } from '#game/msg/routes';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { ReplaceIOSPayText } from '#game/ui/shop/pay/payWords';
import { AchieveType } from '#wire/AchieveType';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import { AcrData_WeekFund } from './AcrData_WeekFund';
import { ActInfo } from './ActInfo';
import { ActItem, ActItemID2ActID, GetType, type LineRecord } from './ActItem';
import { type ActItemPrg, lineStates } from './ActItemPrg';
import type { ActTbl } from './ActTbl';
import { BitTest } from './bits';
import { UserDataMgr } from './UserDataMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';

type Range = readonly [first: number, last: number];

const inRange = (id: number, [first, last]: Range): boolean => first <= id && id <= last;

/** Some lists have no texts. */
const NO_TEXTS = { desc: '', title: '' };

// ---- activities with rules of their own

/** The packs for god weapons do not exist for a player who has none. */
const isWithheld = (actId: number): boolean => actId === Act.godWeaponPacks && !ZXGodWeaponMgr.Ins.QueryAllGWInfo().size;

/** Nothing on the paid track can be claimed before it was bought. */
const isLocked = ({ ActID, i64FlagExtra1 }: ActInfo): boolean => ActID === Act.rapidPassPaid && !i64FlagExtra1;

/** It has no lines, and is done when the player has recharged. */
const DONE_BY_PROGRESS = Act.firstRechargeBonus;

/** Its claims are bits of the second extra, one for each line. It answers for all lines even when asked for one. */
const CLAIMS_IN_EXTRA = 227;

/** The content of these activities arrives with that of the first one in their range. */
const GROUPED: readonly Range[] = [
  [20001, 20099],
  [1001, 1099],
  [1101, 1199],
  [1201, 1299],
  [20112, 20114],
];

/** Activities for new roles. The greatest progress in them is saved and outlives them. */
const ROLE_CREATION: Range = [2733, 2743];

/** Boards on which a figure moves. Listeners are told before the record changes, because they need the figure's old position. */
const BOARDS: Range = [645, 648];

/** Activities with an event of their own, in addition to the general one. */
const OWN_EVENTS: { readonly [activity: number]: PlainEvent | undefined } = {
  2552: Evt.activity2552Updated,
  2553: Evt.activity2553Updated,
};

/** All timed activities that the server has announced, with the player's progress. */
export class ActInfoMgr {
  static get Ins(): ActInfoMgr {
    return singleton(this);
  }

  /** The operator hides activities for the whole run, and the next claim sets `LastReceiveGiftAct` again. */
  static readonly keptAtRelogin = ['payNotShowActs', 'LastReceiveGiftAct'];

  /** The activity whose reward was claimed last. */
  LastReceiveGiftAct = 0;
  private readonly m_ActInfo = new Map<number, ActInfo>();
  private readonly m_ActItemPrg = new Map<number, ReadonlyMap<number, ActItemPrg>>();
  /** Open activities, with the version of their content. */
  private readonly m_Version = new Map<number, number>();
  /** The activity whose content is being received; 0 for none. */
  private m_LockActID = 0;
  /** Activities whose content was requested and has not arrived yet. */
  private readonly m_QueryedActs = new Set<number>();
  /** Activities whose progress was requested. */
  private readonly progressAsked = new Set<number>();
  /** Activities that are hidden while payment is closed. */
  private readonly payNotShowActs = new Set<number>();

  constructor() {
    Observer.addEventListener(Evt.linkLost, this.OnConnectClose, this);
    AttrObser.addEventListener(Attr.highestMap, this.CheckSignInGifts, this);
  }

  // ---- activities

  /** Whether an activity is open. Its content may not have arrived yet. */
  IsOpen(actId: number): boolean {
    // The client's own activities are open if their function is.
    return this.m_Version.has(actId) || (ZX_GLOBAL.IsLocalActivity(actId) && check.ActOpen(actId));
  }

  GetIsOpenOne(from: number, to: number): boolean {
    for (const actId of this.m_Version.keys()) if (inRange(actId, [from, to])) return true;
    return false;
  }

  /** Requests the record from the server if it is missing. */
  QueryActInfo(actId: number): ActInfo | undefined {
    if (this.IsNotShowPayActs(actId) && IsPayClosed()) return undefined;
    if (isWithheld(actId)) return undefined;
    const info = this.m_ActInfo.get(actId);
    if (!info) this.askFor(actId);
    return info;
  }

  /** The same for a window or an icon that shows this activity. At low levels, the server tells the progress only if somebody asks for it. */
  QueryShownInfo(actId: number): ActInfo | undefined {
    const info = this.QueryActInfo(actId);
    const isAsked = !!info || !this.m_Version.has(actId) || this.progressAsked.has(actId);
    if (!isAsked && ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) < ZX_GLOBAL.LOGIN_SEND_ACTIVITY_LEV)
      MsgCard2.CreateActQuery(actId)
        .whenSent(() => this.progressAsked.add(actId))
        .send();
    return info;
  }

  private askFor(actId: number): void {
    const first = GROUPED.find((range) => inRange(actId, range))?.[0];
    if (first === undefined ? this.m_Version.has(actId) : !this.m_ActInfo.has(first)) MsgCard2.CheckSendActContentQuery(first ?? actId);
  }

  /** Milliseconds until the activity is no longer shown. */
  GetActTimeLeft(actId: number): number {
    const info = this.QueryActInfo(actId);
    return info ? Math.max(0, msUntil(info.endShowTime)) : 0;
  }

  /** Milliseconds until the next known activity ends; infinite if all have ended. */
  get msToNextEnd(): number {
    const times = [...this.m_ActInfo.values()].map(({ endTime }) => msUntil(endTime));
    return Math.min(...times.filter((left) => left > 0));
  }

  IsWeekFund(actId: number): boolean {
    return AcrData_WeekFund.ArrAct.includes(actId);
  }

  // ---- reward lines

  QueryActItem(lineId: number): ActItem | undefined {
    return this.QueryActInfo(ActItemID2ActID(lineId))?.ArrActItem.find(({ id }) => id === lineId);
  }

  QueryActItemPrg(actId: number, lineId: number): ActItemPrg | undefined {
    return this.m_ActItemPrg.get(actId)?.get(lineId);
  }

  QueryMaxPrg(actId: number): number {
    return Math.max(0, ...(this.QueryActInfo(actId)?.ArrActItem ?? []).map((line) => line.maxPrg));
  }

  /** Whether a line can be claimed or, without `lineId`, any line. */
  QueryIsCanGet(actId: number, lineId = 0): boolean {
    const info = this.QueryActInfo(actId);
    if (!info || isLocked(info)) return false;
    return lineId ? !!this.QueryActItemPrg(actId, lineId)?.canGet : this.QueryIsCanGetID(actId) !== 0;
  }

  /** The claimable line with the lowest number; 0 for none. */
  QueryIsCanGetID(actId: number): number {
    let lowest = 0;
    for (const { id, canGet } of this.m_ActItemPrg.get(actId)?.values() ?? []) if (canGet && (!lowest || id < lowest)) lowest = id;
    return lowest;
  }

  /** Whether a line was claimed or, without `lineId`, all of them. */
  QueryIsDone(actId: number, lineId = 0): boolean {
    const info = this.QueryActInfo(actId);
    if (actId === CLAIMS_IN_EXTRA) return !info?.ArrActItem.some((_, i) => !BitTest(info.i64FlagExtra2, i));
    if (lineId) return !!this.QueryActItemPrg(actId, lineId)?.hasGet;
    if (actId === DONE_BY_PROGRESS && info) return info.curPrg > 0;
    return !info?.ArrActItem.some(({ id }) => !this.QueryActItemPrg(actId, id)?.hasGet);
  }

  /** The first line that is not claimed, or the last one if all are. */
  QueryDoing(actId: number): ActItem | undefined {
    const lines = this.QueryActInfo(actId)?.ArrActItem;
    return lines?.find(({ id }) => !this.QueryActItemPrg(actId, id)?.hasGet) ?? lines?.at(-1);
  }

  /** Whether the extra gift of a week of lines can be claimed. One of the lines marks that there is one. */
  QueryExtralGiftCanGet(actId: number): boolean {
    const info = this.QueryActInfo(actId);
    const line = info?.ArrActItem.slice(0, 7).find(({ u32Param3 }) => u32Param3);
    const state = line?.eGetType === GetType.byRequest ? this.QueryActItemPrg(actId, line.id) : undefined;
    return !!info && !!line && !!state && state.curPrg >= line.maxPrg && !info.i64FlagExtra1;
  }

  /** Whether the first reward of the first recharge has been claimed, and one for a later day cannot be claimed yet. */
  QueryWaitForReward(): boolean {
    const [first, ...later] = [1, 2, 3].map((n) => this.QueryActItemPrg(Act.firstPay, Act.firstPay * 1000 + n));
    return (
      !!first?.hasGet &&
      amountHeld(Attr.rechargeTotal) >= ZX_GLOBAL.FIRST_PAY_NEED_RMB &&
      later.some((line) => line && !line.hasGet && !line.canGet)
    );
  }

  /** Whether the next draw of the lucky cat is allowed, and the player can pay for it. */
  QueryFCCanPay(): boolean {
    const { Ins: attr } = ZXComAttrMgr;
    const bought = attr.Query(Attr.luckyCatDrawsBought, 0);
    return (
      attr.Query(Attr.vipLevel, 0) >= ZX_GLOBAL.GetCatVipNeed(bought) &&
      bought < ZX_GLOBAL.CAT_MAX_NUM &&
      attr.QueryAmount(Attr.diamonds) >= ZX_GLOBAL.GetCatCost(bought)
    );
  }

  /** The order of reward lists: claimable lines first, claimed ones last. */
  static Sort(a?: ActTbl, b?: ActTbl): number {
    if (!a?.AItem || !b?.AItem) return 0;
    return rank(b.ActID, b.AItem) - rank(a.ActID, a.AItem) || a.ActID - b.ActID || a.AItem.id - b.AItem.id;
  }

  // ---- windows that show groups of activities

  /** The function of a window with activities. Most have none. */
  ActWnd2GetWay(actWnd: number): number | undefined {
    return ZX_GLOBAL.ACT_WND_GETWAY[actWnd];
  }

  IsOpenActWnd(actWnd: number): boolean {
    const func = this.ActWnd2GetWay(actWnd);
    return func === undefined || check.FuncOpen(func);
  }

  IsHasActInfo(actWnd: number): boolean {
    return this.IsOpenActWnd(actWnd) && s_activity_config.Ins.QueryArr(actWnd).some(({ sk_actID }) => this.IsOpen(sk_actID));
  }

  // ---- paid content

  /** `acts`: single activities, and ranges of them. */
  SetNotShowPayActs(acts: readonly (number | Range)[]): void {
    for (const act of acts) {
      const [first, last] = typeof act === 'number' ? [act, act] : act;
      for (let actId = first; actId <= last; actId++) this.payNotShowActs.add(actId);
    }
  }

  IsNotShowPayActs(actId: number): boolean {
    return this.payNotShowActs.has(actId);
  }

  // ---- requests for content. Each activity has at most one at a time

  AddQueryedAct(actId: number): void {
    this.m_QueryedActs.add(actId);
  }

  DelQueryAct(actId: number): void {
    this.m_QueryedActs.delete(actId);
  }

  IsQueryingAct(actId: number): boolean {
    return this.m_QueryedActs.has(actId);
  }

  ClearQueryingActs(): void {
    this.m_QueryedActs.clear();
    this.progressAsked.clear();
  }

  // ---- what the server sends. The callers pass `_reset`, and nothing depends on it

  /** Does nothing: activities are requested when somebody needs them. */
  InitNeedReqAllAct(): void {}

  /** Reads which activities are open now. */
  parseVersion(buf: InBuffer): void {
    this.m_Version.clear();
    for (const { ActID, version } of readRecord(buf, wire.parseVersion)) this.m_Version.set(ActID, version);
    ActInfoFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.activityChanged);
  }

  /** Reads an activity. With `lock`, all lines until `parseActInfoEnd` belong to this activity or to others of its page. */
  parseActInfoCreate(buf: InBuffer, withText: boolean, _reset = true, lock = false): void {
    const record = { ...NO_TEXTS, ...readRecord(buf, withText ? wire.activity : wire.briefActivity) };
    if (lock) this.m_LockActID = record.ActID;
    this.OnParseActInfoCreated(record);
  }

  parseActItem(buf: InBuffer, withTitle: boolean, _reset = true): void {
    const record = readRecord(buf, withTitle ? wire.activityLine : wire.briefActivityLine);
    this.OnParseActItem(record);
    Observer.dispatchEvent(Evt.activityLineParsed, ActItemID2ActID(record.id));
  }

  parseActInfoEnd(): void {
    const actId = this.m_LockActID;
    this.m_LockActID = 0;
    ActInfoFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.activityChanged, actId);
  }

  parseActInfoUpdate(buf: InBuffer, _reset = true): void {
    this.OnDetailInfoUpdate(readRecord(buf, wire.activityProgress));
  }

  parseAllActInfoOnEnter(buf: InBuffer, withText: boolean): void {
    eachItem(buf.popUint32(), buf, () => this.parseActInfoCreate(buf, withText));
  }

  parseAllActInfoActItemOnEnter(buf: InBuffer, withTitle: boolean): void {
    eachItem(buf.popUint32(), buf, () => this.parseActItem(buf, withTitle));
  }

  parseAllActInfoDetailInfoOnEnter(buf: InBuffer): void {
    eachItem(buf.popUint32(), buf, () => this.parseActInfoUpdate(buf));
  }

  /** Keeps the player's progress in the activity. */
  private OnParseActInfoCreated({ ActID, ...values }: RecordOf<typeof wire.activity>): void {
    this.DelQueryAct(ActID);
    for (const other of ActWndInfo.Ins.GetMultiActGroup(this.m_LockActID)) this.m_ActInfo.delete(other);
    let info = this.m_ActInfo.get(ActID);
    if (!info) {
      this.m_ActInfo.set(ActID, (info = new ActInfo(ActID)));
      TimeLimitedGiftMgr.Ins.AddActID(ActID);
    }
    Object.assign(info, values, { desc: payText(values.desc), title: payText(values.title), ArrActItem: [] });
  }

  /** A line that is sent again moves to the end of its activity. */
  private OnParseActItem(record: LineRecord): void {
    const actId = ActItemID2ActID(record.id);
    const info = this.m_ActInfo.get(actId) ?? this.ofSeries(actId);
    if (!info) return;
    const known = info.ArrActItem.findIndex(({ id }) => id === record.id);
    const line = known < 0 ? new ActItem(record.id) : info.ArrActItem.splice(known, 1)[0];
    line.Take(record, payText(record.title ?? ''));
    info.ArrActItem.push(line);
  }

  /** Creates an activity without a record of its own. It takes its times and texts from the first activity of its page. */
  private ofSeries(actId: number): ActInfo | undefined {
    const header = this.m_ActInfo.get(this.m_LockActID);
    if (!header) return undefined;
    const { startTime, endTime, endShowTime, desc, title } = header;
    const info = Object.assign(new ActInfo(actId), { startTime, endTime, endShowTime, desc, title });
    this.m_ActInfo.set(actId, info);
    return info;
  }

  OnSaveCreateRoleCurPrg(actId: number, progress: number): void {
    if (inRange(actId, ROLE_CREATION) && UserDataMgr.Ins.GetData(actId) < progress) UserDataMgr.Ins.SetData(actId, progress);
  }

  private OnDetailInfoUpdate({ lineId, ...progress }: RecordOf<typeof wire.activityProgress>): void {
    const actId = ActItemID2ActID(lineId);
    const { curPrg } = progress;
    this.OnSaveCreateRoleCurPrg(actId, curPrg);
    const info = this.m_ActInfo.get(actId);
    if (!info) return;
    const early = inRange(actId, BOARDS) && curPrg > info.curPrg;
    if (early) Observer.dispatchEvent(Evt.activityChanged, actId);
    Object.assign(info, progress);
    this.SetActItemPrg(info);
    ActInfoFlag.Ins.Notify();
    if (!early) Observer.dispatchEvent(Evt.activityChanged, actId);
    const own = OWN_EVENTS[actId];
    if (own !== undefined) Observer.dispatchEvent(own);
  }

  private SetActItemPrg({ ActID, ArrActItem, curPrg, i64Flag }: ActInfo): void {
    this.m_ActItemPrg.set(ActID, lineStates(ArrActItem, curPrg, i64Flag));
  }

  // ---- automatic claims

  /** Claims gifts that the player need not tap. */
  private CheckSignInGifts(): void {
    const gift = s_achieve.Ins.QueryCanGet(AchieveType.autoSignGifts);
    if (gift) MsgAchieve2.CreateGet(gift.sk_id).send();
  }

  ReloginClearData(): void {
    this.m_ActInfo.clear();
    this.m_ActItemPrg.clear();
    this.m_Version.clear();
    this.ClearQueryingActs();
    // Otherwise the lists of the next player would seem to belong to a series that was cut off.
    this.m_LockActID = 0;
  }

  /** The answers are lost with the link, so everything may be requested again, even an activity that has arrived in part. */
  private OnConnectClose(): void {
    this.ClearQueryingActs();
    this.m_ActInfo.delete(this.m_LockActID);
    this.m_LockActID = 0;
  }
}

/** Claimable lines come first, then those that are not reached, then claimed ones. */
function rank(actId: number, line: ActItem): number {
  const state = ActInfoMgr.Ins.QueryActItemPrg(actId, line.id);
  if (state?.canGet) return 3;
  return state?.hasGet ? 1 : 2;
}

/** While payment is hidden, texts must not mention it. */
function payText(text: string): string {
  const data = gGameAdp.GetData();
  return data.CFG_ASIosPay() || data.IsPFClosePay() ? ReplaceIOSPayText(text) : text;
}
