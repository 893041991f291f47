import type { UIComponent } from '#platform/ui/UIComponent';

/** Puts an element on the page, in a card of its own with a caption. */
export type Show = <T extends UIComponent>(caption: string, element: T) => T;

export interface GalleryPage {
  readonly title: string;
  /** One line that says what to look at. */
  readonly about: string;
  readonly fill: (show: Show) => void;
}

export const pages: GalleryPage[] = [];

/**
 * A page of the gallery: one file in `pages/`, which is found by itself.
 *
 * ```ts
 * page('Buttons', 'Tap them.', (show) => {
 *   show('Plain', Object.assign(new Button(), { label: 'Fight' }));
 * });
 * ```
 *
 * What a page starts it must end when its elements leave the stage: tests open and close every page many times.
 */
export function page(title: string, about: string, fill: GalleryPage['fill']): void {
  pages.push({ title, about, fill });
}
