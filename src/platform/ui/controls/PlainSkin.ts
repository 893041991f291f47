import type { Component } from '../Component';
import { Label } from '../Label';
import { Rect } from '../Rect';
import { Skin } from '../skin/Skin';
import { SetProperty, type State } from '../skin/State';
import type { UIComponent } from '../UIComponent';

/** The base of simple skins that are written in code. Controls without a skin use them in tests, and before a theme is loaded. */
export class PlainSkin extends Skin {
  protected part<T extends UIComponent>(name: string, element: T, properties: Partial<T>): T {
    this.members[name] = Object.assign(element, properties);
    this.skinParts = [...this.skinParts, name];
    this.elementsContent.push(element);
    return element;
  }

  protected rect(name: string, properties: Partial<Rect>): Rect {
    return this.part(name, new Rect(), properties);
  }

  protected label(name: string, properties: Partial<Label> = {}): Label {
    return this.part(name, new Label(), { horizontalCenter: 0, verticalCenter: 0, ...properties });
  }
}

/** Gives a part's property another value in a state. */
export const inState = (part: string, property: string, value: unknown): State['overrides'][number] =>
  new SetProperty(part, property, value);

/** Gives a component this simple skin, unless it has another one or is loading one. */
export function wearPlainSkin(component: Component, look: new () => Skin): void {
  if (!component.skinName && !component.skin) component.skin = new look();
}
