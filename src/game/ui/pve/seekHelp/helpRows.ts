/** What the rows on both tabs have in common. */

import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { getWnd } from '#game/ui/getWnd';
import type { UserHelperBaseInfo } from '#game/ui/social/seekHelp/HelpInfo';
import type { Component } from '#platform/ui/Component';

/** The backgrounds of a row. */
export const Ground = { timedOut: 'ywbg373_1_png', waiting: 'ywbg373_2_png', cleared: 'ywbg373_3_png' } as const;

/**
 * The id is passed separately because the call holds it outside the player's details, as `nUserId`
 * for a seeker and `nHelper` for a helper.
 */
export function showPlayer(slot: Component, id: number, { nLookface, avatarUrl, nHeadFrame, u16Lev, u8Vip }: UserHelperBaseInfo): void {
  const param = tmpHeadParam.get().SetPlayerID(id).SetCardType(nLookface).SetAvatarUrl(avatarUrl);
  head.SetHead(slot, param.SetDecorate(nHeadFrame).SetLev(u16Lev).SetSvip(u8Vip).SetTip(false));
}

/**
 * Expects the id of a player. The row of an own call checks for a helper first.
 */
export const openDefenceOf = (id: number): void => getWnd('WndPKDef').Open(id);
