/*
 * Lets the player draw kata cards singly or in a batch, and shows how far the points go towards
 * the next box. A tap passes the checks in OnBtnLottery and goes out through the `drawing` of
 * ZXLotteryMgr, which other windows use too. The answer's rewards wait in `drawn` while an effect
 * plays, and are shown when it ends or when the window hides, whichever comes first.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgLottery } from '#game/msg/MsgLottery';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { KATA_DIALOG } from '../cards/display';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { boxesPaidBy, boxPoints, boxPrice, CARDS_A_DRAW, KATA_DRAW } from './boxPoints';
import { WndKataLotteryBox } from './WndKataLotteryBox';

const BOX_COUNT = 320000449;
const DRAW_FAILED = 800000004;
const PAUSE_MS = 2000;
/**
 * Makes the time since the last draw infinite, so the first draw passes the pause check whatever
 * GetTime counts from.
 */
const NEVER = Number.NEGATIVE_INFINITY;

const parts = {
  rect_ani: Group,
  btnLottery1: Button,
  cost_icon1: Image,
  cost_num1: Label,
  btnLottery10: Button,
  cost_icon10: Image,
  cost_num10: Label,
  g_box: Group,
  box_bar: ProgressBar,
  box_val: Label,
  g_box_num: Group,
  box_num: Label,
};

/** The draw of kata cards, which also earns the points for its box. */
export class WndKataLottery extends UIBase<typeof parts> {
  static get Ins(): WndKataLottery {
    return singleton(this);
  }

  /** When the last draw was requested. */
  private mTime = NEVER;
  /** The rewards of the last draw, until its effect has ended and they are shown. */
  private drawn: ItemBase[] = [];
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataLottery);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLottery1, () => this.OnBtnLottery(false));
    this.tap(this.ui.btnLottery10, () => this.OnBtnLottery(true));
    this.tap(this.ui.g_box, () => WndKataLotteryBox.Ins.Open());
  }

  override OnInit(): void {
    this.playIdle();
    // The points move the bar, and the number of claimed boxes decides the price, so a change of
    // either redraws the box part.
    for (const attribute of [Item.kataPoints, Attr.kataBoxesClaimed]) this.subscriptions.on(AttrObser, attribute, this.PartUI_Box);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const row = s_lottery.Ins.Query(KATA_DRAW);
    // Runs before the row is checked, because the box part does not depend on the lottery table.
    this.PartUI_Box();
    if (!row) return;
    ui.cost_icon1.source = ui.cost_icon10.source = IconInfoMgr.Ins.QueryItem(row.sk_cost_itemtype);
    ui.cost_num1.text = String(row.sk_cost_itemnum);
    ui.cost_num10.text = String(row.sk_multi_cost_itemnum);
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.rect_ani);
    // The effect has just been removed, so the rewards must not depend on its end to be shown.
    this.showDrawn();
  }

  /**
   * Drops the pause and the waiting rewards, so that neither carries over into the next login.
   */
  ReloginClearData(): void {
    this.mTime = NEVER;
    this.drawn = [];
  }

  private PartUI_Box(): void {
    const { ui } = this;
    const [points, price] = [boxPoints(), boxPrice()];
    // Each box may have its own price, so a division would not do. With prices of 100, 200 and
    // 300, 350 points pay for two boxes and leave 50.
    const boxes = boxesPaidBy(points, boxPrice);
    // A price of 0 means there is no further box: the bar is full and the division by zero is
    // avoided. Otherwise 45 points at a price of 120 give 37.
    ui.box_bar.value = price > 0 ? Math.floor((100 * points) / price) : 100;
    ui.box_val.text = price > 0 ? `${points}/${price}` : String(points);
    ui.box_num.text = strFormat(BOX_COUNT, boxes);
    visible(ui.g_box_num, boxes > 0);
  }

  private OnBtnLottery(multi: boolean): void {
    const row = s_lottery.Ins.Query(KATA_DRAW);
    // A tap within two seconds of the last request that was sent is ignored without a message.
    if (!row || GetTime() - this.mTime < PAUSE_MS) return;
    const [price, draws] = multi ? [row.sk_multi_cost_itemnum, row.sk_multi_num] : [row.sk_cost_itemnum, 1];
    // The cost is checked first, and room only if the cost is met. Every draw brings three cards,
    // so a batch of ten needs 30 free positions.
    if (!MainCommon.CheckItemNum(row.sk_cost_itemtype, price, true) || !ZXKataMgr.Ins.hasRoomFor(CARDS_A_DRAW * draws)) return;
    const request = MsgLottery.CreatePickCard(KATA_DRAW, multi, false, false);
    // The pause starts only if the request was accepted. After a refusal the player may tap again
    // at once.
    if (ZXLotteryMgr.Ins.drawing.send(request, (kind) => this.OnRetLottery(kind))) this.mTime = GetTime();
  }

  /** If the window has been closed meanwhile, the rewards are shown at once. */
  private OnRetLottery(kind: number): void {
    if (!kind) {
      errorTip_strGet(DRAW_FAILED);
      return;
    }
    // Appended, not assigned, so the rewards of an earlier draw that are still waiting for their
    // effect are kept.
    this.drawn.push(...ZXLotteryMgr.Ins.GetLInfoList().map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum)));
    const reveal = () => {
      this.playIdle();
      this.showDrawn();
    };
    if (this.mIsShow) playOnce(this.ui.rect_ani, 'ktck', { action: 'ani2', onEnd: reveal });
    else this.showDrawn();
  }

  private playIdle(): void {
    UIEffect.AddEffectFront(this.ui.rect_ani, tmpEft.get().SetEft('ktck').SetAction('ani1'));
  }

  private showDrawn(): void {
    // `splice(0)` hands over all the rewards and empties the list in one step. Both the end of the
    // effect and the closing of the window call this, and whichever comes second finds nothing to
    // show.
    if (this.drawn.length) getWnd('WndFlyGetItem2').AddItem(this.drawn.splice(0));
  }
}

registerWindow('WndKataLottery', WndKataLottery, parts, KATA_DIALOG);
