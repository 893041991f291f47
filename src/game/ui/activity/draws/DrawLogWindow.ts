import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import type { NoParts, Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import { newestFirst } from './publicLog';

/**
 * All lines of a public log, the newest first. The page that opens the window has already requested the log. Its skin is a `t:LogWindow`.
 */
export abstract class DrawLogWindow<P extends Parts = NoParts> extends UIBase<P> {
  static readonly keptAtRelogin = ['logType'];

  protected abstract readonly windowId: number;
  protected logType = 0;

  protected abstract get list(): DataGroup;

  /** A window that always shows the same log needs no `logType`. */
  Open(logType = this.logType): void {
    this.logType = logType;
    if (this.curSkin) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const lines = newestFirst(this.logType);
    fillList(this.list, lines);
    MoveListFocus(this.list, 0, 0);
    visible(this.ctr('g_none'), !lines.length);
  }

  override OnHideWindow(): void {
    fillList(this.list, []);
  }
}
