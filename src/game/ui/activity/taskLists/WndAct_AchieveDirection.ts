/*
 * Draws the lines of an activity under a banner, on one page that serves two activities. The
 * inherited mActID decides both which lines fill the list and which banner is shown.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndAct_AchieveDirection_tbl } from './taskRows';

/**
 * Keyed by activity. The keys have to match the ids registered at the end of the file, since an id
 * without an entry here gets the fallback in OnUpdateUI instead of a picture.
 */
const BANNERS: Readonly<Record<number, string | undefined>> = { 2665: 'yw112_25_jpg', 2667: 'yw112_28_jpg' };

const parts = { list: rows(WndAct_AchieveDirection_tbl), welImg: Image };

/** Goals whose texts say what to do. */
export class WndAct_AchieveDirection extends ActPage<typeof parts> {
  static get Ins(): WndAct_AchieveDirection {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_AchieveDirection, countdown: 'endThenShow' };

  override OnUpdateUI(): void {
    fillList(this.ui.list, sortedLines(this.mActID));
    this.ui.welImg.source = BANNERS[this.mActID] ?? '';
  }
}

registerWindow('WndAct_AchieveDirection', WndAct_AchieveDirection, parts);
registerActs([2665, 2667], { page: 'WndAct_AchieveDirection' });
