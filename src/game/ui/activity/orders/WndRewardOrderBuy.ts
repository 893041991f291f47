/*
 * Sells the paid track of a pass in a window whose content depends on how it was opened. Each
 * opening method records what is for sale in a field of its own through openWith, and the sale
 * getter turns the field that is set into the data to display. The fields are cleared before each
 * opening and again when the window hides or never appears, so no earlier choice can leak into a
 * later one. A successful answer for the guild order closes the window.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { STAGE_FIGHT_ORDER_TYPE } from '#game/model/ZXCycleFightMgr';
import type { Heard } from '#game/msg/EventData';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { type PassSale, TOTALS_WINDOW, TotalsWindow, TotalTbl, totalsParts } from '../ladder/TotalsWindow';
import { PartUI_ActInfo, PartUI_ActiveOrder, PartUI_Cycle_Order, PartUI_GuildOrder, PartUI_Order } from './orderSales';
import { GuildTrack, ZXGuildOrderMgr } from './ZXGuildOrderMgr';

const ELITE_FIRST = 320000472;

export class WndRewardOrderBuy_tbl extends TotalTbl {}
export class WndRewardOrderBuy_tbl1 extends TotalTbl {}

const parts = { ...totalsParts, DataList0: rows(WndRewardOrderBuy_tbl), DataList1: rows(WndRewardOrderBuy_tbl1) };

/** Sells the paid track of an order. */
export class WndRewardOrderBuy extends TotalsWindow {
  static get Ins(): WndRewardOrderBuy {
    return singleton(this);
  }

  // What it sells: each opening sets one of these, or the pair.
  private mOrderType = 0;
  private mOrderType2 = STAGE_FIGHT_ORDER_TYPE.eSFOT_NONE;
  private mAct1 = 0;
  private mAct2 = 0;
  private mGuildOrderActiveType: GuildTrack | 0 = 0;
  private mIsActiveOrder = false;

  Open(orderType: number): void {
    this.openWith(() => (this.mOrderType = orderType));
  }

  OpenAct(freeAct: number, paidAct: number): void {
    // Both activities are set together, since sale ignores the pair if either of them is 0.
    this.openWith(() => ([this.mAct1, this.mAct2] = [freeAct, paidAct]));
  }

  OpenCycleOrder(orderType: STAGE_FIGHT_ORDER_TYPE): void {
    this.openWith(() => (this.mOrderType2 = orderType));
  }

  /** Sells a track of the guild order. The elite track has to be bought first, so a player who lacks it is offered that one. */
  OpenGuildOrder(track: GuildTrack): void {
    const offerElite = () => this.OpenGuildOrder(GuildTrack.elite);
    // Accepting the question calls this method again with the elite track, which fails the first
    // test here and so goes straight to the window.
    if (track === GuildTrack.advance && !ZXGuildOrderMgr.Ins.isUnlocked(GuildTrack.elite)) askThen(strGet(ELITE_FIRST), offerElite);
    else this.openWith(() => (this.mGuildOrderActiveType = track));
  }

  OpenActiveOrder(): void {
    this.openWith(() => (this.mIsActiveOrder = true));
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.guildOrderAnswered, this.onGuildOrderAnswered);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.ResetParam();
  }

  override OnNeverShown(): void {
    // An opening that never reaches the screen must not leave its parameter behind either.
    this.ResetParam();
  }

  protected get sale(): PassSale | undefined {
    // The first field that is set wins, so the order of these tests matters only if more than one
    // is set, which openWith prevents. With none set the result is undefined.
    if (this.mGuildOrderActiveType) return PartUI_GuildOrder(this.mGuildOrderActiveType);
    if (this.mOrderType) return PartUI_Order(this.mOrderType);
    if (this.mOrderType2) return PartUI_Cycle_Order(this.mOrderType2);
    if (this.mAct1 && this.mAct2) return PartUI_ActInfo(this.mAct1, this.mAct2);
    return this.mIsActiveOrder ? PartUI_ActiveOrder() : undefined;
  }

  private openWith(setParam: () => void): void {
    // Clearing has to come first. If Open(2) followed a guild opening without it,
    // mGuildOrderActiveType would still be set and sale would return the guild track instead of
    // order 2.
    this.ResetParam();
    setParam();
    UIMgr.Ins.OpenWindow(WND.WndRewardOrderBuy);
  }

  private ResetParam(): void {
    this.mOrderType = this.mAct1 = this.mAct2 = this.mGuildOrderActiveType = 0;
    // The test in sale needs this value to be falsy, like the zeros above; otherwise the
    // activities below it would never be reached.
    this.mOrderType2 = STAGE_FIGHT_ORDER_TYPE.eSFOT_NONE;
    this.mIsActiveOrder = false;
  }

  private onGuildOrderAnswered({ data: ok }: Heard<'guildOrderAnswered'>): void {
    // A failed answer leaves the window open, with its parameters intact for another try.
    if (ok) this.SimpleClose();
  }
}

registerView('WndRewardOrderBuy_tbl', WndRewardOrderBuy_tbl, {});
registerView('WndRewardOrderBuy_tbl1', WndRewardOrderBuy_tbl1, {});
registerWindow('WndRewardOrderBuy', WndRewardOrderBuy, parts, TOTALS_WINDOW);
