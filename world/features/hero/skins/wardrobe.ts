/** The skins that a player owns, and the check that keeps him from buying things that he can only use once. */
import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import type { s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, type Good, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { collection } from '../saints/rules';

export const wardrobe = playerPart('hero/skins', () => ({ skinIds: [] as number[] }));

export const rowOfSkin = ({ tables }: GameServer, sk_id: number) => tables.row<s_card_skin_item>('s_card_skin', { sk_id });

/** The saint whom a relic activates. */
const saintOfRelic = ({ tables }: GameServer, relic: number) =>
  tables.rows<s_saint_skin_item>('s_saint_skin').find(({ sk_active_item_type }) => sk_active_item_type === relic);

/** Whether this is a box, and everything in it passes. */
function holdsOnly(server: GameServer, box: number, passes: (itemType: number) => boolean): boolean {
  const contents = packageOf(server, server.tables.row<s_item_type_item>('s_item_type', { sk_id: box })?.sk_package_id ?? 0);
  return contents.length > 0 && contents.every(({ itemType }) => passes(itemType));
}

/** Whether one of these is enough: a skin, a saint's relic, a recipe, or a box that holds nothing else. */
const isOneEnough = (server: GameServer, itemType: number): boolean =>
  !!rowOfSkin(server, itemType) ||
  !!saintOfRelic(server, itemType) ||
  !!server.tables.row('s_wicked_equip_recipe', { sk_id: itemType }) ||
  holdsOnly(server, itemType, (inside) => isOneEnough(server, inside));

/** Whether another one of these would be of no use to the player, because he holds one or has used it. */
export function needsNoMore(actor: Actor, itemType: number): boolean {
  const { server, player } = actor;
  if (!isOneEnough(server, itemType)) return false;
  const saint = saintOfRelic(server, itemType);
  return (
    amountOf(player, itemType) > 0 ||
    wardrobe.of(player).skinIds.includes(itemType) ||
    (!!saint && saint.sk_id in collection.of(player)) ||
    holdsOnly(server, itemType, (inside) => needsNoMore(actor, inside))
  );
}

/** Call this before something is sold. */
export function refuseNeedless(actor: Actor, goods: readonly Pick<Good, 'itemType'>[]): void {
  for (const { itemType } of goods) refuseUnless(!needsNoMore(actor, itemType), `he needs no more of ${itemType}`);
}
