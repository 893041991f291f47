/*
 * Gives an activity's shop its currency display, its banner and its paid refresh. The shop type,
 * the currency, the banner and the refresh cost all follow from the one entry of `shops` that
 * mData picks by the current activity, while the base class asks for the goods and fills the list.
 * A refresh goes from the tap through the cost check to the request guard, and a good answer
 * redraws the page.
 */
import { optional, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openWaysTo } from '#game/ui/common/openTips';
import { refreshCostOf, showPrice } from '#game/ui/shop/goods/prices';
import { RefreshKind } from '#game/ui/shop/goods/ShopType';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import { showHeld } from '../draws/holdings';
import { ActShopPage } from './ActShopPage';
import { WndAct_LoopShop_tbl } from './shopRows';

export interface BannerShopData {
  readonly actID: number;
  readonly shopType: number;
  /** The shop's currency. */
  readonly itemType: number;
  readonly banner?: string;
}

const parts = {
  list: rows(WndAct_LoopShop_tbl),
  my_item_icon: Image,
  my_item_num: Label,
  btnAdd: Button,
  btnRefresh: optional(Button),
  banner: optional(Image),
};

/**
 * An activity's shop with one currency, and a paid refresh where one is configured. Its skin is a `t:ActShop`. A page gives its
 * `shops` and a `spec` whose `act` is `listedActs(actsOf(shops))`.
 */
export abstract class BannerShop extends ActShopPage<typeof parts> {
  protected abstract readonly shops: readonly BannerShopData[];
  /**
   * Stays busy from the sending of a refresh until its answer comes or the time limit for answers
   * has passed, so a lost answer does not block the button for good.
   */
  private readonly refreshing = new RequestGuard(Evt.shopRefreshAnswered);

  /** Whether a refresh is under way. */
  get mWaitMsg(): boolean {
    return this.refreshing.busy;
  }

  /**
   * Falls back to the first entry when none has the current activity's id. The getters below read
   * its fields without a check, so `shops` must not be empty.
   */
  protected get mData(): BannerShopData {
    return this.shops.find(({ actID }) => actID === this.mActID) ?? this.shops[0];
  }

  protected get shopType(): number {
    return this.mData.shopType;
  }

  protected override get currencies(): readonly number[] {
    return [this.mData.itemType];
  }

  protected get list(): DataGroup {
    return this.ui.list;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAdd, () => openWaysTo(this.mData.itemType));
    this.tap(this.ui.btnRefresh, () => this.OnBtnRefresh());
  }

  override OnInit(): void {
    // The base class reads `currencies` here, so the amount is watched for the currency of the
    // shop that is current at this moment.
    super.OnInit();
    const { btnRefresh, banner } = this.ui;
    const cost = refreshCostOf(this.shopType);
    // A shop type without a refresh cost hides the button. The skin may also lack the button or
    // the banner, hence the checks below.
    visible(btnRefresh, !!cost);
    if (btnRefresh && cost) showPrice(btnRefresh, cost.num, cost.item);
    if (banner) banner.source = this.mData.banner;
  }

  protected override PartUI_MyNum(): void {
    showHeld(this.ui.my_item_icon, this.ui.my_item_num, this.mData.itemType);
  }

  private OnBtnRefresh(): void {
    const cost = refreshCostOf(this.shopType);
    // The waiting check comes first, so a second tap during a refresh ends before the cost is
    // checked at all.
    if (this.mWaitMsg || !cost || !CheckItemNum(cost.item, cost.num, true)) return;
    this.refreshing.send(MsgShop2.CreateRefreshShopReq(this.shopType, RefreshKind.paid), (result) => this.OnRetRefresh(result));
  }

  /**
   * A result of 0 leaves the page as it is.
   */
  private OnRetRefresh(result: number): void {
    if (result) this.redraw();
  }
}

export const actsOf = (shops: readonly { readonly actID: number }[]): number[] => shops.map(({ actID }) => actID);

registerView('BannerShop', BannerShop, parts);
