import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, sortedLines } from '../frame/page/lines';
import { EUDEMON_GOALS } from '../frame/page/lineTitles';
import { currentOffer } from '../frame/page/offers';
import { actRange, registerActs } from '../frame/registry';
import { GIFT_KEYS, WndAct_ActiveWelfare_tbl, WndAct_Activity_EA_Welfare_tbl } from './welfareRows';

/** Banners by activity. */
const BANNERS: Readonly<Record<number, string | undefined>> = {
  601: 'yw112_16_jpg',
  649: 'yw112_6_jpg',
  650: 'yw112_5_jpg',
  651: 'yw112_4_jpg',
  652: 'yw112_3_jpg',
  653: 'yw112_2_jpg',
  654: 'yw112_1_jpg',
  674: 'yw112_4_jpg',
  675: 'yw112_30_jpg',
  677: 'yw112_8_jpg',
  680: 'yw112_9_jpg',
  2557: 'yw112_8_jpg',
  2564: 'yw112_20_jpg',
  2568: 'yw112_19_jpg',
  2600: 'yw112_14_jpg',
  2601: 'yw112_13_jpg',
  2602: 'yw112_12_jpg',
  2603: 'yw112_11_jpg',
  2604: 'yw112_10_jpg',
  2666: 'yw112_27_jpg',
  2684: 'yw112_27_jpg',
  10460: 'yw112_18_jpg',
  10520: 'yw112_15_jpg',
};

const ACTS = [601, ...actRange(649, 654), 674, 675, 677, 2557, 2564, 2568, ...actRange(2600, 2604), 2666, 10460, 10520];

/** The eudemon goals share a page, on which each shows the line that it is at. */
export function welfareLines(actId: number): ActLine[] {
  if (actId !== EUDEMON_GOALS[0]) return sortedLines(actId);
  return EUDEMON_GOALS.flatMap((ActID) => currentOffer(ActID) ?? []).sort(ActInfoMgr.Sort);
}

const parts = { list: rows(WndAct_ActiveWelfare_tbl), welImg: Image };

/** The page of many activities that count something. It shows their lines below a banner. */
export class WndAct_ActiveWelfare extends ActPage<typeof parts> {
  static get Ins(): WndAct_ActiveWelfare {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_ActiveWelfare,
    countdown: { to: 'endThenShow', form: 'days' },
    redraw: { acts: EUDEMON_GOALS, events: [Evt.actDiyGiftsChanged] },
  };

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    const { ui, mActID } = this;
    ui.list.itemRenderer = GIFT_KEYS[mActID] ? WndAct_Activity_EA_Welfare_tbl : WndAct_ActiveWelfare_tbl;
    fillList(ui.list, welfareLines(mActID));
    ui.welImg.source = BANNERS[mActID] ?? '';
  }
}

registerWindow('WndAct_ActiveWelfare', WndAct_ActiveWelfare, parts, { needSkins: ['Activity_EA_WelfaretblSkin'] });
registerActs(ACTS, { page: 'WndAct_ActiveWelfare' });
registerActs(EUDEMON_GOALS, { page: 'WndAct_ActiveWelfare', sharedTab: true });
