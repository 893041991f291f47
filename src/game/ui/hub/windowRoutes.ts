import { errorTip_strGet } from '#core/base/tips';
import { GuildLev } from '#game/flag/check';
import { opens } from '#game/flag/entrances';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { HubMode } from '#game/ui/activity/frame/hubs/HubMode';
import { GUILD_COMPETITION } from '#game/ui/activity/guildTasks/competition';
import { BREACH_GROUP, PACKS_GROUP } from '#game/ui/activity/offers/offerKinds';
import { YEAR_BOSS } from '#game/ui/activity/yearBoss/yearBosses';
import { EUDEMON_ARENA } from '#game/ui/eudemon/store/arena';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { openHeroSouls } from '#game/ui/hero/souls/soulRules';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import { CARD_FUNCS } from '#game/ui/shop/vip/cardTerms';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { CityActs } from './city/cityMarks';
import { tabOf } from './decorations/decorationKinds';

const FORTUNE_STALL = 333;
const STONE_LOTTERY = 698;
const NOT_RUNNING = 22000325;
const CARNIVAL_WEEKS = [4200, 4000, 4100, 4300];

const DAILY_TASKS = 0;
const ACHIEVEMENTS = 1;

const activity = (actId: number) => () => getWnd('WndActMain').OpenForAct(actId);
const activityGroup = (group: number) => () => getWnd('WndActMain').OpenWnd(group);
const generalShop = (shopType: number) => () => getWnd('WndShopNew').Open(shopType);
/** Opens a week of the carnival. Its tickets still lead here when the carnival is over; the player is told then. */
const carnival = (week: number, actId: number) => () =>
  ActInfoMgr.Ins.IsOpen(actId) ? getWnd('WndOpenServiceCarnival').Open(week) : errorTip_strGet(NOT_RUNNING);
/** The tickets of all weeks lead to the first one's function, so this opens the week that runs. */
const currentCarnival = () => {
  const week = Math.max(
    0,
    CARNIVAL_WEEKS.findIndex((act) => ActInfoMgr.Ins.IsOpen(act)),
  );
  carnival(week, CARNIVAL_WEEKS[week])();
};
const rechargeGoals = (func: number) => () => getWnd('WndAct_GodKingRecharge').Open(func);
/** A contest is started from a player's card on any screen, so its replay has no place to go back to. */
const stay = () => {};
const rechargeCentre = (tab: RechargeTab) => () => getWnd('WndRmbMain').Open(tab);

/** Functions whose window opens on top of any screen. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => getWnd('WndAchieve').Open(DAILY_TASKS),
  [Func.achievements]: () => getWnd('WndAchieve').Open(ACHIEVEMENTS),
  [Func.chapterRewards]: () => getWnd('WndClearanceReward').Open(AchieveType.chapterRewards),
  [Func.heroRecovery]: opens(WND.WndRecMain),
  [Func.heroSouls]: () => openHeroSouls(),
  [Func.quickFight]: () => getWnd('WndRapidFight').Open(),
  [Func.roguelike]: () => getWnd('WndRoguelikeChoice').Open(),
  [Func.voyages]: () => getWnd('WndVoyageList').Open(),
  [Func.contestLineUps]: stay,
  [Func.contestReplayReturn]: stay,
  [Func.decorations]: (itemType) => getWnd('WndDecorateMain').OpenByType(tabOf(itemType), itemType),

  [Func.activityHub]: activityGroup(0),
  [Func.festival]: activityGroup(CityActs.festival0),
  [Func.eudemonShopActivity]: activityGroup(CityActs.eudemonShop),
  [Func.decorationLottery]: activity(STONE_LOTTERY),
  [Func.giftCode]: activity(SpareAct.giftCode),
  [Func.goldTouch]: activity(LocalAct.goldTouch),
  [Func.monthCard]: activity(LocalAct.monthCard),
  [Func.eudemonWeekCards]: activity(LocalAct.eudemonWeekCards),
  [Func.weekCard3]: activity(LocalAct.weekCard3),
  [Func.weekCard4]: activity(LocalAct.weekCard4),
  [Func.luckyRoulette]: () => getWnd('WndLuckyRoulette').Open(),
  [Func.nationalTreasure]: () => getWnd('WndAct_Looting').Open(),
  [Func.blessingRaffle]: () => getWnd('WndMSBlessing').Open(),
  [Func.treasureHunt]: () => getWnd('WndHeavenTreasureHunt').Open(),
  [Func.puzzleGiftWays]: () => getWnd('WndActMain').OpenForAct(FORTUNE_STALL),
  [Func.sevenDayGift]: () => getWnd('Wnd_7DayGift').Open(),
  [Func.sixtyDayLogin]: () => getWnd('WndAct_Login60Days').Open(),
  [Func.onlineTimeGifts]: () => getWnd('WndFestivalOnLine').OpenFestival(),
  [Func.activity300]: () => getWnd('WndInvestigation').Open(),
  [Func.carnival4200]: currentCarnival,
  [Func.carnival4000]: carnival(1, 4000),
  [Func.carnival4100]: carnival(2, 4100),
  [Func.carnival4300]: carnival(3, 4300),
  [Func.creationDayRecharge]: () => getWnd('WndCreateDaysPay').Open(),
  [Func.mainQuestRewards]: () => getWnd('WndAct_CunningGod').Open(),
  [Func.timeLimitedPacks]: activityGroup(PACKS_GROUP),
  [Func.breachOffers]: activityGroup(BREACH_GROUP),
  [Func.guildFightOrder]: () => getWnd('WndRewardOrder').OpenGuildOrder(),
  [Func.monthFund]: () => activity(getWnd('WndAct_Monthfund').GetOpenActID(Func.monthFund))(),
  [Func.investPlan]: () => getWnd('WndAct_BestInvest').Open(),
  [Func.rechargeGoals686]: rechargeGoals(Func.rechargeGoals686),
  [Func.rechargeGoal2626]: rechargeGoals(Func.rechargeGoal2626),
  [Func.cityActivityFold]: () => getWnd('WndMapEntrance').OnBtnListStretch(),

  [Func.recharge]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeCentre]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeGifts]: rechargeCentre(RechargeTab.gifts),
  [Func.rechargePrivileges]: rechargeCentre(RechargeTab.privileges),
  ...Object.fromEntries(CARD_FUNCS.map((card) => [card, rechargeCentre(RechargeTab.privileges)])),
  [Func.rechargeVip]: rechargeCentre(RechargeTab.vip),
  [Func.vipJumpWindow1]: rechargeCentre(RechargeTab.vip),
  [Func.firstPay]: () => getWnd('WndFirstPay').Open(),
  [Func.rechargeShop]: rechargeCentre(RechargeTab.shop),
  [Func.rechargeDays]: rechargeCentre(RechargeTab.days),
  [Func.growthVip]: () => getWnd('WndVipPrivilege').OpenWindow(),

  [Func.cityShop]: generalShop(ShopType.heroes),
  [Func.talentShop]: generalShop(ShopType.talents),
  [Func.leagueShop]: generalShop(ShopType.league),
  [Func.ingotShops]: generalShop(ShopType.ingots),
  [Func.arenaShop]: () => getWnd('WndShopPK').Open(),
  [Func.campShops]: () => getWnd('WndShopCamp').Open(),
  [Func.helpShop]: () => getWnd('WndShopHelp').Open(),
  [Func.levelPackages]: () => getWnd('WndLevPackage').Open(),
  [Func.vipGiftOffer]: () => getWnd('WndVipGiftPagoda').OpenWindow(),
  [Func.guildBattle]: () => getWnd('WndGuildBattleMain').Open(),
  [Func.guildBoss]: () => getWnd('WndGuildBossFight').Open(),
  [Func.guildBossPack]: () => getWnd('WndGuildBossItemBuy').Open(),
  [Func.guildHall]: () => getWnd('WndGuildHall').Open(),
  [Func.guildGoal2701]: () => getWnd('WndGuildHall').Open(),
  [Func.guildGoal2700]: () => getWnd('WndActMain').OpenForAct(YEAR_BOSS, undefined, HubMode.spring),
  [Func.eudemonArena]: activity(EUDEMON_ARENA),
  [Func.guildCompetition]: activity(GUILD_COMPETITION),
  [Func.guildSkills]: () => getWnd('WndGuildSkill').Open(),
  [Func.guildHelpRequest]: (idHelp) => getWnd('WndGuildHelp').Open(idHelp),
  [Func.guildMissions]: () => getWnd('WndGuildEntrust').Open(),
  // Activity points are earned with the guild's commissions.
  [Func.guildActiveRewards]: () => GuildLev(1, true) && getWnd('WndGuildEntrust').Open(),
  [Func.guildRedPackages]: () => getWnd('WndGuildRedPackage').Open(),
  [Func.wickedEquipMaking]: () => getWnd('WndWickedEquipMakeTab').Open(Func.wickedEquipMaking),
  [Func.inscriptionCompose]: () => getWnd('WndWickedEquipMakeTab').Open(Func.inscriptionCompose),
  [Func.inscriptionSale]: () => getWnd('WndWickedEquipMakeTab').Open(Func.inscriptionSale),
  [Func.friends]: () => getWnd('WndFriend').Open(),
  [Func.eudemonShop]: () => getWnd('WndShopEudemon').Open(),
  [Func.eudemonDetails]: (idEudemon) => {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false);
    if (eudemon) getWnd('WndTipEudemonInfo').Open(eudemon);
  },
  [Func.redEnvelopeRewards]: () => getWnd('WndAct_RedenvelopeReward').Open(),
  [Func.dailyCashPacks]: () => getWnd('WndDailyCash').Open(),
  [Func.dailyRecharge]: () => getWnd('WndAct_DailyRuLeiChong').Open(),
  [Func.followAccount]: () => getWnd('WndAttentionGift').Open(),
  [Func.followPage]: () => getWnd('WndMyWxGame').Open(),
  [Func.channelFollowPage]: () => getWnd('WndWxGame_pumoraAtten').Open(),
  [Func.shortcutGift]: () => getWnd('WndDesktop').Open(),
  [Func.subscriptionGift]: () => getWnd('WndQQSubscribe').Open(),
  [Func.appShortcutGift]: () => getWnd('WndDownloadApp').Open(),
  [Func.authorisationGift]: () => getWnd('WndEmpowerGift').Open(),
  [Func.miniGameGuide]: () => getWnd('WndWxGuide').Open(),
  [Func.phoneBinding1]: () => getWnd('WndVornCode').Open(),
  [Func.phoneBinding]: () => getWnd('WndTarvosseBind').Open(),
  [Func.liveTasks]: () => getWnd('WndXcxVideoShow').Open(),
  [Func.invites]: () => getWnd('WndFirstInvite').OpenInvitations(),
  [Func.mail]: () => getWnd('WndMail').Open(),
  [Func.rankings]: () => getWnd('WndToptenzAll').OpenFor(),
  [Func.chat]: () => getWnd('WndBarrageTalk2').OpenWindow(),
  [Func.privateChat]: () => getWnd('WndBarrageTalk2').OpenWindow(E_CHAT_TYPE.eCT_PRIVATE),
};
