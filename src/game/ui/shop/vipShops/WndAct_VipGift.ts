import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgShop2 } from '#game/msg/MsgShop2';
import type { PageSpec } from '#game/ui/activity/frame/page/ActPage';
import { ActPage } from '#game/ui/activity/frame/page/ActPage';
import { registerActs } from '#game/ui/activity/frame/registry';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { LocalAct } from '#wire/LocalAct';
import { DAILY_SHOPS, ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import { nextVipGift, unsoldVipGifts } from './vipGifts';
import { WndAct_VipGift_tbl } from './WndAct_VipGift_tbl';

const parts = { list: rows(WndAct_VipGift_tbl) };

/** The page of VIP gifts in the activity hub. When everything is sold out, the page and the hub close. */
export class WndAct_VipGift extends ActPage<typeof parts> {
  static get Ins(): WndAct_VipGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_VipGift,
    act: LocalAct.vipGiftShop,
    redraw: { acts: 'any', events: [Evt.shopGoodsEnded, Evt.shopPurchaseDone, Evt.shopRefreshAnswered, Evt.bagRecordChanged] },
  };

  GetShowNum(): number {
    return unsoldVipGifts().length;
  }

  GetIsOneCanBuy(): boolean {
    return !!nextVipGift();
  }

  override OnInit(): void {
    this.AddObserver(Evt.shopGoodsChanged, this.PartUI_List);
    this.AddObserver(Evt.shopListEnded, this.AskServer);
    this.AddObserver(Evt.newDay, this.OnDayPass);
  }

  override AskServer(): void {
    ZXShopMgr.Ins.CreateShopReq(ShopType.vipGifts);
  }

  /** Closes the window if everything is sold out. Until the goods have arrived, that is unknown. */
  override OnUpdateUI(): void {
    this.PartUI_List();
    if (!ZXShopMgr.Ins.isLoaded(ShopType.vipGifts) || this.GetShowNum()) return;
    this.CloseWnd();
    getWnd('WndActMain').SimpleClose();
  }

  private PartUI_List(): void {
    fillList(this.ui.list, unsoldVipGifts());
    MoveListFocus(this.ui.list, 0, 0);
  }

  private OnDayPass(): void {
    for (const shopType of DAILY_SHOPS) MsgShop2.CreateShopReq(shopType).send();
  }
}

registerWindow('WndAct_VipGift', WndAct_VipGift, parts);
/** At midnight the shop is emptied, and its goods come after the new list of activities. The tab stays meanwhile. */
const isAwaited = () => !!ZXShopMgr.Ins.GetShopByType(ShopType.vipGifts) && !ZXShopMgr.Ins.isLoaded(ShopType.vipGifts);

registerActs([LocalAct.vipGiftShop], {
  page: 'WndAct_VipGift',
  hasTab: () => isAwaited() || WndAct_VipGift.Ins.GetShowNum() > 0,
  dot: () => WndAct_VipGift.Ins.GetIsOneCanBuy(),
});
