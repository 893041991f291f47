/** The steps of the pass window's orders. */

import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_cycle_fight_order_task, type s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import type { s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import type { s_guild_fight_order_task_item } from '#game/data/tables/s_guild_fight_order_task';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { PAGE_HOLDERS } from '../frame/hubs/shownHubs';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import type { StepButton } from '../ladder/LadderTbl';
import { OrderPassTbl, type PassGifts, type PassLook } from '../ladder/OrderPassTbl';
import { type Rail, railOf } from '../ladder/rail';
import { inTurn, isDue, type StepAction } from '../ladder/steps';
import { type GiftSide, TwoTrackTbl } from '../ladder/TwoTrackTbl';
import { type LadderSlots, letteredParts, letteredSlots } from '../ladder/tracks';
import { configOf, GUILD_ORDER, MAIN_LINE_ORDER, type OrderConfig } from './orderConfigs';
import { isTooLateToLogIn, progressOfTask } from './orderProgress';
import { GuildTrack, ZXGuildOrderMgr } from './ZXGuildOrderMgr';

const MAP_NUMBER = 10100603;
const CLAIM_PAID = 10100605;
const SOLD_ON_MONDAYS = 320000480;
const NOT_REACHED = 31999900002;
const OVER = 30000073;

const claimingFight = new ClaimGuard(Evt.fightOrderRewardAnswered);
const claimingGuild = new ClaimGuard([Evt.userRecordArrived, UserRecord.guildFightOrder]);

const buyWindow = () => getWnd('WndRewardOrderBuy');
const leaveOrderFor = ({ goWay }: OrderConfig) => ZXGoFuncMgr.Ins.OnGoFunc(goWay, [WND.WndRewardOrder, ...PAGE_HOLDERS]);

export interface FightStep {
  readonly lastTask?: s_fight_order_task_item;
  readonly curTask: s_fight_order_task_item;
  readonly nextTask?: s_fight_order_task_item;
}

const fightParts = {
  item: Component,
  gItem: UIComponent,
  itemDone: UIComponent,
  gift: each(Component, 0, 1),
  g_gift: each(UIComponent, 0, 1),
  giftDone: each(UIComponent, 0, 1),
  giftLock: each(UIComponent, 0, 1),
};

/** A map of a fight order. */
export class WndRewardOrder_tbl1 extends TwoTrackTbl<typeof fightParts, FightStep> {
  protected get sides(): [GiftSide, GiftSide] {
    const { curTask: task } = this.data;
    const orders = RewardOrderMgr.Ins;
    return [
      { gift: task.sk_normal_gift, isOpen: true, state: orders.GetTaskState(task, false, true) },
      { gift: task.sk_gift, isOpen: orders.IsBuy(task.sk_order_type), state: orders.GetTaskState(task, true, true) },
    ];
  }

  protected get slots(): LadderSlots {
    const { ui } = this;
    return {
      free: [{ slot: ui.item, group: ui.gItem, done: ui.itemDone }],
      paid: [0, 1].map((n) => ({ slot: ui.gift[n], group: ui.g_gift[n], done: ui.giftDone[n], lock: ui.giftLock[n] })),
    };
  }

  protected get rail(): Rail {
    const { lastTask, curTask, nextTask } = this.data;
    const step = { lastGoal: lastTask?.sk_task_val, goal: curTask.sk_task_val, isLast: !nextTask };
    return railOf(progressOfTask(curTask), step, (mapId) => strFormat(MAP_NUMBER, s_sgmap.Ins.numberOf(mapId, this.config.mapType)));
  }

  protected override buttonFor(action: StepAction): StepButton {
    const [free, paid] = this.sides;
    return isDue(paid) && !isDue(free) ? { label: CLAIM_PAID, skin: ButtonSkin.main } : super.buttonFor(action);
  }

  protected go(): void {
    leaveOrderFor(this.config);
  }

  protected claim(): void {
    const { sk_order_type, sk_id } = this.data.curTask;
    claimingFight.send(MsgT7VQ2.CreateUserRecvGiftReq(sk_order_type, sk_id));
  }

  protected buy(): void {
    buyWindow().Open(this.data.curTask.sk_order_type);
  }

  private get config(): OrderConfig {
    return configOf(this.data.curTask.sk_order_type) ?? MAIN_LINE_ORDER;
  }
}

export interface GuildStep {
  readonly lastGTask?: s_guild_fight_order_task_item;
  readonly curGTask: s_guild_fight_order_task_item;
  readonly nextGTask?: s_guild_fight_order_task_item;
}

/** A threshold of the guild order. */
export class WndRewardOrder_tbl2 extends TwoTrackTbl<typeof letteredParts, GuildStep> {
  protected get sides(): [GiftSide, GiftSide] {
    const { lastGTask: last, curGTask: task } = this.data;
    const order = ZXGuildOrderMgr.Ins;
    const sideOf = (track: GuildTrack, gift: number) => ({
      gift,
      isOpen: order.isUnlocked(track),
      state: inTurn(order.GetState(task.sk_task_val, track), last && order.GetState(last.sk_task_val, track)),
    });
    return [sideOf(GuildTrack.elite, task.sk_elite_gift), sideOf(GuildTrack.advance, task.sk_advance_gift)];
  }

  protected get slots(): LadderSlots {
    return letteredSlots(this.ui);
  }

  protected get rail(): Rail {
    const { lastGTask, curGTask, nextGTask } = this.data;
    return railOf(ZXGuildOrderMgr.Ins.points, { lastGoal: lastGTask?.sk_task_val, goal: curGTask.sk_task_val, isLast: !nextGTask });
  }

  protected go(): void {
    leaveOrderFor(GUILD_ORDER);
  }

  protected claim(): void {
    claimingGuild.send(MsgCommon.GuildFightOrderGetAward(this.data.curGTask.sk_id));
  }

  protected buy(track: GuildTrack): void {
    if (ZXGuildOrderMgr.Ins.isOnSale) buyWindow().OpenGuildOrder(track);
    else errorTip_strGet(SOLD_ON_MONDAYS);
  }
}

export interface LoginStep extends PassGifts {
  readonly lastCTask?: s_cycle_fight_order_task_item;
  readonly curCTask: s_cycle_fight_order_task_item;
  readonly nextCTask?: s_cycle_fight_order_task_item;
}

/** A day of the login order. */
export class WndCycleFightTbl extends OrderPassTbl<s_cycle_fight_order_task_item, LoginStep> {
  protected get pass() {
    return ZXCycleFightMgr.Ins;
  }

  protected get tasks() {
    return s_cycle_fight_order_task.Ins;
  }

  protected get task() {
    return this.data.curCTask;
  }

  protected get place() {
    const { lastCTask, nextCTask } = this.data;
    return { isFirst: !lastCTask, showsOwnNode: !!lastCTask && !nextCTask };
  }

  protected get lockedLook(): PassLook {
    return { des: isTooLateToLogIn(this.task.sk_task_val) ? OVER : NOT_REACHED, enable: false, skinName: ButtonSkin.other };
  }

  protected claimRequest(): Message {
    return MsgCommon.OpcodeNewSrvPresent_Lottery2_Req(this.task.sk_task_id, this.task.sk_order_type);
  }
}

export function RenderFunc(step: unknown) {
  if ('curTask' in Object(step)) return WndRewardOrder_tbl1;
  return 'curCTask' in Object(step) ? WndCycleFightTbl : WndRewardOrder_tbl2;
}

registerView('WndRewardOrder_tbl1', WndRewardOrder_tbl1, fightParts, 'Reward_order_tblSkin');
registerView('WndRewardOrder_tbl2', WndRewardOrder_tbl2, letteredParts, 'Reward_order_tbl2Skin');
registerView('WndRewardOrder.WndCycleFightTbl', WndCycleFightTbl, {});
