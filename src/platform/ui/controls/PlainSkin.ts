import type { Component } from '../Component';
import { Label } from '../Label';
import { Rect } from '../Rect';
import { Skin } from '../skin/Skin';
import { SetProperty, type State } from '../skin/State';
import type { UIComponent } from '../UIComponent';

/** Looks written in code, for controls that nobody gave a skin: before any theme has arrived, and in tests. */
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

/** Another value for a part while a state is in force. */
export const inState = (part: string, property: string, value: unknown): State['overrides'][number] =>
  new SetProperty(part, property, value);

/** Gives a component its plain look, unless it has another or waits for one. */
export function wearPlainSkin(component: Component, look: new () => Skin): void {
  if (!component.skin && !component.skinName) component.skin = new look();
}
