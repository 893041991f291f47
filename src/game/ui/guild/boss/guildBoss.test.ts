/*
 * Checks the boss managers, the fight window and the countdown by feeding in server records and
 * fixed clock times. The records pass through receive as messages do, and the tests then look at
 * the events heard, the messages sent or the values returned.
 */
import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { clockOn } from '#game/model/testing/serverClock';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { DAY_S, MINUTE_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgGuild';
import { percentLeft } from './bossPanel';
import { bossCountdown } from './bossRules';
import { WndGuildBossFight } from './WndGuildBossFight';
import { ZXGuildBossMgr } from './ZXGuildBossMgr';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

it('tells of a new boss once, and of every record', () => {
  const [moves, records] = [hearing(Evt.guildBossMoved), hearing(Evt.guildBossArrived)];
  const boss = ZXNewGuildBossMgr.Ins.GetGuildBossInfo();
  receive(wire.PerseBoss, { mapId: 5 });
  // No health has come yet, so maxHp is 0: percentLeft must give 0 without dividing, and the boss
  // must still not count as dead.
  expect([boss.IsDeath, percentLeft(boss)]).toEqual([false, 0]);
  receive(wire.PerseBoss, { mapId: 5, maxHp: 10 ** 12, curHp: 1, isCharge: 2 });
  // The second record has the same map, so only the first is a move. An isCharge of 2 is not 1 and
  // reads as false; 1 of 10^12 health is rounded up to 1 percent.
  expect([moves.length, records.length, boss.isCharge, percentLeft(boss)]).toEqual([1, 2, false, 1]);
});

it('asks once for a boss that the server does not have, and shares nothing of him', () => {
  const link = TestLink.open();
  const player = new TestPlayer();
  receive(wire.parseMyGuildInfo, { idGuild: 1 });
  const { ui } = openTestWindow(WndGuildBossFight);
  expect(link.taken().filter(([name]) => name === 'MsgGuild.CreateBossQueryInfo')).toHaveLength(1);
  receive(wire.PerseBoss, {});
  tapObject(ui.btnShare);
  // The earlier call of taken has emptied the link, so this covers only what was sent after it.
  expect([link.taken(), player.asked]).toEqual([[], undefined]);
});

it.each([
  [20, false, 320000319, 50],
  [21, false, 320000321, 180],
  [21, true, 320000320, 180],
])('at %i o’clock (last day of the tier: %s) counts down to %i', (hour, isLastDay, caption, minutes) => {
  // The reward time 2050 means 20:50. At 20:00 that is 50 minutes away; at 21:00 it is past, so
  // 180 minutes to midnight remain, and the last argument only changes the caption.
  expect(bossCountdown(2050, clockOn(2026, 1, 5, hour), isLastDay)).toEqual({ caption, ms: minutes * MINUTE_MS });
});

it('reads a duration of days, hours, minutes and seconds', () => {
  // 1_020_304 reads as 1 day, 02 hours, 03 minutes, 04 seconds: 7200 + 180 + 4 = 7384 seconds
  // beyond the day.
  expect(ZXGuildBossMgr.Ins.GetSeconds(1_020_304)).toBe(DAY_S + 7384);
});
