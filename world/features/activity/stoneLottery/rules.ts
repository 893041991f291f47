import type { s_lottery_stone_gift_item } from '#game/data/tables/s_lottery_stone_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ALTAR_SHOP } from '#game/ui/activity/stoneLottery/altarShop';
import { Lottery_STONE_STATES } from '#game/ui/activity/stoneLottery/NewLotteryMgr';
import { StoneSlot } from '#game/ui/activity/stoneLottery/stones';
import { Act } from '#wire/Act';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { give, packageOf, take } from '#world/game/goods';
import { actHooks, POPUP, running, setUserRecord, userRecordOf } from '../frame/server';
import { actShop } from '../shops/actShop';
import { shelf } from '../shops/wares';

/** The chance in percent that a spin stops on the player's stone. A free one has only that of the wheel, which shows six stones. */
const HIT_PERCENT = { paid: 40, free: 16 };
const CONSOLATION = [{ itemType: Item.gold, amount: 5000 }];
const KINDS = [1, 2, 3, 4, 5, 6];

const recordOf = (actor: Actor) => userRecordOf(actor, UserRecord.stoneLottery);
const change = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.stoneLottery, slots);

/**
 * The stone wheel. If a spin stops on the player's stone, the stone gains stars. If it stops on another one, the stone loses stars after a
 * free spin and keeps them after a paid one.
 */
export const rules = (): Feature => ({
  answers: [
    answer(wire.LotteryStoneLotteryReq, spin, (session) =>
      session.send(wire.parseStoneLotteryInfo, { u8StoneType: 0, u8Star: 0, u8LotteryStates: 0, u8ChangeStar: 0 }),
    ),
    answerOk(wire.LotteryStoneRecvAwardReq, wire.OnLotteryStoneRecvAwardRet, cashInStone),
    answerOk(wire.ActBuyStoneLotteryCost, wire.OnActBuyStoneLotteryCostRet, sellBundle),
  ],
  adds: [
    actHooks.add(Act.stoneLottery, {
      newDay: (actor) => change(actor, { [StoneSlot.bundles]: 0 }),
      leftovers(actor) {
        const star = recordOf(actor)[StoneSlot.stars];
        return star ? [() => cashInStone(actor, { star, choice: 0 })] : [];
      },
    }),
    actShop(Act.stoneLottery, {
      type: ALTAR_SHOP.shopType,
      wares: shelf(ALTAR_SHOP.itemType, [Item.heroChest, 1], [Item.royalSummons, 5], [Item.wheelToken, 10], [Item.recruitmentScroll, 1]),
    }),
  ],
});

function spin(actor: Actor, { free }: { free: number }): void {
  running(actor, Act.stoneLottery);
  const { [StoneSlot.kind]: kind, [StoneSlot.stars]: stars, [StoneSlot.spins]: spins } = recordOf(actor);
  refuseUnless(stars < ZX_GLOBAL.STONE_LOTTERY_MAX_STAR && (kind || !free), 'this stone cannot be spun so');
  if (!free) take(actor, [{ itemType: Item.wheelToken, amount: ZX_GLOBAL.GetLotteryStoneStarToItemNum(stars) }]);
  const dice = diceOf(actor, 'stone wheel');
  const isSure = (spins + 1) % ZX_GLOBAL.STONE_LOTTERY_LEV_UP_COST_TIMES === 0;
  const isHit = kind > 0 && (isSure || dice.hits(free ? HIT_PERCENT.free : HIT_PERCENT.paid));
  const u8StoneType = isHit ? kind : dice.pick(KINDS.filter((other) => other !== kind));
  const u8Star = dice.pick([1, 1, 1, 1, 2, 2, 3]);
  const missed = free ? Math.max(0, stars - u8Star) : stars;
  const after = isHit || !kind ? Math.min(stars + u8Star, ZX_GLOBAL.STONE_LOTTERY_MAX_STAR) : missed;
  change(actor, { [StoneSlot.kind]: after && (kind || u8StoneType), [StoneSlot.stars]: after, [StoneSlot.spins]: spins + 1 });
  if (!after) give(actor, CONSOLATION, GainGroup.stoneLottery);
  actor.send(wire.parseStoneLotteryInfo, {
    u8StoneType,
    u8Star,
    u8LotteryStates: outcomeOf(stars, after),
    u8ChangeStar: Math.abs(after - stars),
  });
}

function outcomeOf(before: number, after: number): Lottery_STONE_STATES {
  if (!before) return Lottery_STONE_STATES.eLSSS_ACTIVE;
  if (!after) return Lottery_STONE_STATES.eLSSS_MINIMUM;
  if (after === before) return Lottery_STONE_STATES.eLSSS_REMAIN;
  return after > before ? Lottery_STONE_STATES.eLSSS_UP : Lottery_STONE_STATES.eLSSS_DOWN;
}

function cashInStone(actor: Actor, { star, choice }: { star: number; choice: number }): void {
  running(actor, Act.stoneLottery);
  const { [StoneSlot.kind]: kind, [StoneSlot.stars]: stars, [StoneSlot.bestStars]: best } = recordOf(actor);
  const reward = actor.server.tables.row<s_lottery_stone_gift_item>('s_lottery_stone_gift', { sk_type: kind, sk_star: star });
  refuseUnless(reward && star <= stars && (!choice || reward.sk_replace_item), 'no such reward');
  const goods = choice ? [{ itemType: reward.sk_replace_item, amount: reward.sk_replace_num }] : packageOf(actor.server, reward.sk_gift);
  const digit = 10 ** (kind - 1);
  const gained = Math.max(0, stars - (Math.floor(best / digit) % 10));
  change(actor, { [StoneSlot.kind]: 0, [StoneSlot.stars]: 0, [StoneSlot.bestStars]: best + gained * digit });
  give(actor, [...goods, { itemType: ALTAR_SHOP.itemType, amount: ZX_GLOBAL.STONE_STAR_INTEGRAL[star] }], POPUP);
}

function sellBundle(actor: Actor): void {
  running(actor, Act.stoneLottery);
  const bundles = recordOf(actor)[StoneSlot.bundles];
  take(actor, [{ itemType: Item.diamonds, amount: ZX_GLOBAL.STONE_LOTTERY_GET_STONE_PRICE }]);
  change(actor, { [StoneSlot.bundles]: bundles + 1 });
  give(actor, [{ itemType: Item.wheelToken, amount: ZX_GLOBAL.BuyLotteryStoneStarToItemNum(bundles) }], POPUP);
}
