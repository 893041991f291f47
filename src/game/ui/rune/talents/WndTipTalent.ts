import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of a talent. */
export class WndTipTalent {
  static get Ins(): WndTipTalent {
    return singleton(this);
  }

  Open(_idTalent: number, _showButtons = true): void {
    later('WndTipTalent.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipTalent);
  }

  OpenForBag(_idTalent: number, _talentType: number): void {
    later('WndTipTalent.OpenForBag');
    UIMgr.Ins.OpenWindow(WND.WndTipTalent);
  }
}

registerController('WndTipTalent', WndTipTalent);
