/*
 * Draws the sorted lines of one activity under a fixed banner, and redraws them when activities
 * change.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndAct_HolidayGuildauc_tbl } from './taskRows';

const HOLIDAY_SPENDING = 692;
const BANNER = 'yw136_jpg';

const parts = { list: rows(WndAct_HolidayGuildauc_tbl), welImg: Image };

/** Rewards for the diamonds that are spent over a holiday. */
export class WndAct_HolidayGuildauc extends ActPage<typeof parts> {
  static get Ins(): WndAct_HolidayGuildauc {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_HolidayGuildauc, countdown: 'endThenShow', redraw: { acts: 'any' } };

  /**
   * The list goes to its start here and not in OnUpdateUI. A redraw may come while the player is
   * reading further down, and resetting the list there would pull him back to the top.
   */
  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.list, sortedLines(this.mActID));
    // The banner needs no lookup by activity, as only one activity is registered for this page.
    this.ui.welImg.source = BANNER;
  }
}

registerWindow('WndAct_HolidayGuildauc', WndAct_HolidayGuildauc, parts);
registerActs(HOLIDAY_SPENDING, { page: 'WndAct_HolidayGuildauc' });
