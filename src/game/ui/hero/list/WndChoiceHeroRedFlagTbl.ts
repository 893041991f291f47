import { registerView } from '#core/ui/views';
import type { CardInfo } from '#game/model/CardInfo';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { ChoiceItemTbl } from '../choose/ChoiceItemTbl';

/** A hero, and his position in the crystal. */
export interface ItemCardTypeGroup {
  readonly c1: CardInfo;
  readonly index: number;
}

/** A hero of the crystal, whose red dots can be watched. */
export class WndChoiceHeroRedFlagTbl extends ChoiceItemTbl<ItemCardTypeGroup> {
  protected override draw({ c1 }: ItemCardTypeGroup): void {
    item.SetParam(this.ui.cardHead, tmpItemParam.get().SetCardInfo(c1).SetTipNone());
  }
}

registerView('WndChoiceHeroRedFlagTbl', WndChoiceHeroRedFlagTbl, {});
