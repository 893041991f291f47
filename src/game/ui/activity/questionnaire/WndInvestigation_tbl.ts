/*
 * Shows one option of a question as a row with a checkbox, and a text field for the option that
 * takes own words. A row keeps no answer itself: it reads its state from the questionnaire window
 * when it gets its data, and writes ticks and words back there.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';

const OTHER = 10000458;

/** The option that takes the player's own words. */
export const isOtherOption = (option: string): boolean => option === strGet(OTHER);

const parts = { lbl_question: Label, check: CheckBox, g_idtext: UIComponent, idtext: TextInput };

/** One option of a question. */
export class WndInvestigation_tbl extends BaseItemRenderer<typeof parts, { question: number; option: string }> {
  override OnCreateTbl(): void {
    const { check, idtext } = this.ui;
    this.AddCtrlLsn(check, () => this.record(), Events.CHANGE);
    // Words count once the option is ticked. Recording an unticked row would wipe the answer to
    // another option of a single-choice question.
    this.AddCtrlLsn(idtext, () => check.selected && this.record(), Events.FOCUS_OUT);
  }

  /**
   * Rows are filled anew at a redraw, so box and words are both set even when there is no answer.
   */
  OnDataChg(): void {
    const { ui } = this;
    const { question, option } = this.data;
    const answer = questionnaire()
      .GetAnswer(question)
      .find((given) => given.option === option);
    ui.lbl_question.text = option;
    ui.check.selected = !!answer;
    ui.idtext.text = answer?.exStr ?? '';
    visible(ui.g_idtext, isOtherOption(option));
  }

  private record(): void {
    const { question, option } = this.data;
    questionnaire().SetAnswer(question, option, isOtherOption(option) ? this.ui.idtext.text : '', this.ui.check.selected);
  }
}

/**
 * Looked up by name, because the window's module already imports this one.
 */
const questionnaire = () => getWnd('WndInvestigation');

registerView('WndInvestigation_tbl', WndInvestigation_tbl, parts, 'Investigation_tblSkin');
