/*
 * Plays through the client's activity windows by tapping as a player does: adverts, hubs,
 * entrances, tabs and red dots. A road starts with a player of the given level and time, moves the
 * clock or the player's progress, and compares what the windows then show. Where the client may
 * lag behind, the steps wait with `until`, `sees` or `settle` first. Entrances of groups are
 * recognised by `sk_act_wnd`, which holds the group plus one.
 */
import { expect } from 'vitest';
import { s_activity_part_entrance } from '#game/data/tables/s_activity_part_entrance';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ruleOfFunction } from '#game/ui/activity/frame/entrances/entranceRules';
import { HubMode } from '#game/ui/activity/frame/hubs/HubMode';
import { ActWndCloseMgr } from '#game/ui/activity/frame/page/ActWndCloseMgr';
import { WndActMain } from '#game/ui/activity/frame/WndActMain';
import { WND } from '#game/ui/windows';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { countDeed } from '#world/game/deeds';
import { road } from '#world/game/testing/road';
import { SATURDAY_HUNT } from '../taskLists/activities';
import { Hub } from './records';
import { openActivity, tapEntrance, untilDot } from './testing';

const PUSH = 'WndAct_Push';

road(
  'the adverts are paged through and followed, and stay away once they are declined',
  { level: 10, seesAdverts: true },
  async (player) => {
    await player.sees(PUSH);
    // The first page has nothing to its left, so that arrow is hidden.
    expect([player.shows(PUSH, 'btnChgL'), player.shows(PUSH, 'r1')]).toEqual([false, true]);
    await player.tap(PUSH, 'btnChgR');
    await player.picture('second page');
    await player.tap(PUSH, 'btnOK');
    await player.sees('WndAct_GiftCode');

    // Following an advert does not decline the others, so the window must come again here. Only
    // the tick in `btnCheck0` keeps it away.
    await player.relogin();
    await player.tap(PUSH, 'btnCheck0');
    await player.close(PUSH);
    await player.relogin();
    // An absent window gives nothing to wait for, so the test allows two seconds in which a late
    // one would appear.
    await player.wait(2000);
    expect(player.windows).not.toContain(PUSH);
  },
);

road('each hub opens with its page, and its way back closes both', { level: 10 }, async (player) => {
  // Taps the back button of the hub and expects that no popup with "Act" in its name is left,
  // neither the page nor the hub around it.
  async function goesBack(page: string, window: string, button: string) {
    await player.sees(page);
    await player.tap(window, button);
    expect(player.popups.filter((name) => /Act/.test(name))).toEqual([]);
  }
  await openActivity(player, SpareAct.giftCode);
  await goesBack('WndAct_GiftCode', 'WndActBack', 'btnActBack');
  await openActivity(player, 692);
  await goesBack('WndAct_HolidayGuildauc', 'WndActMainSpring', 'btnback');
  // The mode is given to the client's own window here, so that a page seen in an ordinary hub is
  // tested in the festival one.
  WndActMain.Ins.OpenForAct(SpareAct.strategy, undefined, HubMode.festival);
  await player.settle('WndAct_Strategy');
  await player.picture('festive');
  await goesBack('WndAct_Strategy', 'WndActBack', 'btnActBack');
  await openActivity(player, 2667);
  await player.sees('WndActMainCombo_En');
  await goesBack('WndAct_AchieveDirection', 'Wnd_En_ActMainEnter', 'btnClose');
});

road('an entrance goes with the last activity of its group, and comes with the next', { level: 10, time: 'Sun 23:00' }, async (player) => {
  // The column is the group plus one, as `buttonRow` writes it, because 0 there means that a
  // button has no group.
  const hasWeekend = () => player.items('WndMapEntrance', 'act_btn_list').some((item) => Object(item).info.sk_act_wnd === Hub.weekend + 1);
  await tapEntrance(player, 'sk_act_wnd', Hub.weekend + 1);
  await player.tap('WndActBack', 'btnActBack');
  await player.picture('entrances');
  await player.pass('Tue 00:01');
  await player.until(() => !hasWeekend());
  await player.pass('Fri 00:01');
  await player.until(hasWeekend);
});

// The last two values tell how a tab is found in its window: the plain hub lists activities by
// their own id, the other two list groups, again plus one.
for (const [place, actId, page, window, column, id] of [
  ['hub', SpareAct.heroTasks, 'WndAct_AchievementTask', 'WndActMainNormal', 'sk_actID', SpareAct.heroTasks],
  ['side list', 2562, 'WndAct_DirectPurchase', 'Wnd_En_ActMainEnter', 'sk_act_wnd', Hub.dailyDeals + 1],
  ['cyclic list', SpareAct.cyclicRecharge, 'WndAct_CyclicActivitys', 'Wnd_Cyclic_ActMainEnter', 'sk_act_wnd', Hub.cyclicTotals + 1],
] as const)
  road(`a tab that ends at midnight is back in its ${place} when the next edition comes a moment later`, { level: 20 }, async (player) => {
    const hasTab = () => player.items(window, 'TypeList').some((tab) => Object(tab).info[column] === id);
    await player.pass('Sun 23:59');
    await openActivity(player, actId);
    // Closing the page by hand takes the tab away before midnight. The tab must then return with
    // the new edition, although the window has stayed open.
    ActWndCloseMgr.Ins.DoClose(WND[page]);
    expect(hasTab()).toBe(false);
    await player.pass('Mon 00:01');
    expect(hasTab()).toBe(true);
  });

road('groups of activities come one by one with the levels, while he is in the city', { level: 4 }, async (player) => {
  // A button without a group has 0 in this column. The empty array in its place vanishes in
  // `flatMap`, so only groups are left.
  const groups = () => player.items('WndMapEntrance', 'act_btn_list').flatMap((item) => Object(item).info.sk_act_wnd || []);
  await player.tap('WndBattle', 'btnMap');
  await player.until(() => groups().length);
  expect(groups()).toEqual([Hub.welfare + 1]);
  // This experience lifts the team from level 4 to 5, which the check of the attribute below
  // confirms. The second group must come without a new login.
  await player.command(`additem ${Item.teamExperience} 450`);
  await player.until(() => groups().length === 2);
  expect([groups(), player.record.attributes[Attr.teamLevel]]).toEqual([[Hub.welfare + 1, Hub.events + 1], 5]);
  await openActivity(player, 2669);
});

road("a group's entrance has the dot of its pages until the last of them is done", { level: 10, time: 'Sat 18:00' }, async (player) => {
  const PAGE = 'WndAct_Weekend_Day';
  const entrance = (item: unknown) => Object(item).info.sk_act_wnd === Hub.weekend + 1;
  // Waits for either state, since the dot may change some time after the deed or the claim that
  // causes it.
  const untilDots = (isLit: boolean) => player.until(() => player.hasDot('WndMapEntrance', 'act_btn_list', entrance) === isLit);
  await player.tap('WndBattle', 'btnMap');
  await untilDots(false);
  // Three victories make rewards ready to claim, and the dot must reach the city's entrance before
  // any page is opened.
  countDeed(player.session, 'battleWon', 3);
  await untilDots(true);

  await openActivity(player, SATURDAY_HUNT);
  // Row 0 is tapped twice on purpose: after the first claim, the other claimable line must stand
  // at the top. The dot must still be lit before the second claim and go out after it.
  for (const row of [0, 0]) {
    await untilDot(player, SATURDAY_HUNT, true);
    await player.tap(PAGE, 'list', row, 'btnFunc');
    await player.closeRewards();
  }
  await untilDot(player, SATURDAY_HUNT, false);
  await player.tap('WndActBack', 'btnActBack');
  await untilDots(false);
});

road("the city's entrances fold, and the fold has the dot of those that it hides", { level: 10 }, async (player) => {
  const LIST = ['WndMapEntrance', 'act_btn_list'] as const;
  // The rows are changed in place below, so the test relies on `QueryAll` giving out the array
  // that the list itself is built from.
  const rows = s_activity_part_entrance.Ins.QueryAll();
  // Each group must match exactly one row. A second row for the first group would land in
  // `welfare`.
  const [spring, welfare] = [Hub.spring, Hub.welfare].flatMap((group) => rows.filter(({ sk_act_wnd }) => sk_act_wnd === group + 1));
  // Five buttons without a red dot, and then one with the dot for unread news.
  rows.splice(0, rows.length - 1, ...Array(5).fill(spring), welfare);
  await player.tap('WndBattle', 'btnMap');
  await player.sees(...LIST, 0);
  // Seven items are the five buttons without a dot, the one with a dot, and the fold, which is the
  // table's last row and therefore index -1. Unfolded, it hides nothing and has no dot.
  expect([player.items(...LIST).length, player.shows(...LIST, -1, 'flag')]).toEqual([7, false]);

  await player.tap(...LIST, -1, 'cbSel');
  await player.picture('folded');
  // Four buttons and the fold remain. The button with the dot is the sixth, so it is hidden and
  // the fold shows the dot for it.
  expect([player.items(...LIST).length, player.shows(...LIST, -1, 'flag')]).toEqual([5, true]);
  await player.tap(...LIST, -1, 'cbSel');
  expect(player.items(...LIST).length).toBe(7);
});

road('the treasure hunt and the recharge centre can stand in an entrance list', { veteran: true }, async (player) => {
  const [hunt, centre] = [Func.treasureHunt, Func.rechargeCentre].map(ruleOfFunction);
  // The dot of the recharge centre may come late, so the test waits for it before it reads the
  // rules of the hunt.
  await player.until(() => !!centre.dot?.(Func.rechargeCentre));
  expect([hunt.shown?.(Func.treasureHunt), hunt.dot?.(Func.treasureHunt)]).toEqual([true, false]);
  expect(hunt.end?.(Func.treasureHunt)).toBeGreaterThan(TimeSeviceGet.Ins.now);
});
