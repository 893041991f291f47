import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { DecorateState } from '#game/model/ZXDecorateMgr';
import { setImage } from '#game/ui/common/fill';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DecorationPage } from './DecorationPage';
import { lookFaces } from './decorationKinds';

const parts = {
  icon_desc: Label,
  attr: UIComponent,
  attr_title: UIComponent,
  attrRow: each(UIComponent, 1, 3, 'attr#'),
  Attr_icon: each(Image, 1, 3),
  Attr_num: each(Label, 1, 3),
};

/** The page of the look faces. If a face has attributes, they are shown in place of its description. */
export class WndDecorateIcon extends DecorationPage<typeof parts> {
  readonly kind = lookFaces;

  protected override showChoice(row: s_decorate_item, state: DecorateState): void {
    super.showChoice(row, state);
    const { ui } = this;
    const effects = row.GetActAttr();
    // The head already has the picture in use: without a decoration, the one that the player has chosen on his card.
    if (state !== DecorateState.worn) setImage(ui.myHead, 'img_head', row.sk_decorate_img);
    ui.icon_desc.text = row.sk_item_desc;
    visible(ui.icon_desc, !effects.length);
    for (const part of [ui.attr, ui.attr_title]) visible(part, effects.length > 0);
    for (const [n, line] of ui.attrRow.entries()) {
      const effect = effects.at(n - 1);
      visible(line, !!effect);
      if (!effect) continue;
      ui.Attr_icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.Attr_num[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
  }
}

registerView('WndDecorateIcon', WndDecorateIcon, parts, 'appearance_iconSkin');
