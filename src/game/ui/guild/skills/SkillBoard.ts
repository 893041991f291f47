/*
 * Draws a board of four skills and handles raising and resetting them, while a `SkillBook`
 * supplies levels, rows, prices and requests. `mTab` is both the selected tab and the skill type,
 * and nearly everything drawn is derived from it and the book. A raise goes from the button
 * through the checks to the request, and a good answer leads to `celebrate`, which redraws first
 * and then animates. A reset passes through a confirmation and ends in a full redraw. Subclasses
 * add their own conditions through `mayRaise` and `hasDot`.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { each, type NoParts, optional, type Parts, type Ui } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { GetEffectStr, GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { NumValFormateEx, neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { ResultEvent } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { RequestGuard } from '#game/msg/RequestGuard';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckItemArr, CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { FlyAttr, FlyFrom } from '#game/ui/hero/common/FlyAttr';
import { Events } from '#platform/events/GameEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { AnyClass } from '#platform/ui/properties';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { costsOf, gainOf, type SkillLevel, slotOfLevel, stageOfLevel } from './skillRules';

/** The names of the skills. A skill's type is added to this text id. */
const SKILL_NAMES = 320000087;
const SKILL = 320000099;
const LEVEL = 320000092;
const RAISES = 320000100;
const TOO_POOR_TO_RESET = 320000093;
const REALLY_RESET = 320000094;
const NOTHING_TO_RESET = 320000095;
const NOT_RAISED = 320000096;
const RESET = 320000097;
const NOT_RESET = 320000098;
const RULES = 10101011;
const RESET_HELD_BACK_MS = 3000;
const HELD = 0x0ec000;
const LACKING = 0xfa3b3b;
const MOST_SLOTS = 7;

/** The skills of a guild or of a family, as a board needs to know them. */
export interface SkillBook {
  /** How many attributes a skill has, and so how many levels make a stage. */
  readonly slots: number;
  /**
   * Level 0 means that the skill has not been raised yet; a reset is refused there.
   */
  readonly levelOf: (type: number) => number;
  /**
   * Has to give undefined for a level past the last one. That is how the board knows that nothing
   * is left to raise.
   */
  readonly rowOf: (type: number, level: number) => SkillLevel | undefined;
  /** The level whose values are in force. It can be lower than the player's own. */
  readonly inForce: (type: number) => SkillLevel | undefined;
  /**
   * Counted in diamonds, and asked for anew when the reset button is tapped.
   */
  readonly resetPrice: () => number;
  /** The requests, each with the event that answers it. */
  readonly raise: readonly [request: (type: number) => Message, answer: ResultEvent];
  readonly reset: readonly [request: (type: number) => Message, answer: ResultEvent];
}

/**
 * The parts are optional so that a skin can leave out slots. Code that picks one by its number has
 * to expect undefined, as `showValue` does.
 */
const perSlot = <T extends object>(cls: AnyClass<T>) => each(optional(cls), 1, MOST_SLOTS);

const boardParts = {
  btnTab: each(ToggleButton, 1, 4),
  flag: each(UIComponent, 1, 4),
  btnUp: Button,
  btnReset: Button,
  btnRule: Button,
  cur_skill_type: Label,
  cur_attr_lev: Label,
  next_add_type: Label,
  next_add_num: Label,
  no_next: UIComponent,
  g_cost_any: Group,
  g_cost: each(Group, 1, 2),
  cost_icon: each(Image, 1, 2),
  cost_num: each(Label, 1, 2),
  g_add: perSlot(Group),
  add_icon: perSlot(Image),
  add_name: perSlot(Label),
  add_num: perSlot(Label),
  attr_icon: perSlot(Image),
  attr_lev: perSlot(Label),
  attr_sel: perSlot(UIComponent),
  effect_icon: perSlot(Group),
  effect_lvUp: TweenGroup,
  effect_str_pos: Group,
};

/** Four skills on tabs: the ring of a skill's slots, what it gives, and what its next level costs. Its skin has `<t:SkillBoard/>`. */
export abstract class SkillBoard<P extends Parts = NoParts> extends UIBase<P & typeof boardParts> {
  /**
   * The skill type on show, from 1 to 4. Requests copy it when they are prepared, since the player
   * can change tabs before the answer comes.
   */
  protected mTab = 1;

  private readonly raising: RequestGuard<ResultEvent>;
  private readonly resetting: RequestGuard<ResultEvent>;
  /**
   * The timer that will start the stage animation; 0 after the window has been hidden.
   */
  private stageDelay = 0;

  constructor(private readonly book: SkillBook) {
    super();
    this.raising = new RequestGuard(book.raise[1]);
    this.resetting = new RequestGuard(book.reset[1]);
  }

  /** Whether everything is met that the next level asks for besides its costs. If not, the player is told. */
  protected abstract mayRaise(): boolean;
  protected abstract hasDot(type: number): boolean;

  override OnCreateWindow(): void {
    const { board } = this;
    this.tap(board.btnTab, (type) => {
      this.mTab = type;
      this.OnUpdateUI();
    });
    this.tap(board.btnUp, () => this.OnBtnUp());
    this.tap(board.btnReset, () => this.OnBtnReset());
    this.tap(board.btnRule, () => openRules(RULES));
    // The stage animation ends in a full redraw. For a level inside a stage, the callback of the
    // flash in `celebrate` does the same.
    this.AddCtrlLsn(board.effect_lvUp, this.OnUpdateUI, Events.COMPLETE);
  }

  override OnUpdateUI(): void {
    this.PartUI_Attr();
    this.PartUI_AttrLev();
    selectOnly(this.board.btnTab, this.mTab);
    this.OnFlag();
  }

  override OnHideWindow(): void {
    // Without this, a stage completed just before closing would start its animation on a hidden
    // board.
    clearTimeOut(this.stageDelay);
    this.stageDelay = 0;
  }

  protected OnFlag(): void {
    for (const [type, dot] of this.board.flag.entries()) visible(dot, this.hasDot(type));
  }

  /**
   * Draws three different levels at once: the player's own level as a number, the next one for
   * gain and costs, and the one in force for the values in the list. A subclass that adds
   * conditions to `btnUp` must do so after this has run, as `enabled` is overwritten here.
   */
  protected PartUI_Attr(): void {
    const { board, book, mTab, level, next } = this;
    const current = book.rowOf(mTab, level);
    // The gain is the difference between two rows. With 7 slots and a player at level 8, rows 9
    // and 8 are compared, and the first slot whose value has grown gives the type and the amount.
    const gain = next && gainOf(next, current, book.slots);
    board.cur_skill_type.text = strGet(SKILL_NAMES + mTab) + strGet(SKILL);
    board.cur_attr_lev.text = strFormat(LEVEL, level);
    board.next_add_type.text = gain ? s_effect.Ins.QueryDesc(gain.type) : '';
    board.next_add_num.text = gain ? GetEffectVal(gain.type, gain.amount) : '';
    board.btnUp.enabled = !!next;
    visible(board.no_next, !next);
    visible(board.g_cost_any, !!next);
    for (const [i, cost] of (next ? costsOf(next) : []).entries()) this.showCost(i + 1, cost);
    const inForce = book.inForce(mTab);
    for (const [slot, line] of board.g_add.entries()) {
      // At level 0 there may be no current row, so the next level's row tells which effects the
      // skill has. Their amounts still come from the level in force, and are 0 if there is none.
      const effect = (current ?? next)?.GetAttrType(slot) ?? 0;
      visible(line, !!effect);
      if (effect) this.showValue(slot, effect, inForce?.GetAttrVal(slot) ?? 0);
    }
  }

  private get board(): Ui<typeof boardParts> {
    return this.ui as Ui<typeof boardParts>;
  }

  /**
   * Asked of the book at each use and not stored, so after a raise the same getter gives the new
   * level and `next` moves on with it.
   */
  private get level(): number {
    return this.book.levelOf(this.mTab);
  }

  private get next(): SkillLevel | undefined {
    return this.book.rowOf(this.mTab, this.level + 1);
  }

  private showCost(n: number, { itemType, itemNum }: ItemBase): void {
    const { board } = this;
    const held = amountHeld(itemType);
    // An amount of 0 means that the level doesn't have this cost. `costsOf` also gives 0 when the
    // cost's type is 0, so the group is hidden in both cases.
    visible(board.g_cost[n], itemNum > 0);
    if (!itemNum) return;
    board.cost_icon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
    board.cost_num[n].text = `${NumValFormateEx(held)}/${neededText(itemNum, 1, 10_000)}`;
    // Holding exactly the price is enough.
    board.cost_num[n].textColor = held >= itemNum ? HELD : LACKING;
  }

  private showValue(slot: number, effect: number, amount: number): void {
    const [icon, name, value] = [this.board.add_icon[slot], this.board.add_name[slot], this.board.add_num[slot]];
    if (!icon || !name || !value) return;
    icon.source = s_effect.Ins.QueryIcon(effect);
    name.text = s_effect.Ins.QueryDesc(effect);
    value.text = GetEffectVal(effect, amount, '+', -1, false, true);
  }

  /** Lights the slots that the current stage has raised, and marks the next one. */
  private PartUI_AttrLev(): void {
    const { board, book, level, next } = this;
    // The icons come from level 1, so the ring has its pictures even before the skill has been
    // raised.
    const first = book.rowOf(this.mTab, 1);
    for (const [slot, icon] of board.attr_icon.entries()) {
      if (first) icon.source = s_effect.Ins.QueryLeagueIcon(first.GetAttrType(slot));
      // With 7 slots, level 10 is slot 3 of stage 2: slots 4 to 7 are gray and slot 4 is marked as
      // next. At level 7 no slot is gray and slot 1 is marked; at level 0 the whole ring is gray.
      // At the highest level there is no `next`, so nothing is gray or marked.
      setComponentGray(icon, !!next && slot > slotOfLevel(level, book.slots));
    }
    for (const label of board.attr_lev) label.text = String(stageOfLevel(level, book.slots));
    for (const [slot, mark] of board.attr_sel.entries()) visible(mark, !!next && slot === slotOfLevel(level + 1, book.slots));
  }

  private OnBtnUp(): void {
    const { next, mTab: type } = this;
    // The order decides what the player hears: `mayRaise` gives its own reason first, and the
    // costs are checked after it has agreed.
    if (!next || !this.mayRaise() || !CheckItemArr(costsOf(next), true)) return;
    this.raising.send(this.book.raise[0](type), (ok) => {
      if (!ok) errorTip_strGet(NOT_RAISED);
      else if (this.curSkin && type === this.mTab) this.celebrate();
    });
  }

  /**
   * Runs after a successful answer and takes `level` as the level just reached, so the book must
   * already report the new one.
   */
  private celebrate(): void {
    const { board, book, mTab, level } = this;
    const slot = slotOfLevel(level, book.slots);
    // With 7 slots, level 14 gives slot 7 and completes stage 2, while level 15 gives slot 1 and
    // doesn't complete one.
    const isStageComplete = slot === book.slots;
    const flash = tmpEft.get().SetEft('ui_lmjn01').SetPlayCount(1);
    // Drawn at once, so that the next tap pays a price that is shown.
    this.PartUI_Attr();
    this.PartUI_AttrLev();
    this.OnFlag();
    // On a completed stage the flash gets no callback, because the stage animation that follows
    // brings the redraw when it ends.
    UIEffect.AddEffectFront(board.effect_icon[slot], isStageComplete ? flash : flash.SetCB(this.OnUpdateUI, this));
    if (isStageComplete)
      this.stageDelay = setTimeOut(() => this.PlayUITween(board.effect_lvUp, 0), this, ZX_GLOBAL.GUILD_SKILL_DELAY_TW_TIME);

    const reached = book.rowOf(mTab, level);
    // Now the reached level is compared with the one below it, unlike in `PartUI_Attr`, which
    // looks ahead. For level 1 a missing row below counts as zeros.
    const gain = reached && gainOf(reached, book.rowOf(mTab, level - 1), book.slots);
    const { effect_str_pos: anchor } = board;
    if (!gain || !anchor.parent) return;
    const line = strGet(SKILL_NAMES + mTab) + strGet(RAISES) + GetEffectStr(gain.type, gain.amount);
    FlyAttr.Ins.Create(FlyFrom.guildSkill, anchor, [line], anchor.parent);
  }

  private OnBtnReset(): void {
    // Kept for the confirmation, so that the reset goes to the skill the question was asked about.
    const { mTab: type } = this;
    const price = this.book.resetPrice();
    if (this.level < 1) errorTip_strGet(NOTHING_TO_RESET);
    else if (!CheckItemNum(Item.diamonds, price)) errorTip_strFormat(TOO_POOR_TO_RESET, price);
    else {
      const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strFormat(REALLY_RESET, price)).SetCostWarn(true);
      question.SetBtnGrayTime(RESET_HELD_BACK_MS).SetCbFunc(() => this.sendReset(type));
      question.OpenWnd();
    }
  }

  private sendReset(type: number): void {
    this.resetting.send(this.book.reset[0](type), (ok) => {
      if (ok) successTip_strGet(RESET);
      else errorTip_strGet(NOT_RESET);
      // Redraws after a refusal too, and shows whichever tab is selected by then.
      this.OnUpdateUI();
    });
  }
}

registerView('SkillBoard', SkillBoard, boardParts);
