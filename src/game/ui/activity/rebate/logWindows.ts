/** The whole logs of the rebate and the welcome gift. */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { DrawLogWindow } from '../draws/DrawLogWindow';
import { GiftLog, WndAct_ReturnGiftLogTbl, WndAct_WelcomeGiftLogTbl } from './logRows';

const rebateParts = { ListLog: rows(WndAct_ReturnGiftLogTbl) };
const welcomeParts = { ListLog: rows(WndAct_WelcomeGiftLogTbl) };

export class WndActReturnGiftLog extends DrawLogWindow<typeof rebateParts> {
  static get Ins(): WndActReturnGiftLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndActReturnGiftLog;
  protected override logType: number = GiftLog.rebate;

  protected get list(): DataGroup {
    return this.ui.ListLog;
  }
}

export class WndActWelComeGiftLog extends DrawLogWindow<typeof welcomeParts> {
  static get Ins(): WndActWelComeGiftLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndActWelComeGiftLog;
  protected override logType: number = GiftLog.welcome;

  protected get list(): DataGroup {
    return this.ui.ListLog;
  }
}

registerWindow('WndActReturnGiftLog', WndActReturnGiftLog, rebateParts, DIALOG);
registerWindow('WndActWelComeGiftLog', WndActWelComeGiftLog, welcomeParts, DIALOG);
