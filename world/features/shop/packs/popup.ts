/** The client shows gains in this group in the reward popup. */
export const REWARD_POPUP = 128;
