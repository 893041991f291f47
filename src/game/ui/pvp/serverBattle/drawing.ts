/** What several windows of the server battle show in the same way. */
import { strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { GetShowGs2 } from '#game/net/GetShowGs';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { type Portrait, showNobody, showPerson } from '#game/ui/reports/portraits';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import type { ServerBattleUserRecord } from './records';
import { ServerBattleMgr } from './ServerBattleMgr';

export const ENDED = 320000619;
export const OF_SERVER = 420000558;

export const timeLeftText = (ms: number): string => (ms > 0 ? getTimeLeft2Str(ms) : strGet(ENDED));

export function showServer(idSvr: number, icon: Image, name: Label, myself?: UIComponent): void {
  icon.source = ServerBattleMgr.Ins.GetSvrIcon(idSvr);
  name.text = GetShowGs2(idSvr);
  if (myself) visible(myself, ServerBattleMgr.Ins.isOwnServer(idSvr));
}

export function showParticipant(
  portrait: Portrait,
  { idUser, nLookface, nLookfaceFrame, szName, nGrowthVip }: ServerBattleUserRecord,
): void {
  showPerson(portrait, tmpHeadParam.get().SetPlayerID(idUser).SetCardType(nLookface).SetDecorate(nLookfaceFrame), szName, nGrowthVip);
}

/** `id`: that of a participant or, for the guard of a position, of his map. */
export function showHolder(portrait: Portrait, id: number): void {
  const user = ServerBattleMgr.Ins.GetUserInfo(id);
  const guard = s_sgmap.Ins.Query(id);
  if (user) showParticipant(portrait, user);
  else if (guard) showPerson(portrait, tmpHeadParam.get().SetCardType(guard.sk_lookface), guard.sk_nickname);
  else showNobody(portrait);
}

export function showOwnName(label: Label): void {
  SetUserNameWithGrowthVip(label, ZXComAttrMgr.Ins.Query(Attr.roleName, ''), ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0));
}
