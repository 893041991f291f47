import { gGameCfg } from '#core/host/GameCfg';
import { s_card } from '#game/data/tables/s_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { SDKProxy } from '#loader/sdk/SDKProxy';

/** The first star of heroes whose quality has a reveal of its own. */
export const SR_STAR = 5;
export const SSR_STAR = 7;
export const HUR_STAR = 13;
/** The result window has room for this many heroes. */
export const GRID_SLOTS = 12;
/** Notices of these achievements are held back until the player has seen the heroes. */
export const HELD_BACK_BY_DRAWS = [110006, 120019, 110060, 120003];

/** The first star of a hero; 0 if the item is no hero. */
export const baseStarOf = (itemType: number): number => s_card.Ins.Query(itemType)?.sk_star ?? 0;

/** The heroes who are each revealed before the grid, the best first: every SSR, and one of each new type. */
export function revealedFirst(drawn: readonly number[], newTypes: readonly number[]): number[] {
  return drawn
    .slice(0, GRID_SLOTS)
    .filter((type, i) => baseStarOf(type) >= SSR_STAR || (newTypes.includes(type) && drawn.indexOf(type) === i))
    .sort((a, b) => baseStarOf(b) - baseStarOf(a));
}

const sharing = () => getWnd('WndAct_InviteFriend_Share');

export const canShareDraw = (): boolean => (gGameCfg.sdkType === QQ_GAME || SDKProxy.Ins.IsNoneSDK) && sharing().CheckOpen(false);

export const shareDraw = (): void => sharing().OnBtnInvite(0, ZX_GLOBAL.WX_SHARE_RESUME_TIME, true);
