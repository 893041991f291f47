import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ReportMgr } from '#game/battle/ReportMgr';
import { ReportType } from '#game/battle/report/ReportType';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { Heard } from '#game/msg/EventData';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { guardsOfField } from '../parts/fieldGuards';
import { concernsTemple, lastCleared, lookOf, TEMPLE_FIELDS, targetMap } from './temple';

const NO_REPORT = 310403001;
const ALL_PASSED = 420000235;
const REWARD_SLOTS = 4;

const parts = {
  title: Label,
  imgBg: Image,
  btnTab: each(ToggleButton, 0, TEMPLE_FIELDS - 1),
  card: each(Component, 0, 4),
  reward: each(Component, 0, REWARD_SLOTS - 1),
  btnFight: Button,
  btnReport: Button,
};

/** The opponents on the next map of the ancient temple, with a tab for each field. */
export class WndAncientTempleBattle extends UIBase<typeof parts> {
  static get Ins(): WndAncientTempleBattle {
    return singleton(this);
  }

  private tab = 0;
  private target = 0;

  Open(): void {
    if (s_sgmap.Ins.Query(targetMap())) UIMgr.Ins.OpenWindow(WND.WndAncientTempleBattle);
    else successTip_strGet(ALL_PASSED);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnFight, () => getWnd('WndForm3v3').Open(this.target));
    this.tap(this.ui.btnReport, () => this.OnBtnReport());
  }

  override OnInit(): void {
    this.tab = 0;
    this.target = targetMap();
    this.AddObserver(Evt.playerDetailsArrived, this.OnDetails);
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
    ReportMgr.Ins.QueryReportMap(this.target);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(this.target);
    for (const [tab, button] of ui.btnTab.entries()) button.selected = tab === this.tab;
    if (!map) return;
    ui.title.text = map.sk_nickname;
    ui.imgBg.source = `yw141_${lookOf(map.sk_chapter)}_jpg`;
    item.SetGifts(map.sk_boss_gift, 'reward', REWARD_SLOTS, this.curSkin);
    this.PartUI_Field();
  }

  ReloginClearData(): void {
    this.tab = this.target = 0;
  }

  private PartUI_Field(): void {
    const guards = guardsOfField(this.target, FormType.ancientTemple1, this.tab + 1);
    if (!guards) return;
    for (const [n, slot] of this.ui.card.entries()) {
      const guard = guards[n];
      visible(slot, !!guard);
      if (guard) item.SetParam(slot, tmpItemParam.get().SetItemType(guard.type).SetStarLev(guard.star).SetLev(guard.lev).SetTipNone());
    }
  }

  private OnDetails({ data: id }: Heard<'playerDetailsArrived'>): void {
    if (id === this.target) this.OnUpdateUI();
  }

  private OnProgress(event: Heard<'mapProgressChanged'>): void {
    if (concernsTemple(event) && lastCleared() === this.target) this.SimpleClose();
  }

  private OnBtnTab(tab: number): void {
    this.tab = tab;
    this.OnUpdateUI();
  }

  private OnBtnReport(): void {
    const record = ReportMgr.Ins.GetReportMapInfo(this.target);
    if (record?.szName) ReportMgr.Ins.QueryWarInfo(record.battleReport, ReportType.ancientTemple, this.target);
    else errorTip_strGet(NO_REPORT);
  }
}

registerWindow('WndAncientTempleBattle', WndAncientTempleBattle, parts, DIALOG);
