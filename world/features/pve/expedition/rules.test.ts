import { expect, it } from 'vitest';
import { EASY, HARD } from '#game/ui/pve/expedition/difficulties';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { documents } from '#world/content/tables/documents';
import { calendarOf } from '#world/features/activity/frame/calendar/feature';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { timeOf } from '#world/game/testing/calendar';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { SKILLS } from './content';
import { journeys } from './journey';

it('mails the free prizes of the boxes that the player has reached and not opened', () => {
  const rules = rulesOf({ 'activity/frame': calendarOf([]) }, 'pve/expedition');
  const server = openServer({ clock: () => timeOf('2026-01-05 18:00', 0), tables: new Tables(documents()), rules });
  new RawClient(server).enter(1001);
  const [{ player }] = server.playing;
  player.attributes[Attr.teamLevel] = 60;
  const { roads } = journeys.of(player);
  Object.assign(roads[EASY], { curMap: 16, bought: [1, 1, 1, 1, 1] });
  Object.assign(roads[HARD], { curMap: 16, bought: [1, 1, 1, 1, 0] });
  server.world.pass(DAY_S);
  expect(mailbox.of(player).mails.at(-1)).toMatchObject({
    title: 'Expedition',
    goods: [
      { itemType: Item.diamonds, amount: 200 },
      { itemType: Item.recruitmentScroll, amount: 4 },
    ],
  });
});

it('still knows the skills of an expedition that an older world has saved', () => {
  const server = openServer({ rules: rulesOf({}, 'pve/expedition') });
  new RawClient(server).enter(1001);
  const road = journeys.of(server.playing[0].player).roads[EASY];
  Object.assign(road, { skills: [3531100, 0], offer: [3531103, 3531108] });
  new RawClient(server).logIn(1001);
  expect(road).toMatchObject({ skills: [SKILLS[0].id, 0], offer: [SKILLS[3].id, SKILLS[8].id] });
});
