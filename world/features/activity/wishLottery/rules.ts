import { type s_wish_lottery_award_item, WISH_LOTTERY_GROUP_TYPE } from '#game/data/tables/s_wish_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { dayNumber } from '#world/game/calendar';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { type Good, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { drawGoods } from '../../hero/recruit/draws';
import { isNeedless } from '../../shop/goods/needless';
import { SHOWN_BY_PAGE } from '../draws/drawing';
import { chancesFrom } from '../draws/odds';
import { actHooks, payLine, running } from '../frame/server';
import { DAYS, PACKS, WISH_LOTTERY } from './activities';
import { CONSOLATIONS } from './content';

/** The chance of a main prize for each tier of draws. After the last tier it is certain. */
const TIER_CHANCES = [0.005, 0.01, 0.02];

const wishing = playerPart('activity/wishLottery', () => ({ wishId: 0, draws: 0, freeToday: 0 }));

/** The wish lottery and its packs. Every request is answered with the player's record, also a refused one. */
export const rules = (): Feature => ({
  atLogin: tell,
  newDay(actor) {
    wishing.of(actor.player).freeToday = 0;
    tell(actor);
  },
  answers: [
    answer(wire.CreateUserChoiceWishAwardReq, (session, { idAward }) => wish(session, idAward), tell),
    answer(wire.CreateUserWishLotteryReq, (session, { ten }) => draw(session, ten ? 10 : 1), tell),
  ],
  adds: [
    // The wish and its draws stay for the next edition, since players have paid for them.
    actHooks.add(WISH_LOTTERY, {
      params: ({ server }, { edition }) => ({ 1: Math.ceil(dayNumber(server.openedAt, edition.start) / DAYS) }),
    }),
    actHooks.add(
      PACKS.map(({ id }) => id),
      { bought: (actor, run) => payLine(actor, run, run.state.progress++) },
    ),
  ],
});

const allWishes = ({ server }: Actor) => server.tables.rows<s_wish_lottery_award_item>('s_wish_lottery_award');
/** The wishes that the player can name: those that are of use to him. */
const offeredTo = (actor: Actor) => allWishes(actor).filter(({ sk_item_type }) => !isNeedless(actor, sk_item_type));
/** The wish that the player has named. It lapses if he gets the skin elsewhere. */
const wishOf = (actor: Actor) => offeredTo(actor).find(({ sk_id }) => sk_id === wishing.of(actor.player).wishId);
const freeDrawsOf = ({ server, player }: Actor): number =>
  server.tables.setting('WISH_LOTTERY_DAILY_FREE_NUM') - wishing.of(player).freeToday;

function tell(actor: Actor): void {
  const mIdRandAward = offeredTo(actor).map(({ sk_id }) => sk_id);
  actor.send(wire.ParseWishLotteryInfo, {
    mLotteryNum: wishing.of(actor.player).draws,
    mLeftFreeLotteryNum: freeDrawsOf(actor),
    mIdWishAward: wishOf(actor)?.sk_id,
    mIdRandAward,
  });
}

function wish(actor: Actor, wishId: number): void {
  running(actor, WISH_LOTTERY);
  refuseUnless(
    offeredTo(actor).some(({ sk_id }) => sk_id === wishId),
    `no wish ${wishId}`,
  );
  wishing.of(actor.player).wishId = wishId;
  tell(actor);
}

function draw(actor: Actor, times: number): void {
  running(actor, WISH_LOTTERY);
  const own = wishing.of(actor.player);
  refuseUnless(wishOf(actor), 'no wish');
  if (times === 1 && freeDrawsOf(actor) > 0) own.freeToday++;
  else take(actor, [{ itemType: Item.wishingStar, amount: times }]);
  const goods = Array.from({ length: times }, () => drawOnce(actor));
  const results = goods.map(({ itemType, amount }) => ({ itemType, itemNum: amount }));
  give(actor, goods, SHOWN_BY_PAGE);
  tell(actor);
  actor.send(wire.WishLotteryResultList, results);
}

/** Makes one draw. If a request has further draws after a fulfilled wish, they already count for the next wish. */
function drawOnce(actor: Actor): Good {
  const own = wishing.of(actor.player);
  const wished = wishOf(actor);
  own.draws++;
  if (!wished || !comesTrue(actor, wished, own.draws)) return drawGoods(actor, chancesFrom(CONSOLATIONS), 1)[0];
  own.wishId = own.draws = 0;
  return { itemType: wished.sk_item_type, amount: wished.sk_item_num };
}

function comesTrue(actor: Actor, { sk_group }: s_wish_lottery_award_item, draws: number): boolean {
  const { arr: tiers, normal_award_base_num } = ZX_GLOBAL.WISH_LOTTERY_DATA;
  if (sk_group !== WISH_LOTTERY_GROUP_TYPE.main) return draws >= normal_award_base_num;
  return diceOf(actor, 'wish lottery').throw() < (TIER_CHANCES[tiers.findIndex(({ num }) => num > draws)] ?? 1);
}
