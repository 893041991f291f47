import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { MainCommon } from '../common/MainCommon';
import { percentOf } from './fightTotals';

const cardParts = { card: Component, txt: each(Label, 0, 2), prg: each(ProgressBar, 0, 2), imgMvp: UIComponent };

interface Row {
  readonly txt: Iterable<Label>;
  readonly prg: Iterable<ProgressBar>;
}

/** Shows each value as text, and as a bar in proportion to the highest one on the same side. */
function showValues({ txt, prg }: Row, values: readonly number[], best: readonly number[]): void {
  for (const [i, label] of [...txt].entries()) label.text = MainCommon.NumValFormate(values[i]);
  for (const [i, bar] of [...prg].entries()) bar.value = percentOf(values[i], best[i]);
}

/** What a hero has done in a fight. */
export class CardTotalsRow extends ComponentEx<typeof cardParts> {
  ShowValues(values: readonly number[], best: readonly number[]): void {
    showValues(this.ui, values, best);
    this.ui.imgMvp.visible = best[0] > 0 && values[0] === best[0];
  }
}
registerView('CardTotalsRow', CardTotalsRow, cardParts, 'WarReportInfo_cardSkin');

const eudemonParts = { eudemon: Component, txt: each(Label, 0, 1), prg: each(ProgressBar, 0, 1) };

export class EudemonTotalsRow extends ComponentEx<typeof eudemonParts> {
  ShowValues(values: readonly number[], best: readonly number[]): void {
    showValues(this.ui, values, best);
  }
}
registerView('EudemonTotalsRow', EudemonTotalsRow, eudemonParts, 'WarReportInfo_eudemonSkin');
