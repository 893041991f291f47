/*
 * Shows the bundles of an exchange that two activities share, taking the shop type from the id of
 * the current one. Goods and requests go through ZXShopMgr in place of the base class's own
 * versions. The page is registered for both activities, and one entrance opens the main activity
 * window at the second of them.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { ActData_Exchange } from '#game/model/ActData_Exchange';
import { msUntil } from '#game/model/packedTimes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { WND } from '#game/ui/windows';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Func } from '#wire/Func';
import { listedActs, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { ActShopPage } from './ActShopPage';
import { WndActEudemonRank_tbl } from './shopRows';

const FORTUNE_STALL = 333;
const ACTS = [331, FORTUNE_STALL];

const parts = { DataList: rows(WndActEudemonRank_tbl) };

/** An exchange: bundles whose limits begin anew at midnight. */
export class WndActEudemonShop extends ActShopPage<typeof parts> {
  static get Ins(): WndActEudemonShop {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActEudemonShop,
    act: listedActs(ACTS),
    countdown: {
      // While the activity runs, the clock counts to the next day and not to the activity's end.
      // Once the end time has passed it gets 0, so it does not start on another day.
      to: (info) => info && (msUntil(info.endTime) > 0 ? TimeSeviceGet.Ins.GetCurToNextDayTm() : 0),
      form: 'clock',
      label: 'endTime',
    },
    atEnd: 'stay',
  };

  protected get shopType(): number {
    // A mActID of 0 means that no activity is set yet, and the shop of 331 is used.
    return ActData_Exchange.GetShopTypebyActID(this.mActID || ACTS[0]);
  }

  protected get list(): DataGroup {
    return this.ui.DataList;
  }

  /**
   * Replaces the base class's list, which is sorted by id and includes hidden goods, with what the
   * manager gives for this shop.
   */
  protected override goods(): S_SHOP_ITEM[] {
    return ZXShopMgr.Ins.goodsOf(this.shopType);
  }

  /**
   * Unlike the base class, it calls the manager without asking isLoaded first.
   */
  override AskServer(): void {
    ZXShopMgr.Ins.CreateShopReq(this.shopType);
  }
}

registerWindow('WndActEudemonShop', WndActEudemonShop, parts);
registerActs(ACTS, { page: 'WndActEudemonShop' });
registerEntrance(Func.puzzleGiftWays, { open: () => getWnd('WndActMain').OpenForAct(FORTUNE_STALL) });
