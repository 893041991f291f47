/*
 * Shows what a bid or buy-out of one lot will cost and sends it when the player agrees. Open
 * stores the lot's id and the player's wish, the drawing step turns them into a price through
 * bidOf, and the button checks time, money and price again before it sends. The lot is looked up
 * by id each time, because it can change or vanish while the window is open. The answer, or a
 * failed check, ends in a tip, and the window closes if it still shows that lot.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_auction_goods } from '#game/data/tables/s_auction_goods';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { AuctionMgr, secondsLeftOf } from './AuctionMgr';
import { AuctionType, bidOf } from './auctionRules';
import { goodsParts, showGoods } from './lotRows';

const NO_BID_YET = 410000233;
const YOU_PAY = 410000205;
const TO_BID = 410000206;
const STEP_REACHES_BUY_OUT = 410000207;
const TO_BUY_OUT = 410000208;
/**
 * Takes two values, hours and minutes; the text for minutes takes minutes and seconds, and the one
 * for seconds a single value.
 */
const HOURS_LEFT = 410000225;
const MINUTES_LEFT = 410000226;
const SECONDS_LEFT = 410000227;
const ENDED = 410000204;
/**
 * Also decides the kind of tip: conclude shows this one as a success and the others as errors.
 */
const ACCEPTED = 410000222;
const REFUSED = 410000223;
const TOO_LATE = 410000228;
const PRICE_HAS_RISEN = 410000234;

const parts = {
  ...goodsParts,
  lbl_cur: Label,
  img_cur: UIComponent,
  lbl_add: Label,
  lbl_init: Label,
  lbl_time: Label,
  lbl_desc0: Label,
  lbl_desc1: Label,
  lbl_total: Label,
  btnYes: Button,
};

/** Confirms a bid or a buy-out. It keeps to the price that it has shown, whatever happens to the lot meanwhile. */
export class WndAuctionConfirm extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionConfirm {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mAuctionId', 'mAuctionType', 'mOpenAuto', 'mSendAuto', 'mCostNum'];

  private mAuctionId = 0;
  private mAuctionType = 0;
  /** `mOpenAuto` says that the player wants to buy the lot out, `mSendAuto` that the bid does so. A high bid can do it too. */
  private mOpenAuto = false;
  private mSendAuto = false;
  /**
   * The price on display, in diamonds. It stays 0 until OnUpdateUI has found the lot and its
   * goods.
   */
  private mCostNum = 0;
  /**
   * Busy from sending a bid until its answer, which keeps a second tap from bidding twice.
   */
  private readonly bidding = new RequestGuard(Evt.auctionBidAnswered);

  Open(idAuction: number, isBuyOut: boolean, auctionType: number): void {
    // Somebody may have bought the lot out while the player was asked whether to raise his bid.
    if (!AuctionMgr.Ins.GetGoodsInfo(idAuction)) {
      errorTip_strGet(TOO_LATE);
      return;
    }
    // The cost goes back to 0, so the price of an earlier lot cannot be used for this one. With a
    // cost of 0 no bid is sent, because the button wants a cost above the current price.
    [this.mAuctionId, this.mAuctionType, this.mCostNum] = [idAuction, auctionType, 0];
    this.mOpenAuto = this.mSendAuto = isBuyOut;
    UIMgr.Ins.OpenWindow(WND.WndAuctionConfirm);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    super.OnInit();
    if (this.mAuctionType === AuctionType.guild) closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const lot = AuctionMgr.Ins.GetGoodsInfo(this.mAuctionId);
    // Undefined if the lot is gone or its goods are not in the table. The time is still drawn
    // then, but the price and its texts are left alone.
    const goods = lot && s_auction_goods.Ins.Query(lot.idGoods);
    showGoods(ui, goods);
    this.OnTimer();
    if (!goods) return;
    // The wish goes in and the outcome comes back: an ordinary bid can return as a buy-out, so
    // mSendAuto may be true while mOpenAuto is false.
    ({ cost: this.mCostNum, isBuyOut: this.mSendAuto } = bidOf(goods, lot.nCurPrice, this.mOpenAuto));
    ui.lbl_cur.text = lot.nCurPrice ? String(lot.nCurPrice) : strGet(NO_BID_YET);
    // Without a bid the label holds a sentence instead of a price, so the currency picture is
    // hidden.
    visible(ui.img_cur, lot.nCurPrice > 0);
    ui.lbl_add.text = String(goods.sk_add_price);
    ui.lbl_init.text = String(goods.sk_init_price);
    // The special text is for a bid that turned into a buy-out by its height. A buy-out that the
    // player chose himself gets the usual one.
    ui.lbl_desc0.text = strGet(this.mSendAuto && !this.mOpenAuto ? STEP_REACHES_BUY_OUT : YOU_PAY);
    ui.lbl_desc1.text = strGet(this.mSendAuto ? TO_BUY_OUT : TO_BID);
    ui.lbl_total.text = String(this.mCostNum);
  }

  protected OnTimer(): void {
    // A lot that is no longer held gives -1 second, which reads as ended.
    this.ui.lbl_time.text = timeLeftText(secondsLeftOf(AuctionMgr.Ins.GetGoodsInfo(this.mAuctionId)));
  }

  private OnBtnYes(): void {
    if (this.bidding.busy) return;
    const lot = AuctionMgr.Ins.GetGoodsInfo(this.mAuctionId);
    // The checks run in order: time, money, price. Too little money leaves the window open, while
    // the other two failures close it with a tip. The request carries no price, so the comparison
    // with the current one is what holds the player to the sum he saw: with 120 shown, a current
    // price of 110 still lets the bid go, and 120 or more stops it.
    if (!lot || secondsLeftOf(lot) < 0) this.conclude(TOO_LATE);
    else if (!CheckItemNum(Item.diamonds, this.mCostNum, true)) return;
    else if (this.mCostNum <= lot.nCurPrice) this.conclude(PRICE_HAS_RISEN);
    else {
      const request = MsgKVRE.CreateAuctionAddPriceReq(lot.idAuction, Number(this.mSendAuto), this.mAuctionType);
      this.bidding.send(request, (ok) => this.conclude(ok ? ACCEPTED : REFUSED, lot.idAuction));
    }
  }

  /** When the answer to a bid comes, the window may show another lot. */
  private conclude(tip: number, idAuction = this.mAuctionId): void {
    if (tip === ACCEPTED) successTip_strGet(tip);
    else errorTip_strGet(tip);
    // An answer for an earlier lot shows its tip but leaves the window open for the present one.
    if (idAuction === this.mAuctionId) this.SimpleClose();
  }
}

function timeLeftText(seconds: number): string {
  // The limits are exclusive. 3725 seconds give 1 hour and 2 minutes, while exactly 3600 go to the
  // next line as 60 minutes and 0 seconds; likewise 60 seconds are still shown as seconds.
  if (seconds > HOUR_S) return strFormat(HOURS_LEFT, Math.floor(seconds / HOUR_S), Math.floor((seconds % HOUR_S) / MINUTE_S));
  if (seconds > MINUTE_S) return strFormat(MINUTES_LEFT, Math.floor(seconds / MINUTE_S), seconds % MINUTE_S);
  return seconds > 0 ? strFormat(SECONDS_LEFT, seconds) : strGet(ENDED);
}

registerWindow('WndAuctionConfirm', WndAuctionConfirm, parts, DIALOG);
