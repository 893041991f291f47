import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { wearSkin } from '#game/ui/common/wearSkin';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DayOperation } from '#wire/DayOperation';
import { Func } from '#wire/Func';
import { checkNotOver } from '../frame/page/ending';
import { type LoginDays, priceIconOf } from './LoginDays';
import { CardKind, isGiftTaken, ownCardKind, type PresentState, stateOfPresent, unlocks } from './presents';

const CLAIM = 30000001;
const CLAIMED = 30000002;
const BUY_CARD = 22000344;
const FOR_EVERYBODY = 21202130002;
const WITH_CARD = 21001694;
const OPENS_AFTER_MAP = 10000023;
const CARDS_OPEN_AFTER = 80;

const KIND_NAMES: Readonly<Record<number, number | undefined>> = {
  [CardKind.eudemon]: 30000000108,
  [CardKind.silver]: 30000000109,
  [CardKind.both]: 30000000110,
};

const RED = 'Button_uf_redwSkin';
const BLUE = 'Button_uf_redw_blueSkin';
const BUTTONS: Readonly<Record<PresentState, { enable: boolean; des: number; skinName: string }>> = {
  claim: { enable: true, des: CLAIM, skinName: RED },
  done: { enable: false, des: CLAIMED, skinName: BLUE },
  needsCard: { enable: true, des: BUY_CARD, skinName: BLUE },
  locked: { enable: false, des: CLAIM, skinName: RED },
};

/** The places of the extra gift; place 1 is the base reward. */
const GIFT_PLACES = [2, 3];

const parts = {
  day0: Label,
  title: Label,
  item: each(Component, 1, 3),
  itemDone: each(UIComponent, 1, 3),
  g_gift: each(UIComponent, 2, 3),
  giftLock: each(UIComponent, 2, 3),
  btnGet1: Button,
  /** Replaces `btnGet1` on a missed day, and names the price. */
  btnGet: Button,
  flagGet: UIComponent,
};

export interface PresentDay {
  readonly days: LoginDays;
  /** The index of its line. */
  readonly round: number;
}

/** One day of the login presents. Its button takes the base reward first, and then the extra gift. */
export class WndLoginPresents_tbl extends BaseItemRenderer<typeof parts, PresentDay> {
  override OnCreateTbl(): void {
    for (const button of [this.ui.btnGet1, this.ui.btnGet]) this.tap(button, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { days, round } = this.data;
    this.ui.day0.text = String(round + 1);
    this.ui.title.text = titleOf(days.lines[round].u32Param4, round);
    this.showRewards();
    this.showButtons();
  }

  private get state(): PresentState {
    return stateOfPresent(this.data.days, this.data.round, ownCardKind());
  }

  private showRewards(): void {
    const { ui } = this;
    const { days, round } = this.data;
    const { ArrItem, u32Param4: needed, u32Param5: giftId } = days.lines[round];
    const gift = s_gift.Ins.Query(giftId);
    if (ArrItem[0]) item.SetBase(ui.item[1], ArrItem[0]);
    visible(ui.itemDone[1], days.isTaken(round));
    for (const [i, place] of GIFT_PLACES.entries()) {
      visible(ui.g_gift[place], !!gift[i]);
      if (gift[i]) item.SetBase(ui.item[place], gift[i]);
      visible(ui.giftLock[place], !unlocks(ownCardKind(), needed));
      visible(ui.itemDone[place], isGiftTaken(days, round));
    }
  }

  private showButtons(): void {
    const { btnGet1, btnGet, flagGet } = this.ui;
    const { days, round } = this.data;
    const { enable, des, skinName } = BUTTONS[this.state];
    const isMissed = days.isUntaken(round) && round < days.latestLogged && !days.isLogged(round);
    btnGet1.enabled = enable;
    btnGet1.label = strGet(des);
    wearSkin(btnGet1, skinName, () => {});
    setComponentGray(btnGet1, isGiftTaken(days, round));
    btnGet.icon = priceIconOf(days.lines[round]);
    btnGet.label = String(days.lines[round].u32Param3);
    visible(btnGet1, !isMissed);
    visible(btnGet, isMissed);
    visible(flagGet, this.state === 'claim');
  }

  private OnBtnGet(): void {
    const { days, round } = this.data;
    if (!checkNotOver(days.info.ActID)) return;
    if (this.state === 'needsCard') goToWeekCards();
    else if (days.isUntaken(round)) days.take(round);
    else days.operate(round, DayOperation.claim);
  }
}

function titleOf(kind: CardKind, day: number): string {
  const name = KIND_NAMES[kind];
  if (!name) return strFormat(FOR_EVERYBODY, day + 1);
  return kind === CardKind.both ? strGet(name) : strFormat(WITH_CARD, strGet(name));
}

function goToWeekCards(): void {
  if (FuncOpen(Func.eudemonWeekCards, true)) ZXGoFuncMgr.Ins.OnGoFunc(Func.eudemonWeekCards);
  else errorTip_strFormat(OPENS_AFTER_MAP, CARDS_OPEN_AFTER);
}

registerView('WndLoginPresents_tbl', WndLoginPresents_tbl, parts, 'Activity_EudemonDaily_tblSkin');
