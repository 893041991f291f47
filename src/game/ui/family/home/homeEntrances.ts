import { errorTip_strGet } from '#core/base/tips';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { LeagueRight, s_league_authority } from '#game/data/tables/s_league_authority';
import { FuncOpen } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckDistalk } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { RenameMode } from '#game/ui/hub/playerCard/RenameMode';
import type { WndRename } from '#game/ui/hub/playerCard/WndRename';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import type { WndAuctionMain } from '../auction/WndAuctionMain';
import type { WndFamilyBattleField } from '../battlefield/WndFamilyBattleField';
import type { WndLeagueBoss } from '../boss/WndLeagueBoss';
import type { WndLeagueBoxMain } from '../boxes/WndLeagueBoxMain';
import type { WndFamilyHonor } from '../glory/WndFamilyHonor';
import type { WndFamilyJobBuff } from '../glory/WndFamilyJobBuff';
import type { WndFamilyHall2 } from '../hall/WndFamilyHall2';
import type { WndHolyLand } from '../holyLand/WndHolyLand';
import type { WndFamilyKingMain } from '../ladder/WndFamilyKingMain';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import type { WndLeagueBattle } from '../mapBattle/WndLeagueBattle';
import type { WndFamilyMember2 } from '../members/WndFamilyMember2';
import type { WndFamilyOfferReward } from '../offerReward/WndFamilyOfferReward';
import type { WndLeagueSkill } from '../skills/WndLeagueSkill';
import type { WndFamilyStorage } from '../storage/WndFamilyStorage';
import type { homeParts } from './homeParts';
import type { WndFamilyAnnounce } from './WndFamilyAnnounce';
import type { WndLeagueLev } from './WndLeagueLev';

const ONLY_THE_KING = 320000344;
const FUND_PAGE = 1;

export const hasRight = (right: LeagueRight): boolean =>
  s_league_authority.Ins.QueryAuthority(right, ZXLeagueMgr.Ins.GetLeagueUserInfo()?.job ?? 0);

const openBoxes = () => getWnd<WndLeagueBoxMain>('WndLeagueBoxMain').OpenWindow(0);

function editAnnouncement(): void {
  if (!CheckDistalk() || !ZXLeagueMgr.Ins.GetLeagueUserInfo()) return;
  if (hasRight(LeagueRight.announce)) getWnd<WndFamilyAnnounce>('WndFamilyAnnounce').Open();
  else errorTip_strGet(ONLY_THE_KING);
}

function enterLadder(): void {
  if (!FuncOpen(Func.familyKing, true)) return;
  const battle = runningBattleOf(Func.familyKing);
  if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  else getWnd<WndFamilyKingMain>('WndFamilyKingMain').Open();
}

/** What each control of the home leads to. */
export const homeEntrances = {
  Announce: editAnnouncement,
  btnRename: () => CheckDistalk() && getWnd<WndRename>('WndRename').Open(RenameMode.league),
  btnLev: () => getWnd<WndLeagueLev>('WndLeagueLev').Open(),
  FamilyMember: () => getWnd<WndFamilyMember2>('WndFamilyMember2').OpenWindow(),
  FamilyKing: enterLadder,
  btnFamilyJobBuff: () => getWnd<WndFamilyJobBuff>('WndFamilyJobBuff').Open(ZXComAttrMgr.Ins.Query(Attr.roleId, 0)),
  btnHall: () => getWnd<WndFamilyHall2>('WndFamilyHall2').OpenWindow(),
  btnGlory: () => getWnd<WndFamilyHonor>('WndFamilyHonor').OpenWindow(),
  btnSkill: () => getWnd<WndLeagueSkill>('WndLeagueSkill').Open(),
  btnGuildStorage: () => getWnd<WndFamilyStorage>('WndFamilyStorage').Open(),
  btnBattleField: () => getWnd<WndFamilyBattleField>('WndFamilyBattleField').Open(),
  FamilyMap: () => getWnd<WndAuctionMain>('WndAuctionMain').OpenLeague(),
  btnFund: () => getWnd<WndAuctionMain>('WndAuctionMain').OpenLeague(FUND_PAGE),
  FamilyStorage: openBoxes,
  btnBox: openBoxes,
  FamilyHonor: () => getWnd<WndFamilyOfferReward>('WndFamilyOfferReward').Open(),
  btnHolyLand: () => FuncOpen(Func.holyLand, true) && getWnd<WndHolyLand>('WndHolyLand').Open(),
  btnBoss: () => getWnd<WndLeagueBoss>('WndLeagueBoss').Open(),
  btnMapBattle: () => getWnd<WndLeagueBattle>('WndLeagueBattle').Open(),
} satisfies Partial<Record<keyof typeof homeParts, () => unknown>>;
