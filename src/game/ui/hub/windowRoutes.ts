import { errorTip_strGet } from '#core/base/tips';
import { GuildLev } from '#game/flag/check';
import { opens } from '#game/flag/entrances';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { WndMSBlessing } from '#game/ui/activity/blessing/WndMSBlessing';
import type { WndOpenServiceCarnival } from '#game/ui/activity/carnival/WndOpenServiceCarnival';
import type { WndCreateDaysPay } from '#game/ui/activity/creationDays/WndCreateDaysPay';
import { HubMode } from '#game/ui/activity/frame/hubs/HubMode';
import type { WndActMain } from '#game/ui/activity/frame/WndActMain';
import type { WndAct_Monthfund } from '#game/ui/activity/funds/WndAct_Monthfund';
import { GUILD_COMPETITION } from '#game/ui/activity/guildTasks/competition';
import type { WndAct_BestInvest } from '#game/ui/activity/investPlan/WndAct_BestInvest';
import type { Wnd_7DayGift } from '#game/ui/activity/loginGifts/Wnd_7DayGift';
import type { WndAct_Login60Days } from '#game/ui/activity/loginGifts/WndAct_Login60Days';
import type { WndAct_CunningGod } from '#game/ui/activity/mainQuest/WndAct_CunningGod';
import { BREACH_GROUP, PACKS_GROUP } from '#game/ui/activity/offers/offerKinds';
import type { WndFestivalOnLine } from '#game/ui/activity/onlineGift/WndFestivalOnLine';
import type { WndRewardOrder } from '#game/ui/activity/orders/WndRewardOrder';
import type { WndInvestigation } from '#game/ui/activity/questionnaire/WndInvestigation';
import type { WndAct_GodKingRecharge } from '#game/ui/activity/rechargeGoals/WndAct_GodKingRecharge';
import type { WndLuckyRoulette } from '#game/ui/activity/roulette/WndLuckyRoulette';
import type { WndAct_DailyRuLeiChong } from '#game/ui/activity/tieredPacks/WndAct_DailyRuLeiChong';
import type { WndDailyCash } from '#game/ui/activity/tieredPacks/WndDailyCash';
import type { WndHeavenTreasureHunt } from '#game/ui/activity/treasureHunt/WndHeavenTreasureHunt';
import type { WndAct_Looting } from '#game/ui/activity/treasureRaffle/WndAct_Looting';
import { YEAR_BOSS } from '#game/ui/activity/yearBoss/yearBosses';
import { EUDEMON_ARENA } from '#game/ui/eudemon/store/arena';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import type { WndTipEudemonInfo } from '#game/ui/forge/tips/WndTipEudemonInfo';
import { getWnd } from '#game/ui/getWnd';
import type { WndGuildBattleMain } from '#game/ui/guild/battle/WndGuildBattleMain';
import type { WndGuildBossFight } from '#game/ui/guild/boss/WndGuildBossFight';
import type { WndGuildBossItemBuy } from '#game/ui/guild/boss/WndGuildBossItemBuy';
import type { WndGuildHall } from '#game/ui/guild/hall/WndGuildHall';
import type { WndGuildEntrust } from '#game/ui/guild/help/WndGuildEntrust';
import type { WndGuildHelp } from '#game/ui/guild/help/WndGuildHelp';
import type { WndGuildRedPackage } from '#game/ui/guild/redPackage/WndGuildRedPackage';
import type { WndGuildSkill } from '#game/ui/guild/skills/WndGuildSkill';
import { openHeroSouls } from '#game/ui/hero/souls/soulRules';
import type { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import type { WndDecorateMain } from '#game/ui/hub/decorations/WndDecorateMain';
import type { WndClearanceReward } from '#game/ui/pve/clearance/WndClearanceReward';
import type { WndRapidFight } from '#game/ui/pve/quickFight/WndRapidFight';
import type { WndRoguelikeChoice } from '#game/ui/pve/roguelike/WndRoguelikeChoice';
import type { WndVoyageList } from '#game/ui/pve/voyage/WndVoyageList';
import type { WndWickedEquipMakeTab } from '#game/ui/rune/wickedMaking/WndWickedEquipMakeTab';
import type { WndFirstPay } from '#game/ui/shop/firstPay/WndFirstPay';
import type { WndShopNew } from '#game/ui/shop/general/WndShopNew';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import type { WndVipPrivilege } from '#game/ui/shop/growthVip/WndVipPrivilege';
import type { WndShopCamp } from '#game/ui/shop/modes/WndShopCamp';
import type { WndShopEudemon } from '#game/ui/shop/modes/WndShopEudemon';
import type { WndShopHelp } from '#game/ui/shop/modes/WndShopHelp';
import type { WndShopPK } from '#game/ui/shop/modes/WndShopPK';
import type { WndLevPackage } from '#game/ui/shop/packs/WndLevPackage';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import type { WndRmbMain } from '#game/ui/shop/recharge/WndRmbMain';
import { CARD_FUNCS } from '#game/ui/shop/vip/cardTerms';
import type { WndVipGiftPagoda } from '#game/ui/shop/vipShops/WndVipGiftPagoda';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import type { WndBarrageTalk2 } from '#game/ui/social/chat/WndBarrageTalk2';
import type { WndAct_RedenvelopeReward } from '#game/ui/social/envelopes/WndAct_RedenvelopeReward';
import type { WndFriend } from '#game/ui/social/friends/WndFriend';
import type { WndAttentionGift } from '#game/ui/social/gifts/WndAttentionGift';
import type { WndDesktop } from '#game/ui/social/gifts/WndDesktop';
import type { WndDownloadApp } from '#game/ui/social/gifts/WndDownloadApp';
import type { WndEmpowerGift } from '#game/ui/social/gifts/WndEmpowerGift';
import type { WndMyWxGame, WndWxGame_pumoraAtten } from '#game/ui/social/gifts/WndMyWxGame';
import type { WndQQSubscribe } from '#game/ui/social/gifts/WndQQSubscribe';
import type { WndWxGuide } from '#game/ui/social/gifts/WndWxGuide';
import type { WndFirstInvite } from '#game/ui/social/invite/WndFirstInvite';
import type { WndXcxVideoShow } from '#game/ui/social/live/WndXcxVideoShow';
import type { WndMail } from '#game/ui/social/mail/WndMail';
import type { WndTarvosseBind } from '#game/ui/social/phone/WndTarvosseBind';
import type { WndVornCode } from '#game/ui/social/phone/WndVornCode';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { CityActs } from './city/cityMarks';
import type { WndMapEntrance } from './city/WndMapEntrance';
import { tabOf } from './decorations/decorationKinds';
import type { WndToptenzAll } from './rankings/WndToptenzAll';

const [FORTUNE_STALL, STONE_LOTTERY] = [333, 698];
const NOT_RUNNING = 22000325;

const [DAILY_TASKS, ACHIEVEMENTS] = [0, 1];

const activity = (actId: number) => () => getWnd<WndActMain>('WndActMain').OpenForAct(actId);
const activityGroup = (group: number) => () => getWnd<WndActMain>('WndActMain').OpenWnd(group);
const generalShop = (shopType: number) => () => getWnd<WndShopNew>('WndShopNew').Open(shopType);
/** Opens a week of the carnival. Its tickets still lead here when the carnival is over; the player is told then. */
const carnival = (week: number, actId: number) => () =>
  ActInfoMgr.Ins.IsOpen(actId) ? getWnd<WndOpenServiceCarnival>('WndOpenServiceCarnival').Open(week) : errorTip_strGet(NOT_RUNNING);
const rechargeGoals = (func: number) => () => getWnd<WndAct_GodKingRecharge>('WndAct_GodKingRecharge').Open(func);
/** A contest is started from a player's card on any screen, so its replay has no place to go back to. */
const stay = () => {};
const rechargeCentre = (tab: RechargeTab) => () => getWnd<WndRmbMain>('WndRmbMain').Open(tab);

/** Functions whose window opens on top of any screen. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => getWnd<WndAchieve>('WndAchieve').Open(DAILY_TASKS),
  [Func.achievements]: () => getWnd<WndAchieve>('WndAchieve').Open(ACHIEVEMENTS),
  [Func.chapterRewards]: () => getWnd<WndClearanceReward>('WndClearanceReward').Open(AchieveType.chapterRewards),
  [Func.heroRecovery]: opens(WND.WndRecMain),
  [Func.heroSouls]: () => openHeroSouls(),
  [Func.quickFight]: () => getWnd<WndRapidFight>('WndRapidFight').Open(),
  [Func.roguelike]: () => getWnd<WndRoguelikeChoice>('WndRoguelikeChoice').Open(),
  [Func.voyages]: () => getWnd<WndVoyageList>('WndVoyageList').Open(),
  [Func.contestLineUps]: stay,
  [Func.contestReplayReturn]: stay,
  [Func.decorations]: (itemType) => getWnd<WndDecorateMain>('WndDecorateMain').OpenByType(tabOf(itemType), itemType),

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
  [Func.luckyRoulette]: () => getWnd<WndLuckyRoulette>('WndLuckyRoulette').Open(),
  [Func.nationalTreasure]: () => getWnd<WndAct_Looting>('WndAct_Looting').Open(),
  [Func.blessingRaffle]: () => getWnd<WndMSBlessing>('WndMSBlessing').Open(),
  [Func.treasureHunt]: () => getWnd<WndHeavenTreasureHunt>('WndHeavenTreasureHunt').Open(),
  [Func.puzzleGiftWays]: () => getWnd<WndActMain>('WndActMain').OpenForAct(FORTUNE_STALL),
  [Func.sevenDayGift]: () => getWnd<Wnd_7DayGift>('Wnd_7DayGift').Open(),
  [Func.sixtyDayLogin]: () => getWnd<WndAct_Login60Days>('WndAct_Login60Days').Open(),
  [Func.onlineTimeGifts]: () => getWnd<WndFestivalOnLine>('WndFestivalOnLine').OpenFestival(),
  [Func.activity300]: () => getWnd<WndInvestigation>('WndInvestigation').Open(),
  [Func.carnival4200]: carnival(0, 4200),
  [Func.carnival4000]: carnival(1, 4000),
  [Func.carnival4100]: carnival(2, 4100),
  [Func.carnival4300]: carnival(3, 4300),
  [Func.creationDayRecharge]: () => getWnd<WndCreateDaysPay>('WndCreateDaysPay').Open(),
  [Func.mainQuestRewards]: () => getWnd<WndAct_CunningGod>('WndAct_CunningGod').Open(),
  [Func.timeLimitedPacks]: activityGroup(PACKS_GROUP),
  [Func.breachOffers]: activityGroup(BREACH_GROUP),
  [Func.guildFightOrder]: () => getWnd<WndRewardOrder>('WndRewardOrder').OpenGuildOrder(),
  [Func.monthFund]: () => activity(getWnd<WndAct_Monthfund>('WndAct_Monthfund').GetOpenActID(Func.monthFund))(),
  [Func.investPlan]: () => getWnd<WndAct_BestInvest>('WndAct_BestInvest').Open(),
  [Func.rechargeGoals686]: rechargeGoals(Func.rechargeGoals686),
  [Func.rechargeGoal2626]: rechargeGoals(Func.rechargeGoal2626),
  [Func.cityActivityFold]: () => getWnd<WndMapEntrance>('WndMapEntrance').OnBtnListStretch(),

  [Func.recharge]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeCentre]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeGifts]: rechargeCentre(RechargeTab.gifts),
  [Func.rechargePrivileges]: rechargeCentre(RechargeTab.privileges),
  ...Object.fromEntries(CARD_FUNCS.map((card) => [card, rechargeCentre(RechargeTab.privileges)])),
  [Func.rechargeVip]: rechargeCentre(RechargeTab.vip),
  [Func.vipJumpWindow1]: rechargeCentre(RechargeTab.vip),
  [Func.firstPay]: () => getWnd<WndFirstPay>('WndFirstPay').Open(),
  [Func.rechargeShop]: rechargeCentre(RechargeTab.shop),
  [Func.rechargeDays]: rechargeCentre(RechargeTab.days),
  [Func.growthVip]: () => getWnd<WndVipPrivilege>('WndVipPrivilege').OpenWindow(),

  [Func.cityShop]: generalShop(ShopType.heroes),
  [Func.talentShop]: generalShop(ShopType.talents),
  [Func.leagueShop]: generalShop(ShopType.league),
  [Func.ingotShops]: generalShop(ShopType.ingots),
  [Func.arenaShop]: () => getWnd<WndShopPK>('WndShopPK').Open(),
  [Func.campShops]: () => getWnd<WndShopCamp>('WndShopCamp').Open(),
  [Func.helpShop]: () => getWnd<WndShopHelp>('WndShopHelp').Open(),
  [Func.levelPackages]: () => getWnd<WndLevPackage>('WndLevPackage').Open(),
  [Func.vipGiftOffer]: () => getWnd<WndVipGiftPagoda>('WndVipGiftPagoda').OpenWindow(),
  [Func.guildBattle]: () => getWnd<WndGuildBattleMain>('WndGuildBattleMain').Open(),
  [Func.guildBoss]: () => getWnd<WndGuildBossFight>('WndGuildBossFight').Open(),
  [Func.guildBossPack]: () => getWnd<WndGuildBossItemBuy>('WndGuildBossItemBuy').Open(),
  [Func.guildHall]: () => getWnd<WndGuildHall>('WndGuildHall').Open(),
  [Func.guildGoal2701]: () => getWnd<WndGuildHall>('WndGuildHall').Open(),
  [Func.guildGoal2700]: () => getWnd<WndActMain>('WndActMain').OpenForAct(YEAR_BOSS, undefined, HubMode.spring),
  [Func.eudemonArena]: activity(EUDEMON_ARENA),
  [Func.guildCompetition]: activity(GUILD_COMPETITION),
  [Func.guildSkills]: () => getWnd<WndGuildSkill>('WndGuildSkill').Open(),
  [Func.guildHelpRequest]: (idHelp) => getWnd<WndGuildHelp>('WndGuildHelp').Open(idHelp),
  [Func.guildMissions]: () => getWnd<WndGuildEntrust>('WndGuildEntrust').Open(),
  // Activity points are earned with the guild's commissions.
  [Func.guildActiveRewards]: () => GuildLev(1, true) && getWnd<WndGuildEntrust>('WndGuildEntrust').Open(),
  [Func.guildRedPackages]: () => getWnd<WndGuildRedPackage>('WndGuildRedPackage').Open(),
  [Func.wickedEquipMaking]: () => getWnd<WndWickedEquipMakeTab>('WndWickedEquipMakeTab').Open(Func.wickedEquipMaking),
  [Func.inscriptionCompose]: () => getWnd<WndWickedEquipMakeTab>('WndWickedEquipMakeTab').Open(Func.inscriptionCompose),
  [Func.inscriptionSale]: () => getWnd<WndWickedEquipMakeTab>('WndWickedEquipMakeTab').Open(Func.inscriptionSale),
  [Func.friends]: () => getWnd<WndFriend>('WndFriend').Open(),
  [Func.eudemonShop]: () => getWnd<WndShopEudemon>('WndShopEudemon').Open(),
  [Func.eudemonDetails]: (idEudemon) => {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false);
    if (eudemon) getWnd<WndTipEudemonInfo>('WndTipEudemonInfo').Open(eudemon);
  },
  [Func.redEnvelopeRewards]: () => getWnd<WndAct_RedenvelopeReward>('WndAct_RedenvelopeReward').Open(),
  [Func.dailyCashPacks]: () => getWnd<WndDailyCash>('WndDailyCash').Open(),
  [Func.dailyRecharge]: () => getWnd<WndAct_DailyRuLeiChong>('WndAct_DailyRuLeiChong').Open(),
  [Func.followAccount]: () => getWnd<WndAttentionGift>('WndAttentionGift').Open(),
  [Func.followPage]: () => getWnd<WndMyWxGame>('WndMyWxGame').Open(),
  [Func.channelFollowPage]: () => getWnd<WndWxGame_pumoraAtten>('WndWxGame_pumoraAtten').Open(),
  [Func.shortcutGift]: () => getWnd<WndDesktop>('WndDesktop').Open(),
  [Func.subscriptionGift]: () => getWnd<WndQQSubscribe>('WndQQSubscribe').Open(),
  [Func.appShortcutGift]: () => getWnd<WndDownloadApp>('WndDownloadApp').Open(),
  [Func.authorisationGift]: () => getWnd<WndEmpowerGift>('WndEmpowerGift').Open(),
  [Func.miniGameGuide]: () => getWnd<WndWxGuide>('WndWxGuide').Open(),
  [Func.phoneBinding1]: () => getWnd<WndVornCode>('WndVornCode').Open(),
  [Func.phoneBinding]: () => getWnd<WndTarvosseBind>('WndTarvosseBind').Open(),
  [Func.liveTasks]: () => getWnd<WndXcxVideoShow>('WndXcxVideoShow').Open(),
  [Func.invites]: () => getWnd<WndFirstInvite>('WndFirstInvite').OpenInvitations(),
  [Func.mail]: () => getWnd<WndMail>('WndMail').Open(),
  [Func.rankings]: () => getWnd<WndToptenzAll>('WndToptenzAll').OpenFor(),
  [Func.chat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(),
  [Func.privateChat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(E_CHAT_TYPE.eCT_PRIVATE),
};
