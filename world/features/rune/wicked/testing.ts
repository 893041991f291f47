import { enterVoid } from '#world/features/pve/voidTower/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { type Piece, piecesOwnedBy } from './pieces';

/** Enters the void realm and taps a button in its lower part. */
export async function openInVoid(player: Gamer, entrance: 'btnCombat' | 'btnEquip' | 'btnExchange' | 'btnSurprise'): Promise<void> {
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', entrance);
}

/** The player's pieces as the server has them, the oldest first. */
export const piecesHeld = (player: Gamer): Piece[] => piecesOwnedBy(player.session);
