/*
 * Draws one skill of the preview at the level chosen in the WndRunePreview window. OnDataChg finds
 * the skill, fills the texts and hands the icon to showIcon; if there is no such skill, the texts
 * are blanked and the icon is hidden, so that nothing of an earlier row remains.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_rune_skillshow_item } from '#game/data/tables/s_rune_skillshow';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { hide, setImage, setText, showImage } from '#game/ui/common/fill';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const parts = { rune: Component, skillName: Label, desc: Label, recommend: Label };

/** A rune skill, and whom it suits. */
export class WndRunePreview_tbl extends BaseItemRenderer<typeof parts, s_rune_skillshow_item> {
  OnDataChg(): void {
    const { ui, data: shown } = this;
    // The levels of a skill have consecutive ids, starting with level 1 at sk_skill. With sk_skill
    // 500 and level 3, the id is 502.
    const skill = s_skill.Ins.QueryItem(shown.sk_skill + getWnd('WndRunePreview').Lev - 1);
    ui.skillName.text = skill?.sk_name ?? '';
    ui.desc.text = skill?.sk_real_desc ?? '';
    ui.recommend.text = skill ? shown.sk_recommend : '';
    ui.rune.visible = !!skill;
    // The icon is filled in a callback of wearSkin, as the parts that showIcon names belong to
    // that skin.
    if (skill) wearSkin(ui.rune, 'TalentSkin', () => showIcon(ui.rune, skill, shown));
  }
}

function showIcon(icon: Component, skill: s_skill_item, { sk_show_quality, sk_type: rating }: s_rune_skillshow_item): void {
  hide(icon, 'ImgSlot', 'master', 'g_talent_lev', 'g_star');
  setImage(icon, 'ImgItem', skill.picture);
  // The frame rises with the skill's level: a shown quality of 4 at level 3 gives number 6.
  setImage(icon, 'quaFrame', `ywtybg028_${sk_show_quality + skill.sk_lev - 1}_png`);
  setText(icon, 'lev', skill.sk_lev);
  // A rating of 0 has no picture, so undefined is passed.
  showImage(icon, 'ImgRate', rating > 0 ? `ywwd306_${rating}_png` : undefined);
}

registerView('WndRunePreview_tbl', WndRunePreview_tbl, parts, 'RunePreview_tbl_Skin');
