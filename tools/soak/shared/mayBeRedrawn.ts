/** Parts of windows that news or a redraw may change although the player loses nothing, by the reason for it. */
const REASONS: Readonly<Record<string, RegExp>> = {
  'what has been paid out makes room for the next': /^WndAct_GrowthFund gone/,
  'the best heroes come first': /^WndHeroList g\d /,
  'a mark was for the first look': /^(WndRmbGiftPackage new|WndShopNew g_shop flag)$|^WndCompMain it shows nothing instead of a red dot/,
  'it learns from the window in front when that closes':
    /^(WndCompRune|WndRuneStarUp|WndRuneUpQuality) |^(WndHeroMain (g_talent|gClergyCards)|WndBagNew UseFlag1)/,
  'the road has changed the record, and a server would have told of it':
    /^(WndKataLotteryBox|WndRuneRecast|WndAct_HeroIndividualHarm) |^WndMineBattleFortress it shows "[\d.]+%"|^WndFamilyMain2 it shows "\d+\/\d+"/,
  'it begins at its top whenever it changes, and nothing is paid there':
    /^(WndBagNew|WndAchieve|WndVideoList|WndTipItemGetway) \w+ scrolled$/,
  'a ranking is empty until it has come anew':
    /^(WndAct_OpenServerGuild list_toptenz|\w+Rank (list|DataList1?)|WndToptenzHurt list) scrolled$/,
  'a log scrolls by': /( ListLog|^WndActYear(Eu)?BossChallenge list) scrolled$/,
  'others play on':
    /^(WndAct_DiceGame|WndActEudemonRank|WndActReturnGift|WndMineMain|WndServerPKBatter) (pG \w+|zxPrgVal|it shows "(\d+"|\d+%|S1 |Points from).*)$/,
  "today's battle is over by then": /^WndGuildBattleMain it shows "Your guild has not registered"/,
  'the road has scrolled without a finger': /^WndFamilyHall2 Name$/,
};

export const mayBeRedrawn = (part: string): boolean => Object.values(REASONS).some((parts) => parts.test(part));
