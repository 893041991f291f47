import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { each, type Parts, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { s_week_card } from '#game/data/tables/s_week_card';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { ActPage } from '../frame/page/ActPage';
import type { CountdownSpec } from '../frame/page/Countdown';
import { priceOfPack } from '../frame/page/packs';
import { weekCardOf } from './weekCards';

const CLAIM = 500000401;
const DAYS_LEFT = 500000414;
const LASTS = 500000415;

/** How many items a card shows of what comes with it, and how many of what it brings each day. */
const PLACES = 2;

/** Parts that have the same names on all pages of week cards. The places of the second card follow those of the first. */
export const weekCardParts = (cards: number) => ({
  item: each(Component, 0, PLACES * cards - 1),
  gItem: each(UIComponent, 0, PLACES * cards - 1),
  gGet: each(UIComponent, 0, PLACES * cards - 1),
  gDay: each(UIComponent, 0, PLACES * cards - 1),
  btnRule: Button,
});

type CommonParts = ReturnType<typeof weekCardParts>;

/** A card on a page, with the controls that each page names in its own way. */
export interface ShownCard {
  readonly type: number;
  readonly button: Button;
  readonly time: Label;
  readonly dailyLine: (place: number) => readonly [name: Label, icon: Image, amount: Label];
}

/** Shows week cards: what comes with each, what it brings a day, and a button that buys it or claims the day. */
export abstract class WeekCardPage<P extends Parts> extends ActPage<P & CommonParts> {
  /** Looks each second whether a card has run out. */
  protected readonly everySecond: CountdownSpec = { to: () => 1, onTick: () => this.showStates() };

  protected abstract get cards(): readonly ShownCard[];

  override OnUpdateUI(): void {
    for (const [index, card] of this.cards.entries()) this.showRewards(card, PLACES * index);
  }

  /** The gift of a card's package, with the package's diamonds added to those that the gift has. */
  protected purchaseRewards(gift: readonly ItemBase[], diamonds: number): readonly ItemBase[] {
    return gift.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum + (itemType === Item.diamonds ? diamonds : 0)));
  }

  protected showPurchaseReward(slot: Component, reward: ItemBase): void {
    item.SetBase(slot, reward);
  }

  protected showStates(): void {
    for (const [index, { type, button, time }] of this.cards.entries()) {
      const row = s_week_card.Ins.Query(type);
      if (!row) continue;
      const { isActive, canClaim, daysLeft } = weekCardOf(type);
      for (const mark of [...this.common.gGet].slice(PLACES * index, PLACES * (index + 1))) visible(mark, isActive);
      button.label = isActive ? strGet(CLAIM) : priceOfPack(row.sk_grade_id);
      button.enabled = !isActive || canClaim;
      time.textFlow = isActive ? strHtmlFormateParse(DAYS_LEFT, daysLeft) : strHtmlFormateParse(LASTS, row.sk_time);
    }
  }

  private showRewards({ type, dailyLine }: ShownCard, firstPlace: number): void {
    const row = s_week_card.Ins.Query(type);
    const pack = row && s_rmbpackage_lev.Ins.Query(row.sk_grade_id);
    if (!pack) return;
    const { gItem, gDay, item: slots } = this.common;
    const atOnce = this.purchaseRewards(s_gift.Ins.Query(pack.sk_package), pack.sk_emoney + pack.sk_extra_emoney);
    const daily = s_gift.Ins.Query(row.sk_package);
    for (let i = 0; i < PLACES; i++) {
      const place = firstPlace + i;
      visible(gItem[place], !!atOnce[i]);
      visible(gDay[place], !!daily[i]);
      if (atOnce[i]) this.showPurchaseReward(slots[place], atOnce[i]);
      if (!daily[i]) continue;
      const [name, icon, amount] = dailyLine(place);
      name.text = `${item.GetName(daily[i].itemType)}: `;
      icon.source = IconInfoMgr.Ins.QueryItem(daily[i].itemType);
      amount.text = String(daily[i].itemNum);
    }
  }

  private get common(): Ui<CommonParts> {
    return this.ui as Ui<CommonParts>;
  }
}
