/*
 * Shows one surprise offer with its goods, price, purchases left and remaining time, and sells it
 * after a confirmation. `OpenWnd` stores the offer in `mInfo`, from which the getters `row`,
 * `left` and `isOver` work out the rest at each call. When the offers change, `OnUpdateUI` fetches
 * the offer afresh from `SurprisedGiftMgr` and redraws. The countdown reads the same `mInfo` and
 * redraws the button when time is up.
 */
import { strGet, strHtmlFormat, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_surprised_gift, type s_surprised_gift_item } from '#game/data/tables/s_surprised_gift';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { SurprisedGiftMgr } from '#game/ui/shop/packs/SurprisedGiftMgr';
import type { UserSurprisedGiftInfo } from '#game/ui/shop/packs/UserSurprisedGiftInfo';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { Countdown } from '../frame/page/Countdown';
import { tellOver } from '../frame/page/ending';
import { goodsParts, showGoods } from '../frame/page/offers';

const BUYS_LEFT = 420000092;
const REALLY_BUY = 420000093;
const OVER = 30000073;

const parts = { ...goodsParts, mail_title: Label, leftBuyNum: Label, btnBuy: Button };

/** One surprise offer, which is sold for diamonds. It is shown under the tabs of `WndActSurprisedGiftMain`. */
export class WndActSurprisedGift extends UIBase<typeof parts> {
  static get Ins(): WndActSurprisedGift {
    return singleton(this);
  }

  private mInfo?: UserSurprisedGiftInfo;
  private readonly buying = new RequestGuard(Evt.surpriseGiftChanged);
  private readonly countdown = new Countdown(this, {
    // `nEndTime` is in seconds and the clock in milliseconds. Without an offer the result is
    // undefined.
    to: () => this.mInfo && this.mInfo.nEndTime * SECOND_MS - TimeSeviceGet.Ins.now,
    form: (left) => getTimeLeft2Str(left, true, false, true),
    label: 'lbl_time',
    onEnd: () => this.PartUI_Btn(),
  });

  /**
   * The offer must be set before the window opens, because drawing and countdown both start from
   * it.
   */
  OpenWnd(offer: UserSurprisedGiftInfo): void {
    this.mInfo = offer;
    UIMgr.Ins.OpenWindow(WND.WndActSurprisedGift);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndActSurprisedGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnInit(): void {
    for (const event of [Evt.surpriseGiftsArrived, Evt.surpriseGiftChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.countdown.start();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Looks the offer up again by its own id, so that `nBuyAmount` is current. If nothing is
    // found, `row` is undefined too: the drawing stops here and a tap on the button has no effect.
    this.mInfo &&= SurprisedGiftMgr.Ins.GetByGiftId(this.mInfo.idGift);
    const { row, left } = this;
    if (!row) return;
    showGoods(ui, s_gift.Ins.Query(row.sk_package), true);
    this.PartUI_Btn();
    ui.mail_title.text = row.sk_name;
    ui.leftBuyNum.textFlow = strHtmlFormateParse(BUYS_LEFT, left);
    // Brings the time label in line with the offer just drawn.
    this.countdown.tick();
  }

  override OnHideWindow(): void {
    this.mInfo = undefined;
    this.countdown.stop();
  }

  /**
   * `OpenWnd` has already stored the offer by then, so it is dropped here as it is on hiding.
   */
  override OnNeverShown(): void {
    this.mInfo = undefined;
  }

  private get row() {
    // `nGiftId` names the row of the table, whereas `idGift` names the player's own offer.
    return this.mInfo && s_surprised_gift.Ins.Query(this.mInfo.nGiftId);
  }

  /**
   * With a limit of 3 and 1 bought, 2 are left. Without a row the limit counts as 0, so nothing
   * can be bought.
   */
  private get left(): number {
    return (this.row?.sk_limit_num ?? 0) - (this.mInfo?.nBuyAmount ?? 0);
  }

  /**
   * Without an offer the end counts as 0, so it is over.
   */
  private get isOver(): boolean {
    return TimeSeviceGet.Ins.now > (this.mInfo?.nEndTime ?? 0) * SECOND_MS;
  }

  /**
   * An offer that is over loses its icon and shows a text in place of the price. One that is sold
   * out keeps the price and only turns gray.
   */
  private PartUI_Btn(): void {
    const { btnBuy } = this.ui;
    btnBuy.icon = this.isOver ? '' : IconInfoMgr.Ins.QueryItem(Item.diamonds);
    btnBuy.label = this.isOver ? strGet(OVER) : String(this.row?.sk_price ?? '');
    setComponentGray(btnBuy, this.isOver || this.left <= 0);
  }

  /**
   * Does not rely on the gray look of the button but checks everything again. A sold-out offer is
   * passed over in silence, an ended one is reported, and the diamonds are checked last.
   */
  private OnBtnBuy(): void {
    const { mInfo: offer, row } = this;
    if (!offer || !row || this.left <= 0) return;
    if (this.isOver) tellOver();
    else if (CheckItemNum(Item.diamonds, row.sk_price, true)) this.ask(offer, row);
  }

  /**
   * The id is taken when the question is put, so a yes buys the offer that was asked about, even
   * if the window has moved on to another one.
   */
  private ask({ idGift }: UserSurprisedGiftInfo, row: s_surprised_gift_item): void {
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetCostWarn(true)
      .SetCheckType(ConfirmKey.surprisedGift)
      .SetContent(strHtmlFormat(REALLY_BUY, row.sk_price, row.sk_name))
      .SetCbFunc(() => this.buying.send(MsgT7VQ2.CreateUserRecvSurprisedGiftReq(idGift)))
      .OpenWnd();
  }
}

registerWindow('WndActSurprisedGift', WndActSurprisedGift, parts);
