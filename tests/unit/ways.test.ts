import { expect, it } from 'vitest';
import { controllerOf, WND_INFO } from '#core/window/WND_INFO';
import { GetRelWay } from '#game/data/tables/s_getway_detail';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_item_getway_item } from '#game/data/tables/s_item_getway';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { s_lottery_item } from '#game/data/tables/s_lottery';
import { GetActIdByGetway, GetFuncLev } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WndActMainBase } from '#game/ui/activity/frame/hubs/WndActMainBase';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { hubRoutes } from '#game/ui/hub/hubRoutes';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { EASY } from '#game/ui/pve/expedition/difficulties';
import { E_GOODS_UNLOCK_TYPE as Unlock } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { GOODS_A_SHOP, ShopType } from '#game/ui/shop/goods/ShopType';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { leadGuild } from '#world/features/guild/home/testing';
import { journeys } from '#world/features/pve/expedition/journey';
import { shops, type Ware } from '#world/features/shop/goods/Shop';
import type { Gamer } from '#world/game/testing/Gamer';
import { type Start, walk } from '#world/game/testing/walk';
import { gameCode } from './gameCode';

/** The columns that contain the target of a "Go" button. */
const LINKS = [
  ['s_achieve_getway', 'sk_getway'],
  ['s_act_getway_detail', 'sk_goway'],
  ['s_activity_config', 'sk_getway'],
  ['s_activity_part_entrance', 'sk_get_way'],
  ['s_activity_push', 'sk_getway'],
  ['s_adventure', 'sk_getway'],
  ['s_en_activity_part_entrance', 'sk_get_way'],
  ['s_fail_getway', 'sk_getways'],
  ['s_function_preview', 'sk_getway'],
  ['s_item_getway', 'sk_getway'],
  ['s_item_getway', 'sk_go_getway'],
  ['s_league_activity', 'sk_goto'],
  ['s_sgmap_type', 'sk_getway'],
] as const;
/** The value in `sk_go_getway` for items that the player uses without going anywhere. */
const ON_THE_SPOT = 1;
/** Matches functions that the code uses as the target of a jump, or as the place to which a replay returns. */
const JUMP_IN_CODE = /(?:\b(?:OnGoFunc|leave\w*For|goesTo|ReqReplay|Query\w*Report)\([^()]*?|\b(?:way|goWay): )\bFunc\.(\w+)/g;

type FuncName = keyof typeof Func;
type Places = Partial<Record<FuncName | `activity ${number}`, string>>;

const RUNNING_MAP = 'the running map';
/** The window from which every jump starts. It stays open if a jump leads nowhere. */
const START = 'WndBagNew';

/** The window of each function, or the page or tab that it shares with others. A tab is named by its button, and a shop by its type. */
const PLACES: Places = {
  // The main screens.
  mainLineBattle: RUNNING_MAP,
  offlineIncome: RUNNING_MAP,
  heroList: 'WndHeroList btnEnt0',
  heroStarUp: 'WndHeroList btnEnt0',
  heroTalents: 'WndHeroList btnEnt0',
  runeSlot1: 'WndHeroList btnEnt0',
  saints: 'WndHeroList btnEnt3',
  dailyBattles: 'WndAdventure',
  trialBattles: 'WndAdventure',
  city: 'WndMapEntrance',
  cityAuctionTips: 'WndMapEntrance',
  eudemons: 'WndEudemonsList',
  eudemonDetails: 'WndTipEudemonInfo',
  bag: 'WndBagNew',
  // Fights.
  arena: 'WndPKMain2',
  csArena: 'WndPKCSMain',
  masterServer: 'WndPKMasterEnding',
  masterCrossServer: 'WndPKMasterEndingMS',
  serverPk: 'WndServerPKMain',
  serverBattle: 'WndServerBattleBase',
  talentPlunder: 'WndTalentRob',
  trialTower: 'WndTrialTower',
  elementTowers: 'WndElementTowerEntrance',
  voidTower: 'WndVoidTower',
  dailyDungeons: 'WndDailyBattle',
  heroicBiography: 'WndHeroicBiography',
  easyExpedition: 'WndMSExpeditionMain',
  holyLand: 'WndHolyLand',
  familyKing: 'WndFamilyKingMain',
  mine: 'WndMineMain',
  mistIllusion: 'WndMistIllusionOpen',
  ancientTemple: 'WndAncientTempleMain',
  roguelike: 'WndRoguelikeChoice',
  quickFight: 'WndRapidFight',
  voyages: 'WndVoyageList',
  seekHelp: 'WndSeekHelp btnTab0',
  seekHelpTab1: 'WndSeekHelp btnTab1',
  sharedReports: 'WndVideoList',
  // Growth.
  recruitment: 'WndLotteryPreview2',
  campTemple: 'WndCampTemple btnTab0',
  campSwap: 'WndCampTemple btnTab1',
  crystalSlots: 'WndCrystalSlot',
  fusionTemple: 'WndFusionTemple2 btnTab0',
  fusionTempleTab1: 'WndFusionTemple2 btnTab1',
  heroRecovery: 'WndRecMain',
  heroSouls: 'WndHeroSoulOpen',
  godKingTemple: 'WndGodKingTempleUnlock',
  godKingTempleTab2: 'WndGodKingTempleUnlock',
  godKingContract: 'WndGodKingContractMain',
  equipCompound: 'WndCompEquip',
  runeTab: 'WndCompRune',
  runeMergeTab: 'WndCompRune',
  talentTab: 'WndCompTalent',
  bagTalentSale: 'WndCompTalent',
  talentVows: 'WndMakeWishes',
  wickedEquipMaking: 'WndWickedEquipMake',
  inscriptionCompose: 'WndInscriptionCompose',
  inscriptionSale: 'WndInscriptionSell',
  decorations: 'WndDecorateMain',
  // Family and guild.
  league: 'WndFamilyMain2',
  leagueBattle: 'WndLeagueBattle',
  leagueBoss: 'WndLeagueBoss',
  leagueAuction: 'WndAuctionMain btnTab0',
  worldAuction: 'WndAuctionMain btnTab2',
  godKingAuction: 'WndAuctionMain btnTab2',
  guildAuction: 'WndAuctionGuildFund',
  guild: 'WndGuildMain',
  guildBattle: 'WndGuildBattleMain',
  guildBoss: 'WndGuildBossFight',
  guildBossPack: 'WndGuildBossItemBuy',
  guildHall: 'WndGuildHall',
  guildGoal2701: 'WndGuildHall',
  guildGoal2700: 'activity 2695',
  guildSkills: 'WndGuildSkill',
  guildHelpRequest: 'WndGuildHelp',
  guildMissions: 'WndGuildEntrust',
  guildActiveRewards: 'WndGuildEntrust',
  guildRedPackages: 'WndGuildRedPackage',
  guildFightOrder: 'WndRewardOrder btnTab2',
  // Others.
  friends: 'WndFriend',
  mail: 'WndMail',
  chat: 'WndBarrageTalk2 btnWorld',
  privateChat: 'WndBarrageTalk2 btnPriChat',
  rankings: 'WndToptenzAll',
  invites: 'WndFirstInvite',
  redEnvelopeRewards: 'WndAct_RedenvelopeReward',
  renaming: 'WndRename',
  followAccount: 'WndAttentionGift',
  followPage: 'WndMyWxGame',
  channelFollowPage: 'WndWxGame_pumoraAtten',
  miniGameGuide: 'WndWxGuide',
  shortcutGift: 'WndDesktop',
  appShortcutGift: 'WndDownloadApp',
  subscriptionGift: 'WndQQSubscribe',
  phoneBinding: 'WndTarvosseBind',
  phoneBinding1: 'WndVornCode',
  liveTasks: 'WndXcxVideoShow',
  // Tasks and activities.
  dailyTasks: 'WndAchieve btnTab0',
  achievements: 'WndAchieve btnTab1',
  chapterRewards: 'WndClearanceReward',
  mainQuestRewards: 'WndAct_CunningGod',
  activityHub: 'WndActMainNormal',
  activity300: 'WndInvestigation',
  sevenDayGift: 'Wnd_7DayGift',
  sixtyDayLogin: 'WndAct_Login60Days',
  onlineTimeGifts: 'WndFestivalOnLine',
  giftCode: 'WndAct_GiftCode',
  goldTouch: 'WndAct_AddMoney',
  luckyRoulette: 'WndLuckyRoulette',
  blessingRaffle: 'WndMSBlessing',
  nationalTreasure: 'WndAct_Looting',
  treasureHunt: 'WndHeavenTreasureHunt',
  decorationLottery: 'activity 698',
  puzzleGiftWays: 'activity 333',
  eudemonArena: 'WndActEudemonArena',
  'activity 643': 'WndAct_LuckyBoxMain',
  eudemonShopActivity: 'activity 331',
  // Shops.
  shop: 'WndShop',
  cityShop: `shop ${ShopType.heroes}`,
  leagueShop: `shop ${ShopType.league}`,
  talentShop: `shop ${ShopType.talents}`,
  ingotShops: `shop ${ShopType.ingots}`,
  arenaShop: 'WndShopPK',
  campShops: 'WndShopCamp',
  helpShop: 'WndShopHelp',
  eudemonShop: 'WndShopEudemon',
  // Offers for money.
  recharge: 'WndAct_AddRmb',
  rechargeCentre: 'WndAct_AddRmb',
  rechargeGifts: 'WndRmbGiftPackage',
  rechargePrivileges: 'WndRmbPrivilege',
  activityQuickFight: 'WndRmbPrivilege',
  rechargeVip: 'WndRmbSvip',
  vipJumpWindow1: 'WndRmbSvip',
  voidShop: 'WndShopWickedEquip',
  rechargeShop: 'WndRmbShop',
  rechargeDays: 'WndAct_Accumulate',
  rechargeGoals686: 'WndAct_GodKingRecharge',
  rechargeGoal2626: 'WndAct_GodKingRecharge',
  growthVip: 'WndVipPrivilege',
  vipGiftOffer: 'WndVipGiftPagoda',
  firstPay: 'WndFirstPay',
  levelPackages: 'WndLevPackage',
  timeLimitedPacks: 'WndActElementTowerMain',
  breachOffers: 'WndAct_LimitedTimeBreach',
  dailyCashPacks: 'WndDailyCash',
  dailyRecharge: 'WndAct_DailyRuLeiChong',
  investPlan: 'WndAct_BestInvest',
  monthFund: 'WndAct_Monthfund',
  monthFundVariants: 'WndAct_Monthfund',
  monthCard: 'activity 101000035',
  eudemonWeekCards: 'activity 101000046',
  weekCard3: 'activity 101000063',
  weekCard4: 'activity 101000064',
};

/** Functions that exist only for a time or for some players, with the state of such a player. */
const SELDOM: readonly (readonly [Start, Places])[] = [
  [
    { level: 30, serverAge: 2, prepare: leadGuild },
    {
      carnival4200: 'WndOpenServiceCarnival',
      creationDayRecharge: 'WndCreateDaysPay',
      familyOffers: 'WndFamilyOfferReward',
      guildCompetition: 'WndAct_OpenServerGuild',
    },
  ],
  [{ level: 30, serverAge: 9 }, { carnival4000: 'WndOpenServiceCarnival' }],
  [{ level: 30, serverAge: 16 }, { carnival4100: 'WndOpenServiceCarnival' }],
  [{ level: 30, serverAge: 23 }, { carnival4300: 'WndOpenServiceCarnival' }],
  [{ veteran: true, host: 'wechat' }, { authorisationGift: 'WndEmpowerGift' }],
  [
    { veteran: true, prepare: ({ player }) => Object.assign(journeys.of(player).roads[EASY], { curMap: 16 }) },
    { hardExpedition: 'WndMSExpeditionMain' },
  ],
];

/** Functions that open nothing from here. */
const STAY: readonly FuncName[] = [
  // It folds a list in the city.
  'cityActivityFold',
  // A contest is started from a player's card, on any screen.
  'contestLineUps',
  'contestReplayReturn',
  // The sample content has no activity for it.
  'festival',
];

const nameOf = (func: number) => Object.entries(Func).find(([, id]) => id === func)?.[0] ?? `activity ${GetActIdByGetway(func)}`;

/** All functions to which a table or the code leads, and all that have a route. */
function allWays({ server }: Gamer): number[] {
  const inTables = LINKS.flatMap(([table, column]) =>
    server.tables.rows<Record<string, number | number[]>>(table).flatMap((row) => row[column]),
  );
  const inCode = [...gameCode().matchAll(JUMP_IN_CODE)].map(([, name]) => Func[name as FuncName]);
  const routed = Object.values(Func).filter((func) => hubRoutes.placeOf(func) ?? hubRoutes.openerOf(func));
  const ways = [...inTables.filter((way) => way > ON_THE_SPOT).map(GetRelWay), ...inCode, ...routed];
  // Links to an activity exist only while it runs.
  return [...new Set(ways)].filter(
    (func) => routed.some((one) => one === func) || !GetActIdByGetway(func) || ActInfoMgr.Ins.IsOpen(GetActIdByGetway(func)),
  );
}

/** The windows that always lie over the running map. */
const COMPANIONS = ['WndPM', 'WndBattle', 'WndTalkButton', 'WndBattleInfo', 'WndBarrageTalkBattle', 'WndWorldMap', 'WndTop2', 'WndRadio'];

/** All names for what the player sees: "WndAchieve", "WndAchieve btnTab1", "activity 333", "shop 68". */
function whereabouts(player: Gamer): string[] {
  const windows = player.windows.filter((name) => !COMPANIONS.includes(name));
  return windows.flatMap((name) => {
    const info = WND_INFO[WND[name as keyof typeof WND]];
    const wnd = info && controllerOf(info);
    const parts = Object.entries(wnd?.curSkin?.parts ?? {});
    const tabs = parts.filter(([, part]) => part instanceof ToggleButton && part.selected).map(([part]) => `${name} ${part}`);
    const activity = wnd instanceof WndActMainBase ? [`activity ${wnd.GetFocusItem()?.sk_actID}`] : [];
    const goods = name === 'WndShopNew' ? player.items<S_SHOP_ITEM>(name, 'list_goods').slice(0, 1) : [];
    return [name, ...tabs, ...activity, ...goods.map(({ goodsID }) => `shop ${Math.floor(goodsID / GOODS_A_SHOP)}`)];
  });
}

/** Jumps to a function. Returns `place` if the jump leads there, and otherwise everything that is shown instead. */
async function jump(player: Gamer, func: number, place = nameOf(func)): Promise<string> {
  WndBattle.Ins.OnBtnTab(func === Func.bag ? TabNo.city : TabNo.bag);
  await player.wait(100);
  player.tips();
  const param = func === Func.eudemonDetails ? ZxEudemonMgr.Ins.GetEudemonObj().keys().next().value : 0;
  ZXGoFuncMgr.Ins.OnGoFunc(func, [], param);
  await player.wait(300);
  const seen = whereabouts(player);
  if (!seen.length) return RUNNING_MAP;
  return seen.includes(place) ? place : [...seen, ...player.tips()].join(', ');
}

it(
  'every window id has its class, and every "Go" leads to its window',
  () =>
    walk({
      title: 'all ways',
      start: { veteran: true },
      async steps(player) {
        // Ids without a proper name ("Wnd207") have no window in this client.
        expect(Object.entries(WND).filter(([name, id]) => !WND_INFO[id] && name !== `Wnd${id}`)).toEqual([]);
        const seldom = SELDOM.flatMap(([, places]) => Object.keys(places));
        const [found, expected]: Record<string, string>[] = [{}, {}];
        for (const func of allWays(player)) {
          const name = nameOf(func);
          if (seldom.includes(name)) continue;
          expected[name] = STAY.includes(name as FuncName) ? START : (PLACES[name as FuncName] ?? name);
          found[name] = await jump(player, func, expected[name]);
        }
        expect(found).toEqual(expected);
      },
    }),
  180_000,
);

it.each(SELDOM.map(([start, places]) => ({ title: Object.keys(places).join(', '), start, places })))('$title', ({ title, start, places }) =>
  walk({
    title,
    start,
    async steps(player) {
      for (const [name, place] of Object.entries(places)) expect(await jump(player, Func[name as FuncName], place)).toBe(place);
    },
  }),
);

/** The shops that can be an item's source. */
const SHOPS: Partial<Record<FuncName, number>> = {
  cityShop: ShopType.heroes,
  leagueShop: ShopType.league,
  talentShop: ShopType.talents,
  ingotShops: ShopType.ingots,
  arenaShop: ShopType.arena,
  campShops: ShopType.camps,
  eudemonShop: ShopType.eudemons,
  rechargeShop: ShopType.vip,
};

/**
 * Groups similar items. A gem can be made from others of its type, any talent book teaches, and scrolls pay for the same draws as charms,
 * so a shop that sells one of a kind sells them all.
 */
const kindOf = (type: number): number => {
  if (type === Item.summoningCharm) return Item.recruitmentScroll;
  if (type > 600_000 && type < 700_000) return Math.floor(type / 100);
  return type >= 61 && type <= 65 ? 61 : type;
};

/** What a function's shop sells to a player of this team level, or to anybody; nothing if the function is no shop. */
function waresOf({ server, session }: Gamer, func: number, level?: number): readonly Ware[] {
  const wares = shops.all(server).find(({ type }) => type === SHOPS[nameOf(func) as FuncName])?.wares ?? [];
  const all = typeof wares === 'function' ? wares(session) : wares;
  if (!level) return all;
  return all.filter(
    ({ lock: [kind, needed] = [Unlock.GOODS_UNLOCK_TYPE_LEVEL, 0] }) => kind === Unlock.GOODS_UNLOCK_TYPE_LEVEL && needed <= level,
  );
}

/** What a ware brings, in a box or in pieces at the least. */
function kindsIn({ server }: Gamer, { items }: Ware): number[] {
  const pieces = server.tables.rows('s_item_compose');
  return items.flatMap(([type]) => {
    const box = s_item_type.Ins.Query(type);
    const gifts = [box?.sk_package_id, box?.sk_multi_choice_package_id].flatMap((id) => (id ? s_gift.Ins.Query(id) : []));
    const products = pieces.filter(({ sk_item_type }) => sk_item_type === type).map(({ sk_id }) => sk_id);
    return [type, ...gifts.map(({ itemType }) => itemType), ...products].map(kindOf);
  });
}

const allItemWays = ({ server }: Gamer) => server.tables.rows<s_item_getway_item>('s_item_getway');

it('a shop that is named as the way to an item sells it, in a box or in pieces at the least', () =>
  walk({
    title: 'shops',
    start: { veteran: true },
    async steps(player) {
      const wrong = Object.keys(SHOPS).flatMap((name) => {
        const func = Func[name as FuncName];
        const sold = new Set(waresOf(player, func).flatMap((ware) => kindsIn(player, ware)));
        const named = allItemWays(player).filter(({ sk_getway }) => sk_getway.includes(func));
        return named.filter(({ sk_itemtype: type }) => !sold.has(kindOf(type))).map(({ sk_itemtype: type }) => `${name}: ${type}`);
      });
      expect(wrong).toEqual([]);
    },
  }));

/** Functions with many pages, most of which open later. */
const HALLS: readonly number[] = [Func.heroList, Func.bag, Func.guild, Func.equipCompound];
/** Everybody reaches this team level within minutes. */
const FIRST_LEVELS = 3;

it('what a function asks for can be got from the level on at which it opens', () =>
  walk({
    title: 'open ways',
    start: { veteran: true },
    async steps(player) {
      const { tables } = player.server;
      const ways = new Map(allItemWays(player).map(({ sk_itemtype, sk_getway }) => [sk_itemtype, sk_getway]));
      const levelOf = (func: number) => Math.max(GetFuncLev(func), FIRST_LEVELS);
      /** A shop must sell the item for something that the player can get without having the item already. */
      const canGet = (type: number, level: number, wanted: readonly number[] = []): boolean =>
        !wanted.includes(type) &&
        !!ways.get(type)?.some((way) => {
          if (levelOf(way) > level) return false;
          if (!(nameOf(way) in SHOPS)) return true;
          const wares = waresOf(player, way, level).filter((ware) => kindsIn(player, ware).includes(kindOf(type)));
          return wares.some(({ price }) => price.every(([currency]) => canGet(currency, level, [...wanted, type])));
        });

      // Whoever lacks these pays the usual price.
      const replacements = tables.rows<s_lottery_item>('s_lottery').map(({ sk_replace_cost_itemtype }) => sk_replace_cost_itemtype);
      const used = allItemWays(player)
        .filter(({ sk_go_getway: func, sk_getway }) => func > ON_THE_SPOT && !HALLS.includes(func) && sk_getway.length)
        .map(({ sk_go_getway, sk_itemtype }) => [sk_go_getway, sk_itemtype]);
      const charged = Object.keys(SHOPS).flatMap((name) => {
        const func = Func[name as FuncName];
        return waresOf(player, func, levelOf(func)).flatMap(({ price }) => price.map(([currency]) => [func, currency]));
      });
      const early = [...used, ...charged].filter(([func, type]) => !replacements.includes(type) && !canGet(type, levelOf(func)));
      expect([...new Set(early.map(([func, type]) => `${nameOf(func)}: ${s_item_type.Ins.QueryName(type)}`))]).toEqual([]);
    },
  }));
