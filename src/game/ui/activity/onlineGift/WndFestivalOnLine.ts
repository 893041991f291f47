import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { FrmTimeToStr2, getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgVD } from '#game/msg/MsgVD';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { linesOf } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { WndFestivalOnLineTbl } from './onlineGiftRows';

const parts = { DataList: rows(WndFestivalOnLineTbl), g_over: UIComponent, toptenz_time1: Label, g_time: UIComponent, lbl_time: Label };

/** A festival's gifts for time in the game. The server counts the seconds; between two of its values the page reads the clock. */
export class WndFestivalOnLine extends ActPage<typeof parts> {
  static get Ins(): WndFestivalOnLine {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndFestivalOnLine,
    act: Act.onlineTime,
    countdown: { to: 'end', label: 'toptenz_time1', form: (left) => FrmTimeToStr2(left, false, 2), onTick: () => this.countToNextGift() },
  };
  /** The server's last value, and when it came. */
  private mLastTm = 0;
  private cameAt = 0;

  /** Opens the festival on this page, or on its login days where only those run. */
  OpenFestival(): void {
    getWnd('WndActMain').OpenForAct(ActInfoMgr.Ins.IsOpen(Act.onlineTime) ? Act.onlineTime : Act.festivalLogin);
  }

  override AskServer(): void {
    MsgVD.CreateOnlineTimeUpdateReq().send();
  }

  override OnUpdateUI(): void {
    fillList(this.ui.DataList, linesOf(Act.onlineTime));
    visible(this.ui.g_over, !!this.info);
    visible(this.ui.g_time, !!this.info);
  }

  ReloginClearData(): void {
    this.mLastTm = this.cameAt = 0;
  }

  private countToNextGift(): void {
    const { curPrg = 0, ArrActItem = [] } = this.info ?? {};
    const next = ArrActItem.find(({ maxPrg }) => maxPrg > curPrg);
    visible(this.ui.g_time, !!next);
    if (!next) return;
    const { NowSec } = TimeSeviceGet.Ins;
    if (curPrg !== this.mLastTm || !this.cameAt) [this.mLastTm, this.cameAt] = [curPrg, NowSec];
    const leftS = next.maxPrg - curPrg - (NowSec - this.cameAt);
    if (leftS > 0) this.ui.lbl_time.text = getTimeLeft2Str(leftS * SECOND_MS, true, false, true);
    // The server may be a moment behind; then it is asked again.
    else MsgVD.CreateOnlineTimeUpdateReq().send();
  }
}

registerWindow('WndFestivalOnLine', WndFestivalOnLine, parts);
registerEntrance(Func.onlineTimeGifts, { open: () => WndFestivalOnLine.Ins.OpenFestival() });
registerActs(Act.onlineTime, { page: 'WndFestivalOnLine' });
