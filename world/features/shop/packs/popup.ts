/** A gain group that the client shows in the reward popup. */
export const REWARD_POPUP = 128;
