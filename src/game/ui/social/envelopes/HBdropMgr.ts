import { CacheMgr } from '#core/base/CacheMgr';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { FuncOpen } from '#game/flag/check';
import { HasInGuide } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';
import { keysHeld, mayUseKeys, opensLeft } from './openings';
import { describe, type RedPackageGetList, type RedPackageHistory, type RedPackageInfo, type UpdateRedPackage } from './RedPackageInfo';
import { UIHongbaoDrop } from './UIHongbaoDrop';

const DROP_EVERY_MS = 3000;
/** While one of these windows shows the results of a draw, no envelopes fall. */
const DRAW_RESULTS = [WND.WndLotteryGetSR, WND.WndLotteryShow, WND.WndLotteryGet];

/** The red envelopes of the server. New ones fall across the screen before they are added to the list. */
export class HBdropMgr {
  static get Ins(): HBdropMgr {
    return singleton(this);
  }

  /** This envelope is opened as soon as the server has accepted the key for it. */
  CurNeedOpenHb?: RedPackageInfo;

  private queue: RedPackageInfo[] = [];
  private readonly timer = new ZXTimer(DROP_EVERY_MS);
  /** Red envelopes by id. This field and the next two are undefined until the server has sent them. */
  private envelopes?: Map<number, RedPackageInfo>;
  private takers?: RedPackageGetList;
  private history?: RedPackageHistory;
  /** How many shares are left of envelopes that are not in the list yet. */
  private readonly updates = new Map<number, UpdateRedPackage>();
  /** Whether the button on the map shall attract attention, and whether the player has already looked at the list. */
  private mPlayAnima = false;
  private mPlayAnimaOnce = false;

  constructor() {
    this.timer.addEventListener(Events.TIMER, this.DropHBArr, this);
  }

  // ---- the list

  GetRedPackageList(): ReadonlyMap<number, RedPackageInfo> | undefined {
    return this.envelopes;
  }

  GetRedPackageByID(id: number): RedPackageInfo | undefined {
    return this.envelopes?.get(id);
  }

  /** The listed envelopes that have a share for the player. */
  GetRedPackageCanGet(): RedPackageInfo[] {
    return this.listed.filter((envelope) => this.HasShare(envelope));
  }

  GetDesc(envelope: RedPackageInfo): string {
    return describe(envelope);
  }

  /** Does nothing if the envelope is already in the list. */
  AddRedPackageListData(envelope: RedPackageInfo): void {
    const id = envelope.idRedPackage;
    this.envelopes ??= new Map();
    if (this.envelopes.has(id)) return;
    const { hbNum, getNum } = this.updates.get(id) ?? envelope;
    this.updates.delete(id);
    this.envelopes.set(id, { ...envelope, hbNum, getNum: Math.max(getNum, envelope.getNum) });
    this.NotifyNewHB();
  }

  UpdateRedPackageListData(update: UpdateRedPackage): void {
    const listed = this.GetRedPackageByID(update.idRedPackage);
    if (listed) {
      Object.assign(listed, update);
      getWnd('WndHBKList').OnUpdateUI();
    } else if (this.envelopes) this.updates.set(update.idRedPackage, update);
  }

  DeleteRedPackageListData(id: number): void {
    if (this.envelopes?.delete(id)) this.redraw();
  }

  /** Redraws the list, and the button on the map. */
  redraw(): void {
    getWnd('WndHBKList').OnUpdateUI();
    redrawButton();
  }

  // ---- who has taken what

  /** The takers of the envelope for which they were last requested. */
  GetRedPackageGetList(): RedPackageGetList | undefined {
    return this.takers;
  }

  GetRedPackageHistory(): RedPackageHistory | undefined {
    return this.history;
  }

  HasTaken(id: number): boolean {
    return !!this.history?.getNum && this.history.idRedPackages.includes(id);
  }

  /** Whether shares are left, and the player has not taken one yet. */
  HasShare({ idRedPackage, hbNum, getNum }: RedPackageInfo): boolean {
    return getNum < hbNum && !this.HasTaken(idRedPackage);
  }

  AddRedPackageHistoryData(id: number): void {
    this.history ??= { getNum: 0, idRedPackages: [] };
    if (this.history.idRedPackages.includes(id)) return;
    this.history.idRedPackages.push(id);
    this.history.getNum++;
    Observer.dispatchEvent(Evt.redEnvelopeTaken, id);
  }

  // ---- opening

  /** Whether the player cannot open another envelope now, not even with a key. */
  IsMax(): boolean {
    return opensLeft() <= 0 && !(mayUseKeys() && keysHeld() > 0);
  }

  CheckCurHb(): boolean {
    return !!this.CurNeedOpenHb;
  }

  ClearItemId(): void {
    this.CurNeedOpenHb = undefined;
  }

  // ---- the button on the map

  /** Whether the player can take a share, and has not looked at the list since he was told of it. */
  GetPlayParam(): boolean {
    return this.mPlayAnima && this.GetRedPackageCanGet().length > 0;
  }

  /** Whether the player can take a share, and has not looked at the list yet. */
  CheckHB(): boolean {
    return opensLeft() > 0 && !this.mPlayAnimaOnce && this.GetRedPackageCanGet().length > 0;
  }

  VisiteHBList(): void {
    this.mPlayAnima = false;
    this.mPlayAnimaOnce = true;
    redrawButton();
  }

  NotifyNewHB(): void {
    if (opensLeft() > 0) this.askForAttention();
  }

  /** Called when the player may open more envelopes than before. */
  NotifyAddNum(): void {
    if (this.history) this.askForAttention();
  }

  // ---- falling

  GetHbArr(): readonly RedPackageInfo[] {
    return this.queue;
  }

  showRelogHb(): void {
    if (this.queue.length) this.timer.start();
  }

  clearArr(): void {
    this.queue = [];
    this.timer.reset();
  }

  /** Lets the next envelope fall. It waits during guides and while the results of a draw are shown. */
  DropHBArr(): void {
    if (!BattleMgr.Ins.IsEnteredGame() || HasInGuide() || DRAW_RESULTS.some((id) => UIMgr.Ins.IsWndVisible(id))) return;
    const envelope = this.queue.shift();
    if (envelope) this.reOpenHbDropWnd(envelope);
    if (!this.queue.length) this.timer.reset();
  }

  reOpenHbDropWnd(envelope: RedPackageInfo): void {
    const layer = gameLayer();
    if (layer && BattleMgr.Ins.IsLoginEnd() && !gRemoteGameCfg.closeHB)
      CacheMgr.Ins.New(UIHongbaoDrop).Create(envelope.idRedPackage, envelope, layer);
  }

  // ---- what the server sends

  /** If the player can open a new envelope, it falls. Otherwise it is only added to the list. */
  parseRedPackageInfoData(buf: InBuffer): void {
    const envelope = readRecord(buf, wire.parseRedPackageInfoData);
    if (!FuncOpen(Func.redEnvelopes) || this.IsMax()) {
      this.AddRedPackageListData(envelope);
      return;
    }
    this.queue.push(envelope);
    this.showRelogHb();
    Observer.dispatchEvent(Evt.redEnvelopeChanged);
  }

  parseRedPackageListData(buf: InBuffer): void {
    this.envelopes = new Map(readRecord(buf, wire.parseRedPackageListData).map((envelope) => [envelope.idRedPackage, envelope]));
  }

  parseUpdateRedPackageData(buf: InBuffer): void {
    const update = readRecord(buf, wire.parseUpdateRedPackageData);
    const falling = gameLayer()?.getChildByName(String(update.idRedPackage));
    if (falling instanceof UIHongbaoDrop) falling.UpdateRedPackageInfo(update.hbNum, update.getNum);
    this.UpdateRedPackageListData(update);
    Observer.dispatchEvent(Evt.redEnvelopeChanged);
  }

  parseDeleteRedPackageData(buf: InBuffer): void {
    this.DeleteRedPackageListData(readRecord(buf, wire.parseDeleteRedPackageData).idRedPackage);
  }

  parseRedPackageGetListData(buf: InBuffer): void {
    const { idRedPackage, takers } = readRecord(buf, wire.parseRedPackageGetListData);
    this.takers = { idRedPackage, redPackageGet: takers };
    Observer.dispatchEvent(Evt.redEnvelopeTakersArrived);
  }

  parseRedPackageHistoryData(buf: InBuffer): void {
    const { idRedPackages } = readRecord(buf, wire.parseRedPackageHistoryData);
    this.history = { getNum: idRedPackages.length, idRedPackages: [...(this.history?.idRedPackages ?? []), ...idRedPackages] };
    Observer.dispatchEvent(Evt.takenEnvelopesArrived);
  }

  ReloginClearData(): void {
    this.clearArr();
    this.ClearItemId();
    this.updates.clear();
    this.envelopes = this.takers = this.history = undefined;
    this.mPlayAnima = this.mPlayAnimaOnce = false;
  }

  private get listed(): RedPackageInfo[] {
    return [...(this.envelopes?.values() ?? [])];
  }

  private get hasUntaken(): boolean {
    return this.listed.length > (this.history?.getNum ?? 0);
  }

  private askForAttention(): void {
    if (!this.hasUntaken || this.mPlayAnima) return;
    this.mPlayAnima = true;
    redrawButton();
  }
}

const gameLayer = () => SceneMgr.Ins.GetLayer(SceneLayerName.UILayer);
const redrawButton = () => getWnd('WndBattleInfo').showIcons();
