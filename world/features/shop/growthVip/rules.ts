import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { progressOf, reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf, give, heroAdded, packageOf, setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { heroShares, refreshHeroes } from '#world/game/power';
import { bonusesOf, cardGiftOf, countersOf, freeGiftOf, Growth, HIGHEST_LEVEL } from './content';

const nothingReceived = () => ({ nFreeRecv: 0, nMonthCardRecv: 0 });
const gifts = playerPart('shop/growthVip', nothingReceived);

/**
 * The growth VIP. When four conditions are claimed, the player can reach the next level, which strengthens all heroes and brings gifts
 * every day.
 */
export const rules = (): Feature => ({
  upToDate: riseAsFarAsPossible,
  atLogin(session) {
    measure(session);
    tellGifts(session);
  },
  newDay: renewGifts,
  answers: [
    answer(wire.CreateGrowthVipLevUpReq, rise, (session) => session.send(wire.OnGrowthVipLevUpRet, { ok: 0 })),
    answer(wire.CreateGrowthVipGiftReceiveReq, receive, tellGifts),
  ],
  adds: [
    heroShares.add((actor) => ({ values: bonusesOf(levelOf(actor)).map(([effect, value]) => [Effect2CardAttr(effect), value]) })),
    heroAdded.on(measure),
    attributeChanged.on((actor, id) => (id === Attr.teamLevel || id === Attr.battlePower) && measure(actor)),
    deedDone.on((actor, deed) => (deed === 'heroLevelled' || deed === 'heroStarredUp') && measure(actor)),
  ],
});

const levelOf = ({ player }: Actor) => attributeOf(player, Attr.growthVipLevel);

function measure(actor: Actor): void {
  const { player, server } = actor;
  const heroes = Object.values(player.heroes);
  const stars = heroes.map(({ u32Star, idCardType }) => u32Star || (server.tables.row('s_card', { sk_id: idCardType })?.sk_star ?? 0));
  const levels = heroes.map(({ u8Lev = 1 }) => u8Lev).sort((a, b) => b - a);
  reachGoal(actor, Growth.teamLevel, attributeOf(player, Attr.teamLevel));
  reachGoal(actor, Growth.power, attributeOf(player, Attr.battlePower));
  reachGoal(actor, Growth.thirdHeroLevel, levels[2] ?? 0);
  reachGoal(actor, Growth.bestHeroStar, Math.max(0, ...stars));
}

function rise(actor: Actor): void {
  const level = levelOf(actor) + 1;
  refuseUnless(level <= HIGHEST_LEVEL, 'the highest level is reached');
  refuseUnless(
    countersOf(level).every(({ counter, goal }) => progressOf(actor, counter).claimed >= goal),
    'a condition is not claimed',
  );
  setAttribute(actor, Attr.growthVipLevel, level);
  refreshHeroes(actor);
  renewGifts(actor);
  actor.send(wire.OnGrowthVipLevUpRet, { ok: 1 });
}

/** Claims all that he has reached, and today's gift. */
function riseAsFarAsPossible(actor: Actor): void {
  measure(actor);
  const isReached = (level: number) => countersOf(level).every(({ counter, goal }) => progressOf(actor, counter).now >= goal);
  let level = levelOf(actor);
  while (level < HIGHEST_LEVEL && isReached(level + 1)) level++;
  setAttribute(actor, Attr.growthVipLevel, level);
  gifts.of(actor.player).nFreeRecv = 1;
}

function tellGifts(actor: Actor): void {
  actor.send(wire.GrowthVipGiftInfo, gifts.of(actor.player));
}

/** Makes the gifts available again. Called on a new day and after a new level. */
function renewGifts(actor: Actor): void {
  Object.assign(gifts.of(actor.player), nothingReceived());
  tellGifts(actor);
}

/** Gives the free gift or, if that is claimed, the gift of the month card. */
function receive(actor: Actor, { level }: { level: number }): void {
  const received = gifts.of(actor.player);
  refuseUnless(level > 0 && level === levelOf(actor), `level ${level} is not the player's`);
  const isFree = !received.nFreeRecv;
  refuseUnless(
    isFree || (!received.nMonthCardRecv && attributeOf(actor.player, Attr.monthCardExpiry) > actor.now),
    'no gift is left today',
  );
  received[isFree ? 'nFreeRecv' : 'nMonthCardRecv'] = 1;
  give(actor, packageOf(actor.server, isFree ? freeGiftOf(level) : cardGiftOf(level)), GainGroup.itemCompose);
  tellGifts(actor);
}
