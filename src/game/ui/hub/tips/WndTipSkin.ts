/*
 * Shows a hero's skin: the model on its background, the attributes it gives and its skill, if it
 * has one. OpenWindow stores the skin's ID and asks for the window, and the getter looks the row
 * up again at each use, so drawing and tapping work from the same ID. A tap on the skill picture
 * opens the skill tip.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { MainCommon } from '../../common/MainCommon';
import { tmpMdParams } from '../../common/ModelParams';
import { UIEffect } from '../../common/UIEffect';
import { UIMapRole } from '../../common/UIMapRole';
import { WND } from '../../windows';
import { WndTipSkill } from './WndTipSkill';

const parts = {
  card_name: Label,
  skin_name: Label,
  skin_map: Image,
  card_role: UIMapRole,
  g_base: each(Group, 1, 4),
  base_icon: each(Image, 1, 4),
  base_attr: each(Label, 1, 4),
  skill_g: Group,
  ImgItem: Image,
  lev: Label,
};

/** Explains a skin of a hero. */
export class WndTipSkin extends UIBase<typeof parts> {
  static get Ins(): WndTipSkin {
    return singleton(this);
  }

  private itemType = 0;

  OpenWindow(skin: number): void {
    this.itemType = skin;
    UIMgr.Ins.OpenWindow(WND.WndTipSkin);
  }

  private get skin() {
    return s_card_skin.Ins.Query(this.itemType);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.ImgItem, () => this.skin?.sk_skill && WndTipSkill.Ins.OpenSkill(this.skin.sk_skill));
  }

  override OnInit(): void {
    // A finished payment closes the tip, whatever was paid for.
    this.AddObserver(Evt.paymentDone, this.SimpleClose);
  }

  override OnUpdateUI(): void {
    const { ui, skin } = this;
    const card = s_card.Ins.Query(skin?.sk_card_type ?? 0);
    // An unknown skin or hero leaves the window as it was.
    if (!skin || !card) return;
    for (const [n, group] of ui.g_base.entries()) {
      // Places are numbered from 1, effects from 0. A skin with two effects fills places 1 and 2
      // and hides 3 and 4; effects after the fourth are not shown.
      const effect = skin.arrEft[n - 1];
      visible(group, !!effect);
      if (!effect) continue;
      ui.base_icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.base_attr[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
    // A skin need not have a skill. Then the group is hidden, and picture and level are cleared so
    // that nothing stays from the skin before.
    const skill = s_skill.Ins.QueryItem(skin.sk_skill);
    visible(ui.skill_g, !!skill);
    ui.ImgItem.source = skill?.picture;
    ui.lev.text = skill ? String(skill.sk_lev) : '';
    MainCommon.SetTextWithQua(ui.card_name, card.sk_name, ZX_GLOBAL.GetCardQua(card.sk_star));
    // The background follows the skin's quality: 5 gives ywbg885_5_png. The colour of the hero's
    // name follows his stars instead.
    ui.skin_map.source = `ywbg885_${skin.sk_quality}_png`;
    ui.skin_name.text = skin.sk_name;
    // The model needs both IDs, the skin's and the hero's, and takes its stars from the hero's
    // table row, not from a hero the player owns.
    UIEffect.SetModel(ui.card_role, tmpMdParams.get().SetSpecialCardMP(skin.sk_id, card.sk_id).Star(card.sk_star));
  }
}

registerWindow('WndTipSkin', WndTipSkin, parts, DIALOG);
