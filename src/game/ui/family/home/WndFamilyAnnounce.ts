import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { checkInput } from '#game/check/checkInput';
import { s_config } from '#game/data/tables/s_config';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { FAILED } from '#game/ui/guild/home/guildWindows';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { TextInput } from '#platform/ui/TextInput';
import { Evt } from '#wire/Evt';
import { mayAnnounce } from './homeEntrances';

const WRITE_SOMETHING = 10000182;
/** Makes the word filter accept a text of any length, as the field limits it already. */
const ANY_LENGTH = 100_000_000;

const parts = { Announce: TextInput, BtnOK: Button };

/** The king edits the family's announcement. */
export class WndFamilyAnnounce extends UIBase<typeof parts> {
  static get Ins(): WndFamilyAnnounce {
    return singleton(this);
  }

  private readonly saving = new RequestGuard(Evt.leagueAnnouncementChanged);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyAnnounce);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.BtnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    Object.assign(this.ui.Announce, { text: '', prompt: strGet(WRITE_SOMETHING), maxChars: s_config.Ins.QueryVal('LEAGUE_ANNOUCE_CHARS') });
  }

  private OnBtnOK(): void {
    const { text } = this.ui.Announce;
    // Somebody may have become king while the player was writing.
    if (!mayAnnounce()) return;
    const close = this.thenClose();
    if (text) checkInput(text, ANY_LENGTH, this, (isClean) => isClean && this.save(text) && close());
    else errorTip_strGet(WRITE_SOMETHING);
  }

  private save(text: string): boolean {
    return this.saving.send(MsgVD.CreateLeagueChangeAnnounceReq(text), (ok) => ok || errorTip_strGet(FAILED));
  }
}

registerWindow('WndFamilyAnnounce', WndFamilyAnnounce, parts, DIALOG);
