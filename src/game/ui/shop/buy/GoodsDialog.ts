import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { CheckItemArr, CheckItemNum } from '#game/ui/common/main/spending';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopTill } from '../goods/ShopTill';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { CountStepper } from './CountStepper';

const HAS_CHANGED = 10100060;
const LIMIT_REACHED = 320000399;
const NOT_ENOUGH_OF = 600000164;

const parts = {
  g_cost: each(Group, 0, 3),
  cost_icon: each(Image, 0, 3),
  cost_num: each(Label, 0, 3),
  count: Label,
  btnDec10: Button,
  btnDec1: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  btnYes: Button,
};

/** Asks how many of an article the player wants, and buys them. Subclasses show the article. */
export abstract class GoodsDialog<P extends Parts = NoParts> extends UIBase<P> {
  protected mGoods?: S_SHOP_ITEM;
  private mShopType = 0;
  private readonly stepper = new CountStepper(
    () => this.PartUI_Cost(),
    (step) => this.tellWhyNoMore(step),
  );

  override get ui(): Ui<P> & Ui<typeof parts> {
    return super.ui as Ui<P> & Ui<typeof parts>;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.stepper.bind(this, [ui.btnDec10, ui.btnDec1, ui.btnAdd1, ui.btnAdd10]);
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    this.AddObserver(Evt.shopGoodsEnded, this.OnGoodsArrived);
  }

  override OnUpdateUI(): void {
    if (!this.mGoods) return;
    this.showGoods(this.mGoods);
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    this.mGoods = undefined;
  }

  protected abstract showGoods(goods: S_SHOP_ITEM): void;

  protected openOn(window: number, shopType: number, goods: S_SHOP_ITEM): void {
    this.mShopType = shopType;
    this.mGoods = goods;
    this.stepper.reset(1, { most: () => Math.min(this.mMaxBuyLimit, this.mMaxBuyPrice), ignoresUndershoot: true });
    UIMgr.Ins.OpenWindow(window);
  }

  /** The shop may get new stock while the player chooses. The server no longer sells the old one. */
  private OnGoodsArrived({ data: shopType }: Heard<'shopGoodsEnded'>): void {
    const { mGoods } = this;
    if (!mGoods || shopType !== this.mShopType) return;
    const goods = ZXShopMgr.Ins.GetShopItem(shopType, mGoods.goodsID);
    if (goods?.idItemType === mGoods.idItemType) {
      this.mGoods = goods;
      this.OnUpdateUI();
    } else {
      errorTip_strGet(HAS_CHANGED);
      this.SimpleClose();
    }
  }

  /** How many the article's limit still allows. */
  private get mMaxBuyLimit(): number {
    const { maxBuyNum = 0, hasBuyNum = 0 } = this.mGoods ?? {};
    return maxBuyNum > 0 ? maxBuyNum - hasBuyNum : Number.MAX_SAFE_INTEGER;
  }

  private get mCount(): number {
    return this.stepper.count;
  }

  /** How many the player can pay for. */
  private get mMaxBuyPrice(): number {
    const payable = this.costOf(1).map(({ itemType, itemNum }) => Math.floor(amountHeld(itemType) / itemNum));
    return Math.min(Number.MAX_SAFE_INTEGER, ...payable);
  }

  private costOf(count: number): ItemBase[] {
    return this.mGoods?.Price.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum * count)) ?? [];
  }

  private PartUI_Cost(): void {
    const { ui } = this;
    const cost = this.costOf(this.mCount);
    ui.count.text = String(this.mCount);
    for (const [i, group] of ui.g_cost.entries()) visible(group, i < cost.length);
    for (const [i, { itemType, itemNum }] of cost.entries()) {
      ui.cost_icon[i].source = IconInfoMgr.Ins.QueryItem(itemType);
      ui.cost_num[i].text = String(itemNum);
    }
  }

  private tellWhyNoMore(step: number): void {
    const lacking = this.costOf(this.mCount + step).find(({ itemType, itemNum }) => !CheckItemNum(itemType, itemNum));
    if (this.mCount >= this.mMaxBuyLimit) errorTip_strGet(LIMIT_REACHED);
    else if (lacking) errorTip_strFormat(NOT_ENOUGH_OF, s_item_type.Ins.QueryName(lacking.itemType));
  }

  private OnBtnYes(): void {
    const { mGoods, mCount } = this;
    if (mGoods && CheckItemArr(this.costOf(mCount), true) && ShopTill.Ins.buy(this.mShopType, mGoods, mCount)) this.SimpleClose();
  }
}

registerView('GoodsDialog', GoodsDialog, parts);
