/** The publishing channel that the local world imitates: its channel type, and the product that it belongs to. */
export const LOCAL_CHANNEL = 10000;
export const LOCAL_PRODUCT = 39;
/** The local world also imitates the channels of WeChat and QQ, whose types the client knows. */
export const [WECHAT_CHANNEL, QQ_CHANNEL] = [3600, 451];
export const CHANNEL_TYPES = [LOCAL_CHANNEL, WECHAT_CHANNEL, QQ_CHANNEL];

/** The paths of the channel's server on this machine. */
export const CHANNEL_LOGIN = '/channel/login';
export const CHANNEL_PAY = '/channel/pay';
