/** Guide pages that lead to the quick fight. */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import type { NoParts, Parts } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { SpareAct } from '#wire/SpareAct';
import type { PageSpec } from '../frame/page/ActPage';
import { leaveFor } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { fromTheMap, GuidePage } from './GuidePage';

/** The compass has two activities. The first has a tab with its login days; the second leads here, and shows the time of the first. */
const [COMPASS, COMPASS_GUIDE] = [696, 697];
const MAGIC_HOURS = 684;

const LOOKS = new Map([
  [COMPASS, { picture: 'yw111_6', text: 420000530 }],
  [639, { picture: 'yw165_1', text: 420000531 }],
  [2578, { picture: 'yw165_2', text: 420000532 }],
  [2579, { picture: 'yw165_3', text: 420000533 }],
  [2580, { picture: 'yw165_4', text: 420000534 }],
  [2581, { picture: 'yw111_10', text: 440000651 }],
]);
const PICTURES = [...LOOKS.values()].map(({ picture }) => picture);

abstract class QuickFightGuide<P extends Parts = NoParts> extends GuidePage<P> {
  protected OnBtnGo(): void {
    fromTheMap(() => {
      getWnd('WndRapidFight').Open();
      this.CloseWnd();
    });
  }
}

const parts = { act_desc: Label };

export class WndActCompassOnline extends QuickFightGuide<typeof parts> {
  static get Ins(): WndActCompassOnline {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActCompassOnline,
    act: (given) => (given === COMPASS_GUIDE ? COMPASS : given),
    countdown: 'end',
  };

  override OnUpdateUI(): void {
    const look = LOOKS.get(this.mActID);
    this.showOneOf(PICTURES, look?.picture);
    if (look) this.ui.act_desc.text = strGet(look.text);
  }
}

export class WndActMagicLoginOnline extends QuickFightGuide {
  static get Ins(): WndActMagicLoginOnline {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActMagicLoginOnline, act: MAGIC_HOURS, countdown: 'end' };
}

export class WndAct_DoubleEarnings extends GuidePage {
  static get Ins(): WndAct_DoubleEarnings {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_DoubleEarnings, countdown: 'end', atEnd: 'stay' };

  Open(actId: number): void {
    this.OpenWnd(actId);
  }

  protected OnBtnGo(): void {
    leaveFor(Func.quickFight);
  }
}

registerWindow('WndActCompassOnline', WndActCompassOnline, parts);
registerWindow('WndActMagicLoginOnline', WndActMagicLoginOnline, {});
registerWindow('WndAct_DoubleEarnings', WndAct_DoubleEarnings, {});
registerActs(
  [COMPASS_GUIDE, ...LOOKS.keys()].filter((actId) => actId !== COMPASS),
  { page: 'WndActCompassOnline' },
);
registerActs(MAGIC_HOURS, { page: 'WndActMagicLoginOnline' });
registerActs(SpareAct.doubleEarnings, { page: 'WndAct_DoubleEarnings' });
