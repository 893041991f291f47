import type { Parts, Ui } from '#core/ui/parts';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { OpenAddRmb } from '#game/ui/common/main/spending';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import { LogTicker } from '../draws/LogTicker';
import { askForLog, newestFirst } from '../draws/publicLog';
import { ActPage } from '../frame/page/ActPage';

/** A window spreads these into its own, and names the rows of `ListLog`. */
export const offerParts = { needmoney: Label, btnGet: Button, btnMoreLog: Button, ListLog: DataGroup };

/**
 * A gift for recharging a certain amount before the end, above a running log of those who got theirs. The server pays it without a claim.
 */
export abstract class LoggedOffer<P extends Parts> extends ActPage<P> {
  protected abstract readonly logType: number;
  private readonly ticker = new LogTicker();

  Open(): void {
    if (ActInfoMgr.Ins.IsOpen(this.mActID)) this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.common.btnGet, () => this.OnBtnBuy());
    this.tap(this.common.btnMoreLog, () => this.OnBtnMoreLog());
  }

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.PartUI_ListLog);
  }

  override AskServer(): void {
    askForLog(this.logType);
  }

  override OnHideWindow(): void {
    this.ticker.stop();
  }

  protected abstract OnBtnMoreLog(): void;

  /** Shows what is still to be recharged, in money. With nothing left the window closes. */
  protected showMissing(money: number | undefined): void {
    this.common.needmoney.text = String(money ?? '');
    if (money !== undefined && money <= 0) this.CloseWnd();
    else this.PartUI_ListLog();
  }

  private PartUI_ListLog(): void {
    this.ticker.show(this.common.ListLog, newestFirst(this.logType));
  }

  private OnBtnBuy(): void {
    OpenAddRmb();
    this.CloseWnd();
  }

  private get common(): Ui<typeof offerParts> {
    return this.ui as Ui<typeof offerParts>;
  }
}
