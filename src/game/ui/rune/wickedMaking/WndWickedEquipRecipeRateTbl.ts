/*
 * Draws one gift step as a row of a list. The claimed value and the progress are read from
 * `WickedEquipMgr` at each drawing and are not part of the row's data, so a change shows only when
 * the row is drawn again. The button sends nothing itself; it passes the step to the window.
 */
import { strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_wicked_equip_recipe_gift_item } from '#game/data/tables/s_wicked_equip_recipe_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';

const ON_THE_WAY = 320000662;
const REACHED = 320000663;
const GIFT_SLOTS = 2;

const parts = {
  step: Label,
  normal_desc: Label,
  senior_desc: Label,
  item: each(Component, 0, GIFT_SLOTS - 1),
  prg_num: Label,
  get_desc: UIComponent,
  btnGet: Button,
  eft: Group,
};

/** One step of a recipe: its chances, its gift, and the player's progress. */
export class WndWickedEquipRecipeRateTbl extends BaseItemRenderer<typeof parts, s_wicked_equip_recipe_gift_item> {
  override OnCreateTbl(): void {
    // The window's file imports this one, so the window is looked up by name to keep the two from
    // importing each other. `this.data` is read at the tap, which gives the step that the row
    // shows then.
    this.tap(this.ui.btnGet, () => getWnd('WndWickedEquipRecipeRate').Claim(this.data));
  }

  OnDataChg(): void {
    const { ui, data: step } = this;
    const progress = WickedEquipMgr.Ins.GetRecipeCurVal(step.sk_recipe_id);
    // One claimed value covers all steps up to it. If it is 10, the steps with `sk_val` 5 and 10
    // are claimed and the step with 20 is not.
    const isClaimed = WickedEquipMgr.Ins.GetRecipeGetVal(step.sk_recipe_id) >= step.sk_val;
    const isReached = progress >= step.sk_val;
    const odds = ZX_GLOBAL.GetWickedEquipRecipeRateStr(
      step.sk_normal_quality,
      step.sk_normal_rate,
      step.sk_senior_quality,
      step.sk_senior_rate,
    );
    ui.step.text = String(step.step);
    ui.normal_desc.textFlow = odds.str1;
    ui.senior_desc.textFlow = odds.str2;
    item.SetGifts(step.sk_package, 'item', GIFT_SLOTS, this);
    visible(ui.get_desc, isClaimed);
    visible(ui.btnGet, isReached && !isClaimed);
    // The progress is capped at the goal of the step: 12 towards a goal of 10 is shown as 10.
    ui.prg_num.textFlow = strHtmlFormateParse(isReached ? REACHED : ON_THE_WAY, Math.min(progress, step.sk_val), step.sk_val);
  }
}

registerView('WndWickedEquipRecipeRateTbl', WndWickedEquipRecipeRateTbl, parts, 'Equip_RecipeRate_tblSkin');
