import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage } from '../frame/page/ActPage';
import { LoginDays, priceIconOf } from './LoginDays';

const DAY = 320000588;
const CLAIM = 10000158;
const CLAIMED = 10100606;
const PRICE = 20010604;
const DAY_NOT_COME = 10100089;

const SLOTS_A_DAY = 3;

export const buyBackParts = (days: number) => ({
  g: each(optional(UIComponent), 0, days - 1),
  title: each(Label, 0, days - 1),
  item: each(Component, 0, SLOTS_A_DAY * days - 1),
  btnBuy: each(Button, 0, days - 1),
  flag: each(UIComponent, 0, days - 1),
  time: Label,
  btnRule: Button,
});

/** A row for each login day. Days up to the latest logged one are open: free if the player was there, else for the price on the button. */
export abstract class BuyBackPage extends ActPage<ReturnType<typeof buyBackParts>> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, (day) => this.OnBtnGet(day));
  }

  override OnUpdateUI(): void {
    const { days } = this;
    if (!days) return;
    for (const [day] of this.ui.btnBuy.entries()) {
      visible(this.ui.g[day], day < days.lines.length);
      if (day < days.lines.length) this.showDay(days, day);
    }
  }

  GetCurDay(): number {
    return this.days ? this.lastOpenDay(this.days) : 0;
  }

  /** Missed days that can be bought back count too. */
  protected hasUntakenDay(actId: number): boolean {
    const days = LoginDays.of(actId);
    return !!days?.lines.some((_, day) => day <= this.lastOpenDay(days) && days.isUntaken(day));
  }

  protected get days(): LoginDays | undefined {
    return LoginDays.of(this.mActID);
  }

  /** A login after the last line's day opens all of them. The first day is open without any login. */
  protected lastOpenDay(days: LoginDays): number {
    return Math.max(0, days.latestLogged);
  }

  private showDay(days: LoginDays, day: number): void {
    const { title, item, btnBuy, flag } = this.ui;
    const line = days.lines[day];
    const isOpen = day <= this.lastOpenDay(days);
    const isTaken = isOpen && days.isTaken(day);
    const hasPrice = isOpen && !isTaken && !days.isLogged(day);
    title[day].text = strFormat(DAY, day + 1);
    showRewards([...item].slice(SLOTS_A_DAY * day, SLOTS_A_DAY * (day + 1)), line.ArrItem);
    btnBuy[day].enabled = isOpen && !isTaken;
    btnBuy[day].icon = hasPrice ? priceIconOf(line) : '';
    btnBuy[day].label = hasPrice ? strFormat(PRICE, line.u32Param3) : strGet(isTaken ? CLAIMED : CLAIM);
    visible(flag[day], isOpen && days.isUntaken(day));
  }

  private OnBtnGet(day: number): void {
    const { days } = this;
    if (!days?.lines[day]) return;
    if (day > this.lastOpenDay(days)) errorTip_strGet(DAY_NOT_COME);
    else if ((days.isLogged(day) || days.checkPrice(day)) && days.isUntaken(day)) days.take(day);
  }
}
