/** The rows and pictures that are made from the records of all activities. */
import type { s_activity_config_item } from '#game/data/tables/s_activity_config';
import type { s_activity_part_entrance_item } from '#game/data/tables/s_activity_part_entrance';
import type { s_activity_push_item } from '#game/data/tables/s_activity_push';
import type { s_en_activity_part_entrance_item } from '#game/data/tables/s_en_activity_part_entrance';
import { Condition } from '#game/flag/Condition';
import { Func } from '#wire/Func';
import { caption } from '#world/content/art/scenery';
import type { GameFunction } from '#world/content/FeatureContent';
import { medal, Sketch, table } from '#world/content/kit';
import type { Documents } from '#world/content/tables/table';
import { DIAMONDS_A_UNIT, paidPackages } from '../../shop/pay/packages';
import { type Activity, type Entrance, type Look, packsOf } from './calendar/Activity';
import { allActivities, allEntrances } from './calendar/found';
import { Hub, isSideGroup, levelOfGroup } from './calendar/groups';

/** The bit of `sk_entrance_type` that puts a button into the city's list. */
const IN_THE_CITY = 2;
/** Function ids above this number lead to an activity. */
const FIRST_ACT_FUNCTION = 100_000_000;

/**
 * Adds the key column that `numbered` fills in.
 */
type Numbered<Row> = Row & { sk_id: number };
/**
 * What a button opens: an activity, a function or a group. The fields that are left out become 0
 * in the rows.
 */
type Button = Entrance & { readonly act?: number; readonly func?: number; readonly group?: number };

/**
 * The order here is the order of the rows, and `numbered` derives `sk_id` from it, so a tab put in
 * the middle shifts the ids after it.
 */
const sideTabs: readonly (Button & { group: number })[] = [
  { group: Hub.dailyDeals, name: 'Deals', look: ['gold', 'price-tag'] },
  { group: Hub.orders, name: 'Rewards', look: ['ember', 'scroll-unfurled'] },
  { group: Hub.funds, name: 'Funds', look: ['forest', 'piggy-bank'] },
  { group: Hub.goals, name: 'Goals', look: ['noon', 'archery-target'] },
  { group: Hub.cyclicTotals, name: 'Total', look: ['sea', 'gems'] },
  { group: Hub.cyclicDaily, name: 'Daily', look: ['desert', 'sunrise'] },
];

/**
 * A missing order counts as 0. Equal orders keep their sequence, because the sort is stable.
 */
const byOrder = (a: { order?: number }, b: { order?: number }) => (a.order ?? 0) - (b.order ?? 0);

/**
 * With equal orders, the separate entrances come before those of activities. The id is written
 * after the spread, so it wins over an `act` in the record.
 */
const cityButtons: readonly Button[] = [
  ...allEntrances,
  ...allActivities.flatMap(({ id, entrance }) => (entrance ? { ...entrance, act: id } : [])),
].sort(byOrder);

/**
 * A string is a picture key already. A pair is turned into one: `['gold', 'price-tag']` gives
 * `medal_gold_price_tag_png`.
 */
const keyOfLook = (look: Look): string => (typeof look === 'string' ? look : `medal_${look[0]}_${look[1].replaceAll('-', '_')}_png`);

/**
 * Both the drawn picture and the row's icon get their key here, so the two cannot drift apart.
 * Activity 2562 gives `entrance_2562_png`, and group 3 gives `entrance_group3_png`.
 */
const keyOfButton = ({ look, act, func, group }: Button): string =>
  typeof look === 'string' ? look : `entrance_${act ?? func ?? `group${group}`}_png`;

/** The pictures of the buttons: medals with a name below. */
export function buttonPictures(): Record<string, Sketch> {
  // Buttons whose look is a string use a picture that exists under that key, so none is drawn for
  // them.
  const drawn = [...cityButtons, ...sideTabs].flatMap((button) => {
    if (typeof button.look === 'string') return [];
    const words = caption(button.name);
    // The medal is 74 wide, so 13 pixels on either side centre it in 100. A caption of 60 pixels
    // starts at 50 - 30 = 20.
    const picture = new Sketch(100, 100).place(medal(...button.look, 74), 13, 0).place(words, 50 - words.width / 2, 73);
    return [[keyOfButton(button), picture] as const];
  });
  return Object.fromEntries(drawn);
}

export function activityTables(): Documents[] {
  // The tab is spread last, so its own `name` replaces the activity's title. Activities without a
  // tab drop out.
  const tabs = allActivities.flatMap(({ id, title, tab }) => (tab ? { id, name: title, ...tab } : [])).sort(byOrder);
  // Called once with false and once with true, so a tab lands in exactly one of the two config
  // tables.
  const tabRows = (isSide: boolean) =>
    tabs
      .filter(({ group }) => isSideGroup(group) === isSide)
      .map(({ id, group, look, name, getway = 0, shopType = 0 }) => ({
        sk_actID: id,
        sk_actwnd: group,
        sk_icon: keyOfLook(look),
        sk_extra: name,
        sk_getway: getway,
        sk_shoptype: shopType,
      }));
  // Must stay the last row: the test of the folding list keeps only that one and finds the fold at
  // the end.
  const fold = { sk_entrance_type: IN_THE_CITY, sk_get_way: Func.cityActivityFold };
  return [
    table<s_activity_config_item>('s_activity_config', ['sk_actID'], tabRows(false)),
    table<s_activity_config_item>('s_en_activity_config', ['sk_actID'], tabRows(true)),
    table<Numbered<s_activity_part_entrance_item>>('s_activity_part_entrance', ['sk_id'], numbered([...cityButtons.map(cityRow), fold])),
    table<Numbered<s_en_activity_part_entrance_item>>('s_en_activity_part_entrance', ['sk_id'], numbered(sideTabs.map(buttonRow))),
    table<s_activity_push_item>('s_activity_push', ['sk_order'], allActivities.flatMap(pushRow)),
    paidPackages(Object.fromEntries(allActivities.flatMap(packRows))),
  ];
}

/**
 * The functions of the activities that the client knows by itself. The server does not announce these. They open with the function that has
 * the same id.
 */
export const functionsOfLocalActs = (): Record<number, GameFunction> =>
  Object.fromEntries(
    allActivities.flatMap(({ id, title, schedule, tab, level = levelOfGroup(tab?.group) }) =>
      schedule || !level ? [] : [[id, { name: title, desc: title, icon: typeof tab?.look === 'object' ? tab.look[1] : 'present', level }]],
    ),
  );

/**
 * Numbers rows from 1 by position.
 */
const numbered = <Row extends object>(rows: readonly Row[]) => rows.map((row, i) => ({ sk_id: i + 1, ...row }));

/**
 * Group 0 is written as 1, since 0 means no group. A reader of the column has to subtract one
 * again.
 */
const buttonRow = (button: Button) => ({
  sk_act_id: button.act ?? 0,
  sk_get_way: button.func ?? 0,
  sk_act_wnd: button.group === undefined ? 0 : button.group + 1,
  sk_entrance_icon: keyOfButton(button),
});

/**
 * The row of a side tab with three more columns. The two flags are 1 or 0, whatever `time` and
 * `tip` hold.
 */
const cityRow = (button: Button) => ({
  ...buttonRow(button),
  sk_entrance_type: IN_THE_CITY,
  sk_need_show_time: Number(!!button.time),
  sk_need_show_tip: Number(!!button.tip),
});

/**
 * Gives one row or none, for `flatMap`. Activity 2562 gets the function id 100,002,562, from which
 * the activity can be told again by subtraction.
 */
function pushRow({ id, push }: Activity): Partial<s_activity_push_item>[] {
  if (!push) return [];
  const { order, picture, level, from = 0 } = push;
  const condition = { sk_preview_type: Condition.teamLevel, sk_preview_param: level };
  return [{ sk_order: order, sk_actid: id, sk_image: picture, sk_opentime: from, sk_getway: FIRST_ACT_FUNCTION + id, ...condition }];
}

/**
 * Pairs of id and package for `Object.fromEntries`, where a repeated id would silently replace the
 * earlier package. The default for `diamonds` uses `price`, so `price` must be destructured before
 * it.
 */
const packRows = (activity: Activity) =>
  packsOf(activity).map(
    ({ id, price, diamonds = price * DIAMONDS_A_UNIT, name = activity.title }) => [id, { name, price, diamonds }] as const,
  );
