import { expect, it } from 'vitest';
import { HOUR_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { documents } from '#world/content/tables/documents';
import { calendarOf } from '#world/features/activity/frame/calendar/feature';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { timeOf } from '#world/game/testing/calendar';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { standingOf } from './rules';

it('mails the gifts of the reached tiers that are left at the end of the season, also those of the privilege', () => {
  const rules = rulesOf({ 'activity/frame': calendarOf([]) }, 'pvp/crossArena');
  const server = openServer({ clock: () => timeOf('2026-01-18 21:00', 0), tables: new Tables(documents()), rules });
  for (const uid of [1001, 1002, 1003]) new RawClient(server).enter(uid);
  const [winner, beaten, idler] = server.playing;
  Object.assign(standingOf(winner), { score: 424, hasPrivilege: true, normalClaimed: 5, privilegeClaimed: 4 });
  standingOf(beaten).opponents = [1];
  server.world.pass(4 * HOUR_S);
  const mailed = ({ player }: typeof winner) =>
    mailbox.of(player).mails.flatMap(({ title, goods }) => (/Arena$/.test(title) ? [goods] : []));
  expect([mailed(winner), mailed(beaten), mailed(idler), standingOf(winner).score]).toEqual([
    [
      [
        { itemType: Item.diamonds, amount: 1000 },
        { itemType: Item.breakthroughStone, amount: 500 },
        { itemType: Item.recruitmentScroll, amount: 20 },
      ],
    ],
    [[{ itemType: Item.gold, amount: 20_000 }]],
    [],
    0,
  ]);
});
