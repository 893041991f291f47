import { later } from '#core/host/later';
import { visible } from '#core/ui/visible';
import type { Image } from '#platform/ui/Image';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Shows the medal of a family job, or hides its group. */
export function SetLeagueMedalIcon(_level: number, _image: Image | undefined, group: UIComponent | undefined): void {
  later('SetLeagueMedalIcon');
  visible(group, false);
}
