import { FrmEuiPath } from '#core/skin/skinFiles';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import type { UIComponent } from '#platform/ui/UIComponent';
import { column, label } from '../look';

/** A control of the game with the same skin as in windows. */
export function control(skin = '', more: Partial<Component> = {}): Component {
  return Object.assign(new Component(), skin ? { skinName: FrmEuiPath(skin) } : {}, more);
}

/** Fills a control as soon as it has its skin. */
export function filled(skin: string, fill: (control: Component) => void): Component {
  const made = control(skin);
  fill(made);
  return made;
}

/** Adds a name below an element. */
export function named(element: UIComponent, name: string): Group {
  return column([element, label(name, { size: 15, maxWidth: 112, wordWrap: true, textAlign: 'center' })], {
    gap: 4,
    horizontalAlign: 'center',
  });
}

/** Arranges elements side by side, in as many rows as necessary. */
export function tiles(elements: readonly UIComponent[], requestedColumnCount = 4, gap = 14): Group {
  const group = new Group();
  group.layout = Object.assign(new TileLayout(), { requestedColumnCount, horizontalGap: gap, verticalGap: gap });
  for (const element of elements) group.addChild(element);
  return group;
}
