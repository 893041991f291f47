import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';

const HAS_CHANGED = 10100060;

/** Withdraws a question when a day begins or an activity ends: the price or the bonus that the player reads in it may be gone. */
export function withdrawOldQuestions(): void {
  Observer.addEventListener(Evt.newDay, () => {
    withdraw();
    // The server sends the new counts right after its time. Until then, a question may still tell of the old ones.
    setTimeOut(withdraw, undefined, SECOND_MS);
  });

  let [end, timer] = [0, 0];
  // This looks at the server's time every second, because time-outs stand still while the device sleeps.
  const watch = () => {
    if (TimeSeviceGet.Ins.now >= end) withdraw();
    else if (UIMgr.Ins.IsOpen(WND_BASEID.WND_CONFIRM)) timer = setTimeOut(watch, undefined, SECOND_MS);
  };
  UIMgr.Ins.AddListener(UIEvent.ON_SHOW_WINDOW, ({ data }) => {
    if (Number(data) !== WND_BASEID.WND_CONFIRM) return;
    clearTimeOut(timer);
    end = TimeSeviceGet.Ins.now + ActInfoMgr.Ins.msToNextEnd;
    watch();
  });
}

/**
 * The question counts as answered with "no". A message takes its place, because the player's finger may be on its way to "yes", and would
 * otherwise meet whatever lies behind.
 */
function withdraw(): void {
  if (WndConfirm2.Ins.Decline()) tmpConfirmInfo.get().SetContent(strGet(HAS_CHANGED)).OpenWnd();
}
