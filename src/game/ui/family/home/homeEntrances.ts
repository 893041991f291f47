import { errorTip_strGet } from '#core/base/tips';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { LeagueRight, s_league_authority } from '#game/data/tables/s_league_authority';
import { FuncOpen } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckDistalk } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { RenameMode } from '#game/ui/hub/playerCard/RenameMode';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import type { homeParts } from './homeParts';

const ONLY_THE_KING = 320000344;
const FUND_PAGE = 1;

export const hasRight = (right: LeagueRight): boolean =>
  s_league_authority.Ins.QueryAuthority(right, ZXLeagueMgr.Ins.GetLeagueUserInfo()?.job ?? 0);

/** Whether the player may change the announcement. If not, he is told who may. */
export function mayAnnounce(): boolean {
  const isAllowed = hasRight(LeagueRight.announce);
  if (!isAllowed) errorTip_strGet(ONLY_THE_KING);
  return isAllowed;
}

const openBoxes = () => getWnd('WndLeagueBoxMain').OpenWindow(0);

function editAnnouncement(): void {
  if (CheckDistalk() && ZXLeagueMgr.Ins.GetLeagueUserInfo() && mayAnnounce()) getWnd('WndFamilyAnnounce').Open();
}

function enterLadder(): void {
  if (!FuncOpen(Func.familyKing, true)) return;
  const battle = runningBattleOf(Func.familyKing);
  if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  else getWnd('WndFamilyKingMain').Open();
}

/** What each control of the home leads to. */
export const homeEntrances = {
  Announce: editAnnouncement,
  btnRename: () => CheckDistalk() && getWnd('WndRename').Open(RenameMode.league),
  btnLev: () => getWnd('WndLeagueLev').Open(),
  FamilyMember: () => getWnd('WndFamilyMember2').OpenWindow(),
  FamilyKing: enterLadder,
  btnFamilyJobBuff: () => getWnd('WndFamilyJobBuff').Open(ZXComAttrMgr.Ins.Query(Attr.roleId, 0)),
  btnHall: () => getWnd('WndFamilyHall2').OpenWindow(),
  btnGlory: () => getWnd('WndFamilyHonor').OpenWindow(),
  btnSkill: () => getWnd('WndLeagueSkill').Open(),
  btnGuildStorage: () => getWnd('WndFamilyStorage').Open(),
  btnBattleField: () => getWnd('WndFamilyBattleField').Open(),
  FamilyMap: () => getWnd('WndAuctionMain').OpenLeague(),
  btnFund: () => getWnd('WndAuctionMain').OpenLeague(FUND_PAGE),
  FamilyStorage: openBoxes,
  btnBox: openBoxes,
  FamilyHonor: () => getWnd('WndFamilyOfferReward').Open(),
  btnHolyLand: () => FuncOpen(Func.holyLand, true) && getWnd('WndHolyLand').Open(),
  btnBoss: () => getWnd('WndLeagueBoss').Open(),
  btnMapBattle: () => getWnd('WndLeagueBattle').Open(),
} satisfies Partial<Record<keyof typeof homeParts, () => unknown>>;
