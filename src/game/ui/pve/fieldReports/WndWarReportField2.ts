import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { ReportType } from '#game/battle/report/ReportType';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { FieldReportWindow, fieldReportParts } from './FieldReportWindow';

/** The battle reports of a floor in the void tower, which has one to five fields. */
export class WndWarReportField2 extends FieldReportWindow {
  static get Ins(): WndWarReportField2 {
    return singleton(this);
  }

  protected readonly mode = { window: WND.WndWarReportField2, reportType: ReportType.voidTower, getway: Func.voidTower, mostFields: 5 };

  GetVoidBattleNum(): number {
    return s_sgmap.Ins.Query(this.mapId)?.sk_battle_field_num ?? 1;
  }

  protected override fieldCount(): number {
    return this.GetVoidBattleNum();
  }
}

registerWindow('WndWarReportField2', WndWarReportField2, fieldReportParts, { skin: 'WarReportFieldSkin', need_black: true, ani: true });
