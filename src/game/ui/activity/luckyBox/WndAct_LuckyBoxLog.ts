import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { DrawLogWindow } from '../draws/DrawLogWindow';
import { OVER_HUBS } from '../draws/overHubs';
import { WndAct_LuckyBoxLogTbl } from './rows';

const parts = { list_log: rows(WndAct_LuckyBoxLogTbl) };

/** The whole log of either lucky box. */
export class WndAct_LuckyBoxLog extends DrawLogWindow<typeof parts> {
  static get Ins(): WndAct_LuckyBoxLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_LuckyBoxLog;

  protected get list(): DataGroup {
    return this.ui.list_log;
  }
}

registerWindow('WndAct_LuckyBoxLog', WndAct_LuckyBoxLog, parts, OVER_HUBS);
