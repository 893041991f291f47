import { enterVoid } from '#world/features/pve/voidTower/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { type Piece, piecesOwnedBy } from './pieces';

/** Enters the void realm and taps an entrance of its lower panel. */
export async function openInVoid(player: Gamer, entrance: 'btnCombat' | 'btnEquip' | 'btnExchange' | 'btnSurprise'): Promise<void> {
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', entrance);
}

/** The pieces that the server holds for him, the oldest first. */
export const piecesHeld = (player: Gamer): Piece[] => piecesOwnedBy(player.session);
