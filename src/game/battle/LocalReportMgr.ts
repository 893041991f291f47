import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Plays reports that lie in files. */
export class LocalReportMgr {
  static get Ins(): LocalReportMgr {
    return singleton(this);
  }

  ReportEnd(): void {
    later('LocalReportMgr.ReportEnd');
  }
}
