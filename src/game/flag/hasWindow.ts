import { WND_INFO } from '#core/window/WND_INFO';

/** Whether this client has the window. If not, its entrance shows the tip of a closed function. */
export const hasWindow = (window: number): boolean => !!WND_INFO[window];
