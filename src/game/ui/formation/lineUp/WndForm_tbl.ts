/*
 * Draws the rows of a candidate list in the line-up editor and passes taps back to it.
 * showCandidates pairs each id with its editor, so a row keeps no line-up state and asks the
 * editor whenever it draws. New data redraws the head, the health and the marks. After a change to
 * the line-up, refreshMarks redraws the marks alone, which leaves the list's data and scroll
 * position untouched.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { MoveListFocus } from '#core/ui/listFocus';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { setComponentGray } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { isFit } from './candidates';
import { cardSourceOf } from './modes';
import { showCardHead, showEudemonHead } from './places';

/** The window that a list of candidates belongs to. */
export interface LineUpEditor {
  /** The formation kind being edited. */
  readonly mForm: number;
  /**
   * Decides in which store the ids are looked up. Eudemon rows show neither health nor the
   * combination mark.
   */
  readonly mIsEudemon: boolean;
  /** Called when a candidate was tapped. */
  OnSetCard(id: number): void;
  CheckInTmpForm(id: number): boolean;
  /** Whether the candidate cannot be used now. */
  CheckLocked?(id: number): boolean;
  /**
   * Asked for heroes only; PartUI_Marks skips it when the editor handles eudemons.
   */
  CheckShowComb(idCard: number): boolean;
}

export interface Candidate {
  /** The id of a hero or a eudemon. */
  readonly id: number;
  readonly editor: LineUpEditor;
}

const parts = {
  card_head: Component,
  g_inForm: UIComponent,
  g_lock: UIComponent,
  g_hp: UIComponent,
  hp: Label,
  bar_hp: ProgressBar,
  comb_g: UIComponent,
  comb_effect: UIComponent,
  ani: TweenGroup,
};

/** A hero or a eudemon that can be lined up. */
export class WndForm_tbl extends BaseItemRenderer<typeof parts, Candidate> {
  override OnCreateTbl(): void {
    // The candidate is read at the time of the tap, since the row can be given other data after it
    // was created.
    this.tap(this.ui.card_head, () => this.data.editor.OnSetCard(this.data.id));
  }

  OnDataChg(): void {
    const { id, editor } = this.data;
    if (editor.mIsEudemon) showEudemonHead(this.ui.card_head, id);
    else showCardHead(this.ui.card_head, id, editor.mForm);
    this.PartUI_Health();
    this.PartUI_Marks();
  }

  /** Shows the marks that depend on the line-up. */
  PartUI_Marks(): void {
    const { ui } = this;
    const { id, editor } = this.data;
    visible(ui.g_inForm, editor.CheckInTmpForm(id));
    // An editor without CheckLocked yields undefined here, which counts as not locked.
    visible(ui.g_lock, !!editor.CheckLocked?.(id));
    const isPartner = !editor.mIsEudemon && editor.CheckShowComb(id);
    visible(ui.comb_g, isPartner);
    // The tween's playing state records whether the mark is already on. Without this check, each
    // refresh would restart the tween and add the effect again.
    if (isPartner === ui.ani.isPlaying) return;
    if (isPartner) {
      this.PlayUITween(ui.ani, 0);
      UIEffect.AddEffectFront(ui.comb_effect, tmpEft.get().SetEft('ui_htj02'));
    } else {
      this.StopUITween(ui.ani);
      UIEffect.DelSeqAni(ui.comb_effect);
    }
  }

  private PartUI_Health(): void {
    const { ui } = this;
    const { id, editor } = this.data;
    // Undefined for eudemons and for formation kinds without a registered source. The health group
    // is then hidden and the grey is cleared.
    const source = editor.mIsEudemon ? undefined : cardSourceOf(editor.mForm);
    visible(ui.g_hp, !!source);
    setComponentGray(ui.card_head, !!source && !isFit(source, id));
    if (!source) return;
    // A hero without a health record counts as 0 of 0, and the check of maxHp avoids a division by
    // zero.
    const { hp = 0, maxHp = 0 } = source.health(id) ?? {};
    const percent = maxHp ? (hp * 100) / maxHp : 0;
    ui.bar_hp.value = percent;
    // The label rounds down while the bar does not: 5 of 1000 gives the bar 0.5 and the label 0%,
    // though the hero still lives.
    if (ui.hp.visible) ui.hp.text = `${source.percentOnly ? '' : `${hp}\n${maxHp}\n`}${Math.floor(percent)}%`;
  }
}

registerView('WndForm_tbl', WndForm_tbl, parts, 'Formation_tblSkin');

/** Fills a list with candidates, and scrolls it to its top. */
export function showCandidates(list: List, editor: LineUpEditor, ids: readonly number[]): void {
  list.dataProvider = new ArrayCollection<Candidate>(ids.map((id) => ({ id, editor })));
  MoveListFocus(list, 0, 0);
}

/**
 * Children without a skin or data are passed over, because PartUI_Marks needs both the row's parts
 * and its candidate.
 */
export function refreshMarks(list: List): void {
  for (const row of list.children) if (row instanceof WndForm_tbl && row.skin && row.data) row.PartUI_Marks();
}
