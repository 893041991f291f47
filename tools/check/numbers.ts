import { readSources } from '../imports/graph';

interface Kind {
  readonly name: string;
  readonly files: RegExp;
  /** How these files give a number to its owner. Without an `owner` it is the group in the path, so a feature may repeat its own number. */
  readonly pattern: RegExp;
  /** The first number to offer in place of one that is taken. Unless given, it is the next one. */
  readonly offersFrom?: number;
}

const ENTRY = /^ {2}(?<owner>\w+): (?<number>\d+),/gm;

/** A window's number is its place in the stack: from here on there are gaps between the tips and the main screens. */
const WINDOW = { name: 'window', offersFrom: 250 };

/** The numbers that one chooses for a new feature. */
const KINDS: readonly Kind[] = [
  { name: 'event', files: /^src\/wire\/Evt\.ts$/, pattern: ENTRY },
  { name: 'function', files: /^src\/wire\/Func\.ts$/, pattern: ENTRY },
  { ...WINDOW, files: /^src\/game\/ui\/windows\.ts$/, pattern: ENTRY },
  // The game has windows of its own in place of these two, under the same numbers.
  { ...WINDOW, files: /^src\/core\/window\/WND_BASEID\.ts$/, pattern: /'(?!WndConfirm'|WndTop')(?<owner>\w+)', gameId: (?<number>\d+)/g },
  { name: 'message type', files: /^src\/wire\/(Msg\w+)\.ts$/, pattern: /\bmessageType\((?<number>\d+)\)/g },
  // Some lower blocks are computed, so they are not found here.
  {
    name: 'id block',
    files: /^world\/features\/(\w+\/\w+)\//,
    pattern: /\bidsOf\((?<area>'\w+'), (?<number>\d+)\)/g,
    offersFrom: 90,
  },
];

interface Given {
  readonly kind: string;
  readonly number: number;
  readonly owner: string;
  readonly offersFrom: number;
}

/** Finds numbers that have two owners, and names one that is free. */
export function numbersGivenTwice(sources: ReadonlyMap<string, string> = new Map([...readSources(), ...readSources('world')])): string[] {
  const given = [...sources].flatMap(([file, code]) => givenIn(file, code));
  const owners = new Map(given.map(({ kind, number, owner }) => [`${kind} ${number}`, owner]));
  const nextFree = (kind: string, number: number): number => (owners.has(`${kind} ${number}`) ? nextFree(kind, number + 1) : number);
  const clashes = given.flatMap(({ kind, number, owner, offersFrom }) => {
    const other = owners.get(`${kind} ${number}`);
    return other === owner ? [] : `${kind} ${number} is given to ${owner} and to ${other}. ${nextFree(kind, offersFrom)} is free.`;
  });
  return [...new Set(clashes)];
}

function givenIn(file: string, code: string): Given[] {
  return KINDS.flatMap(({ name, files, pattern, offersFrom }) => {
    const path = files.exec(file);
    if (!path) return [];
    return [...code.matchAll(pattern)].map(({ groups: { owner = path[1], area, number } = {} }) => ({
      kind: area ? `${name} ${area},` : name,
      number: Number(number),
      owner,
      offersFrom: offersFrom ?? Number(number),
    }));
  });
}
