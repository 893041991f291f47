import { isShown } from '#platform/display/isShown';
import { onReset } from '#platform/reset';
import { frameLoop } from '#platform/time/FrameLoop';
import { guarded } from '#platform/time/Ticker';
import type { UIComponent } from '#platform/ui/UIComponent';

interface Followed {
  place: string;
  readonly calls: { cb: () => void; owner: unknown }[];
}

const followed = new Map<UIComponent, Followed>();
onReset(() => followed.clear());

const placeOf = (control: UIComponent): string => {
  const { x, y } = control.localToGlobal();
  return [x, y, control.width, control.height, isShown(control)].join();
};

/** Calls back whenever a control has another place or size on the stage, or is hidden or shown again, until it leaves the stage. */
export function AddCtrlPosSizeLsn(control: UIComponent, cb: () => void, owner?: unknown): void {
  let entry = followed.get(control);
  if (!entry) followed.set(control, (entry = { place: placeOf(control), calls: [] }));
  if (!entry.calls.some((call) => call.cb === cb && call.owner === owner)) entry.calls.push({ cb, owner });
}

/** Ends all callbacks of the control. */
export function RemoveCtlPosSizeLsn(control: UIComponent): void {
  followed.delete(control);
}

// The followed controls are checked after each layout, so no movement is missed. There are only few of them.
frameLoop.on('layout', () => {
  for (const [control, entry] of [...followed]) {
    if (!control.stage) followed.delete(control);
    const place = placeOf(control);
    if (place === entry.place || !control.stage) continue;
    entry.place = place;
    for (const { cb, owner } of [...entry.calls]) guarded('followed control', () => cb.call(owner));
  }
});
