/*
 * Draws one row of a sign-in box: the day, the contents of its package as one joined line of text,
 * and the state of the package. The row decides nothing itself but turns the two flags of its data
 * into colour, background, tick and greying.
 */
import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const CONTENTS = 31000000061;
const ITEM = 31000000062;
const DAY = 31000000063;
const IN_PLAIN_COLOUR = 31000000064;
const IN_READY_COLOUR = 31000000065;

const parts = { bg: Image, day: Label, desc: Label, chick: Image };

/**
 * At most one flag is true: IsGet for a package already opened, CanGet for one that the sign-ins
 * have reached. If both are false, the day is still to come.
 */
export interface BoxDay {
  readonly day: number;
  readonly itemBaseArr: readonly ItemBase[];
  readonly IsGet: boolean;
  readonly CanGet: boolean;
}

/** The package of one day of a sign-in box. */
export class WndOptimizeLandBoxTip_tbl extends BaseItemRenderer<typeof parts, BoxDay> {
  OnDataChg(): void {
    const { ui } = this;
    const { day, itemBaseArr, IsGet, CanGet } = this.data;
    const colour = CanGet ? IN_READY_COLOUR : IN_PLAIN_COLOUR;
    const things = itemBaseArr.map(({ itemType, itemNum }) => strFormat(ITEM, item.GetName(itemType), itemNum));
    ui.bg.source = CanGet ? 'ywbg961_2_png' : 'ywbg961_1_png';
    // The text is filled in first and then placed into the colour format, whose markup is parsed
    // into a text flow.
    ui.day.textFlow = strHtmlFormateParse(colour, strFormat(DAY, day));
    ui.desc.textFlow = strHtmlFormateParse(colour, strFormat(CONTENTS, things.join(translated('、'))));
    ui.chick.visible = IsGet;
    // The flag is passed in both cases, so a row that gets new data also loses its grey.
    setComponentGray(this, !IsGet && !CanGet);
  }
}

registerView('WndOptimizeLandBoxTip_tbl', WndOptimizeLandBoxTip_tbl, parts, 'Optimize_LandBoxTips_tblSkin');
