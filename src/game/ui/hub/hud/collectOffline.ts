import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { GetEquipBagFreeNum } from '../../common/helpers';
import { MainCommon } from '../../common/MainCommon';
import { informationOf } from '../boxes/information';

/** With fewer free places for equipment than this, the player is first asked to make room. */
const FEW_PLACES = 20;
const TOO_EARLY = 550010901;
const FEW_LEFT = 10100084;
const NONE_LEFT = 10100085;
const MAKE_ROOM = 10400005;

/** The seconds of income in the chest. It fills up to a limit. */
export function offlineSeconds(): number {
  const passed = TimeSeviceGet.Ins.NowSec - ZXComAttrMgr.Ins.Query(Attr.offlineStart, 0);
  return Math.min(Math.max(passed, 0), getWnd('WndOfflineIncome').GetOfflineBtlPrice().nMaxMinVal);
}

/** Collects the income from the chest of the running map. If some of it would be lost, the player is asked first. */
export function collectOffline(): void {
  const minutes = Math.floor(offlineSeconds() / 60);
  if (minutes < 1) {
    errorTip_strGet(TOO_EARLY);
    return;
  }
  MainCommon.CheckInfoMax(informationOf(minutes), true, CheckEquipBag);
}

function CheckEquipBag(): void {
  const free = GetEquipBagFreeNum();
  if (free >= FEW_PLACES) {
    getWnd('WndOfflineIncome').OnBtnDone(undefined, false);
    getWnd('WndOfflineIncome').RecoredTime();
    return;
  }
  tmpConfirmInfo
    .get()
    .SetBtnNum(2)
    .SetContent(free > 0 ? strFormat(FEW_LEFT, free) : strGet(NONE_LEFT))
    .SetBtnYesStr(strGet(MAKE_ROOM))
    .SetCbFunc(() => ZXGoFuncMgr.Ins.OnGoFunc(Func.equipCompound))
    .OpenWnd();
}
