/** Fills the parts of a control by their names in its skin, for helpers that work with many skins. Parts that a skin lacks are skipped. */

import { ctr } from '#core/ui/controls';
import { visible } from '#core/ui/visible';
import { isTextDisplay } from '#platform/text/TextRun';
import type { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

/** The key of a picture. Undefined shows none. */
type Source = string | undefined;

export function partOf(control: Component, name: string): UIComponent | undefined {
  const part = ctr(control, name);
  return part instanceof UIComponent ? part : undefined;
}

export function labelOf(control: Component, name: string): Label | undefined {
  const part = ctr(control, name);
  return part instanceof Label ? part : undefined;
}

/** The old picture goes at once, as the control may be a row that has shown another item before. */
export function setImage(control: Component, name: string, source: Source): void {
  const part = ctr(control, name);
  if (!(part instanceof Image) || part.source === source) return;
  part.source = undefined;
  part.source = source;
}

export function setText(control: Component, name: string, text: string | number): void {
  const part = ctr(control, name);
  if (isTextDisplay(part)) part.text = String(text);
}

/** Shows or hides a part. A hidden part takes no room in the layout. */
export function show(control: Component, name: string, on: boolean): void {
  visible(partOf(control, name), on);
}

export function hide(control: Component, ...names: string[]): void {
  for (const name of names) show(control, name, false);
}

/** Shows a picture, or hides its part if there is none. */
export function showImage(control: Component, name: string, source: Source): void {
  setImage(control, name, source);
  show(control, name, !!source);
}

/** Fills a row of numbered pictures and shows the first `count` of them. */
export function showRow(control: Component, prefix: string, places: number, count: number, source?: string): void {
  for (let i = 0; i < places; i++) {
    if (source) setImage(control, prefix + i, source);
    show(control, prefix + i, i < count);
  }
}
