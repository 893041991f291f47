import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UserLookfaceFlag } from '#game/flag/hub/UserLookfaceFlag';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openWaysTo } from '#game/ui/common/openTips';
import { SetPlayer } from '#game/ui/common/playerHeads';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';

/** Stands for the avatar of the player's platform account. */
export const PLATFORM_AVATAR = 987_654_321;

export interface HeadItem {
  readonly cardtype: number;
  /** Whether the player can choose this head. */
  readonly bGet: boolean;
}

const parts = { img_use: UIComponent, img_sel: UIComponent, flag: UIComponent, head: Component };

const chooser = () => getWnd('WndReplaceHead');

/** One head to choose. */
export class WndReplaceHeadTbl_Head extends BaseItemRenderer<typeof parts, HeadItem> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => {
      const { cardtype, bGet } = this.data;
      if (bGet) chooser().SetSel(cardtype);
      else openWaysTo(cardtype);
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    const { cardtype, bGet } = this.data;
    const face = tmpHeadParam.get().SetQua(1);
    SetPlayer(ui.head, cardtype === PLATFORM_AVATAR ? face.SetAvatarUrl(gPlatUserInfo.avatarUrl) : face.SetCardType(cardtype));
    setComponentGray(ui.head, !bGet);
    visible(ui.img_use, cardtype === chooser().GetUseCard());
    visible(ui.img_sel, cardtype === chooser().GetSelCard());
    visible(ui.flag, UserLookfaceFlag.Ins.GetFlag(cardtype));
  }
}

registerView('WndReplaceHeadTbl_Head', WndReplaceHeadTbl_Head, parts, 'ReplaceHead_tbl_compSkin');
