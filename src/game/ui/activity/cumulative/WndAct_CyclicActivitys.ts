import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { SpareAct } from '#wire/SpareAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, sortedLines } from '../frame/page/lines';
import { PER_PAYMENT } from '../frame/page/lineTitles';
import { currentOffer } from '../frame/page/offers';
import { registerActs } from '../frame/registry';
import { WndAct_CyclicActivitys_tbl } from './WndAct_CyclicActivitys_tbl';

/** The number of a side tab is that of its group plus 1. */
const [FIRST_TAB, ONE_LINE_EACH] = [201, 205];
/** The rule text of the first tab; the other tabs' texts follow it. */
const FIRST_RULES = 560015771;
const BANNERS: Readonly<Record<number, string | undefined>> = { 201: 'Xyw200_jpg', 202: 'Xyw008_9_jpg', 204: 'Xyw200_jpg' };
const PLAIN_BANNER = 'yw200_jpg';

const actsOfTab = (tab: number): number[] => s_en_activity_config.Ins.QueryArr(tab - 1).map(({ sk_actID }) => sk_actID);

export function linesOfTab(tab: number): ActLine[] {
  const acts = actsOfTab(tab);
  return tab === ONE_LINE_EACH ? acts.flatMap((actId) => currentOffer(actId) ?? []).sort(ActInfoMgr.Sort) : sortedLines(...acts);
}

const parts = { list: rows(WndAct_CyclicActivitys_tbl), welImg: Image };

/** The lines of all activities of a cyclic side tab. */
export class WndAct_CyclicActivitys extends ActPage<typeof parts> {
  static get Ins(): WndAct_CyclicActivitys {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_CyclicActivitys,
    countdown: { to: 'endThenShow', form: 'days' },
    redraw: { acts: 'any', events: [Evt.actDiyGiftsChanged] },
    rule: () => FIRST_RULES + this.mActWnd - FIRST_TAB,
  };

  /** The page counts down with the first activity of the tab. */
  override get info(): ActInfo | undefined {
    return actsOfTab(this.mActWnd)
      .flatMap((actId) => ActInfoMgr.Ins.QueryActInfo(actId) ?? [])
      .at(0);
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.list, linesOfTab(this.mActWnd));
    this.ui.welImg.source = BANNERS[this.mActWnd] ?? PLAIN_BANNER;
  }

  /** This page is opened with the number of a side tab in place of an activity. */
  private get mActWnd(): number {
    return this.mActID;
  }
}

registerWindow('WndAct_CyclicActivitys', WndAct_CyclicActivitys, parts);
registerActs([SpareAct.cyclicRecharge, ...PER_PAYMENT], { page: 'WndAct_CyclicActivitys' });
