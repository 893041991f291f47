import { expect, it } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { Item } from '#wire/Item';
import { itemsOfPack } from './packs';

const PACKAGE = 7;

it("adds the package's diamonds to those of the pack, and leaves the pack's own items as they are", () => {
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: PACKAGE, sk_sdk: 0, sk_emoney: 60 }], 'sk_lev_id', 'sk_sdk');
  const items = [new ItemBase(Item.diamonds, 30), new ItemBase(Item.gold, 5), new ItemBase(Item.diamonds, 10)];
  expect(itemsOfPack({ packageId: PACKAGE, items })).toEqual([new ItemBase(Item.diamonds, 100), new ItemBase(Item.gold, 5)]);
  expect(items[0].itemNum).toBe(30);
});
