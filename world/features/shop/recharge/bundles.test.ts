import { expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgRMBThread';
import { documents } from '#world/content/tables/documents';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { DAILY_BUNDLE, dailyPacks, packageIdOf } from './packs';

it('sells the daily bundle only while it is cheaper than the packs that are left, and never takes more than it gives', () => {
  let now = 1e12;
  const server = openServer({ clock: () => now, tables: new Tables(documents()) });
  const ada = new RawClient(server).enter(1001);
  const order = (packageId: number) => ada.say(wire.CreateQueryOrder, { packageId }).heard(wire.OnQueryOrderRet).at(-1);
  const pay = (made?: ReturnType<typeof order>) => ada.say(wire.CreateCheckOrder, { order: made?.order });
  const diamonds = () => server.playerOfAccount(1001)?.attributes[Attr.diamonds] ?? 0;

  const early = order(DAILY_BUNDLE);
  expect(early?.amount).toBe(1800);
  now += 10_000;
  // The packs that are left cost 16 together.
  for (const pack of dailyPacks.filter(({ price }) => price === 6 || price === 8)) pay(order(packageIdOf(pack)));
  expect(order(DAILY_BUNDLE)?.packageId).toBe(0);

  const before = diamonds();
  pay(early);
  expect(diamonds() - before).toBe(180);
});
