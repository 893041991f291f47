import type { UIComponent } from '#platform/ui/UIComponent';

/** Adds an element to the page, in its own card with a caption. */
export type Show = <T extends UIComponent>(caption: string, element: T) => T;

export interface GalleryPage {
  readonly title: string;
  /** A line that says what there is to see. */
  readonly about: string;
  readonly fill: (show: Show) => void;
}

export const pages: GalleryPage[] = [];

/**
 * Adds a page to the gallery. Each page is a file in `pages/`, which the gallery finds by itself.
 *
 * ```ts
 * page('Buttons', 'Tap them.', (show) => {
 *   show('Plain', Object.assign(new Button(), { label: 'Fight' }));
 * });
 * ```
 *
 * Whatever a page starts must end when its elements leave the stage, because tests open and close every page many times.
 */
export function page(title: string, about: string, fill: GalleryPage['fill']): void {
  pages.push({ title, about, fill });
}
