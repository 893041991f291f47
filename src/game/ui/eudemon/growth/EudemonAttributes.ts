/*
 * Draws attribute lines into five fixed sets of parts: a picture for the weight, a bar and text
 * for the present share, the same for what is added, then the value, an arrow and a note. It keeps
 * no state; the caller works out the lines and passes them to show.
 */
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { percentText } from '#game/data/text/numberTexts';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showShare, weightPicture } from '../store/display';
import type { AttributeLine } from './attributeLines';

/** The colours of values. */
export const PLAIN = 0x0ec000;
export const AWAKENED = 0x02d9ff;

const parts = {
  endWeight: each(Image, 0, 4),
  curbar: each(ProgressBar, 0, 4),
  g_endper: each(Group, 0, 4),
  endPer: each(Label, 0, 4),
  addbar: each(ProgressBar, 0, 4),
  g_endadd: each(Group, 0, 4),
  endAdd: each(Label, 0, 4),
  endVal: each(Label, 0, 4),
  endup: each(Image, 0, 4),
  pct: each(Label, 0, 4),
};

/** The five attributes of a eudemon before and after it grows. */
export class EudemonAttributes extends ComponentEx<typeof parts> {
  /**
   * Line i fills the parts with index i, from 0 to 4, so at most five lines fit. With fewer, the
   * remaining parts keep what they had.
   */
  show(lines: readonly AttributeLine[], colour = PLAIN): void {
    const { ui } = this;
    // The defaults hide the arrow and empty the note, which clears what an earlier call has left
    // there.
    for (const [i, { weight, value, percent, added, addedText, rises = false, note = '' }] of lines.entries()) {
      ui.endWeight[i].source = weightPicture(weight);
      showShare(ui.curbar[i], ui.g_endper[i], percent);
      ui.endPer[i].text = percentText(percent);
      showShare(ui.addbar[i], ui.g_endadd[i], added);
      // Follows showShare, which gets the same group, so that an empty text has the last word and
      // hides it.
      visible(ui.g_endadd[i], !!addedText);
      ui.endAdd[i].text = addedText;
      ui.endVal[i].text = String(value);
      ui.endVal[i].textColor = colour;
      visible(ui.endup[i], rises);
      ui.pct[i].text = note;
    }
  }
}

registerView('EudemonAttributes', EudemonAttributes, parts, 'EudemonAttributesSkin');
