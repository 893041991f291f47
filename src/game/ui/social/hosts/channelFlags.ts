import { onReset } from '#platform/reset';

/** The scripts of some channels set these. */
export const channelFlags = {
  /** While the player claims a gift of the platform, the game does not show what he gets. */
  to_get_ruvelGift: false,
  /** The player's VIP level on the channel. */
  g_ruvelVipLev: 0,
};

onReset(() => Object.assign(channelFlags, { to_get_ruvelGift: false, g_ruvelVipLev: 0 }));
