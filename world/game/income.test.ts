import { expect, it } from 'vitest';
import { Item } from '#wire/Item';
import { documents } from '../content/tables/documents';
import { incomeOf } from './income';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';
import { openServer, rulesOf } from './testing/smallWorld';

it('a bonus leaves information alone, because the client asks without it before any would be lost', () => {
  const server = openServer({ tables: new Tables(documents()), rules: rulesOf({}) });
  new RawClient(server).enter(1001);
  expect(incomeOf(server.playing[0], 60, [Item.gold, Item.information], () => 5000)).toEqual([
    { itemType: Item.gold, amount: 5400 },
    { itemType: Item.information, amount: 60 },
  ]);
});
