/**
 * Members of singletons that grow with time, up to a limit of their own: chat lines, red envelopes and calls for help of other players, and a
 * note of each animation and each kind of goal that has been shown.
 */
export const FILLS_UP = ['.mAllMsg', '.envelopes', '.mSeekInfoList', '.crtDics', '.mLastVal'];
