import { expect, it } from 'vitest';
import { DrawKind } from '#game/ui/hero/recruit/drawPrice';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreatePickCard, parseLotteryNum, parsePickCard } from '#wire/MsgLottery';
import { documents } from '#world/content/tables/documents';
import { heroes } from '#world/content/tables/heroes';
import { give, setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';

const SSR = 7;

it('makes the tenth royal draw of every player an SSR, whatever came before, and no later one', () => {
  const server = openServer({ tables: new Tables(documents()), rules: rulesOf({}, 'hero/recruit') });
  // However the draws are bought, the tenth is the one at which the countdown of the hall ends.
  const ways = [
    [1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 10],
    [10, 10],
    [1, 1, 1, 10, 1, 1, 1, 1, 1, 1, 1],
  ];
  const players = Array.from({ length: 150 }, (_, i) => {
    const client = new RawClient(server).enter(1001 + i);
    const session = server.playing.find(({ player }) => player.uid === 1001 + i) ?? expect.fail('is not in');
    setAttribute(session, Attr.teamLevel, 80);
    give(session, [{ itemType: Item.royalSummons, amount: 20 }]);
    for (const times of ways[i % ways.length]) client.say(CreatePickCard, { kind: DrawKind.diamond, ten: Number(times > 1), replace: 1 });
    expect(client.heard(parseLotteryNum).at(-1)).toEqual({ kind: DrawKind.diamond, total: 20, today: 20 });
    return client.heard(parsePickCard).flatMap(({ items }) => items.map(({ itemType }) => heroes[itemType].star === SSR));
  });
  const timesSSR = (n: number) => players.filter((drawn) => drawn[n - 1]).length;
  expect(timesSSR(10)).toBe(players.length);
  expect(players.some((drawn) => drawn.slice(0, 9).includes(true))).toBe(true);
  for (const n of [9, 11, 20]) expect(timesSSR(n)).toBeLessThan(players.length / 3);
});
