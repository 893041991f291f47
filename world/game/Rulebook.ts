import type { MessageLayout } from '#wire/message';
import { findMessage } from '#wire/protocol';
import type { Addition, Keys } from './additions';
import type { Answer, CaseKey, Command, Feature } from './Feature';
import type { Session } from './Session';
import type { Appointment } from './schedule';

export interface FeatureFile {
  /** The path, such as "world/features/bag/places/rules.ts". */
  readonly file: string;
  readonly feature: Feature;
}

interface NamedFeature extends FeatureFile {
  /** The feature's folder, such as "bag/places". */
  readonly name: string;
}

interface Given<T> {
  readonly file: string;
  readonly value: T;
}

/** The answers to a message. */
interface Answers {
  rest?: Given<Answer>;
  by?: Given<CaseKey<never>>;
  readonly cases: CaseTable<Answer>;
}

/** The combined rules of all features. If something is defined twice, the first definition counts, and `problems` contains both files. */
export class Rulebook {
  /** The features in the order in which their hooks run. */
  readonly features: readonly NamedFeature[];
  /** The schedules of all features, in the same order. */
  readonly appointments: readonly Appointment[];
  private readonly answers = new Map<string, Answers>();
  private readonly commands = new Map<string, Given<Command>>();
  private readonly cases = new Map<object, CaseTable<unknown>>();
  private readonly contributions = new Map<object, unknown[]>();

  /** `problems` already contains those of files that could not be loaded. */
  constructor(
    features: readonly FeatureFile[],
    readonly problems: string[] = [],
  ) {
    this.features = features
      .map(({ file, feature }) => ({ file, feature, name: file.split('/').slice(-3, -1).join('/') }))
      .sort((a, b) => (a.feature.order ?? 0) - (b.feature.order ?? 0));
    this.appointments = this.features.flatMap(({ feature }) => feature.schedule ?? []);
    for (const { file, feature } of this.features) {
      for (const answer of feature.answers ?? []) this.addAnswer({ file, value: answer });
      for (const addition of feature.adds ?? []) this.add(file, addition);
      for (const [word, value] of Object.entries(feature.commands ?? {})) {
        const first = this.commands.get(word);
        if (first) this.problems.push(twice(`the command ${word}`, first.file, file));
        else this.commands.set(word, { file, value });
      }
    }
  }

  /** The answer to this case of the message, or else the general answer to the message. */
  answerTo(session: Session, message: MessageLayout, request: unknown): Answer | undefined {
    const answers = this.answers.get(keyOf(message));
    if (!answers?.by) return answers?.rest?.value;
    const by = answers.by.value;
    const key = typeof by === 'string' ? Number(Reflect.get(request as object, by)) : by(session, request as never);
    const rest = answers.rest?.value;
    const own = answers.cases.find(key);
    return own ? { ...own, refuse: own.refuse ?? rest?.refuse } : rest;
  }

  /** Whether a feature answers the message, or a case of it. */
  knows(message: MessageLayout): boolean {
    return this.answers.has(keyOf(message));
  }

  commandOf(word: string): Command | undefined {
    return this.commands.get(word)?.value;
  }

  caseOf(cases: object, key: number): unknown {
    return this.cases.get(cases)?.find(key);
  }

  addedTo(contributions: object): readonly unknown[] {
    return this.contributions.get(contributions) ?? [];
  }

  private addAnswer(given: Given<Answer>): void {
    const { file, value: answer } = given;
    const name = findMessage('client', answer.message.type, answer.message.action ?? 0)?.name ?? keyOf(answer.message);
    const answers = entryOf(this.answers, keyOf(answer.message), (): Answers => ({ cases: new CaseTable(`the answer to ${name}, case`) }));
    if (!answer.cases) {
      if (answers.rest) this.problems.push(twice(`the answer to ${name}`, answers.rest.file, file));
      else answers.rest = given;
      return;
    }
    answers.by ??= { file, value: answer.cases.by };
    if (answers.by.value === answer.cases.by) this.problems.push(...answers.cases.add(answer.cases.keys, given));
    else this.problems.push(`${answers.by.file} and ${file} tell the cases of ${name} apart in different ways`);
  }

  private add(file: string, { to, keys, value }: Addition): void {
    if (keys === undefined) entryOf(this.contributions, to, () => []).push(value);
    else this.problems.push(...entryOf(this.cases, to, () => new CaseTable(to.name)).add(keys, { file, value }));
  }
}

class CaseTable<T> {
  private readonly named = new Map<number, Given<T>>();
  private readonly tested = new Map<(key: number) => boolean, Given<T>>();

  constructor(private readonly name: string) {}

  /** Adds a value. Returns a list of problems. */
  add(keys: Keys, given: Given<T>): string[] {
    const put = <K>(map: Map<K, Given<T>>, key: K, label: string) => {
      const first = map.get(key);
      if (!first) map.set(key, given);
      return first ? [twice(`${this.name} ${label}`, first.file, given.file)] : [];
    };
    return typeof keys === 'function' ? put(this.tested, keys, keys.name) : [keys].flat().flatMap((key) => put(this.named, key, `${key}`));
  }

  /** Finds a value. If two tests accept the same key, this can only be noticed here, so it throws. */
  find(key: number): T | undefined {
    const named = this.named.get(key);
    if (named) return named.value;
    const [first, second] = [...this.tested].flatMap(([passes, given]) => (passes(key) ? [given] : []));
    if (second) throw new Error(twice(`${this.name} ${key}`, first.file, second.file));
    return first?.value;
  }
}

const twice = (what: string, first: string, second: string) => `${what} is given twice: in ${first} and in ${second}`;

/** Messages are identified by their numbers, because some have two names. */
const keyOf = ({ type, action }: MessageLayout) => `${type}-${action}`;

function entryOf<K, V>(map: Map<K, V>, key: K, make: () => V): V {
  const entry = map.get(key) ?? make();
  map.set(key, entry);
  return entry;
}
