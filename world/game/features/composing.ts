import { GainGroup } from '#wire/GainGroup';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { answer, type Feature } from '../Feature';
import { amountOf, give, take } from '../goods';
import type { Session } from '../Session';

/** Makes something whole of its pieces. */
export const composing: Feature = { answers: [answer(wire.CreateItemComposeReq, compose)] };

const MOST_AT_ONCE = 20;

function compose(session: Session, { idCompose, count }: RecordOf<(typeof wire.CreateItemComposeReq)['body']>): void {
  const recipe = session.server.tables.rows('s_item_compose').find(({ sk_id }) => sk_id === idCompose);
  const needed = (recipe?.sk_item_num ?? 0) * count;
  const isPossible = needed > 0 && count <= MOST_AT_ONCE && amountOf(session.player, recipe?.sk_item_type ?? 0) >= needed;
  if (recipe && isPossible) {
    take(session, [{ itemType: recipe.sk_item_type, amount: needed }]);
    give(session, [{ itemType: idCompose, amount: count }], GainGroup.itemCompose);
  }
  session.send(wire.OnItemComposeRet, { ok: isPossible ? 1 : 0 });
}
