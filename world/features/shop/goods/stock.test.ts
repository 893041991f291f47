import { expect, it } from 'vitest';
import { Item } from '#wire/Item';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { type Shop, ware } from './Shop';
import { restock } from './stock';

it.each([
  { wares: 4, change: 1 },
  { wares: 3, change: 0 },
])('of $wares wares for three places, at least $change are new after each restock, and all have their turn', ({ wares, change }) => {
  const server = openServer({ rules: rulesOf({}) });
  new RawClient(server).enter(1);
  const [actor] = server.playing;
  const one = ware([Item.gold, 1], [Item.diamonds, 1], { rotates: true });
  const shop: Shop = { type: 1, draws: 3, wares: Array.from({ length: wares }, () => one) };

  const stocks = Array.from({ length: 20 }, () => restock(actor, shop).drawn);
  const changes = stocks.slice(1).map((drawn, i) => drawn.filter((id) => !stocks[i].includes(id)).length);
  expect([Math.min(...changes), new Set(stocks.flat()).size]).toEqual([change, wares]);
  expect(stocks.every(({ length }) => length === 3)).toBe(true);
});
