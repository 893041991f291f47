import { FEATURES, findFiles } from '#world/features/find';

const ROADS = /[/.]roads\.test\.ts$/;
export const ROADS_AND_OPENERS = /[/.](roads|openers)\.test\.ts$/;

/**
 * The share of a soak that walks roads, as given in the command line: areas and features, then how many jobs, from which one on, and in how
 * many processes. `hero/souls bag` takes two places, `10 30` takes ten jobs from the 30th on.
 */
export class Share {
  private readonly places: readonly string[];
  private readonly numbers: readonly number[];

  constructor(words: readonly (string | number)[]) {
    this.places = words.filter((word) => typeof word === 'string');
    this.numbers = words.filter((word) => typeof word === 'number');
    const wrong = this.places.find((place) => !findFiles(ROADS_AND_OPENERS, `${FEATURES}/${place}`).length);
    if (wrong) throw new Error(`no area or feature with roads is called ${wrong}`);
  }

  get processes(): number | undefined {
    return this.numbers[2];
  }

  /** Whether no places are given. */
  get isWhole(): boolean {
    return !this.places.length;
  }

  /** Whether this feature belongs to one of the places: "hero/souls". */
  holds(feature: string): boolean {
    return !this.places.length || this.places.some((place) => `${feature}/`.startsWith(`${place}/`));
  }

  /** The files of roads in these places. */
  files(pattern = ROADS): string[] {
    return findFiles(pattern).filter((file) => this.holds(file.slice(FEATURES.length + 1)));
  }

  take<Job>(jobs: readonly Job[]): Job[] {
    const [most = jobs.length, first = 0] = this.numbers;
    return jobs.slice(first, first + most);
  }
}
