/*
 * Lets the player found a guild from a dialog with a name and a joining rule. A tap on the button
 * runs the input through local checks, then a text check, then a question to the player, and only
 * after his consent through the check of the cost and the request itself. Each stage stops the
 * chain when it fails. The window closes as soon as a record shows that the player has a guild.
 */
import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { checkInput } from '#game/check/checkInput';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { GUILD_NAME_LEN } from '#wire/sizes';
import { getUtf8ByteLen, unicodeZnEnNum } from '#wire/utf8';
import { closeForHome } from '../home/guildWindows';
import { ShowGuildErrCode } from '../home/ShowGuildErrCode';
import { WndGuildMain } from '../home/WndGuildMain';
import { JoinRuleForm, joinRuleParts } from './JoinRuleForm';
import type { JoinRule } from './joinRules';

const NO_NAME = 20004001;
const NOTHING_LEFT_OF_NAME = 30000045;
const NAME_TOO_LONG = 20004110;
const NO_POWER = 22000348;
const REALLY_FOUND = 420000130;
const FOUNDED = 20004008;
const NOT_FOUNDED = 20004009;
const MaxNameLen = 15;

const parts = { ...joinRuleParts, EditGuildName: TextInput, costNum: Label, BtnCreate: Button };

/** Founds a guild: its name, and who may join it. */
export class WndGuildCreate extends UIBase<typeof parts> {
  static get Ins(): WndGuildCreate {
    return singleton(this);
  }

  private readonly form: JoinRuleForm = new JoinRuleForm(this);
  private readonly founding = new RequestGuard(Evt.guildCreationAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildCreate);
  }

  override OnCreateWindow(): void {
    this.form.bind();
    this.ui.EditGuildName.maxChars = MaxNameLen;
    this.tap(this.ui.BtnCreate, () => this.OnBtnCreate());
  }

  override OnInit(): void {
    closeForHome(this);
    this.form.show({ power: 0, needsApproval: false });
  }

  override OnUpdateUI(): void {
    this.ui.costNum.text = String(ZX_GLOBAL.GUILD_CREATE_COST);
  }

  private OnBtnCreate(): void {
    const typed = this.ui.EditGuildName.text;
    if (!typed) {
      errorTip_strGet(NO_NAME);
      return;
    }
    // `read` has already shown a tip when it returns undefined, so the method just stops.
    // `NO_POWER` replaces its usual tip for an empty field.
    const rule = this.form.read(NO_POWER);
    if (!rule) return;
    // From here on the filtered name is used, also in the question and the request. Filtering can
    // leave nothing, hence a second test for emptiness.
    const name = unicodeZnEnNum(typed);
    const ask = () => askThen(strHtmlFormat(REALLY_FOUND, ZX_GLOBAL.GUILD_CREATE_COST, name), () => this.found(name, rule));
    if (!name) errorTip_strGet(NOTHING_LEFT_OF_NAME);
    else if (name.length > MaxNameLen || getUtf8ByteLen(name) > GUILD_NAME_LEN) errorTip_strGet(NAME_TOO_LONG);
    else checkInput(name, GUILD_NAME_LEN, this, (isClean) => isClean && ask());
  }

  private found(name: string, { power, needsApproval }: JoinRule): void {
    // Checked after the consent, so the balance is the one at the moment of sending.
    if (!CheckItemNum(Item.diamonds, ZX_GLOBAL.GUILD_CREATE_COST, true)) return;
    this.founding.send(MsgGuild.CreateMSGGUILD_CREATEGUILD_REQ(name, '', power, Number(needsApproval)), (code) => {
      // Code 0 means success; other codes are shown as errors and leave the dialog open for
      // another try.
      if (code) ShowGuildErrCode(code, NOT_FOUNDED);
      else {
        successTip_strGet(FOUNDED);
        WndGuildMain.Ins.CheckOpen();
      }
    });
  }
}

registerWindow('WndGuildCreate', WndGuildCreate, parts, DIALOG);
