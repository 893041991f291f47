import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { type Payment, paid } from '../../shop/pay/orders';
import { runOf, tellAct } from '../frame/server';
import { offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';
import { MULTIPLE } from './activities';

/** The index of the extra that is 1 once a package was multiplied. */
const TAKEN = 0;

/**
 * Offered after a login to players who have paid before. It multiplies the diamonds of one package. The package's own bonus is added to
 * that.
 */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    if (attributeOf(session.player, Attr.rechargeTotal)) offerAnew(session, Act.fourFoldRecharge);
  },
  adds: [paid.on(multiply)],
});

function multiply(actor: Actor, { packageId, worth }: Payment): void {
  const run = runOf(actor, Act.fourFoldRecharge);
  if (!run || run.state.extras[TAKEN] || !ZX_GLOBAL.FOUR_RECHARGE_LEV.includes(packageId)) return;
  run.state.extras[TAKEN] = 1;
  give(actor, [{ itemType: Item.diamonds, amount: (MULTIPLE - 1) * worth }], GainGroup.itemUse);
  tellAct(actor, Act.fourFoldRecharge);
}
