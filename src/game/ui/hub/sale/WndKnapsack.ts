import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';

const parts = { Content2: Label, img_cost: Image, lbl_cost: Label, Btn_Yes1: Button, Btn_No0: Button };

/** Something whose price rises with each purchase. */
export interface Purchase {
  readonly content: string;
  readonly costItem: number;
  readonly costNum: number;
  /** The kind of purchase. For a kind that the window does not know, `cbFunc` has to buy it, and returns whether it has asked. */
  readonly sacType?: number;
  readonly cbFunc?: () => boolean;
  readonly cbObj?: unknown;
}

const PLACES: readonly (number | undefined)[] = [BuyType.heroPlaces, BuyType.equipmentPlaces, BuyType.eudemonPlaces];

/** Asks the player before he buys more places in a bag, or anything similar. */
export class WndKnapsack extends UIBase<typeof parts> {
  static get Ins(): WndKnapsack {
    return singleton(this);
  }

  private mPurchase?: Purchase;
  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered);

  /** Does nothing until the server has answered the last purchase, because the new price is not known before. */
  Open(purchase: Purchase): void {
    if (this.buying.busy) return;
    this.mPurchase = purchase;
    UIMgr.Ins.OpenWindow(WND.WndKnapsack);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_Yes1, () => this.OnBtnYes());
    this.tap(this.ui.Btn_No0, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui, mPurchase } = this;
    if (!mPurchase) return;
    ui.Content2.textFlow = strHtmlParse(mPurchase.content);
    ui.img_cost.source = IconInfoMgr.Ins.QueryItem(mPurchase.costItem);
    ui.lbl_cost.text = String(mPurchase.costNum);
  }

  private OnBtnYes(): void {
    const { mPurchase: purchase } = this;
    if (!purchase || !MainCommon.CheckItemNum(purchase.costItem, purchase.costNum, true) || this.buy(purchase)) this.SimpleClose();
  }

  override OnHideWindow(): void {
    if (!this.mPurchase) return;
    this.mPurchase = undefined;
    releaseSpendingTips();
  }

  /** Returns whether the request was sent. */
  private buy({ sacType, costItem, cbFunc, cbObj }: Purchase): boolean | undefined {
    if (sacType === BuyType.crystalSlot) return this.buying.send(MsgCard2.CreateSacrifice(sacType, 1, costItem === Item.diamonds ? 0 : 1));
    if (sacType && PLACES.includes(sacType)) return this.buying.send(MsgCard2.CreateSacrifice(sacType));
    return cbFunc?.call(cbObj);
  }
}

registerWindow('WndKnapsack', WndKnapsack, parts, DIALOG);
