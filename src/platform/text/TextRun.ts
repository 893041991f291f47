/** How a stretch of text differs from what its label says. The names are those of the label's own properties. */
export interface TextStyle {
  fontFamily?: string;
  size?: number;
  textColor?: number;
  /** Width of the outline; 0 for none. */
  stroke?: number;
  /** A colour below 0 draws no outline. */
  strokeColor?: number;
  /** The colour of the ground behind it; below 0 where unknown. Letters that it would swallow are drawn darker or lighter. */
  groundColor?: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  /** What the label tells when the stretch is tapped: in marked-up text, what follows "event:". */
  link?: string;
}

/** A stretch of text of one look. */
export interface TextRun {
  text: string;
  style?: TextStyle;
}

/** Labels of every kind, buttons' captions: whatever shows a text that code may write. */
export interface TextDisplay {
  text: string;
}

export function isTextDisplay(object: unknown): object is TextDisplay {
  return typeof object === 'object' && object !== null && 'text' in object;
}
