import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import type { RechargePage } from '../recharge/RechargePage';
import { VipBrowser, vipBrowserParts } from './VipBrowser';
import { highestShownLevel, levelOfClaimableGift, vipLevel } from './vipLadder';
import { showVipProgress } from './vipProgress';
import { WndRMB_tbl } from './WndRMB_tbl';

const VIP_GIFT_SHOP = 23;

const parts = { ...vipBrowserParts, list_gift: rows(WndRMB_tbl), btnShop: Button };

/** The VIP page of the recharge centre. It shows the levels with their gifts, and leads to the VIP shop. */
export class WndRmbSvip extends VipBrowser<typeof parts> implements RechargePage {
  static get Ins(): WndRmbSvip {
    return singleton(this);
  }

  OpenWnd(): void {
    this.mIntroVip = levelOfClaimableGift() ?? vipLevel();
    if (UIMgr.Ins.IsWndVisible(WND.WndRmbSvip)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndRmbSvip);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndRmbSvip);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnShop, () => this.OnBtnShop());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.shopGoodsEnded, this.PartUI_Shop);
  }

  override AskServer(): void {
    ZXShopMgr.Ins.CreateShopReq(VIP_GIFT_SHOP);
  }

  override OnUpdateUI(): void {
    this.PartUI_Progress();
    this.PartUI_Intro();
  }

  protected PartUI_Progress(): void {
    showVipProgress(this.ui, highestShownLevel());
  }

  protected override PartUI_Intro(): void {
    super.PartUI_Intro();
    this.PartUI_Shop();
  }

  protected showGiftItems(items: readonly ItemBase[]): void {
    this.ui.list_gift.dataProvider = new ArrayCollection([...items]);
  }

  private PartUI_Shop(): void {
    visible(this.ui.btnShop, FuncOpen(Func.vipShop) && canBuyGoodsOf(this.mIntroVip));
  }

  private OnBtnShop(): void {
    UIMgr.Ins.CloseWindow(WND.WndRmbMain);
    this.CloseWnd();
    getWnd('WndActMain').OpenForAct(LocalAct.vipGiftShop);
  }
}

function canBuyGoodsOf(level: number): boolean {
  const goods = ZXShopMgr.Ins.goodsOf(VIP_GIFT_SHOP).find(({ u8Unlock }) => u8Unlock === level);
  return !!goods?.hasBuysLeft && !ZXShopMgr.Ins.GetLockInfo(goods.unlockType, goods.u8Unlock).bLock;
}

registerWindow('WndRmbSvip', WndRmbSvip, parts);
