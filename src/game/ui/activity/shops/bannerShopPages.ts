/** The shops of activities that take one currency. */

import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { WND } from '#game/ui/windows';
import { Item } from '#wire/Item';
import { listedActs, type PageSpec } from '../frame/page/ActPage';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import { registerActs } from '../frame/registry';
import { WndActMain } from '../frame/WndActMain';
import { actsOf, BannerShop, type BannerShopData } from './BannerShop';
import { WndAct_SkinShop_tbl, WndAct_YearbossShop_tbl } from './shopRows';

/** Season shops: they sell during their show phase too, and their currencies have the numbers of their activities. */
const SEASONS = [336, 337, 338, 339];

/**
 * A season's place in SEASONS decides its shop type and banner: 336 at place 0 gets 214 and
 * yw166_1_jpg, 339 at place 3 gets 217 and yw166_4_jpg. An id put in the middle would shift those
 * after it, and a fifth season would get 218, which the skin shop uses. The first entry is also
 * the one that mData falls back to.
 */
const LOOP_SHOPS: readonly BannerShopData[] = [
  { actID: 328, shopType: 206, itemType: Item.heroSoul, banner: 'yw109_1_jpg' },
  { actID: 327, shopType: 205, itemType: Item.fairToken, banner: 'yw008_17_jpg' },
  ...SEASONS.map((actID, i) => ({ actID, shopType: 214 + i, itemType: actID, banner: `yw166_${i + 1}_jpg` })),
];
const SKIN_SHOPS = [{ actID: 340, shopType: 218, itemType: Item.silkThread, banner: 'yw166_5_jpg' }];
const YEAR_BOSS_SHOPS = [{ actID: 341, shopType: 219, itemType: Item.beastFang }];
/** The shops that the pages of the rune mine, the talent box and the lucky compass open. */
const LOTTERY_SHOPS = [
  { actID: 636, shopType: 203 },
  { actID: 638, shopType: 207 },
  { actID: 2607, shopType: 210 },
].map((shop) => ({ ...shop, itemType: ZX_GLOBAL.GetShopCostItemtype(shop.shopType) }));

/**
 * One window for six activities: 327, 328 and the four seasons. The seasons differ in the time
 * they count down to and in what happens when it is reached.
 */
export class WndAct_LoopShop extends BannerShop {
  static get Ins(): WndAct_LoopShop {
    return singleton(this);
  }

  protected readonly shops = LOOP_SHOPS;
  protected readonly spec: PageSpec = {
    window: WND.WndAct_LoopShop,
    act: listedActs(actsOf(LOOP_SHOPS)),
    countdown: { to: (info) => info && msUntil(this.isSeason ? info.endShowTime : info.endTime), onEnd: () => this.onEnd() },
    atEnd: 'stay',
  };

  private get isSeason(): boolean {
    return SEASONS.includes(this.mActID);
  }

  /** When a season's shop ends, its hub moves on to another tab, if it has one. Every other shop closes. */
  private onEnd(): void {
    // Only a season gets a row, so the other shops go straight to DoClose. A season closes too if
    // it has no row or if its hub has no activity info.
    const row = this.isSeason ? s_activity_config.Ins.Query(this.mActID) : undefined;
    if (row && ActInfoMgr.Ins.IsHasActInfo(row.sk_actwnd)) WndActMain.Ins.OnUpdateUI();
    else ActWndCloseMgr.Ins.DoClose(this.spec.window);
  }
}

/**
 * Serves a single activity, so the plain 'end' countdown is enough and no end handler is needed.
 */
export class WndAct_SkinShop extends BannerShop {
  static get Ins(): WndAct_SkinShop {
    return singleton(this);
  }

  protected readonly shops = SKIN_SHOPS;
  protected readonly spec: PageSpec = { window: WND.WndAct_SkinShop, act: listedActs(actsOf(SKIN_SHOPS)), countdown: 'end' };
}

/**
 * Built like the skin shop, but with its own table, window and row class.
 */
export class WndAct_YearbossShop extends BannerShop {
  static get Ins(): WndAct_YearbossShop {
    return singleton(this);
  }

  protected readonly shops = YEAR_BOSS_SHOPS;
  protected readonly spec: PageSpec = { window: WND.WndAct_YearbossShop, act: listedActs(actsOf(YEAR_BOSS_SHOPS)), countdown: 'end' };
}

/** The shop of a lottery, as a dialog over its page. */
export class WndShopSingleActivity extends BannerShop {
  static get Ins(): WndShopSingleActivity {
    return singleton(this);
  }

  protected readonly shops = LOTTERY_SHOPS;
  /**
   * There is no `act` here, unlike in the other pages: the activity comes from the caller of Open,
   * and no registerActs call below names this window.
   */
  protected readonly spec: PageSpec = { window: WND.WndShopSingleActivity, countdown: 'end' };

  Open(actId: number, shopType: number): void {
    // Both numbers must belong to the same entry, otherwise nothing opens and no message is shown:
    // 636 with 203 opens, 636 with 207 does not, since 207 goes with 638. Only the activity is
    // passed on, and mData finds the shop type from it again.
    if (this.shops.some((shop) => shop.actID === actId && shop.shopType === shopType)) this.OpenWnd(actId);
  }
}

// The page adds no parts to those registered for BannerShop. The skin shop and the year boss shop
// name `list` again to give it their own row class.
registerWindow('WndAct_LoopShop', WndAct_LoopShop, {});
registerWindow('WndAct_SkinShop', WndAct_SkinShop, { list: rows(WndAct_SkinShop_tbl) });
registerWindow('WndAct_YearbossShop', WndAct_YearbossShop, { list: rows(WndAct_YearbossShop_tbl) });
registerWindow('WndShopSingleActivity', WndShopSingleActivity, {}, DIALOG);
// The ids come from the same tables that the pages search, so a new entry in a table is registered
// for its page as well.
registerActs(actsOf(LOOP_SHOPS), { page: 'WndAct_LoopShop' });
registerActs(actsOf(SKIN_SHOPS), { page: 'WndAct_SkinShop' });
registerActs(actsOf(YEAR_BOSS_SHOPS), { page: 'WndAct_YearbossShop' });
