import { MapRoleBase } from './MapRoleBase';

/** A fighter in a window. He stands and shows his actions, but takes part in no battle. */
export class UIRole extends MapRoleBase {
  /** The fighter is not added to the map, and does not move with it. */
  override BaseLoader(withShadow = true): void {
    this.LoadDisplayObj();
    this.BaseLoaderInit(withShadow);
  }

  /** Calls back when an action with a number of repeats has played. */
  override SetAction(action: string, times = -1, callback?: () => void, owner?: unknown): boolean {
    const isPlaying = super.SetAction(action, times);
    if (callback) this.curAction.OnceCompleteCB(callback, owner);
    return isPlaying;
  }

  override GetEftFrameRateSTD(): number {
    return 1;
  }
}
