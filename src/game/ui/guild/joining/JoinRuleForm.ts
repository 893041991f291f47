import { errorTip_strGet } from '#core/base/tips';
import { each, type Ui } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import type { UIBase } from '#core/window/UIBase';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { TextInput } from '#platform/ui/TextInput';
import { type JoinRule, MOST_NEEDED_POWER, POWER_UNIT } from './joinRules';

const DIGITS_ONLY = 510000362;
const POWER_TOO_HIGH = 22000355;

enum Option {
  anyone,
  power,
  approval,
}

/** The parts of `<t:JoinRule/>`. */
export const joinRuleParts = { check: each(CheckBox, Option.anyone, Option.approval), power: TextInput };

interface Owner extends Pick<UIBase, 'tap'> {
  readonly ui: Ui<typeof joinRuleParts>;
}

/** Three options for who may join, of which one is chosen; the second has a field for a battle power. */
export class JoinRuleForm {
  private selCheckIndex = Option.anyone;

  constructor(private readonly owner: Owner) {}

  /** Call this in the window's `OnCreateWindow`. */
  bind(): void {
    this.owner.tap(this.owner.ui.check, (option) => this.choose(option));
  }

  show({ power, needsApproval }: JoinRule): void {
    this.owner.ui.power.text = String(Math.floor(power / POWER_UNIT));
    this.choose(power ? Option.power : needsApproval ? Option.approval : Option.anyone);
  }

  /** The chosen rule. If the typed battle power is not valid, the player is told and the result is undefined. */
  read(emptyTip = DIGITS_ONLY): JoinRule | undefined {
    if (this.selCheckIndex !== Option.power) return { power: 0, needsApproval: this.selCheckIndex === Option.approval };
    const typed = this.owner.ui.power.text;
    const power = Number(typed) * POWER_UNIT;
    if (!/^\d+$/.test(typed)) errorTip_strGet(typed ? DIGITS_ONLY : emptyTip);
    else if (power > MOST_NEEDED_POWER) errorTip_strGet(POWER_TOO_HIGH);
    else return { power, needsApproval: false };
    return undefined;
  }

  private choose(option: Option): void {
    this.selCheckIndex = option;
    selectOnly(this.owner.ui.check, option);
  }
}
