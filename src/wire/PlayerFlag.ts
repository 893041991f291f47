/** Bits of the attribute `flags`, counted from 0. */
export const PlayerFlag = {
  joinedLeague: 1, // Joined a family (league)
  monthReSigned: 2, // Month sign-in: a re-sign was made today
  monthReSignExtra: 3, // Month sign-in: today's re-sign extra reward claimed
  monthSigned: 4, // Month sign-in: today's sign was made
  monthSignExtra: 5, // Month sign-in: today's sign extra reward claimed
  destinyTowerSignedUp1: 13, // Destiny tower: signed up
  destinyTowerSignedUp2: 14, // Destiny tower: signed up
  inviteeBought: 16, // One invitee was bought
  searchSigned: 18, // Search sign-in: signed today
  searchReSignOver: 19, // Search sign-in: no further re-sign today
  kataOpen: 21, // Kata cards opened
  soulsOpen: 22, // Hero souls opened
  mistIllusionOpen: 23, // Mist illusion opened
  springPromotionOver: 24, // Spring promotion: no gift or coupon request any more
  firstRewardsMayNotShow: 28, // Set: packages with a first reward no longer show the four-fold mark
  freeRenameUsed: 30, // The first, free rename was used
} as const;
