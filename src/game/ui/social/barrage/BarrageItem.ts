import { translated } from '#core/base/translated';
import { escapeMarkup } from '#platform/text/markup';

/** The colours of the text and of its outline. The key is the talk attribute with which the line came. */
const COLOURS: Readonly<Record<number, readonly [number, number] | undefined>> = {
  2008: [0xc0f6ff, 0x033f4a],
  2009: [0xfcff04, 0x512200],
  2010: [0xffb0db, 0xad091a],
  2012: [0xff0000, 0xeeeb45],
};
/** Lines of this attribute do not name their sender. */
const NAMELESS = 2012;

/** A "barrage": a line of chat that flies across the screen. */
export class BarrageItem {
  userid = 0;
  name = '';
  content = '';
  talkType = 0;
  /** How often it is still to be shown. */
  times = 1;

  GetTxt(): string {
    if (!COLOURS[this.talkType]) return '';
    return this.talkType === NAMELESS ? this.content : translated('{0}：', this.name) + this.content;
  }

  /** The text as markup, in the colours of its kind. */
  GetColorTxt(): string {
    const [colour, stroke] = COLOURS[this.talkType] ?? [0, 0];
    const name =
      this.talkType === NAMELESS ? '' : `<font color=0x00E4FF strokeColor=0x0058DB>${translated('{0}：', escapeMarkup(this.name))}</font>`;
    return `${name}<font color=${colour} strokeColor=${stroke}>${this.userid ? escapeMarkup(this.content) : this.content}</font>`;
  }
}
