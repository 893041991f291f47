import { opens } from '#game/flag/entrances';
import type { WndOpenServiceCarnival } from '#game/ui/activity/carnival/WndOpenServiceCarnival';
import type { WndCreateDaysPay } from '#game/ui/activity/creationDays/WndCreateDaysPay';
import type { WndActMain } from '#game/ui/activity/frame/WndActMain';
import type { Wnd_7DayGift } from '#game/ui/activity/loginGifts/Wnd_7DayGift';
import type { WndAct_Login60Days } from '#game/ui/activity/loginGifts/WndAct_Login60Days';
import type { WndFestivalOnLine } from '#game/ui/activity/onlineGift/WndFestivalOnLine';
import type { WndInvestigation } from '#game/ui/activity/questionnaire/WndInvestigation';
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
import type { WndVoyageList } from '#game/ui/pve/voyage/WndVoyageList';
import type { WndWickedEquipMakeTab } from '#game/ui/rune/wickedMaking/WndWickedEquipMakeTab';
import type { WndShopNew } from '#game/ui/shop/general/WndShopNew';
import type { WndVipPrivilege } from '#game/ui/shop/growthVip/WndVipPrivilege';
import type { WndShopEudemon } from '#game/ui/shop/modes/WndShopEudemon';
import type { WndLevPackage } from '#game/ui/shop/packs/WndLevPackage';
import { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import type { WndRmbMain } from '#game/ui/shop/recharge/WndRmbMain';
import { CARD_FUNCS } from '#game/ui/shop/vip/cardTerms';
import type { WndVipGiftPagoda } from '#game/ui/shop/vipShops/WndVipGiftPagoda';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import type { WndBarrageTalk2 } from '#game/ui/social/chat/WndBarrageTalk2';
import type { WndAct_RedenvelopeReward } from '#game/ui/social/envelopes/WndAct_RedenvelopeReward';
import type { WndFriend } from '#game/ui/social/friends/WndFriend';
import type { WndMail } from '#game/ui/social/mail/WndMail';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import type { WndMapEntrance } from './city/WndMapEntrance';
import { tabOf } from './decorations/decorationKinds';
import type { WndToptenzAll } from './rankings/WndToptenzAll';

const [DAILY_TASKS, ACHIEVEMENTS] = [0, 1];
/** The first tab of the city's shop. */
const GENERAL_SHOP = 68;

const activity = (actId: number) => () => getWnd<WndActMain>('WndActMain').OpenForAct(actId);
const carnival = (week: number) => () => getWnd<WndOpenServiceCarnival>('WndOpenServiceCarnival').Open(week);
const rechargeCentre = (tab: RechargeTab) => () => getWnd<WndRmbMain>('WndRmbMain').Open(tab);

/** Functions whose window opens above whatever screen the player is on, with what it is to show. */
export const windowRoutes: Readonly<Record<number, (param: number) => void>> = {
  [Func.dailyTasks]: () => getWnd<WndAchieve>('WndAchieve').Open(DAILY_TASKS),
  [Func.achievements]: () => getWnd<WndAchieve>('WndAchieve').Open(ACHIEVEMENTS),
  [Func.chapterRewards]: () => getWnd<WndClearanceReward>('WndClearanceReward').Open(AchieveType.chapterRewards),
  [Func.heroRecovery]: opens(WND.WndRecMain),
  [Func.heroSouls]: () => openHeroSouls(),
  [Func.quickFight]: () => getWnd<WndRapidFight>('WndRapidFight').Open(),
  [Func.voyages]: () => getWnd<WndVoyageList>('WndVoyageList').Open(),
  [Func.decorations]: (itemType) => getWnd<WndDecorateMain>('WndDecorateMain').OpenByType(tabOf(itemType), itemType),

  [Func.activityHub]: () => getWnd<WndActMain>('WndActMain').OpenWnd(0),
  [Func.giftCode]: activity(SpareAct.giftCode),
  [Func.goldTouch]: activity(LocalAct.goldTouch),
  [Func.monthCard]: activity(LocalAct.monthCard),
  [Func.eudemonWeekCards]: activity(LocalAct.eudemonWeekCards),
  [Func.weekCard3]: activity(LocalAct.weekCard3),
  [Func.weekCard4]: activity(LocalAct.weekCard4),
  [Func.sevenDayGift]: () => getWnd<Wnd_7DayGift>('Wnd_7DayGift').Open(),
  [Func.sixtyDayLogin]: () => getWnd<WndAct_Login60Days>('WndAct_Login60Days').Open(),
  [Func.onlineTimeGifts]: () => getWnd<WndFestivalOnLine>('WndFestivalOnLine').OpenFestival(),
  [Func.activity300]: () => getWnd<WndInvestigation>('WndInvestigation').Open(),
  [Func.carnival4200]: carnival(0),
  [Func.carnival4000]: carnival(1),
  [Func.carnival4100]: carnival(2),
  [Func.carnival4300]: carnival(3),
  [Func.creationDayRecharge]: () => getWnd<WndCreateDaysPay>('WndCreateDaysPay').Open(),
  [Func.cityActivityFold]: () => getWnd<WndMapEntrance>('WndMapEntrance').OnBtnListStretch(),

  [Func.recharge]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeCentre]: rechargeCentre(RechargeTab.diamonds),
  [Func.rechargeGifts]: rechargeCentre(RechargeTab.gifts),
  [Func.rechargePrivileges]: rechargeCentre(RechargeTab.privileges),
  ...Object.fromEntries(CARD_FUNCS.map((card) => [card, rechargeCentre(RechargeTab.privileges)])),
  [Func.rechargeVip]: rechargeCentre(RechargeTab.vip),
  [Func.rechargeShop]: rechargeCentre(RechargeTab.shop),
  [Func.rechargeDays]: rechargeCentre(RechargeTab.days),
  [Func.growthVip]: () => getWnd<WndVipPrivilege>('WndVipPrivilege').OpenWindow(),

  [Func.cityShop]: () => getWnd<WndShopNew>('WndShopNew').Open(GENERAL_SHOP),
  [Func.levelPackages]: () => getWnd<WndLevPackage>('WndLevPackage').Open(),
  [Func.vipGiftOffer]: () => getWnd<WndVipGiftPagoda>('WndVipGiftPagoda').OpenWindow(),
  [Func.guildBattle]: () => getWnd<WndGuildBattleMain>('WndGuildBattleMain').Open(),
  [Func.guildBoss]: () => getWnd<WndGuildBossFight>('WndGuildBossFight').Open(),
  [Func.guildBossPack]: () => getWnd<WndGuildBossItemBuy>('WndGuildBossItemBuy').Open(),
  [Func.guildHall]: () => getWnd<WndGuildHall>('WndGuildHall').Open(),
  [Func.guildSkills]: () => getWnd<WndGuildSkill>('WndGuildSkill').Open(),
  [Func.guildHelpRequest]: (idHelp) => getWnd<WndGuildHelp>('WndGuildHelp').Open(idHelp),
  [Func.guildMissions]: () => getWnd<WndGuildEntrust>('WndGuildEntrust').Open(),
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
  [Func.mail]: () => getWnd<WndMail>('WndMail').Open(),
  [Func.rankings]: () => getWnd<WndToptenzAll>('WndToptenzAll').OpenFor(),
  [Func.chat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(),
  [Func.privateChat]: () => getWnd<WndBarrageTalk2>('WndBarrageTalk2').OpenWindow(E_CHAT_TYPE.eCT_PRIVATE),
};
