/** The skins that a player owns. */
import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import type { GameServer } from '#world/game/GameServer';
import { playerPart } from '#world/game/parts';

export const wardrobe = playerPart('hero/skins', () => ({ skinIds: [] as number[] }));

export const rowOfSkin = ({ tables }: GameServer, sk_id: number) => tables.row<s_card_skin_item>('s_card_skin', { sk_id });
