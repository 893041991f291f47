import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const LEVEL = 550020945;

const parts = {
  g_all: Group,
  /** 0 is the title before, 1 the new one. */
  name: each(Label, 0, 1),
  img: each(Image, 0, 1),
  lev: each(Label, 0, 1),
  gClergy: Group,
  arrowClergy: Image,
  gAttr: each(Group, 0, 3),
  icon: each(Image, 0, 3),
  desc: each(Label, 0, 3),
  attr: each(Label, 0, 3),
};

/** A hero has got his next title. */
export class WndClergyUpSuc extends UIBase<typeof parts> {
  static get Ins(): WndClergyUpSuc {
    return singleton(this);
  }

  private idCard = 0;

  Open(idCard: number): void {
    this.idCard = idCard;
    UIMgr.Ins.OpenWindow(WND.WndClergyUpSuc);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_all, () => this.SimpleClose());
    // The rays reach beyond the board. A tap there meets the mask, which closes the window too.
    if (this.curSkin) this.curSkin.touchEnabled = false;
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const card = ZxCardMgr.Ins.GetCInfo(this.idCard);
    if (!card) return;
    const [before, now] = [card.u16ClergyLev - 1, card.u16ClergyLev].map((level) => s_card_clergy.Ins.QueryLev(card.idCardType, level));
    for (const [n, row] of [before, now].entries()) {
      ui.name[n].text = row?.sk_name ?? '';
      ui.img[n].source = row?.sk_icon;
      ui.lev[n].text = strFormat(LEVEL, row?.sk_lev ?? 0);
    }
    for (const part of [ui.gClergy, ui.arrowClergy]) visible(part, !!before);
    for (const [n, line] of ui.gAttr.entries()) {
      const effect = now?.arrEft[n];
      visible(line, !!effect);
      if (!effect) continue;
      ui.icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.desc[n].text = `${s_effect.Ins.QueryDesc(effect.eType)}:`;
      ui.attr[n].text = GetEffectVal(effect.eType, effect.val);
    }
  }

  ReloginClearData(): void {
    this.idCard = 0;
  }
}

registerWindow('WndClergyUpSuc', WndClergyUpSuc, parts, { need_black: true });
