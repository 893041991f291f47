/*
 * Lets a member edit the guild's announcement and contact number, and sends only what has changed.
 * OnInit fills both fields and remembers their values, and OnBtnOK compares with these, checks the
 * changed fields and saves them. The two travel by separate messages: the announcement passes
 * checkInput first and then waits for an answer, while the number is sent without one.
 */
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { checkInput } from '#game/check/checkInput';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { TextInput } from '#platform/ui/TextInput';
import { Evt } from '#wire/Evt';
import { GUILD_ANNOUNCE_LEN } from '#wire/sizes';
import { getUtf8ByteLen } from '#wire/utf8';
import { closeWithGuild, DONE } from './guildWindows';
import { WndGuildMain } from './WndGuildMain';
import { ZXGuildMgr } from './ZXGuildMgr';

const HAS_DIGITS = 20004123;
const TOO_LONG = 20004124;
const DIGITS_ONLY = 310000168;
/**
 * This counts characters, while OnBtnOK also limits UTF-8 bytes: 100 characters of three bytes
 * each take 300.
 */
const MOST_CHARS = 100;
const MOST_DIGITS = 15;

const parts = { Announce: TextInput, contact: TextInput, BtnOK: Button };

/** Edits the guild's announcement and the number of its social group. */
export class WndGuildAnnounce extends UIBase<typeof parts> {
  static get Ins(): WndGuildAnnounce {
    return singleton(this);
  }

  private readonly saving = new RequestGuard(Evt.guildAnnouncementAnswered);
  private oldAnn = '';
  private oldQQ = '';

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildAnnounce);
  }

  override OnCreateWindow(): void {
    const { Announce, contact, BtnOK } = this.ui;
    Announce.maxChars = MOST_CHARS;
    contact.maxChars = MOST_DIGITS;
    contact.keyboard = 'tel';
    this.AddCtrlLsn(contact, this.OnContactChange, Events.CHANGE);
    this.tap(BtnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    closeWithGuild(this);
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    // The remembered value and the field start out equal, so an untouched field never counts as
    // changed. Without a guild both are blank.
    this.ui.Announce.text = this.oldAnn = guild?.announce ?? '';
    this.ui.contact.text = this.oldQQ = guild?.contact ?? '';
  }

  override OnHideWindow(): void {
    this.oldAnn = this.oldQQ = '';
  }

  private OnContactChange(): void {
    // Drops a non-digit typed at the end. One in the middle stays for now and is refused by
    // OnBtnOK.
    this.ui.contact.text = this.ui.contact.text.replace(/\D$/, '');
  }

  private OnBtnOK(): void {
    const [announcement, contact] = [this.ui.Announce.text, this.ui.contact.text];
    // Only changed fields are checked, so the number can be edited even if the stored announcement
    // has digits in it.
    const [isNewText, isNewContact] = [announcement !== this.oldAnn, contact !== this.oldQQ];
    if (!isNewText && !isNewContact) this.SimpleClose();
    else if (isNewText && /\d/.test(announcement)) errorTip_strGet(HAS_DIGITS);
    else if (isNewText && getUtf8ByteLen(announcement) > GUILD_ANNOUNCE_LEN) errorTip_strGet(TOO_LONG);
    else if (isNewContact && /\D/.test(contact)) errorTip_strGet(DIGITS_ONLY);
    else {
      if (isNewText) checkInput(announcement, GUILD_ANNOUNCE_LEN, this, (isClean) => isClean && this.save(announcement));
      if (isNewContact) this.saveContact(contact, !isNewText);
    }
  }

  /** A new number has no answer. An announcement that is saved with it confirms both. */
  private saveContact(contact: string, isAlone: boolean): void {
    if (!MsgGuild.CreateSetGuildContactReq(contact).send()) return;
    // Once sent, the number counts as the old one, so a second tap does not send it again. If
    // sending fails it still counts as changed.
    this.oldQQ = contact;
    if (isAlone) successTip_strGet(DONE);
  }

  private save(announcement: string): void {
    this.saving.send(MsgGuild.CreateMSGGUILD_SETANNOUNCE_REQ(announcement), (code) => {
      // Any code but 0 leaves the window open, with the text still there to be corrected.
      if (code) return;
      WndGuildMain.Ins.CheckRefreshMyGuildInfo();
      successTip_strGet(DONE);
      this.SimpleClose();
    });
  }
}

registerWindow('WndGuildAnnounce', WndGuildAnnounce, parts, DIALOG);
