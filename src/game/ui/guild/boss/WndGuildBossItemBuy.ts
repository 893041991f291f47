/*
 * Sells one paid pack and shows its contents, its price and whether it can still be bought today.
 * Opening asks for the boss data, because isCharge there tells whether the pack was bought. Each
 * arrival of that data either closes the window, when the purchase has just happened, or redraws
 * it. The timer only renews the time left until the next day.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgGuild } from '#game/msg/MsgGuild';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { sk_relRmb } from '#game/ui/common/money';
import { registerEntrance } from '#game/ui/entrances';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { closeWithGuild } from '../home/guildWindows';
import { mayVisitBoss } from './bossRules';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

const ALREADY_BOUGHT = 10000368;
const LEFT_TODAY = 10000371;
const PAY_PACK = 17;

const parts = { item: each(Component, 0, 3), item_name: each(Label, 0, 3), btnBuy: Button, leftNum: Label, left_time: Label };

const isBought = () => ZXNewGuildBossMgr.Ins.GetGuildBossInfo().isCharge;

/** Sells the pack with a ticket for the guild boss, once a day. */
export class WndGuildBossItemBuy extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBossItemBuy {
    return singleton(this);
  }

  Open(): void {
    if (mayVisitBoss(Func.guildBossPack)) UIMgr.Ins.OpenWindow(WND.WndGuildBossItemBuy);
  }

  override OnCreateWindow(): void {
    // The payment starts only if the pack is unbought by the data at hand at the moment of the
    // press.
    this.tap(this.ui.btnBuy, () => (isBought() ? errorTip_strGet(ALREADY_BOUGHT) : DoAddRmb(PAY_PACK)));
  }

  override OnInit(): void {
    super.OnInit();
    closeWithGuild(this);
    // Without a map the boss data has not arrived, and isCharge is still false by default. Testing
    // the map keeps that default from passing as an unbought pack, so a purchase from earlier
    // today does not close the window when the answer comes.
    let isOnSale = !!ZXNewGuildBossMgr.Ins.GetCurMapId() && !isBought();
    this.AddObserver(Evt.guildBossArrived, () => {
      // A purchase closes the window. One that was made earlier today does not.
      if (isOnSale && isBought()) this.SimpleClose();
      else this.OnUpdateUI();
      // Remembers this state for the next arrival, so only a change from unbought to bought closes
      // the window.
      isOnSale = !isBought();
    });
  }

  override AskServer(): void {
    MsgGuild.CreateBossQueryInfo().send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const pack = s_rmbpackage_lev.Ins.Query(PAY_PACK);
    // The pack's sk_emoney is added to its first item alone. If that item has a count of 100 and
    // sk_emoney is 60, it shows 160, and the others keep their counts.
    const packed = s_gift.Ins.Query(pack?.sk_package ?? 0).map(
      ({ itemType, itemNum }, n) => new ItemBase(itemType, itemNum + (n ? 0 : (pack?.sk_emoney ?? 0))),
    );
    // The gift from the config takes slot 0 and the pack follows. With two items in the pack there
    // are three goods, and slot 3 is hidden with its name.
    const goods = [s_gift.Ins.QueryFirstItem(s_config.Ins.QueryVal('GUILD_BOSS_PAY_GIFT')), ...packed];
    for (const [n, slot] of ui.item.entries()) {
      const entry = goods[n];
      for (const part of [slot, ui.item_name[n]]) visible(part, !!entry);
      if (!entry) continue;
      item.SetBase(slot, entry);
      item.SetTypeName(ui.item_name[n], entry.itemType);
    }
    ui.btnBuy.label = pack ? sk_relRmb(pack) : '';
    ui.btnBuy.enabled = !isBought();
    ui.leftNum.text = strFormat(LEFT_TODAY, isBought() ? 0 : 1);
    // The time until the next day matters only after a purchase, so it is hidden before.
    visible(ui.left_time, isBought());
    this.OnTimer();
  }

  protected OnTimer(): void {
    this.ui.left_time.text = getTimeLeft2Str(TimeSeviceGet.Ins.GetCurToNextDayTm(), true);
  }
}

registerWindow('WndGuildBossItemBuy', WndGuildBossItemBuy, parts, DIALOG);
registerEntrance(Func.guildBossPack, { open: () => WndGuildBossItemBuy.Ins.Open() });
