import { UIMgr } from '#core/window/UIMgr';
import { mayLeave } from '#game/ui/hub/tabs/tabs';
import { HasInGuide } from '../main/players';

/** Leads from a notice to what it tells of, except during a guide. All windows close, so the player is asked first if he would lose something. */
export function leaveFor(open: () => void): void {
  if (HasInGuide()) return;
  const leave = () => {
    UIMgr.Ins.CloseAllWindow();
    open();
  };
  if (mayLeave(leave)) leave();
}
