/*
 * Shows the light either as closed, with the saints that count towards opening it, or as open,
 * with its rank, attributes and the price of the next rank. `isLightOpen` decides between the two
 * at each `OnUpdateUI`. Both buttons send their request through one shared guard. The panel that
 * holds this page drives it: it calls `OnUpdateUI` and `OnFlag`, and reports a success through
 * `Celebrate`.
 */
import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { EffectBase } from '#game/data/EffectBase';
import { s_config } from '#game/data/tables/s_config';
import { s_saint_rank, type s_saint_rank_item } from '#game/data/tables/s_saint_rank';
import { s_saint_skin } from '#game/data/tables/s_saint_skin';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { holdsOrSeeks, playAscent, showProgress } from '../common/helpers';
import { hasSaintsFor, isLightOpen, saintAmountText, showSaintEffect } from './saintRules';
import { lightRank, NEEDED_TO_OPEN, ZxGodAreaMgr } from './ZxGodAreaMgr';

const NEEDS_SAINTS = 440000552;
const WEAR_BONUS = 440000553;
const RANK = 440000554;
const RULES = 440000557;

const parts = {
  light_btnTips: Button,

  inactive: Group,
  saint: each(Image, 0, 4),
  nobody: each(Group, 0, 4),
  desc0: Label,
  btnActivate0: Button,
  open_flag: Image,
  open: Group,

  active: Group,
  up: Group,
  now0: Label,
  after0: Label,
  rankArrow: Image,
  /** Lines 1 to 3 are attributes, line 4 is the bonus of worn saints. */
  type: each(Group, 1, 4),
  icon: each(Image, 1, 3),
  property_Attr: each(Label, 1, 4),
  property_new: each(Label, 1, 4),
  n_g: each(Group, 1, 4),
  message: Group,
  jiacheng: Group,
  lev0: Label,
  continue: Group,
  shengjie: Label,
  desc2: Label,
  cost_g: Group,
  item: Component,
  item_num: Label,
  rank: Button,
  rank_flag: Image,
  max_g: Group,
  jieji: Label,
};

/** The second page of the saint tab: the light that five saints open, and its ranks. */
export class SaintLightPage extends ComponentEx<typeof parts> {
  /** This event ends a refused request: the server sends an empty list of saints. After a success, `Celebrate` is called. */
  private readonly guard = new RequestGuard(Evt.saintsChanged);

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.light_btnTips, () => openRules(RULES));
    this.tap(ui.rank, () => this.OnBtnRank());
    this.tap(ui.btnActivate0, () => {
      // The button can still be on screen after the light has opened, because the redraw waits for
      // `playAscent`. This check keeps a tap in that time from sending a second request.
      if (!isLightOpen()) this.guard.send(MsgCommon.UserSaintLightOpenReq());
    });
  }

  OnUpdateUI(): void {
    const { ui } = this;
    ui.active.visible = isLightOpen();
    ui.inactive.visible = !isLightOpen();
    if (isLightOpen()) this.PartUI_Rank();
    else this.PartUI_Closed();
  }

  OnFlag(): void {
    this.ui.open_flag.visible = HeroSaintFlag.Ins.GetOpenLightFlag();
    this.ui.rank_flag.visible = HeroSaintFlag.Ins.GetLevLightFlag();
  }

  /** Called when the light has been opened (`open`) or has gained a rank (`up`). */
  Celebrate(place: 'open' | 'up'): void {
    // A success arrives as a changed attribute and not as the event that the guard waits for, so
    // the guard is freed by hand. If it stayed busy, `OnBtnRank` would return early.
    this.guard.free();
    HeroSaintFlag.Ins.Notify();
    // The redraw is left to the callback, since it is what swaps `inactive` for `active` after an
    // opening.
    playAscent(this.ui[place], () => this.OnUpdateUI());
  }

  /**
   * Saints fill the slots from the left. With 3 saints and 5 slots in use, slots 0 to 2 show icons
   * and slots 3 and 4 their `nobody` group; a slot beyond the configured number shows neither.
   */
  private PartUI_Closed(): void {
    const { ui } = this;
    const saints = ZxGodAreaMgr.Ins.OpenLightSaint();
    for (const [n, image] of ui.saint.entries()) {
      const isUsed = n < s_config.Ins.QueryVal('SAINT_LIGHT_OPEN_NEED_ACTIVE_SKIN_NUM');
      image.source = saints[n] && s_saint_skin.Ins.Query(saints[n].nSkinType)?.sk_icon;
      image.visible = isUsed && !!saints[n];
      ui.nobody[n].visible = isUsed && !saints[n];
    }
    // The comparison is exact, so it relies on `OpenLightSaint` returning no more than
    // `NEEDED_TO_OPEN` entries.
    ui.btnActivate0.enabled = saints.length === NEEDED_TO_OPEN;
    showProgress(ui.desc0, saints.length, NEEDED_TO_OPEN);
  }

  private PartUI_Rank(): void {
    const { ui } = this;
    const rank = lightRank();
    // There is no row after the last rank, so `next` is undefined there, and the rest of the
    // method takes that as the sign of the highest rank.
    const next = s_saint_rank.Ins.Query(rank + 1);
    // The last rank counts as met, which hides the hint in `continue`. The rank button therefore
    // has to test `next` as well.
    const isMet = !next || hasSaintsFor(next);
    ui.now0.text = strFormat(RANK, rank);
    ui.after0.text = strFormat(RANK, rank + 1);
    ui.lev0.text = String(s_saint_rank.Ins.QueryNeedAddRank(rank));
    for (const part of [ui.after0, ui.rankArrow, ui.cost_g, ui.message]) visible(part, !!next);
    for (const part of [ui.max_g, ui.jieji]) visible(part, !next);
    visible(ui.continue, !isMet);
    visible(ui.jiacheng, isMet);
    ui.rank.enabled = isMet && !!next;
    this.PartUI_Attr(next);
    this.PartUI_WearBonus(s_saint_rank.Ins.Query(rank)?.sk_wear_attr_add ?? 0, next?.sk_wear_attr_add);
    // The lines below read the price and the demands of the next rank, which don't exist at the
    // last one.
    if (!next) return;
    item.SetType(ui.item, next.sk_cost_item_type);
    item.SetCost(ui.item_num, next.sk_cost_item_type, next.sk_cost_item_num);
    ui.shengjie.text = strFormat(NEEDS_SAINTS, next.sk_need_skin_num, next.sk_need_skin_star);
    // Counts the saints that meet the star demand of the next rank against the number it needs.
    showProgress(ui.desc2, ZxGodAreaMgr.Ins.isCanUpArr(next.sk_need_skin_star).length, next.sk_need_skin_num);
  }

  private PartUI_Attr(next: s_saint_rank_item | undefined): void {
    const { ui } = this;
    const now = ZxGodAreaMgr.Ins.AllActAttrObj();
    const after = next ? ZxGodAreaMgr.Ins.NextUpAttrObj(next) : [];
    // The parts count from 1 and the attribute lists from 0, hence `n - 1`. An index of 0 would
    // make `at(-1)` pick the last attribute.
    for (const [n, icon] of ui.icon.entries()) {
      const coming = after.at(n - 1);
      // An attribute that the player doesn't have yet, but gets with the next rank, is shown from
      // 0. With an empty `now` and a coming attack of 7, the line gets the attack type with value
      // 0, and 7 as its new value.
      const effect = now.at(n - 1) ?? (coming && new EffectBase(coming.eType, 0));
      visible(ui.type[n], !!effect);
      if (!effect) continue;
      showSaintEffect(icon, ui.property_Attr[n], effect);
      ui.property_new[n].text = saintAmountText(effect.eType, coming?.val ?? 0);
      // An empty text means there is no new value to show, so its group is hidden too.
      visible(ui.n_g[n], !!ui.property_new[n].text);
    }
  }

  /** Both bonuses are in ten-thousandths. The last rank has no `next`. */
  private PartUI_WearBonus(now: number, next?: number): void {
    const { ui } = this;
    // Dividing by 100 turns ten-thousandths into percent: 5000 becomes 50.
    ui.property_Attr[4].text = strFormat(WEAR_BONUS, now / 100);
    ui.property_new[4].text = next === undefined ? '' : `${next / 100}%`;
    visible(ui.n_g[4], !!next);
    // Before the last rank the line appears if the next rank raises the bonus: 5000 to 7500 is
    // shown, 5000 to 5000 is not. At the last rank it appears if there is a bonus at all.
    visible(ui.type[4], next === undefined ? now > 0 : next > now);
  }

  /**
   * Looks up the next rank again and repeats the conditions instead of relying on the button's
   * state. `holdsOrSeeks` comes last, so it is asked only about a rank that can be requested now.
   */
  private OnBtnRank(): void {
    const next = s_saint_rank.Ins.Query(lightRank() + 1);
    if (!next || !hasSaintsFor(next) || this.guard.busy) return;
    if (holdsOrSeeks(next.sk_cost_item_type, next.sk_cost_item_num)) this.guard.send(MsgCommon.UserSaintLightUpRankReq());
  }
}

registerView('SaintLightPage', SaintLightPage, parts, 'Saint_LightSkin');
