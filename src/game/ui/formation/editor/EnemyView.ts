import { PlayerInfo } from '#game/model/PlayerInfo';
import type { ShownCard } from '../lineUp/places';

/** An opponent of the cross-server arena, who comes with his line-up. */
export interface CSTarget {
  readonly id: number;
  readonly power: number;
  readonly medalLev: number;
  readonly arrCard: readonly { readonly pos: number; readonly card_type: number; readonly card_star: number; readonly card_lev: number }[];
}

/** What the editor shows of the other side. */
export interface EnemyView {
  readonly cards: readonly ShownCard[];
  readonly power: number;
  readonly medalLev: number;
}

export function viewOfEnemy(enemy: CSTarget | PlayerInfo | undefined): EnemyView {
  if (!enemy) return { cards: [], power: 0, medalLev: 0 };
  const cards =
    enemy instanceof PlayerInfo ? enemy.CardList : enemy.arrCard.map((card) => ({ ...card, star: card.card_star, lev: card.card_lev }));
  return { cards, power: enemy.power, medalLev: enemy.medalLev };
}
