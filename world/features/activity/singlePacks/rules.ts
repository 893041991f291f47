import { Act } from '#wire/Act';
import { SpareAct } from '#wire/SpareAct';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { paid } from '../../shop/pay/orders';
import { actHooks, giveLine, lineOf, runOf, sendSeries } from '../frame/server';
import { sellsInOrder } from '../packs/selling';
import { DIRECT_PURCHASE, OPENING_PACK, WEEKEND_BONUSES, WEEKEND_PACKAGE, weeklyPackages } from './activities';

/** Activities that sell single packages. */
export const rules = (): Feature => ({
  adds: [
    actHooks.add([DIRECT_PURCHASE, OPENING_PACK], sellsInOrder),
    ...weeklyPackages.map(({ id, packageId, gift }) => actHooks.add(id, { extras: () => [packageId, gift, 0, 0] })),
    paid.on((actor, { packageId }) => packageId === WEEKEND_PACKAGE && payWeekendBonus(actor)),
  ],
});

const bonusesLeft = (actor: Actor): number => WEEKEND_BONUSES - (runOf(actor, SpareAct.weekendPackage)?.state.progress ?? WEEKEND_BONUSES);

/** The parameters of the weekend order, from which the client reads the bonus. */
export const weekendParams = (actor: Actor) => ({ 2: WEEKEND_PACKAGE, 3: bonusesLeft(actor) });

function payWeekendBonus(actor: Actor): void {
  const run = runOf(actor, SpareAct.weekendPackage);
  if (!run || !bonusesLeft(actor)) return;
  run.state.progress++;
  giveLine(actor, run.activity, lineOf(run, 0));
  sendSeries(actor, Act.weekendOrder);
}
