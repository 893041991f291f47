/*
 * Draws one row in the list of private chat partners and passes taps on to the chat window. The
 * row's data is either a real partner or a placeholder marked by `isAddFlag`, and the two show
 * different parts of the same skin. The row keeps no state of its own: the chat window knows who
 * is selected, and `ZXChatMgr` holds the partners and the unread counts.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { FriendInfo } from '../../friends/FriendInfo';
import { headOfFriend } from '../../friends/friendHead';
import { E_CHAT_TYPE } from '../E_CHAT_TYPE';
import { ZXChatMgr } from '../ZXChatMgr';

const parts = { add: Button, g_show: Group, head: Component, UserName: Label, flag: UIComponent, locked: UIComponent, btnDel: Button };

const chat = () => getWnd('WndBarrageTalk2');

/** A private partner. If the player has none yet, there is one row that leads to his friends. */
export class WndBarrageTalk2PriTbl extends BaseItemRenderer<typeof parts, FriendInfo> {
  override OnCreateTbl(): void {
    // `this.data` is read at the time of the tap, so the handler acts on the partner that the row
    // shows then.
    this.tap(this.ui.g_show, () => chat().SetPriSel(this.data));
    this.tap(this.ui.add, () => {
      getWnd('WndFriend').Open();
      chat().SimpleClose();
    });
    // The selection is cleared after the removal, so that the window does not stay on a partner
    // who is no longer listed.
    this.tap(this.ui.btnDel, () => {
      ZXChatMgr.Ins.DelPriChatList(this.data);
      chat().SetPriSel(undefined);
    });
  }

  OnDataChg(): void {
    const { ui, data: partner } = this;
    visible(ui.add, partner.isAddFlag);
    for (const part of [ui.g_show, ui.btnDel]) visible(part, !partner.isAddFlag);
    // The placeholder stands for nobody, so there is no head, name or unread count to draw.
    if (partner.isAddFlag) return;
    head.SetHead(ui.head, headOfFriend(partner).SetTip(false));
    SetUserNameWithGrowthVip(ui.UserName, partner.name, partner.growthVip);
    visible(ui.flag, ZXChatMgr.Ins.GetUnreadNum(E_CHAT_TYPE.eCT_PRIVATE, partner.id) > 0);
    visible(ui.locked, !chat().IsPriSelTarget(partner));
  }
}

registerView('WndBarrageTalk2PriTbl', WndBarrageTalk2PriTbl, parts, 'Barrage_Talktbl3Skin');
