import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { type Ordered, offers } from '../../shop/pay/orders';
import { CENTS, DIAMONDS_A_UNIT } from '../../shop/pay/packages';
import { runOf, tellAct } from '../frame/server';
import { offerAnew } from '../packs/selling';
import { AFTER_THE_CALENDAR } from '../packs/uninvited';
import { MULTIPLE } from './activities';

/** The index of the extra that is 1 once a package was multiplied. */
const TAKEN = 0;

/** The start of the last edition in which a package was multiplied. */
const multiplied = playerPart('activity/fourRecharge', () => ({ start: 0 }));

/**
 * Offered after a login to players who have paid before. It multiplies the diamonds of one package. The package's own bonus is added to
 * that.
 */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    if (attributeOf(session.player, Attr.rechargeTotal)) offerAnew(session, Act.fourFoldRecharge);
  },
  // An order that was made in time is also multiplied if it is paid after the end.
  adds: ZX_GLOBAL.FOUR_RECHARGE_LEV.map((packageId) =>
    offers.add(packageId, { choice: (actor) => [startOfOffer(actor)], deliver: multiply }),
  ),
});

/** The start of the edition, if the player can still have a package multiplied; otherwise 0. */
function startOfOffer(actor: Actor): number {
  const run = runOf(actor, Act.fourFoldRecharge);
  return run && !run.state.extras[TAKEN] ? run.edition.start : 0;
}

function multiply(actor: Actor, { packageId, choice }: Ordered): void {
  const own = multiplied.of(actor.player);
  const start = choice[0] || startOfOffer(actor);
  if (start <= own.start) return;
  own.start = start;
  const { sk_rmb = 0 } = actor.server.tables.row<s_rmbpackage_lev_item>('s_rmbpackage_lev', { sk_lev_id: packageId }) ?? {};
  const worth = (sk_rmb / CENTS) * DIAMONDS_A_UNIT;
  give(actor, [{ itemType: Item.diamonds, amount: (MULTIPLE - 1) * worth }], GainGroup.itemUse);
  const run = runOf(actor, Act.fourFoldRecharge);
  if (run?.edition.start !== start) return;
  run.state.extras[TAKEN] = 1;
  tellAct(actor, Act.fourFoldRecharge);
}
