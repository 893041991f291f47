/*
 * Draws a row of the guild's help list: who asks, for which item, how far the request is and what
 * helping costs. OnDataChg fills the row from the request and from the player's own count of
 * helps, while a tap passes the request's id to the help window. showHelpProgress stands outside
 * the class, so that other views can draw the same bar.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { fullProgress, type GuildHelpInfo, helpsGiven, mostHelps, nextHelpPrice } from './helpRules';

const HELP_FOR_DIAMONDS = 320000298;
const HELP_FOR_FREE = 320000299;
const NO_HELP_LEFT = 320000300;
const FOCUSED = 'ywbg307_4_1_png';
const PLAIN = 'ywbg307_4_png';

const parts = {
  bg: Image,
  userName: Label,
  item_icon: Component,
  item_name: Label,
  pro_bar: ProgressBar,
  pro_num: Label,
  btnHelp: Button,
  g_cost: Group,
  cost_num: Label,
};

const helpWindow = () => getWnd('WndGuildHelp');

/** Shows how far a request is. */
export function showHelpProgress(bar: ProgressBar, label: Label, request: GuildHelpInfo | undefined): void {
  // Rounding down keeps the bar below 100 until the goal is reached: 2 of 3 gives floor(200 / 3) =
  // 66. Without a request the bar is empty.
  bar.value = request ? Math.floor((100 * request.nCurProgress) / fullProgress()) : 0;
  label.text = request ? `${request.nCurProgress}/${fullProgress()}` : '0/0';
}

/** A row with another member's request. */
export class WndGuildHelpTbl extends BaseItemRenderer<typeof parts, GuildHelpInfo> {
  override OnCreateTbl(): void {
    // The id is read at the tap, not when the handler is set, so a row that has been given another
    // request helps that one.
    this.tap(this.ui.btnHelp, () => helpWindow().Help(this.data.idHelp));
  }

  OnDataChg(): void {
    const { ui, data: request } = this;
    const mayHelp = helpsGiven() < mostHelps();
    // Zero stands both for a free help and for none left, so the label below has to test mayHelp
    // before the price.
    const price = mayHelp ? nextHelpPrice() : 0;
    ui.bg.source = request.idHelp === helpWindow().GetFocusHelp() ? FOCUSED : PLAIN;
    SetUserNameWithGrowthVip(ui.userName, request.szName, request.u8GrowthVip);
    item.SetBase(ui.item_icon, new ItemBase(request.nItemType, 0));
    ui.item_name.text = item.GetName(request.nItemType);
    showHelpProgress(ui.pro_bar, ui.pro_num, request);
    ui.btnHelp.enabled = mayHelp;
    ui.btnHelp.label = strGet(!mayHelp ? NO_HELP_LEFT : price ? HELP_FOR_DIAMONDS : HELP_FOR_FREE);
    ui.cost_num.text = String(price);
    visible(ui.g_cost, price > 0);
  }
}

registerView('WndGuildHelpTbl', WndGuildHelpTbl, parts, 'GuildHelp_tblSkin');
