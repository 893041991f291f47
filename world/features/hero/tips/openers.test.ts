/*
 * Shows a gain in power in both tips, from 17,000 to 18,250, with both values set before TryOpen.
 */
import { WndTipPower, WndTipScore } from '#game/ui/hero/tips/WndTipPower';
import { opener } from '#world/game/testing/road';

function showGain(tip: WndTipPower | WndTipScore): void {
  tip.SetOrgPower(17_000);
  tip.SetNewPower(18_250);
  tip.TryOpen();
}

opener('WndTipPower', () => showGain(WndTipPower.Ins));
opener('WndTipScore', () => showGain(WndTipScore.Ins));
