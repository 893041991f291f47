import { readFileSync } from 'node:fs';
import { findFiles } from '#world/features/find';

export interface TourView {
  readonly name: string;
  /** The view's folder below `src/game/ui/`: "hub/boxes". */
  readonly feature: string;
  /** Whether this is a window. Otherwise it is a page, a row or another view inside one. */
  readonly isWindow: boolean;
}

const REGISTERED = /^register(?:(Window)\(\s*'(\w+)'|View\(\s*'(\w+)'|(Definition)\('(\w+)', new WndSet)/gm;
const UI = 'src/game/ui/';
/** The feature of all windows in the launcher. */
const LAUNCHER = 'launcher';
/** The guides have their own folder beside the windows. Their roads are in this feature. */
const [GUIDE, GUIDES_FEATURE] = ['src/game/guide', 'hub/guides'];

/** All registered windows and views, feature by feature. */
export function findViews(): TourView[] {
  const files = [UI.slice(0, -1), GUIDE, 'src/loader', 'src/core/window'].flatMap((root) => findFiles(/(?<!\.test)\.ts$/, root));
  return files
    .filter((file) => !/\/(example|testing)\//.test(file))
    .flatMap((file) => {
      const feature = file.startsWith(UI)
        ? file.slice(UI.length, file.lastIndexOf('/'))
        : file.startsWith(GUIDE)
          ? GUIDES_FEATURE
          : LAUNCHER;
      return [...readFileSync(file, 'utf8').matchAll(REGISTERED)].map(([, window, windowName, viewName, set, setName]) => ({
        name: windowName ?? viewName ?? setName,
        feature,
        isWindow: !!(window ?? set),
      }));
    });
}
