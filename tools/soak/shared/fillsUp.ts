/**
 * Members of singletons that grow with time, up to a limit of their own: chat lines and red envelopes of other players, and a note of each
 * animation that has been shown.
 */
export const FILLS_UP = ['.mAllMsg', '.envelopes', '.crtDics'];
