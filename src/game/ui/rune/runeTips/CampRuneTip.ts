import { strFormat } from '#core/base/strings';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import type { RuneInfo } from '../runes/RuneInfo';
import { RuneTip, type TipView } from './RuneTip';
import { campParts, showCamp } from './tipBlocks';

const NAME_WITH_CAMP = 20010521;

const campTipParts = {
  ...campParts,
  /** The place for the effect of the rune's camp. */
  gx: Group,
  /** The buttons that recast and change the camp. */
  g_btn2: Group,
  btnRecast: Button,
  btnSwitch: Button,
  /** Shows or hides an explanation of camps. */
  camp_tip: Button,
  g_camp_type: Group,
};

/** The tip of a rune that has a camp: a colourful or an ancient one. */
export abstract class CampRuneTip<P extends Parts> extends RuneTip<P & typeof campTipParts> {
  protected override readonly attributeCount = 3;

  private get campUi(): Ui<typeof campTipParts> {
    return this.ui as Ui<typeof campTipParts>;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { btnRecast, btnSwitch, camp_tip, g_camp_type } = this.campUi;
    this.leadsOn(btnRecast, ({ rune }) => getWnd('WndRuneRecast').Open(rune));
    this.leadsOn(btnSwitch, ({ rune }) => getWnd('WndRuneSwitch').Open(rune.idRune));
    this.tap(camp_tip, () => visible(g_camp_type, !g_camp_type.visible));
  }

  override OnInit(): void {
    super.OnInit();
    const { gx, g_camp_type } = this.campUi;
    const camp = this.mView?.rune.camp;
    this.setCurState(`p${camp || 1}`);
    visible(g_camp_type, false);
    UIEffect.DelSeqAni(gx);
    if (camp) UIEffect.AddEffectFront(gx, tmpEft.get().SetEft(`cshs_${camp}`).SetAction('d_show'));
  }

  protected override nameOf({ camp }: RuneInfo, name: string): string {
    return camp ? strFormat(NAME_WITH_CAMP, ZX_GLOBAL.GetCampName(camp), name) : name;
  }

  /** Shows or hides the camp's attributes and its buttons. */
  protected PartUI_Camp({ rune, cardId, showBtn }: TipView, isShown: boolean, openCount: number): void {
    const { campUi } = this;
    visible(campUi.g_camp, isShown);
    visible(campUi.g_btn2, isShown && showBtn);
    if (isShown) showCamp(campUi, rune, cardId, openCount);
  }
}

registerView('CampRuneTip', CampRuneTip, campTipParts);
