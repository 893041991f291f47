import { Act } from '#wire/Act';
import { ActiveOrderRecv, CombatFightOrderRecvAward_Req, OnActiveOrderRecvRet, OpcodeNewSrvPresent_Lottery_Req } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature } from '#world/game/Feature';
import { actHooks, hasExtraBit, setExtraBit } from '../frame/server';
import { resend } from '../ladder/claims';
import { claimOfPass, type RecordPass, runPass } from '../ladder/recordPasses';
import { ACTIVE_PASS, COMBAT_PASS, WISH_PASS } from './activities';

const slots = { progress: 1, bought: 2 };

const active: RecordPass = { actId: ACTIVE_PASS, record: UserRecord.activePass, table: 's_active_order_task', deed: 'dailyPoints', slots };
const wish: RecordPass = {
  actId: WISH_PASS,
  record: UserRecord.wishFightOrder,
  table: 's_wish_fight_order_task',
  deed: 'dailyPoints',
  slots,
};
const combat: RecordPass = {
  actId: COMBAT_PASS,
  record: UserRecord.combatFightOrder,
  table: 's_combat_fight_order_task',
  deed: 'quickFight',
  slots,
};

const claimOf =
  (pass: RecordPass) =>
  (actor: Actor, { taskId }: { taskId: number }) =>
    claimOfPass(actor, pass, taskId);

/** The passes of activities. Their progress increases with the points of daily tasks and with quick fights. */
export const rules = (): Feature => ({
  answers: [
    answerOk(ActiveOrderRecv, OnActiveOrderRecvRet, claimOf(active)),
    answer(OpcodeNewSrvPresent_Lottery_Req, claimOf(wish), resend(wish.record)),
    answer(CombatFightOrderRecvAward_Req, claimOf(combat), resend(combat.record)),
  ],
  adds: [
    ...[active, wish, combat].flatMap((pass) => runPass(pass)),
    actHooks.add(Act.rapidPassPaid, { bought: (_, run) => setExtraBit(run, 0, 0), mayClaim: (_, run) => hasExtraBit(run, 0, 0) }),
  ],
});
