import { expect, it } from 'vitest';
import { bindParts } from '#core/ui/parts';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { Item } from '#wire/Item';
import { itemsOfPack, packParts, showPack } from './packs';

const PACKAGE = 7;

const fillPackages = () =>
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: PACKAGE, sk_sdk: 0, sk_rmb: 600, sk_emoney: 60 }], 'sk_lev_id', 'sk_sdk');

it("adds the package's diamonds to a copy of the pack's items", () => {
  fillPackages();
  const items = [new ItemBase(Item.gold, 5), new ItemBase(Item.diamonds, 40)];
  expect(itemsOfPack({ packageId: PACKAGE, items })).toEqual([new ItemBase(Item.diamonds, 100), new ItemBase(Item.gold, 5)]);
  expect(items[1].itemNum).toBe(40);
});

it.each([
  [{ limit: 2, bought: 1 }, true],
  [{ limit: 2, bought: 2 }, false],
  [{ bought: 9 }, true],
])('a pack with %o can be bought: %s', (counts, isOnSale) => {
  fillPackages();
  const ui = bindParts(packParts, undefined);
  showPack(ui, { packageId: PACKAGE, items: [], ...counts });
  expect([ui.btnBuy.enabled, ui.btnBuy.visible]).toEqual([isOnSale, true]);
});
