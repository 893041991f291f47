/** The pages that show one week card. */

import { strFormat } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { CalcuItemBaseTotal } from '#game/ui/common/main/rewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { MAY_HAVE_WEEK_CARD, WeekCard } from '#wire/WeekCard';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { type ShownCard, WeekCardPage, weekCardParts } from './WeekCardPage';
import { buyOrClaim, weekCardOf } from './weekCards';

const TAKES_VIP = 320000592;

/**
 * Ties each activity to its card and its rules. An activity that is not listed reads as undefined,
 * hence the fallbacks where the table is used.
 */
const cardsByAct: Readonly<Record<number, { type: number; rule: number; background?: string } | undefined>> = {
  [LocalAct.weekCard3]: { type: WeekCard.third, rule: 320000590, background: 'yw122_2_jpg' },
  [LocalAct.weekCard4]: { type: WeekCard.fourth, rule: 320000591, background: 'yw122_1_jpg' },
  [LocalAct.voidWeekCard]: { type: WeekCard.void, rule: 320000593 },
};

/**
 * Shared by both windows below. The background and the VIP line are optional because just
 * `WndAct_WeeCard` fills them, and it checks that they are there.
 */
const parts = {
  ...weekCardParts(1),
  szName: each(Label, 0, 1),
  icon: each(Image, 0, 1),
  num: each(Label, 0, 1),
  btnBuy: Button,
  time: Label,
  imgBg: optional(Image),
  vip: optional(Label),
};

/**
 * Shows whichever card belongs to the activity on display. A subclass names its activities in
 * `acts`; `mWeekCardType` turns the current one into a card type, and the base class draws that
 * card.
 */
abstract class SingleCardPage extends WeekCardPage<typeof parts> {
  /** The activities of its cards. */
  protected abstract get acts(): readonly number[];

  /**
   * Spread into the `spec` of the subclasses. This works because fields of a base class are set
   * first: `everySecond` exists before this line runs, and `shared` before a subclass builds its
   * `spec`.
   */
  protected readonly shared = {
    countdown: this.everySecond,
    redraw: { events: [Evt.weekCardsChanged], amounts: [Attr.vipLevel] },
    // Looked up by activity, since one window can serve two cards with different rules.
    rule: (actId: number) => cardsByAct[actId]?.rule ?? 0,
  };

  GetWeekCardType(actId: number): number {
    // Gives 0 for an activity that is not this page's own, even if the table has it:
    // `WndAct_WeeCard` answers 0 for the void card.
    return (this.acts.includes(actId) && cardsByAct[actId]?.type) || 0;
  }

  GetFlag(actId: number): boolean {
    return weekCardOf(this.GetWeekCardType(actId)).canClaim;
  }

  GetAllActivated(): boolean {
    return !this.firstInactiveAct;
  }

  GoNoActivated(): void {
    // Opens the first activity in the order of `acts` whose card is not active, and does nothing
    // when all are.
    if (this.firstInactiveAct) getWnd('WndActMain').OpenForAct(this.firstInactiveAct);
  }

  override OnCreateWindow(): void {
    // Goes through the method, so the override in `WndAct_WeeCard` can stop the tap.
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
  }

  protected get mWeekCardType(): number {
    return this.GetWeekCardType(this.mActID);
  }

  protected get cards(): readonly ShownCard[] {
    const { btnBuy: button, time, szName, icon, num } = this.ui;
    // With a single card the places are 0 and 1, which are also the numbers of the labels and
    // icons.
    return [{ type: this.mWeekCardType, button, time, dailyLine: (place) => [szName[place], icon[place], num[place]] }];
  }

  protected OnBtnBuy(): void {
    buyOrClaim(this.mWeekCardType);
  }

  private get firstInactiveAct(): number | undefined {
    // Undefined means that all cards run. `GetAllActivated` tests it for truth, so an activity
    // number must not be 0.
    return this.acts.find((actId) => !weekCardOf(this.GetWeekCardType(actId)).isActive);
  }
}

/** The third or the fourth card, by its activity. Both take a VIP level, for buying and for claiming. */
export class WndAct_WeeCard extends SingleCardPage {
  static get Ins(): WndAct_WeeCard {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_WeeCard, ...this.shared };

  override OnUpdateUI(): void {
    const { imgBg, vip } = this.ui;
    super.OnUpdateUI();
    if (imgBg) imgBg.source = cardsByAct[this.mActID]?.background ?? '';
    if (vip) vip.text = strFormat(TAKES_VIP, leastVipLevel());
    // The line about the VIP level goes away once the player has reached it; a change of the level
    // is among the amounts that redraw the page.
    visible(vip, lacksVipLevel());
  }

  protected get acts(): readonly number[] {
    return [LocalAct.weekCard3, LocalAct.weekCard4];
  }

  protected override OnBtnBuy(): void {
    // The button stays as it is and the tap gets a tip instead: with a least level of 4, a player
    // of level 3 neither buys nor claims.
    if (lacksVipLevel()) errorTip_strFormat(TAKES_VIP, leastVipLevel());
    else super.OnBtnBuy();
  }
}

const leastVipLevel = (): number => s_vip2.Ins.QueryMinLev(MAY_HAVE_WEEK_CARD);
/**
 * A level that is not known counts as 0.
 */
const lacksVipLevel = (): boolean => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) < leastVipLevel();

export class WndAct_VoidWeeCard extends SingleCardPage {
  static get Ins(): WndAct_VoidWeeCard {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_VoidWeeCard, act: LocalAct.voidWeekCard, ...this.shared };

  protected get acts(): readonly number[] {
    return [LocalAct.voidWeekCard];
  }

  /** Summed up by type, the lowest type first, and always with diamonds. */
  protected override purchaseRewards(gift: readonly ItemBase[], diamonds: number): readonly ItemBase[] {
    // Starting with the diamonds gives them an entry even if the gift has none. With 300 here and
    // a gift of 50 diamonds and 2 and 3 of another item, the totals are 350 and 5.
    const totals: Record<number, number> = { [Item.diamonds]: diamonds };
    CalcuItemBaseTotal(totals, gift);
    // Integer keys of an object come out in ascending order and as strings, hence `Number`. The
    // order matters, because the page shows just the first two rewards.
    return Object.entries(totals).map(([itemType, amount]) => new ItemBase(Number(itemType), amount));
  }

  protected override showPurchaseReward(slot: Component, { itemType, itemNum }: ItemBase): void {
    item.SetType(slot, itemType, itemNum);
  }
}

registerWindow('WndAct_WeeCard', WndAct_WeeCard, parts);
registerWindow('WndAct_VoidWeeCard', WndAct_VoidWeeCard, parts);
// One page for two activities, so the dot passes on which of them is asked about.
registerActs([LocalAct.weekCard3, LocalAct.weekCard4], { page: 'WndAct_WeeCard', dot: (actId) => WndAct_WeeCard.Ins.GetFlag(actId) });
registerActs(LocalAct.voidWeekCard, { page: 'WndAct_VoidWeeCard', dot: (actId) => WndAct_VoidWeeCard.Ins.GetFlag(actId) });
registerEntrance(Func.weekCard3, { open: () => getWnd('WndActMain').OpenForAct(LocalAct.weekCard3) });
registerEntrance(Func.weekCard4, { open: () => getWnd('WndActMain').OpenForAct(LocalAct.weekCard4) });
