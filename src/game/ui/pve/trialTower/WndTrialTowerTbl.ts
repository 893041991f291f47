import { ImmUITween2End } from '#core/ui/animations';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { monstersOfRecord } from '../parts/FloorMonster';
import type { floorParts } from '../parts/FloorRow';
import { FloorRow, FloorState, floorState } from '../parts/FloorRow';
import { sweepParts } from '../parts/SweepOrBuy';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** The VIP privilege that says how often the player may ask for help each day. */
const HELP_REQUESTS = 68;
const GIFT_SLOTS = 4;

const parts = {
  ...sweepParts,
  g_sweep: Group,
  g_icon: UIComponent,
  btnReport: Button,
  g_seek: Group,
  btnSeek: Button,
  leftTimes: Label,
  /** Marks floors that can be swept after they are passed. */
  imgRate: Image,
  item: each(Component, 0, GIFT_SLOTS - 1),
  unlock: TweenGroup,
  lock: TweenGroup,
  reset: TweenGroup,
};

/** One floor of the trial tower, by its map id. */
export class WndTrialTowerTbl extends FloorRow<typeof parts> {
  get mapId(): number {
    return this.data;
  }

  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.btnChallenge, () => this.OnBtnChallenge());
    this.tap(ui.btnSweep, () => tower().sweep.Press(this.mapId));
    this.tap(ui.btnSeek, () => ZXSeekHelpMgr.Ins.CheckMySeekHelpReq(MapType.trialTower, this.mapId));
    this.tap(ui.btnReport, () => getWnd('WndMinCombatPower').Open(this.mapId, Func.trialTower));
  }

  OnDataChg(): void {
    const { ui, mapId, state } = this;
    const map = s_sgmap.Ins.Query(mapId);
    const isAboveTop = mapId > s_sgmap.Ins.GetEndMapId(MapType.trialTower);
    this.showState(map, isAboveTop ? FloorState.e_preview : state);
    if (ui.btnChallenge.visible) this.PlayUITween(ui.reset, 0);
    ui.g_power.visible = ui.btnReport.visible = !!map && state !== FloorState.e_preview;
    ui.imgRate.visible = !!map && canBeSwept(mapId);
    this.showGift(map && mapId >= tower().passMap ? map.sk_boss_gift : 0, GIFT_SLOTS);
    this.PartUI_Report();
    this.PartUI_Seek();
    this.PartUI_Monster();
    this.PartUI_Sweep();
    tower().PushLottery();
  }

  PartUI_Report(): void {
    this.showRecord(this.ui.g_icon);
  }

  PartUI_Seek(): void {
    const allowed = s_vip2.Ins.QueryVipNum(HELP_REQUESTS, ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0));
    const info = ZXActivityMapMgr.Ins.GetInfo(MapType.trialTower);
    this.ui.g_seek.visible = this.ui.btnChallenge.visible && FuncOpen(Func.seekHelp);
    this.ui.leftTimes.text = String(allowed - (info?.nHelpedNum ?? 0));
  }

  PartUI_Monster(): void {
    const record = this.state === FloorState.e_pass ? undefined : ZXMapMonsterMgr.Ins.Query(this.mapId);
    this.showMonsters(record ? monstersOfRecord(record) : [], this.state === FloorState.e_challenging);
  }

  PartUI_Sweep(): void {
    const { ui, mapId } = this;
    ui.g_sweep.visible = mapId === tower().passMap && canBeSwept(mapId) && !!s_sgmap.Ins.Query(mapId);
    if (ui.g_sweep.visible) tower().sweep.Show(ui);
  }

  // ---- from one floor to the next

  PlayPass(then: () => void): void {
    this.playThen(this.ui.ani, then);
  }

  /** Removes the fog. Then `lock` resets the row, which may show another floor later. */
  PlayUnlock(): void {
    this.playThen(this.ui.unlock, () => this.PlayUITween(this.ui.lock, 0));
  }

  StopAnimations(): void {
    const { ani, unlock, lock, show } = this.ui;
    for (const animation of [ani, unlock]) this.stopPlaying(animation);
    for (const animation of [lock, show]) ImmUITween2End(animation);
  }

  private get state(): FloorState {
    return floorState(this.mapId, tower().passMap);
  }

  private OnBtnChallenge(): void {
    if (this.state === FloorState.e_challenging) getWnd('WndForm').OpenForFight(MapType.trialTower);
  }
}

const tower = () => getWnd('WndTrialTower');
const canBeSwept = (mapId: number) => mapId >= s_config.Ins.QueryVal('DESTINY_TOWER_OPEN_SWEEP_MAP');

registerView('WndTrialTowerTbl', WndTrialTowerTbl, parts as typeof parts & typeof floorParts, 'ClimbTower_tblSkin');
