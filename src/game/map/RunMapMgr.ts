import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { RunAnemyMgr } from './RunAnemyMgr';
import { RunTeams } from './RunTeams';

/** Moves the running map on. */
export class RunMapMgr {
  static get Ins(): RunMapMgr {
    return singleton(this);
  }

  readonly Team = new RunTeams();
  readonly Anemys = new RunAnemyMgr();

  /** The id of the window that covers the map; 0 for none. */
  OnFullScrWndUpdate(_topId: number): void {
    later('RunMapMgr.OnFullScrWndUpdate');
  }
}
