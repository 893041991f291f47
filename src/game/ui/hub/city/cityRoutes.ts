import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { getWnd } from '#game/ui/getWnd';
import { E_CAMPTEMPLE_TAB } from '#game/ui/hero/campTemple/E_CAMPTEMPLE_TAB';
import { Func } from '#wire/Func';

/** Functions that belong to the city, and how each is opened there. */
export const cityRoutes: Readonly<Record<number, (param?: number) => void>> = {
  [Func.shop]: () => getWnd('WndShop').OpenWindow(),
  [Func.equipCompound]: () => getWnd('WndCompMain').Open(COMP_TYPE.equip),
  [Func.runeTab]: () => getWnd('WndCompMain').Open(COMP_TYPE.rune),
  [Func.runeMergeTab]: () => getWnd('WndCompMain').Open(COMP_TYPE.rune),
  [Func.bagTalentSale]: () => getWnd('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentTab]: () => getWnd('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentPlunder]: () => getWnd('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentVows]: () => getWnd('WndMakeWishes').Open(),

  [Func.campTemple]: () => getWnd('WndCampTemple').Open(),
  [Func.campSwap]: () => getWnd('WndCampTemple').Open(E_CAMPTEMPLE_TAB.Swap),
  [Func.crystalSlots]: () => getWnd('WndCrystalSlot').OpenWindow(),
  [Func.recruitment]: () => getWnd('WndLotteryPreview2').OpenWindow(),
  [Func.fusionTemple]: () => getWnd('WndFusionTemple2').OpenWindow(),
  [Func.fusionTempleTab1]: () => getWnd('WndFusionTemple2').OpenWindow(1),
  [Func.godKingTemple]: () => getWnd('WndGodKingTemple').Open(),
  [Func.godKingTempleTab2]: () => getWnd('WndGodKingTemple').Open(2),
  [Func.godKingContract]: () => getWnd('WndGodKingContractMain').Open(),

  [Func.league]: () => getWnd('WndFamilyMain2').OpenWindow(),
  [Func.leagueBattle]: () => getWnd('WndLeagueBattle').Open(),
  [Func.leagueBoss]: () => getWnd('WndLeagueBoss').Open(),
  [Func.familyOffers]: () => getWnd('WndFamilyOfferReward').Open(),
  [Func.guild]: () => getWnd('WndGuildMain').CheckOpen(),
  [Func.seekHelp]: () => getWnd('WndSeekHelp').Open(),
  [Func.seekHelpTab1]: () => getWnd('WndSeekHelp').Open(1),
  [Func.cityAuctionTips]: () => getWnd('WndMapEntrance').PartUI_AuctionTips(true),
  [Func.leagueAuction]: () => getWnd('WndAuctionMain').OpenLeague(),
  [Func.guildAuction]: (source) => getWnd('WndAuctionMain').OpenGuild(source),
  [Func.godKingAuction]: () => getWnd('WndAuctionMain').OpenFail(),
  [Func.worldAuction]: () => getWnd('WndAuctionMain').OpenFail(),

  [Func.mine]: () => getWnd('WndMineMain').OpenFor(true),
  [Func.ancientTemple]: () => getWnd('WndAncientTempleMain').Open(),
  [Func.voidTower]: () => getWnd('WndVoidTower').OpenWindow(),
  [Func.mistIllusion]: () => getWnd('WndMistIllusionMain').Open(),
  [Func.serverPk]: () => ZXSvrActiveTaskMgr.Ins.GoFunc(3),
  [Func.serverBattle]: () => getWnd('WndServerBattleBase').Open(),
  [Func.sharedReports]: () => getWnd('WndVideoList').Open(),
  [Func.monthFundVariants]: () => getWnd('WndActMain').OpenWnd(26),
};
