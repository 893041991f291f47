import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_vip2 } from '#game/data/tables/s_vip2';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { HBdropMgr } from './HBdropMgr';
import { keysHeld, MORE_OPENINGS, mayUseKeys, opensLeft } from './openings';
import type { RedPackageInfo } from './RedPackageInfo';

const TOO_LATE = 22000318;
const NO_MORE_TODAY = 22000320;
const VIPS_OPEN_MORE = 22000321;

const opening = new RequestGuard(Evt.redEnvelopeOpened);
const usingKey = new RequestGuard(OnUSEITEMRet);

/** These boxes can contain keys. */
const hasOpenedDailyBoxes = () => s_achieve.Ins.QueryAllAchiData(AchieveType.dailyPoints).at(-1)?.HasGetAll();
const results = () => getWnd('WndHBKOpen');

/** Opens the envelope, with a key if necessary. Otherwise the player is shown how he can open more; `leave` is called before that. */
export function openEnvelope(envelope: RedPackageInfo, leave?: () => void): void {
  const store = HBdropMgr.Ins;
  if (opening.busy || usingKey.busy) return;
  // No key is spent on an empty envelope. The server's refusal tells the player that he is too late.
  if (opensLeft() > 0 || isEmpty(envelope)) sendOpening(envelope);
  else if (!mayUseKeys()) offerVip();
  else if (keysHeld() > 0) {
    if (usingKey.send(MsgCard2.CreateUSEITEM_REQ(Item.envelopeKey, 1))) store.CurNeedOpenHb = envelope;
  } else if (hasOpenedDailyBoxes()) errorTip_strGet(NO_MORE_TODAY);
  else {
    leave?.();
    openWaysTo(Item.envelopeKey);
  }
}

/** Called when the server has accepted or refused the key, which can also be after a reconnection. */
export function onKeyUsed(ok: boolean): void {
  const envelope = HBdropMgr.Ins.CurNeedOpenHb;
  HBdropMgr.Ins.ClearItemId();
  if (ok && envelope) sendOpening(envelope);
}

/** A window from which an envelope was opened must call this for the event `redEnvelopeOpened`. */
export function showOpened({ data: ok }: Heard<'redEnvelopeOpened'>): void {
  if (ok) results().Open();
  else errorTip_strGet(TOO_LATE);
}

function sendOpening(envelope: RedPackageInfo): void {
  const { idRedPackage } = envelope;
  results().SetRedPackageInfo(envelope);
  // Who closes the results before they are there must not spend another key on it.
  opening.send(MsgT7VQ2.CreateRedPackageReq(idRedPackage), (ok) => ok && HBdropMgr.Ins.AddRedPackageHistoryData(idRedPackage));
}

/** While the player looks at a closed envelope, others can empty it. Only the list knows of that. */
function isEmpty(envelope: RedPackageInfo): boolean {
  const { hbNum, getNum } = HBdropMgr.Ins.GetRedPackageByID(envelope.idRedPackage) ?? envelope;
  return getNum >= hbNum;
}

function offerVip(): void {
  const level = s_vip2.Ins.QueryMinLev(MORE_OPENINGS);
  getWnd('WndTipVipup').OpenFor(strHtmlFormat(VIPS_OPEN_MORE, level, s_vip2.Ins.QueryVipNum(MORE_OPENINGS, level)), level);
}
