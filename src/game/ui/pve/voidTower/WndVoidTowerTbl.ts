import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { ReportMgr } from '#game/battle/ReportMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { FloorRow, FloorState, type floorParts, floorState } from '../parts/FloorRow';
import { guardsOfField } from '../parts/fieldGuards';
import { ZxVoidMgr } from './ZxVoidMgr';

const NO_REPORT = 310403001;
const NEEDS_GOD_KINGS = 560015756;
const TOO_LITTLE_ENERGY = 440000686;
const BAG_IS_FULL = 440000692;
const POINTS_OVERFLOW = 560015759;
const GIFT_SLOTS = 4;

const parts = {
  btnTab: each(ToggleButton, 1, 5),
  g_icon: UIComponent,
  btnReport: Button,
  challengeCost: Label,
  g_sweep: Group,
  btnSweep: Button,
  sweepCost: Label,
  flagSweep: UIComponent,
  g_cost: Group,
  item: each(Component, 0, GIFT_SLOTS - 1),
};

/** One floor of the void tower, by its map id, with a tab for each of its fields. */
export class WndVoidTowerTbl extends FloorRow<typeof parts> {
  /** The field whose guards are shown, from 1. */
  private mTab = 1;

  get mapId(): number {
    return this.data;
  }

  /** How many different god kings the player has. */
  GetDifGodCardCount(): number {
    const types = new Set([...ZxCardMgr.Ins.GetCInfoAll().values()].map(({ idCardType }) => idCardType));
    return [...types].filter((type) => s_card.Ins.Query(type)?.IsGodKing).length;
  }

  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (field) => this.OnBtnTab(field));
    this.tap(ui.btnChallenge, () => this.OnBtnChallenge());
    this.tap(ui.btnSweep, () => this.OnBtnSweep());
    this.tap(ui.btnReport, () => this.OnBtnReport());
  }

  OnDataChg(): void {
    const { ui, map, state, mapId } = this;
    const fields = map && state !== FloorState.e_pass ? map.sk_battle_field_num : 0;
    if (map && this.mTab > map.sk_battle_field_num) this.mTab = 1;
    this.showState(map, mapId > s_sgmap.Ins.GetEndMapId(MapType.voidTower) ? FloorState.e_preview : state);
    for (const [field, tab] of ui.btnTab.entries()) {
      tab.visible = field <= fields;
      tab.selected = field === this.mTab;
    }
    ui.g_power.visible = ui.btnReport.visible = !!map && state !== FloorState.e_preview;
    ui.g_cost.visible = ui.btnChallenge.visible;
    ui.g_sweep.visible = !!map && mapId === tower().passMap() && mapId >= s_config.Ins.QueryVal('VOID_HOLY_LAND_OPEN_SWEEP_MAP');
    ui.challengeCost.text = ui.sweepCost.text = String(energyCost());
    const gift = ui.g_sweep.visible ? map?.sk_activity_gift : map?.sk_boss_gift;
    this.showGift(gift && mapId >= tower().passMap() ? gift : 0, GIFT_SLOTS);
    this.PartUI_Report();
    this.PartUI_Monster();
    this.PartUI_Flag();
  }

  PartUI_Report(): void {
    this.showRecord(this.ui.g_icon);
  }

  PartUI_Monster(): void {
    const { state, mapId } = this;
    const guards = this.map && state !== FloorState.e_pass ? guardsOfField(mapId, FormType.voidTower1, this.mTab) : undefined;
    this.showMonsters(guards ?? [], state === FloorState.e_challenging);
  }

  PartUI_Flag(): void {
    this.ui.img_flag.visible = this.ui.btnChallenge.visible && hasEnergy();
    this.ui.flagSweep.visible = hasEnergy();
  }

  private get map(): s_sgmap_item | undefined {
    return s_sgmap.Ins.Query(this.mapId);
  }

  private get state(): FloorState {
    return floorState(this.mapId, tower().passMap());
  }

  private OnBtnTab(field: number): void {
    this.mTab = field;
    this.OnDataChg();
  }

  private OnBtnChallenge(): void {
    const { map } = this;
    if (!map) return;
    const goOn = () => unlessPointsOverflow(map.sk_boss_gift, () => getWnd('WndForm5v5').Open(map.sk_id));
    if (this.GetDifGodCardCount() < map.sk_gods_num) errorTip_strFormat(NEEDS_GOD_KINGS, map.sk_gods_num);
    else if (!hasEnergy()) errorTip_strGet(TOO_LITTLE_ENERGY);
    else if (WickedEquipMgr.Ins.CheckBagBattle(1)) goOn();
    else askThen(strGet(BAG_IS_FULL), goOn);
  }

  private OnBtnSweep(): void {
    const { map } = this;
    if (!hasEnergy()) errorTip_strGet(TOO_LITTLE_ENERGY);
    else if (map) unlessPointsOverflow(map.sk_activity_gift, () => tower().Sweep(map.sk_id));
  }

  private OnBtnReport(): void {
    const record = ReportMgr.Ins.GetReportMapInfo(this.mapId);
    if (record?.szName) ReportMgr.Ins.QueryWarInfo(record.battleReport, ReportType.voidTower, this.mapId);
    else errorTip_strGet(NO_REPORT);
  }
}

const tower = () => getWnd('WndVoidTower');
const energyCost = () => s_config.Ins.QueryVal('VOID_HOLY_LAND_ATK_SPEED_VIT');
const hasEnergy = () => ZxVoidMgr.Ins.GetCurZxNum() >= energyCost();

/** If the gift would raise the player's points above their limit, he is warned before `goOn` is called. */
function unlessPointsOverflow(gift: number, goOn: () => void): void {
  const held = amountHeld(Item.voidCharts);
  const cap = s_config.Ins.QueryVal('VOID_INFO_MAX_VAL');
  const gain = s_gift.Ins.Query(gift).reduce((sum, { itemType, itemNum }) => sum + (itemType === Item.voidCharts ? itemNum : 0), 0);
  const warning = strFormat(POINTS_OVERFLOW, held, cap, held + gain - cap);
  if (held + gain <= cap) goOn();
  else tmpConfirmInfo.get().SetBtnNum(2).SetContent(warning).SetCheckType(ConfirmKey.voidTowerOverflow).SetCbFunc(goOn).OpenWnd();
}

registerView('WndVoidTowerTbl', WndVoidTowerTbl, parts as typeof parts & typeof floorParts, 'Void_ClimbTower_tblSkin');
