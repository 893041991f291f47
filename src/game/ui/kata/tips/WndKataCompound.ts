import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { cardOf, nextQualityCost } from '../cards/cardRules';
import { KATA_DIALOG, showCard } from '../cards/display';
import { isEquipped, type KataInfo } from '../cards/KataInfo';
import { WndKataMain } from '../cards/WndKataMain';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { WndKataCompound_Tbl } from './WndKataCompound_Tbl';

const TOO_FEW_CHOSEN = 320000448;

const parts = {
  main_kata: Component,
  g_cost: each(Group, 0, 1),
  cost_kata: each(Component, 0, 1),
  list: rows(WndKataCompound_Tbl),
  g_none: Group,
  btnCompound: Button,
  rect_ani1: Group,
  rect_ani2: Group,
};

/** Raises a card with all its stars to the next quality. This costs other cards of the same quality and star. */
export class WndKataCompound extends UIBase<typeof parts> {
  static get Ins(): WndKataCompound {
    return singleton(this);
  }

  /** Undefined once the compound has succeeded, while its effect plays. */
  private mKInfo?: KataInfo;
  /** The chosen material, in the order in which it was chosen. */
  private mCost: KataInfo[] = [];
  private mNeedNum = 0;
  private readonly mList = new ArrayCollection<KataInfo>();
  private readonly compounding = new RequestGuard(Evt.kataStarUpAnswered);

  Open(record: KataInfo): void {
    const card = cardOf(record);
    const cost = card && nextQualityCost(card);
    if (!cost || cost.sk_cost_self) return;
    this.mKInfo = record;
    this.mCost = [];
    this.mNeedNum = cost.sk_cost_num;
    UIMgr.Ins.OpenWindow(WND.WndKataCompound);
  }

  InCost(record: KataInfo): boolean {
    return this.mCost.includes(record);
  }

  /** Chooses a card, or gives up a chosen one. If there are enough already, the new card replaces the last one. */
  AddCost(record: KataInfo): void {
    if (this.InCost(record)) this.choose(this.mCost.filter((chosen) => chosen !== record));
    else if (this.mNeedNum) this.choose([...this.mCost.slice(0, this.mNeedNum - 1), record]);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.g_cost, (slot) => this.choose(this.mCost.filter((_, i) => i !== slot)));
    this.tap(ui.btnCompound, () => this.OnBtnCompound());
  }

  override OnInit(): void {
    this.AddObserver(Evt.kataStarUpAnswered, this.OnLateAnswer);
    UIEffect.AddEffectFront(this.ui.rect_ani1, tmpEft.get().SetEft('hlhc_z').SetAction('ani1'));
    UIEffect.DelSeqAni(this.ui.rect_ani2);
  }

  override OnUpdateUI(): void {
    const card = cardOf(this.mKInfo);
    if (!card) return;
    const fitting = ZXKataMgr.Ins.records.filter((record) => {
      const other = cardOf(record);
      return record !== this.mKInfo && other?.sk_qua === card.sk_qua && other.sk_star === card.sk_star;
    });
    // The equipped cards come last, because the player needs them most.
    this.mList.source = fitting.sort((a, b) => Number(isEquipped(a)) - Number(isEquipped(b)));
    visible(this.ui.g_none, !this.mList.length);
    showCard(this.ui.main_kata, card.sk_id);
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    UIEffect.DelSeqAni(this.ui.rect_ani2);
    this.mKInfo = undefined;
    this.mCost = [];
    this.mNeedNum = 0;
    this.mList.removeAll();
  }

  private choose(cost: KataInfo[]): void {
    if (!this.mKInfo || this.compounding.busy) return;
    const touched = new Set([...this.mCost, ...cost]);
    this.mCost = cost;
    for (const record of touched) this.mList.itemUpdated(record);
    this.PartUI_Cost();
  }

  private PartUI_Cost(): void {
    for (const [slot, place] of this.ui.g_cost.entries()) {
      visible(place, slot < this.mNeedNum);
      showCard(this.ui.cost_kata[slot], this.mCost.at(slot)?.kataCard ?? 0);
    }
  }

  private OnBtnCompound(): void {
    const { mKInfo: record } = this;
    if (!record) return;
    const done = this.whileShown((ok) => ok && this.OnCompounded());
    if (this.mCost.length < this.mNeedNum) errorTip_strGet(TOO_FEW_CHOSEN);
    else if (this.compounding.send(MsgCommon.CreateKataStarUp(record, this.mCost), done)) WndKataMain.Ins.SaveRealtion();
  }

  /** The answer to an earlier opening has changed the card or the chosen ones. So the choice begins anew, if the card can advance further. */
  private OnLateAnswer({ data: ok }: Heard<'kataStarUpAnswered'>): void {
    const { mKInfo: record } = this;
    if (!ok || !record) return;
    this.SimpleClose();
    this.Open(record);
  }

  private OnCompounded(): void {
    const { ui } = this;
    this.mKInfo = undefined;
    playOnce(ui.rect_ani1, 'hlhc_z', { action: 'ani2' });
    playOnce(ui.rect_ani2, 'hlrh_q', { action: 'd_show', onEnd: () => this.SimpleClose() });
  }
}

registerWindow('WndKataCompound', WndKataCompound, parts, KATA_DIALOG);
