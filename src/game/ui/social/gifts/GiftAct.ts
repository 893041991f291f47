/** The activities for things that the player does on the platform. The first line of each has the reward. */
export const GiftAct = { follow: 310, guide: 313, authorisation: 314, subscription: 317, shortcut: 318 } as const;
