/*
 * Draws the card page of the super flop and sends the player's flips. The state of the game is
 * held by `ZxUserSuperFlopMgr`, and the page reads it anew at each redraw. A tap on a card runs
 * through the checks of `OnBtnCard` to the manager. When the record comes back, the manager stores
 * it and dispatches first the flip, which starts the effects here, and then the arrival, which
 * redraws the page. The grand prize is chosen in one dialog and shown in another when it is won.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { bindParts, each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openWaysTo } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { DAY_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { showHeld } from '../draws/holdings';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import { registerActs } from '../frame/registry';
import { firstFlopDay, hasFlopBegun, today } from './flopDays';
import { CARDS } from './flopRounds';
import { awardOf, flipCost, grandPrizeOf } from './prizes';
import { WndAct_WeekEndPokerCardsAward } from './WndAct_WeekEndPokerCardsAward';
import { WndAct_WeekEndPokerCardsGet } from './WndAct_WeekEndPokerCardsGet';
import { ZxUserSuperFlopMgr } from './ZxUserSuperFlopMgr';

const ROUND = 420000520;
const OPENS_IN = 420000521;
const ENDS_IN = 420000522;
const RULES = 420000525;
const CHOOSE_FIRST = 420000527;
const NOT_OPEN_YET = 420000528;

/**
 * The cards count from 0 to 14, and the same number serves as index into the awards and as
 * position in the request.
 */
const parts = {
  piece: each(Component, 0, CARDS - 1),
  ani_piece: UIComponent,
  round: Label,
  gFinal: UIComponent,
  finalItem: Component,
  itemIcon: Image,
  itemNum: Label,
  btnAdd: Button,
};
/**
 * The controls inside one card, which `OnUpdateUI` binds for each piece.
 */
const cardParts = { costIcon: Image, costNum: Label, gUnlock: UIComponent, award: Component };

/** Milliseconds until the flop opens, and after that until next Monday. */
const msToNextChange = () => TimeSeviceGet.Ins.GetCurToNextDayTm() + DAY_MS * ((hasFlopBegun() ? 7 : firstFlopDay() - 1) - today());

/**
 * Asks `hasFlopBegun` just as `msToNextChange` does, so the words and the time that they frame
 * change over together.
 */
const timeText = (left: number) =>
  hasFlopBegun() ? strFormat(ENDS_IN, getTimeLeft2Str(left, true, true)) : strFormat(OPENS_IN, getTimeLeft2Str(left, true));

/** The super flop: fifteen cards, one of which hides the grand prize that the player has chosen. */
export class WndAct_WeekEndPokerCards extends ActPage<typeof parts> {
  static get Ins(): WndAct_WeekEndPokerCards {
    return singleton(this);
  }

  /**
   * The countdown also reaches zero when the flop opens, so its end does not close the page.
   * Closing is left to the `newWeek` observer in `OnInit`.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndAct_WeekEndPokerCards,
    act: LocalAct.superFlop,
    countdown: { to: msToNextChange, form: timeText, label: 'timer' },
    atEnd: 'stay',
    redraw: { events: [Evt.superFlopRecordArrived], amounts: [Item.flopCoin] },
    rule: RULES,
  };

  /** This page has no activity on the server. */
  override get info(): undefined {
    return undefined;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.piece, (pos) => this.OnBtnCard(pos));
    this.tap(this.ui.gFinal, () => WndAct_WeekEndPokerCardsAward.Ins.Open());
    this.tap(this.ui.btnAdd, () => openWaysTo(Item.flopCoin));
  }

  override OnInit(): void {
    this.AddObserver(Evt.superFlopFlipped, this.OnFlipped);
    this.AddObserver(Evt.newWeek, () => ActWndCloseMgr.Ins.DoClose(this.spec.window));
  }

  /**
   * The coin's picture is copied from `itemIcon` to each card, so `showHeld` has to run before the
   * loop. A card's cover is visible while its award is 0, and a card without an award gets an
   * empty reward list.
   */
  override OnUpdateUI(): void {
    const { ui } = this;
    const { Ins: flop } = ZxUserSuperFlopMgr;
    const prize = grandPrizeOf(flop.GetGroup());
    showHeld(ui.itemIcon, ui.itemNum, Item.flopCoin);
    ui.round.text = strFormat(ROUND, flop.GetRound());
    visible(ui.finalItem, !!prize);
    if (prize) item.SetType(ui.finalItem, prize.itemType, prize.itemNum);
    for (const [pos, control] of ui.piece.entries()) {
      const card = bindParts(cardParts, control);
      const award = awardOf(flop.GetPos(pos));
      card.costIcon.source = ui.itemIcon.source;
      card.costNum.text = String(flipCost());
      visible(card.gUnlock, !flop.GetPos(pos));
      showRewards([card.award], award ? [award] : []);
    }
  }

  /**
   * The order of the checks decides what the player is told: first that the flop is not open, then
   * that a prize must be chosen, and last comes the check of his coins. A card that is already
   * turned is passed over in silence.
   */
  private OnBtnCard(pos: number): void {
    const { Ins: flop } = ZxUserSuperFlopMgr;
    if (!hasFlopBegun()) errorTip_strGet(NOT_OPEN_YET);
    else if (flop.GetPos(pos)) return;
    else if (!flop.GetGroup()) errorTip_strGet(CHOOSE_FIRST);
    else if (CheckItemNum(Item.flopCoin, flipCost(), true)) flop.UserSuperFlopReq(pos);
  }

  /** A refused flip leaves its card face down. */
  private OnFlipped({ data }: Heard<'superFlopFlipped'>): void {
    // `data.pos` counts from 1, because the manager keeps 0 for no flip under way. A flip of the
    // card at index 4 comes as 5.
    if (!data || !ZxUserSuperFlopMgr.Ins.GetPos(data.pos - 1)) return;
    const card = this.ui.piece[data.pos - 1];
    // A group that is still set means that the round goes on. Group 0 means that this flip has
    // ended it, so the prize dialog opens once the card's effect is over.
    if (data.group) playOnce(card, 'cjfp_1', { action: 'd_show' });
    else {
      playOnce(card, 'cjfp_2', { action: 'd_show', onEnd: () => WndAct_WeekEndPokerCardsGet.Ins.Open() });
      playOnce(this.ui.ani_piece, 'cjfp_3', { action: 'd_show' });
    }
  }
}

registerWindow('WndAct_WeekEndPokerCards', WndAct_WeekEndPokerCards, parts, { needSkins: ['Activity_Weekend_PokerCards_tblSkin'] });
registerActs(LocalAct.superFlop, { page: 'WndAct_WeekEndPokerCards' });
