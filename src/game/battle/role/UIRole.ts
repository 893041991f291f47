import { MapRoleBase } from './MapRoleBase';

/** A fighter in a window: he stands, shows off, and takes part in nothing. */
export class UIRole extends MapRoleBase {
  /** Not added to the map, and not moved with it. */
  override BaseLoader(withShadow = true): void {
    this.LoadDisplayObj();
    this.BaseLoaderInit(withShadow);
  }

  /** Calls back when a counted action has played. */
  override SetAction(action: string, times = -1, callback?: () => void, owner?: unknown): boolean {
    const isPlaying = super.SetAction(action, times);
    if (callback) this.curAction.OnceCompleteCB(callback, owner);
    return isPlaying;
  }

  override GetEftFrameRateSTD(): number {
    return 1;
  }
}
