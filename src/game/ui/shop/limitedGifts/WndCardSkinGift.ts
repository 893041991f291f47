import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { s_skill } from '#game/data/tables/s_skill';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { HeroOffer } from './HeroOffer';
import { USER_LIMIT_GIFT_TYPE } from './ZxLimitgiftMgr';

const parts = {
  skin_name: Label,
  skin_map: Image,
  act: each(Group, 0, 3),
  base_icon: each(Image, 0, 3),
  wear_Attr: each(Label, 0, 3),
  iconSkill: Image,
  desSkill: Label,
};

/** The limited offer of a hero's skin, which is the first item of its gift. */
export class WndCardSkinGift extends HeroOffer<typeof parts> {
  static get Ins(): WndCardSkinGift {
    return singleton(this);
  }

  protected readonly kind = USER_LIMIT_GIFT_TYPE.card_skin;

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndCardSkinGift);
  }

  protected showSubject(offer: s_limit_gift_item, firstItem: number): boolean {
    const { ui } = this;
    const skin = s_card_skin.Ins.Query(firstItem);
    if (!skin || !this.showHero(offer, skin.sk_id)) return false;
    ui.skin_name.text = skin.sk_name;
    ui.skin_map.source = `ywbg885_${skin.sk_quality}_png`;
    for (const [n, group] of ui.act.entries()) {
      const effect = skin.arrEft[n];
      visible(group, !!effect);
      if (!effect) continue;
      ui.base_icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.wear_Attr[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
    const skill = s_skill.Ins.QueryItem(skin.sk_skill);
    visible(ui.iconSkill, !!skill);
    visible(ui.desSkill, !!skill);
    ui.iconSkill.source = skill?.picture;
    ui.desSkill.textFlow = strHtmlParse(skill?.sk_desc ?? '');
    return true;
  }
}

registerWindow('WndCardSkinGift', WndCardSkinGift, parts, DIALOG);
