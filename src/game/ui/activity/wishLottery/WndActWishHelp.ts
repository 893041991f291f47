import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { hasPackage } from '../frame/page/offers';
import { actRange, registerActs } from '../frame/registry';
import { limitedByLines, soldOutLast } from '../packs/listedPacks';
import { WishPackTbl } from './WishPackTbl';

const PACKS = actRange(2630, 2640);

const parts = { list: rows(WishPackTbl) };

/** The packs that go with the wish lottery; those that are sold out come last. */
export class WndActWishHelp extends ActPage<typeof parts> {
  static get Ins(): WndActWishHelp {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActWishHelp, act: PACKS[0], countdown: 'end', redraw: { acts: 'any' } };

  Open(): void {
    this.OpenWnd();
  }

  override OnUpdateUI(): void {
    const { Ins: activities } = ActInfoMgr;
    const packs = PACKS.flatMap((actId) => (activities.IsOpen(actId) && activities.QueryActInfo(actId)) || [])
      .filter(({ u32Param2 }) => hasPackage(u32Param2))
      .map(limitedByLines)
      .sort(soldOutLast);
    fillList(this.ui.list, packs);
  }
}

registerWindow('WndActWishHelp', WndActWishHelp, parts);
registerActs(PACKS, { page: 'WndActWishHelp', sharedTab: true });
