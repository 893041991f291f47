import { UIMgr } from '#core/window/UIMgr';
import { FuncOpen } from '#game/flag/check';
import { windowRoutes } from '#game/flag/windowRoutes';
import { Func } from '#wire/Func';
import { WndActMain } from '../../activity/WndActMain';
import { WndForm } from '../../hero/WndForm';
import { WND } from '../../windows';
import { CityActs } from './cityMarks';
import { cityRoutes } from './cityRoutes';
import { WndMapEntrance } from './WndMapEntrance';

/** Goes into a house. The player is told why when it is closed. */
const to = (func: number) => () => {
  const open: (param: number) => void = cityRoutes[func] ?? windowRoutes[func];
  if (FuncOpen(func, true)) open(0);
};
const toWindow = (window: number) => () => void UIMgr.Ins.OpenWindow(window);
const toActivities = (group: number) => () => WndActMain.Ins.OpenWnd(group);
const toActivity = (activity: number) => () => WndActMain.Ins.OpenForAct(activity);

export const Offers = { levelGift: 101000014, fund: 2731 } as const;

/** What the buttons of the city do. */
export const cityButtons = {
  // The houses.
  btnShop2: to(Func.shop),
  btnFusion: to(Func.fusionTemple),
  btnFamily: to(Func.league),
  btnRecover: to(Func.heroRecovery),
  btnEquipCompound: to(Func.equipCompound),
  btnCampTemple: to(Func.campTemple),
  btnMine: to(Func.mine),
  btnHeroRank: to(Func.rankings),
  btnGoddessBless: to(Func.crystalSlots),
  btnLottery: to(Func.recruitment),
  btnGuild: to(Func.guild),
  btnAuction: () => WndMapEntrance.Ins.PartUI_AuctionTips(true),
  btnLeagueAuction: to(Func.leagueAuction),
  btnFailAuction: to(Func.worldAuction),
  btnGuildAuction: to(Func.guildAuction),
  btnGodKingTemple: to(Func.godKingTemple),
  btnAncientTemple: to(Func.ancientTemple),
  btnServerPK: to(Func.serverPk),
  btnSoul: to(Func.heroSouls),
  btnMist: to(Func.mistIllusion),
  btnServerBattle: to(Func.serverBattle),
  btnContract: to(Func.godKingContract),
  g_vanityBattle: to(Func.voidTower),

  // Activities and offers.
  btnFestivalAct: toActivities(CityActs.festival),
  btnFestivalAct0: toActivities(CityActs.festival0),
  btnEudArena: toActivities(CityActs.eudemonArena),
  btnEudShop: toActivities(CityActs.eudemonShop),
  btnDailyEvent: toWindow(WND.Wnd_Cyclic_ActMainEnter),
  btnAddRmb: to(Func.rechargeCentre),
  btnHavenTreasure: toWindow(WND.WndHeavenTreasureHunt),
  btnMonthFund: to(Func.monthFundVariants),
  btnLevGift: toActivity(Offers.levelGift),
  btnfund: toActivity(Offers.fund),

  // The row at the foot.
  btnLineUp: () => WndForm.Ins.OpenForFight(),
  btnShop: to(Func.shop),
  btnFriend: to(Func.friends),
  Toptenz: to(Func.rankings),
  btnVideo: to(Func.sharedReports),
  btnMail: to(Func.mail),
  btnXYXRank: toWindow(WND.WndXYXRank),
} satisfies Readonly<Record<string, () => void>>;

export const allCityButtons = Object.keys(cityButtons) as (keyof typeof cityButtons)[];
