import { gGameAdp } from '#core/host/ZXGameAdp';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Shows or hides a control. Hidden it gives up its place in the layout, unless `inLayout` keeps it. */
export function visible(control: UIComponent | undefined, show: boolean, inLayout?: boolean): void {
  if (!control) return;
  control.visible = show;
  control.includeInLayout = inLayout ?? show;
  gGameAdp.GetUIAdp().UI_ctrlVisible(control, show, inLayout);
}

/** Controls of this name are shown and hidden by the pay switches. */
export function IsIOSCtrl(control: UIComponent): boolean {
  return control.name.startsWith('ios');
}
