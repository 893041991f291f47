/*
 * Lists the gift steps of one recipe and sends the claim for a step. A row passes its step to
 * `Claim`, which lets only the current gift through and otherwise shows an error tip. After a
 * successful answer, `OnClaimed` looks for the row of the claimed step, plays an effect on it and
 * then refreshes the list, so that the rows read their state again.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList, rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { s_wicked_equip_recipe_gift, type s_wicked_equip_recipe_gift_item } from '#game/data/tables/s_wicked_equip_recipe_gift';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { playOnce } from '#game/ui/common/playOnce';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { onSuccess, POPUP_WITH_ITEMS } from '../wicked/wickedWindows';
import { WndWickedEquipRecipeRateTbl } from './WndWickedEquipRecipeRateTbl';

const EARLIER_GIFT_FIRST = 320000664;

const parts = { recipe_name: Label, list: rows(WndWickedEquipRecipeRateTbl) };

/** The gifts of a recipe, step by step, and the chances of each step. Gifts must be claimed in their order. */
export class WndWickedEquipRecipeRate extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipRecipeRate {
    return singleton(this);
  }

  private mIDRecipe = 0;
  private readonly mList = new ArrayCollection<s_wicked_equip_recipe_gift_item>();
  private readonly claiming = new ClaimGuard(Evt.recipeGiftAnswered);

  Open(idRecipe: number): void {
    this.mIDRecipe = idRecipe;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipRecipeRate);
  }

  Claim(step: s_wicked_equip_recipe_gift_item): void {
    // The steps are compared by identity, so `step` must be the very object that `GetCurGift`
    // returns; a copy with equal fields would be refused.
    if (WickedEquipMgr.Ins.GetCurGift(this.mIDRecipe, true) === step) this.claiming.send(MsgCommon.WickedEquipRecipeGift(step.sk_id));
    else errorTip_strGet(EARLIER_GIFT_FIRST);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    onSuccess(this, Evt.recipeGiftAnswered, () => this.OnClaimed());
  }

  override OnUpdateUI(): void {
    const recipe = s_wicked_equip_recipe.Ins.Query(this.mIDRecipe);
    if (!recipe) return;
    this.ui.recipe_name.text = recipe.sk_name;
    // The spread hands over a new array instead of the table's own one. A recipe without gifts
    // gives an empty list.
    fillList(this.ui.list, [...(s_wicked_equip_recipe_gift.Ins.Query(recipe.sk_id) ?? [])]);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mIDRecipe = 0;
  }

  private OnClaimed(): void {
    // The claimed step is found by the value in `WickedEquipMgr`, so that value must already be up
    // to date when this runs.
    const claimed = WickedEquipMgr.Ins.GetRecipeGetVal(this.mIDRecipe);
    const row = rowsOf(this.ui.list, WndWickedEquipRecipeRateTbl).find(({ data }) => data?.sk_val === claimed);
    const redraw = () => this.mList.refresh();
    // The refresh waits for the end of the effect. Without a matching row there is no effect to
    // wait for, so the list is refreshed at once.
    if (row) playOnce(row.ui.eft, 'pfsj', { onEnd: redraw });
    else redraw();
  }
}

registerWindow('WndWickedEquipRecipeRate', WndWickedEquipRecipeRate, parts, POPUP_WITH_ITEMS);
