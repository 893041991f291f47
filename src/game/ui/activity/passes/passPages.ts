/** The wish pass, the combat pass and the login order's own page. */

import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_combat_fight_order_task } from '#game/data/tables/s_combat_fight_order_task';
import { s_cycle_fight_order_task, type s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import { s_wish_fight_order_task } from '#game/data/tables/s_wish_fight_order_task';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { STAGE_FIGHT_ORDER_TYPE, ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { getWnd } from '#game/ui/getWnd';
import { DAILY } from '#game/ui/hub/achieve/entries';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { PAGE_HOLDERS } from '../frame/hubs/shownHubs';
import type { PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { type ActUpdateInterface, registerActs } from '../frame/registry';
import { LOGIN_ORDER } from '../orders/orderConfigs';
import { msLeftOfLoginOrder } from '../orders/orderProgress';
import { WndRewardOrderBuy } from '../orders/WndRewardOrderBuy';
import { ZxQuickFightMgr, ZxWishFightMgr } from './orderPasses';
import { type PassFacts, PassPage, PassPageTbl, passPageParts } from './PassPage';
import { TipPass, WndTipWishFightBuy } from './WndTipWishFightBuy';

const POINTS = 30000000424;
const QUICK_FIGHTS = 30000110;
const WISH_RULES = 30000000423;
const COMBAT_RULES = 30000000502;
const ENDS_IN = 22000163;
const TIME_LEFT = 22000253;

/**
 * These two ids repeat `mActID` of `ZxWishFightMgr` and `ZxQuickFightMgr`, so a change here must
 * be made there as well.
 */
const WISH_PASS = 2643;
const COMBAT_PASS = 2653;

/**
 * Takes milliseconds, as `msLeftOfLoginOrder` gives them.
 */
const inWords = (left: number) => getTimeLeft2Str(left, true, true);
const endsIn = (left: number) => strFormat(ENDS_IN, inWords(left));

/**
 * Closes the page itself and then the hub windows listed in `PAGE_HOLDERS`. The ways out below run
 * this before they open their target.
 */
function leave(page: ActUpdateInterface): void {
  page.CloseWnd();
  for (const holder of PAGE_HOLDERS) UIMgr.Ins.CloseWindow(holder);
}

function goToDailyTasks(page: ActUpdateInterface): void {
  leave(page);
  getWnd('WndActMain').OpenForAct(LocalAct.dailyTasks, DAILY);
}

/**
 * Switches the battle window to its fight tab first and opens the quick fight window after that,
 * so the player returns to the fight tab when the latter is closed.
 */
function goToQuickFight(page: ActUpdateInterface): void {
  leave(page);
  getWnd('WndBattle').OnBtnTab(TabNo.fight);
  getWnd('WndRapidFight').Open();
}

/**
 * Supplies only a `spec` and the `facts`; drawing, claiming and the dot come from `PassPage`, as
 * for the other two pages here.
 */
export class WndActWishFight extends PassPage {
  static get Ins(): WndActWishFight {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActWishFight,
    act: WISH_PASS,
    countdown: { to: 'end', label: 'time', form: endsIn },
  };

  /**
   * A getter, so the pass, the table and the pictures are looked up whenever the facts are read
   * and not when the page object is built.
   */
  protected get facts(): PassFacts {
    const { LEFT, RIGHT } = ZX_GLOBAL.GET_WISH_FIGHT_IMG;
    return {
      pass: ZxWishFightMgr.Ins,
      tasks: s_wish_fight_order_task.Ins,
      progressText: POINTS,
      ruleText: WISH_RULES,
      pictures: { left: LEFT, right: RIGHT, bg: 'yw008_22_jpg' },
      // The server needs only the task's id here; compare the login order, which sends the order
      // type too.
      claimRequest: ({ sk_id }) => MsgCommon.OpcodeNewSrvPresent_Lottery_Req(sk_id),
      go: () => goToDailyTasks(this),
      buy: () => WndTipWishFightBuy.Ins.OpenWnd(TipPass.wish),
    };
  }
}

export class WndFightOrder extends PassPage {
  static get Ins(): WndFightOrder {
    return singleton(this);
  }

  /**
   * The page stays open when the countdown ends, which is why its buttons have to test for the end
   * themselves. The time is appended to a fixed text here, while `endsIn` inserts it into one.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndFightOrder,
    act: COMBAT_PASS,
    countdown: { to: 'end', label: 'time', form: (left) => strGet(TIME_LEFT) + inWords(left) },
    atEnd: 'stay',
  };

  protected get facts(): PassFacts {
    return {
      pass: ZxQuickFightMgr.Ins,
      tasks: s_combat_fight_order_task.Ins,
      progressText: QUICK_FIGHTS,
      ruleText: COMBAT_RULES,
      pictures: { right: 'ywbg732_3_png', bg: 'yw008_21_jpg' },
      claimRequest: ({ sk_id }) => MsgCommon.CombatFightOrderRecvAward_Req(sk_id),
      // When the activity is over, the check stops the chain before `leave` runs, so the page
      // stays where it is and no other window opens.
      go: () => checkNotOver(COMBAT_PASS) && goToQuickFight(this),
      // Same check as for `go`: a page left open past the end must not lead to a purchase.
      buy: () => checkNotOver(COMBAT_PASS) && WndTipWishFightBuy.Ins.OpenWnd(TipPass.combat),
    };
  }
}

/**
 * The row type is given explicitly because the claim below reads `sk_order_type`, which the plain
 * pass tasks of the other pages do not offer.
 */
export class WndCycleFight extends PassPage<s_cycle_fight_order_task_item> {
  static get Ins(): WndCycleFight {
    return singleton(this);
  }

  /**
   * There is no `act` here, so the countdown cannot run to an activity's end; it asks
   * `msLeftOfLoginOrder` for the remaining time instead.
   */
  protected readonly spec: PageSpec = {
    window: WND.WndCycleFight,
    countdown: { to: msLeftOfLoginOrder, label: 'time', form: endsIn },
    atEnd: 'stay',
  };

  protected get facts(): PassFacts<s_cycle_fight_order_task_item> {
    const { LEFT, RIGHT, BG } = ZX_GLOBAL.GET_CYCLE_FIGHT_IMG;
    return {
      pass: ZXCycleFightMgr.Ins,
      tasks: s_cycle_fight_order_task.Ins,
      progressText: POINTS,
      ruleText: LOGIN_ORDER.ruleID,
      pictures: { left: LEFT, right: RIGHT, bg: BG },
      // Both values come from the same row, so the id and the order type sent to the server always
      // belong together.
      claimRequest: ({ sk_id, sk_order_type }) => MsgCommon.OpcodeNewSrvPresent_Lottery2_Req(sk_id, sk_order_type),
      go: () => goToDailyTasks(this),
      // This purchase goes through the window of the reward orders, with the login type picked
      // out, and not through `WndTipWishFightBuy`.
      buy: () => WndRewardOrderBuy.Ins.OpenCycleOrder(STAGE_FIGHT_ORDER_TYPE.eSFOT_LOGIN),
    };
  }
}

/**
 * The three row classes add nothing to `PassPageTbl`. They are separate so that each view name has
 * a class of its own and each window's list can name its own rows.
 */
export class WndActWishFightTbl extends PassPageTbl {}
export class WndRewardOrder_tbl extends PassPageTbl {}
export class WndCycleFightTbl extends PassPageTbl {}

registerView('WndActWishFightTbl', WndActWishFightTbl, {});
registerView('WndRewardOrder_tbl', WndRewardOrder_tbl, {});
// The view's name carries the window's name as a prefix, unlike the two above. It is a lookup key
// and need not equal the class name.
registerView('WndCycleFight.WndCycleFightTbl', WndCycleFightTbl, {});

// `list` stands after the spread, so it wins over a part of the same name in `passPageParts`.
registerWindow('WndActWishFight', WndActWishFight, { ...passPageParts, list: rows(WndActWishFightTbl) });
registerWindow('WndFightOrder', WndFightOrder, { ...passPageParts, list: rows(WndRewardOrder_tbl) });
registerWindow('WndCycleFight', WndCycleFight, { ...passPageParts, list: rows(WndCycleFightTbl) });

// The dot is a function, so the page's singleton is fetched only when the dot is asked for, not
// while the module loads.
registerActs(WISH_PASS, { page: 'WndActWishFight', onlyDot: () => WndActWishFight.Ins.GetFlag() });
registerActs(COMBAT_PASS, { page: 'WndFightOrder', onlyDot: () => WndFightOrder.Ins.GetFlag() });
// The login order takes its activity id from `SpareAct`, since its `spec` names none.
registerActs(SpareAct.loginOrder, { page: 'WndCycleFight', onlyDot: () => WndCycleFight.Ins.GetFlag() });
