/** The pages that show five login gifts as rows. */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, isClaimableLine, isClaimedLine, linesOf, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { nameOfDay, showDayButton } from '../loginDays/dayCells';
import { claimAfterDayBefore } from './giftDays';

const HOLIDAY_LOGIN = 691;
const COMPASS_LOGIN = 696;
const MAGIC_LOGIN = 58;
const CLAIM = 30000065;
const CLAIMED = 30000066;
const LOGIN_DAY = 30000000018;
const RECEIVED = 30000000019;

const DAYS = 5;
const SLOTS_A_DAY = 3;

const parts = {
  title: each(Label, 0, DAYS - 1),
  btnGet: each(Button, 0, DAYS - 1),
  flag: each(UIComponent, 0, DAYS - 1),
  /** "item" with the day and the slot: "item42". */
  slotsOfDay0: each(Component, 0, SLOTS_A_DAY - 1, 'item0#'),
  slotsOfDay1: each(Component, 0, SLOTS_A_DAY - 1, 'item1#'),
  slotsOfDay2: each(Component, 0, SLOTS_A_DAY - 1, 'item2#'),
  slotsOfDay3: each(Component, 0, SLOTS_A_DAY - 1, 'item3#'),
  slotsOfDay4: each(Component, 0, SLOTS_A_DAY - 1, 'item4#'),
  left_time: Label,
};

abstract class DayRowPage extends ActPage<typeof parts> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (day) => this.OnBtnGet(day));
  }

  override OnUpdateUI(): void {
    for (const [day, line] of linesOf(this.mActID).slice(0, DAYS).entries()) {
      item.SetArrItemBase(line.AItem.ArrItem, `item${day}`, SLOTS_A_DAY, this.curSkin);
      visible(this.ui.flag[day], isClaimableLine(line));
      this.showDay(day, line);
    }
  }

  protected abstract showDay(day: number, line: ActLine): void;
  protected abstract OnBtnGet(day: number): void;
}

/** Each button claims its own day, after the day before it. */
export class WndAct_HolidayLogin extends DayRowPage {
  static get Ins(): WndAct_HolidayLogin {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_HolidayLogin, act: HOLIDAY_LOGIN, countdown: 'end' };

  protected showDay(day: number, line: ActLine): void {
    const { title, btnGet } = this.ui;
    title[day].text = nameOfDay(line.AItem);
    btnGet[day].label = strGet(isClaimedLine(line) ? CLAIMED : CLAIM);
    btnGet[day].enabled = isClaimableLine(line);
  }

  protected OnBtnGet(day: number): void {
    claimAfterDayBefore(HOLIDAY_LOGIN, day);
  }
}

/** Any button claims the first day that is due. */
abstract class FirstDueDayPage extends DayRowPage {
  CanGet(): boolean {
    return linesOf(this.mActID).some(isClaimableLine);
  }

  override OnUpdateUI(): void {
    for (const [day, title] of this.ui.title.entries()) title.text = strFormat(LOGIN_DAY, day + 1);
    super.OnUpdateUI();
  }

  protected showDay(day: number, line: ActLine): void {
    showDayButton(this.ui.btnGet[day], stateOfLine(line), RECEIVED);
  }

  protected OnBtnGet(): void {
    const due = linesOf(this.mActID).find(isClaimableLine);
    if (due) claimLine(due.AItem.id);
  }
}

export class WndActCompassLogin extends FirstDueDayPage {
  static get Ins(): WndActCompassLogin {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActCompassLogin, act: COMPASS_LOGIN, countdown: 'end', atEnd: 'stay' };
}

export class WndActMagicLogin extends FirstDueDayPage {
  static get Ins(): WndActMagicLogin {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActMagicLogin, act: MAGIC_LOGIN, countdown: 'end', atEnd: 'stay' };
}

registerWindow('WndAct_HolidayLogin', WndAct_HolidayLogin, parts);
registerWindow('WndActCompassLogin', WndActCompassLogin, parts);
registerWindow('WndActMagicLogin', WndActMagicLogin, parts);
registerActs(HOLIDAY_LOGIN, { page: 'WndAct_HolidayLogin' });
registerActs(COMPASS_LOGIN, { page: 'WndActCompassLogin' });
registerActs(MAGIC_LOGIN, { page: 'WndActMagicLogin' });
