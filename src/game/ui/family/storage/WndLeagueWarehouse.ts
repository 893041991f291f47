/*
 * Shows the goods of the league depot as a list of offers and sends the request to take one. Each
 * refresh rebuilds the offers from ZXLeagueMgr: the list of types already taken decides whether an
 * offer is free, priced or closed, and each offer carries a callback that leads to `take`. The
 * window holds no copy of the depot data, so its three events all run the same full refresh.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_league_depot_price } from '#game/data/tables/s_league_depot_price';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { openRules, openWaysTo } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { WndLeagueWarehouseRecord } from '../records/WndLeagueWarehouseRecord';
import { type StoredGoods, WndFamilyStorageGoods_tbl } from './WndFamilyStorageGoods_tbl';

const RULES = 10000214;
const TAKE_FREE = 310000512;
const TAKE_PAID = 310000519;
const TAKEN = 500000058;

const parts = { list: rows(WndFamilyStorageGoods_tbl), g_none: Group, price_num: Label, btnAdd: Button, btnLog: Button, btnRule: Button };

/** The family's warehouse: one piece of each kind a day, the first of them free. */
export class WndLeagueWarehouse extends UIBase<typeof parts> {
  static get Ins(): WndLeagueWarehouse {
    return singleton(this);
  }

  /**
   * Tied to the event for a changed list of taken goods, which also refreshes the offers.
   */
  private readonly taking = new RequestGuard(Evt.leagueDepotTakenChanged);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndLeagueWarehouse);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLog, () => WndLeagueWarehouseRecord.Ins.Open());
    this.tap(ui.btnAdd, () => openWaysTo(Item.voucher));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    for (const event of [Evt.leagueDepotChanged, Evt.leagueDepotTakenChanged, Evt.leagueDepotOtherChanged])
      this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Sorted into a new array, so the manager's own list keeps its order. The highest item type
    // comes first: 5, 9, 7 is shown as 9, 7, 5.
    const offers = ZXLeagueMgr.Ins.DepotList.toSorted((a, b) => b.itemType - a.itemType).map((goods) => this.offerOf(goods));
    fillList(ui.list, offers);
    visible(ui.g_none, !offers.length);
    ui.price_num.text = String(amountHeld(Item.voucher));
  }

  /** Goods without a price can be taken only as the free piece of the day. */
  private offerOf(goods: ItemBase): StoredGoods {
    // Holds item types. While it is empty, every offer is free. Once it is [7], type 7 is closed
    // and the other types are open only if the table has a price for them.
    const taken = ZXLeagueMgr.Ins.DepotRechange;
    const price = s_league_depot_price.Ins.Query(goods.itemType)?.sk_arrItem;
    const isFree = !taken.length;
    return {
      goods,
      price: price ?? [],
      isFree,
      canTake: isFree || (!!price && !taken.includes(goods.itemType)),
      label: strGet(isFree ? TAKE_FREE : TAKE_PAID),
      // The price is fixed when the offer is built, so a row keeps its old price until the next
      // refresh.
      take: () => this.take(goods.itemType, isFree ? [] : (price ?? [])),
    };
  }

  private take(itemType: number, price: readonly ItemBase[]): void {
    // Asked again at the tap, because the list may have grown since the row was drawn.
    const isTaken = () => ZXLeagueMgr.Ins.DepotRechange.includes(itemType);
    // This check comes before the price, so goods already taken get their own tip whatever the
    // player holds.
    if (isTaken()) errorTip_strGet(TAKEN);
    else if (CheckItemArr(price, true)) this.taking.send(MsgVD.CreateQueryLeagueDepotReceive(itemType, 1));
  }
}

// The window takes the place of the page of boxes, under the tabs that both share.
registerWindow('WndLeagueWarehouse', WndLeagueWarehouse, parts, { uiZIndex: WND.WndLeagueBox });
