/*
 * Draws the crystal in two states: before activation the guardians with a button to activate it,
 * afterwards its level, the costs of the next one and a button to raise it. Below both lies the
 * list of slots, filtered by camp. Taps only send requests or open other windows; the answers come
 * back as events, and each event redraws just the parts it affects. `OnTick` keeps the cool-downs
 * moving and starts or stops the timer as needed.
 */
import { strFormat, strGet } from '#core/base/strings';
import { successTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_crystal_lev, type s_crystal_lev_item } from '#game/data/tables/s_crystal_lev';
import { NumValFormateEx } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { releaseSpendingTips } from '#game/msg/heldTips';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules, openWaysTo } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { CampBar } from '../common/CampBar';
import { HeroFigure } from '../common/HeroFigure';
import { playAscent } from '../common/helpers';
import { IN_CRYSTAL } from '../main/heroStats';
import { CRYSTAL_CAMPS, findGuardians, reachableLevel } from './crystalRules';
import { WndCrystalSlotTbl } from './WndCrystalSlotTbl';
import { GUARDIAN_POSITIONS, lastPosition, nextSlotPrice, ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const BUY_SLOT = 21999995;
const RULES = 21999996;
const FOLLOWS_GUARDIANS = 440000081;
const NEEDS_HEROES = 440000083;
const ACTIVATED = 440000084;
const RAISED = 440000085;

const parts = {
  btnTip: Button,
  /** Shown before and after the crystal is activated. */
  p1: Group,
  p2: Group,
  model: each(HeroFigure, 0, 4),
  desc: Label,
  btnActivate: Button,
  flagWakeUp: Image,
  lev_ani: Group,

  gLev: Group,
  crystalLev: Label,
  lvMax: Image,
  gCosts: Group,
  gCost: each(Group, 1, 3),
  costIcon: each(Image, 1, 3),
  cost: each(Label, 1, 3),
  btnLvUp: Button,
  flag_power: Image,

  costItem: Image,
  costNum: Label,
  btnAddItem: Button,
  slotNum: Label,
  btnAddNum: Button,
  flagAddSlot: Image,
  btnCamp: each(ToggleButton, 0, 6),
  DataList: rows(WndCrystalSlotTbl),
};

/** The crystal, which lifts the heroes in its slots to one level: first that of its guardians, later its own. */
export class WndCrystalSlot extends UIBase<typeof parts> {
  static get Ins(): WndCrystalSlot {
    return singleton(this);
  }

  /**
   * Filled only while the crystal is not activated; `PartUI_Lev` empties it otherwise. The window
   * for picking a hero reads it through `GetArrModel`.
   */
  private mArrModel: readonly number[] = [];
  /**
   * Holds slot positions rather than slots, so an event that carries a position can name the entry
   * to redraw.
   */
  private readonly mList = new ArrayCollection<number>();
  private readonly mTimer = new ZXTimer(SECOND_MS, 0);
  /**
   * A new camp means a new list, which also redraws the buttons. If the camp stays the same, only
   * the buttons are shown again and the list keeps its place.
   */
  private readonly camps = new CampBar(CRYSTAL_CAMPS, (hasChanged) => (hasChanged ? this.PartUI_List() : this.camps.show(this.ui.btnCamp)));
  private readonly subscriptions = new Subscriptions(this);
  /**
   * Keeps a second level-up request from going out while `busy` is set; `OnBtnLvUp` asks it before
   * sending.
   */
  private readonly guard = new RequestGuard(Evt.crystalLevelUpAnswered);

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.crystalSlots);
    UIMgr.Ins.OpenWindow(WND.WndCrystalSlot);
  }

  /**
   * `PartUI_Lev` calls this by way of `PartUI_Model` on each drawing before activation, so the ids
   * follow changes in the slots.
   */
  InitModel(): void {
    this.mArrModel = findGuardians();
  }

  /** The ids of the guardians, as `InitModel` last found them. */
  GetArrModel(): readonly number[] {
    return this.mArrModel;
  }

  OnBtnAddNum(): void {
    const costNum = nextSlotPrice();
    const content = strFormat(BUY_SLOT, costNum, item.GetName(Item.crystalKey));
    getWnd('WndKnapsack').Open({ content, costItem: Item.crystalKey, costNum, sacType: BuyType.crystalSlot });
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    this.tap(ui.btnTip, () => openRules(RULES));
    this.tap(ui.btnAddItem, () => openWaysTo(Item.crystalKey));
    this.tap(ui.btnAddNum, () => this.OnBtnAddNum());
    // Sends the guardians found at the last drawing, which are the same ones the figures show.
    this.tap(ui.btnActivate, () => ZxCrystalSlotMgr.Ins.OnActivateCrysralSlotReq(this.GetArrModel()));
    this.tap(ui.btnLvUp, () => this.OnBtnLvUp());
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
  }

  override OnInit(): void {
    const { subscriptions } = this;
    this.AddObserver(Evt.crystalSlotChanged, this.OnSlotChanged);
    this.AddObserver(Evt.crystalSlotSpedUp, this.OnSlotChanged);
    this.AddObserver(Evt.crystalLevelArrived, this.OnLevelChanged);
    // A refusal is passed over in silence. The new level is not drawn here but by
    // `OnLevelChanged`, which has its own events.
    this.AddObserver(Evt.crystalLevelUpAnswered, ({ data: ok }) => ok && this.celebrate(RAISED));
    this.AddObserver(Evt.crystalActivated, this.OnActivated);
    this.AddObserver(Evt.diamondBuyAnswered, this.OnBought);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Costs);
    subscriptions.on(AttrObser, Item.crystalKey, this.PartUI_Counts);
    subscriptions.on(AttrObser, Attr.extraCrystalSlots, this.PartUI_Counts);
    subscriptions.on(AttrObser, Attr.crystalLevel, this.OnLevelChanged);
    subscriptions.on(this.mTimer, Events.TIMER, this.OnTick);
    subscriptions.onFlag(CrystalSlotFlag.Ins, this.OnFlag);
    UIEffect.DelSeqAni(this.ui.lev_ani);
  }

  override OnUpdateUI(): void {
    this.PartUI_Lev();
    this.PartUI_List();
    this.PartUI_Counts();
    this.OnFlag();
  }

  /**
   * The timer has to stop here, since only `OnTick` would stop it otherwise. Drawing the list at
   * the next opening calls `OnTick` and starts it again if a slot still cools down.
   */
  override OnHideWindow(): void {
    this.mTimer.reset();
    this.mList.removeAll();
    releaseSpendingTips();
  }

  /**
   * The window is a singleton and outlives a login, so the guardians and the chosen camp would
   * otherwise carry over to the next one.
   */
  ReloginClearData(): void {
    this.mArrModel = [];
    this.camps.index = 0;
  }

  // ---- drawing

  private PartUI_Lev(): void {
    const { ui } = this;
    const { IsActivate: isActive, CrystalLev: level } = ZxCrystalSlotMgr.Ins;
    // No row while the crystal is active means that it has reached its highest level: `lvMax`
    // appears and the button for raising it goes.
    const row = isActive ? s_crystal_lev.Ins.Query(level) : undefined;
    const hasHeroes = !!row && hasHeroesFor(row);
    // Must come before `PartUI_Model`, which fills the array again. Once the crystal is active
    // that call is skipped and the array stays empty.
    this.mArrModel = [];
    ui.p1.visible = !isActive;
    ui.p2.visible = isActive;
    ui.btnActivate.visible = CrystalSlotFlag.Ins.IsWakeUp();
    ui.lvMax.visible = isActive && !row;
    ui.btnLvUp.visible = !!row;
    // While heroes are missing the button stays in sight but disabled, and the costs give way to
    // the text from `descriptionOf`.
    ui.btnLvUp.enabled = ui.gCosts.visible = hasHeroes;
    // With a next level to reach, the text holds the present and the reachable level, such as
    // 120/140; at the top it is the bare level.
    ui.crystalLev.text = row ? `${level}/${reachableLevel()}` : String(level);
    ui.desc.text = isActive ? descriptionOf(row) : strGet(FOLLOWS_GUARDIANS);
    if (isActive) this.PartUI_Costs();
    else this.PartUI_Model();
  }

  private PartUI_Model(): void {
    this.InitModel();
    for (const [n, figure] of this.ui.model.entries()) figure.Show(ZxCardMgr.Ins.GetCInfo(this.mArrModel[n]));
    // The last figure is the weakest guardian. The crystal has his level, so it is shown in the crystal's colours.
    Object.assign(this.ui.model[4].ui.lev, IN_CRYSTAL);
  }

  private PartUI_Costs(): void {
    const { ui } = this;
    // Without a row the costs are empty, which hides all the lines.
    const costs = s_crystal_lev.Ins.Query(ZxCrystalSlotMgr.Ins.GetLev())?.Cost ?? [];
    for (const [n, line] of ui.gCost.entries()) {
      visible(line, n <= costs.length);
      if (n > costs.length) continue;
      const { itemType, itemNum } = costs[n - 1];
      ui.costIcon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      ui.cost[n].text = `${NumValFormateEx(amountHeld(itemType), 2)}/${MainCommon.MoneyFormateForHero(itemNum, 2)}`;
      MainCommon.SetCommonTextColor(ui.cost[n], amountHeld(itemType) >= itemNum);
    }
  }

  private PartUI_List(): void {
    const crystal = ZxCrystalSlotMgr.Ins;
    // Before activation the guardian positions are cut off the front. If there were 5 of them
    // among 20 positions, the list would run from 6 to 20, and from 1 to 20 after activation.
    const positions = Array.from({ length: lastPosition() }, (_, i) => i + 1).slice(crystal.IsActivate ? 0 : GUARDIAN_POSITIONS);
    this.mList.source = positions.filter((pos) => {
      const card = ZxCardMgr.Ins.GetCInfo(crystal.GetCrystalSlotInfoByPos(pos)?.idCard ?? 0);
      // A position without a hero passes under every camp, so free slots stay within reach
      // whatever the filter is.
      return !card || this.camps.passes(card.camp);
    });
    MoveListFocus(this.ui.DataList, 0, 0);
    this.camps.show(this.ui.btnCamp);
    // Brings the cool-downs of the new rows up to date at once and starts the timer if one is
    // running.
    this.OnTick();
  }

  private PartUI_Counts(): void {
    const { ui } = this;
    const crystal = ZxCrystalSlotMgr.Ins;
    ui.costItem.source = IconInfoMgr.Ins.QueryItem(Item.crystalKey);
    ui.costNum.text = String(amountHeld(Item.crystalKey));
    // Before activation the guardian positions are not in the list, so they are taken off the
    // total here too: 8 slots with 5 guardian positions would count as 3.
    ui.slotNum.text = `${crystal.GetPrayerNum()}/${crystal.GetSlotTotal() - (crystal.IsActivate ? 0 : GUARDIAN_POSITIONS)}`;
    // Once the player has as many slots as there are positions, there is nothing left to buy.
    ui.btnAddNum.visible = crystal.GetSlotTotal() < lastPosition();
  }

  private OnFlag(): void {
    const { ui } = this;
    const flag = CrystalSlotFlag.Ins;
    ui.flagAddSlot.visible = flag.FlagAdd;
    ui.flagWakeUp.visible = flag.FlagWakeUp;
    ui.flag_power.visible = flag.FlagLevUp;
  }

  private get shownRows(): WndCrystalSlotTbl[] {
    return rowsOf(this.ui.DataList, WndCrystalSlotTbl);
  }

  /** The timer runs while a slot cools down. */
  private OnTick(): void {
    for (const row of this.shownRows) row.UpdateCoolTime();
    // Looks at all slots of the crystal, not only at the rows, so the filter has no say in whether
    // the timer runs. `coolingSeconds` falls to 0 when the time is up, so the first tick after the
    // last cool-down stops the timer.
    if ([...ZxCrystalSlotMgr.Ins.GetCrystalSlotAll().values()].some((slot) => slot.coolingSeconds)) this.mTimer.start();
    else this.mTimer.reset();
  }

  // ---- taps and answers

  private OnBtnLvUp(): void {
    const crystal = ZxCrystalSlotMgr.Ins;
    const row = s_crystal_lev.Ins.Query(crystal.CrystalLev);
    // The conditions of the drawing are tested again at the tap, and a pending request ends the
    // matter before the costs are checked.
    if (!crystal.IsActivate || !row || !hasHeroesFor(row) || this.guard.busy) return;
    if (MainCommon.CheckItemArr(row.Cost, true)) this.guard.send(MsgVD.CreateUpLevCrystalReq());
  }

  private OnSlotChanged({ data: pos }: Heard<'crystalSlotChanged' | 'crystalSlotSpedUp'>): void {
    // Redraws the one entry without building the list anew, so the list does not jump back to its
    // top. The level part follows because a hero who comes or goes changes the number that
    // `hasHeroesFor` counts.
    this.mList.itemUpdated(pos);
    this.OnTick();
    this.PartUI_Lev();
    this.PartUI_Counts();
  }

  private OnLevelChanged(): void {
    this.PartUI_Lev();
    // The level does not change which positions are listed, so the rows are redrawn where they
    // are.
    for (const row of this.shownRows) row.OnDataChg();
  }

  private OnActivated(): void {
    this.celebrate(ACTIVATED);
    // Activation swaps the two groups and brings the guardian positions into the list, so
    // everything has to be drawn again.
    this.OnUpdateUI();
  }

  private OnBought({ data }: Heard<'diamondBuyAnswered'>): void {
    // The event answers purchases of other kinds too, so the type is checked before the rows play
    // their unlocking.
    if (data?.eType === BuyType.crystalSlot && data.bSuc) for (const row of this.shownRows) row.PlayUnlock();
  }

  private celebrate(tip: number): void {
    successTip_strGet(tip);
    playAscent(this.ui.lev_ani);
  }
}

/**
 * Counts the heroes of the star that the row asks for: if it needs 3 and there are 2, the level
 * cannot be raised yet.
 */
const hasHeroesFor = (row: s_crystal_lev_item): boolean => ZxCrystalSlotMgr.Ins.GetPrayerByStar(row.sk_need_star) >= row.sk_need_num;

/** The heroes that are missing for the next level; if none are, a description of the present level. */
function descriptionOf(row: s_crystal_lev_item | undefined): string {
  if (!row) return '';
  const { sk_id: level, sk_need_star: star, sk_need_num: needed } = row;
  // The needed number goes in twice, first for the demand and last as the goal of the progress: 5
  // needed and 3 present pass 5, the quality, 3 and 5.
  if (!hasHeroesFor(row))
    return strFormat(NEEDS_HEROES, needed, s_card_frame.Ins.QueryQua(star), ZxCrystalSlotMgr.Ins.GetPrayerByStar(star), needed);
  const text = ZX_GLOBAL.GetCrtstalDesc(level);
  return text ? strGet(text) : '';
}

registerWindow('WndCrystalSlot', WndCrystalSlot, parts);
registerEntrance(Func.crystalSlots, { inCity: true, open: () => WndCrystalSlot.Ins.OpenWindow() });
