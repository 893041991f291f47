import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { shareContest } from '#game/ui/reports/battleButtons';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';

const parts = { btnGuild: Button, btnWorld: Button };

/** The player chooses the chat channel in which his last contest is shared. */
export class WndWarReportShare extends UIBase<typeof parts> {
  static get Ins(): WndWarReportShare {
    return singleton(this);
  }

  private topType = 0;

  Open(topType: number): void {
    this.topType = topType;
    UIMgr.Ins.OpenWindow(WND.WndWarReportShare);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGuild, () => this.OnShare(E_CHAT_TYPE.eCT_GUILD));
    this.tap(this.ui.btnWorld, () => this.OnShare(E_CHAT_TYPE.eCT_WORLD));
  }

  private OnShare(channel: E_CHAT_TYPE): void {
    if (shareContest(this.topType, channel)) this.SimpleClose();
  }
}

registerWindow('WndWarReportShare', WndWarReportShare, parts, DIALOG);
