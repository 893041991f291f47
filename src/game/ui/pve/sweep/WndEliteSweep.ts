/*
 * Gathers the rewards of sweeps on an elite map, lists them with a row for the total at the end,
 * and sells more fights on that map. Rewards arrive by an event that is heard even while the
 * window is closed, and become rows only in `OnUpdateUI`. Hiding the window drops the rewards and
 * the map id, so `SetSweepIdMap` has to be called again before fights can be bought in a later
 * showing.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { optional, rows } from '#core/ui/parts';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { totalOf } from './totals';
import type { EliteSweepRow } from './WndEliteSweepTbl';
import { WndEliteSweepTbl } from './WndEliteSweepTbl';

const BUY_CHALLENGES = 20009204;
const NO_RESETS_LEFT = 20009207;
/** The VIP privilege that says how often the player can buy more fights on a map each day. */
const MAP_RESETS = 15;

const parts = { list: rows(WndEliteSweepTbl), Reset: Button, SweepDone: Button, SweepDone0: optional(Button) };

/** The rewards of sweeps on an elite map. The player can buy more fights here. */
export class WndEliteSweep extends UIBase<typeof parts> {
  static get Ins(): WndEliteSweep {
    return singleton(this);
  }

  /** The rewards of each sweep since the window was last closed. */
  private m_sweep_award: ItemBase[][] = [];
  /**
   * Kept here for callers; the window doesn't use it itself. Unlike the map id it survives hiding,
   * and goes back to -1 only in `ReloginClearData`.
   */
  private Atype = -1;
  private m_idMap = 0;
  private readonly sourceArrSuper = new ArrayCollection<EliteSweepRow>();
  private readonly buying = new RequestGuard(Evt.eliteTriesAnswered);

  constructor() {
    super();
    // Registered here and not in `OnInit`, so that rewards arriving before the window opens are
    // kept. Nothing is heard until the first use of `Ins` has created the object.
    Observer.addEventListener(Evt.sweepAwardArrived, this.OnSweepAward, this);
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndEliteSweep);
  }

  CloseWindow(): void {
    UIMgr.Ins.CloseWindow(WND.WndEliteSweep);
  }

  SetMapType(mapType: number): void {
    this.Atype = mapType;
  }

  GetMapType(): number {
    return this.Atype;
  }

  SetSweepIdMap(mapId: number): void {
    this.m_idMap = mapId;
  }

  GetSweepIdMap(): number {
    return this.m_idMap;
  }

  /** How many rows are shown. The one with the total counts too. */
  GetSweepTimes(): number {
    // Counts the rows of the last redraw: three sweeps give 4. Hiding the window doesn't empty the
    // rows, so the number remains until the next redraw or `ReloginClearData`.
    return this.sourceArrSuper.length;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.sourceArrSuper;
    this.tap(ui.Reset, () => this.OnBtnReset());
    for (const button of [ui.SweepDone, ui.SweepDone0]) this.tap(button, () => this.CloseWindow());
  }

  override OnInit(): void {
    // An answer to a purchase closes the window, which also clears the list of rewards.
    this.AddObserver(Evt.eliteTriesAnswered, this.CloseWindow);
  }

  override OnUpdateUI(): void {
    const singles = this.m_sweep_award.map((info) => ({ info, isTotal: false }));
    // The total is worked out afresh from all sweeps at each redraw. Its row is there even without
    // any rewards, so the list then has one row.
    this.sourceArrSuper.source = [...singles, { info: totalOf(this.m_sweep_award.flat()), isTotal: true }];
  }

  override OnHideWindow(): void {
    this.m_sweep_award = [];
    this.m_idMap = 0;
    if (UIMgr.Ins.IsWndVisible(WND.Wnd274) && UIMgr.Ins.IsWndVisible(WND.Wnd275)) UIMgr.Ins.CloseWindow(WND.Wnd274);
  }

  ReloginClearData(): void {
    this.m_sweep_award = [];
    this.Atype = -1;
    this.m_idMap = 0;
    this.sourceArrSuper.removeAll();
  }

  private OnSweepAward({ data }: Heard<'sweepAwardArrived'>): void {
    // One event makes one row. Adding it here doesn't redraw the window.
    this.m_sweep_award.push(totalOf(data.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum))));
  }

  private OnBtnReset(): void {
    const map = s_sgmap.Ins.Query(this.m_idMap);
    // After hiding, the id is 0 until it is set again; without an entry for the map there is
    // nothing to buy.
    if (!map) return;
    // `resets` and `price` are functions so that `buy`, which runs only after the player confirms,
    // uses the values of that moment and not those from when the dialog opened.
    const resets = () => ZXActivityMapMgr.Ins.GetDetail(map.sk_id).todayResetNum;
    const price = () => ZX_GLOBAL.BuyEliteMapPrice(map.sk_activity_type, resets());
    // The allowance of the VIP level less the purchases already made today: 3 allowed and 1 used
    // leave 2. At 0 or below the player gets a tip and no dialog.
    const left = s_vip2.Ins.QueryVipNum(MAP_RESETS, ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0)) - resets();
    const buy = async () => {
      // The request waits for this check; if it rejects, the line below never runs and nothing is
      // bought.
      await MainCommon.CheckCostBindMoney(price());
      this.buying.send(Msgh5new.CreateMSGT7VQ_BUYTowerTokenReq(ZX_GLOBAL.ELITE_MAX_CHALLENGE_TIME, map.sk_activity_type, map.sk_id));
    };
    if (left > 0)
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strFormat(BUY_CHALLENGES, price(), left))
        .SetCbFunc(buy)
        .OpenWnd();
    else errorTip_strGet(NO_RESETS_LEFT);
  }
}

registerWindow('WndEliteSweep', WndEliteSweep, parts, { needSkins: ['Sweep_tbl_ComponentSkin'], need_black: true, ani: true });
