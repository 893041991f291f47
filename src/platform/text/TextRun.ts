/** The look of a part of a text, where it differs from the label. The fields have the names of the label's properties. */
export interface TextStyle {
  fontFamily?: string;
  size?: number;
  textColor?: number;
  /** The width of the outline; 0 for none. */
  stroke?: number;
  /** A colour below 0 draws no outline. */
  strokeColor?: number;
  /** The colour of the background, or below 0 if it is unknown. Letters that would be hard to read on it are drawn darker or lighter. */
  groundColor?: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  /** The value that the label sends when the player taps this part. In marked-up text it follows "event:". */
  link?: string;
}

/** A part of a text with one look. */
export interface TextRun {
  text: string;
  style?: TextStyle;
}

/** Anything with a text that code can set, such as a label or a button's caption. */
export interface TextDisplay {
  text: string;
}

export function isTextDisplay(object: unknown): object is TextDisplay {
  return typeof object === 'object' && object !== null && 'text' in object;
}
