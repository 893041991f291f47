import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import type { Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { getWnd } from '#game/ui/getWnd';
import { BagTab } from '#game/ui/hero/list/heroLists';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { RUNE_MAX_QUA, type RuneInfo } from '../runes/RuneInfo';
import { isNextStarAffordable } from '../runes/runeRules';
import { AT_LAST_STAR, runeParam } from '../runes/runeViews';
import { attributeParts, attributesOfRune, attributesWhenRaised, showAttributes, showSkills, skillParts } from './tipBlocks';

const NO_STARS_TO_RESET = 10000404;
const WEAR = 22000201;
const TAKE_OFF = 22000202;
const REPLACE = 22000203;
const MERGE = 10000423;
const MAKE_ESSENCE = 10000430;

const tipParts = {
  ...attributeParts,
  ...skillParts,
  item: Component,
  equip_name: Label,
  g_btn: Group,
  /** For a rune that a hero wears, takes it off. For a free one, opens the forge. */
  btnIdx0: Button,
  /** For a rune that a hero wears, opens the list of other runes. For a free one, puts it on. */
  btnIdx2: Button,
  g_btnStar: Group,
  btnStar: Button,
  flagStar: Image,
  btnWash: Button,
  btnReset: Button,
  btnSkill: Button,
};

/** How a tip was opened. */
export interface TipView {
  readonly rune: RuneInfo;
  /** The hero and the slot for which the tip was opened; 0 if there is none. */
  readonly cardId: number;
  readonly pos: number;
  readonly showBtn: boolean;
  readonly isBag?: boolean;
  /** Whether it shows the rune as it would be with its next quality. */
  readonly isPre?: boolean;
}

/** The common parts of the tips of runes that the player owns: attributes, skills, and the buttons for what he can do with the rune. */
export abstract class RuneTip<P extends Parts> extends UIBase<P & typeof tipParts> {
  protected mView?: TipView;
  /** The hero who has worn the rune when the tip was opened. */
  protected mOwner = 0;
  /** How many of the rune's attributes the tip shows. */
  protected readonly attributeCount: number = 6;
  private readonly wearing = new RequestGuard(Evt.runeWornAnswered);

  private get tip(): Ui<typeof tipParts> {
    return this.ui as Ui<typeof tipParts>;
  }

  override OnCreateWindow(): void {
    const { tip } = this;
    this.onTap(tip.btnIdx0, (view) => this.OnBtnTakeOffOrMerge(view));
    this.onTap(tip.btnIdx2, (view) => this.OnBtnWearOrReplace(view));
    this.onTap(tip.btnStar, (view) => this.OnBtnStar(view));
    this.leadsOn(tip.btnWash, ({ rune, cardId }) => getWnd('WndRuneWash').Open(rune, cardId));
    this.leadsOn(tip.btnReset, ({ rune }) => {
      if (rune.starLev > 0) getWnd('WndRecGet2').Open(rune, false);
      else errorTip_strGet(NO_STARS_TO_RESET);
    });
    this.leadsOn(tip.btnSkill, ({ rune, isPre }) => {
      getWnd('WndRunePreview').Open(rune.itemType + (isPre ? 1 : 0), rune.idOwner);
      // The window for choosing runes would cover the preview.
      if (UIMgr.Ins.IsWndVisible(WND.WndRuneCompFilter)) getWnd('WndRuneCompFilter').OnBtnYes();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.runeChanged, this.OnRuneChanged);
  }

  override OnUpdateUI(): void {
    const { tip, mView: view } = this;
    if (!view) return;
    const { rune, isPre, showBtn } = view;
    const param = runeParam(rune);
    if (isPre) param.SetItemType(rune.itemType + 1).SetQua(rune.qua + 1);
    item.SetParam(tip.item, param);
    item.SetParamName(tip.equip_name, param.SetName(this.nameOf(rune, param.name)));
    showAttributes(tip, (isPre ? attributesWhenRaised(rune) : attributesOfRune(rune)).slice(0, this.attributeCount));
    showSkills(tip, rune, isPre ? 1 : 0);
    visible(tip.g_btn, showBtn);
    if (showBtn) this.PartUI_Btn(view);
    this.drawOwn(view);
  }

  ReloginClearData(): void {
    this.mView = undefined;
    this.mOwner = 0;
  }

  /** Called when something has been done with this rune. Meanwhile the tip may have been opened for another one. */
  CloseFor(rune: RuneInfo): void {
    if (rune === this.mView?.rune) this.SimpleClose();
  }

  // ---- for the subclasses

  /** Draws the parts that only this subclass has. */
  protected abstract drawOwn(view: TipView): void;

  protected show(window: number, view: TipView): void {
    this.mView = view;
    this.mOwner = view.rune.idOwner;
    UIMgr.Ins.OpenWindow(window);
  }

  protected nameOf(_rune: RuneInfo, name: string): string {
    return name;
  }

  protected onTap(control: UIComponent, act: (view: TipView) => void): void {
    this.tap(control, () => this.mView && act(this.mView));
  }

  /** Binds a button that opens another window and closes the tip. */
  protected leadsOn(control: UIComponent, open: (view: TipView) => void): void {
    this.onTap(control, (view) => {
      open(view);
      this.SimpleClose();
    });
  }

  private PartUI_Btn(view: TipView): void {
    const { tip, mOwner: isWorn } = this;
    const { rune } = view;
    tip.btnIdx0.label = strGet(isForEssence(view) ? MAKE_ESSENCE : isWorn ? TAKE_OFF : MERGE);
    tip.btnIdx2.label = strGet(isWorn ? REPLACE : WEAR);
    visible(tip.g_btnStar, (s_rune_quality.Ins.Query(rune.qua)?.sk_skill_max ?? 0) > 0);
    visible(tip.btnReset, rune.isShowReborn);
    setComponentGray(tip.btnReset, !rune.starLev);
    setComponentGray(tip.btnStar, !rune.canStarUp);
    tip.flagStar.visible = isNextStarAffordable(rune);
  }

  private OnBtnTakeOffOrMerge(view: TipView): void {
    const { rune, pos } = view;
    if (this.mOwner && !isForEssence(view)) {
      if (rune.idRune && pos) this.equip(rune, 0, pos);
      return;
    }
    getWnd('WndCompMain').Open(isForEssence(view) ? COMP_TYPE.runeEssence : COMP_TYPE.rune);
    this.SimpleClose();
    getWnd('WndRuneList').SimpleClose();
  }

  private OnBtnWearOrReplace({ rune, cardId, pos }: TipView): void {
    if (!this.mOwner && cardId && pos) {
      this.equip(rune, cardId, pos);
      return;
    }
    if (this.mOwner) getWnd('WndRuneList').Open(cardId, pos);
    else getWnd('WndHeroList').Open(BagTab.heroes);
    this.SimpleClose();
  }

  private OnBtnStar({ rune }: TipView): void {
    if (!rune.canStarUp) {
      errorTip_strGet(AT_LAST_STAR);
      return;
    }
    getWnd('WndRuneStarUp').Open(rune.idRune);
    this.SimpleClose();
  }

  /** If `idCard` is 0, the rune is taken off. */
  private equip(rune: RuneInfo, idCard: number, pos: number): void {
    this.wearing.send(MsgVD.CreateEquipRuneReq(rune.idRune, idCard, pos), (ok) => {
      if (!ok) return;
      this.CloseFor(rune);
      getWnd('WndRuneList').CloseFor(idCard, pos);
    });
  }

  private OnRuneChanged({ data: idRune }: Heard<'runeChanged'>): void {
    if (idRune === this.mView?.rune.idRune) this.OnUpdateUI();
  }
}

/** Red runes cannot be merged any further. In the bag, their button leads to the essence tab of the forge. */
export const isForEssence = ({ rune, isBag }: TipView): boolean => !!isBag && rune.qua === RUNE_MAX_QUA;

registerView('RuneTip', RuneTip, tipParts);
