import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { WndLogin } from '#loader/login/WndLogin';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { UserData } from '#wire/UserData';
import { NativeNotifyMgr } from '../social/NativeNotifyMgr';
import { WND } from '../windows';
import { LowFrameMgr } from './LowFrameMgr';

const parts = {
  gsystem: Group,
  checkMusic: CheckBox,
  gSoundEft: Group,
  checkSoundEft: CheckBox,
  gLowFrame: Group,
  checkLowFrame: CheckBox,

  gnotice: Group,
  checkOffline: CheckBox,
  checkLeguaAuction: CheckBox,
  checkGuildAuction: CheckBox,
  checkWorldAuction: CheckBox,
  checkGuildBattle: CheckBox,

  btnLogout: Button,
  btnDelAccount: Button,
  btnManageAccount: Button,
  btnAccountCenter: Button,
  btnDataConsent: Button,
  btnDiscord: Button,
  btnAiHelp: Button,
  g_kestro: Group,
};

const KESTRO_CHANNEL = 66005;

/** What the phone reminds the player of: where the choice is kept, and what it does. */
const reminders = {
  checkOffline: [UserData.noticeOfflineFull, 'OffLineIncome'],
  checkLeguaAuction: [UserData.noticeLeagueAuction, 'LeagueAuction'],
  checkGuildAuction: [UserData.noticeGuildAuction, 'GuildAuction'],
  checkWorldAuction: [UserData.noticeWorldAuction, 'WorldAuction'],
  checkGuildBattle: [UserData.noticeGuildBattle, 'GuildBattle'],
} as const;

type Reminder = keyof typeof reminders;
const allReminders = Object.keys(reminders) as Reminder[];

/** Account pages of the channel, by the names that its adapter knows. */
const channelPages = {
  btnDelAccount: 'DeleteAccount',
  btnManageAccount: 'AccountManager',
  btnAccountCenter: 'UserCenterNotice',
  btnDataConsent: 'ShowConsentPreferences',
} as const;

/** Pages of the window. */
export enum SettingPage {
  system = 0,
  notices = 1,
}

/** Sound, reminders and the account. */
export class WndSetting extends UIBase<typeof parts> {
  static get Ins(): WndSetting {
    return singleton(this);
  }

  private type = SettingPage.system;
  /** Battles are skipped by themselves. No control changes it. */
  private readonly _autoSkip = false;

  Open(page: SettingPage): void {
    this.type = page;
    UIMgr.Ins.OpenWindow(WND.WndSetting);
  }

  get AutoSkip(): boolean {
    return this._autoSkip;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.changed(ui.checkMusic, (on) => MapBgSoundMgr.Ins.Music_Switch(on));
    this.changed(ui.checkSoundEft, (on) => MapBgSoundMgr.Ins.SoundEft_Switch(on));
    this.changed(ui.checkLowFrame, () => LowFrameMgr.Ins.SetLow(!LowFrameMgr.Ins.IsLow));
    for (const name of allReminders) this.changed(ui[name], (on) => remind(name, on));

    this.tap(ui.btnLogout, () => SDKProxy.Ins.Logout());
    this.tap(ui.btnDiscord, () => WndLogin.Ins.OnBtnDiscord());
    this.tap(ui.btnAiHelp, () => WndLogin.Ins.OnBtnAiHelp());
    for (const [name, api] of Object.entries(channelPages))
      this.tap(ui[name as keyof typeof channelPages], () => page.zx_allsdk?.ExtendAPI(api));
    visible(ui.g_kestro, gGameCfg.sdkType === KESTRO_CHANNEL || SDKProxy.Ins.IsNoneSDK);
  }

  private changed(box: CheckBox, run: (on: boolean) => void): void {
    this.AddCtrlLsn(box, () => run(box.selected), Events.CHANGE);
  }

  override OnInit(): void {
    const { ui } = this;
    ui.checkMusic.selected = MapBgSoundMgr.Ins.Music_IsOn();
    ui.checkSoundEft.selected = MapBgSoundMgr.Ins.SoundEft_IsOn();
    ui.checkLowFrame.selected = LowFrameMgr.Ins.IsLow;
    for (const name of allReminders) ui[name].selected = !!UserDataMgr.Ins.GetData(reminders[name][0], 1);
    const isNotices = this.type === SettingPage.notices;
    visible(ui.gnotice, isNotices);
    visible(ui.gsystem, !isNotices);
    visible(ui.gLowFrame, LowFrameMgr.Ins.IsDo);
    visible(ui.gSoundEft, gGameCfg.soundOn);
  }
}

/** It is stored first: a reminder only registers when the player wants it. */
function remind(name: Reminder, on: boolean): void {
  const [key, kind] = reminders[name];
  UserDataMgr.Ins.SetData(key, on ? 1 : 0);
  NativeNotifyMgr.Ins[on ? (`Reg_${kind}` as const) : (`UnReg_${kind}` as const)]();
}

registerWindow('WndSetting', WndSetting, parts, { need_black: true, ani: true });
