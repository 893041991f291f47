/*
 * Sells one pack for each known activity of a range, and picks the layout by their number. With
 * none the window closes, with one the lone layout is drawn, and with more the places 0 to 2 are
 * filled in order. Both layouts end in the same step, which shows the remaining purchases and the
 * button. A tap finds its offer by turning the place of the button back into a position in the
 * same list of activities.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import type { ActInfo } from '#game/model/ActInfo';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { OVER_HUBS } from '../draws/overHubs';
import type { PageSpec } from '../frame/page/ActPage';
import { isClaimedLine } from '../frame/page/lines';
import { diamondsOfPack, goodsParts, type LineOffer, showGoods, showOfferBtn, takeOffer } from '../frame/page/offers';
import { dailySpec, RangePage, registerRange } from './RangePage';
import { offerOfDay, purchasesLeft } from './tierLines';

const PURCHASES_LEFT = 420000002;
const FIRST_ACT = 10028;
const LAST_ACT = 10030;
/** Several activities stand side by side on the places 0 to 2. A single one has this place. */
const ALONE = 3;
const SLOTS_A_PLACE = 4;

/**
 * The diamonds take the first slot and the cut comes after them, so a pack with five items shows
 * the diamonds and the first three items.
 */
const goodsOf = ({ packageId, AItem }: LineOffer): ItemBase[] =>
  [diamondsOfPack(packageId, true), ...AItem.ArrItem].slice(0, SLOTS_A_PLACE);

/**
 * The slots in curItem form one flat run of twelve, four for each of the three places. The last
 * four groups have an extra index 3, which belongs to the lone layout.
 */
const parts = {
  ...goodsParts,
  g_one: UIComponent,
  g_one_buy: UIComponent,
  g_t: UIComponent,
  places: each(UIComponent, 0, 2, 'g_#'),
  g: each(UIComponent, 0, 2),
  title: each(Label, 0, 2),
  curItem: each(Component, 0, 11),
  btnGet: each(Button, 0, ALONE),
  g_num: each(UIComponent, 0, ALONE),
  my_num: each(Label, 0, ALONE),
  img_done: each(UIComponent, 0, ALONE),
};

/** The day's packs of up to three activities. */
export class WndActEudemonDailyRecharge extends RangePage<typeof parts> {
  static get Ins(): WndActEudemonDailyRecharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { ...dailySpec(WND.WndActEudemonDailyRecharge), redraw: { acts: 'any' } };

  GetCurItem(info: ActInfo | undefined): LineOffer | undefined {
    return info && offerOfDay(info.ActID);
  }

  GetIsHaveAct(begin = 0, end = 0): boolean {
    return this.GetAllActInfo(begin, end).length > 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (place) => {
      // The button of the lone layout stands for the first activity. The offer is looked up at the
      // tap, not kept from the last drawing, and a place beyond the list yields none, so nothing
      // is bought.
      const offer = this.GetCurItem(this.GetAllActInfo().at(place === ALONE ? 0 : place));
      if (offer) takeOffer(offer);
    });
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const acts = this.GetAllActInfo();
    for (const group of [ui.g_one, ui.g_one_buy]) visible(group, acts.length === 1);
    visible(ui.g_t, acts.length > 1);
    // With two activities, place 2 receives undefined and is hidden by showPlace.
    if (!acts.length) this.CloseWnd();
    else if (acts.length === 1) this.showAlone(acts[0]);
    else for (const [place] of ui.places.entries()) this.showPlace(place, acts.at(place));
  }

  /**
   * An opening without an end reaches to the last activity whatever its start, so 10029 alone
   * covers 10029 and 10030.
   */
  protected override defaultEnd(): number {
    return LAST_ACT;
  }

  private showAlone(info: ActInfo): void {
    const offer = this.GetCurItem(info);
    if (!offer) return;
    showGoods(this.ui, goodsOf(offer));
    this.showSale(ALONE, info, offer);
  }

  private showPlace(place: number, info: ActInfo | undefined): void {
    const { ui } = this;
    const offer = this.GetCurItem(info);
    visible(ui.places[place], !!info);
    // Hidden apart from the place itself: an activity without lines has no offer, so its place
    // stays while the contents vanish.
    visible(ui.g[place], !!offer);
    if (!info || !offer) return;
    ui.title[place].text = offer.AItem.title;
    // Place 1 takes the slots 4 to 7 of the flat run.
    showRewards([...ui.curItem].slice(SLOTS_A_PLACE * place, SLOTS_A_PLACE * (place + 1)), goodsOf(offer));
    this.showSale(place, info, offer);
  }

  private showSale(place: number, info: ActInfo, offer: LineOffer): void {
    const { ui } = this;
    // Never below 0, so the count and the done mark exclude each other. An activity with three
    // lines and a progress of 1 shows 2.
    const left = purchasesLeft(info);
    ui.my_num[place].text = strFormat(PURCHASES_LEFT, left);
    visible(ui.g_num[place], left > 0);
    visible(ui.img_done[place], !left);
    // Depends on the line and not on the count. After the last purchase the done mark is already
    // there, but the button stays until the line is claimed.
    visible(ui.btnGet[place], !isClaimedLine(offer));
    showOfferBtn(ui.btnGet[place], offer);
  }
}

registerWindow('WndActEudemonDailyRecharge', WndActEudemonDailyRecharge, parts, OVER_HUBS);
registerRange(WndActEudemonDailyRecharge, FIRST_ACT, LAST_ACT);
