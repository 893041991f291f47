import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { POWER_UNIT } from '#game/ui/guild/joining/joinRules';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { TextInput } from '#platform/ui/TextInput';

const DIGITS_ONLY = 510000362;
/** The battle powers of the first options; the last option is typed. */
const PRESETS = [0, 100_000, 500_000];
const TYPED = PRESETS.length;

const parts = { check: each(CheckBox, 0, TYPED), power: TextInput, btnOK: Button };

/** Sets the battle power from which applicants join the player's guild without being approved. */
export class WndFamilyRecruitSetUp extends UIBase<typeof parts> {
  static get Ins(): WndFamilyRecruitSetUp {
    return singleton(this);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.check, (option) => selectOnly(this.ui.check, option));
    this.tap(this.ui.btnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    const needed = ZXGuildMgr.Ins.GetMyGuildInfo()?.joinNeedPower;
    const preset = needed === undefined ? -1 : PRESETS.indexOf(needed);
    selectOnly(this.ui.check, preset < 0 ? TYPED : preset);
    this.ui.power.text = String((needed ?? 0) / POWER_UNIT);
  }

  private OnBtnOK(): void {
    const { check, power } = this.ui;
    const preset = PRESETS.find((_, option) => check[option].selected);
    if (preset === undefined && !/^\d+$/.test(power.text)) {
      errorTip_strGet(DIGITS_ONLY);
      return;
    }
    MsgGuild.CreateSetAutoAllowPowerReq(preset ?? Number(power.text) * POWER_UNIT).send();
    this.SimpleClose();
  }
}

registerWindow('WndFamilyRecruitSetUp', WndFamilyRecruitSetUp, parts, DIALOG);
