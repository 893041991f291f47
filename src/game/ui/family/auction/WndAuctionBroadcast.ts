/*
 * Shows a small countdown banner, either for a lot in extra time or for the timetable of the
 * sales. Whoever opens it may hand over a lot; while that lot runs, the banner asks AuctionMgr for
 * the extra-time countdown, and otherwise for the timetable. Every tick redraws it, and an
 * extension announced by the manager makes that lot the current one.
 */
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { checkTime } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { MINUTE_S } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { AuctionMgr, BroadcastKind, secondsLeftOf } from './AuctionMgr';
import { type AuctionGoodsInfo, specOf } from './auctionRules';

const parts = { g_broadcast: UIComponent, desc: Label, time: Label, btnGo: Button };

/** Counts down to the start or the end of a sale, or through a lot's extra time. Between countdowns it stays open but invisible. */
export class WndAuctionBroadcast extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionBroadcast {
    return singleton(this);
  }

  /**
   * The manager's own object, which it updates in place, so a later end time is seen here without
   * opening again. Undefined means the timetable.
   */
  private curGoods?: AuctionGoodsInfo;

  Open(goods?: AuctionGoodsInfo): void {
    // Set before the window opens, so that the first draw already knows which countdown to show.
    this.curGoods = goods;
    UIMgr.Ins.OpenWindow(WND.WndAuctionBroadcast);
  }

  override OnCreateWindow(): void {
    // The player can tap what lies below the countdown.
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.auctionExtended, this.OnExtended);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const kind = this.runningLot ? BroadcastKind.extraTime : BroadcastKind.timetable;
    // While the main auction window is visible the banner shows nothing, but it goes on ticking
    // and returns when that window is gone.
    const broadcast = UIMgr.Ins.IsWndVisible(WND.WndAuctionMain) ? undefined : AuctionMgr.Ins.GetBroadcast(kind);
    visible(ui.g_broadcast, !!broadcast);
    if (!broadcast) return;
    ui.desc.text = broadcast.desc;
    // 125 seconds give 2 minutes and 5 seconds.
    ui.time.text = `${checkTime(Math.floor(broadcast.leftTime / MINUTE_S) % 60)}:${checkTime(broadcast.leftTime % MINUTE_S)}`;
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.curGoods = undefined;
  }

  ReloginClearData(): void {
    this.curGoods = undefined;
  }

  protected OnTimer(): void {
    this.OnUpdateUI();
  }

  private get runningLot(): AuctionGoodsInfo | undefined {
    // At 0 seconds the lot still counts as running. Without a lot secondsLeftOf gives -1, so the
    // result is undefined, just as after the end.
    return secondsLeftOf(this.curGoods) >= 0 ? this.curGoods : undefined;
  }

  private OnExtended({ data: idAuction }: Heard<'auctionExtended'>): void {
    // The lot extended most recently takes over, even if another one was being counted down.
    this.curGoods = AuctionMgr.Ins.GetGoodsInfo(idAuction);
    this.OnUpdateUI();
  }

  private OnBtnGo(): void {
    // The running lot decides where the button leads, then the timetable's source. With neither, 0
    // is looked up; if that finds no spec, the button only closes the banner.
    const spec = specOf((this.runningLot ?? AuctionMgr.Ins.GetBroadcast())?.srcType ?? 0);
    if (spec) ZXGoFuncMgr.Ins.OnGoFunc(spec.house, [], spec.source);
    this.SimpleClose();
  }
}

registerWindow('WndAuctionBroadcast', WndAuctionBroadcast, parts, { belowMask: true });
