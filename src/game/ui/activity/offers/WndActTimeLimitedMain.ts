import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncPreShow } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { listedActs } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { OfferPage } from './OfferPage';
import { isBoughtOut, Offers, PACKS_GROUP } from './offerKinds';
import { TimeLimitedGiftMgr } from './TimeLimitedGiftMgr';

const TIME_LEFT = 30010220;

const BANNERS = [
  { acts: Offers.mainLine, picture: 'yw058_jpg' },
  { acts: Offers.teamLevel, picture: 'yw058_1_jpg' },
  { acts: Offers.heroStar, picture: 'yw058_3_jpg' },
];
const ACTS = BANNERS.flatMap(({ acts }) => acts);

const parts = { bg: Image, LeftTime: Label };

/** The pack for a map that was passed, a level that was reached, or a star that a hero has earned. */
export class WndActTimeLimitedMain extends OfferPage<typeof parts> {
  static get Ins(): WndActTimeLimitedMain {
    return singleton(this);
  }

  protected readonly spec = this.offerSpec(WND.WndActTimeLimitedMain, listedActs(ACTS), {
    label: 'LeftTime',
    form: (left) => strFormat(TIME_LEFT, getTimeLeft2Str(left)),
  });

  IsBuy(actId: number): boolean {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    return !!info && isBoughtOut(info);
  }

  protected override showOwn({ ActID, curPrg }: ActInfo): void {
    this.ui.bg.source = BANNERS.find(({ acts }) => acts.includes(ActID))?.picture;
    visible(this.ui.img_done, curPrg > 0);
  }
}

registerWindow('WndActTimeLimitedMain', WndActTimeLimitedMain, parts);
registerActs(ACTS, { page: 'WndActTimeLimitedMain', dot: (actId) => !WndActTimeLimitedMain.Ins.IsBuy(actId) });
registerEntrance(Func.timeLimitedPacks, {
  open: () => getWnd('WndActMain').OpenWnd(PACKS_GROUP),
  shown: (func) => FuncPreShow(func) && TimeLimitedGiftMgr.Ins.GetEarliestEndTime() > 0,
  end: () => TimeLimitedGiftMgr.Ins.GetEarliestEndTime(),
});
