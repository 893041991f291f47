/** The skins that a player owns. */
import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, type Good } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

export const wardrobe = playerPart('hero/skins', () => ({ skinIds: [] as number[] }));

export const rowOfSkin = ({ tables }: GameServer, sk_id: number) => tables.row<s_card_skin_item>('s_card_skin', { sk_id });

/** Whether this is a skin that the player has activated, or whose item he holds. */
export const ownsSkin = ({ server, player }: Actor, itemType: number): boolean =>
  !!rowOfSkin(server, itemType) && (wardrobe.of(player).skinIds.includes(itemType) || amountOf(player, itemType) > 0);

/** Call this before something is sold. A second copy of a skin is of no use. */
export function refuseOwnedSkins(actor: Actor, goods: readonly Pick<Good, 'itemType'>[]): void {
  for (const { itemType } of goods) refuseUnless(!ownsSkin(actor, itemType), `he owns skin ${itemType}`);
}
