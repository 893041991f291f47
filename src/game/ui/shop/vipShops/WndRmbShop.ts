/*
 * Runs the window of the VIP shop, whose two tabs share one list. The chosen tab decides which
 * offers `PartUI_List` builds, what the countdown measures and which button is selected. Shop,
 * activity and VIP level events lead back to `OnUpdateUI`, which redraws all of it, while a timer
 * renews only the countdown each second. The tab and the pack behind the countdown outlive a
 * redraw and are reset by `ReloginClearData`.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import type { ActInfo } from '#game/model/ActInfo';
import { ActItemID2ActID } from '#game/model/ActItem';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ShopType } from '../goods/ShopType';
import { ZXShopMgr } from '../goods/ZXShopMgr';
import type { RechargePage } from '../recharge/RechargePage';
import type { VipOffer } from './vipShopOffers';
import { byAvailability, FIRST_VIP_PACK, LAST_VIP_PACK, vipGoods, vipPacks } from './vipShopOffers';
import { WndRmbShop_tbl } from './WndRmbShop_tbl';

const GOODS = 0;
const PACKS = 1;

const parts = { list: rows(WndRmbShop_tbl), btnTab: each(ToggleButton, GOODS, PACKS), flag_shop: Image, left_time: Label };

/** The recharge centre's VIP shop: goods for diamonds on one tab, packs for money on the other. */
export class WndRmbShop extends UIBase<typeof parts> implements RechargePage {
  static get Ins(): WndRmbShop {
    return singleton(this);
  }

  private mTab = GOODS;
  /** The pack whose end the countdown shows. */
  private mAInfo?: ActInfo;
  /**
   * Stays the list's data provider for good; a redraw only replaces its `source`.
   */
  private readonly mList = new ArrayCollection<VipOffer>();
  private readonly subscriptions = new Subscriptions(this);

  OpenWnd(tab = GOODS): void {
    // Brings any number to one of the two tabs: -1 becomes 0 and 5 becomes 1. It is set before the
    // window opens, so that the first drawing already uses it.
    this.mTab = Math.min(Math.max(tab, GOODS), PACKS);
    UIMgr.Ins.OpenWindow(WND.WndRmbShop);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndRmbShop);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    this.AddObserver(Evt.shopGoodsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.activityChanged, this.OnActChanged);
    this.AddObserver(Evt.activityLineClaimed, this.OnLineClaimed);
    // A new list of shops clears the goods of all shops. It may arrive after the event of the new day.
    for (const event of [Evt.newDay, Evt.shopListEnded]) this.AddObserver(event, this.OnDayPass);
    // Keeps the mark on the shop up to date without rebuilding the list.
    this.subscriptions.onFlag(ShopFlag.Ins, this.OnFlag);
    // A new VIP level can change both the shop level, and so the offers listed, and the locks on
    // the rows.
    this.subscriptions.on(AttrObser, Attr.vipLevel, this.OnUpdateUI);
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override AskServer(): void {
    ZXShopMgr.Ins.CreateShopReq(ShopType.vip);
  }

  override OnUpdateUI(): void {
    this.SelTab();
    this.PartUI_List();
    // Comes after the list, because that may have chosen another pack to count down to. Without
    // this call, a change of tab would leave the old time standing until the next tick.
    this.OnTimer();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  ReloginClearData(): void {
    this.mAInfo = undefined;
    this.mTab = GOODS;
  }

  private SelTab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  private PartUI_List(): void {
    // The shop level decides what is listed, whereas a row compares `need` with the player's own
    // VIP level. An offer can therefore be listed and still be locked.
    const shopLevel = ZX_GLOBAL.GetSvipShopLev(ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0));
    const offers = this.mTab === GOODS ? vipGoods(shopLevel) : vipPacks(shopLevel);
    // Must be read before the sort below, which reorders `offers` in place: here the last entry is
    // still the last one that `vipPacks` returned. Goods have no pack, so on their tab, or with an
    // empty list, the former pack is kept.
    this.mAInfo = offers.at(-1)?.pack ?? this.mAInfo;
    this.mList.source = offers.sort(byAvailability);
    MoveListFocus(this.ui.list, 0, 0);
  }

  private get msLeft(): number {
    // Packs last until the end of the activity, goods until the next day. Without a known pack or
    // shop the time left is 0.
    if (this.mTab === PACKS) return this.mAInfo ? msUntil(this.mAInfo.endTime) : 0;
    return ZXShopMgr.Ins.GetShopByType(ShopType.vip) ? TimeSeviceGet.Ins.GetCurToNextDayTm() : 0;
  }

  private OnTimer(): void {
    // A pack that has already ended would give a negative time; it is shown as 0.
    this.ui.left_time.text = getTimeLeft2Str(Math.max(0, this.msLeft), true, true);
  }

  private OnFlag(): void {
    visible(this.ui.flag_shop, ShopFlag.Ins.GetFlag(ShopType.vip));
  }

  private OnActChanged({ data: actId = 0 }: Heard<'activityChanged'>): void {
    // Both ends of the range belong to it, so 2530 and 2549 redraw the window and 2550 does not.
    // An event without an id counts as 0 and is ignored.
    if (actId >= FIRST_VIP_PACK && actId <= LAST_VIP_PACK) this.OnUpdateUI();
  }

  private OnLineClaimed({ data: lineId }: Heard<'activityLineClaimed'>): void {
    // Claims are reported by line, so the line's id is first turned into that of its activity, and
    // then the same range applies.
    this.OnActChanged({ data: ActItemID2ActID(lineId) });
  }

  private OnDayPass(): void {
    MsgShop2.CreateShopReq(ShopType.vip).send();
  }

  private OnBtnTab(tab: number): void {
    // Compared before `mTab` is overwritten. A tap on the current tab builds no new list, but
    // still sets the buttons again, so that exactly this one remains selected.
    const isOther = tab !== this.mTab;
    this.mTab = tab;
    if (isOther) this.OnUpdateUI();
    else this.SelTab();
  }
}

registerWindow('WndRmbShop', WndRmbShop, parts);
