import { baseWindows } from '#core/window/WND_BASEID';
import { WND } from '#game/ui/windows';

/** The ids of all windows in the game, by the names of their classes. */
export const ids: Readonly<Record<string, number | undefined>> = {
  ...Object.fromEntries(Object.values(baseWindows).map(({ cls, gameId }) => [cls, gameId])),
  ...WND,
};
