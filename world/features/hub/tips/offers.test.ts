import { expect, it } from 'vitest';
import type { s_item_getway_item } from '#game/data/tables/s_item_getway';
import { documents } from '#world/content/tables/documents';
import { Tables } from '#world/game/Tables';
import { linePacks } from '../../activity/packs/activities';

it('every pack that is offered for an item brings it', () => {
  const offers = new Tables(documents())
    .rows<s_item_getway_item>('s_item_getway')
    .flatMap(({ sk_itemtype, sk_actgetway }) => sk_actgetway.map((act) => [act, sk_itemtype]));
  const goodsOf = (act: number) => linePacks.find(({ id }) => id === act)?.lines?.[0].goods ?? [];
  expect(offers.length).toBeGreaterThan(0);
  expect(offers.filter(([act, itemType]) => !goodsOf(act).some(([type]) => type === itemType))).toEqual([]);
});
