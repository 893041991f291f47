/*
 * Shows a eudemon's power skill with up to three evolutions, and lets the player unlock, apply or
 * take off the selected one. Open stores the eudemon and picks a slot, and OnUpdateUI redraws the
 * skill, the slots and the selected evolution from these. The button sends the operation that
 * belongs to the slot's state; the answer redraws everything and, on success, plays the effects.
 * Nothing is changed locally: what is applied or unlocked is read from the eudemon each time.
 */
import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_eudemon_power_skill_evolution } from '#game/data/tables/s_eudemon_power_skill_evolution';
import { s_skill } from '#game/data/tables/s_skill';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { BitTest } from '#game/model/bits';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import { EvolutionOperation, SkillKind } from '../store/traits';

const HELD = 440000594;
const LOCKED_HINT = 440000599;
/** Text ids: the slot is added to the first, the skill's `sk_type` to the second. */
const UNLOCKED_HINT = 440000600;
const SKILL_TYPE = 510000600;

/** For each state of an evolution: its picture, the label of the button, and the operation that this requests. */
const states = {
  applied: { picture: 'ywbg766_2_png', label: 440000598, operation: EvolutionOperation.eEEOT_UN_MAGIC },
  unlocked: { picture: 'ywbg766_1_png', label: 440000595, operation: EvolutionOperation.eEEOT_MAGIC },
  locked: { picture: 'ywbg766_3_png', label: 440000596, operation: EvolutionOperation.eEEOT_ACTIVE },
};

/**
 * The unlock bit is tested first, so a slot without it is locked whatever the applied id says. The
 * slot itself is compared with that id, while Open looks the id up by sk_id; the two agree as long
 * as the rows carry the ids 1, 2, 3 in table order.
 */
function stateOf({ u32ActiveEvolutionFlag, u32EvolutionMagicId }: EudemonInfo, slot: number) {
  if (!BitTest(u32ActiveEvolutionFlag, slot)) return states.locked;
  return slot === u32EvolutionMagicId ? states.applied : states.unlocked;
}

/**
 * Slots count from 1 and these rows from 0, so slot 3 is row 2. Every lookup by slot has to
 * subtract one.
 */
const evolutions = () => s_eudemon_power_skill_evolution.Ins.QueryAllArr();

const parts = {
  // The skill.
  showSkill: EudemonSkill,
  skill_name: Label,
  skill_type: Label,
  lbl_cd: Label,
  explain: Label,
  // The evolutions.
  gbtn: each(Group, 1, 3),
  map_icon: each(Image, 1, 3),
  pick: each(Image, 1, 3),
  flag_: each(Image, 1, 3),
  stateimg: each(Image, 1, 3),
  // The selected one.
  use_item7: Component,
  item_name: Label,
  item_quantity: Label,
  item_explain: Label,
  tip: Group,
  tip_desc: Label,
  btn_g: Group,
  btnSwitch: Button,
  flag_ev: Image,
  // Effects and animations.
  long_ani1: Group,
  long_ani2: Group,
  skill_ani: Group,
  ani: TweenGroup,
};

/** The evolutions of a power skill: each is unlocked with an item, and one is applied. As a tip it only shows the applied one. */
export class WndEudemonPowerSkillTips extends UIBase<typeof parts> {
  static get Ins(): WndEudemonPowerSkillTips {
    return singleton(this);
  }

  private mMainEudemon?: EudemonInfo;
  private skillid = 0;
  /**
   * In a tip the button group is hidden and taps on slots are ignored, so the selection stays
   * where Open put it.
   */
  private istip = false;
  /** The selected slot, from 1. */
  private selindex = 1;
  private readonly guard = new RequestGuard(Evt.eudemonEvolutionAnswered);

  /**
   * The fields are set before the window opens, because drawing reads them. Without a eudemon
   * nothing opens and the earlier state stays.
   */
  Open(eudemon: EudemonInfo | undefined, skillId: number, isTip = false): void {
    if (!eudemon) return;
    this.mMainEudemon = eudemon;
    this.skillid = skillId;
    this.istip = isTip;
    // Selects the applied evolution: found at index 2, it gives slot 3. If none is applied,
    // findIndex gives -1, the sum is 0, and the fallback selects slot 1.
    this.selindex = evolutions().findIndex(({ sk_id }) => sk_id === eudemon.u32EvolutionMagicId) + 1 || 1;
    UIMgr.Ins.OpenWindow(WND.WndEudemonPowerSkillTips);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.gbtn, (slot) => this.OnBtnSlot(slot));
    this.tap(this.ui.btnSwitch, () => this.OnBtnSwitch());
  }

  override OnInit(): void {
    this.AddObserver(Evt.eudemonEvolutionAnswered, this.OnRetEvolution);
    // The steady lights start at each opening, since OnHideWindow removes them.
    this.playAuras(false);
    this.PlayUITween(this.ui.ani, 0);
  }

  override OnUpdateUI(): void {
    const eudemon = this.mMainEudemon;
    if (!eudemon) return;
    this.PartUI_Skill(eudemon);
    this.PartUI_Slots(eudemon);
    this.PartUI_Selected(eudemon);
  }

  /**
   * With the eudemon dropped, OnUpdateUI and OnBtnSwitch return early until the next Open.
   */
  override OnHideWindow(): void {
    const { ui } = this;
    this.mMainEudemon = undefined;
    for (const place of [ui.long_ani1, ui.long_ani2, ui.skill_ani]) UIEffect.DelSeqAni(place);
  }

  /** The item that unlocks the selected evolution. */
  private get selitem(): number {
    // The 0 for a slot without a row makes PartUI_Selected stop before it reads that row.
    return evolutions()[this.selindex - 1]?.sk_item_type ?? 0;
  }

  /** Shows the skill with the picture of the selected evolution, whether that is applied or not. */
  private PartUI_Skill(eudemon: EudemonInfo): void {
    const { ui } = this;
    const skill = s_skill.Ins.Query(this.skillid);
    visible(ui.btn_g, !!skill && !this.istip);
    visible(ui.lbl_cd, !!skill);
    if (!skill) return;
    ui.showSkill.show(eudemon, SkillKind.power);
    // Set after show, so that the picture of the selected slot replaces whatever show has put
    // there for the eudemon.
    ui.showSkill.ui.pic.source = s_eudemon_power_skill_evolution.Ins.QueryImg(this.selindex);
    visible(ui.showSkill.ui.pic, true);
    ui.skill_name.text = skill.sk_name;
    // For example, sk_type 2 reads text 510000602.
    ui.skill_type.text = strGet(SKILL_TYPE + skill.sk_type);
    ui.explain.textFlow = strHtmlParse(skill.sk_real_desc);
  }

  private PartUI_Slots(eudemon: EudemonInfo): void {
    const { ui } = this;
    for (const [slot, button] of ui.gbtn.entries()) {
      const row = evolutions()[slot - 1];
      // The layout has three slots; those beyond the end of the table are hidden and not filled.
      visible(button, !!row);
      if (!row) continue;
      ui.map_icon[slot].source = IconInfoMgr.Ins.QueryItem(row.sk_item_type);
      ui.stateimg[slot].source = stateOf(eudemon, slot).picture;
      visible(ui.pick[slot], slot === this.selindex);
      visible(ui.flag_[slot], EudemonFlag.Ins.GetPowerMagFlagByPos(eudemon.idEudemon, slot));
    }
  }

  private PartUI_Selected(eudemon: EudemonInfo): void {
    const { ui, selindex: slot, selitem: itemType } = this;
    if (!itemType) return;
    const state = stateOf(eudemon, slot);
    const held = amountHeld(itemType);
    item.SetType(ui.use_item7, itemType);
    ui.item_name.text = item.GetName(itemType);
    ui.item_explain.textFlow = strHtmlParse(evolutions()[slot - 1].sk_desc);
    ui.item_quantity.text = strFormat(HELD, held);
    MainCommon.SetCommonTextColor(ui.item_quantity, held > 0);
    // The amount matters only for unlocking, so it is hidden for an unlocked or applied evolution,
    // and in a tip.
    visible(ui.item_quantity, state === states.locked && !this.istip);

    ui.btnSwitch.label = strGet(state.label);
    // Only a locked evolution without its item disables the button. Applying or taking off works
    // with none held.
    ui.btnSwitch.enabled = state !== states.locked || held > 0;
    // Slot 2 reads text 440000602 once it is unlocked; a locked slot has the same hint whichever
    // it is. For the applied one the hint is hidden below.
    ui.tip_desc.text = strGet(state === states.locked ? LOCKED_HINT : UNLOCKED_HINT + slot);
    visible(ui.tip, state !== states.applied);
    visible(ui.flag_ev, EudemonFlag.Ins.GetPowerMagFlagByPos(eudemon.idEudemon, slot));
  }

  private OnBtnSlot(slot: number): void {
    if (this.istip) return;
    this.selindex = slot;
    this.PlayUITween(this.ui.ani, 0);
    // A full redraw is needed, because the skill's picture, the pick marks and the details all
    // depend on the selected slot.
    this.OnUpdateUI();
  }

  private OnBtnSwitch(): void {
    const { mMainEudemon: eudemon, selindex: slot } = this;
    if (!eudemon) return;
    const state = stateOf(eudemon, slot);
    // Only unlocking has the item counted; the other two operations go straight to the guard. The
    // state is worked out again here, so the request follows the eudemon's present flags and not
    // the label drawn earlier.
    if (state !== states.locked || MainCommon.CheckItemNum(this.selitem, 1, true))
      this.guard.send(MsgCommon.UserEudemonEvolutionMagicReq(eudemon.idEudemon, slot, state.operation));
  }

  private OnRetEvolution({ data: ok }: Heard<'eudemonEvolutionAnswered'>): void {
    // Comes before the check of the answer, so a refusal also brings the window back in line with
    // the eudemon's data.
    this.OnUpdateUI();
    if (!ok) return;
    this.playAuras(true);
    playOnce(this.ui.skill_ani, 'jhs', { action: 'd_show', onEnd: () => this.OnUpdateUI() });
    this.PlayUITween(this.ui.ani, 0);
  }

  /** The two lights around the skill; with `flare` they flare up once before they go on. */
  private playAuras(flare: boolean): void {
    const play = (place: Group, name: string, once: boolean) => {
      const effect = tmpEft
        .get()
        .SetEft(name)
        .SetAction(once ? 'ani2' : 'ani1');
      // A flare plays ani2 once, then its callback calls play again with once = false. That second
      // call starts ani1 with no callback, which ends the chain.
      UIEffect.AddEffectFront(place, once ? effect.SetPlayCount(1).SetCB(() => play(place, name, false)) : effect);
    };
    play(this.ui.long_ani1, 'jhsq', flare);
    play(this.ui.long_ani2, 'jhsh', flare);
  }
}

registerWindow('WndEudemonPowerSkillTips', WndEudemonPowerSkillTips, parts, DIALOG);
