import type { s_act_getway_detail_item } from '#game/data/tables/s_act_getway_detail';
import { type FeatureContent, table } from '#world/content/kit';
import { packsOf } from '../../activity/frame/calendar/Activity';
import { functionOfAct } from '../../activity/frame/records';
import { linePacks } from '../../activity/packs/activities';

/** The packs that "Where to get it" can offer. It offers one for an item that names it in `fromActs`. */
const offers = linePacks.flatMap((activity, n) => {
  // Only the first activity of a page has the tab.
  const page = linePacks.slice(0, n + 1).findLast(({ tab }) => tab) ?? activity;
  return packsOf(activity).map((pack) => ({
    sk_id: activity.id,
    sk_act_name: activity.title,
    sk_goway: functionOfAct(page.id),
    sk_act_rmb_lev: pack.id,
  }));
});

export const content: FeatureContent = {
  tables: [table<s_act_getway_detail_item & { sk_id: number }>('s_act_getway_detail', ['sk_id'], offers)],
  homes: { 'pack on offer': ['s_act_getway_detail', 'sk_id'] },
  references: { 's_item_getway.sk_actgetway': 'pack on offer' },
};
