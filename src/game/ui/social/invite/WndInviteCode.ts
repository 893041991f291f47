import { copyTextToClipboard } from '#core/base/device';
import { strFormat } from '#core/base/strings';
import { successTip_strGet } from '#core/base/tips';
import { queryText } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { OVER_INVITE_BUTTONS } from './layers';
import { ZXShareMgr } from './ZXShareMgr';

const INVITATION = 560015678;
const YOUR_CODE = 560015679;
const COPIED = 550010802;
/** The page of this channel can show a share dialog. */
const CH_8812 = '8812';

const parts = { inviteCode: Label, btnCopy: Button };

/** Shows the player's invite code, because some channels cannot share. */
export class WndInviteCode extends UIBase<typeof parts> {
  static get Ins(): WndInviteCode {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndInviteCode);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnCopy, () => this.OnBtnCopy());
  }

  override OnUpdateUI(): void {
    this.ui.inviteCode.text = strFormat(YOUR_CODE, ZXShareMgr.Ins.InviteCode);
  }

  private OnBtnCopy(): void {
    const code = ZXShareMgr.Ins.InviteCode;
    copyTextToClipboard(strFormat(INVITATION, code));
    successTip_strGet(COPIED);
    if (queryText('channel') === CH_8812) (globalThis as { VORN_SDK?: { showShare?(code: string): void } }).VORN_SDK?.showShare?.(code);
    this.SimpleClose();
  }
}

registerWindow('WndInviteCode', WndInviteCode, parts, OVER_INVITE_BUTTONS);
