/*
 * Draws one recipe with the ranges of its possible results, and sends the request that starts a
 * make. `Open` stores the recipe id and goes back to a normal make before the window opens, since
 * drawing and sending both look the recipe up by that id. A tap on a check box only changes
 * `mMakeType` and redraws the window, so the score, words and attributes shown belong to the
 * chosen kind of make. `OnBtnMake` checks the costs again at the moment of the tap and hands the
 * message to a request guard.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { s_wicked_equip_recipe_group } from '#game/data/tables/s_wicked_equip_recipe_group';
import { countdownText } from '#game/model/timeTexts';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { WICKED_EQUIP_MAKE_TYPE } from '../wicked/makeRecords';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { WIECKED_EQUIP_WORD, WndWickedEquipWord } from '../wicked/WndWickedEquipWord';
import { LEVEL_LINE, levelBadge } from '../wicked/wickedViews';
import { recipeParts, showRecipe } from './recipeViews';
import { resultRange } from './resultRange';
import { WndWickedEquipMake } from './WndWickedEquipMake';

const MAKE_TIME = 320000653;
const WORD_RANGE = 320000654;
const ATTRIBUTE_RANGE = 320000659;
const HELD = 0x4efd00;
const LACKING = 0xfc0000;
const { eWEMT_NORMAL: NORMAL, eWEMT_SENIOR_BINDING: BOUND, eWEMT_SENIOR_UNBIND: UNBOUND } = WICKED_EQUIP_MAKE_TYPE;

const parts = {
  ...recipeParts,
  equip_name: Label,
  equip_lev: Label,
  img_wicked_lev: Image,
  make_time: Label,
  make_type_img: Image,
  equip_score_min: Label,
  equip_score_max: Label,
  g_init_attr: each(Group, 0, 2),
  init_attr_icon: each(Image, 0, 2),
  init_attr_num: each(Label, 0, 2),
  word_num: Label,
  g_attr_num: each(UIComponent, 0, 4),
  check_bind: CheckBox,
  cost_bind_icon: Image,
  cost_bind_num: Label,
  check_unbind: CheckBox,
  cost_unbind_icon: Image,
  cost_unbind_num: Label,
  btnAttrWord: Button,
  btnSuitWord: Button,
  btnMake: Button,
};

/** A recipe, and the pieces that it can make. The player chooses a normal or a senior make, and starts it. */
export class WndWickedEquipPreview extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipPreview {
    return singleton(this);
  }

  private mIDRecipe = 0;
  private mMakeType: WICKED_EQUIP_MAKE_TYPE = NORMAL;
  private readonly making = new RequestGuard(Evt.makeStartAnswered);

  Open(idRecipe: number): void {
    this.mIDRecipe = idRecipe;
    this.mMakeType = NORMAL;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipPreview);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAttrWord, () => WndWickedEquipWord.Ins.Open(WIECKED_EQUIP_WORD.attr, this.mIDRecipe, 0, 0));
    this.tap(ui.btnSuitWord, () => WndWickedEquipWord.Ins.Open(WIECKED_EQUIP_WORD.suit, this.mIDRecipe, 0, 0));
    this.tap(ui.check_bind, () => this.OnBtnMakeType(BOUND));
    this.tap(ui.check_unbind, () => this.OnBtnMakeType(UNBOUND));
    this.tap(ui.btnMake, () => this.OnBtnMake());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const recipe = s_wicked_equip_recipe.Ins.Query(this.mIDRecipe);
    // An id without a row changes nothing on screen; the parts keep what they showed before.
    if (!recipe) return;
    ui.equip_name.text = recipe.sk_name;
    ui.equip_lev.text = strFormat(LEVEL_LINE, recipe.lev);
    ui.img_wicked_lev.source = levelBadge(recipe.lev);
    ui.make_time.text = strGet(MAKE_TIME) + countdownText(recipe.sk_time);
    showRecipe(ui, recipe, (amount, isHeld) => (amount.textColor = isHeld ? HELD : LACKING));
    // Both senior kinds draw from the same group, so a change between bound and unbound alters the
    // check boxes and the badge but not the ranges.
    this.PartUI_Range(this.mMakeType === NORMAL ? recipe.sk_normal_gift : recipe.sk_senior_gift);
    // The price is passed for a normal make too, because both senior choices show their cost
    // before one is chosen.
    this.PartUI_MakeType(recipe.sk_senior_num);
  }

  override OnHideWindow(): void {
    this.mIDRecipe = 0;
    this.mMakeType = NORMAL;
  }

  private PartUI_Range(group: number): void {
    const { ui } = this;
    // A type without a row in `s_wicked_equip` becomes an empty array, which `flatMap` drops. If
    // no piece is left, `resultRange` gives 0 for all values.
    const results = s_wicked_equip_recipe_group.Ins.Query(group).flatMap((type) => s_wicked_equip.Ins.Query(type) ?? []);
    const { score, words, attributes } = resultRange(results);
    [ui.equip_score_min.text, ui.equip_score_max.text] = score.map(String);
    // There are three attributes for the three groups, so each group is set at every drawing. A
    // type of 0 hides its group, which also clears away an attribute that an earlier recipe left
    // there.
    for (const [n, { type, values }] of attributes.entries()) {
      visible(ui.g_init_attr[n], !!type);
      ui.init_attr_icon[n].source = s_effect.Ins.QueryIcon(type);
      ui.init_attr_num[n].text = strFormat(
        ATTRIBUTE_RANGE,
        s_effect.Ins.QueryDesc(type),
        ...values.map((value) => GetEffectVal(type, value, '')),
      );
    }
    ui.word_num.text = strFormat(WORD_RANGE, ...words);
    // Shows as many places as the highest possible number of words. With words of [2, 4], places 0
    // to 3 are visible and place 4 is hidden.
    for (const [n, place] of ui.g_attr_num.entries()) visible(place, n < words[1]);
  }

  private PartUI_MakeType(price: number): void {
    const { ui, mMakeType } = this;
    const showChoice = (type: WICKED_EQUIP_MAKE_TYPE, box: CheckBox, icon: Image, amount: Label) => {
      // The box follows `mMakeType` and not its own state. Choosing one box therefore clears the
      // other, and a normal make clears both.
      box.selected = mMakeType === type;
      icon.source = IconInfoMgr.Ins.QueryItem(specialItemOf(type));
      amount.text = String(price);
      MainCommon.SetCommonTextColor(amount, MainCommon.CheckItemNum(specialItemOf(type), price));
    };
    showChoice(BOUND, ui.check_bind, ui.cost_bind_icon, ui.cost_bind_num);
    showChoice(UNBOUND, ui.check_unbind, ui.cost_unbind_icon, ui.cost_unbind_num);
    visible(ui.make_type_img, mMakeType !== NORMAL);
    // A normal make gets the second picture as well, but the line above has hidden the image.
    ui.make_type_img.source = mMakeType === BOUND ? 'ywwd598_1_png' : 'ywwd598_2_png';
  }

  private OnBtnMakeType(type: WICKED_EQUIP_MAKE_TYPE): void {
    // A second tap on the chosen box goes back to a normal make. With `BOUND` chosen, a tap on the
    // same box gives `NORMAL`, and a tap on the other gives `UNBOUND`.
    this.mMakeType = type === this.mMakeType ? NORMAL : type;
    this.OnUpdateUI();
  }

  private OnBtnMake(): void {
    const { mMakeType: type } = this;
    const recipe = s_wicked_equip_recipe.Ins.Query(this.mIDRecipe);
    // The costs of the recipe are due for every kind of make; the special item comes on top for a
    // senior one. The first check that fails ends the method, so no message is built.
    if (!recipe || !MainCommon.CheckItemArr(recipe.arrCost, true)) return;
    if (type !== NORMAL && !MainCommon.CheckItemNum(specialItemOf(type), recipe.sk_senior_num, true)) return;
    // The place for the make is read when the message is built, not when this window opens.
    this.making.send(MsgCommon.WickedEquipMake(WndWickedEquipMake.Ins.GetMakePos(), recipe.sk_id, type), this.thenClose());
  }
}

/** The item that a senior make costs. */
const specialItemOf = (type: WICKED_EQUIP_MAKE_TYPE): number =>
  type === BOUND ? WickedEquipMgr.Ins.MakeBindItemType : WickedEquipMgr.Ins.MakeUnbindItemType;

// By its id alone, the window's dark background would lie below the tabs of the forge.
registerWindow('WndWickedEquipPreview', WndWickedEquipPreview, parts, {
  need_black: true,
  ani: true,
  uiZIndex: WND.WndWickedEquipMakeTab - 1,
});
