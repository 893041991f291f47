import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_roguelike_map_floor } from '#game/data/tables/s_roguelike_map_floor';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { CAMPS } from './maze';
import { RoguelikeCardInfo, UserRoguelikeGridInfo, UserRoguelikeInfo } from './records';

/** The data of the roguelike, as the server has reported it: the player's progress, and the heroes, map and bag of his current run. */
export class RoguelikeMgr {
  static get Ins(): RoguelikeMgr {
    return singleton(this);
  }

  private mUserInfo?: UserRoguelikeInfo;
  private readonly mCardObj = new Map<number, RoguelikeCardInfo>();
  private readonly mGridObj = new Map<number, UserRoguelikeGridInfo>();
  /** Object id → what was found during the run. The player receives it at the end. */
  private readonly mTmpPackage = new Map<number, ItemBase>();
  private mLastItem = 0;
  /** The rewards of the last fight. */
  private mTmpRes: readonly ItemBase[] = [];

  // ---- progress

  GetUserInfo(): UserRoguelikeInfo | undefined {
    return this.mUserInfo;
  }

  GetLeftNum(): number {
    return this.mUserInfo?.nLeftNum ?? s_config.Ins.QueryVal('ROGUELIKE_DAILY_CHALLENGE_NUM');
  }

  GetCurFloor(): number {
    return this.mUserInfo?.Floor ?? 1;
  }

  /** Whether the current map is the last one of its camp. */
  IsEndMap(): boolean {
    const info = this.mUserInfo;
    return !!info && s_roguelike_map_floor.Ins.Query(info.Floor, info.u8Camp)?.sk_map_num === info.u8Number;
  }

  /** The first camp that is not finished. */
  GetFloorFirstCamp(floor: number): number {
    const info = this.mUserInfo;
    return (info?.Floor === floor && CAMPS.find((camp) => !info.hasFinished(camp))) || CAMPS[0];
  }

  // ---- the run

  GetGridInfo(grid: number): UserRoguelikeGridInfo | undefined {
    return this.mGridObj.get(grid);
  }

  /** Changes whenever the grid has been explored: the grid itself or, if it is the portal, the map. */
  stateOf(grid: number): string {
    const info = this.mUserInfo;
    return [info?.u8Camp, info?.u8Number, this.GetGridInfo(grid)?.u8State].join();
  }

  /** The map's grids, by ascending id. */
  GetGridObj(): UserRoguelikeGridInfo[] {
    return [...this.mGridObj.values()].sort((a, b) => a.nGrid - b.nGrid);
  }

  GetCardInfo(idCard: number): RoguelikeCardInfo | undefined {
    return this.mCardObj.get(idCard);
  }

  GetCardList(): RoguelikeCardInfo[] {
    return [...this.mCardObj.values()];
  }

  OnCheckCard(): boolean {
    return this.mCardObj.size > 0;
  }

  GetTmpItems(): ItemBase[] {
    return [...this.mTmpPackage.values()];
  }

  GetTmpItem(id: number): ItemBase | undefined {
    return this.mTmpPackage.get(id);
  }

  GetLastItem(): ItemBase | undefined {
    return this.GetTmpItem(this.mLastItem);
  }

  GetBtlRes(): readonly ItemBase[] {
    return this.mTmpRes;
  }

  OnBtlRes(items: readonly ItemBase[]): void {
    this.mTmpRes = [...items];
  }

  OnClearForm(): void {
    this.mCardObj.clear();
  }

  // ---- what the server sends

  parseUserRoguelikeInfo(buf: InBuffer): void {
    const record = readRecord(buf, wire.parseUserRoguelikeInfo);
    this.mUserInfo = Object.assign(this.mUserInfo ?? new UserRoguelikeInfo(), record, { bRepeatCamp: !!record.bRepeatCamp });
    Observer.dispatchEvent(Evt.roguelikeProgressArrived);
  }

  parseUserRoguelikeCardInfo(buf: InBuffer): void {
    this.storeCard(readRecord(buf, wire.parseUserRoguelikeCardInfo));
  }

  parseUserRoguelikeCardList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseUserRoguelikeCardList);
    this.mCardObj.clear();
    for (const record of records) this.storeCard(record);
    Observer.dispatchEvent(Evt.roguelikeCardsArrived);
  }

  /** Returns the grid's id. */
  parseUserRoguelikeGridInfo(buf: InBuffer): number {
    return this.storeGrid(readRecord(buf, wire.parseUserRoguelikeGridInfo));
  }

  parseUserRoguelikeGridList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseUserRoguelikeGridList);
    this.mGridObj.clear();
    for (const record of records) this.storeGrid(record);
    Observer.dispatchEvent(Evt.roguelikeGridsArrived);
  }

  parseTmpItemInfo(buf: InBuffer): void {
    this.storeItem(readRecord(buf, wire.parseTmpItemInfo));
  }

  parseTmpItemList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseTmpItemList);
    this.mTmpPackage.clear();
    for (const record of records) this.storeItem(record);
    Observer.dispatchEvent(Evt.roguelikeBagArrived);
  }

  OnClear(): void {
    this.mUserInfo = undefined;
    for (const store of [this.mCardObj, this.mGridObj, this.mTmpPackage]) store.clear();
    this.mLastItem = 0;
    this.mTmpRes = [];
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  private storeCard({ idCard, nCardHpPer, idCardType, lev, star, battlePower }: RecordOf<typeof wire.runCard>): void {
    const card = Object.assign(this.mCardObj.get(idCard) ?? new RoguelikeCardInfo(), { idCard, idCardType, nCardHpPer });
    this.mCardObj.set(idCard, card.SetLev(lev).SetStar(star).SetPower(battlePower));
  }

  /** Changes an existing record in place, so that windows which hold it see the new values. */
  private storeGrid({ mHpPer, ...record }: RecordOf<typeof wire.grid>): number {
    const grid = this.mGridObj.get(record.nGrid) ?? new UserRoguelikeGridInfo();
    this.mGridObj.set(record.nGrid, Object.assign(grid, record, { mHpPerList: mHpPer }));
    return grid.nGrid;
  }

  private storeItem({ id, itemType, amount }: RecordOf<typeof wire.runItem>): void {
    const before = this.mTmpPackage.get(id)?.itemNum ?? 0;
    this.mTmpPackage.set(id, new ItemBase(itemType, amount, 0, id));
    this.mLastItem = id;
    AMDynInfoMgr.Ins.AddRoguelike(itemType, amount - before);
  }
}
