/*
 * Offers the dice pack for sale and shows what it contains. The pack's id comes from the
 * activity's `u32Param2`, which leads to its contents, its price and the purchase alike. The
 * window is meant only for players without the pack: `Open` refuses the others, and a redraw after
 * the player's record has changed closes it.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { priceOfPack } from '../frame/page/packs';
import { DICE_GAME, DiceSlot } from './board';
import { checkOpen } from './opening';

const parts = { item: each(Component, 0, 1), btnBuy: Button };

const hasPack = () => !!UserDataMgr.Ins.GetUserDataInfo(UserRecord.diceGame).GetData(DiceSlot.hasPack);

/** Sells the pack that brings the second die. */
export class WndAct_DiceGameBuy extends ActPage<typeof parts> {
  static get Ins(): WndAct_DiceGameBuy {
    return singleton(this);
  }

  /**
   * The purchase shows up in the dice record, so listening to that record is what lets
   * `OnUpdateUI` notice it.
   */
  protected readonly spec: PageSpec = { window: WND.WndAct_DiceGameBuy, act: DICE_GAME, redraw: { records: [UserRecord.diceGame] } };

  Open(): void {
    if (!hasPack()) this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Without info the lookup uses 0, and the check below ends the drawing.
    const pack = s_rmbpackage_lev.Ins.Query(this.info?.u32Param2 ?? 0);
    if (hasPack()) this.CloseWnd();
    if (!pack || !this.info) return;
    showRewards([ui.item[0]], s_gift.Ins.Query(pack.sk_package));
    // A pack that brings no diamonds passes an empty list for the second place.
    showRewards([ui.item[1]], pack.sk_emoney ? [new ItemBase(Item.diamonds, pack.sk_emoney)] : []);
    ui.btnBuy.label = priceOfPack(this.info.u32Param2);
  }

  /** Once the game is closed, there is no use for a second die. */
  private OnBtnBuy(): void {
    if (this.info && checkOpen(this.info)) DoAddRmb(this.info.u32Param2);
  }
}

registerWindow('WndAct_DiceGameBuy', WndAct_DiceGameBuy, parts, DIALOG);
