/** What differs between the orders of the pass window, one record a kind. */

import { strFormat, strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_cycle_fight_order_task } from '#game/data/tables/s_cycle_fight_order_task';
import { s_fight_order } from '#game/data/tables/s_fight_order';
import type { s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import { s_guild_fight_order } from '#game/data/tables/s_guild_fight_order';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { OrderState, RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { STAGE_FIGHT_ORDER_TYPE, ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setComponentGray } from '#game/ui/common/main/colours';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { UserRecord } from '#wire/UserRecord';
import { giftsOf } from '../ladder/OrderPassTbl';
import { GUILD_ORDER, type OrderConfig } from './orderConfigs';
import { msLeftOfLoginOrder, tasksOfOrder } from './orderProgress';
import type { FightStep, GuildStep, LoginStep } from './orderRows';
import { ZXGuildOrderMgr } from './ZXGuildOrderMgr';

const MAPS_PASSED = 10100600;
const ENDS_IN = 10100607;
const POINTS = 320000471;
const SALE_ENDS_IN = 320000477;
const GUILD_ORDER_NAME = 440000670;
const LOGIN_ORDER_NAME = 39000000611;
const LOGIN_DAYS = 39000000612;

export const introParts = {
  g_old: UIComponent,
  curMap: Label,
  btnBuy: Button,
  imgPic: Image,
  imgBg: Image,
  g_guild: UIComponent,
  guild_active_point: Label,
  btnGuildElite: Button,
  img_guild_elite: UIComponent,
  btnGuildAdvance: Button,
  img_guild_advance: UIComponent,
};

type IntroUi = Ui<typeof introParts>;

export interface OrderKind {
  /** A further condition, beside its function being open. */
  isOpen(): boolean;
  hasDot(): boolean;
  tab(): { readonly icon: string; readonly name: string };
  /** The items of its rows, and the index of the one to scroll to; -1 for none. */
  ladder(): { readonly items: readonly object[]; readonly focus: number };
  showIntro(ui: IntroUi): void;
  /** Undefined while no time is running. */
  msLeft(): number | undefined;
  /** The id of the text around the time left. */
  timeText(): number;
}

export function kindOf(config: OrderConfig): OrderKind {
  if (config.orderType) return fightOrder(config);
  return config === GUILD_ORDER ? guildOrder : loginOrder;
}

const hasArrived = (type: number) => !!UserDataMgr.Ins.GetUserDataInfo(type).nType;

function showPlainIntro(ui: IntroUi, look: { progress: string; isBought: boolean; pic: string; banner: string }): void {
  visible(ui.g_old, true);
  visible(ui.g_guild, false);
  ui.curMap.text = look.progress;
  visible(ui.btnBuy, !look.isBought);
  setComponentGray(ui.imgPic, !look.isBought);
  ui.imgPic.source = look.pic;
  ui.imgBg.source = look.banner;
}

function fightOrder({ orderType, mapType }: OrderConfig): OrderKind {
  const orders = RewardOrderMgr.Ins;
  const look = ZX_GLOBAL.GetRewardOrder(orderType);
  const isUnfinished = (task: s_fight_order_task_item) =>
    [false, orders.IsBuy(orderType)].some((paid) => orders.GetTaskState(task, paid) !== OrderState.claimed);
  return {
    isOpen: () => orders.CheckOpen(orderType),
    hasDot: () => orders.IsCanGet(orderType),
    tab: () => look,
    ladder() {
      const tasks = tasksOfOrder(orderType);
      const items = tasks.map((curTask, i): FightStep => ({ lastTask: tasks[i - 1], curTask, nextTask: tasks[i + 1] }));
      return { items, focus: tasks.findIndex(isUnfinished) };
    },
    showIntro(ui) {
      const passed = s_sgmap.Ins.numberOf(ZXActivityMapMgr.Ins.GetPassMapbyAType(mapType), mapType);
      showPlainIntro(ui, { ...look, progress: strFormat(MAPS_PASSED, passed), isBought: orders.IsBuy(orderType) });
    },
    msLeft() {
      const info = orders.GetUserOrderInfo(orderType);
      const isTimed = info?.nFreeEndTime && !info.nIsBuy && s_fight_order.Ins.Query(orderType, info.nStage);
      return isTimed ? SECOND_MS * orders.GetBuyLeftTime(orderType) : undefined;
    },
    timeText: () => ENDS_IN,
  };
}

const guildOrder: OrderKind = {
  isOpen: () => hasArrived(UserRecord.guildFightOrder) && ZXGuildOrderMgr.Ins.CheckOpen(),
  hasDot: () => ZXGuildOrderMgr.Ins.CheckCanGet(),
  tab: () => ({ icon: 'ywwd066_99_png', name: strGet(GUILD_ORDER_NAME) }),
  ladder() {
    const order = ZXGuildOrderMgr.Ins;
    const { tasks } = order;
    const items = tasks.map((curGTask, i): GuildStep => ({ lastGTask: tasks[i - 1], curGTask, nextGTask: tasks[i + 1] }));
    return { items, focus: tasks.findIndex((task) => order.canClaim(task)) };
  },
  showIntro(ui) {
    const { stage, isBuyElite, isBuyAdvance } = ZXGuildOrderMgr.Ins.GetInfo();
    visible(ui.g_old, false);
    visible(ui.g_guild, true);
    ui.guild_active_point.text = strFormat(POINTS, ZXGuildOrderMgr.Ins.points);
    ui.btnGuildElite.label = String(s_guild_fight_order.Ins.Query(stage)?.sk_active_emoney ?? '');
    visible(ui.btnGuildElite, !isBuyElite);
    setComponentGray(ui.img_guild_elite, !isBuyElite);
    visible(ui.btnGuildAdvance, !isBuyAdvance);
    setComponentGray(ui.img_guild_advance, !isBuyAdvance);
  },
  msLeft: () => SECOND_MS * (ZXGuildOrderMgr.Ins.GetCloseTime() - TimeSeviceGet.Ins.NowSec),
  timeText: () => (ZXGuildOrderMgr.Ins.isAnyUnlocked ? ENDS_IN : SALE_ENDS_IN),
};

const loginOrder: OrderKind = {
  isOpen: () => !ZXCycleFightMgr.Ins.IsEnd && msLeftOfLoginOrder() > 0,
  hasDot: () => ZXCycleFightMgr.Ins.CheckCanGet(),
  tab: () => ({ icon: 'medal_noon_calendar_png', name: strGet(LOGIN_ORDER_NAME) }),
  ladder() {
    const pass = ZXCycleFightMgr.Ins;
    const tasks = s_cycle_fight_order_task.Ins.QueryList(STAGE_FIGHT_ORDER_TYPE.eSFOT_LOGIN, pass.Stage) ?? [];
    const items = tasks.map(
      (curCTask, i): LoginStep => ({ lastCTask: tasks[i - 1], curCTask, nextCTask: tasks[i + 1], ...giftsOf(curCTask) }),
    );
    return { items, focus: tasks.findIndex((task) => pass.IsCanGetItem(task)) };
  },
  showIntro(ui) {
    const { TaskValue, IsBuy } = ZXCycleFightMgr.Ins;
    const { RIGHT, BG } = ZX_GLOBAL.GET_CYCLE_FIGHT_IMG;
    showPlainIntro(ui, { progress: strFormat(LOGIN_DAYS, TaskValue), isBought: IsBuy, pic: RIGHT, banner: BG });
  },
  msLeft: msLeftOfLoginOrder,
  timeText: () => (ZXCycleFightMgr.Ins.IsBuy ? ENDS_IN : SALE_ENDS_IN),
};
