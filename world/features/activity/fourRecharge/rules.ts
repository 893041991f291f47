import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { type Payment, paid } from '../../shop/pay/orders';
import { runOf, tellAct } from '../frame/server';
import { offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';
import { FOUR_FOLD, MULTIPLE } from './activities';

/** The extra that says so. */
const TAKEN = 0;

/** A player who has paid before finds it at a login. It multiplies one package; that package's own bonus comes on top. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    if (attributeOf(session.player, Attr.rechargeTotal)) offerAnew(session, FOUR_FOLD);
  },
  adds: [paid.on(multiply)],
});

function multiply(actor: Actor, { packageId, worth }: Payment): void {
  const run = runOf(actor, FOUR_FOLD);
  if (!run || run.state.extras[TAKEN] || !ZX_GLOBAL.FOUR_RECHARGE_LEV.includes(packageId)) return;
  run.state.extras[TAKEN] = 1;
  give(actor, [{ itemType: Attr.diamonds, amount: (MULTIPLE - 1) * worth }]);
  tellAct(actor, FOUR_FOLD);
}
