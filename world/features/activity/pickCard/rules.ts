import type { s_lottery_item } from '#game/data/tables/s_lottery';
import { DrawLog } from '#game/ui/activity/draws/DrawLog';
import { MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreatePickCard } from '#wire/MsgLottery';
import { WEEK_CARD_ATTRIBUTES, WeekCard } from '#wire/WeekCard';
import type { Actor } from '#world/game/Actor';
import { answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeChanged, attributeOf, clearAttributes, give, packageOf, setAttribute } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { chancesOf, type DrawRequest, deliverDraw, drawGoods, payForDraw } from '../../hero/recruit/draws';
import { logRarest, SHOWN_BY_PAGE, seedLog } from '../draws/drawing';
import { actHooks, answerOperation, hasExtraBit, POPUP, type Run, running, runOf, setExtraBit, tellAct } from '../frame/server';
import { hasWeekCard, weekCardOf } from '../weekCard/cards';
import { BONUS_GIFTS, COMPASS, EGG_BONUS, GOLDEN_EGG, RUNE_MINE, SNATCHER, TALENT_BOX } from './activities';

interface Lottery {
  readonly kind: number;
  readonly act: number;
  /** The attributes for the number of free draws today and for the time of the next one. */
  readonly freeDraws: number;
  readonly nextFree: number;
  readonly logType?: number;
}

const LOTTERIES: readonly Lottery[] = [
  { kind: 10, act: RUNE_MINE, freeDraws: Attr.freeDraws10, nextFree: Attr.nextFreeDraw10, logType: DrawLog.runeMine },
  { kind: 13, act: SNATCHER, freeDraws: Attr.freeDraws13, nextFree: Attr.nextFreeDraw13 },
  { kind: 14, act: TALENT_BOX, freeDraws: Attr.freeDraws14, nextFree: Attr.nextFreeDraw14, logType: DrawLog.talentBox },
  { kind: 15, act: GOLDEN_EGG, freeDraws: Attr.freeDraws15, nextFree: Attr.nextFreeDraw15, logType: DrawLog.goldenEgg },
  { kind: 16, act: COMPASS, freeDraws: Attr.freeDraws16, nextFree: Attr.nextFreeDraw16 },
];
/** The time between two free draws. */
const FREE_PAUSE_S = 10 * MINUTE_S;

const BONUS_CARDS = [WeekCard.eudemon, WeekCard.silver];
/** The index of the extra that marks the claimed gifts with its bits. The extra before it marks the active cards. */
const CLAIMED = 2;

/** What the draws of all activities cost. */
const TOKENS = [
  Item.runePick,
  Item.luckyClaw,
  Item.talentKey,
  Item.compassNeedle,
  Item.callingStone,
  Item.wishingStar,
  Item.goldenMallet,
  Item.luckyKey,
  Item.wardrobeTicket,
  Item.puzzleBrush,
  Item.raffleTicket,
  Item.luckyChip,
  Item.grandChip,
  Item.flopCoin,
  Item.firecracker,
];

/** The lotteries with free draws, and the golden egg's gifts for the owners of week cards. */
export const rules = (): Feature => ({
  newPlayer: renewFreeDraws,
  newDay: renewFreeDraws,
  // He has used the free draws of the others.
  upToDate(actor) {
    for (const { act, freeDraws } of LOTTERIES) if (act !== GOLDEN_EGG && act !== COMPASS) setAttribute(actor, freeDraws, 0);
  },
  longTimePlayer: (actor) =>
    give(
      actor,
      TOKENS.map((itemType) => ({ itemType, amount: 12 })),
    ),
  answers: [
    ...LOTTERIES.map((lottery) => answerCase(CreatePickCard, 'kind', lottery.kind, (session, request) => draw(session, lottery, request))),
    answerOperation(EGG_BONUS, (session, run, { param1: card }) => claimBonus(session, run, card - 1)),
  ],
  adds: [
    ...LOTTERIES.flatMap(({ kind, logType }) => (logType ? seedLog(logType, kind) : [])),
    actHooks.add(EGG_BONUS, {
      extras: (actor, { state }) => [0, activeCards(actor), state.extras[CLAIMED], 0],
      leftovers: (actor, run) =>
        BONUS_CARDS.flatMap((card, index) => (hasWeekCard(actor, card) ? () => claimBonus(actor, run, index) : [])),
    }),
    leftovers.add(giftsOfEndingCards),
    attributeChanged.on((actor, id) => {
      if (BONUS_CARDS.some((card) => WEEK_CARD_ATTRIBUTES[card]?.end === id)) tellAct(actor, EGG_BONUS);
    }),
  ],
});

function renewFreeDraws(actor: Actor): void {
  for (const { kind, freeDraws, nextFree } of LOTTERIES) {
    setAttribute(actor, freeDraws, actor.server.tables.row<s_lottery_item>('s_lottery', { sk_id: kind })?.sk_free_num ?? 0);
    clearAttributes(actor, nextFree);
  }
}

function draw(actor: Actor, lottery: Lottery, request: DrawRequest): void {
  const { kind, act, logType } = lottery;
  running(actor, act);
  const times = request.free && !request.ten ? takeFreeDraw(actor, lottery) : payForDraw(actor, request);
  const chances = chancesOf(actor, kind);
  const drawn = drawGoods(actor, chances, times);
  deliverDraw(actor, kind, drawn, SHOWN_BY_PAGE);
  if (logType) logRarest(actor, logType, chances, drawn);
}

function takeFreeDraw(actor: Actor, { freeDraws, nextFree }: Lottery): number {
  const { player, now } = actor;
  refuseUnless(attributeOf(player, freeDraws) > 0 && now >= attributeOf(player, nextFree), 'no free draw');
  addToAttribute(actor, freeDraws, -1);
  setAttribute(actor, nextFree, now + FREE_PAUSE_S);
  return 1;
}

const activeCards = (actor: Actor): number => BONUS_CARDS.reduce((bits, card, bit) => bits + (Number(hasWeekCard(actor, card)) << bit), 0);

/** The gift of a card can be claimed as long as the card is active. */
function giftsOfEndingCards(actor: Actor): Leftover[] {
  const run = runOf(actor, EGG_BONUS);
  const ending = BONUS_CARDS.filter((card) => weekCardOf(actor, card).nEndTime === actor.now + 1);
  return run && ending.length
    ? [{ title: run.activity.title, claims: ending.map((card) => () => claimBonus(actor, run, BONUS_CARDS.indexOf(card))) }]
    : [];
}

function claimBonus(actor: Actor, run: Run, index: number): void {
  refuseUnless(index in BONUS_CARDS && hasWeekCard(actor, BONUS_CARDS[index]), 'no such week card is active');
  refuseUnless(!hasExtraBit(run, CLAIMED, index), 'the gift was claimed');
  setExtraBit(run, CLAIMED, index);
  give(actor, packageOf(actor.server, BONUS_GIFTS[index]), POPUP);
}
