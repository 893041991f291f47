/*
 * Connects the controls of the settings window with the managers that hold the settings. `Open`
 * picks a page, `OnCreateWindow` attaches the listeners, and `OnInit` copies the current settings
 * into the check boxes. A change goes straight to its manager, so there is nothing to confirm or
 * save on closing. The tables for reminders and channel pages use the names of controls as keys,
 * which lets loops attach their listeners.
 */
import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { NativeNotifyMgr } from '#game/ui/social/hosts/NativeNotifyMgr';
import { tellPlayer } from '#loader/login/tellPlayer';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { UserData } from '#wire/UserData';
import { WND } from '../windows';
import { LowFrameMgr } from './LowFrameMgr';
import { SettingPage } from './SettingPage';

/**
 * The keys become the fields of `ui`, typed by their classes. Each key of `reminders` and
 * `channelPages` has to be here too, or the loops below find no control.
 */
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

/**
 * On this channel the group `g_kestro` is shown; other channels with an SDK hide it.
 */
const KESTRO_CHANNEL = 66005;

/** Reminders on the phone: where the player's choice is stored, and the name with which `NativeNotifyMgr` registers them. */
const reminders = {
  checkOffline: [UserData.noticeOfflineFull, 'OffLineIncome'],
  checkLeguaAuction: [UserData.noticeLeagueAuction, 'LeagueAuction'],
  checkGuildAuction: [UserData.noticeGuildAuction, 'GuildAuction'],
  checkWorldAuction: [UserData.noticeWorldAuction, 'WorldAuction'],
  checkGuildBattle: [UserData.noticeGuildBattle, 'GuildBattle'],
} as const;

type Reminder = keyof typeof reminders;
/**
 * `Object.keys` is typed as plain strings, hence the cast; it holds because the table is a literal
 * with no other keys.
 */
const allReminders = Object.keys(reminders) as Reminder[];

/** Pages of the channel: the name that its adapter knows, and the text that a build without a channel shows instead. */
const channelPages = {
  btnAccountCenter: ['UserCenterNotice', 99000001],
  btnManageAccount: ['AccountManager', 99000002],
  btnDataConsent: ['ShowConsentPreferences', 99000003],
  btnDiscord: ['Discord', 99000004],
  btnAiHelp: ['AiHelp', 99000005],
  btnDelAccount: ['DeleteAccount', 99000006],
} as const;

/** The settings for sound, reminders and the account. */
export class WndSetting extends UIBase<typeof parts> {
  static get Ins(): WndSetting {
    return singleton(this);
  }

  /**
   * Kept between openings, because `OnInit` takes no argument and reads the page from here.
   */
  private type = SettingPage.system;
  /** Whether battles are skipped automatically. No control changes this. */
  private readonly _autoSkip = false;

  /**
   * The page is stored before the window opens, since `OnInit` chooses the visible group by it. In
   * this method `page` is the parameter and hides the imported host page.
   */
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
    // Flips the state of the manager and ignores that of the box. The two agree because `OnInit`
    // sets the box from `IsLow`.
    this.changed(ui.checkLowFrame, () => LowFrameMgr.Ins.SetLow(!LowFrameMgr.Ins.IsLow));
    for (const name of allReminders) this.changed(ui[name], (on) => remind(name, on));

    this.tap(ui.btnLogout, () => SDKProxy.Ins.Logout());
    // `Object.entries` loses the key type, so the cast restores it for the lookup in `ui`. A tap
    // on `btnDiscord`, for example, calls `openChannelPage('Discord', 99000004)`.
    for (const [name, [api, text]] of Object.entries(channelPages))
      this.tap(ui[name as keyof typeof channelPages], () => openChannelPage(api, text));
    // A build without an SDK shows the group as well, where its buttons can only answer with a
    // text.
    visible(ui.g_kestro, gGameCfg.sdkType === KESTRO_CHANNEL || SDKProxy.Ins.IsNoneSDK);
  }

  /**
   * `selected` is read when the event arrives, not when the listener is attached, so `run` gets
   * the state after the change.
   */
  private changed(box: CheckBox, run: (on: boolean) => void): void {
    this.AddCtrlLsn(box, () => run(box.selected), Events.CHANGE);
  }

  override OnInit(): void {
    const { ui } = this;
    ui.checkMusic.selected = MapBgSoundMgr.Ins.Music_IsOn();
    ui.checkSoundEft.selected = MapBgSoundMgr.Ins.SoundEft_IsOn();
    ui.checkLowFrame.selected = LowFrameMgr.Ins.IsLow;
    // Reminders are stored as numbers, 1 for on and 0 for off, as `remind` writes them; `!!` makes
    // them fit the box.
    for (const name of allReminders) ui[name].selected = !!UserDataMgr.Ins.GetData(reminders[name][0], 1);
    // Any page other than `notices` shows the system group, so exactly one of the two groups is
    // visible.
    const isNotices = this.type === SettingPage.notices;
    visible(ui.gnotice, isNotices);
    visible(ui.gsystem, !isNotices);
    visible(ui.gLowFrame, LowFrameMgr.Ins.IsDo);
    visible(ui.gSoundEft, gGameCfg.soundOn);
  }
}

/**
 * The host page offers `zx_allsdk` only in some builds, so it is looked up at each tap.
 */
function openChannelPage(api: string, textWithoutChannel: number): void {
  if (page.zx_allsdk) page.zx_allsdk.ExtendAPI(api);
  else tellPlayer(strGet(textWithoutChannel));
}

/** The choice is stored first, because a reminder is only registered if the player wants it. */
function remind(name: Reminder, on: boolean): void {
  const [key, kind] = reminders[name];
  UserDataMgr.Ins.SetData(key, on ? 1 : 0);
  // For `checkOffline` this calls `Reg_OffLineIncome` or `UnReg_OffLineIncome`. The names stay
  // literal types, so a kind without both methods on `NativeNotifyMgr` does not compile.
  NativeNotifyMgr.Ins[on ? (`Reg_${kind}` as const) : (`UnReg_${kind}` as const)]();
}

// Runs when the module is loaded, so the module has to be imported before the window can be opened
// by name.
registerWindow('WndSetting', WndSetting, parts, DIALOG);
