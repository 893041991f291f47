/** The lucky compass and the treasure snatcher: lotteries that show all their prizes in slots. */

import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { item } from '#game/ui/common/item';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { toTheMinute } from '../draws/drawTimes';
import { showHeld } from '../draws/holdings';
import type { PrizeSlot } from '../draws/PrizeFlights';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { WndActMain } from '../frame/WndActMain';
import { WndShopSingleActivity } from '../shops/bannerShopPages';
import { FlyingDrawPage } from './FlyingDrawPage';
import { IsFree, isCovered, isFreeNow, Lottery, paymentOf, showFreeDraws, showPayment, type Ways, WITH_FREE_BUTTON } from './payment';

interface SlotLottery {
  readonly window: number;
  readonly act: number;
  readonly lottery: number;
  /** The item whose amount is shown, and the activity that brings more of it. */
  readonly itemType: number;
  readonly source: number;
  /** The package that fills the first `slotCount` slots. */
  readonly prizes: number;
  readonly slotCount: number;
  readonly rule: number;
}

const COMPASS: SlotLottery = {
  window: WND.WndAct_LuckyCompass,
  act: 2607,
  lottery: Lottery.compass,
  itemType: Item.compassNeedle,
  source: 2609,
  prizes: 6074101,
  slotCount: 9,
  rule: 440000005,
};
const COMPASS_SHOP = 210;

const SNATCHER: SlotLottery = {
  window: WND.WndAct_TreasureSnatcher,
  act: 637,
  lottery: Lottery.snatcher,
  itemType: Item.luckyClaw,
  source: 161,
  prizes: 6071101,
  slotCount: 8,
  rule: 19999999,
};
const SUPER_SLOT = 8;

const parts = {
  item: each(Component, 0, 8),
  item_sel: each(optional(UIComponent), 0, 8),
  my_item_icon: Image,
  my_item_num: Label,
  btnAdd: Button,
  btnShop: optional(Button),
  free_desc: Label,
  btnLottery1: Button,
  btnLottery10: Button,
  flagLottery1: Image,
  flagLottery10: Image,
  youhui: optional(UIComponent),
  g_item8: optional(UIComponent),
};

abstract class SlotPage extends FlyingDrawPage<typeof parts> {
  protected readonly spec: PageSpec;

  constructor(private readonly page: SlotLottery) {
    super();
    const { window, act, rule, itemType } = page;
    const countdown = { to: 'end', form: toTheMinute, label: 'end_time', onTick: () => this.PartUI_Btn() } as const;
    this.spec = { window, act, rule, countdown, redraw: { amounts: [itemType] } };
  }

  protected get lottery(): number {
    return this.page.lottery;
  }

  protected override get ways(): Ways {
    return { isFree: isFreeNow(this.lottery) };
  }

  protected get buttons(): readonly [Button, Button] {
    return [this.ui.btnLottery1, this.ui.btnLottery10];
  }

  protected get slots(): readonly PrizeSlot[] {
    const prizes = s_gift.Ins.Query(this.page.prizes);
    return this.slotControls.map((control, i) => ({ control, prize: prizes[i] }));
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnAdd, () => WndActMain.Ins.OpenForAct(this.page.source));
  }

  override OnInit(): void {
    super.OnInit();
    showRewards(this.slotControls, s_gift.Ins.Query(this.page.prizes));
    for (const marker of this.ui.item_sel) visible(marker, false);
  }

  override OnUpdateUI(): void {
    showHeld(this.ui.my_item_icon, this.ui.my_item_num, this.page.itemType);
    this.PartUI_Btn();
  }

  private get slotControls(): Component[] {
    return [...this.ui.item].slice(0, this.page.slotCount);
  }

  private PartUI_Btn(): void {
    const { ui, row, ways } = this;
    if (!row) return;
    const [one, ten] = [paymentOf(row, false, ways), paymentOf(row, true, ways)];
    showFreeDraws(ui.free_desc, row, IsFree(this.lottery));
    showPayment(ui.btnLottery1, one);
    showPayment(ui.btnLottery10, ten);
    visible(ui.flagLottery1, isCovered(one));
    visible(ui.flagLottery10, isCovered(ten));
  }
}

export class WndAct_LuckyCompass extends SlotPage {
  static get Ins(): WndAct_LuckyCompass {
    return singleton(this);
  }

  constructor() {
    super(COMPASS);
  }

  GetFlag(): boolean {
    const { row } = this;
    return isFreeNow(this.lottery) || (!!row && [false, true].some((multi) => isCovered(paymentOf(row, multi, {}))));
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnShop, () => WndShopSingleActivity.Ins.Open(COMPASS.act, COMPASS_SHOP));
  }

  /** Each opening shows the flights again, even if the player had skipped them. */
  override OnInit(): void {
    this.mAnimeClose = false;
    super.OnInit();
  }
}

const superPackage = (): number => s_config.Ins.QueryVal('TreasureSnatcher_Superpackage');

export class WndAct_TreasureSnatcher extends SlotPage {
  static get Ins(): WndAct_TreasureSnatcher {
    return singleton(this);
  }

  constructor() {
    super(SNATCHER);
  }

  protected override get slots(): readonly PrizeSlot[] {
    return [{ control: this.ui.item[SUPER_SLOT], prize: s_gift.Ins.QueryFirstItem(superPackage()) }, ...super.slots];
  }

  override OnInit(): void {
    super.OnInit();
    const { ui } = this;
    const prize = s_gift.Ins.QueryFirstItem(superPackage());
    for (const part of [ui.youhui, ui.g_item8]) visible(part, !!superPackage());
    if (prize) item.SetBase(ui.item[SUPER_SLOT], prize);
  }
}

registerView('SlotPage', SlotPage, parts);
registerWindow('WndAct_LuckyCompass', WndAct_LuckyCompass, {}, WITH_FREE_BUTTON);
registerWindow('WndAct_TreasureSnatcher', WndAct_TreasureSnatcher, {}, WITH_FREE_BUTTON);
registerActs(COMPASS.act, { page: 'WndAct_LuckyCompass', dot: () => WndAct_LuckyCompass.Ins.GetFlag() });
registerActs(SNATCHER.act, { page: 'WndAct_TreasureSnatcher' });
