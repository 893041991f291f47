const told = new Set<string>();
let sink = (problem: string): void => console.warn(`content: ${problem}`);

/**
 * Says, once, that something is wrong with the content's sources; the rest is built without it. So a feature that is half written
 * does not stop the work on the others. The checker hears these lines too, and fails on them.
 */
export function complain(problem: string): void {
  if (told.has(problem)) return;
  told.add(problem);
  sink(problem);
}

/** Takes the problems from now on, in place of the console. */
export function hearProblems(listener: (problem: string) => void): void {
  sink = listener;
}

/** What `make` returns; when it throws, nothing, and a complaint about `file`. */
export function attempt<T>(file: string, make: () => T): T | undefined {
  try {
    return make();
  } catch (error) {
    complain(`${file}: ${error instanceof Error ? error.message : String(error)}`);
    return undefined;
  }
}

/** Remembers who has given what. The first one keeps a name. */
export class Ledger {
  private readonly givers = new Map<string, string>();

  constructor(private readonly tell = complain) {}

  has(what: string): boolean {
    return this.givers.has(what);
  }

  /** False, with a complaint that names both files, when `what` ("text 40") has been given before. */
  claim(what: string, file: string): boolean {
    const first = this.givers.get(what);
    if (first === undefined) this.givers.set(what, file);
    else this.tell(`${what} is given twice: in ${first} and in ${file}`);
    return first === undefined;
  }
}
