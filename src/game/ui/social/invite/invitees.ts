/** Shows invited players. Their names and faces come from the invite service, everything else from the game server. */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { codeOf, isSuccess, numberOf, type Reply, recordsOf, textOf } from './service/inviteService';
import { type InviteUserInfo, ZXInviteMgr } from './ZXInviteMgr';

const NO_REPLY = 20010106;
const REFUSED = 20010107;

/** If both fields are missing, this is the empty place with an invite button. */
export interface Invitee {
  readonly profile?: { readonly userid: number; readonly name: string; readonly url: string; readonly lookface: number };
  readonly user?: InviteUserInfo;
}

/** Reads the players from a reply to `ReqUserData`. If the request has failed, the player is told, and the result is undefined. */
export function inviteesOf(reply?: Reply): Invitee[] | undefined {
  if (isSuccess(reply))
    return recordsOf(reply.info).map(({ userid, name, url, lookface }) => ({
      profile: { userid: numberOf(userid), name: textOf(name), url: textOf(url), lookface: numberOf(lookface) },
      user: ZXInviteMgr.Ins.GetUserDataById(numberOf(userid)),
    }));
  if (reply) errorTip_strFormat(REFUSED, codeOf(reply));
  else errorTip_strGet(NO_REPLY);
  return undefined;
}

export function showInvitee(face: Component, name: Label, { profile, user }: Invitee, withFrame = true): void {
  const param = tmpHeadParam.get().SetTip(false);
  if (profile)
    param
      .SetPlayerID(profile.userid)
      .SetAvatarUrl(profile.url)
      .SetCardType(profile.lookface)
      .SetLev(user?.lev || 1);
  if (user) param.SetSvip(user.vip).SetDecorate(withFrame ? user.headFrame : 0);
  head.SetHead(face, param);
  SetUserNameWithGrowthVip(name, profile?.name ?? '', user?.vip);
}

/** Every invite button calls this. */
export const invite = (): void => getWnd('WndAct_InviteFriend_Share').OnBtnInvite();
