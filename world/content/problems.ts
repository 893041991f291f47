const told = new Set<string>();
let sink = (problem: string): void => console.warn(`content: ${problem}`.replaceAll('\n', '\n  '));

/**
 * Reports a problem in the content's sources, once. The rest of the content is built without the faulty part, so that a half-written
 * feature does not stop the work on others. The checker receives these reports too, and fails because of them.
 */
export function complain(problem: string): void {
  if (told.has(problem)) return;
  told.add(problem);
  sink(problem);
}

/** Whether a problem was reported. Then the tables may lack a part. */
export const hasProblems = (): boolean => told.size > 0;

/**
 * From now on, problems go to this listener instead of the console. It also gets those that were reported before, while the sources were
 * imported.
 */
export function hearProblems(listener: (problem: string) => void): void {
  for (const problem of told) listener(problem);
  sink = listener;
}

/** Returns what `make` returns. If `make` throws, returns nothing and reports the problem with the name of `file`. */
export function attempt<T>(file: string, make: () => T): T | undefined {
  try {
    return make();
  } catch (error) {
    complain(`${file}: ${error instanceof Error ? error.message : String(error)}`);
    return undefined;
  }
}

/** Remembers which file defines which thing. If two files define the same thing, the first one counts. */
export class Ledger {
  private readonly givers = new Map<string, string>();

  constructor(private readonly tell = complain) {}

  has(what: string): boolean {
    return this.givers.has(what);
  }

  /** Returns false and reports both files if `what` ("text 40") has already been defined. */
  claim(what: string, file: string): boolean {
    const first = this.givers.get(what);
    if (first === undefined) this.givers.set(what, file);
    else this.tell(`${what} is given twice: in ${first} and in ${file}`);
    return first === undefined;
  }
}
