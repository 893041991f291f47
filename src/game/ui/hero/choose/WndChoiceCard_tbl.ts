import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { CardInfo } from '#game/model/CardInfo';
import { partOf } from '#game/ui/common/fill';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ChoiceItemTbl } from './ChoiceItemTbl';
import { isSpare } from './heroCosts';

/** A hero to choose. One whom a formation needs is marked, and grey. */
export class WndChoiceCard_tbl extends ChoiceItemTbl<CardInfo> {
  protected override draw(card: CardInfo): void {
    const { cardHead, img_battle } = this.ui;
    const isNeeded = this.isInBattle(card);
    item.SetParam(cardHead, tmpItemParam.get().SetCardInfo(card).SetTipNone());
    visible(img_battle, isNeeded);
    MainCommon.setComponentGray(partOf(cardHead, 'ImgItem'), isNeeded);
  }

  protected isInBattle(card: CardInfo): boolean {
    return !isSpare(card);
  }
}

registerView('WndChoiceCard_tbl', WndChoiceCard_tbl, {});
