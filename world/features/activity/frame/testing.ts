import { knownAct } from '#game/ui/activity/frame/registry';
import type { Gamer } from '#world/game/testing/Gamer';
import { allActivities } from './calendar/found';
import { Hub } from './calendar/groups';
import { own } from './calendar/state';

/** The groups that have their own button in the city. */
const CITY_BUTTONS: Readonly<Record<number, string | undefined>> = {
  [Hub.holiday]: 'btnFestivalAct',
  [Hub.festival]: 'btnFestivalAct0',
  [Hub.eudemonArena]: 'btnEudArena',
  [Hub.eudemonShop]: 'btnEudShop',
  [Hub.monthFunds]: 'btnMonthFund',
};

/** Makes the player forget whatever else he has earned today, so that the next mail of unclaimed rewards is only about these activities. */
export function leaveOnly({ record }: Gamer, ...actIds: number[]): void {
  const { told, states } = own.of(record);
  for (const id of Object.keys(states).map(Number)) {
    if (actIds.includes(id)) continue;
    delete told[id];
    delete states[id];
  }
  delete record.parts.deeds;
}

type Listed = { info: Readonly<Record<string, number>> };
const rowWith = (column: string, value: number) => (item: Listed) => item.info[column] === value;

/** Taps a button of the city's list: `tapEntrance(player, 'sk_get_way', Func.sevenDayGift)`. */
export async function tapEntrance(player: Gamer, column: 'sk_act_id' | 'sk_get_way' | 'sk_act_wnd', value: number): Promise<void> {
  await openCity(player);
  await player.tap('WndMapEntrance', 'act_btn_list', rowWith(column, value), 'icon');
}

/** Goes from a main screen to an activity: by its own entrance if it has one, or else by the entrance of its group and its tab. */
export async function openActivity(player: Gamer, actId: number): Promise<void> {
  const { tab, entrance } = allActivities.find(({ id }) => id === actId) ?? {};
  if (entrance) await tapEntrance(player, 'sk_act_id', actId);
  else if (!tab) throw new Error(`activity ${actId} has neither an entrance nor a tab`);
  else if (tab.group >= Hub.cyclicTotals) await tapSideTab(player, 'g_CyclicActivity', 'Wnd_Cyclic_ActMainEnter', tab.group);
  else if (tab.group >= Hub.dailyDeals) {
    await tapSideTab(player, 'g_Activity', 'Wnd_En_ActMainEnter', tab.group);
    if (player.shows('WndActMainCombo_En', 'TypeList')) await tapTab(player, 'WndActMainCombo_En', actId);
  } else {
    await openGroup(player, tab.group);
    await tapTab(player, tab.group === Hub.spring ? 'WndActMainSpring' : 'WndActMainNormal', actId);
  }
}

/** Taps the tab of an activity in the open window `hub`. */
export const tapTab = (player: Gamer, hub: string, actId: number): Promise<void> => player.tap(hub, 'TypeList', tabOf(actId));

/** Waits until the tab of an activity has a red dot or, if `isLit` is false, has none. */
export async function untilDot(player: Gamer, actId: number, isLit: boolean, hub = 'WndActMainNormal'): Promise<void> {
  await player.until(() => player.hasDot(hub, 'TypeList', tabOf(actId)) === isLit);
}

function tabOf(actId: number) {
  const acts = knownAct(actId).sharedTab ?? [actId];
  return ({ info }: Listed) => acts.includes(info.sk_actID);
}

async function openCity(player: Gamer): Promise<void> {
  if (!player.windows.includes('WndMapEntrance')) await player.tap('WndBattle', 'btnMap');
}

async function openGroup(player: Gamer, group: number): Promise<void> {
  const button = CITY_BUTTONS[group];
  if (!button) return tapEntrance(player, 'sk_act_wnd', group + 1);
  await openCity(player);
  await player.tap('WndMapEntrance', button);
}

async function tapSideTab(player: Gamer, icon: string, window: string, group: number): Promise<void> {
  if (player.windows.includes('WndMapEntrance')) await player.tap('WndBattle', 'btnFight');
  await player.tap('WndBattleInfo', icon);
  await player.tap(window, 'TypeList', rowWith('sk_act_wnd', group + 1));
}
