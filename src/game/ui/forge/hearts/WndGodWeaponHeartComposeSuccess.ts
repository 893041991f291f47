import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { heartLineParts, heartPicture, showHeartLines } from './heartViews';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const parts = { ...heartLineParts, add_value: each(Label, 1, 4), god_name: Label, gem: Image, btnWash: Button };

/** Shows the heart that composing has made. It closes together with the window of composing. */
export class WndGodWeaponHeartComposeSuccess extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponHeartComposeSuccess {
    return singleton(this);
  }

  private mHeart?: UserGodWeaponHeartInfo;

  Open(heartId: number): void {
    this.mHeart = ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(heartId);
    if (this.mHeart) UIMgr.Ins.OpenWindow(WND.WndGodWeaponHeartComposeSuccess);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnWash, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui, mHeart: heart } = this;
    if (!heart) return;
    item.SetTypeName(ui.god_name, heart.nType);
    ui.gem.source = heartPicture(heart);
    showHeartLines(ui, heart, ui.attr_value, ui.add_value);
    for (const [n, group] of ui.attrg.entries()) visible(group, ui.curbar[n].visible);
  }

  override OnHideWindow(): void {
    getWnd('WndGodWeaponMain').SetItemInfo(this.mHeart);
    getWnd('WndGodWeaponHeartComposeMain').OnClose();
    this.mHeart = undefined;
  }
}

registerWindow('WndGodWeaponHeartComposeSuccess', WndGodWeaponHeartComposeSuccess, parts, DIALOG);
