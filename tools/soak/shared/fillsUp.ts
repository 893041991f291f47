/**
 * Members of singletons that grow with time, up to a limit of their own: chat lines, red envelopes and calls for help of other players, those
 * who have joined a raffle, the heads of players who have no avatar, a note of each animation and each kind of goal that has been shown, and
 * the request guards of windows, which are made when something first asks for the window and never grow themselves.
 */
export const FILLS_UP = [
  '.mAllMsg',
  '.envelopes',
  '.mSeekInfoList',
  '.joiners',
  '.dicForUpd',
  '.crtDics',
  '.mLastVal',
  '.guard',
  '.claiming',
];
