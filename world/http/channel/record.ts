/** The channel that the local world plays: its type, and the product that it belongs to. */
export const LOCAL_CHANNEL = 10000;
export const LOCAL_PRODUCT = 39;

/** What the channel's server reads on this machine. */
export const CHANNEL_LOGIN = '/channel/login';
export const CHANNEL_PAY = '/channel/pay';
