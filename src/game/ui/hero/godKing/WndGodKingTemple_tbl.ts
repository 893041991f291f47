import { registerView } from '#core/ui/views';
import type { CardInfo } from '#game/model/CardInfo';
import { HeroPickTbl } from '../picking/HeroPickTbl';
import { fightsForPlayer } from './godKingRules';

/** A hero who could become a god king. */
export class WndGodKingTemple_tbl extends HeroPickTbl {
  protected override isInBattle(card: CardInfo): boolean {
    return fightsForPlayer(card);
  }
}

registerView('WndGodKingTemple_tbl', WndGodKingTemple_tbl, {});
