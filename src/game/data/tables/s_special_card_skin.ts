import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_special_card_skin_item {
  sk_skin_type = 0;
  sk_card_type = 0;
}

/** Skins that only certain heroes can wear. */
export class s_special_card_skin extends BaseDataJsonReader<s_special_card_skin_item> {
  declare static readonly Ins: s_special_card_skin;
  protected override readonly rowCls = s_special_card_skin_item;
  private readonly cards = this.listOf((row) => row.sk_card_type, 'sk_skin_type');

  /** The heroes who can wear a skin; undefined if all can. */
  GetCanPutOnCards(skin: number): number[] | undefined {
    return this.cards.ifAny(skin);
  }

  CheckCanPutOn(skin: number, cardType: number): boolean {
    return this.GetCanPutOnCards(skin)?.includes(cardType) ?? true;
  }
}
TBDataMgr.DclIns(s_special_card_skin, 's_special_card_skin');
