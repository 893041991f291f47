import { strHtmlParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, type NoParts, optional, type Parts, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type ActLine, LineState, progressOfLine, showActBtn, stateOfLine } from './lines';
import { claimLine, goToAct } from './requests';

const lineParts = {
  item: each(optional(Component), 0, 5),
  title: optional(Label),
  btnDo: optional(Button),
  prg_num: optional(Label),
  prg_bar: optional(ProgressBar),
  /** The dot of a claimable line. */
  flagGet: optional(UIComponent),
};

/**
 * A reward line in a list: its goal, the progress, the rewards, and a button that claims or leads to where the goal is reached. A row
 * of a page extends it and overrides what differs; its skin is a `t:ActLine`.
 *
 * ```ts
 * export class WndAct_Tasks_tbl extends ActLineTbl {
 *   protected override titleText(): string { return strFormat(WIN_FIGHTS, this.data.AItem.maxPrg); }
 * }
 * registerView('WndAct_Tasks_tbl', WndAct_Tasks_tbl, {});
 * ```
 */
export class ActLineTbl<P extends Parts = NoParts, D extends ActLine = ActLine> extends BaseItemRenderer<P & typeof lineParts, D> {
  override OnCreateTbl(): void {
    this.tap(this.button, () => this.OnBtnDo());
  }

  OnDataChg(): void {
    const { title, item, prg_num, prg_bar, flagGet } = this.common;
    const { maxPrg, ArrItem } = this.data.AItem;
    const { progress, button } = this;
    if (title) title.textFlow = strHtmlParse(this.titleText());
    if (prg_num) prg_num.text = `${progress}/${maxPrg}`;
    if (prg_bar) prg_bar.value = maxPrg ? (100 * progress) / maxPrg : 100;
    showRewards(item, ArrItem);
    visible(flagGet, this.state === LineState.claimable);
    if (button) this.showButton(button);
  }

  protected get state(): LineState {
    return stateOfLine(this.data);
  }

  protected get progress(): number {
    return progressOfLine(this.data);
  }

  /** Override for a skin whose button has another name. */
  protected get button(): Button | undefined {
    return this.common.btnDo;
  }

  /** Marked-up text: the line's own title, with its goal in place of "{0}". */
  protected titleText(): string {
    const { title, maxPrg } = this.data.AItem;
    return title.replaceAll('{0}', String(maxPrg));
  }

  /** Override it with `showClaimBtn` for a red or yellow button. */
  protected showButton(button: Button): void {
    showActBtn(button, this.data);
  }

  protected OnBtnDo(): void {
    if (this.state === LineState.claimable) this.claim();
    else if (this.state === LineState.running) goToAct(this.data.ActID);
  }

  protected claim(): void {
    claimLine(this.data.AItem.id);
  }

  private get common(): Ui<typeof lineParts> {
    return this.ui as Ui<typeof lineParts>;
  }
}

registerView('ActLineTbl', ActLineTbl, lineParts, 'Activity_Line_tblSkin');
