/** What the list of recipes and the preview of a recipe show in the same way. */

import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { s_wicked_equip_recipe_item } from '#game/data/tables/s_wicked_equip_recipe';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { professionBadge } from '../wicked/wickedViews';

export const recipeParts = {
  img_icon: Image,
  img_profession: Image,
  g_item: each(Group, 0, 5),
  item_img: each(Image, 0, 5),
  item_num: each(Label, 0, 5),
};

/** Shows the piece that a recipe makes, and its costs. `colour` must colour an amount by whether the player has enough. */
export function showRecipe(
  ui: Ui<typeof recipeParts>,
  recipe: s_wicked_equip_recipe_item,
  colour: (amount: Label, isHeld: boolean) => void,
): void {
  const costs = recipe.arrCost;
  ui.img_icon.source = recipe.sk_icon;
  ui.img_profession.source = professionBadge(recipe.profession);
  for (const [n, place] of ui.g_item.entries()) {
    visible(place, n < costs.length);
    if (n >= costs.length) continue;
    const { itemType, itemNum } = costs[n];
    ui.item_img[n].source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.item_num[n].text = String(itemNum);
    colour(ui.item_num[n], MainCommon.CheckItemNum(itemType, itemNum));
  }
}
