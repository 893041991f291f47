import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Button } from '#platform/ui/controls/Button';

/** Shows a style on its button, `<t:Style/>` in a skin. */
export function showStyle(button: Button, style: number): void {
  const data = ZX_GLOBAL.GET_FORM_STYLE_DATA(style);
  button.icon = data?.img;
  button.label = data?.name ?? '';
}
