import type { s_league_pray_gift_item } from '#game/data/tables/s_league_pray_gift';
import type { s_pray_process_gift_item } from '#game/data/tables/s_pray_process_gift';
import { LogType } from '#game/model/ZXEMoneyBox';
import { GloryTask } from '#game/ui/family/glory/gloryGoals';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD } from '#game/ui/guild/hall/hallRules';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgVD';
import { writeLog } from '#world/features/activity/frame/publicLogs';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { advanceGoal } from '#world/game/goals';
import { attributeOf, give, packageOf, take } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { daily } from '#world/game/schedule';
import { membership, ownMembership, prayerProgress } from '../league/league';
import { addPoints, tellLeague, tellMember } from '../league/telling';
import { PRAYERS } from './content';

/** Residents come to the hall at this hour. */
const PRAYING_HOUR = 8;

/** The hall: each member can pray once a day, and the prayers of all members fill the boxes. */
export const rules = (): Feature => ({
  populate: letResidentsPray,
  schedule: [
    daily(PRAYING_HOUR, 0, (server) => {
      letResidentsPray(server);
      tellLeague(server);
    }),
  ],
  answers: [
    answer(wire.CreateLeaguePrayReq, pray, tellMember),
    answerOk(wire.CreateLeaguePrayReceiveReq, wire.OnLeaguePrayReceiveRet, openBox),
  ],
  adds: [leftovers.add(leftBoxes)],
});

/** Every third resident prays, and every other one of those pays diamonds for it. */
function letResidentsPray(server: GameServer): void {
  const devout = server.players.filter(isResident).filter((_, i) => i % 3 === 0);
  for (const [i, player] of devout.entries()) {
    const [actor, own] = [server.actorOf(player.id), membership.of(player)];
    if (actor && !own.prayer) writeLog(actor, LogType.familyHall, (own.prayer = 1 + (i % 2)), 0);
  }
}

function pray(session: Session, { prayType }: RequestOf<typeof wire.CreateLeaguePrayReq>): void {
  const { server, player } = session;
  const own = ownMembership(session);
  const row = server.tables.row<s_league_pray_gift_item & { sk_id: number }>('s_league_pray_gift', { sk_id: prayType });
  const isSeniorAllowed = server.tables.privilege(SENIOR_BUILD, attributeOf(player, Attr.vipLevel));
  refuseUnless(row && !own.prayer, `there is no prayer ${prayType}, or he has prayed today`);
  refuseUnless(prayType !== E_LEAGUE_PRAY_TYPE.eLPT_3 || isSeniorAllowed, 'his VIP level is too low');
  take(session, [{ itemType: row.sk_cost_type, amount: row.sk_cost_num }]);
  own.prayer = prayType;
  give(session, packageOf(server, row.sk_package_id), GainGroup.itemUse);
  writeLog(session, LogType.familyHall, prayType, 0);
  advanceGoal(session, GloryTask.prayers);
  addPoints(session, PRAYERS[prayType - 1].points);
}

/** The boxes that are full at the end of the day are owed to those who have prayed. */
function leftBoxes(actor: Actor): Leftover[] {
  const { prayer, hallBoxes } = membership.of(actor.player);
  if (!prayer) return [];
  const progress = prayerProgress(actor.server);
  const boxes = actor.server.tables.rows<s_pray_process_gift_item & { sk_id: number }>('s_pray_process_gift');
  const full = boxes.filter(({ sk_id, sk_process }) => sk_id > hallBoxes && sk_process <= progress);
  return [{ title: 'Family Hall', claims: full.map(({ sk_id: box }) => openBox.bind(null, actor, { box })) }];
}

function openBox(actor: Actor, { box }: RequestOf<typeof wire.CreateLeaguePrayReceiveReq>): void {
  const { server } = actor;
  const own = ownMembership(actor);
  const row = server.tables.row<s_pray_process_gift_item & { sk_id: number }>('s_pray_process_gift', { sk_id: box });
  refuseUnless(row && box === own.hallBoxes + 1, `box ${box} is not the next`);
  refuseUnless(prayerProgress(server) >= row.sk_process, `box ${box} is not full`);
  own.hallBoxes = box;
  give(actor, packageOf(server, row.sk_package_id), GainGroup.itemUse);
  tellMember(actor);
}
