import { registerView } from '#core/ui/views';
import type { CardInfo } from '#game/model/CardInfo';
import { WndChoiceCard_tbl } from '../choose/WndChoiceCard_tbl';
import { isInMainLineUp } from './soulRules';

/** A hero who can be spent on a soul. Only those in the main line-up are marked as in battle. */
export class WndChoiceItem4Tbl extends WndChoiceCard_tbl {
  protected override isInBattle({ idCard }: CardInfo): boolean {
    return isInMainLineUp(idCard);
  }
}

registerView('WndChoiceItem4Tbl', WndChoiceItem4Tbl, {});
