import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { DAILY } from '#game/ui/hub/achieve/entries';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { showGiftSlot } from '../frame/page/giftSlot';
import { signDayParts } from './signGrid';
import { isDailyActivityFull, rechargedToday, reSign, sign, TENTHS } from './signIn';
import { SignShowType } from './signRules';

const RECHARGE_FOR_MORE = 22000207;
const RECHARGE_SO_MUCH_FOR_MORE = 22000208;
const FILL_DAILY_POINTS = 22000210;

const { notComplete, canSign, canGetMore, canGet, canReSign, reSignCanGetMore, ReSigncanGet, hasGet } = SignShowType;

export interface SignDay {
  readonly packageId: number;
  readonly state: SignShowType;
}

/** One day of the month sign-in. A tap does what the day is ready for, or offers the way there. */
export class WndAct_MonthSignIn_tbl extends BaseItemRenderer<typeof signDayParts, SignDay> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_signIn, () => this.OnSignIn());
  }

  OnDataChg(): void {
    const { ui } = this;
    const is = (...states: SignShowType[]) => states.includes(this.data.state);
    visible(ui.g_hasGet, is(hasGet));
    visible(ui.g_canGet, is(canGet, ReSigncanGet));
    visible(ui.g_canReSign, is(canReSign));
    visible(ui.g_getMore, is(canGetMore, reSignCanGetMore));
    const shines = is(canSign, canGet, ReSigncanGet) || (is(canReSign) && isDailyActivityFull());
    showGiftSlot(ui.item, s_gift.Ins.QueryFirstItem(this.data.packageId), { shines, hasTip: is(notComplete, hasGet) });
    setComponentWithColorFilter(ui.item, ZX_GLOBAL.SIGNIN_TBL_COLOR_FILTER, is(canGetMore, reSignCanGetMore, hasGet));
  }

  private OnSignIn(): void {
    switch (this.data.state) {
      case canSign:
      case canGet:
        sign();
        break;
      case ReSigncanGet:
        reSign();
        break;
      case canReSign:
        if (isDailyActivityFull()) reSign();
        else askThen(strGet(FILL_DAILY_POINTS), openDailyTasks);
        break;
      case canGetMore:
        askThen(strGet(RECHARGE_FOR_MORE), openRechargeCentre);
        break;
      case reSignCanGetMore:
        askThen(strFormat(RECHARGE_SO_MUCH_FOR_MORE, (ZX_GLOBAL.RESiGN_GETMORE_RMB - rechargedToday()) / TENTHS), openRechargeCentre);
        break;
    }
  }
}

const openRechargeCentre = (): void => getWnd('WndRmbMain').Open();

function openDailyTasks(): void {
  if (!FuncOpen(Func.dailyTasks, true)) return;
  getWnd('WndActMain').SimpleClose();
  getWnd('WndActMain').OpenForAct(LocalAct.dailyTasks, DAILY);
}

registerView('WndAct_MonthSignIn_tbl', WndAct_MonthSignIn_tbl, signDayParts, 'Activity_SignIn_tblSkin');
