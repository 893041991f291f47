import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { PageSpec } from '../frame/page/ActPage';
import { isAllDone } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { ReSignPage, reSignableDays } from './ReSignPage';

const ACTS = [666, 667, 668, 669, 671];
const DAYS = 3;
const SLOTS_A_DAY = 4;

const parts = {
  curItem: each(Component, 0, DAYS * SLOTS_A_DAY - 1),
  g_hasGet: each(UIComponent, 0, DAYS * SLOTS_A_DAY - 1),
  btnGet: each(Button, 0, DAYS - 1),
  g_cost: each(UIComponent, 0, DAYS - 1),
  cost_icon: each(Image, 0, DAYS - 1),
  cost_num: each(Label, 0, DAYS - 1),
  toptenz_time0: Label,
};

/** Three login days side by side, each with its own button. Without any login, all three can be signed afterwards. */
export class WndReopenLogin extends ReSignPage<typeof parts> {
  static get Ins(): WndReopenLogin {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndReopenLogin,
    countdown: { to: 'end', label: 'toptenz_time0', standsStill: isAllDone },
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (day) => this.OnBtnGet(day));
  }

  override OnUpdateUI(): void {
    const { ui, days } = this;
    if (!days) return;
    for (const [day, { ArrItem }] of days.lines.slice(0, DAYS).entries()) {
      const ofDay = <T>(all: Iterable<T>) => [...all].slice(day * SLOTS_A_DAY, (day + 1) * SLOTS_A_DAY);
      showRewards(ofDay(ui.curItem), ArrItem);
      for (const [i, mark] of ofDay(ui.g_hasGet).entries()) visible(mark, i < ArrItem.length && days.isTaken(day));
      this.showControls(days, day, { button: ui.btnGet[day], cost: ui.g_cost[day], icon: ui.cost_icon[day], amount: ui.cost_num[day] });
    }
  }

  protected get mCanReSignList(): number[] {
    return this.days ? reSignableDays(this.days, DAYS, DAYS) : [];
  }
}

registerWindow('WndReopenLogin', WndReopenLogin, parts);
registerActs(ACTS, { page: 'WndReopenLogin' });
