/*
 * Checks the order and sharing of hub tabs, the dot of a group, and the folding of entrance lists.
 * The first two run on made-up activities that are registered once for the whole file; `open` then
 * fills the table and feeds in server messages, so the real managers work out what is open and
 * claimable. The folding cases need no such data and call `folded` directly.
 */
import { describe, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_activity_part_entrance_item } from '#game/data/tables/s_activity_part_entrance';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { receive } from '#game/msg/testing/TestLink';
import { Func } from '#wire/Func';
import * as wire from '#wire/MsgCard2';
import { ActWndInfo } from './ActWndInfo';
import { folded } from './entrances/entranceList';
import { tabOfAct, tabsOfGroup } from './hubs/tabs';
import { registerActs } from './registry';

const [A, B, C, SHARES_WITH_C, WITHOUT_PAGE, OWN_DOT] = [90001, 90002, 90003, 90004, 90005, 90006];
registerActs([A, B], { page: 'WndMail' });
registerActs([C, SHARES_WITH_C], { page: 'WndMail', sharedTab: true });
// `onlyDot` stands in for the usual rule, so a claimable line must not give this activity a dot.
registerActs(OWN_DOT, { page: 'WndMail', onlyDot: () => false });

/** Opens activities in one group, each with one line. They end at these hours of one day. */
function open(group: number, hours: Readonly<Record<number, number>>, claimable: readonly number[] = []): void {
  // Integer keys come out in ascending order, so the table lists the activities by id, however the
  // caller wrote them.
  const acts = Object.keys(hours).map(Number);
  fillTable(
    s_activity_config.Ins,
    acts.map((sk_actID) => ({ sk_actID, sk_actwnd: group })),
    'sk_actID',
  );
  // The end is packed as year, month, day, hour and minute: hour 5 gives 3001010500.
  receive(
    wire.parseAllActInfoOnEnter,
    acts.map((ActID) => ({ ActID, endTime: 3001010000 + 100 * hours[ActID] })),
  );
  receive(
    wire.parseAllActInfoActItemOnEnter,
    acts.map((id) => ({ id: id * 1000 + 1, maxPrg: 1, eGetType: 2 })),
  );
  // Progress 1 meets the `maxPrg` of 1 and makes the line claimable; the others stay at 0.
  receive(
    wire.parseAllActInfoDetailInfoOnEnter,
    acts.map((id) => ({ lineId: id * 1000, curPrg: Number(claimable.includes(id)) })),
  );
  receive(
    wire.parseVersion,
    acts.map((ActID) => ({ ActID, version: 1 })),
  );
  // Brings the flags up to date with the messages just received, before a test reads a dot.
  ActInfoFlag.Ins.DoUpdate();
}

/**
 * The second argument tells which rows have ended; here none has, so no tab is held back.
 */
const tabs = (group: number) => tabsOfGroup(group, () => false);

describe('the tabs of a hub', () => {
  // B is claimable in all three cases. It leads group 1 for that reason, but comes last in group
  // 7, where its end at hour 9 is the latest.
  it.each([
    ['put those with a dot first', 1, [B, A, C]],
    ['run from the latest end among limited packs', 4, [B, C, A]],
    ['run from the earliest end among offers for heroes', 7, [A, C, B]],
  ])('%s', (_, group, order) => {
    open(group, { [A]: 5, [B]: 9, [C]: 7 }, [B]);
    expect(tabs(group).map(({ info }) => info.sk_actID)).toEqual(order);
  });

  it('are one for activities that share it, with the dot of any of them, and none for an activity without a page', () => {
    // The claimable line belongs to `SHARES_WITH_C`, yet the tab stands under C, and its dot puts
    // it before A.
    open(1, { [A]: 1, [C]: 1, [SHARES_WITH_C]: 1, [WITHOUT_PAGE]: 1 }, [SHARES_WITH_C]);
    expect(tabs(1).map(({ info, flag }) => [info.sk_actID, flag])).toEqual([
      [C, true],
      [A, false],
    ]);
    expect(tabOfAct(tabs(1), SHARES_WITH_C)?.info.sk_actID).toBe(C);
  });
});

it.each([
  ['a claimable line of its last activity', [B], true],
  ['an activity without a page', [WITHOUT_PAGE], false],
  ['a claimable line of an activity whose page has the whole rule', [OWN_DOT], false],
])('the dot of a group, with %s', (_, claimable, hasDot) => {
  // Each case has the same four activities open, so the result depends on the claimable line
  // alone.
  open(1, { [A]: 1, [B]: 1, [WITHOUT_PAGE]: 1, [OWN_DOT]: 1 }, claimable);
  expect(ActWndInfo.Ins.HasFlag(1)).toBe(hasDot);
});

it.each([
  ['folded', 10, true, '1 2 3 4 5 6 fold', 4],
  ['unfolded', 10, false, '1 2 3 4 5 6 7 8 9 10 fold', 0],
  ['too short to fold', 8, true, '1 2 3 4 5 6 7 8', 0],
])('a list of entrances, %s', (_, count, isFolded, listed, hiddenCount) => {
  // With ten entrances the fold sits at index 10, above the larger of 6 and 8, so six stay and
  // four are hidden. With eight it sits at index 8, which is not above 8, and the fold itself is
  // left out.
  const ways = [...Array.from({ length: count }, (__, i) => i + 1), Func.cityActivityFold];
  const buttons = ways.map((id) => ({ id, rule: {}, info: Object.assign(new s_activity_part_entrance_item(), { sk_get_way: id }) }));
  const { shown, hidden } = folded(buttons, { isFolded, limit: 6, hideNumber: 8 });
  expect([shown.map(({ id }) => (id > count ? 'fold' : id)).join(' '), hidden.length]).toEqual([listed, hiddenCount]);
});
