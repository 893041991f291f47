import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { OnEudemonSkill, SetEudemonSkill } from '#game/ui/common/main/eudemons';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { EudemonSkill } from '#game/ui/eudemon/store/EudemonSkill';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { LimitedOffer } from './LimitedOffer';
import { USER_LIMIT_GIFT_TYPE } from './ZxLimitgiftMgr';

const parts = { skin_name: Label, card_role: UIMapRole, showSkill: each(EudemonSkill, 1, 4) };

/** The limited offer of a eudemon. */
export class WndEudemonsGift extends LimitedOffer<typeof parts> {
  static get Ins(): WndEudemonsGift {
    return singleton(this);
  }

  protected readonly kind = USER_LIMIT_GIFT_TYPE.tower;

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndEudemonsGift);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.showSkill, (slot) => {
      const eudemon = this.offer && previewOf(this.offer);
      if (eudemon) OnEudemonSkill(eudemon, slot);
    });
  }

  protected showSubject(offer: s_limit_gift_item): boolean {
    const { ui } = this;
    const eudemon = previewOf(offer);
    if (!eudemon) return false;
    for (const [slot, control] of ui.showSkill.entries()) SetEudemonSkill(control, eudemon, slot);
    UIEffect.SetModel(ui.card_role, tmpMdParams.get().CardType(eudemon.nType));
    ui.skin_name.text = offer.sk_name;
    return true;
  }
}

const previewOf = ({ sk_param }: s_limit_gift_item) => ZxEudemonMgr.Ins.GetPreEudemonByTypeID(Number(sk_param));

registerWindow('WndEudemonsGift', WndEudemonsGift, parts, DIALOG);
