import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { registerWindow } from '#core/window/WND_INFO';
import { Diamond } from '#game/ui/common/money';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { fillTitle } from '../frame/page/lineTitles';
import { registerActs } from '../frame/registry';

const SPRING_RECHARGE = 2684;
const BANNER = 'yw212_2_jpg';

/** A line whose goal is a number of diamonds. */
class WndAct_ActiveWelfare_tbl extends ActLineTbl {
  protected override titleText(): string {
    return fillTitle(this.data.AItem, Diamond(this.data.AItem.maxPrg));
  }
}

registerView('WndActSpringSingle.WndAct_ActiveWelfare_tbl', WndAct_ActiveWelfare_tbl, {}, 'Activity_moneyGift_tblSkin');

const parts = { list: rows(WndAct_ActiveWelfare_tbl), welImg: Image };

/** The recharge goals of the spring festival. */
export class WndActSpringSingle extends ActPage<typeof parts> {
  static get Ins(): WndActSpringSingle {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActSpringSingle,
    countdown: { to: 'endThenShow', form: 'days' },
    redraw: { events: [Evt.actDiyGiftsChanged] },
  };

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.list, sortedLines(this.mActID));
    this.ui.welImg.source = this.mActID === SPRING_RECHARGE ? BANNER : '';
  }
}

registerWindow('WndActSpringSingle', WndActSpringSingle, parts);
registerActs(SPRING_RECHARGE, { page: 'WndActSpringSingle' });
