/*
 * Binds the shared draw log window to the roulette by giving it a window id, a list part and the
 * log that belongs to a turntable.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { DrawLogWindow } from '../draws/DrawLogWindow';
import { WndTurnCardTbl } from './rows';
import { TURNTABLE_TYPE, TURNTABLES } from './turntables';

const parts = { ListLog: rows(WndTurnCardTbl) };

/** Lists the winners of a turntable and their prizes. */
export class WndLuckyRouletteLog extends DrawLogWindow<typeof parts> {
  static get Ins(): WndLuckyRouletteLog {
    return singleton(this);
  }

  protected readonly windowId = WND.WndLuckyRouletteLog;

  protected get list(): DataGroup {
    return this.ui.ListLog;
  }

  /**
   * Takes a turntable type, while the base class expects a log, so the type is translated through
   * TURNTABLES. Without an argument the first turntable's log opens.
   */
  override Open(type: TURNTABLE_TYPE = TURNTABLE_TYPE.TT_TYPE_LUCK): void {
    super.Open(TURNTABLES[type].log);
  }
}

registerWindow('WndLuckyRouletteLog', WndLuckyRouletteLog, parts, DIALOG);
