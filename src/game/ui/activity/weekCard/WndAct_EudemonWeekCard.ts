/*
 * Fills the common week card page with two cards and adds a button that buys both at once. The
 * base class draws rewards and states from the list that `cards` returns, and the countdown calls
 * `showStates` again and again, which here also refreshes the bundle. What `weekCardOf` knows of
 * these cards can come from player attributes, so `OnInit` listens to those; a change ends the
 * wait for a claim, updates the flag and redraws.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { WEEK_CARD_ATTRIBUTES, WEEK_CARD_BUNDLE, WeekCard } from '#wire/WeekCard';
import type { PageSpec } from '../frame/page/ActPage';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';
import { type ShownCard, WeekCardPage, weekCardParts } from './WeekCardPage';
import { buyOrClaim, endWaitForClaim, weekCardOf } from './weekCards';

const RULES = 420000020;
const YOU_SAVE = 22000449;
/** The bundle saves as much as this recharge package costs. */
const SAVED_PACKAGE = 3;
/**
 * The order ties cards to controls: the first has button 0, time 0 and places 0 and 1, the second
 * has button 1, time 1 and places 2 and 3.
 */
const CARDS = [WeekCard.eudemon, WeekCard.silver];

const parts = {
  ...weekCardParts(CARDS.length),
  name: each(Label, 0, 3),
  img: each(Image, 0, 3),
  num: each(Label, 0, 3),
  btnGet: each(Button, 0, 1),
  time: each(Label, 0, 1),
  g_one_key: UIComponent,
  btnOneKeyBuy: Button,
  one_key_price: Label,
  save_money: Label,
};

/** The eudemon card and the silver card side by side, and a bundle of both. */
export class WndAct_EudemonWeekCard extends WeekCardPage<typeof parts> {
  static get Ins(): WndAct_EudemonWeekCard {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_EudemonWeekCard, countdown: this.everySecond, rule: RULES };

  /** Whether either card is active. */
  GetAllActivated(): boolean {
    return CARDS.some((card) => weekCardOf(card).isActive);
  }

  /** Whether either card has today's reward waiting. */
  GetAllSign(): boolean {
    return CARDS.some((card) => weekCardOf(card).canClaim);
  }

  Flag(): boolean {
    return this.GetAllSign();
  }

  /**
   * The attribute holds an end time in seconds; one that is not set counts as 0 and so as run out.
   */
  GetIsActivated(endAttribute: number): boolean {
    return ZXComAttrMgr.Ins.Query(endAttribute, 0) > TimeSeviceGet.Ins.NowSec;
  }

  GetTodaySignType(claimedAttribute: number): boolean {
    return ZXComAttrMgr.Ins.Query(claimedAttribute, 0) !== 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, (index) => buyOrClaim(CARDS[index]));
    // The bundle can still be bought while one card is active; the purchase is skipped just when
    // both are.
    this.tap(this.ui.btnOneKeyBuy, () => hasBoth() || DoAddRmb(WEEK_CARD_BUNDLE));
  }

  override OnInit(): void {
    // The end and the claimed attribute of each card. A card without attributes adds nothing to
    // the list.
    const attributes = CARDS.flatMap((card) => Object.values(WEEK_CARD_ATTRIBUTES[card] ?? {}));
    for (const attribute of attributes) this.subscriptions.on(AttrObser, attribute, this.onCardChanged);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const [price, saved] = [WEEK_CARD_BUNDLE, SAVED_PACKAGE].map(priceOfPack);
    // Without both prices the two texts keep what they had.
    if (!price || !saved) return;
    this.ui.one_key_price.text = price;
    this.ui.save_money.text = strFormat(YOU_SAVE, saved);
  }

  protected get cards(): readonly ShownCard[] {
    const { btnGet, time, name, img, num } = this.ui;
    // `n` counts over the whole page: the second card is asked for 2 and 3, not for 0 and 1.
    return CARDS.map((type, i) => ({ type, button: btnGet[i], time: time[i], dailyLine: (n) => [name[n], img[n], num[n]] }));
  }

  protected override showStates(): void {
    super.showStates();
    visible(this.ui.g_one_key, !hasBoth());
    this.ui.btnOneKeyBuy.enabled = !hasBoth();
  }

  private onCardChanged(): void {
    endWaitForClaim();
    ActInfoFlag.Ins.Notify();
    this.redraw();
  }
}

/**
 * Takes both cards, unlike `GetAllActivated`, which is already true with one.
 */
const hasBoth = (): boolean => CARDS.every((card) => weekCardOf(card).isActive);

registerWindow('WndAct_EudemonWeekCard', WndAct_EudemonWeekCard, parts);
registerActs(LocalAct.eudemonWeekCards, { page: 'WndAct_EudemonWeekCard', dot: () => WndAct_EudemonWeekCard.Ins.Flag() });
registerEntrance(Func.eudemonWeekCards, { open: () => getWnd('WndActMain').OpenForAct(LocalAct.eudemonWeekCards) });
