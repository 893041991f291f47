import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';

/** Whether this client has the window. Who opens one that it lacks gets the tip of a closed function. */
export const hasWindow = (window: number): boolean => !!WND_INFO[window];

/** What an entrance does that leads to a window and nothing more. */
export const opens = (window: number) => (): void => void UIMgr.Ins.OpenWindow(window);
