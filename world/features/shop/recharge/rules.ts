import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateDaysRechargeRecvAwardReq } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import { endOfOrders, payLine, running, runOf, setUserRecord, tellAct, userRecordOf } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { nextTimeOfDay } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { reachGoal, resetGoals } from '#world/game/goals';
import { attributeOf, give, inGroup, packageOf } from '#world/game/goods';
import { mailLeftovers } from '#world/game/leftovers';
import { type Offer, offers, paid } from '../pay/orders';
import { DIAMONDS_A_UNIT } from '../pay/packages';
import { giftOfDay, LEAST_OF_A_DAY, RECHARGE_DAYS } from './content';
import { DAILY_BUNDLE, DAILY_BUNDLE_PRICE, dailyPacks, ESSENCE_BUNDLE, essencePacks, packageIdOf, type SoldPack, soldPacks } from './packs';

/** The slots of the user record for recharge days. */
const [DAYS, PAID_TODAY, CLAIMED] = [1, 2, 3];

/** The recharge centre: its packs, their bundles, and the rewards for recharging on several days. */
export const rules = (): Feature => ({
  newPlayer: offerSmallGift,
  newDay(actor) {
    const isThrough = daysOf(actor)[CLAIMED] === 2 ** RECHARGE_DAYS - 1;
    setDays(actor, isThrough ? { [DAYS]: 0, [PAID_TODAY]: 0, [CLAIMED]: 0 } : { [PAID_TODAY]: 0 });
    resetGoals(actor, AchieveType.essenceDayReward);
    offerSmallGift(actor);
  },
  answers: [answer(CreateDaysRechargeRecvAwardReq, claimDay, (session) => setDays(session, {}))],
  adds: [
    ...soldPacks.map((pack) => offers.add(packageIdOf(pack), packOffer(pack))),
    // The daily packs that are left may be worth less than their bundle.
    offers.add(
      DAILY_BUNDLE,
      bundleOffer(dailyPacks, (actor) => worthLeft(actor, dailyPacks) > DAILY_BUNDLE_PRICE),
    ),
    offers.add(
      ESSENCE_BUNDLE,
      bundleOffer(essencePacks, (actor) => essencePacks.every((pack) => purchasesLeft(actor, pack) === pack.limit)),
    ),
    paid.on(countDay),
  ],
});

// ---- packs

function purchasesLeft(actor: Actor, { activity, limit }: SoldPack): number {
  const run = runOf(actor, activity);
  return run?.isRunning ? limit - run.state.progress : 0;
}

/** The price of all purchases that are left, in units of money. */
const worthLeft = (actor: Actor, packs: readonly SoldPack[]): number =>
  packs.reduce((sum, pack) => sum + pack.price * purchasesLeft(actor, pack), 0);

const packOffer = (pack: SoldPack): Offer => ({
  check(actor) {
    refuseUnless(purchasesLeft(actor, pack) > 0, `pack ${pack.activity} is bought out`);
    refuseUnless(attributeOf(actor.player, Attr.vipLevel) >= (pack.vip ?? 0), `pack ${pack.activity} needs VIP ${pack.vip}`);
  },
  until: (actor) => endOfOrders(actor, pack.activity),
  deliver: (actor) => deliverOne(actor, pack),
});

function deliverOne(actor: Actor, { activity }: SoldPack): void {
  const run = running(actor, activity);
  payLine(actor, run, run.state.progress++);
  tellAct(actor, activity);
}

/** Sells everything that is left of these packs, with the diamonds for each, in one popup. The bundle itself has no diamonds. */
const bundleOffer = (packs: readonly SoldPack[], isOpen: (actor: Actor) => boolean): Offer => ({
  check: (actor) => refuseUnless(isOpen(actor), 'too little is left for the bundle'),
  until: ({ now }) => nextTimeOfDay(now, 0),
  deliver: (actor) =>
    inGroup(actor, GainGroup.popup, () => {
      for (const pack of packs)
        for (let left = purchasesLeft(actor, pack); left > 0; left--) {
          give(actor, [{ itemType: Item.diamonds, amount: pack.price * DIAMONDS_A_UNIT }]);
          deliverOne(actor, pack);
        }
    }),
});

// ---- recharge days

const daysOf = (actor: Actor) => userRecordOf(actor, UserRecord.rechargeDays);
const setDays = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.rechargeDays, slots);

function offerSmallGift(actor: Actor): void {
  reachGoal(actor, AchieveType.essenceDayReward, 1);
}

function countDay(actor: Actor): void {
  const record = daysOf(actor);
  if (record[PAID_TODAY] || attributeOf(actor.player, Attr.rechargedToday) < 10 * LEAST_OF_A_DAY) return;
  if (record[DAYS] === RECHARGE_DAYS) endRound(actor);
  setDays(actor, { [DAYS]: record[DAYS] + 1, [PAID_TODAY]: 1 });
}

/** The first recharge after the last day begins a new round. What was not claimed in the old one comes by mail. */
function endRound(actor: Actor): void {
  const days = Array.from({ length: RECHARGE_DAYS }, (_, n) => n + 1);
  mailLeftovers(actor, (deputy) => [{ title: 'Recharge Days', claims: days.map((day) => () => claimDay(deputy, { days: day })) }]);
  setDays(actor, { [DAYS]: 0, [CLAIMED]: 0 });
}

function claimDay(actor: Actor, { days: day }: { days: number }): void {
  const record = daysOf(actor);
  const bit = 1 << (day - 1);
  refuseUnless(day >= 1 && day <= record[DAYS] && !(record[CLAIMED] & bit), `day ${day} is not to be claimed`);
  give(actor, packageOf(actor.server, giftOfDay(day)), GainGroup.itemCompose);
  setDays(actor, { [CLAIMED]: record[CLAIMED] | bit });
}
