/*
 * Wires the orders into the server as one feature: login and new-day hooks, the answers to client
 * messages, and listeners for purchases, attribute changes and deeds. Most of the work happens in
 * imported functions. Only the login order is set up here, as a pass that runs on the deed
 * 'dayPlayed' and keeps its state in the slots of one user record. Listeners send an order again
 * when something it depends on changes, such as the highest map for the main line order.
 */
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import {
  GuildFightOrderActive,
  GuildFightOrderGetAward,
  OnGuildFightOrderActiveRet,
  OpcodeNewSrvPresent_Lottery2_Req,
} from '#wire/MsgCommon';
import { CreateQueryFightOrderTaskListReq, CreateUserRecvGiftReq, OnUserRecvGiftRet } from '#wire/MsgT7VQ2';
import { SpareAct } from '#wire/SpareAct';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { answer, answerOk, type Feature } from '#world/game/Feature';
import { attributeChanged } from '#world/game/goods';
import { offers } from '../../shop/pay/orders';
import { actHooks, isThere, packedTime, type Run, setUserRecord } from '../frame/server';
import { resend } from '../ladder/claims';
import { claimOfPass, type RecordPass, runPass } from '../ladder/recordPasses';
import { GUILD_WEEK } from './activities';
import { MAIN_LINE_ORDER, STAGES, TOWER_ORDER } from './content';
import { claimOfOrder, offerOfStage, takeFreeRewards, tellOrder, tellOrders } from './fightOrders';
import { activateElite, claimOfGuildOrder, countGuildWork, guildOrderHooks } from './guildOrder';

/**
 * Slots 1 and 2 share the record with the stage in slot 0 and the end date in slot 5, so these
 * numbers must stay distinct.
 */
const loginOrder: RecordPass = {
  actId: SpareAct.loginOrder,
  record: UserRecord.cycleFightOrder,
  table: 's_cycle_fight_order_task',
  deed: 'dayPlayed',
  slots: { bought: 1, progress: 2 },
};

/** The slots of the login order's stage and of its end as YYMMDD. */
const [STAGE, END_DATE] = [0, 5];

/** The orders in the window of passes. */
export const rules = (): Feature => ({
  upToDate: takeFreeRewards,
  afterLogin: tellOrders,
  // Players for whom isThere fails are skipped here and get their orders through afterLogin
  // instead.
  newDay: (actor) => isThere(actor) && tellOrders(actor),
  answers: [
    answer(CreateQueryFightOrderTaskListReq, (session, { nOrderType }) => tellOrder(session, nOrderType)),
    answerOk(CreateUserRecvGiftReq, OnUserRecvGiftRet, claimOfOrder),
    answerOk(GuildFightOrderActive, OnGuildFightOrderActiveRet, activateElite),
    answer(GuildFightOrderGetAward, claimOfGuildOrder, resend(UserRecord.guildFightOrder)),
    answer(OpcodeNewSrvPresent_Lottery2_Req, (session, { taskId }) => claimOfPass(session, loginOrder, taskId), resend(loginOrder.record)),
  ],
  adds: [
    ...STAGES.map(({ packageId, type, stage }) => offers.add(packageId, offerOfStage(type, stage))),
    attributeChanged.on((actor, id) => id === Attr.highestMap && tellOrder(actor, MAIN_LINE_ORDER)),
    deedDone.on((actor, deed, _times, mapType) => deed === 'battleWon' && mapType === MapType.trialTower && tellOrder(actor, TOWER_ORDER)),
    deedDone.on(countGuildWork),
    actHooks.add(GUILD_WEEK, guildOrderHooks),
    ...runPass(loginOrder, { begins: beginLoginOrder }),
  ],
});

function beginLoginOrder(actor: Actor, { edition }: Run): void {
  // Dividing by 10,000 and rounding down cuts the last four digits off the packed time, so that
  // YYMMDD remains.
  setUserRecord(actor, loginOrder.record, { [STAGE]: 1, [END_DATE]: Math.floor(packedTime(edition.end) / 10_000) });
}
