/*
 * Runs the ranking through a round: players sign up, their floors are frozen at one evening hour,
 * and rewards go out by mail an hour later. Sign-up and locking write to the player's `entry`,
 * which the standings read back, so locking has to come before payment. Both timers fire daily,
 * but `atStep` lets them act only when the schedule has reached the matching step. Queries send
 * the leader and the player's own place.
 */
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { DestinyRanking, isSignUpOpen, Step } from '#game/ui/pve/destiny/schedule';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgT7VQ2';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { Feature } from '#world/game/Feature';
import { answer, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, packageOf, setAttribute } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { rankings } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { daily } from '#world/game/schedule';
import { progressIn } from '../progress/progress';
import { divisionFor, divisionOf, entry, groupOf, scheduleOf, standingsAround } from './standings';

/**
 * The enum value is a bit position, so it is shifted into a mask for `Attr.flags`.
 */
const SIGNED_UP = 1 << PlayerFlag.destinyTowerSignedUp1;

/**
 * The ranking of the trial tower. On a young server the rounds are among its own players, later among those of two servers, with divisions
 * and a sign-up.
 */
export const rules = (): Feature => ({
  // An entry from an earlier round no longer matches the current one, so `divisionOf` gives 0 and
  // the flag is cleared. The entry itself needs no reset.
  newDay: (actor) => {
    if (!divisionOf(actor, scheduleOf(actor.server))) markSignedUp(actor, false);
  },
  schedule: [daily(21, 0, atStep(Step.locked, lockFloors)), daily(22, 0, atStep(Step.awarded, payStandings))],
  adds: [rankings.add(Object.values(DestinyRanking), standingsAround)],
  answers: [
    answer(wire.CreateQueryMsDesitnyTowerToptenz, tellStanding),
    answer(wire.CreateDestinyTowerSignin, signUp, (session) => session.send(wire.parseSignin, { result: 0 })),
  ],
});

/** The step changes at this hour only on the last day of a round. */
const atStep = (step: Step, run: (server: GameServer) => void) => (server: GameServer) => {
  if (scheduleOf(server).step === step) run(server);
};

/**
 * Players for whom the server returns no actor are dropped, because `flatMap` flattens the empty
 * array away.
 */
const climbersOf = (server: GameServer): Actor[] =>
  server.players.filter((player) => !isResident(player)).flatMap(({ id }) => server.actorOf(id) ?? []);

function lockFloors(server: GameServer): void {
  // From the locked step on, `standingsAround` ranks players by this copy, so floors climbed later
  // do not count for the round.
  for (const actor of climbersOf(server)) entry.of(actor.player).lockedFloor = progressIn(actor, MapType.trialTower).passed;
}

function markSignedUp(actor: Actor, isSigned: boolean): void {
  const flags = attributeOf(actor.player, Attr.flags);
  // The mask is added or subtracted, so the bit has to be compared first. With a mask of 8, flags
  // 5 become 13; adding it again would give 21 and disturb another bit.
  if (!!(flags & SIGNED_UP) !== isSigned) setAttribute(actor, Attr.flags, flags + (isSigned ? SIGNED_UP : -SIGNED_UP));
}

function signUp(session: Session): void {
  // The player's passed floor goes into the schedule here; the other calls in these rules leave it
  // at 0.
  const schedule = scheduleOf(session.server, progressIn(session, MapType.trialTower).passed);
  refuseUnless(schedule.show && isSignUpOpen(schedule), 'the sign-up is not open to him');
  refuseUnless(!divisionOf(session, schedule), 'he has signed up');
  // The division is fixed now. Climbing further during the round does not move the player to a
  // higher one.
  Object.assign(entry.of(session.player), { round: schedule.mult_round, division: divisionFor(session) });
  markSignedUp(session, true);
  // Must follow the change of the entry, since the standing sent here reads the round and division
  // from it.
  tellStanding(session);
  session.send(wire.parseSignin, { result: 1 });
}

function tellStanding(session: Session): void {
  const { server, player, now } = session;
  const standings = standingsAround(session);
  const toptenzGroup = groupOf(server);
  const division = divisionOf(session, scheduleOf(server));
  // A player who is not ranked gets -1 here, which becomes position 0 and a rate of 0 below.
  const place = standings.findIndex(({ actor }) => actor.player === player);
  // An empty ranking has no leader, so that message is left out and only the player's own standing
  // is sent.
  if (standings.length) {
    const { id, name, idServer, lookFace, growthVip, headFrame } = appearanceOf(standings[0].actor);
    session.send(wire.parseDestinyTowerFirstUserInfoAdd, {
      toptenzGroup,
      id,
      szName: name,
      GsId: idServer,
      lookFace,
      growthVip,
      lookFaceFrame: headFrame,
    });
  }
  session.send(wire.parseDestinyTowerUserInfoAdd, {
    id: player.id,
    toptenzGroup,
    updateTime: now,
    pos: place + 1,
    posRate: standings[place]?.value ?? 0,
    bSign: division ? 1 : 0,
    rank: division || divisionFor(session),
  });
}

function payStandings(server: GameServer): void {
  const schedule = scheduleOf(server);
  // Narrows the table to the current kind of round once; the division is matched for each climber
  // in the loop.
  const bands = server.tables
    .rows<s_pk_daypos_award_item>('s_pk_daypos_award')
    .filter((band) => band.sk_rank_type === schedule.show_toptype);
  for (const climber of climbersOf(server)) {
    const division = divisionOf(climber, schedule);
    // Nothing is paid to a player without a locked floor, nor in a multi-server round to one who
    // has not signed up.
    if (!entry.of(climber.player).lockedFloor || (schedule.mult_server && !division)) continue;
    // The ranking is built anew for each climber because it depends on his division. A missing
    // player gets -1, which lies below the lowest band and so finds no reward.
    const standing = standingsAround(climber).find(({ actor }) => actor.player === climber.player)?.value ?? -1;
    const band = bands.find(
      ({ sk_batch, sk_high_pos, sk_low_pos }) => sk_batch === division && sk_high_pos <= standing && standing <= sk_low_pos,
    );
    if (!band) continue;
    // Standings are hundredths of a percent. Second among eight gives floor(100 * 6 / 8) * 100 =
    // 7500, which reads as 75% and falls into the band from 7000 to 8999.
    const text = `The round is over. You have climbed higher than ${standing / 100}% of your rivals.`;
    sendMail(climber, { title: 'Destiny Tower', text, goods: packageOf(server, band.sk_gift) });
  }
}
