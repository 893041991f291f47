import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { ItemBase } from '#game/data/ItemBase';
import { NumValFormate } from '#game/data/text/numberTexts';
import { setText, show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const FROM_TO = 440000668;

export interface PrizeChance {
  readonly itemType: number;
  readonly amount: number;
  /** The greatest amount, for a prize whose amount varies; `amount` is the least. */
  readonly most?: number;
  /** The chance as it is shown: "2.5%". */
  readonly chance: string;
}

const parts = { item: Component, item_name: Label, probability_num: Label };

/** A prize with its chance, in a list. */
export class ChanceTbl extends BaseItemRenderer<typeof parts, PrizeChance> {
  OnDataChg(): void {
    const { ui } = this;
    const { itemType, amount, most = amount, chance } = this.data;
    item.SetBase(ui.item, new ItemBase(itemType, most));
    show(ui.item, 'num', true);
    setText(ui.item, 'num', most === amount ? most : strFormat(FROM_TO, NumValFormate(amount, 1), NumValFormate(most, 1)));
    ui.item_name.text = item.GetName(itemType);
    ui.probability_num.text = chance;
  }
}

registerView('ChanceTbl', ChanceTbl, parts, 'Activity_Lottery_award_tblSkin');
