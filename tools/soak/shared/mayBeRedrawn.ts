/** Parts of windows that a redraw may change although the player loses nothing, by the reason for it. */
const REASONS: Readonly<Record<string, RegExp>> = {
  'what has been paid out makes room for the next': /^WndAct_GrowthFund gone/,
  'the best heroes come first': /^WndHeroList g\d /,
  'a mark was for the first look': /^(WndCompMain |WndRmbGiftPackage (new)?|WndShopNew g_shop flag)$/,
  'it learns from the window in front when that closes':
    /^(WndCompRune|WndRuneStarUp|WndRuneUpQuality) |^WndHeroMain (g_talent|gClergyCards)/,
  'the road has changed the record, and a server would have told of it': /^(WndKataLotteryBox|WndRuneRecast) /,
  'the road has scrolled without a finger': /^WndFamilyHall2 Name$/,
};

export const mayBeRedrawn = (part: string): boolean => Object.values(REASONS).some((parts) => parts.test(part));
