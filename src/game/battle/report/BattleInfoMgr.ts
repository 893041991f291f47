import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { type Fields, fields, list, number } from '#platform/resource/checked';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import { reportBlocks } from '#wire/MsgVD';
import { type BtlTypeData, Slot } from '../flow/BtlTypeData';
import { BattleCard } from './BattleCard';
import type { BattleInfoResItem } from './BattleInfoResItem';
import { BattleInfoUnit, type ByPos } from './BattleInfoUnit';
import { CreateEvt } from './CreateEvt';
import type { IBattleReport, LocalBtlSet } from './IBattleReport';
import { CAMPS, campOf, FORMATION_EUDEMON_POS, slotOf, wirePos } from './places';
import { BTL_REPORT, ReportTrace } from './ReportTrace';
import { BattleReportRound } from './records';
import { BattleEudemon, BtlExtEudemon, BtlExtInfo } from './sides';

/** The header that all fights have. */
export interface UnitHeader {
  readonly battleId: number;
  readonly roundCount: number;
  readonly bWin: number;
}

/** The contest of three fights is won with two of them; any other battle with all. */
const MAJORITY_WINS = 11;
/** More records than any fight has. */
const MAX_RECORDS = 19999;

/** What an extension says of a card, by its type. */
enum Extension {
  clergy = 1,
  inspired = 2,
  godWeapon = 3,
  skin = 4,
}

/** Everything that the server has reported of one battle, and how far it has been played. */
export class BattleInfoMgr {
  static readonly CreateEvt = CreateEvt;

  private mUnits: BattleInfoUnit[] = [];
  /** The fight that is being read, and later the one that is being played. */
  private mUnitIdx = 0;
  /** The record that is played next. */
  private mReportIdx = 0;
  private mGReportIndex = 0;
  private mWin = false;
  private trace?: ReportTrace;

  constructor(private readonly mBtlTypeData: BtlTypeData) {}

  // ---- reading a report

  OnOneUnitBeg({ battleId, roundCount, bWin }: UnitHeader): void {
    const unit = newUnit();
    unit.mIdBattle = battleId;
    unit.mTotalRoundCount = roundCount;
    unit.mWin = !!bWin;
    release(this.mUnits[this.mUnitIdx]);
    this.mUnits[this.mUnitIdx] = unit;
    this.trace = BTL_REPORT() ? new ReportTrace() : undefined;
  }

  private get unit(): BattleInfoUnit | undefined {
    return this.mUnits[this.mUnitIdx];
  }

  /** Reads the fighters. */
  ParseForm(buf: InBuffer): boolean {
    const { unit } = this;
    if (!unit) return false;
    readRecord(buf, reportBlocks[1]).cards.forEach((given, id) => {
      const card = Object.assign(CacheMgr.Ins.New(BattleCard), given, { id, pos: slotOf(given.pos) });
      unit.mResItem.SetBegHp(given.pos, given.mHp);
      put(unit.mCamps[campOf(given.pos)], card.pos, card);
    });
    return true;
  }

  ParseEudemon(buf: InBuffer): boolean {
    const { unit } = this;
    if (!unit) return false;
    const { side, eudemons } = readRecord(buf, reportBlocks[2]);
    const camp = side ? 1 : 2;
    const lineUp = (unit.mECamps[camp] ??= {});
    eudemons.forEach((given, i) => {
      put(lineUp, i + 1, Object.assign(CacheMgr.Ins.New(BattleEudemon), given, { nIdx: i + 1, camp }));
    });
    return true;
  }

  ParseEudemonInfo(buf: InBuffer): boolean {
    const { unit } = this;
    if (!unit) return false;
    const { side, eudemons } = readRecord(buf, reportBlocks[3]);
    const details = (unit.mExtEudemon[side ? 1 : 2] ??= {});
    eudemons.forEach((given, i) => {
      put(details, FORMATION_EUDEMON_POS + i + 1, Object.assign(CacheMgr.Ins.New(BtlExtEudemon), given));
    });
    return true;
  }

  /** The player behind a side, and more about his cards. */
  ParseTrainInfo(buf: InBuffer): boolean {
    const { unit } = this;
    if (!unit) return false;
    const { side, cards, ...player } = readRecord(buf, reportBlocks[4]);
    const camp = side ? 1 : 2;
    put(unit.mExtInfo, camp, Object.assign(CacheMgr.Ins.New(BtlExtInfo), player));
    for (const { pos, toptenzPos, lev, star } of cards) {
      // Places count from 0 here, and the side has been named already.
      const card = unit.mCamps[camp][slotOf(pos + 1)];
      if (card) Object.assign(card, untrained, { toptenzPos, lev, star });
    }
    return true;
  }

  ParseBattleReportExt(buf: InBuffer): boolean {
    if (!this.unit) return false;
    for (const { type, a, b, c } of readRecord(buf, reportBlocks[5]).extensions) {
      if (type === Extension.inspired) this.mBtlTypeData.SetData(a === 1 ? Slot.inspired : Slot.enemyInspired, b);
      const card = type === Extension.inspired ? undefined : this.ObjID2BtlCard(a);
      if (!card) continue;
      if (type === Extension.clergy) card.clergyLev = b;
      else if (type === Extension.godWeapon) [card.nGodWeapon, card.nGodWeaponStar] = [b, c];
      else if (type === Extension.skin) card.nCardSkin = b;
    }
    return true;
  }

  /** Reads what happens in the fight. There may be several of these blocks. */
  ParseReportData(buf: InBuffer): boolean {
    const { unit } = this;
    if (!unit) return false;
    const count = buf.popUint16();
    for (let i = 0; i < count; i++) {
      const type = i < MAX_RECORDS ? buf.popUint8() : -1;
      if (!type) break;
      const record = CreateEvt(type);
      if (!record) {
        // It is unknown where the next record begins, so the rest is skipped.
        log.error(i < MAX_RECORDS ? `battle report: unknown event ${type}` : `battle report: ${count} events`);
        buf.skipRest();
        break;
      }
      record.parse(buf, unit);
      record.rIndex = ++this.mGReportIndex;
      unit.mDeqData.push(record);
      this.trace?.Add(record);
    }
    return true;
  }

  OnOneUnitEnd(): void {
    this.mUnitIdx++;
    this.trace?.End();
  }

  /** Called when the report is complete. */
  OnAllEvtRcv(): void {
    const wins = this.GetTotalWin();
    const losses = this.mUnits.length - wins;
    this.mWin = this.mBtlTypeData.GetData(Slot.type) === MAJORITY_WINS ? wins > losses : !losses;
    this.mUnitIdx = this.mBtlTypeData.GetData(Slot.playUnits)?.[0] ?? 0;
    for (const { mCamps, mResItem } of this.mUnits)
      for (const camp of CAMPS)
        for (const { pos, mHp } of Object.values(mCamps[camp])) if (mResItem.IsUnSetEndHP(camp, pos)) mResItem.SetEndHP(camp, pos, mHp);
  }

  // ---- playing it

  /** Undefined when the fight has been played. */
  GetCurReport(): IBattleReport | undefined {
    return this.unit?.mDeqData[this.mReportIdx];
  }

  ToNextReport(): boolean {
    if (!this.GetCurReport()) return false;
    this.mReportIdx++;
    return true;
  }

  GetCurReportIndex(): number {
    return this.mReportIdx;
  }

  GetCurUnitIdx(): number {
    return this.mUnitIdx;
  }

  /** Starts the current fight again from its first record. Fights before it stay over. */
  ResetReportIndex(): void {
    this.mReportIdx = 0;
  }

  /**
   * Adds the card of a summoned fighter, who looks like his caller. Undefined without a caller. He may take the place of a fallen fighter.
   */
  AddCallee(camp: number, callerPos: number, pos: number, maxHp: number): BattleCard | undefined {
    const cards = this.GetCamp(camp);
    const { [callerPos]: caller, [pos]: before } = cards;
    if (!caller) return undefined;
    const replaced = before?.isCallee ? before.replaced : before;
    cards[pos] = Object.assign(CacheMgr.Ins.New(BattleCard), {
      mCardType: caller.mCardType,
      pos,
      mHp: maxHp,
      mMaxHP: maxHp,
      isCallee: true,
      replaced,
    });
    if (before?.isCallee) CacheMgr.Ins.Delete(before);
    return cards[pos];
  }

  /** Removes summoned fighters, so that the fight can be played again with its original line-ups. */
  DropCallees(): void {
    for (const cards of CAMPS.map((camp) => this.GetCamp(camp)))
      for (const card of Object.values(cards).filter(({ isCallee }) => isCallee)) {
        if (card.replaced) cards[card.pos] = card.replaced;
        else delete cards[card.pos];
        CacheMgr.Ins.Delete(card);
      }
  }

  /** Goes on to the next fight; to the next one wanted, when only some are played. */
  NextUnit(): boolean {
    const wanted = this.mBtlTypeData.GetData(Slot.playUnits);
    const at = wanted?.indexOf(this.mUnitIdx) ?? -1;
    const next = !wanted ? this.mUnitIdx + 1 : at >= 0 ? wanted[at + 1] : undefined;
    if (next === undefined || !this.mUnits[next]) return false;
    this.mUnitIdx = next;
    this.mReportIdx = 0;
    this.mBtlTypeData.BtlType?.GetPhaFight().EvtMgr.OnNextUnit();
    return true;
  }

  // ---- asking

  GetCamp(camp: number): ByPos<BattleCard> {
    return this.unit?.mCamps[camp] ?? {};
  }

  GetECamp(camp: number): ByPos<BattleEudemon> {
    return this.unit?.mECamps[camp] ?? {};
  }

  GetCampBattleCard(camp: number, pos: number): BattleCard | undefined {
    return this.GetCamp(camp)[slotOf(pos)];
  }

  /** `id` is a place as reports count them, but from 0. */
  ObjID2BtlCard(id: number): BattleCard | undefined {
    return this.GetCampBattleCard(campOf(id + 1), id + 1);
  }

  GetPosExtInfo(camp: number): BtlExtInfo | undefined {
    return this.unit?.mExtInfo[camp];
  }

  /** `pos`: 22 to 26. */
  GetEudemonExtInfo(camp: number, pos: number): BtlExtEudemon | undefined {
    return this.unit?.mExtEudemon[camp]?.[pos];
  }

  GetTotalRound(): number {
    return this.unit?.mTotalRoundCount ?? 0;
  }

  GetTotalUnit(): number {
    return this.mUnits.length;
  }

  GetTotalWin(): number {
    return this.mUnits.filter((unit) => unit.mWin).length;
  }

  /** The last round of the battle. */
  GetLastRoundNO(): number {
    const records = this.mUnits.flatMap((unit) => unit.mDeqData);
    return records.findLast((record) => record instanceof BattleReportRound)?.mRoundNO ?? 0;
  }

  get Win(): boolean {
    return this.mWin;
  }

  /** Everything that happens in the fight that runs. */
  GetCurUnitReports(): readonly IBattleReport[] {
    return this.unit?.mDeqData ?? [];
  }

  GetCurUnitRes(): BattleInfoResItem | undefined {
    return this.unit?.mResItem;
  }

  GetAllUnit(): readonly BattleInfoUnit[] {
    return this.mUnits;
  }

  ClearCache(): void {
    this.mUnitIdx = this.mReportIdx = this.mGReportIndex = 0;
    for (let i = this.mUnits.length - 1; i >= 0; i--) release(this.mUnits[i]);
    this.mUnits = [];
  }

  // ---- stored reports

  /** Restores the fights of a stored report. Its fields have the same names as here. */
  SetLocalReportUnits(stored: readonly unknown[]): void {
    this.ClearCache();
    this.mUnits = stored.map((unit) => restore(fields(unit)));
    this.OnAllEvtRcv();
  }
}

/** Members of a card that reports no longer contain. */
const untrained = {
  evolutionNum: 0,
  superEvolutionNum: 0,
  awakeId: 0,
  soulLev: 0,
  goldenLev: 0,
  destinyLev: 0,
  destinyShape: 0,
  dressId: 0,
};

function newUnit(): BattleInfoUnit {
  const unit = CacheMgr.Ins.New(BattleInfoUnit);
  unit.Reset();
  return unit;
}

function release(unit: BattleInfoUnit | undefined): void {
  if (!unit) return;
  unit.Reset();
  CacheMgr.Ins.Delete(unit);
}

/** Puts an item on a position; the old one goes back to the pool. */
function put<T extends object>(places: Record<number, T>, pos: number, item: T): void {
  CacheMgr.Ins.Delete(places[pos]);
  places[pos] = item;
}

function restore(stored: Fields): BattleInfoUnit {
  const unit = newUnit();
  unit.mIdBattle = number(stored.mIdBattle);
  unit.mTotalRoundCount = number(stored.mTotalRoundCount);
  unit.mWin = !!stored.mWin;
  for (const camp of CAMPS) {
    unit.mCamps[camp] = restoreAll(BattleCard, withoutCallees(fields(stored.mCamps)[camp]));
    unit.mECamps[camp] = restoreAll(BattleEudemon, fields(stored.mECamps)[camp]);
    unit.mExtEudemon[camp] = restoreAll(BtlExtEudemon, fields(stored.mExtEudemon)[camp]);
    for (const { pos, mHp } of Object.values(unit.mCamps[camp])) unit.mResItem.SetBegHp(wirePos(camp, pos), mHp);
  }
  unit.mExtInfo = restoreAll(BtlExtInfo, stored.mExtInfo);
  for (const raw of list(stored.mDeqData)) {
    const record = CreateEvt(number(fields(raw).mEvtType));
    if (!record) continue;
    record.SetRawData(fields(raw), unit);
    unit.mDeqData.push(record);
  }
  return unit;
}

/** A fight may have been stored while it was played. The original fighters then replace the summoned ones. */
function withoutCallees(stored: unknown): Fields {
  const cards = Object.entries(fields(stored)).map(([pos, card]) => [pos, fields(card).isCallee ? fields(card).replaced : card]);
  return Object.fromEntries(cards.filter(([, card]) => card));
}

function restoreAll<T extends object & LocalBtlSet>(cls: new () => T, stored: unknown): ByPos<T> {
  const items: ByPos<T> = {};
  for (const [pos, raw] of Object.entries(fields(stored))) {
    const item = CacheMgr.Ins.New(cls);
    item.SetRawData(fields(raw));
    items[Number(pos)] = item;
  }
  return items;
}
