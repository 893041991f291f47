import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import type { UserGodWeaponHeartInfo } from './ZxGodWeaponHeartMgr';

const REALLY_TAKE_OUT = 20004138;

const parts = { Content0: Label, Btn_Yes: Button, Btn_No: Button };

const choose = (heart: UserGodWeaponHeartInfo) => getWnd('WndGodWeaponHeartSelection').OnInitSelItem(heart);

/** Asks before a heart is taken out of its god weapon to become a material. */
export class WndComposeConfirm extends UIBase<typeof parts> {
  static get Ins(): WndComposeConfirm {
    return singleton(this);
  }

  private mHeart?: UserGodWeaponHeartInfo;
  private readonly guard = new RequestGuard(Evt.weaponHeartSetAnswered);

  /** A free heart is chosen without a question. */
  Open(heart: UserGodWeaponHeartInfo): void {
    this.mHeart = heart.idOwner ? heart : undefined;
    if (this.mHeart) UIMgr.Ins.OpenWindow(WND.WndComposeConfirm);
    else choose(heart);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_No, () => this.SimpleClose());
    this.tap(this.ui.Btn_Yes, () => {
      if (!this.mHeart || !this.guard.send(MsgCommon.UserGodWeaponHeartSetReq(this.mHeart.idCard, 0))) return;
      choose(this.mHeart);
      this.SimpleClose();
    });
  }

  override OnUpdateUI(): void {
    this.ui.Content0.text = strFormat(REALLY_TAKE_OUT, item.GetName(this.mHeart?.idOwner ?? 0));
  }

  override OnHideWindow(): void {
    this.mHeart = undefined;
  }
}

registerWindow('WndComposeConfirm', WndComposeConfirm, parts, DIALOG);
