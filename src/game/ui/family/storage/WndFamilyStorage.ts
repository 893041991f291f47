/*
 * Lists the goods in the guild's storage and lets the player exchange for them. The server's
 * answer arrives as guildStorageArrived, which redraws the list from GuildStorageMgr. offerOf
 * joins each item with its price and a take callback, and the row calls that back into exchange,
 * where the limits and the cost are checked before a request is sent.
 */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_guild_depot_price } from '#game/data/tables/s_guild_depot_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { GuildStorageMgr } from '#game/ui/guild/storage/GuildStorageMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { WndFamilyStorageRecord } from '../records/WndFamilyStorageRecord';
import { type StoredGoods, WndFamilyStorageGoods_tbl } from './WndFamilyStorageGoods_tbl';

const NO_GUILD = 10000383;
const DAILY_LIMIT = 500000502;
const EXCHANGED_TODAY = 500000503;

const parts = { list: rows(WndFamilyStorageGoods_tbl), empty: Group, btnLog: Button };

/** The storage of the player's guild: a few exchanges a day, a piece each. */
export class WndFamilyStorage extends UIBase<typeof parts> {
  static get Ins(): WndFamilyStorage {
    return singleton(this);
  }

  /**
   * Exchanges go out through this guard, which is tied to the same event that redraws the list.
   */
  private readonly exchanging = new RequestGuard(Evt.guildStorageArrived);

  Open(): void {
    // Comes before the flag is set, so a player without a guild gets the tip and leaves the flag
    // untouched.
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      errorTip_strGet(NO_GUILD);
      return;
    }
    GuildFlag.Ins.SetFlagStorageOnce();
    UIMgr.Ins.OpenWindow(WND.WndFamilyStorage);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLog, () => WndFamilyStorageRecord.Ins.Open());
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildStorageArrived, this.OnUpdateUI);
    closeWithGuild(this);
  }

  override AskServer(): void {
    MsgGuild.CreateMSGMSGGUILD2_DEPOT_QUERY_REQ().send();
    // The log is requested here as well, although this window does not list it. The record window
    // sends its own request when it asks the server.
    MsgGuild.CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ().send();
  }

  override OnUpdateUI(): void {
    const offers = GuildStorageMgr.Ins.GetItemList().map((goods) => this.offerOf(goods));
    fillList(this.ui.list, offers);
    visible(this.ui.empty, !offers.length);
  }

  private offerOf(goods: ItemBase): StoredGoods {
    // Goods without a price row get an empty price, for which the row hides both of its cost
    // groups.
    const price = s_guild_depot_price.Ins.Query(goods.itemType)?.sk_arrItem ?? [];
    // Covers only stock and a repeat of the same item. The daily limit and the cost are left to
    // exchange, so there the player can tap and be told the reason.
    const canTake = goods.itemNum > 0 && !GuildStorageMgr.Ins.CheckExchanged(goods.itemType);
    return { goods, price, canTake, take: () => this.exchange(goods.itemType, price) };
  }

  /**
   * The limit comes first, so its tip shows when both reasons apply. CheckExchanged is asked again
   * although canTake used it, because the state can have changed since the row was drawn. The
   * price is looked at last, once nothing else stands in the way.
   */
  private exchange(itemType: number, price: readonly ItemBase[]): void {
    if (GuildStorageMgr.Ins.CheckExchangedMaxTimes()) errorTip_strFormat(DAILY_LIMIT, ZX_GLOBAL.GUILD_DEPOT_EXCHANGE);
    else if (GuildStorageMgr.Ins.CheckExchanged(itemType)) errorTip_strGet(EXCHANGED_TODAY);
    else if (CheckItemArr(price, true)) {
      // The amount is fixed at 1, so each tap asks for a single piece.
      this.exchanging.send(MsgGuild.CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ(itemType, 1));
    }
  }
}

registerWindow('WndFamilyStorage', WndFamilyStorage, parts);
