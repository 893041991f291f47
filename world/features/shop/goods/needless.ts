import type { s_item_type_item } from '#game/data/tables/s_item_type';
import type { s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { needlessFor } from '#game/ui/shop/goods/needless';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { amountOf, type Good, packageOf } from '#world/game/goods';
import { collection } from '../../hero/saints/rules';
import { rowOfSkin, wardrobe } from '../../hero/skins/wardrobe';

/** Whether another one of this item type would be of no use to the player. */
export function isNeedless({ server, player }: Actor, itemType: number): boolean {
  const { tables } = server;
  const saintOfRelic = (relic: number) =>
    tables.rows<s_saint_skin_item>('s_saint_skin').find(({ sk_active_item_type }) => sk_active_item_type === relic);
  const rule = needlessFor({
    isSingle: (type) => !!(rowOfSkin(server, type) || saintOfRelic(type) || tables.row('s_wicked_equip_recipe', { sk_id: type })),
    isOwned: (type) =>
      amountOf(player, type) > 0 || wardrobe.of(player).skinIds.includes(type) || (saintOfRelic(type)?.sk_id ?? 0) in collection.of(player),
    contentsOf: (type) => packageOf(server, tables.row<s_item_type_item>('s_item_type', { sk_id: type })?.sk_package_id ?? 0),
  });
  return rule(itemType);
}

/** Call this before something is sold. */
export function refuseNeedless(actor: Actor, goods: readonly Pick<Good, 'itemType'>[]): void {
  for (const { itemType } of goods) refuseUnless(!isNeedless(actor, itemType), `he needs no more of ${itemType}`);
}
