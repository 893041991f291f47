/*
 * Tests the tool that plays roads, which are scripted walks through the client by a `Gamer`. A
 * table of misdeeds comes first: each starts from an open bag and must make `walk` reject with a
 * message that names the cause. The roads after it must succeed. They check scrolling, the jump
 * over several days, a cut link beside a second account, and a stage of another size.
 */
import { describe, expect, it } from 'vitest';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { host } from '#platform/host/Host';
import type { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { dateOf, weekdayOf } from '../calendar';
import type { Gamer } from './Gamer';
import { road } from './road';
import { stage } from './screen';
import { walk } from './walk';

/**
 * Needs `WndBattle` to be open, and leaves the bag on its first tab. The cases below rely on that
 * for their parts and rows.
 */
async function openBag(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
}

describe('a road fails, and says why,', () => {
  const cases: [what: string, deed: (player: Gamer) => unknown, message: RegExp][] = [
    ['on a part that is not there', (player) => player.tap('WndBagNew', 'btnNone'), /has no part "btnNone", only .*btnAuto/],
    ['on a hidden one', (player) => player.tap('WndBagNew', 'btnSellAll'), /WndBagNew btnSellAll is hidden/],
    ['on a closed window', (player) => player.tap('WndOpenBox', 'OpenOkBt'), /WndOpenBox is not open[\s\S]*WndBagNew: Bag \| Items/],
    [
      'on a covered control',
      (player) => player.tap('WndBagNew', 'list', { TypeID: Item.heroChest }).then(() => player.tap('WndBattle', 'btnFight')),
      /is covered: .* meets the mask of WndOpenBox/,
    ],
    ['on an error in the log', () => log.error('out of order'), /in the log: out of order/],
    ['on a request that nobody answers', (player) => player.server.log('nobody answers MsgX'), /at the server: nobody answers/],
    ['on a file that is not there', () => host.http.send({ url: 'lost.png' } as never, () => {}), /nobody answers lost.png/],
    ['on a text with a hole', (player) => (player.control<Label>('WndBagNew', /Gear/).text = 'Lv.{0}'), /"Lv.\{0\}" in WndBagNew btnTab1/],
  ];
  it.each(cases)('%s', async (title, deed, message) => {
    // Awaits deeds that return a promise and drops the results of the others. Some deeds, such as
    // writing to the log, don't throw by themselves, so `walk` has to find the trouble.
    const steps = (player: Gamer) => openBag(player).then(async () => void (await deed(player)));
    await expect(walk({ title, start: { level: 20 }, steps })).rejects.toThrow(message);
  });
});

road('a list is dragged, and its last row is scrolled to', { veteran: true }, async (player) => {
  await openBag(player);
  await player.tap('WndBagNew', /Gear/);
  const list = player.control<DataGroup>('WndBagNew', 'list');
  await player.drag(['WndBagNew', 'list'], { dy: -100 });
  expect(list.scrollV).toBeGreaterThan(50);
  // Rows outside the visible part count too.
  expect(player.rows('WndBagNew', 'list')).toHaveLength(list.numElements);
  // The drag left the list scrolled by more than 50. Tapping row 0 must bring it back below 50, so
  // the tap itself scrolls to its row.
  await player.tap('WndBagNew', 'list', 0);
  expect(list.scrollV).toBeLessThan(50);
});

road('days pass at once, and the client sees each of them', { time: 'Sat 20:00', server: 2 }, async (player) => {
  const told: number[] = [];
  // Listens before the clock moves, or the events of the jump would be missed.
  for (const event of [Evt.newDay, Evt.newWeek]) Observer.addEventListener(event, () => told.push(event), undefined);
  await player.pass('Tue 05:00');
  const { now, id } = player.server;
  expect([id, weekdayOf(now), dateOf(now).hour]).toEqual([2, 2, 5]);
  // From Saturday evening to Tuesday morning there are three midnights. The second one begins
  // Monday, so the new week is told right after the second new day.
  expect(told).toEqual([Evt.newDay, Evt.newDay, Evt.newWeek, Evt.newDay]);
  expect(Math.abs(TimeSeviceGet.Ins.NowSec - now)).toBeLessThan(2);
  expect(TimeSeviceGet.Ins.ZoneOffset).not.toBe(0);
});

road('he outlives a cut link on a channel, beside another account', { channel: true }, async (player) => {
  player.meet('bob', { server: 4, items: { [Item.gold]: 7 } });
  // Gold is given as an item but kept as an attribute, so it is looked up by its attribute id.
  expect(player.recordOf('bob').attributes[Attr.gold]).toBe(7);
  player.cutLink();
  await player.reconnect();
  await player.command(`additem ${Item.heroChest} 2`);
  await player.relogin({ hours: 1 });
  // The command adds only 2 chests, so the expected 3 include one that he has besides. It must
  // survive the cut link and the new login an hour later.
  expect([player.has(Item.heroChest), player.gains()]).toEqual([3, {}]);
});

/** The stage that the tour uses for a tablet. */
const wide = { width: 960, height: 1280 };

road('the game fills a wider stage', { page: { stage: wide } }, async (player) => {
  // Waits for the window, because its width is measured next.
  await player.sees('WndBattle');
  expect([stage().stageWidth, player.control('WndBattle').width]).toEqual([wide.width, wide.width]);
});
