import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';

const ONE_MOMENT = 42;
const LOADING_FAILED = 10100001;

/** Tells the player that a window keeps him waiting, until it is there: on a slow device the tip would lie over it for seconds. */
export function tellOfSlowWindows(): void {
  const late = new Set<unknown>();
  UIMgr.Ins.AddListener(UIEvent.ON_SKIN_LATE, ({ data: id }) => {
    late.add(id);
    errorTip_strGet(ONE_MOMENT);
  });
  for (const event of [UIEvent.ON_SHOW_WINDOW, UIEvent.ON_CLOSE_WINDOW, UIEvent.ON_SKIN_FAILED])
    UIMgr.Ins.AddListener(event, ({ data: id }) => {
      if (late.delete(id) && !late.size) UIFlyWndMgr.Ins.closeTextWindow(strGet(ONE_MOMENT));
    });
  UIMgr.Ins.AddListener(UIEvent.ON_SKIN_FAILED, ({ data }) => {
    const id = Number(data);
    const comesByItself = UIMgr.Ins.QuerySkin(id)?.$IsLoadingSkin();
    errorTip_strGet(comesByItself || WND_INFO[id]?.tellsResult ? ONE_MOMENT : LOADING_FAILED);
  });
}
