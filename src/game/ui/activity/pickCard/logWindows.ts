/** The whole logs of the pick-card lotteries. */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { DrawLog } from '../draws/DrawLog';
import { DrawLogWindow } from '../draws/DrawLogWindow';
import { OVER_HUBS } from '../draws/overHubs';
import { WndAct_LuckyEggLogTbl, WndAct_RunemineLogTbl, WndAct_TalentBoxLogTbl } from './rows';

/**
 * The key is the name of the part in the window: `list_log` here, `ListLog` in the other two. The
 * `list` getters below hide this difference from `DrawLogWindow`.
 */
const eggParts = { list_log: rows(WndAct_LuckyEggLogTbl) };
const mineParts = { ListLog: rows(WndAct_RunemineLogTbl) };
const boxParts = { ListLog: rows(WndAct_TalentBoxLogTbl) };

/**
 * Sets no `logType` of its own, unlike its two siblings. The egg page passes `DrawLog.goldenEgg`
 * to `Open` instead.
 */
export class WndAct_LuckyEggLog extends DrawLogWindow<typeof eggParts> {
  static get Ins(): WndAct_LuckyEggLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_LuckyEggLog;

  protected get list(): DataGroup {
    return this.ui.list_log;
  }
}

export class WndAct_RunemineLog extends DrawLogWindow<typeof mineParts> {
  static get Ins(): WndAct_RunemineLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_RunemineLog;
  /**
   * Typed as a plain `number`, so the field is not narrowed to this one log and can still take
   * another value.
   */
  protected override logType: number = DrawLog.runeMine;

  protected get list(): DataGroup {
    return this.ui.ListLog;
  }
}

/**
 * Differs from the rune mine's window only in its window id, its log type and its row class.
 */
export class WndAct_TalentBoxLog extends DrawLogWindow<typeof boxParts> {
  static get Ins(): WndAct_TalentBoxLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_TalentBoxLog;
  protected override logType: number = DrawLog.talentBox;

  protected get list(): DataGroup {
    return this.ui.ListLog;
  }
}

// The parts given here must be the same object that types the class, or `ui` would promise a list
// that the window does not have. All three share the `OVER_HUBS` options.
registerWindow('WndAct_LuckyEggLog', WndAct_LuckyEggLog, eggParts, OVER_HUBS);
registerWindow('WndAct_RunemineLog', WndAct_RunemineLog, mineParts, OVER_HUBS);
registerWindow('WndAct_TalentBoxLog', WndAct_TalentBoxLog, boxParts, OVER_HUBS);
