import { MAX_AREA, MIN_AREA, priceOfCooldown, RAPID_PRIVILEGE } from '#game/ui/pve/mine/veins';
import { MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import { tallyAt } from '#world/features/guild/home/tally';
import { guildRank, guildRecordShares } from '#world/features/guild/home/telling';
import { addRecord, fightRecords, recordsOf, tellRecords } from '#world/features/pvp/arena/records';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { refuseFight } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, give, setAttribute, take } from '#world/game/goods';
import { answerAward } from '#world/game/mapModes';
import { rankings, rankPlayers } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { daily, every, justBefore } from '#world/game/schedule';
import { progressIn } from '../progress/progress';
import { attack, attackRecovered, guildFightsOf, mostAttacks, oreAtStake, raid, recoverAttack, showSpoils } from './attacks';
import { credit, dig, holdingOf, miners, RICH_HOURS, takingsOf, veinOf } from './holdings';
import { bestGuilds, guildPoints, payRanks, playerRanks } from './ranks';
import { beginShift } from './shifts';
import { announceRichArea, tellArea, tellGuildVeins, tellOwn, tellOwnPlace, tellVeins } from './telling';

/** The rankings of the server's tasks. Two count floors of the trial tower, one counts maps of the main line. */
const [TASK_FLOORS, TASK_STAGES] = [[24, 26], 25];

/** The mine. Guilds take its veins from guards and from each other. `/mineraid` lets a resident attack the operator's vein. */
export const rules = (): Feature => ({
  newPlayer: (actor) => setAttribute(actor, Attr.mineAttacks, mostAttacks(actor.server)),
  afterLogin(session) {
    tellOwnPlace(session);
    if (recordsOf(session, Ranking.mine).length) tellRecords(session, { kind: Ranking.mine });
  },
  newDay(actor) {
    miners.of(actor.player).boughtToday = 0;
    tellOwn(actor);
  },
  schedule: [
    every(MINUTE_S, work),
    daily(RICH_HOURS.from, 0, announceRichArea),
    justBefore(
      daily(0, 0, (server) => {
        work(server);
        payRanks(server);
      }),
    ),
  ],
  answers: [
    answer(wire.OnInitQueryMy, (session) => {
      work(session.server);
      tellOwnPlace(session);
    }),
    answer(wire.QueryInfo, lookAtArea),
    answer(wire.QueryGuildOreVeinCaptureList, tellGuildVeins),
    answer(wire.CreateQueryUserOreCapInfo, (session, { idUser }) => {
      const holder = session.server.actorOf(idUser);
      session.send(wire.ReachStone, { idUser, stone: holder && oreAtStake(holder) });
    }),
    answer(wire.CreateUserMineOp, attack, refuseFight),
    answerAward(MapType.mineHolder, showSpoils),
    answer(wire.CreateMineClearCD, endRest, tellOwn),
    answer(wire.CreateUserRecvOreveinStoneReq, collect, tellOwn),
    answerCase(CreateSacrifice, 'buyType', BuyType.rapidMining, digRapidly),
  ],
  commands: { mineraid: raid },
  adds: [
    attackRecovered.on(recoverAttack),
    fightRecords.add(Ranking.mine, guildFightsOf),
    rankings.add(Ranking.mine, ({ server }) => playerRanks(server)),
    rankings.add([Ranking.mineGuildsDay, Ranking.mineGuildsWeek], ({ server }, topType) => {
      const span = topType === Ranking.mineGuildsDay ? 'today' : 'week';
      return bestGuilds(server, span).map((guild) => guildRank(server, guild, guildPoints(server, guild)[span]));
    }),
    rankings.add(TASK_FLOORS, ({ server }) => rankPlayers(server, (actor) => progressIn(actor, MapType.trialTower).highest)),
    rankings.add(TASK_STAGES, ({ server }) => rankPlayers(server, ({ player }) => attributeOf(player, Attr.highestMap))),
    guildRecordShares.add(({ server, now }, guild) => {
      const { today, week } = guildPoints(server, guild);
      return { u32DaylyPoint: today, u32WeeklyPoint: week, u32DaylyOreStone: Math.floor(tallyAt(takingsOf(server, guild).ore, now).today) };
    }),
  ],
});

/** Pays the income of all veins, and tells their holders. */
function work(server: GameServer): void {
  const diggers = server.playing.filter(holdingOf);
  const ended = dig(server).map(({ idVein }) => idVein);
  // While somebody plays, residents whose shift is over relieve each other, so that he does not see them all vanish.
  if (ended.length && server.playing.length) beginShift(server);
  tellVeins(server, ended);
  for (const session of diggers) tellOwn(session);
}

function lookAtArea(session: Session, { group }: RequestOf<typeof wire.QueryInfo>): void {
  const { server } = session;
  refuseUnless(group >= MIN_AREA && group <= MAX_AREA, `there is no area ${group}`);
  // Holdings that have ended make room for residents, whose shift has begun some hours ago.
  work(server);
  beginShift(server);
  dig(server);
  tellArea(session, group);
}

function endRest(session: Session): void {
  const own = miners.of(session.player);
  take(session, [{ itemType: Item.diamonds, amount: priceOfCooldown(Math.max(0, own.restsUntil - session.now)) }]);
  own.restsUntil = 0;
  tellOwn(session);
  session.send(wire.OnMineClearCDRet);
}

function collect(session: Session): void {
  const own = miners.of(session.player);
  const { stone } = own;
  refuseUnless(stone > 0, 'no ore waits');
  own.stone = 0;
  give(session, [{ itemType: Item.ore, amount: stone }]);
  addRecord(session, Ranking.mineStones, session, { atker: session.player.id, i32ChangeValue: stone });
  tellOwn(session);
  session.send(wire.OnUserRecvOreveinStoneRet);
}

function digRapidly(session: Session): void {
  const { player, server } = session;
  const [holding, own] = [holdingOf(session), miners.of(player)];
  const price = server.tables.price(BuyType.rapidMining, own.boughtToday);
  const limit = server.tables.privilege(RAPID_PRIVILEGE, attributeOf(player, Attr.vipLevel));
  refuseUnless(holding, 'he holds no vein');
  refuseUnless(own.boughtToday < limit && price !== undefined, 'no purchase is left');
  take(session, [{ itemType: Item.diamonds, amount: price }]);
  own.boughtToday++;
  const { sk_award_point, sk_award_ore } = veinOf(server, holding.idVein);
  const minutes = server.tables.setting('BUY_ORE_VEIN_AWARD_MINUTE');
  credit(session, sk_award_point * minutes, sk_award_ore * minutes);
  tellOwn(session);
  give(session, [{ itemType: Item.ore, amount: sk_award_ore * minutes }], GainGroup.oreVein);
  session.send(OnSacrificeRet, { eType: BuyType.rapidMining, rate: 1, suc: 1 });
}
