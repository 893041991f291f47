/** The pages that have one activity each, whose reward repeats. They differ in their slots. */

import { strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Diamond } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { claimOrRecharge, type Repeats, repeatsOf, showRepeatBtn } from './repeats';

const STILL_MISSING = 500000070;
const HOLIDAY = 171;
const LIMITED_TIME = 2569;
const MAGIC = 163;
const WEEKEND = 172;

const parts = {
  desc2: Label,
  reward_item: optional(Component),
  slots: each(optional(Component), 0, 4, 'reward_item#'),
  can_get: UIComponent,
  flag: UIComponent,
  btnFunc: Button,
};

abstract class RepeatPage extends ActPage<typeof parts> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnFunc, () => claimOrRecharge(this.mActID));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const repeats = repeatsOf(this.mActID);
    if (!repeats.items.length) return;
    const isClaimable = repeats.claimable > 0;
    ui.desc2.textFlow = strHtmlFormateParse(STILL_MISSING, Diamond(repeats.missing));
    this.showSlots(repeats);
    visible(ui.can_get, isClaimable);
    visible(ui.flag, isClaimable);
    showRepeatBtn(ui.btnFunc, isClaimable);
  }

  protected showSlots({ items, claimable }: Repeats): void {
    item.SetType(this.ui.reward_item, items[0].itemType, claimable);
  }
}

/** Further items stand beside the counted one. Until there is something to claim, they show the amounts of one repeat. */
export class WndAct_HolidayPay extends RepeatPage {
  static get Ins(): WndAct_HolidayPay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_HolidayPay, act: HOLIDAY, countdown: 'end' };

  protected override showSlots(repeats: Repeats): void {
    super.showSlots(repeats);
    const times = Math.max(1, repeats.times);
    const others = repeats.items.slice(1).map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum * times));
    showRewards(this.ui.slots, others);
  }
}

/** Every item is shown with the claimable amount of the first. */
export class WndAct_TimePay extends RepeatPage {
  static get Ins(): WndAct_TimePay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_TimePay, act: LIMITED_TIME, countdown: 'end' };

  protected override showSlots({ items, claimable }: Repeats): void {
    for (const [i, slot] of [...this.ui.slots].entries()) {
      visible(slot, i < items.length);
      if (i < items.length) item.SetType(slot, items[i].itemType, claimable);
    }
  }
}

/** Tokens for the magic lottery. */
export class WndActMagicPay extends RepeatPage {
  static get Ins(): WndActMagicPay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActMagicPay, act: MAGIC, countdown: 'end' };
}

/** The weekend's reward. */
export class WndActWeekendRecharge extends RepeatPage {
  static get Ins(): WndActWeekendRecharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActWeekendRecharge, act: WEEKEND, countdown: 'end' };
}

registerWindow('WndAct_HolidayPay', WndAct_HolidayPay, parts);
registerWindow('WndAct_TimePay', WndAct_TimePay, parts);
registerWindow('WndActMagicPay', WndActMagicPay, parts);
registerWindow('WndActWeekendRecharge', WndActWeekendRecharge, parts);
registerActs(HOLIDAY, { page: 'WndAct_HolidayPay' });
registerActs(LIMITED_TIME, { page: 'WndAct_TimePay' });
registerActs(MAGIC, { page: 'WndActMagicPay' });
registerActs(WEEKEND, { page: 'WndActWeekendRecharge' });
