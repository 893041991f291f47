import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import { EudemonBroadInfo } from './EudemonBroadInfo';
import type { EudemonHatch } from './EudemonHatch';
import { EudemonInfo } from './EudemonInfo';

/** The kind of line that runs through the marquee. */
const MARQUEE = 2106;
const ANY_FORM = -1;

/** The owner of a eudemon: a name that is ready to show, or a plain one with the level that colours it. */
export interface OwnerName {
  readonly strName?: string;
  readonly uName?: string;
  readonly growthVip?: number;
}

/** The player's eudemons and hatching eggs, the eudemons of others that he has looked at, and the news of notable ones. */
export class ZxEudemonMgr {
  static get Ins(): ZxEudemonMgr {
    return singleton(this);
  }

  /** What is known of other players' eudemons stays true, and a batch is ended by the window that began it. */
  static readonly keptAtRelogin = ['mEudemonBroad', 'mEudemonToOwner', 'mEudemonUserName', 'mLogNewGet', 'mNewGet'];

  /** The active skill that the receiver of the last transfer had before. */
  mTmpActSkill = 0;

  private readonly mEudemonData = new Map<number, EudemonInfo>();
  private readonly mEudemonQueryData = new Map<number, EudemonInfo>();
  private readonly mHatchData = new Map<number, EudemonHatch>();
  /** Notable eudemons of other players by the owner's id, the oldest first. */
  private readonly mEudemonBroad = new Map<number, EudemonBroadInfo[]>();
  private readonly mEudemonToOwner = new Map<number, number>();
  private readonly mEudemonUserName = new Map<number, OwnerName>();
  /** While this is on, new eudemons are gathered in `mNewGet` instead of being shown one by one. */
  private mLogNewGet = false;
  private mNewGet: EudemonInfo[] = [];
  private readonly transferring = new RequestGuard(Evt.eudemonSkillTransferAnswered);

  // ---- eudemons

  /** All that the player has, by their ids. */
  GetEudemonObj(): ReadonlyMap<number, EudemonInfo> {
    return this.mEudemonData;
  }

  get all(): EudemonInfo[] {
    return [...this.GetEudemonObj().values()];
  }

  GetMyEudemonNum(): number {
    return this.mEudemonData.size;
  }

  GetEudemonByID(id: number, ownedOnly = true): EudemonInfo | undefined {
    if (!id) return undefined;
    return this.mEudemonData.get(id) ?? (ownedOnly ? undefined : this.mEudemonQueryData.get(id));
  }

  /** The player's eudemons of a type, or only the one with this id. */
  GetEudemonByItemType(type: number, id = 0): EudemonInfo[] {
    return this.all.filter(({ nType, idEudemon }) => nType === type && (!id || idEudemon === id));
  }

  GetEudemonByItemTypeForSwallow(type: number, id = 0): EudemonInfo[] {
    return this.GetEudemonByItemType(type, id);
  }

  /** The eudemons in the main formation. */
  GetEudemonInBattle(): EudemonInfo[] {
    return this.all.filter(({ idEudemon }) => ZxFormMgr.Ins.CheckEudemonInForm(idEudemon));
  }

  /** The eudemons that stand in no formation, or only in special ones. */
  GetEudemonNotInBattle(): EudemonInfo[] {
    return this.all.filter(({ idEudemon }) => !isPlaced(idEudemon));
  }

  GetMaxScoreEu(group: number): number {
    return Math.max(0, ...this.all.filter(({ GroupType }) => GroupType === group).map(({ u32Score }) => u32Score));
  }

  /** A preview of a type, with the best values that it can have. */
  GetPreEudemonByTypeID(type: number): EudemonInfo | undefined {
    const preview = new EudemonInfo();
    preview.nType = type;
    if (!preview.row) return undefined;
    preview.u8PassiveLev = preview.GetMaxPassiveLev();
    preview.u8PowerLev = preview.GetMaxPowerLev();
    preview.SetMaxValue();
    return preview;
  }

  /** Asks the server to give the active skill of `source` to `receiver`. */
  TransferReq(receiver: EudemonInfo, source: EudemonInfo): void {
    if (this.transferring.busy) return;
    this.mTmpActSkill = receiver.u32ActiveSkill;
    getWnd('WndSkillUpUnlock').SetSkill(receiver.u32ActiveSkill, source.u32ActiveSkill, true);
    this.transferring.send(MsgT7VQ2.CreateTransferActiveSkillReq(receiver.idEudemon, source.idEudemon));
  }

  // ---- eggs

  GetHacthObj(): ReadonlyMap<number, EudemonHatch> {
    return this.mHatchData;
  }

  GetHatchByPos(slot: number): EudemonHatch | undefined {
    return this.mHatchData.get(slot);
  }

  // ---- batches: who expects several new eudemons from one request shows them himself

  LogNewEInfoBegin(): void {
    this.mLogNewGet = true;
    this.mNewGet = [];
  }

  /** Ends the batch. `LogNewEInfoList` still returns it. */
  LogNewEInfoEnd(): void {
    this.mLogNewGet = false;
  }

  LogNewEInfoList(): readonly EudemonInfo[] {
    return this.mNewGet;
  }

  IsLogNewEInfo(): boolean {
    return this.mLogNewGet;
  }

  // ---- other players

  SetEudemonBroadList(news: EudemonBroadInfo): void {
    this.mEudemonBroad.set(news.idUser, [...(this.mEudemonBroad.get(news.idUser) ?? []), news]);
  }

  /** Takes the oldest news of a player out of the list. */
  GetEudemonBroad(idUser: number): EudemonBroadInfo[] | undefined {
    const oldest = this.mEudemonBroad.get(idUser)?.shift();
    return oldest && [oldest];
  }

  SetEudemonIDToOwner(idOwner: number, idEudemon: number): void {
    this.mEudemonToOwner.set(idEudemon, idOwner);
  }

  GetOwnerId(idEudemon: number): number | undefined {
    return this.mEudemonToOwner.get(idEudemon);
  }

  SetUserName(idEudemon: number, name: OwnerName): void {
    this.mEudemonUserName.set(idEudemon, name);
  }

  GetUserName(idEudemon: number): OwnerName | undefined {
    if (!this.mEudemonData.has(idEudemon)) return this.mEudemonUserName.get(idEudemon);
    return { uName: ZXComAttrMgr.Ins.Query(Attr.roleName, ''), growthVip: ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0) };
  }

  // ---- what the server says

  /** Adds to the eudemons that are known: the server announces removed ones by another message. */
  parseEudemonList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseEudemonList)) this.storeOwn(record);
    Observer.dispatchEvent(Evt.eudemonListArrived);
  }

  /** Returns its id. */
  parseEudemonInfo(buf: InBuffer, owned = true): number {
    const record = readRecord(buf, wire.eudemon);
    if (owned) this.storeOwn(record);
    else store(this.mEudemonQueryData, record);
    return record.idEudemon;
  }

  parseDelEudemon(buf: InBuffer): void {
    const { idEudemon } = readRecord(buf, wire.parseDelEudemon);
    this.mEudemonData.delete(idEudemon);
    Observer.dispatchEvent(Evt.eudemonRemoved, idEudemon);
  }

  parseEudemonHatchList(buf: InBuffer): void {
    for (const hatch of readRecord(buf, wire.parseEudemonHatchList)) this.mHatchData.set(hatch.u8Idx, hatch);
    Observer.dispatchEvent(Evt.hatchListArrived);
  }

  /** Returns the slot. */
  parseEudemonHatch(buf: InBuffer): number {
    const hatch = readRecord(buf, wire.hatchSlot);
    this.mHatchData.set(hatch.u8Idx, hatch);
    return hatch.u8Idx;
  }

  parseDelEudemonHatch(buf: InBuffer): void {
    const { u8Idx } = readRecord(buf, wire.parseDelEudemonHatch);
    this.mHatchData.delete(u8Idx);
    Observer.dispatchEvent(Evt.hatchSlotEmptied, u8Idx);
  }

  parseEudemonBroad(buf: InBuffer): void {
    const news = new EudemonBroadInfo().SetData(buf);
    this.SetEudemonBroadList(news);
    Observer.dispatchEvent(Evt.hatchListArrived);
    getWnd('WndRadio').SetDesc(news.GetDesc(), MARQUEE, news);
  }

  OnClear(): void {
    this.mEudemonData.clear();
    this.mEudemonQueryData.clear();
    this.mHatchData.clear();
    this.mTmpActSkill = 0;
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  private storeOwn(record: EudemonRecord): void {
    const skinBefore = this.mEudemonData.get(record.idEudemon)?.GetSetSkin();
    const eudemon = store(this.mEudemonData, record);
    if (skinBefore === undefined) this.welcome(eudemon);
    else if (skinBefore !== eudemon.GetSetSkin()) Observer.dispatchEvent(Evt.eudemonDisplayChanged);
  }

  /** What arrives before the game is entered is not new to the player. */
  private welcome(eudemon: EudemonInfo): void {
    if (!BattleMgr.Ins.IsEnteredGame()) return;
    if (this.mLogNewGet) this.mNewGet.push(eudemon);
    else getWnd('WndEudemonsAward').Open([eudemon]);
  }
}

/** Whether a eudemon stands in any formation that is not a special one. */
export const isPlaced = (idEudemon: number): boolean => ZxFormMgr.Ins.CheckEudemonInForm(idEudemon, ANY_FORM, true);

type EudemonRecord = RecordOf<typeof wire.eudemon>;

/** A known eudemon keeps its object, so that windows which hold it see the new values. */
function store(eudemons: Map<number, EudemonInfo>, record: EudemonRecord): EudemonInfo {
  const eudemon = eudemons.get(record.idEudemon) ?? new EudemonInfo();
  Object.assign(eudemon, record, { bIsAwake: !!record.bIsAwake, bIsSetAwakeSkin: !!record.bIsSetAwakeSkin });
  eudemons.set(record.idEudemon, eudemon);
  return eudemon;
}
