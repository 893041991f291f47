import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AuctionSource, isOfGuild, RecordType } from '#game/ui/family/auction/auctionRules';
import { MINUTE_S } from '#platform/time/durations';
import { CreateQueryAuctionLogReq, parseAuctionGoodsLogList, parseAuctionGoodsLogListEnd } from '#wire/Msgh5new';
import * as wire from '#wire/MsgKVRE';
import { lotsWon, playersOfGuild } from '#world/features/guild/boss/lastingHp';
import { type Guild, guildJoined } from '#world/features/guild/home/guilds';
import { guildRecordShares } from '#world/features/guild/home/telling';
import { mineLotsWon } from '#world/features/pve/mine/ranks';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { answer, answerOk, type Feature, type RequestOf } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, packageOf } from '#world/game/goods';
import { type Appointment, daily, every } from '#world/game/schedule';
import { bid, letResidentBid, residentBids } from './bids';
import { fundsOfGuild, payGuildFunds, payLeagueFund, tellPoints } from './funds';
import { announceSale, auctions, hammerFalls, isAdmitted, lotById, ownBids, putUp, settle, stockLeague, tellLots } from './lots';

const DEALS_SHOWN = 60;

/** The auctions of the family, the guilds and the world. The client knows their hours, too. */
export const rules = (): Feature => ({
  afterLogin: tellPoints,
  answers: [
    answer(wire.CreateQueryAuctionList, listLots),
    answer(wire.CreateQueryAuctionUserRecord, (session, { srcType, recordType }) => tellRecords(session, srcType, recordType)),
    answer(CreateQueryAuctionLogReq, listDeals),
    answerOk(wire.CreateAuctionAddPriceReq, wire.OnAuctionAddPriceRet, bid),
  ],
  schedule: [
    ...ZX_GLOBAL.AuctionTimeData.map(({ srcType, begHHMM }) => at(begHHMM, (server) => openSale(server, srcType))),
    ...ZX_GLOBAL.AuctionTimeData.filter(({ srcType }) => isOfGuild(srcType)).map(({ srcType, fundHHMM }) =>
      at(fundHHMM, (server) => payGuildFunds(server, srcType)),
    ),
    daily(0, 0, payLeagueFund),
    // The mine brings points each minute, and midnight takes all points away.
    every(MINUTE_S, ({ playing }) => playing.forEach(tellPoints)),
  ],
  adds: [
    hammerFalls.on((server, { idLot }) => {
      const lot = lotById(server, idLot);
      if (lot) settle(server, lot);
    }),
    residentBids.on(letResidentBid),
    lotsWon.on(({ server }, guild, source, idGift) => putUpForGuild(server, guild, source, packageOf(server, idGift))),
    mineLotsWon.on(({ server }, guild, entries) => putUpForGuild(server, guild, AuctionSource.mine, entries)),
    guildRecordShares.add(fundsOfGuild),
    guildJoined.on(tellPoints),
    deedDone.on((actor, deed) => deed === 'battleFought' && tellPoints(actor)),
  ],
});

const at = (hhmm: number, run: Appointment['run']) => daily(Math.floor(hhmm / 100), hhmm % 100, run);

/** Guilds with only residents keep what they win, because nobody would see their sale. */
function putUpForGuild(server: GameServer, guild: Guild, source: number, entries: readonly Good[]): void {
  if (playersOfGuild(server, guild).length) putUp(server, source, entries, guild.id);
}

function openSale(server: GameServer, source: number): void {
  if (!server.playing.length) return;
  stockLeague(server);
  announceSale(server, source);
}

function listLots(actor: Actor, { srcType, curSell }: RequestOf<typeof wire.CreateQueryAuctionList>): void {
  stockLeague(actor.server);
  tellLots(actor, srcType, !!curSell);
  // After a login, the client asks for the lots of the world's sale, but not for the bids on them.
  if (curSell) tellRecords(actor, srcType, RecordType.bidding);
  if (isOfGuild(srcType)) tellPoints(actor);
}

function tellRecords(actor: Actor, srcType: number, recordType: number): void {
  const records = ownBids.of(actor.player).records.filter((record) => record.srcType === srcType && record.nRecordType === recordType);
  actor.send(wire.parseRecordInfoList, records);
  actor.send(wire.parseRecordInfoListEnd, {});
}

function listDeals(actor: Actor, { srcType }: RequestOf<typeof CreateQueryAuctionLogReq>): void {
  stockLeague(actor.server);
  const deals = auctions.of(actor.server).deals.filter((deal) => deal.srcType === srcType && isAdmitted(actor, srcType, deal.nOwner));
  actor.send(parseAuctionGoodsLogList, deals.slice(-DEALS_SHOWN));
  actor.send(parseAuctionGoodsLogListEnd, {});
}
