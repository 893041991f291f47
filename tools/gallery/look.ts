/*
 * Creates the elements that gallery pages are made of, in one common style. Each function makes a
 * new element, assigns the given properties over its defaults and returns it, so calls can be
 * nested into a whole page. Rows and columns get their layout from one shared function, whereas an
 * area has no layout and leaves its children where they are.
 */
import { TouchEvents } from '#platform/input/TouchEvent';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { HorizontalLayout } from '#platform/ui/layout/HorizontalLayout';
import { VerticalLayout } from '#platform/ui/layout/VerticalLayout';
import { Rect } from '#platform/ui/Rect';
import type { UIComponent } from '#platform/ui/UIComponent';

/** The gallery's own look, and short functions for the elements of its pages. */
export const colors = {
  ground: 0x161a22,
  card: 0x222836,
  line: 0x333c50,
  text: 0xe8ecf4,
  quiet: 0x8f9bb3,
  accent: 0xf2b544,
  blue: 0x4d8df0,
  green: 0x58c27d,
  red: 0xe0605e,
};

/** Ties an element to all four sides of its parent. */
export const edges = { left: 0, right: 0, top: 0, bottom: 0 };

/**
 * The extra properties come last, so they can replace the default colour.
 */
export function label(text: string, more: Partial<Label> = {}): Label {
  return Object.assign(new Label(), { text, textColor: colors.text, ...more });
}

export function rect(more: Partial<Rect>): Rect {
  return Object.assign(new Rect(), more);
}

/** Puts a rounded rectangle behind the content. */
export function panel(content: UIComponent, fillColor = colors.card): Group {
  const group = new Group();
  // Added before the content, so that it is drawn behind it. Being tied to all edges, it follows
  // the size that the content gives the group.
  group.addChild(rect({ ...edges, fillColor, ellipseWidth: 24, ellipseHeight: 24 }));
  group.addChild(content);
  return group;
}

/**
 * The gap of 12 is only a default, and `more` can replace it or add paddings and alignment.
 */
export function column(elements: readonly UIComponent[], more: Partial<VerticalLayout> = {}): Group {
  return grouped(elements, Object.assign(new VerticalLayout(), { gap: 12, ...more }));
}

export function row(elements: readonly UIComponent[], more: Partial<HorizontalLayout> = {}): Group {
  return grouped(elements, Object.assign(new HorizontalLayout(), { gap: 12, ...more }));
}

function grouped(elements: readonly UIComponent[], layout: VerticalLayout | HorizontalLayout): Group {
  const group = new Group();
  group.layout = layout;
  for (const element of elements) group.addChild(element);
  return group;
}

/** An area of this size, for children that set their own positions. */
export function area(width: number, height: number, ...children: Parameters<Group['addChild']>[0][]): Group {
  const group = new Group();
  // The surrounding layout reckons with this size, even if a child reaches beyond it.
  group.width = width;
  group.height = height;
  for (const child of children) group.addChild(child);
  return group;
}

export function button(text: string, onTap: () => void, more: Partial<Button> = {}): Button {
  const made = Object.assign(new Button(), { label: text, ...more });
  // The listener is registered without a `this`, so a handler that needs one should be an arrow
  // function.
  made.addEventListener(TouchEvents.TAP, onTap);
  return made;
}
