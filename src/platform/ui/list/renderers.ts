import { report } from '../../log';
import { guarded } from '../../time/Ticker';
import { Component, type SkinClass } from '../Component';
import { UIComponent } from '../UIComponent';
import { ItemRenderer } from './ItemRenderer';

/** The interface of a list's rows. */
export interface Renderer extends UIComponent {
  itemIndex: number;
  data: unknown;
}

export type RendererClass = new () => object;

/** Chooses the class of an item's row. If it returns undefined, the list's own class is used. */
export type RendererChooser = (item: never) => RendererClass | undefined;

function isRenderer(value: unknown): value is Renderer {
  return value instanceof UIComponent && 'itemIndex' in value && 'data' in value;
}

export function rendererClassOf(item: unknown, chooser: RendererChooser | undefined, preset: RendererClass | undefined): RendererClass {
  return chooser?.(item as never) ?? preset ?? ItemRenderer;
}

/** Makes a row and sets its skin. Returns undefined if the class fails or is no renderer. */
export function createRenderer(cls: RendererClass, skinName?: string | SkinClass): Renderer | undefined {
  let renderer: object | undefined;
  guarded('list row', () => {
    renderer = new cls();
  });
  if (!isRenderer(renderer)) {
    if (renderer) report('warn', `${cls.name} cannot be the row of a list: it has no itemIndex and data`);
    return undefined;
  }
  if (skinName && renderer instanceof Component) renderer.skinName = skinName;
  return renderer;
}
