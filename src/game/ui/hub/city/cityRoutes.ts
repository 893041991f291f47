import type { WndActMain } from '#game/ui/activity/frame/WndActMain';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import type { WndAuctionMain } from '#game/ui/family/auction/WndAuctionMain';
import type { WndLeagueBoss } from '#game/ui/family/boss/WndLeagueBoss';
import type { WndFamilyMain2 } from '#game/ui/family/home/WndFamilyMain2';
import type { WndLeagueBattle } from '#game/ui/family/mapBattle/WndLeagueBattle';
import type { WndFamilyOfferReward } from '#game/ui/family/offerReward/WndFamilyOfferReward';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import type { WndCompMain } from '#game/ui/forge/compound/WndCompMain';
import { getWnd } from '#game/ui/getWnd';
import type { WndGuildMain } from '#game/ui/guild/home/WndGuildMain';
import { E_CAMPTEMPLE_TAB } from '#game/ui/hero/campTemple/E_CAMPTEMPLE_TAB';
import type { WndCampTemple } from '#game/ui/hero/campTemple/WndCampTemple';
import type { WndGodKingContractMain } from '#game/ui/hero/contract/WndGodKingContractMain';
import type { WndCrystalSlot } from '#game/ui/hero/crystal/WndCrystalSlot';
import type { WndFusionTemple2 } from '#game/ui/hero/fusion/WndFusionTemple2';
import type { WndGodKingTemple } from '#game/ui/hero/godKing/WndGodKingTemple';
import type { WndLotteryPreview2 } from '#game/ui/hero/recruit/WndLotteryPreview2';
import type { WndMineMain } from '#game/ui/pve/mine/WndMineMain';
import type { WndMistIllusionMain } from '#game/ui/pve/mist/WndMistIllusionMain';
import type { WndSeekHelp } from '#game/ui/pve/seekHelp/WndSeekHelp';
import type { WndAncientTempleMain } from '#game/ui/pve/temple/WndAncientTempleMain';
import type { WndVoidTower } from '#game/ui/pve/voidTower/WndVoidTower';
import type { WndServerBattleBase } from '#game/ui/pvp/serverBattle/home/WndServerBattleBase';
import type { WndMakeWishes } from '#game/ui/rune/vows/WndMakeWishes';
import type { WndShop } from '#game/ui/shop/general/WndShop';
import { Func } from '#wire/Func';
import type { WndVideoList } from '../../reports/WndVideoList';
import type { WndMapEntrance } from './WndMapEntrance';

/** Functions that belong to the city, and how each is opened there. */
export const cityRoutes: Readonly<Record<number, (param?: number) => void>> = {
  [Func.shop]: () => getWnd<WndShop>('WndShop').OpenWindow(),
  [Func.equipCompound]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.equip),
  [Func.runeTab]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.rune),
  [Func.runeMergeTab]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.rune),
  [Func.bagTalentSale]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentTab]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentPlunder]: () => getWnd<WndCompMain>('WndCompMain').Open(COMP_TYPE.talent),
  [Func.talentVows]: () => getWnd<WndMakeWishes>('WndMakeWishes').Open(),

  [Func.campTemple]: () => getWnd<WndCampTemple>('WndCampTemple').Open(),
  [Func.campSwap]: () => getWnd<WndCampTemple>('WndCampTemple').Open(E_CAMPTEMPLE_TAB.Swap),
  [Func.crystalSlots]: () => getWnd<WndCrystalSlot>('WndCrystalSlot').OpenWindow(),
  [Func.recruitment]: () => getWnd<WndLotteryPreview2>('WndLotteryPreview2').OpenWindow(),
  [Func.fusionTemple]: () => getWnd<WndFusionTemple2>('WndFusionTemple2').OpenWindow(),
  [Func.fusionTempleTab1]: () => getWnd<WndFusionTemple2>('WndFusionTemple2').OpenWindow(1),
  [Func.godKingTemple]: () => getWnd<WndGodKingTemple>('WndGodKingTemple').Open(),
  [Func.godKingTempleTab2]: () => getWnd<WndGodKingTemple>('WndGodKingTemple').Open(2),
  [Func.godKingContract]: () => getWnd<WndGodKingContractMain>('WndGodKingContractMain').Open(),

  [Func.league]: () => getWnd<WndFamilyMain2>('WndFamilyMain2').OpenWindow(),
  [Func.leagueBattle]: () => getWnd<WndLeagueBattle>('WndLeagueBattle').Open(),
  [Func.leagueBoss]: () => getWnd<WndLeagueBoss>('WndLeagueBoss').Open(),
  [Func.familyOffers]: () => getWnd<WndFamilyOfferReward>('WndFamilyOfferReward').Open(),
  [Func.guild]: () => getWnd<WndGuildMain>('WndGuildMain').CheckOpen(),
  [Func.seekHelp]: () => getWnd<WndSeekHelp>('WndSeekHelp').Open(),
  [Func.seekHelpTab1]: () => getWnd<WndSeekHelp>('WndSeekHelp').Open(1),
  [Func.cityAuctionTips]: () => getWnd<WndMapEntrance>('WndMapEntrance').PartUI_AuctionTips(true),
  [Func.leagueAuction]: () => getWnd<WndAuctionMain>('WndAuctionMain').OpenLeague(),
  [Func.guildAuction]: (source) => getWnd<WndAuctionMain>('WndAuctionMain').OpenGuild(source),
  [Func.godKingAuction]: () => getWnd<WndAuctionMain>('WndAuctionMain').OpenFail(),
  [Func.worldAuction]: () => getWnd<WndAuctionMain>('WndAuctionMain').OpenFail(),

  [Func.mine]: () => getWnd<WndMineMain>('WndMineMain').OpenFor(true),
  [Func.ancientTemple]: () => getWnd<WndAncientTempleMain>('WndAncientTempleMain').Open(),
  [Func.voidTower]: () => getWnd<WndVoidTower>('WndVoidTower').OpenWindow(),
  [Func.mistIllusion]: () => getWnd<WndMistIllusionMain>('WndMistIllusionMain').Open(),
  [Func.serverPk]: () => ZXSvrActiveTaskMgr.Ins.GoFunc(3),
  [Func.serverBattle]: () => getWnd<WndServerBattleBase>('WndServerBattleBase').Open(),
  [Func.sharedReports]: () => getWnd<WndVideoList>('WndVideoList').Open(),
  [Func.monthFundVariants]: () => getWnd<WndActMain>('WndActMain').OpenWnd(26),
};
