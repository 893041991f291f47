import { strFormat, strGet } from '#core/base/strings';
import type { Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { item } from '#game/ui/common/item';
import type { Button } from '#platform/ui/controls/Button';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { DayOperation } from '#wire/DayOperation';
import { ActPage } from '../frame/page/ActPage';
import { LineState } from '../frame/page/lines';
import { showDayButton } from './dayCells';
import { LoginDays, NO_DAY } from './LoginDays';

const RE_SIGN = 20010603;
const REALLY_RE_SIGN = 20010601;

/** The button of a day, with the price of signing it afterwards. */
interface DayControls {
  readonly button: Button;
  readonly cost: UIComponent;
  readonly icon: Image;
  readonly amount: Label;
}

/**
 * The missed days among the first `count` that can be signed afterwards: those before the latest day that was logged or taken. If there is
 * no such day, `otherwise` counts as the latest.
 */
export function reSignableDays(days: LoginDays, count: number, otherwise: number): number[] {
  const shown = [...days.lines.keys()].slice(0, count);
  const latest = Math.max(
    days.latestLogged,
    shown.findLastIndex((day) => days.isTaken(day)),
  );
  return shown.filter((day) => day < (latest === NO_DAY ? otherwise : latest) && days.isUntaken(day) && !days.isLogged(day));
}

export function stateOfDay(days: LoginDays, day: number): LineState {
  if (days.isTaken(day)) return LineState.claimed;
  return days.isClaimable(day) ? LineState.claimable : LineState.running;
}

/** Login days of which a missed one can be signed afterwards, once the player has agreed to its price. */
export abstract class ReSignPage<P extends Parts> extends ActPage<P> {
  protected abstract get mCanReSignList(): number[];

  protected get days(): LoginDays | undefined {
    return LoginDays.of(this.mActID);
  }

  protected showControls(days: LoginDays, day: number, { button, cost, icon, amount }: DayControls): void {
    const canReSign = this.mCanReSignList.includes(day);
    showDayButton(button, stateOfDay(days, day));
    visible(cost, canReSign);
    if (!canReSign) return;
    button.label = strGet(RE_SIGN);
    button.enabled = true;
    icon.source = IconInfoMgr.Ins.QueryItem(days.lines[day].u32Param2);
    amount.text = String(days.lines[day].u32Param3);
  }

  protected OnBtnGet(day: number): void {
    const { days } = this;
    if (days?.isClaimable(day)) days.take(day);
    else if (days && this.mCanReSignList.includes(day) && days.checkPrice(day)) askToReSign(days, day);
  }
}

function askToReSign(days: LoginDays, day: number): void {
  const { u32Param2: itemType, u32Param3: amount } = days.lines[day];
  tmpConfirmInfo
    .get()
    .SetBtnNum(2)
    .SetCheckType(ConfirmKey.reSignDay)
    .SetCostWarn(true)
    .SetContent(strFormat(REALLY_RE_SIGN, amount, item.GetName(itemType)))
    .SetCbFunc(() => days.operate(day, DayOperation.buyBack))
    .OpenWnd();
}
