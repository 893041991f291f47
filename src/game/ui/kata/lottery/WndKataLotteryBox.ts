/*
 * Lets the player choose one reward and pay for it with kata points. A tap on a row calls SetSel,
 * which stores the group index and refreshes the list; the rows read the choice back through
 * GetSel. The claim button checks privilege, points, choice and room in that order before it sends
 * the chosen index.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { KATA_DIALOG } from '../cards/display';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { BOX_PRIVILEGE, boxPoints, boxPrice } from './boxPoints';
import { WndKataLotteryBoxTbl } from './WndKataLotteryBoxTbl';

const PRICE = 320000451;
const OWN_POINTS = 320000452;
const NEEDS_VIP = 320000453;
const CHOOSE_FIRST = 320000454;
/**
 * Must differ from every group index in the gift, since a row that matches the choice shows itself
 * as selected.
 */
const NOTHING_CHOSEN = -1;

const parts = { list: rows(WndKataLotteryBoxTbl), cost_desc: Label, my_point: Label, need_vip: Label, btnGet: Button, flag: Image };

const mayClaim = (): boolean => !!s_vip2.Ins.QueryVipNum(BOX_PRIVILEGE);

/** Names the VIP level from which boxes can be claimed. Empty if the player may claim already, or if no level allows it. */
function vipHint(): string {
  const granting = mayClaim() ? undefined : s_vip2.Ins.QueryNextAdd(BOX_PRIVILEGE);
  return granting ? strFormat(NEEDS_VIP, granting.vipLev) : '';
}

/** The box of the kata draw: its points buy one reward of the player's choice. */
export class WndKataLotteryBox extends UIBase<typeof parts> {
  static get Ins(): WndKataLotteryBox {
    return singleton(this);
  }

  /** The group index of the chosen reward. */
  private mSel = NOTHING_CHOSEN;
  private readonly mList = new ArrayCollection<ItemBase>();
  private readonly claiming = new RequestGuard(Evt.kataBoxAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataLotteryBox);
  }

  GetSel(): number {
    return this.mSel;
  }

  SetSel(groupIndex: number): void {
    this.mSel = groupIndex;
    // The choice is not part of the rewards' data, so the rows have to be told. All are refreshed
    // because the former choice must be cleared as well as the new one marked.
    this.mList.allUpdated();
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    // The answer to an earlier opening may take points, too.
    this.AddObserver(Evt.kataBoxAnswered, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const [points, price] = [boxPoints(), boxPrice()];
    ui.cost_desc.text = strFormat(PRICE, price);
    ui.my_point.text = strFormat(OWN_POINTS, points);
    ui.need_vip.text = vipHint();
    // At a price of 0 there is no box to buy, yet any number of points would satisfy the
    // comparison, so the price is checked too.
    visible(ui.flag, price > 0 && points >= price);
    // The list gets its own array, so that emptying it in OnHideWindow cannot empty the one the
    // gift table returned.
    this.mList.source = [...s_gift.Ins.Query(ZX_GLOBAL.KATA_LOTTERY_BOX_GIFT)];
  }

  override OnHideWindow(): void {
    // The instance outlives the window, so without this the old choice would still be selected at
    // the next opening.
    this.mSel = NOTHING_CHOSEN;
    this.mList.removeAll();
  }

  private OnBtnGet(): void {
    if (!mayClaim()) {
      // The hint is empty when no VIP level grants the privilege; the tap then ends without a tip.
      if (vipHint()) errorTip_str(vipHint());
      return;
    }
    // The price is read again at the tap, because it depends on how many boxes have been claimed
    // by now.
    if (!MainCommon.CheckItemNum(Item.kataPoints, boxPrice(), true)) return;
    // No tip is needed here for a full bag, as hasRoomFor shows one itself.
    if (this.mSel === NOTHING_CHOSEN) errorTip_strGet(CHOOSE_FIRST);
    else if (ZXKataMgr.Ins.hasRoomFor(1)) this.claiming.send(MsgVD.CreateKataLotteryLotteryBox(this.mSel), this.thenClose());
  }
}

registerWindow('WndKataLotteryBox', WndKataLotteryBox, parts, KATA_DIALOG);
