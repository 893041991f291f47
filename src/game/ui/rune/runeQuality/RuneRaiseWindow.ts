import { strFormat } from '#core/base/strings';
import { each, type Parts, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_rune_attr_group } from '#game/data/tables/s_rune_attr_group';
import type { s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import { s_rune_rand } from '#game/data/tables/s_rune_rand';
import { PowerFormate } from '#game/data/text/numberTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { ResultEvent } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { RequestGuard } from '#game/msg/RequestGuard';
import { SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { powerOfAttributes, type RuneInfo } from '../runes/RuneInfo';
import { nextQualityCost } from '../runes/runeRules';
import { skillOf } from '../runes/runeSkills';
import { openRuneSkillTip, showRune, showRuneSkill } from '../runes/runeViews';

const HAVE_OF_NEED = 20010511;

const raiseParts = {
  item: Component,
  /** The places for the effect that plays all the time, and for the one that covers the rune while it is raised. */
  ani: Group,
  item_ani: Group,
  battle_power: Label,
  pre: each(Component, 0, 2),
  next: each(Component, 0, 2),
  // The first item that it costs.
  item3: Component,
  itemName3: Label,
  materialNum2: Label,
  btnPre: Button,
  btnRule: Button,
  btnUpQua: Button,
};

/** The rune that is raised. If the window was opened from a hero, his id and the rune's slot. */
export interface RaiseTarget {
  readonly rune: RuneInfo;
  readonly idCard: number;
  readonly pos: number;
}

/** The differences between the two windows. */
interface RaiseKind {
  readonly window: number;
  readonly rules: number;
  readonly answer: ResultEvent;
  /** `circle`: the effect around the rune. `flash`: the effect that plays after a tap; at its end the request is sent. */
  readonly circle: string;
  readonly flash: string;
}

/** Raises a rune to its next quality. It shows the costs, the skills before and after, and how much power it gains. */
export abstract class RuneRaiseWindow<P extends Parts> extends UIBase<P & typeof raiseParts> {
  protected mTarget?: RaiseTarget;
  /** Set from the tap on the button until the server has answered. */
  protected mIsWorking = false;
  /** The rune of the last request. Before its answer comes, the window may have been opened for another one. */
  private raised?: RuneInfo;
  private readonly raising: RequestGuard;

  constructor(private readonly kind: RaiseKind) {
    super();
    this.raising = new RequestGuard(kind.answer);
    this.raising.onFree = () => this.mIsShow && this.rest();
  }

  private get frame(): Ui<typeof raiseParts> {
    return this.ui as Ui<typeof raiseParts>;
  }

  Open(rune: RuneInfo, idCard = 0, pos = 0): void {
    this.mTarget = { rune, idCard, pos };
    UIMgr.Ins.OpenWindow(this.kind.window);
  }

  override OnCreateWindow(): void {
    const { frame } = this;
    this.tap(frame.item, () => this.mTarget && this.openTip(this.mTarget.rune));
    this.tap(frame.btnPre, () => this.mTarget && this.openPreview(this.mTarget));
    this.tap(frame.pre, (slot) => openRuneSkillTip(skillOf(this.mTarget?.rune, slot)));
    this.tap(frame.next, (slot) => openRuneSkillTip(skillOf(this.mTarget?.rune, slot, 1)));
    this.tap(frame.btnRule, () => openRules(this.kind.rules));
    this.tap(frame.btnUpQua, () => this.OnBtnUpQua());
  }

  override OnInit(): void {
    this.AddObserver(this.kind.answer, ({ data: ok }) => this.OnAnswer(ok));
    this.rest();
  }

  override OnUpdateUI(): void {
    const { frame } = this;
    const rune = this.mTarget?.rune;
    if (!rune) return;
    showRune(frame.item, rune);
    for (const [slot, icon] of frame.pre.entries()) {
      showRuneSkill(icon, skillOf(rune, slot));
      showRuneSkill(frame.next[slot], skillOf(rune, slot, 1));
    }
    frame.battle_power.text = PowerFormate(powerGainOf(rune));
    const cost = nextQualityCost(rune);
    if (!cost) return;
    showItemCost(frame.item3, frame.itemName3, frame.materialNum2, cost.sk_item_type, cost.sk_item_num);
    this.showSecondCost(cost);
  }

  override OnHideWindow(): void {
    this.clearEffects();
    this.mIsWorking = false;
  }

  ReloginClearData(): void {
    this.mTarget = this.raised = undefined;
  }

  protected abstract showSecondCost(cost: s_rune_quality_cost_item): void;
  /** Whether the player has the other things that it costs. If not, he is told what is missing. */
  protected abstract checkSecondCost(cost: s_rune_quality_cost_item): boolean;
  protected abstract request(idRune: number): Message;
  protected abstract openTip(rune: RuneInfo): void;
  protected abstract openPreview(target: RaiseTarget): void;

  private OnBtnUpQua(): void {
    const rune = this.mTarget?.rune;
    const cost = rune && nextQualityCost(rune);
    if (!cost || this.mIsWorking || this.raising.busy) return;
    if (MainCommon.CheckItemNum(cost.sk_item_type, cost.sk_item_num, true) && this.checkSecondCost(cost)) this.work(rune);
  }

  private work(rune: RuneInfo): void {
    this.setWorking(true);
    const send = () => {
      if (this.raising.send(this.request(rune.idRune))) this.raised = rune;
      else this.rest();
    };
    playOnce(this.frame.item_ani, this.kind.flash, { action: 'd_show', onEnd: send });
  }

  private rest(): void {
    this.setWorking(false);
  }

  private setWorking(isWorking: boolean): void {
    this.mIsWorking = isWorking;
    this.frame.item.visible = !isWorking;
    this.clearEffects();
    const action = isWorking ? 'ani2' : 'ani1';
    UIEffect.AddEffectFront(this.frame.ani, tmpEft.get().SetEft(this.kind.circle).SetAction(action));
  }

  private clearEffects(): void {
    UIEffect.DelSeqAni(this.frame.ani);
    UIEffect.DelSeqAni(this.frame.item_ani);
  }

  private OnAnswer(ok: boolean): void {
    const { raised: rune } = this;
    this.raised = undefined;
    this.OnUpdateUI();
    if (!rune || !ok) return;
    getWnd('WndFlyGetItem2').AddItem([new ItemBase(rune.itemType, 1, 0, rune.idRune)]);
    if (UIMgr.Ins.IsWndVisible(WND.WndHeroMain)) getWnd('WndHeroMain').OnUpdateUI();
    if (rune === this.mTarget?.rune) this.SimpleClose();
  }
}

/** How much battle power the rune would gain by its next quality, if it keeps its star. */
function powerGainOf(rune: RuneInfo): number {
  const groups = s_rune_rand.Ins.QueryByType(rune.itemType + 1)?.attrAll ?? [];
  const attributes = groups.flatMap((group) => s_rune_attr_group.Ins.QueryGroup(group)).map(({ sk_id }) => sk_id);
  return Math.max(0, Math.round(powerOfAttributes(attributes, rune.starLev) - rune.GetAllAttrPower()));
}

/** If the player has too few of the item, a tap on the slot shows how to get it. */
export function showItemCost(slot: Component, name: Label, count: Label, itemType: number, amount: number): void {
  item.SetParam(slot, tmpItemParam.get().SetItemType(itemType).SetAttr(SlotAttr.needed, amount));
  name.text = item.GetName(itemType);
  showHaveOfNeed(count, amountHeld(itemType), amount);
}

export function showHaveOfNeed(label: Label, have: number, need: number): void {
  label.text = strFormat(HAVE_OF_NEED, have, need);
  SetCommonTextColor(label, have >= need);
}

registerView('RuneRaiseWindow', RuneRaiseWindow, raiseParts);
