import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import * as check from '#game/flag/check';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { FlyAchieveMgr } from '#game/model/FlyAchieveMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { eachItem } from '#game/msg/routes';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import { achievement } from '#wire/MsgAchieve2';
import { BaseDataJsonReader, type TableDocument } from '../reader/BaseDataJsonReader';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZXComstrAch } from '../text/ZXComstrAch';
import { s_achieve_getway } from './s_achieve_getway';
import { s_sgmap } from './s_sgmap';

/** The state of a goal. */
export enum AchieveState {
  running = 1,
  claimable = 2,
  claimed = 3,
}

/** The goals of these achievement types are map ids. The texts show the map's number among the maps of its kind. */
const COUNTED_FROM_MAP: { readonly [achieveType: number]: number | undefined } = {
  220047: MapType.elementTower1,
  220048: MapType.elementTower2,
  220049: MapType.elementTower3,
  220050: MapType.elementTower4,
  220100: MapType.mainLine,
  220104: MapType.trialTower,
};
/** The goals of this achievement type are tenths. */
const TENTHS = 110071;

/** A goal for the counter of its achievement type, and the reward. */
export class s_achieve_item {
  sk_id = 0;
  sk_achieveType = 0;
  /** The list that shows it, one of `AchieveGroup`. */
  sk_typeID = 0;
  sk_goalVal = 0;
  sk_descInfo = 0;
  sk_rewardTitle = 0;
  /** The gift package for the goal. */
  sk_achieveItem = 0;
  /** Whether the progress is shown only as done or not done. */
  sk_showPrgBrief = 0;

  /** The value of the counter. */
  GetCurVal(): number {
    return s_achieve.Ins.QueryCurVal(this.sk_achieveType);
  }

  /** Up to which value of the counter rewards were claimed. */
  GetGetVal(): number {
    return s_achieve.Ins.QueryGetVal(this.sk_achieveType);
  }

  CanGet(ignoreClaim = false): boolean {
    return this.GetCurVal() >= this.sk_goalVal && (ignoreClaim || !this.HasGetAll());
  }

  /** Whether this goal's reward was claimed. */
  HasGetAll(): boolean {
    return this.GetGetVal() >= this.sk_goalVal;
  }

  /** Whether the rewards of all goals of this type were claimed. */
  IsDone(): boolean {
    return s_achieve.Ins.AchieveTypeIsDone(this.sk_achieveType);
  }

  GetDesc(): string {
    return ZXComstrAch.Ins.strFormat(this.sk_descInfo, this.shownGoal());
  }
  get desc(): string {
    return this.GetDesc();
  }

  private shownGoal(): number {
    if (this.sk_achieveType === TENTHS) return this.sk_goalVal / 10;
    const mapType = COUNTED_FROM_MAP[this.sk_achieveType];
    return mapType === undefined ? this.sk_goalVal : s_sgmap.Ins.numberOf(this.sk_goalVal, mapType);
  }

  get Title(): string {
    return strGet(this.sk_rewardTitle);
  }
}

type Rows = readonly s_achieve_item[];
interface Values {
  readonly getVal: number;
  readonly curVal: number;
}

/** Goals that are announced nowhere. */
const SILENT: readonly number[] = [AchieveType.dailyPoints, AchieveType.points];
const WITH_CRYSTALS = 220037;

/**
 * The goals of the game and the player's progress. All goals of an achievement type share one counter, which the server keeps. Queries take
 * the type and, where its goals are in several lists, the list.
 */
export class s_achieve extends BaseDataJsonReader<s_achieve_item> {
  declare static readonly Ins: s_achieve;

  /** These fields survive a relogin. `mLastVal` is set anew at each login, and the others hold for the whole run. */
  static readonly keptAtRelogin = ['payNotShowAchs', 'mLastVal', 'curSharePrg'];
  protected override readonly rowCls = s_achieve_item;

  private data?: TableDocument;
  /** The rows of each achievement type, in ascending order of their goals. */
  private readonly mAchiList = new Map<number, s_achieve_item[]>();
  /** For each list, the achievement types that have goals in it. */
  private readonly mAllAchiType = new Map<number, Set<number>>();

  private readonly mAllGetVal = new Map<number, number>();
  private readonly mAllCurVal = new Map<number, number>();
  /** The values at the last notification of the red dots. */
  private readonly mLastVal = new Map<number, Values>();

  /** Achievement types that are hidden while payment is closed. */
  private payNotShowAchs: readonly number[] = [];
  private curSharePrg = 0;
  private maxSharePrg = 3;
  private preShareTime = 0;

  // ---- the table

  /** Without a document, the table reads the last one again. */
  override Init(dataKey: string, document = this.data): boolean {
    if (!document) return true;
    this.data = document;
    this.setMapItemsRef(keyMap());
    this.mAchiList.clear();
    this.mAllAchiType.clear();
    const read = super.Init(dataKey, document);
    for (const rows of this.mAchiList.values()) rows.sort((a, b) => a.sk_goalVal - b.sk_goalVal);
    return read;
  }

  protected override onRow(row: s_achieve_item): void {
    fileUnder(this.mAchiList, row.sk_achieveType, () => []).push(row);
    fileUnder(this.mAllAchiType, row.sk_typeID, () => new Set()).add(row.sk_achieveType);
  }

  QueryAllAchieveData(id: number): s_achieve_item | undefined {
    return this.getItem(id);
  }

  QueryAllAchieve(): KeyMap<s_achieve_item> {
    return this.map();
  }

  /** The goals of a type in ascending order. `typeId` leaves only those of one list. */
  QueryAllAchiData(type: number, typeId = -1): Rows {
    const rows = this.mAchiList.get(type) ?? [];
    return typeId < 0 ? rows : rows.filter((row) => row.sk_typeID === typeId);
  }

  QueryTypeIdGroup(typeId: number): ReadonlySet<number> {
    return this.mAllAchiType.get(typeId) ?? new Set();
  }

  /** Finds a goal by its value, as the main quest names it. */
  QueryForTask(type: number, goal: number): s_achieve_item | undefined {
    return this.mAchiList.get(type)?.find((row) => row.sk_goalVal === goal);
  }

  // ---- the player's progress

  QueryCurVal(type: number): number {
    return this.mAllCurVal.get(type) ?? 0;
  }

  QueryGetVal(type: number): number {
    return this.mAllGetVal.get(type) ?? 0;
  }

  GetAllGetVal(): ReadonlyMap<number, number> {
    return this.mAllGetVal;
  }

  GteAllCurVal(): ReadonlyMap<number, number> {
    return this.mAllCurVal;
  }

  GetEasyState(goal: number, getVal: number, curVal: number): AchieveState {
    if (getVal >= goal) return AchieveState.claimed;
    return curVal >= goal ? AchieveState.claimable : AchieveState.running;
  }

  private stateOf({ sk_goalVal }: s_achieve_item, { getVal, curVal }: Values): AchieveState {
    return this.GetEasyState(sk_goalVal, getVal, curVal);
  }

  private valuesOf(type: number): Values {
    return { getVal: this.QueryGetVal(type), curVal: this.QueryCurVal(type) };
  }

  private isClaimable(row: s_achieve_item): boolean {
    return this.stateOf(row, this.valuesOf(row.sk_achieveType)) === AchieveState.claimable;
  }

  /** The next goal if its reward can be claimed. */
  QueryCanGet(type: number, typeId = -1): s_achieve_item | undefined {
    const next = this.QueryAllAchiData(type, typeId).find((row) => !row.HasGetAll());
    return next && this.isClaimable(next) ? next : undefined;
  }

  QueryCanGetAchs(type: number, typeId = -1): s_achieve_item[] {
    return this.QueryAllAchiData(type, typeId).filter((row) => this.isClaimable(row));
  }

  /** The first goal that is not claimed, or the last one if all were claimed. */
  QueryCurAchieve(type: number, typeId = -1): s_achieve_item | undefined {
    return firstOrLast(this.QueryAllAchiData(type, typeId), (row) => !row.HasGetAll());
  }

  /** The first goal that has a reward and is not claimed. Goals of tasks have none, although they share the same counters. */
  QueryNextRewarded(type: number): s_achieve_item | undefined {
    return this.QueryAllAchiData(type).find((row) => row.sk_achieveItem && !row.HasGetAll());
  }

  /** The first goal that is not below the counter, whether claimed or not. */
  QueryCurTotalAchieve(type: number, typeId = -1): s_achieve_item | undefined {
    return this.QueryAllAchiData(type, typeId).find((row) => row.sk_goalVal >= this.QueryCurVal(type));
  }

  /** Among the goals up to `limit`: the first one to claim, or the last one. */
  QueryPreCanGetAchieve(type: number, typeId: number | undefined, limit: number): s_achieve_item | undefined {
    const rows = this.QueryAllAchiData(type, typeId).filter((row) => row.sk_goalVal <= limit);
    return firstOrLast(rows, (row) => this.isClaimable(row));
  }

  /** Among the goals above `above`: the first one that is not claimed or lies beyond `limit`, or the last one. */
  QueryLatestAchieve(type: number, typeId = -1, above = -1, limit = Number.MAX_VALUE): s_achieve_item | undefined {
    const rows = this.QueryAllAchiData(type, typeId).filter((row) => row.sk_goalVal > above);
    return firstOrLast(rows, (row) => !row.HasGetAll() || row.sk_goalVal >= limit);
  }

  /** Whether all goals of a type were claimed. True for a type without goals. */
  AchieveTypeIsDone(type: number, typeId = -1): boolean {
    return this.QueryAllAchiData(type, typeId).at(-1)?.HasGetAll() ?? true;
  }

  /** The first goal of a list that can be claimed. Types are searched in ascending order. */
  QueryCanGetByTypeId(typeId: number): s_achieve_item | undefined {
    for (const type of this.typesOf(typeId)) {
      const row = this.QueryCanGet(type, typeId);
      if (row) return row;
    }
    return undefined;
  }

  /** The goal that a list shows first: one that can be claimed, else one that is not claimed, else the last one. */
  QueryCurAchieveByTypeID(typeId: number): s_achieve_item | undefined {
    const rows = this.typesOf(typeId).flatMap((type) => this.QueryAllAchiData(type, typeId));
    return rows.find((row) => this.isClaimable(row)) ?? firstOrLast(rows, (row) => !row.HasGetAll());
  }

  private typesOf(typeId: number): number[] {
    return [...this.QueryTypeIdGroup(typeId)].sort((a, b) => a - b);
  }

  /** Whether the function to which the type belongs is open. */
  CheckGetway(type: number): boolean {
    return check.FuncOpen(s_achieve_getway.Ins.Query(type));
  }

  // ---- paid content

  SetNotShowPayAchs(types: readonly number[]): void {
    this.payNotShowAchs = types;
  }

  IsNotShowAch(type: number): boolean {
    return this.payNotShowAchs.includes(type);
  }

  // ---- the progress of the sharing feature

  SetSharePrg(cur: number, max: number): void {
    this.curSharePrg = cur;
    this.maxSharePrg = max;
  }
  GetCurSharePrg(): number {
    return this.curSharePrg;
  }
  GetMaxSharePrg(): number {
    return this.maxSharePrg;
  }
  SetPreShareTime(time: number): void {
    this.preShareTime = time;
  }
  GetPreShareTime(): number {
    return this.preShareTime;
  }

  // ---- what the server sends

  /** Reads the counters: all of them at the login (`isList`), later only those that have changed. */
  parseAcieveUserVal(isList: boolean, count: number, buf: InBuffer): void {
    const received: number[] = [];
    eachItem(count, buf, () => {
      const { achieveType, getVal, curVal } = readRecord(buf, achievement);
      const shared = !isList && ZXShareMgr.Ins.IsShareAch(achieveType);
      const before = shared ? this.QueryCanGetAchs(achieveType).length : 0;
      this.mAllGetVal.set(achieveType, getVal);
      this.mAllCurVal.set(achieveType, curVal);
      received.push(achieveType);
      const now = shared ? this.QueryCanGetAchs(achieveType) : [];
      if (now.length > before) ZXShareMgr.Ins.OnShareAchNew(achieveType, now[now.length - 1]);
    });
    this.tellOf(
      received.filter((type) => this.mAchiList.has(type)),
      isList,
    );
    if (isList && received.length && this.CheckDoAchTip()) FlyAchieveMgr.Ins.PushLoginTypes(received);
  }

  private tellOf(changed: readonly number[], isList: boolean): void {
    if (!changed.length) return;
    const typeIds = new Set<number>();
    for (const type of changed) {
      const rows = this.QueryAllAchiData(type);
      typeIds.add(rows[0].sk_typeID).add(rows[rows.length - 1].sk_typeID);
      this.tellRedDot(type, rows);
    }
    Observer.dispatchEvent(Evt.achievementsChanged, changed);
    for (const type of changed) AchieveObserver.dispatchEvent(type);
    for (const typeId of typeIds) AchieveObserver.dispatchEventGroup(typeId, changed);
    if (!isList) this.DoAchTips(false, changed, [...typeIds]);
  }

  /** Notifies the red dots only if the state of a goal has changed. */
  private tellRedDot(type: number, rows: Rows): void {
    const last = this.mLastVal.get(type);
    const values = this.valuesOf(type);
    this.mLastVal.set(type, values);
    if (!last || rows.some((row) => this.stateOf(row, last) !== this.stateOf(row, values))) AchieveFlag.Ins.Notify(type);
  }

  // ---- notices of goals that were reached

  CheckDoAchTip(): boolean {
    return check.FuncOpen(Func.dailyTasks);
  }

  /** Announces goals that were reached. With `onlyMark` they only count as announced, and nothing is shown. */
  DoAchTips(
    onlyMark: boolean,
    types: readonly number[],
    typeIds: readonly number[] = [AchieveGroup.achievements, AchieveGroup.daily],
  ): void {
    if (!this.CheckDoAchTip()) return;
    for (const type of types) for (const typeId of typeIds) this.DoAchTip(type, typeId, onlyMark);
  }

  /** Returns whether something will be shown. */
  DoAchTip(type: number, typeId: number, onlyMark: boolean): boolean {
    if (typeId !== AchieveGroup.achievements && typeId !== AchieveGroup.daily) return false;
    if (SILENT.includes(type) || (type === WITH_CRYSTALS && !check.FuncOpen(Func.crystalSlots))) return false;
    let queued = false;
    for (const row of this.QueryCanGetAchs(type, typeId)) queued = FlyAchieveMgr.Ins.AddToFlyQueue(row, onlyMark) || queued;
    return queued;
  }

  /** Sets all counters to 0 until the server sends them again. */
  ClearCache(): void {
    this.mAllGetVal.clear();
    this.mAllCurVal.clear();
  }

  ReloginClearData(): void {
    this.ClearCache();
  }
}
TBDataMgr.DclIns(s_achieve, 's_achieve');

function fileUnder<V>(map: Map<number, V>, key: number, make: () => V): V {
  let value = map.get(key);
  if (value === undefined) map.set(key, (value = make()));
  return value;
}

function firstOrLast(rows: Rows, wanted: (row: s_achieve_item) => boolean): s_achieve_item | undefined {
  return rows.find(wanted) ?? rows.at(-1);
}
