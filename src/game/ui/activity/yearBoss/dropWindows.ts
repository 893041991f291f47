/*
 * Shows two dialogs about the year boss's prizes: a log of draws, and the chance of each possible
 * drop. The chance window is opened with an activity id, finds the boss's stage through that
 * activity's u32Param2, gathers the drops of the stage's two gifts and lets previewOf merge them
 * by item type. The log window asks ZXEMoneyBox for its entries and updates itself when
 * recordLogChanged is heard.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift_rate } from '#game/data/tables/s_gift_rate';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import type { PrizeChance } from '../draws/ChanceTbl';
import { ChanceWindow } from '../draws/ChanceWindow';
import { DrawLogWindow } from '../draws/DrawLogWindow';
import { WndYearBossRecord_tbl } from './WndYearBossRecord_tbl';
import { previewOf } from './yearBosses';

const recordParts = { DataList: rows(WndYearBossRecord_tbl) };

export class WndYearBossRecord extends DrawLogWindow<typeof recordParts> {
  static get Ins(): WndYearBossRecord {
    return singleton(this);
  }

  protected readonly windowId = WND.WndYearBossRecord;

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.OnUpdateUI);
  }

  override AskServer(): void {
    ZXEMoneyBox.Ins.UpdateLog(this.logType);
  }

  protected get list(): DataGroup {
    return this.ui.DataList;
  }
}

export class WndActYearBossAward extends ChanceWindow {
  static get Ins(): WndActYearBossAward {
    return singleton(this);
  }

  static readonly keptAtRelogin = ['mActID'];

  private mActID = 0;

  /**
   * The id is stored before the window opens, because prizesOn finds the stage by it.
   */
  Open(actId: number): void {
    this.mActID = actId;
    UIMgr.Ins.OpenWindow(WND.WndActYearBossAward);
  }

  protected prizesOn(): PrizeChance[] {
    // An unknown activity gives stage id 0. Without a row for the id there are no drops, and the
    // list of prizes is empty.
    const stage = s_sgmap.Ins.Query(ActInfoMgr.Ins.QueryActInfo(this.mActID)?.u32Param2 ?? 0);
    const drops = stage ? [stage.sk_sweep_gift, stage.sk_activity_gift].flatMap((gift) => s_gift_rate.Ins.QueryByGiftType(gift)) : [];
    // Rates are in hundredths of a percent, so 1250 is shown as 12.5%. An item that both gifts
    // drop gets one entry, and its amounts run from the smallest to the largest of both.
    return previewOf(drops).map(({ item_type, rate, minNum, maxNum }) => ({
      itemType: item_type,
      amount: minNum,
      most: maxNum,
      chance: `${rate / 100}%`,
    }));
  }
}

registerWindow('WndYearBossRecord', WndYearBossRecord, recordParts, DIALOG);
registerWindow('WndActYearBossAward', WndActYearBossAward, {}, DIALOG);
