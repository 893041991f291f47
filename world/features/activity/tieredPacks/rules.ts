import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { dateOf } from '#world/game/calendar';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { actHooks, answerOperation, indexOfLine, lineOf, payLine, type Run } from '../frame/server';
import { countsPurchases, offerAnew, sellsInOrder } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';
import { cashPacks, DIAMOND_TIERS, MONEY_TIERS } from './activities';
import { TIERS_LEVEL } from './content';

const BUY = 1;

/** Packs in tiers. When those for money have ended, they are offered again at the next login. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  // Marks the packs as already seen today.
  longTimePlayer({ player, now }) {
    player.userData[UserData.dailyRechargeOpenedDay] = dateOf(now).day;
  },
  afterLogin: (session) => offerAnew(session, MONEY_TIERS, TIERS_LEVEL),
  answers: [
    answerOperation(DIAMOND_TIERS, (session, run, { param1, param2: lineId }) => {
      refuseUnless(param1 === BUY, `no operation ${param1}`);
      buyTier(session, run, indexOfLine(lineId));
    }),
  ],
  adds: [actHooks.add(MONEY_TIERS, sellsInOrder), actHooks.add([DIAMOND_TIERS, ...cashPacks.map(({ id }) => id)], countsPurchases)],
});

function buyTier(actor: Actor, run: Run, index: number): void {
  refuseUnless(index === run.state.claimed.length, `tier ${index + 1} is not the next one`);
  take(actor, [{ itemType: Item.diamonds, amount: lineOf(run, index).params?.[2] ?? 0 }]);
  payLine(actor, run, index);
}
