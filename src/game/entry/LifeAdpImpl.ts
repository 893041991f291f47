import { LifeAdp } from '#core/host/adapters';
import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';
import { MapBgSoundMgr } from '../sound/MapBgSoundMgr';

/** The player has left the page or the app, or has come back. */
export class LifeAdpImpl extends LifeAdp {
  override lifecycle_onPause(): void {
    MapBgSoundMgr.Ins.OnPause();
    Observer.dispatchEvent(Evt.pageHidden);
  }

  override lifecycle_onResume(): void {
    MapBgSoundMgr.Ins.OnResume();
    Observer.dispatchEvent(Evt.pageShown);
  }
}
