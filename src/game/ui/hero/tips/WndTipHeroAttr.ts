import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { CardParam } from '#game/ui/common/CardParam';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { TouchPoint } from '#platform/input/TouchEvent';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { TipCardAttr } from './TipCardAttr';

const IN_CRYSTAL = 0x00ddfe;
const PLAIN = 0xffeeac;

const parts = {
  /** Labels with the values, numbered like `CardAttr`. */
  attr: each(optional(Label), 4, 59),
  /** The lines of the attributes, numbered like their effects. */
  shuxing: each(optional(Group), 1, 198),
};

/** All attributes of a hero. A tap on one explains it. */
export class WndTipHeroAttr extends UIBase<typeof parts> {
  static get Ins(): WndTipHeroAttr {
    return singleton(this);
  }

  private readonly mParam = new TipCardAttr();

  Open(hero: CardParam): void {
    this.mParam.get().CloneFrom(hero);
    UIMgr.Ins.OpenWindow(WND.WndTipHeroAttr);
  }

  Close(): void {
    UIMgr.Ins.CloseWindow(WND.WndTipHeroAttr);
  }

  override OnCreateWindow(): void {
    for (const [effect, line] of this.ui.shuxing.entries())
      this.AddCtrlLsn(line, (touch) => {
        const { stageX: x, stageY: y } = touch as TouchPoint;
        getWnd('WndTipsHeroAttrbute').Open(effect, { x, y });
      });
  }

  override OnUpdateUI(): void {
    const { mParam: hero } = this;
    const isInCrystal = !!hero.idCard && !!ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(hero.idCard);
    for (const [attribute, label] of this.ui.attr.entries()) {
      label.text = hero.GetAttr(attribute);
      label.textColor = isInCrystal ? IN_CRYSTAL : PLAIN;
    }
  }

  ReloginClearData(): void {
    this.mParam.Reset();
  }
}

registerWindow('WndTipHeroAttr', WndTipHeroAttr, parts, DIALOG);
