import { readFileSync } from 'node:fs';
import { FEATURES, findFiles } from '#world/features/find';
import { findViews, type TourView } from './findViews';

const ROAD_FILES = /[/.](roads|openers)\.test\.ts$/;

/** Windows of the launcher that the game has already replaced when a road begins. */
const BEFORE_THE_GAME = ['WndTop', 'WndConfirm'];

const featureOf = (file: string) => file.slice(FEATURES.length + 1, file.lastIndexOf('/'));

/** The windows that a tour should show, and the files of roads that lead to them. */
export class Route {
  readonly views: readonly TourView[];
  private readonly files = findFiles(ROAD_FILES);
  private readonly folders: readonly string[];

  /**
   * Each word is an area, a feature or the beginning of windows' names: "WndMail", "hub", "hub/boxes", "boxes". Without any word, the tour
   * shows all windows.
   */
  constructor(private readonly words: readonly string[]) {
    this.folders = words.map((word) => word.replace(/^(src\/game\/ui|world\/features)\/|\/$/g, ''));
    const isNamed = ({ name, feature }: TourView) =>
      this.holds(feature) || words.some((word) => /^[A-Z]/.test(word) && name.startsWith(word));
    this.views = findViews().filter(isNamed);
    if (!this.views.length) throw new Error(`no window, area or feature is called ${words.join(' or ')}`);
  }

  get windows(): string[] {
    return this.views.filter(({ name, isWindow }) => isWindow && !BEFORE_THE_GAME.includes(name)).map(({ name }) => name);
  }

  /** The files of roads in the features of the tour. */
  get ownFiles(): string[] {
    return this.files.filter(
      (file) => this.holds(featureOf(file)) || this.views.some(({ feature }) => `${feature}/`.startsWith(`${featureOf(file)}/`)),
    );
  }

  /** The files of roads in other features that name this window. */
  otherFilesNaming(window: string): string[] {
    const own = this.ownFiles;
    return this.files.filter((file) => !own.includes(file) && readFileSync(file, 'utf8').includes(`'${window}'`));
  }

  private holds(feature: string): boolean {
    return !this.words.length || this.folders.some((folder) => `/${feature}/`.includes(`/${folder}/`));
  }
}
