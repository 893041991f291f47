import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { SpareAct } from '#wire/SpareAct';
import { ActWndInfo } from '../frame/ActWndInfo';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndAct_DailyCumulativePay_tbl } from './WndAct_DailyCumulativePay_tbl';

const parts = { list: rows(WndAct_DailyCumulativePay_tbl) };

/** The day's goals of an activity and of the others of its family, in one list. */
export class WndAct_DailyCumulativePay extends ActPage<typeof parts> {
  static get Ins(): WndAct_DailyCumulativePay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_DailyCumulativePay,
    countdown: { to: 'end', label: 'LeftTime' },
    atEnd: 'stay',
    redraw: { acts: 'any' },
  };

  override OnUpdateUI(): void {
    if (!this.info) return;
    const family = ActWndInfo.Ins.GetMultiActGroup(this.mActID);
    fillList(this.ui.list, sortedLines(...(family.length ? family : [this.mActID])));
    MoveListFocus(this.ui.list, 0, 0);
  }
}

registerWindow('WndAct_DailyCumulativePay', WndAct_DailyCumulativePay, parts);
registerActs([SpareAct.dailyRecharge, SpareAct.dailySpending], { page: 'WndAct_DailyCumulativePay', sharedTab: true, family: true });
