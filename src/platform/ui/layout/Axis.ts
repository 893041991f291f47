/**
 * The names of the properties for one direction, on rectangles, components, groups and layouts. With it, a layout is written only once for
 * both directions.
 */
export interface Axis {
  readonly at: 'x' | 'y';
  readonly size: 'width' | 'height';
  readonly percent: 'percentWidth' | 'percentHeight';
  readonly min: 'minWidth' | 'minHeight';
  readonly max: 'maxWidth' | 'maxHeight';
  readonly measured: 'measuredWidth' | 'measuredHeight';
  readonly scroll: 'scrollH' | 'scrollV';
  readonly content: 'contentWidth' | 'contentHeight';
  readonly typical: 'typicalWidth' | 'typicalHeight';
  readonly before: 'paddingLeft' | 'paddingTop';
  readonly after: 'paddingRight' | 'paddingBottom';
  readonly align: 'horizontalAlign' | 'verticalAlign';
}

export const axisX: Axis = {
  at: 'x',
  size: 'width',
  percent: 'percentWidth',
  min: 'minWidth',
  max: 'maxWidth',
  measured: 'measuredWidth',
  scroll: 'scrollH',
  content: 'contentWidth',
  typical: 'typicalWidth',
  before: 'paddingLeft',
  after: 'paddingRight',
  align: 'horizontalAlign',
};

export const axisY: Axis = {
  at: 'y',
  size: 'height',
  percent: 'percentHeight',
  min: 'minHeight',
  max: 'maxHeight',
  measured: 'measuredHeight',
  scroll: 'scrollV',
  content: 'contentHeight',
  typical: 'typicalHeight',
  before: 'paddingTop',
  after: 'paddingBottom',
  align: 'verticalAlign',
};

/** "justify" stretches elements to the available room. "contentJustify" stretches them to the largest element if that is larger. */
export type HorizontalAlign = 'left' | 'center' | 'right' | 'justify' | 'contentJustify';
export type VerticalAlign = 'top' | 'middle' | 'bottom' | 'justify' | 'contentJustify';
export type Align = HorizontalAlign | VerticalAlign;

/** The part of the spare room that is before an aligned element. Stretched elements leave no spare room. */
export const spareBefore: Record<Align, number> = {
  left: 0,
  top: 0,
  center: 0.5,
  middle: 0.5,
  right: 1,
  bottom: 1,
  justify: 0,
  contentJustify: 0,
};
