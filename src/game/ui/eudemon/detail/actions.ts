/** What the detail window can do with any eudemon, whatever it shows of it. */

import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Attr } from '#wire/Attr';
import { askToLeaveFormations } from '../picker/EudemonPicker';
import type { EudemonInfo } from '../store/EudemonInfo';
import { isPlaced, ZxEudemonMgr } from '../store/ZxEudemonMgr';

const IN_ARENA = 320000490;
const REPLACE_BETTER_SKILL = 410000579;
const REALLY_SHARE = 420000004;
const SHARED = 420000010;

/** A eudemon that stands in a formation is not released yet: the player is asked to take it out of there. */
export function release(eudemon: EudemonInfo): void {
  const { idEudemon } = eudemon;
  if (idEudemon === ActData_EudemonArena.GetEudemonID()) errorTip_strGet(IN_ARENA);
  else if (isPlaced(idEudemon)) askToLeaveFormations(idEudemon)?.SetCostWarn(true).OpenWnd();
  else getWnd('WndRecGetEudemons').Open(eudemon);
}

/** Posts a coded line, which the chat turns into a link to the eudemon. */
export function share(eudemon: EudemonInfo): void {
  askThen(strGet(REALLY_SHARE), () => {
    const grade = ZX_GLOBAL.GET_EUDEMON_WEIGHT_NAME(eudemon.TotalInt);
    const owner = ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
    const values = [grade, eudemon.GetName(), eudemon.GetQua(), eudemon.GetScore(), eudemon.idEudemon, owner];
    if (postCodedLine('eudemonShare', E_CHAT_TYPE.eCT_WORLD, ...values)) successTip_strGet(SHARED);
  });
}

/** Asks first when the receiver would lose a skill of a higher quality. */
export function transfer(receiver: EudemonInfo, source: EudemonInfo): void {
  const send = () => ZxEudemonMgr.Ins.TransferReq(receiver, source);
  if (source.activeQua && receiver.activeQua > source.activeQua) askThen(strGet(REPLACE_BETTER_SKILL), send);
  else send();
}
