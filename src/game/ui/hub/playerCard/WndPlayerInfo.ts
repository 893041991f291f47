import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SettingPage } from '../SettingPage';
import { WndSetting } from '../WndSetting';

/** A player's card. */
export class WndPlayerInfo {
  static get Ins(): WndPlayerInfo {
    return singleton(this);
  }

  Open(_idUser: number, _form = 0): void {
    later('WndPlayerInfo.Open');
    UIMgr.Ins.OpenWindow(WND.WndPlayerInfo);
  }

  /** The own card is the only way to the settings and out of the account; until it is there, they open in its place. */
  OpenMyInfo(): void {
    later('WndPlayerInfo.OpenMyInfo');
    WndSetting.Ins.Open(SettingPage.system);
  }
}

registerController('WndPlayerInfo', WndPlayerInfo);
