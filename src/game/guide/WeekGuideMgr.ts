import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';

/** Guides that lead to goals. */
export class WeekGuideMgr {
  static get Ins(): WeekGuideMgr {
    return singleton(this);
  }

  IsDoingGuide(): boolean {
    later('WeekGuideMgr.IsDoingGuide');
    return false;
  }

  StartByAch(_goal: s_achieve_item): void {
    later('WeekGuideMgr.StartByAch');
  }

  HideFiger(): void {
    later('WeekGuideMgr.HideFiger');
  }
}
