import { Func } from '#wire/Func';
import { WndActMain } from '../../activity/WndActMain';
import { ZXSvrActiveTaskMgr } from '../../activity/ZXSvrActiveTaskMgr';
import { WndGodKingContractMain } from '../../eudemon/WndGodKingContractMain';
import { WndAuctionMain } from '../../family/WndAuctionMain';
import { WndFamilyMain2 } from '../../family/WndFamilyMain2';
import { COMP_TYPE } from '../../forge/COMP_TYPE';
import { WndCompMain } from '../../forge/WndCompMain';
import { WndGuildMain } from '../../guild/WndGuildMain';
import { E_CAMPTEMPLE_TAB, WndCampTemple } from '../../hero/WndCampTemple';
import { WndCrystalSlot } from '../../hero/WndCrystalSlot';
import { WndFusionTemple2 } from '../../hero/WndFusionTemple2';
import { WndGodKingTemple } from '../../hero/WndGodKingTemple';
import { WndLotteryPreview2 } from '../../hero/WndLotteryPreview2';
import { WndAncientTempleMain } from '../../pve/WndAncientTempleMain';
import { WndMineMain } from '../../pve/WndMineMain';
import { WndMistIllusionMain } from '../../pve/WndMistIllusionMain';
import { WndSeekHelp } from '../../pve/WndSeekHelp';
import { WndVoidTower } from '../../pve/WndVoidTower';
import { WndServerBattleBase } from '../../pvp/WndServerBattleBase';
import { WndVideoList } from '../../reports/WndVideoList';
import { WndMakeWishes } from '../../rune/WndMakeWishes';
import { WndShop } from '../../shop/WndShop';
import { WndMapEntrance } from './WndMapEntrance';

/** Functions whose home is the city, and how each opens there. */
export const cityRoutes: Readonly<Record<number, () => void>> = {
  [Func.shop]: () => WndShop.Ins.OpenWindow(),
  [Func.equipCompound]: () => WndCompMain.Ins.Open(COMP_TYPE.equip),
  [Func.runeTab]: () => WndCompMain.Ins.Open(COMP_TYPE.rune),
  [Func.runeMergeTab]: () => WndCompMain.Ins.Open(COMP_TYPE.rune),
  [Func.talentTab]: () => WndCompMain.Ins.Open(COMP_TYPE.talent),
  [Func.talentPlunder]: () => WndCompMain.Ins.Open(COMP_TYPE.talent),
  [Func.talentVows]: () => WndMakeWishes.Ins.Open(),

  [Func.campTemple]: () => WndCampTemple.Ins.Open(),
  [Func.campSwap]: () => WndCampTemple.Ins.Open(E_CAMPTEMPLE_TAB.Swap),
  [Func.crystalSlots]: () => WndCrystalSlot.Ins.OpenWindow(),
  [Func.recruitment]: () => WndLotteryPreview2.Ins.OpenWindow(),
  [Func.fusionTemple]: () => WndFusionTemple2.Ins.OpenWindow(),
  [Func.fusionTempleTab1]: () => WndFusionTemple2.Ins.OpenWindow(1),
  [Func.godKingTemple]: () => WndGodKingTemple.Ins.Open(),
  [Func.godKingTempleTab2]: () => WndGodKingTemple.Ins.Open(2),
  [Func.godKingContract]: () => WndGodKingContractMain.Ins.Open(),

  [Func.league]: () => WndFamilyMain2.Ins.OpenWindow(),
  [Func.guild]: () => WndGuildMain.Ins.CheckOpen(),
  [Func.seekHelp]: () => WndSeekHelp.Ins.Open(),
  [Func.seekHelpTab1]: () => WndSeekHelp.Ins.Open(1),
  [Func.cityAuctionTips]: () => WndMapEntrance.Ins.PartUI_AuctionTips(true),
  [Func.leagueAuction]: () => WndAuctionMain.Ins.OpenLeague(),
  [Func.guildAuction]: () => WndAuctionMain.Ins.OpenGuild(),
  [Func.worldAuction]: () => WndAuctionMain.Ins.OpenFail(),

  [Func.mine]: () => WndMineMain.Ins.OpenFor(true),
  [Func.ancientTemple]: () => WndAncientTempleMain.Ins.Open(),
  [Func.voidTower]: () => WndVoidTower.Ins.OpenWindow(),
  [Func.mistIllusion]: () => WndMistIllusionMain.Ins.Open(),
  [Func.serverPk]: () => ZXSvrActiveTaskMgr.Ins.GoFunc(3),
  [Func.serverBattle]: () => WndServerBattleBase.Ins.Open(),
  [Func.sharedReports]: () => WndVideoList.Ins.Open(),
  [Func.monthFundVariants]: () => WndActMain.Ins.OpenWnd(26),
};
