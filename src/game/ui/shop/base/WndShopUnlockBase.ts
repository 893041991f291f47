import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { MoveListFocus } from '#core/ui/listFocus';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { optional, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { s_shop_unlock_show_item } from '#game/data/tables/s_shop_unlock_show';
import { s_shop_unlock_show } from '#game/data/tables/s_shop_unlock_show';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { ShopWindow } from './ShopWindow';
import type { ShopPlace } from './shelves';
import { shelvesOf } from './shelves';
import { showShopkeeper } from './shopkeeper';
import { WndShopUnlockBase_tbl } from './WndShopUnlockBase_tbl';

const BRINGS_GOODS = 320000668;
const BRINGS_PLACES = 320000669;
const AND = 320000670;

const parts = {
  DataList: rows(WndShopUnlockBase_tbl),
  ani: Group,
  desc: Label,
  btnNextShow: Button,
  btnTip: Button,
  btnRule: Group,
  gGuildShop: optional(Group),
  leftNum: optional(Label),
  gPKShop: optional(Group),
  g_time: optional(Group),
};

/** Text ids about the next step in which places open. */
export interface UnlockPreview {
  /** The text that contains the guild level or the map that is needed. */
  readonly next: number;
  readonly allOpen: number;
  /** The map type on which the steps depend. Undefined if they depend on the guild's level. */
  readonly mapType?: number;
}

/** A shop whose places open step by step with the player's progress, and whose goods change at set times. */
export abstract class WndShopUnlockBase<P extends Parts = NoParts> extends ShopWindow<P> {
  protected abstract readonly mShopType: number;
  protected abstract readonly preview: UnlockPreview;
  protected override mShowTime = true;
  private readonly mGoodsList = new ArrayCollection<readonly ShopPlace[]>();
  /** The milliseconds until the next goods, as they were one tick ago; 0 before the first tick. */
  private mLastLeftTime = 0;

  override get ui(): Ui<P> & Ui<typeof parts> {
    return super.ui as Ui<P> & Ui<typeof parts>;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTip, () => this.OnBtnRule());
    this.tap(this.ui.btnNextShow, () => this.OnBtnNextShow());
  }

  override OnInit(): void {
    this.InitItemRender();
    super.OnInit();
    this.AddObserver(Evt.shopPurchaseDone, this.CheckPartUI_list);
    this.PartUI_Init();
    if (this.mShowTime) this.startTimer();
  }

  override OnUpdateUI(): void {
    const { desc, btnNextShow } = this.ui;
    const step = s_shop_unlock_show.Ins.QueryShop(this.mShopType).find(({ bOpen }) => !bOpen);
    desc.textFlow = strHtmlParse(step ? previewText(step, this.preview) : strGet(this.preview.allOpen));
    visible(btnNextShow, !!step);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mGoodsList.removeAll();
  }

  ReloginClearData(): void {
    this.mLastLeftTime = 0;
  }

  /** A subclass with other rows declares `DataList` with them. */
  protected InitItemRender(): void {
    this.ui.DataList.dataProvider = this.mGoodsList;
  }

  protected PartUI_Init(): void {
    const { ui } = this;
    visible(ui.btnRule, this.mRuleStrID > 0);
    for (const part of [ui.gGuildShop, ui.leftNum, ui.gPKShop, ui.g_time]) visible(part, false);
    showShopkeeper(ui.ani);
    MoveListFocus(ui.DataList, 0, 0);
  }

  protected PartUI_List(): void {
    const shop = ZXShopMgr.Ins.GetShopByType(this.mShopType);
    if (shop) this.mGoodsList.replaceAll(shelvesOf(shop.GetAllShopItem(), s_shop_unlock_show.Ins.QueryShop(this.mShopType)));
  }

  protected QueryShop(): void {
    if (!this.mReqingShops.has(this.mShopType)) this.request(this.mShopType);
  }

  /** Shows the time until the next goods. If it is longer than one tick ago, there are new goods, and they are requested. */
  protected countDown(label: Label, leftMs: number): void {
    if (this.mLastLeftTime && this.mLastLeftTime < leftMs) this.QueryShop();
    this.mLastLeftTime = leftMs;
    label.text = getTimeLeft2Str(leftMs);
  }

  private OnBtnNextShow(): void {
    getWnd('WndShopUnlockNext').Open(this.mShopType);
  }
}

function previewText({ sk_param_val, sk_gift, sk_addnum }: s_shop_unlock_show_item, { next, mapType }: UnlockPreview): string {
  const rewards = [sk_gift && strGet(BRINGS_GOODS), sk_addnum && strFormat(BRINGS_PLACES, sk_addnum)].filter(Boolean);
  return strFormat(next, mapType === undefined ? sk_param_val : s_sgmap.Ins.numberOf(sk_param_val, mapType)) + rewards.join(strGet(AND));
}

registerView('WndShopUnlockBase', WndShopUnlockBase, parts);
