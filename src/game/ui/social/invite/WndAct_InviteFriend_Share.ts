import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_InviteFriend_Share {
  static get Ins(): WndAct_InviteFriend_Share {
    return singleton(this);
  }

  CheckIsMainRole(_a: boolean, _b: boolean, _answer: unknown): void {
    later('WndAct_InviteFriend_Share.CheckIsMainRole');
  }

  CheckOpen(_tip: boolean): boolean {
    later('WndAct_InviteFriend_Share.CheckOpen');
    return false;
  }

  OnBtnInvite(_kind: number, _resumeSeconds: number, _isPicture: boolean): void {
    later('WndAct_InviteFriend_Share.OnBtnInvite');
  }

  Open(): void {
    later('WndAct_InviteFriend_Share.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_InviteFriend_Share);
  }
}

registerController('WndAct_InviteFriend_Share', WndAct_InviteFriend_Share);
