import type { s_lottery_item } from '#game/data/tables/s_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DrawKind, HALF_PRICE_PRIVILEGE } from '#game/ui/hero/recruit/drawPrice';
import { DAY_S, MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateLotteryWishSet, OnLotteryWishSetRet, parseWishList } from '#wire/Msgh5new';
import { CreatePickCard } from '#wire/MsgLottery';
import { CreateLuckBoxReq, OnLuckBoxRet } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickSome } from '#world/game/dice';
import { answerCase, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import {
  addToAttribute,
  attributeChanged,
  attributeOf,
  clearAttributes,
  type Good,
  give,
  inGroup,
  packageOf,
  setAttribute,
  take,
} from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { LUCK_BOXES, LUCK_PRICES } from './content';
import {
  beginDayOfDraws,
  chancesOf,
  type DrawRequest,
  deliverDraw,
  drawGoods,
  drawsSoFar,
  needHeroPlaces,
  payForDraw,
  tellDrawCounts,
} from './draws';

const WISH_CAMPS = [1, 2, 3, 4];
const WISHES = 5;
/** The chance of a hero in the wish list is multiplied by this. */
const WISH_FAVOUR = 3;
const SSR = 7;
/** This diamond draw of a player is an SSR hero, whatever came before: the hall counts down to it. */
const SURE_DRAW = 10;
/** Seconds between two free common draws. */
const FREE_PAUSE_S = 10 * MINUTE_S;
const LUCK_PER_DRAW: Readonly<Record<number, number | undefined>> = { [DrawKind.common]: 2, [DrawKind.diamond]: 10 };
const MORE_FREE_DRAWS = 502;

const recruiting = playerPart('hero/recruit', () => ({
  /** The wished heroes by camp. */
  wishes: {} as Record<number, number[]>,
}));

/** The recruitment hall: its three kinds of draws, wishes and luck boxes. */
export const rules = (): Feature => ({
  newPlayer: renewFreeDraws,
  longTimePlayer: (actor) =>
    give(actor, [
      { itemType: Item.summoningCharm, amount: 25 },
      { itemType: Item.royalSummons, amount: 12 },
      { itemType: Item.friendshipPoints, amount: 150 },
      { itemType: Item.luckPoints, amount: 640 },
    ]),
  atLogin: (session) => {
    const { wishes } = recruiting.of(session.player);
    tellDrawCounts(session);
    session.send(
      parseWishList,
      WISH_CAMPS.map((camp) => ({ camp, cardType: wishes[camp] ?? new Array(WISHES).fill(0) })),
    );
  },
  newDay: (actor) => {
    renewFreeDraws(actor);
    clearAttributes(actor, Attr.halfPriceTenDraws);
    beginDayOfDraws(actor);
  },
  adds: [attributeChanged.on((actor, id, level, before) => id === Attr.growthVipLevel && addEarnedDraws(actor, level, before))],
  answers: [
    answerCase(CreatePickCard, 'kind', Object.values(DrawKind), recruit),
    answerOk(CreateLotteryWishSet, OnLotteryWishSetRet, (session, { camp, cardType }) => wish(session, camp, cardType)),
    answerOk(CreateLuckBoxReq, OnLuckBoxRet, (session, { kind, pos }) => openLuckBox(session, kind, pos)),
  ],
});

const cardOf = ({ server }: Actor, sk_id: number) => server.tables.row('s_card', { sk_id });

function renewFreeDraws(actor: Actor): void {
  const { tables } = actor.server;
  const usual = tables.row<s_lottery_item>('s_lottery', { sk_id: DrawKind.common })?.sk_free_num ?? 0;
  setAttribute(actor, Attr.freeDraws1, usual + tables.privilege(MORE_FREE_DRAWS, attributeOf(actor.player, Attr.growthVipLevel)));
  clearAttributes(actor, Attr.nextFreeDraw1, Attr.freeDrawNextDay);
}

/** Gives at once what a new growth-VIP level adds to the free draws of a day, because the hall counts it from then on. */
function addEarnedDraws(actor: Actor, level: number, before: number): void {
  const { tables } = actor.server;
  const earned = tables.privilege(MORE_FREE_DRAWS, level) - tables.privilege(MORE_FREE_DRAWS, before);
  if (earned <= 0) return;
  addToAttribute(actor, Attr.freeDraws1, earned);
  clearAttributes(actor, Attr.freeDrawNextDay);
}

function recruit(actor: Actor, request: DrawRequest): void {
  const { kind, ten, free } = request;
  const times = free && !ten ? takeFreeDraw(actor, kind) : pay(actor, request);
  needHeroPlaces(actor, times);
  const wished = Object.values(recruiting.of(actor.player).wishes).flat();
  const favour = (type: number) => (wished.includes(type) ? WISH_FAVOUR : 1);
  const drawn = drawGoods(actor, chancesOf(actor, kind), times, favour);
  if (kind === DrawKind.diamond) keepGuarantee(actor, drawn, favour);
  inGroup(actor, GainGroup.unshown, () => give(actor, [{ itemType: Item.luckPoints, amount: times * (LUCK_PER_DRAW[kind] ?? 0) }]));
  countDeed(actor, 'heroDrawn', times, kind);
  deliverDraw(actor, kind, drawn, GainGroup.unshown);
}

function takeFreeDraw(actor: Actor, kind: number): number {
  const { player, now } = actor;
  if (kind === DrawKind.diamond) {
    refuseUnless(now >= attributeOf(player, Attr.nextFreeDraw2), 'no free draw yet');
    setAttribute(actor, Attr.nextFreeDraw2, startOfDay(now) + DAY_S);
    return 1;
  }
  const left = attributeOf(player, Attr.freeDraws1);
  refuseUnless(kind === DrawKind.common && left > 0 && now >= attributeOf(player, Attr.nextFreeDraw1), 'no free draw');
  setAttribute(actor, Attr.nextFreeDraw1, now + FREE_PAUSE_S);
  setAttribute(actor, Attr.freeDrawNextDay, Number(left === 1));
  setAttribute(actor, Attr.freeDraws1, left - 1);
  return 1;
}

function pay(actor: Actor, request: DrawRequest): number {
  const { player, server } = actor;
  if (request.kind !== DrawKind.diamond || !request.ten) return payForDraw(actor, request);
  refuseUnless(attributeOf(player, Attr.teamLevel) >= ZX_GLOBAL.OPEN_LEV_LOTTERY_RMB, 'too early for ten at once');
  const halfPrices = server.tables.privilege(HALF_PRICE_PRIVILEGE, attributeOf(player, Attr.vipLevel));
  if (request.replace || attributeOf(player, Attr.halfPriceTenDraws) >= halfPrices) return payForDraw(actor, request);
  addToAttribute(actor, Attr.halfPriceTenDraws);
  return payForDraw(actor, request, 0.5);
}

function keepGuarantee(actor: Actor, drawn: Good[], favour: (type: number) => number): void {
  const isSSR = ({ itemType }: { itemType: number }) => cardOf(actor, itemType)?.sk_star === SSR;
  const sure = SURE_DRAW - 1 - drawsSoFar(actor, DrawKind.diamond);
  if (drawn[sure] && !isSSR(drawn[sure])) [drawn[sure]] = drawGoods(actor, chancesOf(actor, DrawKind.diamond).filter(isSSR), 1, favour);
}

function wish(actor: Actor, camp: number, cardTypes: number[]): void {
  const wished = cardTypes.filter(Boolean);
  refuseUnless(WISH_CAMPS.includes(camp) && new Set(wished).size === wished.length, 'no such camp, or a wish twice');
  for (const row of wished.map((type) => cardOf(actor, type)))
    refuseUnless(row?.sk_camp === camp && row.sk_star === SSR, 'no SSR of this camp');
  recruiting.of(actor.player).wishes[camp] = cardTypes;
}

function openLuckBox(actor: Actor, kind: number, position: number): void {
  const { player, server } = actor;
  const box = LUCK_BOXES[kind];
  const camp = box?.camps[position];
  refuseUnless(box && camp, 'no such box');
  refuseUnless(server.tables.privilege(box.privilege, attributeOf(player, Attr.vipLevel)), 'VIP level too low');
  needHeroPlaces(actor, 1);
  const price = LUCK_PRICES[Math.min(attributeOf(player, Attr.luckBoxesBought), LUCK_PRICES.length - 1)];
  take(actor, [{ itemType: Item.luckPoints, amount: price }]);
  addToAttribute(actor, Attr.luckBoxesBought);
  give(actor, pickSome(diceOf(actor, 'luck box'), packageOf(server, ZX_GLOBAL.GetLuckGift(camp)), 1), GainGroup.luckBox);
}
