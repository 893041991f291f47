import { readSources } from '../imports/graph';

const ENTRY = /^ {2}(?<owner>\w+): (?<number>\d+),/gm;

/**
 * The numbers that one chooses for a new feature: the kind, the files, and how they give a number to its owner. Where there is no `owner` in
 * the line, it is the group in the path, so a feature may name its block of ids in several files.
 */
const KINDS: readonly (readonly [string, RegExp, RegExp])[] = [
  ['event', /^src\/wire\/Evt\.ts$/, ENTRY],
  ['function', /^src\/wire\/Func\.ts$/, ENTRY],
  ['window', /^src\/game\/ui\/windows\.ts$/, ENTRY],
  ['message type', /^src\/wire\/(Msg\w+)\.ts$/, /\bmessageType\((?<number>\d+)\)/g],
  ['id block', /^world\/features\/(\w+\/\w+)\//, /\bidsOf\((?<area>'\w+'), (?<number>\d+)\)/g],
];

interface Given {
  readonly kind: string;
  readonly number: number;
  readonly owner: string;
}

/** Finds numbers that have two owners, and names the next free one. */
export function numbersGivenTwice(sources: ReadonlyMap<string, string> = new Map([...readSources(), ...readSources('world')])): string[] {
  const given = [...sources].flatMap(([file, code]) => givenIn(file, code));
  const owners = new Map(given.map(({ kind, number, owner }) => [`${kind} ${number}`, owner]));
  const nextFree = (kind: string, number: number): number => (owners.has(`${kind} ${number}`) ? nextFree(kind, number + 1) : number);
  const clashes = given.flatMap(({ kind, number, owner }) => {
    const other = owners.get(`${kind} ${number}`);
    return other === owner ? [] : `${kind} ${number} is given to ${owner} and to ${other}. ${nextFree(kind, number)} is free.`;
  });
  return [...new Set(clashes)];
}

function givenIn(file: string, code: string): Given[] {
  return KINDS.flatMap(([kind, files, pattern]) => {
    const path = files.exec(file);
    if (!path) return [];
    return [...code.matchAll(pattern)].map(({ groups: { owner = path[1], area, number } = {} }) => ({
      kind: area ? `${kind} ${area},` : kind,
      number: Number(number),
      owner,
    }));
  });
}
