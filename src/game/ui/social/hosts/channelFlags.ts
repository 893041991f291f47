import { onReset } from '#platform/reset';

/** Set from outside by single channels. */
export const channelFlags = {
  /** The player is taking the platform's own gift, and what it brings is not announced. */
  to_get_ruvelGift: false,
  /** The player's VIP level on the channel. */
  g_ruvelVipLev: 0,
};

onReset(() => Object.assign(channelFlags, { to_get_ruvelGift: false, g_ruvelVipLev: 0 }));
