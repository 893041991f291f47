import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import type { BattleInfoUnit } from '#game/battle/report/BattleInfoUnit';
import { ReportType } from '#game/battle/report/ReportType';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { aptitudeOf } from '#game/ui/eudemon/store/aptitudeOf';
import { getWnd } from '#game/ui/getWnd';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { SlotAttr, tmpItemParam } from '../common/ItemParam';
import { item } from '../common/item';
import { MainCommon } from '../common/MainCommon';
import { WND } from '../windows';
import { bestOf, cardTotals, eudemonTotals } from './fightTotals';
import { resultBadge } from './marks';
import { CardTotalsRow, EudemonTotalsRow } from './TotalsRow';

const parts = {
  g_btn: Group,
  btnPlayback: Button,
  btnShare: Button,
  own_name: Label,
  enemy_name: Label,
  own_img: Image,
  enemy_img: Image,
  own_card: each(CardTotalsRow, 0, 4),
  enemy_card: each(CardTotalsRow, 0, 4),
  g_own_eudemon: Group,
  g_enemy_eudemon: Group,
  own_eudemon: each(EudemonTotalsRow, 0, 4),
  enemy_eudemon: each(EudemonTotalsRow, 0, 4),
};

const APTITUDES = [1, 2, 3, 4, 5];

/** The damage, healing and damage taken of everybody in a fight. */
export class WndWarReportInfo extends UIBase<typeof parts> {
  static get Ins(): WndWarReportInfo {
    return singleton(this);
  }

  private mBtlType?: BtlTypeBase;
  private mUnitIdx = 0;

  /** `unit`: the number of the fight, from 0, in a battle of several. */
  Open(battle: BtlTypeBase | undefined, unit = 0): void {
    if (!battle) return;
    this.mBtlType = battle;
    this.mUnitIdx = unit;
    UIMgr.Ins.OpenWindow(WND.WndWarReportInfo);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnPlayback, () => this.OnBtnPlayBack());
    this.tap(this.ui.btnShare, () => this.OnBtnShare());
  }

  override OnUpdateUI(): void {
    const { ui, mBtlType: battle } = this;
    const unit = battle?.Data.Info.GetAllUnit()[this.mUnitIdx];
    if (!this.curSkin || !battle || !unit) return;
    visible(ui.g_btn, battle.Type === BtlKind.pk && battle.Data.GetData(Slot.type) === ReportType.contest);
    const map = s_sgmap.Ins.Query(battle.Data.GetData(Slot.map) ?? 0);
    const nameOf = (camp: number) => unit.mExtInfo[camp]?.strName ?? '';
    ui.own_name.text = nameOf(1);
    ui.enemy_name.text = map ? `${s_sgmap_type.Ins.QueryMap(map.sk_id)}-${map.sk_nickname}` : nameOf(2);
    ui.own_img.source = resultBadge(unit.mWin);
    ui.enemy_img.source = resultBadge(!unit.mWin);
    this.showCards(unit, 1, ui.own_card);
    this.showCards(unit, 2, ui.enemy_card);
    this.showEudemons(unit, 1, ui.g_own_eudemon, ui.own_eudemon);
    this.showEudemons(unit, 2, ui.g_enemy_eudemon, ui.enemy_eudemon);
  }

  private showCards(unit: BattleInfoUnit, camp: number, rows: Iterable<CardTotalsRow>): void {
    const cards = cardTotals(unit, camp);
    const best = bestOf(cards);
    for (const [i, row] of [...rows].entries()) {
      const entry = cards[i];
      visible(row, !!entry);
      if (!entry) continue;
      const { card } = entry;
      const shown = tmpItemParam.get().SetItemType(card.mCardType).SetLev(card.lev).SetStarLev(card.star);
      item.SetParam(row.ui.card, shown.SetTipNone());
      row.ShowValues(entry.values, best);
      MainCommon.setComponentGray(row, entry.hasFallen);
    }
  }

  private showEudemons(unit: BattleInfoUnit, camp: number, group: Group, rows: Iterable<EudemonTotalsRow>): void {
    const eudemons = eudemonTotals(unit, camp);
    const best = bestOf(eudemons);
    visible(group, eudemons.length > 0);
    for (const [i, row] of [...rows].entries()) {
      const entry = eudemons[i];
      visible(row, !!entry);
      if (!entry) continue;
      const { nEudemonType: type, Pos } = entry.eudemon;
      const shown = tmpItemParam.get().SetItemType(type).SetTipNone();
      const known = unit.mExtEudemon[camp]?.[Pos];
      if (known) {
        const values = APTITUDES.map((kind) => known.GetBaseVal(kind));
        shown.SetAttr(SlotAttr.aptitude, aptitudeOf(type, values));
      }
      item.SetParam(row.ui.eudemon, shown);
      row.ShowValues(entry.values, best);
    }
  }

  OnBtnPlayBack(): void {
    // Both would cover the result of the replay.
    this.SimpleClose();
    getWnd('WndBattleRes').SimpleClose();
    ContestMgr.Ins.ReqReplay(ReportType.contest, Func.contestReplayReturn);
  }

  OnBtnShare(): void {
    getWnd('WndWarReportShare').Open(ReportType.contest);
  }

  override OnHideWindow(): void {
    this.mBtlType = undefined;
  }
}
registerWindow('WndWarReportInfo', WndWarReportInfo, parts, DIALOG);
