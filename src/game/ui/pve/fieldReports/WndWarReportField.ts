import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ReportType } from '#game/battle/report/ReportType';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { FieldReportWindow, fieldReportParts } from './FieldReportWindow';

/** The battle reports of a map in the ancient temple. */
export class WndWarReportField extends FieldReportWindow {
  static get Ins(): WndWarReportField {
    return singleton(this);
  }

  protected readonly mode = {
    window: WND.WndWarReportField,
    reportType: ReportType.ancientTemple,
    getway: Func.ancientTemple,
    mostFields: 3,
  };
}

registerWindow('WndWarReportField', WndWarReportField, fieldReportParts, DIALOG);
