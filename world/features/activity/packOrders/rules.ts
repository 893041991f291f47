/*
 * Decides when the surprise and artifact orders are offered and what a purchase of each pack order
 * does. Offers start at login or after a boss is beaten. The surprise and artifact orders pay out
 * their line at once, the PK order only counts purchases so that lines can be claimed, and the
 * weekend order gives a package found through its table.
 */
import type { s_weekend_order_item } from '#game/data/tables/s_weekend_order';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { UserRecord } from '#wire/UserRecord';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import type { Deed } from '#world/game/deeds';
import { deedDone } from '#world/game/deeds';
import type { Feature } from '#world/game/Feature';
import { attributeOf, give, packageOf } from '#world/game/goods';
import { MIST_LEVEL } from '../../pve/mist/content';
import type { Pack } from '../frame/records';
import { actHooks, boughtOf, POPUP, type Run, setOff, setUserRecord, wasSetOff } from '../frame/server';
import { offerAnew, paysNextLine, sellsInOrder } from '../packs/selling';
import { AFTER_THE_CALENDAR, isBack } from '../packs/uninvited';
import { weekendParams } from '../singlePacks/rules';
import { SURPRISE_ORDER } from './activities';

/**
 * Players get the surprise order once, when they beat the boss of this map. Those who passed the map in another way get it at a later
 * login.
 */
const SURPRISE_MAP = FIRST_MAP + 24;

/** Orders that are simple packs. */
export const rules = (): Feature => ({
  order: AFTER_THE_CALENDAR,
  afterLogin(session) {
    offerAnew(session, Act.artifactOrder, MIST_LEVEL);
    // offerAnew only refuses while the offer is open, so wasSetOff is needed to keep this order
    // from coming a second time.
    if (isBack(session) && highestMap(session) >= SURPRISE_MAP && !wasSetOff(session, SURPRISE_ORDER)) offerAnew(session, SURPRISE_ORDER);
  },
  adds: [
    actHooks.add([SURPRISE_ORDER, Act.artifactOrder], paysNextLine),
    actHooks.add(Act.pkOrder, sellsInOrder),
    actHooks.add(Act.weekendOrder, { bought: deliverWeekendGoods, params: weekendParams }),
    deedDone.on(offerSurprise),
  ],
});

const highestMap = ({ player }: Actor): number => attributeOf(player, Attr.highestMap);

function offerSurprise(actor: Actor, deed: Deed): void {
  // Equality limits this to the moment when the highest map is exactly this one. Players already
  // beyond it are covered by the check with >= at login.
  if (deed === 'bossBeaten' && highestMap(actor) === SURPRISE_MAP && !wasSetOff(actor, SURPRISE_ORDER)) setOff(actor, SURPRISE_ORDER);
}

function deliverWeekendGoods(actor: Actor, run: Run, pack: Pack): void {
  // The pack id finds the row because content.ts writes the same id to sk_goodstype.
  const row = actor.server.tables.row<s_weekend_order_item>('s_weekend_order', { sk_goodstype: pack.id });
  if (!row) return;
  give(actor, packageOf(actor.server, row.sk_gift), POPUP);
  // Stores the total bought in this run, not an increment, so writing it again does no harm.
  setUserRecord(actor, UserRecord.weekendOrder, { [row.sk_goodstype_id]: boughtOf(run, pack) });
}
