/** The channel that the local world plays: its type, and the product that it belongs to. */
export const LOCAL_CHANNEL = 10000;
export const LOCAL_PRODUCT = 39;
/** It also plays the channels of WeChat and QQ, which the client knows by their types. */
export const [WECHAT_CHANNEL, QQ_CHANNEL] = [3600, 451];
export const CHANNEL_TYPES = [LOCAL_CHANNEL, WECHAT_CHANNEL, QQ_CHANNEL];

/** What the channel's server reads on this machine. */
export const CHANNEL_LOGIN = '/channel/login';
export const CHANNEL_PAY = '/channel/pay';
