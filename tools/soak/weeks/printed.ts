import { type Day, goodNames } from './Diary';

const MOST_LINES = 12;

/** The diary as text: a table with a row for each day, what opened on each day, and what bothered him most. */
export function printed(days: readonly Day[]): string {
  return [
    ...table(days),
    '',
    ...days.map(({ day, opened }) => `day ${day} opened ${opened.map((names) => names.join(', ') || '-').join(' | ')}`),
    '',
    ...days.map(({ day, goals, fights }) => `day ${day}: ${goals.at(-1)}; ${fightsOf(fights)}`),
    '',
    `In a day he does: ${deedsADay(days)}`,
    ...summary('Red dots that he could not put out', days, ({ deadDots }) => deadDots),
    ...summary('What he could not do', days, ({ stuck }) => Object.keys(stuck)),
    ...summary('What he was asked', days, ({ questions }) => Object.keys(questions)),
  ].join('\n');
}

function table(days: readonly Day[]): string[] {
  const head = ['day', 'level', 'maps', 'power', 'new', 'ten-draws', ...goodNames];
  const rows = days.map(({ day, level, maps, power, opened, tenDraws, has }) => [
    ...[day, level, maps, power, opened.flat().length, tenDraws],
    ...goodNames.map((name) => has[name] ?? 0),
  ]);
  const lines = [head, ...rows.map((row) => row.map(short))];
  const widths = head.map((_, column) => Math.max(...lines.map((line) => line[column].length)));
  return lines.map((line) => line.map((cell, column) => cell.padStart(widths[column])).join('  '));
}

const short = (amount: number) => (amount < 100_000 ? String(amount) : `${Math.round(amount / 1000)}k`);

/** The average of each kind of deed. The goals of activities must lie within these. */
function deedsADay(days: readonly Day[]): string {
  const names = new Set(days.flatMap(({ deeds }) => Object.keys(deeds)).filter((name) => !name.startsWith('goods')));
  const average = (name: string) => days.reduce((sum, { deeds }) => sum + (deeds[name] ?? 0), 0) / days.length;
  return [...names].map((name) => `${name} ${average(name).toFixed(1)}`).join(', ');
}

const fightsOf = (fights: Day['fights']) =>
  Object.entries(fights)
    .map(([place, [won, lost] = [0, 0]]) => `${place} ${won}:${lost}`)
    .join(', ');

/** The most frequent entries, with the days on which they occurred. */
function summary(title: string, days: readonly Day[], namesOf: (day: Day) => readonly string[]): string[] {
  const names = [...new Set(days.flatMap(namesOf))];
  const lines = names.map((name) => ({ name, on: days.filter((day) => namesOf(day).includes(name)).map(({ day }) => day) }));
  const shown = lines.sort((a, b) => b.on.length - a.on.length).slice(0, MOST_LINES);
  return shown.length ? ['', `${title}:`, ...shown.map(({ name, on }) => `  ${name} (day ${on.join(', ')})`)] : [];
}
