import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { claimLine } from '../frame/page/requests';
import { DayChain } from './DayChain';
import { WndCreateDaysPay_tbl } from './WndCreateDaysPay_tbl';

const RULES = 440000178;

const parts = {
  DataList: rows(WndCreateDaysPay_tbl),
  leftTime: Label,
  btnRule: Button,
  btnLogin: Button,
  imgGet: UIComponent,
  flagLogin: UIComponent,
};

/** A new player's chain of daily recharges, with a gift for logging in beside it. */
export class WndCreateDaysPay extends ActPage<typeof parts> {
  static get Ins(): WndCreateDaysPay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndCreateDaysPay,
    act: Act.loginGift,
    countdown: { to: () => new DayChain().secondsLeft * SECOND_MS, label: 'leftTime' },
    redraw: { events: [Evt.activityLineParsed], records: [UserRecord.creationDayRecharge] },
    rule: RULES,
  };

  Open(): void {
    this.OpenWnd();
  }

  /** Whether its entrance shows. */
  CheckOpen(): boolean {
    const chain = new DayChain();
    return FuncOpen(Func.creationDayRecharge) && chain.secondsLeft > 0 && chain.firstUnclaimed <= chain.days.length;
  }

  GetFlag(): boolean {
    const chain = new DayChain();
    return !!ActInfoMgr.Ins.QueryIsCanGetID(Act.loginGift) || chain.days.some(({ sk_days }) => chain.isClaimable(sk_days));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLogin, () => this.OnBtnLogin());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const line = ActInfoMgr.Ins.QueryDoing(Act.loginGift);
    const login = line && ActInfoMgr.Ins.QueryActItemPrg(Act.loginGift, line.id);
    fillList(ui.DataList, new DayChain().sortedDays);
    visible(ui.imgGet, !!login?.hasGet);
    visible(ui.flagLogin, !!login?.canGet);
  }

  private OnBtnLogin(): void {
    const lineId = ActInfoMgr.Ins.QueryIsCanGetID(Act.loginGift);
    if (lineId) claimLine(lineId);
  }
}

registerWindow('WndCreateDaysPay', WndCreateDaysPay, parts, DIALOG);
registerEntrance(Func.creationDayRecharge, {
  open: () => WndCreateDaysPay.Ins.Open(),
  shown: () => WndCreateDaysPay.Ins.CheckOpen(),
  dot: () => WndCreateDaysPay.Ins.GetFlag(),
});
