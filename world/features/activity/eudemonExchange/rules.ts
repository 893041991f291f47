import { meetsConditions } from '#game/ui/activity/eudemonExchange/conditions';
import { Item } from '#wire/Item';
import { CreateEudemonExchangeRefresh, CreateEudemonExchangeReq } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, packageOf, take } from '#world/game/goods';
import { gradesOf, kindRowOf, materialsOf, overallGrade, removeEudemons } from '../../eudemon/store/eudemons';
import { actHooks, POPUP, type Run, running, tellAct } from '../frame/server';
import { EXCHANGE, REFRESH_PRICE, WANTED_GROUP } from './activities';
import type { ExchangeRow } from './content';

/** The index of the extra that holds the id of the current offer. */
const OFFER = 0;

const tell = (actor: Actor): void => tellAct(actor, EXCHANGE);

/** The eudemon exchange. After the last offer the first one comes again. */
export const rules = (): Feature => ({
  answers: [
    answer(CreateEudemonExchangeReq, (session, { idEudemons }) => handIn(session, idEudemons), tell),
    answer(CreateEudemonExchangeRefresh, refresh, tell),
  ],
  adds: [actHooks.add(EXCHANGE, { begins: nextOffer })],
});

const offersOf = ({ server }: Actor) => server.tables.rows<ExchangeRow>('s_eudemon_exchange');

function nextOffer(actor: Actor, { state }: Run): void {
  state.extras[OFFER] = (state.extras[OFFER] % offersOf(actor).length) + 1;
}

function refresh(actor: Actor): void {
  const run = running(actor, EXCHANGE);
  take(actor, [{ itemType: Item.diamonds, amount: REFRESH_PRICE }]);
  nextOffer(actor, run);
  tell(actor);
}

function handIn(actor: Actor, ids: readonly number[]): void {
  const run = running(actor, EXCHANGE);
  const offer = offersOf(actor).find(({ sk_id }) => sk_id === run.state.extras[OFFER]);
  const [eudemon] = materialsOf(actor, ids);
  const weights = gradesOf(actor.server.tables, eudemon);
  refuseUnless(
    offer && ids.length === 1 && kindRowOf(actor, eudemon.nType).sk_group === WANTED_GROUP,
    'not one eudemon of the wanted kind',
  );
  refuseUnless(meetsConditions({ ...eudemon, weights, totalWeight: overallGrade(weights) }, offer), 'it does not meet the conditions');
  removeEudemons(actor, ids);
  give(actor, packageOf(actor.server, offer.sk_gift), POPUP);
  nextOffer(actor, run);
  tell(actor);
}
