import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/Msgh5new';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

/** Combines pieces into a whole item. */
export const rules = (): Feature => ({
  answers: [answer(wire.CreateItemComposeReq, compose, (session) => session.send(wire.OnItemComposeRet, { ok: 0 }))],
});

const MOST_AT_ONCE = 20;

function compose(session: Session, { idCompose, count }: RequestOf<typeof wire.CreateItemComposeReq>): void {
  const recipe = session.server.tables.rows('s_item_compose').find(({ sk_id }) => sk_id === idCompose);
  refuseUnless(recipe?.sk_item_num && count > 0 && count <= MOST_AT_ONCE, `${count} of recipe ${idCompose}`);
  take(session, [{ itemType: recipe.sk_item_type, amount: recipe.sk_item_num * count }]);
  give(session, [{ itemType: idCompose, amount: count }], GainGroup.itemCompose);
  session.send(wire.OnItemComposeRet, { ok: 1 });
}
