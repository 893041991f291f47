import { gGameAdp } from '#core/host/ZXGameAdp';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Shows or hides a control. A hidden control takes no space in the layout, unless `inLayout` is true. */
export function visible(control: UIComponent | undefined, show: boolean, inLayout?: boolean): void {
  if (!control) return;
  control.visible = show;
  control.includeInLayout = inLayout ?? show;
  gGameAdp.GetUIAdp().UI_ctrlVisible(control, show, inLayout);
}

/** Whether the payment switches show and hide a control. Such controls have names that begin with "ios". */
export function IsIOSCtrl(control: UIComponent): boolean {
  return control.name.startsWith('ios');
}
