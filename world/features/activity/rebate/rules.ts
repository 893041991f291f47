import { rebateFor } from '#game/ui/activity/rebate/rebateFor';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { actHooks, logSeeds, POPUP, type Run, writeLog } from '../frame/server';
import { countsMoney, offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';

const REBATE_LOG = 14;
const WELCOME_LOG = 15;
const FROM_LEVEL = 15;
/** The indexes of the rebate's extras. */
const [RECHARGED, VIP_LEVEL] = [1, 2];
/** The VIP levels of the residents in the logs. */
const VIP_LEVELS = [0, 5, 0, 0, 10, 0, 5, 0];

/** Two gifts that are given as soon as the player has recharged enough. After its end, each is offered again at the next login. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    for (const actId of [Act.welcomeGift, Act.rebate]) offerAnew(session, actId, FROM_LEVEL);
  },
  adds: [
    actHooks.add(Act.welcomeGift, { ...countsMoney, claimed: (actor) => writeLog(actor, WELCOME_LOG, Item.chestOfChoice, 1) }),
    actHooks.add(Act.rebate, { begins: recordVipLevel, recharged: countRebate }),
    logSeeds.add(WELCOME_LOG, () => VIP_LEVELS.map(() => [Item.chestOfChoice, 1])),
    logSeeds.add(REBATE_LOG, () => VIP_LEVELS.map((vip) => [Item.diamonds, rebateFor(vip)?.AwardEmoney ?? 0])),
  ],
});

/** Stores the VIP level at the start, so that the goal does not change when recharges raise the level. */
function recordVipLevel({ player }: Actor, { state }: Run): void {
  state.extras[VIP_LEVEL] = attributeOf(player, Attr.vipLevel);
}

function countRebate(actor: Actor, { state: { extras, recharged } }: Run): void {
  const tier = rebateFor(extras[VIP_LEVEL]);
  const before = extras[RECHARGED];
  extras[RECHARGED] = recharged;
  if (!tier || before >= tier.NeedEmoney || recharged < tier.NeedEmoney) return;
  give(actor, [{ itemType: Item.diamonds, amount: tier.AwardEmoney }], POPUP);
  writeLog(actor, REBATE_LOG, Attr.diamonds, tier.AwardEmoney);
}
