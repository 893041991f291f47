/*
 * Runs the page of either year boss; the subclass describes the boss, and the activity's info and
 * the terms supply the numbers. An update draws the drops, the eudemon, the tries and the log,
 * while a change in tickets or in the log redraws what depends on it. Fights and sweeps are
 * checked against the current terms at the tap and then passed to other windows. The sweep window
 * is closed when the page hides or a new day starts.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { AttrObser } from '#game/msg/AttrObser';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openWaysTo } from '#game/ui/common/openTips';
import { showRewards } from '#game/ui/common/showRewards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { newestFirst } from '../draws/publicLog';
import { ActPage } from '../frame/page/ActPage';
import { WndYearBossRecord_tbl } from './WndYearBossRecord_tbl';
import { sweepLimit, type Terms, termsOf } from './yearBosses';

const NO_TICKET = 440000700;
const NO_GUILD = 22000102;

/**
 * Both pages register this same object, so a part added here is expected in both skins.
 */
export const yearBossParts = {
  Eudemons_role: UIComponent,
  Eudemons_name: Label,
  item: each(Component, 1, 4),
  fight_flag: UIComponent,
  fight_num_desc: Label,
  fight_num: Label,
  fight_num_icon: Image,
  cost_num: Label,
  Add: Group,
  Sweepe_flag: UIComponent,
  list: rows(WndYearBossRecord_tbl),
  btnFight: Button,
  btnSweepe: Button,
  btnAdd: Button,
  btnReward: Button,
  /** The chances of the drops, and the way to the other boss. */
  award: each(Button, 0, 1),
  btnSurpriseOrder1: Button,
  btnharm: Button,
};

/** The differences between the year bosses. */
export interface YearBoss {
  readonly mapType: number;
  readonly form: number;
  readonly logType: number;
  /** The look of the eudemon. */
  readonly subImg: string;
  /**
   * The upper bound passed to sweepLimit, whatever amount the player holds.
   */
  readonly mostSweptTickets: number;
  /** The id of the text that tells how many fights are missing before a sweep. */
  readonly sweepLocked: number;
}

/**
 * Handed to termsOf as the way to look up a setting, so the terms themselves need no access to the
 * table.
 */
export const settingOf = (name: string): number => s_config.Ins.QueryVal(name);

/** A year boss: his drops, the player's tries, fights and sweeps. Its skin is a `t:YearBoss`. */
export abstract class YearBossPage extends ActPage<typeof yearBossParts> {
  protected abstract get boss(): YearBoss;
  protected abstract OnBtnOtherBoss(): void;
  protected abstract openDamageRanking(): void;

  Open(): void {
    this.OpenWnd();
  }

  GetMapID(): number {
    // The same field selects the map whose gift is shown as drops, so the fight and the drops
    // belong together. 0 means that the info is not there yet.
    return this.info?.u32Param2 ?? 0;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.btnSweepe, () => this.OnBtnSweepe());
    // The terms are read inside the handler, at the tap, and not when the window is created.
    this.tap(ui.btnAdd, () => openWaysTo(this.terms.ticket));
    this.tap(ui.btnReward, () => getWnd('WndYearBossRecord').Open(this.boss.logType));
    this.tap(ui.award[0], () => getWnd('WndActYearBossAward').Open(this.mActID));
    this.tap(ui.award[1], () => this.OnBtnOtherBoss());
    // checkGuild shows its own message when it fails, so the ranking simply stays closed for a
    // player without a guild.
    this.tap(ui.btnSurpriseOrder1, () => checkGuild() && getWnd('WndAct_HeroTrial').Open());
    this.tap(ui.btnharm, () => checkGuild() && this.openDamageRanking());
  }

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.PartUI_Records);
    // A new day changes the count of fights that a sweep depends on, so an open sweep window would
    // show outdated terms.
    this.AddObserver(Evt.newDay, this.closeSweep);
    this.subscriptions.on(AttrObser, this.terms.ticket, this.redraw);
  }

  override AskServer(): void {
    ZXEMoneyBox.Ins.UpdateLog(this.boss.logType);
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    // Before the activity's info arrives there is neither a map nor a eudemon to draw, so the page
    // keeps its state.
    if (!info) return;
    // The drops are found in two steps, from the map to its boss gift and from there to the items;
    // a map without an entry falls back to gift 0.
    showRewards(ui.item, s_gift.Ins.Query(s_sgmap.Ins.Query(info.u32Param2)?.sk_boss_gift ?? 0));
    UIEffect.SetModel(ui.Eudemons_role, tmpMdParams.get().CardType(info.u32Param1).SubImg(this.boss.subImg));
    ui.Eudemons_name.text = s_eudemon.Ins.Query(info.u32Param1)?.EudemonName ?? '';
    this.PartUI_Attempts(info.curPrg);
    this.PartUI_Records();
  }

  override OnHideWindow(): void {
    this.closeSweep();
  }

  /** Each day takes its own fights before a sweep. */
  private closeSweep(): void {
    UIMgr.Ins.CloseWindow(WND.WndBossSweepCost);
  }

  private get terms(): Terms {
    // Worked out anew at each read, so nothing has to be refreshed when the activity's id or a
    // setting differs.
    return termsOf(this.mActID, settingOf);
  }

  private PartUI_Attempts(fights: number): void {
    const { ui } = this;
    const { ticket, ticketsAFight, freeFights, fightsBeforeSweeps } = this.terms;
    // With 3 free fights and 1 fought, the text is 2/3 and the free parts show. After 3 fights
    // this is false and the ticket parts take their place. Both texts are always set, but only one
    // group is visible.
    const isFree = freeFights > fights;
    ui.fight_num.text = `${freeFights - fights}/${freeFights}`;
    ui.fight_num_icon.source = IconInfoMgr.Ins.QueryItem(ticket);
    ui.cost_num.text = `${amountHeld(ticket)}/${ticketsAFight}`;
    for (const part of [ui.fight_flag, ui.fight_num_desc, ui.fight_num]) visible(part, isFree);
    for (const part of [ui.fight_num_icon, ui.cost_num, ui.Add]) visible(part, !isFree);
    // The mark needs both conditions: enough fights today and tickets for at least one more. With
    // 2 fights required and 1 ticket each, 2 fights and 0 tickets leave it hidden.
    visible(ui.Sweepe_flag, fights >= fightsBeforeSweeps && amountHeld(ticket) >= ticketsAFight);
  }

  private PartUI_Records(): void {
    fillList(this.ui.list, newestFirst(this.boss.logType));
  }

  private OnBtnFight(): void {
    const { ticket, ticketsAFight, freeFights } = this.terms;
    if (!this.info) return;
    // A free fight needs no ticket; the tickets are compared only once the free ones are used up.
    // The same rule as in PartUI_Attempts keeps the button in step with what is shown.
    const mayFight = freeFights > this.info.curPrg || amountHeld(ticket) >= ticketsAFight;
    if (mayFight) getWnd('WndForm').OpenForFight(this.boss.mapType, this.boss.form);
    else errorTip_str(strFormat(NO_TICKET, s_item_type.Ins.QueryName(ticket)));
  }

  private OnBtnSweepe(): void {
    const { ticket, ticketsAFight, fightsBeforeSweeps } = this.terms;
    const { mapType, mostSweptTickets, sweepLocked } = this.boss;
    if (!this.info) return;
    // With 5 fights required and 3 made, the tip names 2. This comes before the ticket check, so a
    // player who lacks both hears about the fights first.
    const missing = fightsBeforeSweeps - this.info.curPrg;
    // Bounds the choice in the sweep window by the tickets held, the price of a fight and this
    // boss's maximum.
    const limit = sweepLimit(amountHeld(ticket), ticketsAFight, mostSweptTickets);
    if (missing > 0) errorTip_str(strFormat(sweepLocked, missing));
    else if (CheckItemNum(ticket, ticketsAFight, true))
      getWnd('WndBossSweepCost').Open(mapType, ticket, ticketsAFight, limit, ticketsAFight);
  }
}

/**
 * Tells the player why nothing opens and returns the result, so that callers can chain the opening
 * with &&.
 */
function checkGuild(): boolean {
  const isInGuild = !!ZXGuildMgr.Ins.GetMyGuildInfo();
  if (!isInGuild) errorTip_strGet(NO_GUILD);
  return isInGuild;
}
