import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UserData } from '#wire/UserData';
import { isSwitchedOn, Switch } from './channels';

const KEYS = [UserData.chatShowsSystem, UserData.chatShowsWorld, UserData.chatShowsGuild, UserData.chatShowsPrivate, UserData.chatShowsCs];

const parts = { cb: each(ToggleButton, 0, KEYS.length - 1) };

/** The player chooses which kinds of lines the chat button shows. */
export class WndTalkSetting extends UIBase<typeof parts> {
  static get Ins(): WndTalkSetting {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndTalkSetting);
  }

  override OnCreateWindow(): void {
    for (const [n, box] of this.ui.cb.entries())
      this.AddCtrlLsn(box, () => UserDataMgr.Ins.SetData(KEYS[n], box.selected ? Switch.on : Switch.off), Events.CHANGE);
  }

  override OnUpdateUI(): void {
    for (const [n, box] of this.ui.cb.entries()) box.selected = isSwitchedOn(UserDataMgr.Ins.GetData(KEYS[n]));
  }
}

registerWindow('WndTalkSetting', WndTalkSetting, parts, DIALOG);
