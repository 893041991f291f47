/*
 * Tests the login rules that need no window: reading server ranges, pairing servers into lines,
 * wrapping long texts and checking the fields of a sign-up.
 */
import { expect, test } from 'vitest';
import { splitWords } from '#platform/text/splitWords';
import { s_serverIp } from '../account/s_serverIp';
import { linesOf, readRanges, serversInRange } from './serverRanges';
import { signUpProblem } from './WndRegister';
import { wrapLines } from './wrapLines';

const named = (ranges: ReturnType<typeof readRanges>) => ranges.map(({ name, first, last }) => `${name} ${first}-${last}`);
/**
 * Id and position are the same number here, so the results can be checked by id.
 */
const servers = (...indexes: number[]) => indexes.map((sk_index) => Object.assign(new s_serverIp(), { sk_id: sk_index, sk_index }));

test('server ranges: the newest first, none beyond the newest server or without one that is offered', () => {
  // The newest server is 150, so the range from 201 is left out, while 101-200 stays because it
  // begins before 150.
  expect(named(readRanges('1-100@101-200@201-300', 'A@B@C', 150))).toEqual(['B 101-200', 'A 1-100']);
  // The ends of a range belong to it: 200 keeps B and 300 keeps C, and A has no offered server.
  expect(named(readRanges('1-100@101-200@201-300', 'A@B@C', 300, servers(200, 300)))).toEqual(['C 201-300', 'B 101-200']);
  // Reading stops at the first piece without a hyphen, so in "x@1-2" the valid second piece is not
  // reached either.
  for (const none of ['', 'all', 'x@1-2']) expect(named(readRanges(none, 'A'))).toEqual(['星辉大区 0-Infinity']);
});

test('servers stand two a line, the last first, and the odd one alone at the end', () => {
  const found = serversInRange(servers(1, 2, 3, 4, 5, 6), { name: '', first: 2, last: 4 });
  expect(linesOf(found).map(({ info1, info2 }) => [info1.sk_id, info2?.sk_id])).toEqual([
    [4, 3],
    [2, undefined],
  ]);
  expect(linesOf([])).toEqual([]);
});

test('long texts break where a line is full; a line that is just full keeps its last letter', () => {
  // The callback tells by how much a line is too long: 0 for three letters, 1 for four.
  const wrap = (text: string) => wrapLines(text, (line) => line.length - 3);
  // The empty line between "e" and "fghijkl" does not appear in the result.
  expect(wrap('abcd\ne\n\nfghijkl')).toEqual(['abc', 'd', 'e', 'fgh', 'ijk', 'l']);
  // With room for 2.5 letters, a third would be half a letter too much, so each line gets two.
  expect(wrapLines('abcd', (line) => line.length - 2.5)).toEqual(['ab', 'cd']);
});

test('where words stay together, only one that is longer than a line is broken', () => {
  // "Frostgorge" has ten letters and fits no line of seven, so it is broken and first fills the
  // line that "to " has begun.
  expect(wrapLines('we go to Frostgorge', (line) => line.length - 7, splitWords)).toEqual(['we go ', 'to Fros', 'tgorge']);
});

// The order of the checks shows in the results: different passwords give 602, and only equal ones
// are checked for their letters and length.
test.each([
  ['ada', 'secret1', 'secret1', 0],
  ['', 'secret1', 'secret1', 0],
  ['a b', 'secret1', 'secret1', 600],
  ['ada', 'secret1', 'secret2', 602],
  ['ada', 'sécret1', 'sécret1', 601],
  ['ada', 'short', 'short', 603],
])('signing up as %j with %j and %j is problem %i', (name, password, repeated, problem) => {
  expect(signUpProblem(name, password, repeated)).toBe(problem);
});
