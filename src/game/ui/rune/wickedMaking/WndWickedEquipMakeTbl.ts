import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_wicked_equip_recipe_item } from '#game/data/tables/s_wicked_equip_recipe';
import { s_wicked_equip_recipe_gift, type s_wicked_equip_recipe_gift_item } from '#game/data/tables/s_wicked_equip_recipe_gift';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { recipeParts, showRecipe } from './recipeViews';

const parts = {
  ...recipeParts,
  wicked_lev: Label,
  recipe_bg: Image,
  btn_rect: UIComponent,
  g_gift: Group,
  g_gift_done: Group,
  gift_rect: UIComponent,
  bar_exp: ZXProgressBar,
  bar_num: Label,
  bar_item: Component,
  btnBar: Image,
};

/** A recipe with its costs, and the progress towards its next gift. */
export class WndWickedEquipMakeTbl extends BaseItemRenderer<typeof parts, s_wicked_equip_recipe_item> {
  override OnCreateTbl(): void {
    // Rows are used again for other recipes. If the bar moved, it would start at the progress of the previous one.
    this.ui.bar_exp.ZXslideDuration = 0;
    this.tap(this.ui.btn_rect, () => getWnd('WndWickedEquipPreview').Open(this.data.sk_id));
    this.tap(this.ui.gift_rect, () => getWnd('WndWickedEquipRecipeRate').Open(this.data.sk_id));
  }

  OnDataChg(): void {
    const { ui, data: recipe } = this;
    showRecipe(ui, recipe, MainCommon.SetCommonTextColor);
    ui.wicked_lev.text = String(recipe.lev);
    ui.recipe_bg.source = s_wicked_equip_recipe_gift.Ins.QueryBg(recipe.sk_id, WickedEquipMgr.Ins.GetRecipeGetVal(recipe.sk_id));
    this.showGift(WickedEquipMgr.Ins.GetCurGift(recipe.sk_id), WickedEquipMgr.Ins.GetRecipeCurVal(recipe.sk_id));
  }

  private showGift(step: s_wicked_equip_recipe_gift_item | undefined, progress: number): void {
    const { ui } = this;
    for (const picture of [ui.bar_item, ui.btnBar]) UIEffect.DelSeqAni(picture);
    visible(ui.g_gift, !!step);
    visible(ui.g_gift_done, !step);
    if (!step) return;
    const first = s_gift.Ins.QueryFirstItem(step.sk_package);
    ui.bar_exp.value = Math.min(100, (100 * progress) / step.sk_val);
    ui.bar_num.text = `${progress}/${step.sk_val}`;
    visible(ui.bar_item, !!first);
    visible(ui.btnBar, !first);
    if (first) item.SetBase(ui.bar_item, first);
    if (progress >= step.sk_val) UIEffect.AddEffectFront(first ? ui.bar_item : ui.btnBar, tmpEft.get().SetEft('djlq').SetPlayCount(-1));
  }
}

registerView('WndWickedEquipMakeTbl', WndWickedEquipMakeTbl, parts, 'Equip_MakeList_RecipeSkin');
