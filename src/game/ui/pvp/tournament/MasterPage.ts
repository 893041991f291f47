import type { Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { editionOf } from './editions';
import type { PKMData } from './PKMData';
import type { RoundTime } from './schedule';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const CLOCK_MS = 500;

/** The data of the edition that the main window shows: the server's own tournament, or that of all servers. */
export const shownEdition = (): PKMData => ZXPKMasterMgr.Ins.GetData(getWnd('WndPKMasterMain').mTopType);

/** Replays a battle of the shown edition, and returns to the tournament afterwards. */
export function replayBattle(idBattle: number | undefined): void {
  const data = shownEdition();
  ReportMgr.Ins.QueryReport(data.reportOf(idBattle), data.GetTopType(), editionOf(data.GetTopType())?.func ?? 0);
}

/** The base of all tabs that show a countdown for the round. */
export abstract class MasterPage<P extends Parts> extends UIBase<P> {
  private readonly subscriptions = new Subscriptions(this);

  protected abstract get window(): number;
  protected abstract showRound(time: RoundTime): void;

  protected get data(): PKMData {
    return shownEdition();
  }

  protected get mTopType(): number {
    return this.data.GetTopType();
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(this.window);
  }

  override OnInit(): void {
    this.subscriptions.every(CLOCK_MS, this.PartUI_Round);
  }

  protected PartUI_Round(): void {
    this.showRound(this.data.GetRoundTime());
  }

  protected OnBtnForm(): void {
    getWnd('WndForm').Open(this.data.eForm);
  }
}
