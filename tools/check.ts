/**
 * `npm run check hero/souls` checks types, lint, import rules, numbers, content and tests, and shows only the messages that concern this
 * feature. It takes features, areas (`hero`), folders and files, and without any it shows all messages. `-- --no-tests` at the end leaves
 * the tests out. It writes no files, so several checks can run at once.
 */
import { execFile } from 'node:child_process';
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { numbersGivenTwice } from './check/numbers';
import { pathsOf, Scope } from './check/Scope';
import { readGraph } from './imports/graph';
import { checkImports } from './imports/importRules';

interface Verdict {
  readonly ok: boolean;
  readonly text: string;
}

const options = process.argv.slice(2);
const targets = options.filter((option) => option !== '--no-tests');
const unknown = targets.filter((target) => !pathsOf(target).length);
if (unknown.length) {
  console.error(`No such folder, area or feature: ${unknown.join(', ')}`);
  process.exit(2);
}
const scope = new Scope([...new Set(targets.flatMap(pathsOf))]);

function run(command: string, ...args: string[]): Promise<Verdict> {
  const settings = { maxBuffer: 1 << 28, env: { ...process.env, NO_COLOR: '1' }, shell: process.platform === 'win32' };
  return new Promise((resolve) => {
    execFile(join('node_modules/.bin', command), args, settings, (error, out, err) => resolve({ ok: !error, text: (out + err).trim() }));
  });
}

/** Splits what a command has printed into its messages. The further lines of a message are indented. */
const messagesIn = (text: string): string[] => text.split(/\n(?=\S)/);

/** Returns the messages that concern the scope, and the number of others. */
function sift(messages: string[], concerns: (message: string) => boolean): Verdict {
  const own = messages.filter(concerns);
  const others = messages.length - own.length;
  const text = own.length ? `\n${own.join('\n')}` : 'fine';
  return { ok: !own.length, text: others ? `${text}\n  (${others} elsewhere; without a folder they are shown)` : text };
}

async function types(): Promise<Verdict> {
  const { ok, text } = await run('tsc', '--pretty', 'false');
  if (!ok && !text.includes('error TS')) return { ok, text };
  const errors = ok ? [] : messagesIn(text);
  // If any file has a syntax error, the compiler checks no types, so syntax errors concern everybody.
  const isSyntax = errors.every((error) => /error TS1\d{3}:/.test(error));
  return sift(errors, (error) => isSyntax || scope.concernsCode(error));
}

async function lint(): Promise<Verdict> {
  const { ok, text } = await run(
    'biome',
    'check',
    '--max-diagnostics=20',
    '--colors=off',
    '--no-errors-on-unmatched',
    ...scope.paths,
    ...scope.linesElsewhere,
  );
  // The summary at the end is about files and fixes.
  return { ok, text: ok ? 'fine' : `\n${text.replace(/\s*^Checked \d+ files? .*/ms, '')}` };
}

async function imports(): Promise<Verdict> {
  return sift(checkImports(readGraph()), (problem) => scope.concernsCode(problem));
}

/** These are shown for every feature, because most numbers stand in files that all features share. */
async function numbers(): Promise<Verdict> {
  return sift(numbersGivenTwice(), () => true);
}

async function content(): Promise<Verdict> {
  const { ok, text } = await run('tsx', 'world/content/check/checkContent.ts');
  const hasCrashed = !ok && /^Node\.js v/m.test(text);
  if (hasCrashed) return { ok, text: `could not be read\n${text}` };
  // What is found while the sources are imported is printed twice: at once as a warning, and in the list at the end.
  const problems = ok ? [] : messagesIn(text).filter((message) => !message.startsWith('content: '));
  return sift(problems, (problem) => scope.concernsContent(problem));
}

async function tests(): Promise<Verdict> {
  if (options.includes('--no-tests')) return { ok: true, text: 'left out' };
  // A filter matches any part of a path. Without the slash, "hero/main" would also match "hero/mainQuest".
  const filters = scope.paths.map((path) => (statSync(path).isDirectory() ? `${path}/` : path));
  // This finds a request that has the number of another one.
  if (filters.length) filters.push('src/wire/protocol.test.ts');
  const projects = scope.paths.some((path) => path.startsWith('tests/browser')) ? [] : ['--project=!browser'];
  const { ok, text } = await run('vitest', 'run', '--maxWorkers=2', '--passWithNoTests', ...projects, ...filters);
  const isPassed = /^\s*✓.*\n/gm;
  return { ok, text: ok ? (/^\s*Tests\s+(.*)$/m.exec(text)?.[1] ?? 'none') : `\n${text.replace(isPassed, '')}` };
}

// The last two block this process, so they are started last.
const running = { types: types(), lint: lint(), content: content(), tests: tests(), numbers: numbers(), imports: imports() };
for (const name of ['types', 'lint', 'imports', 'numbers', 'content', 'tests'] as const) {
  const { ok, text } = await running[name];
  console.log(`${name}: ${text}`);
  if (!ok) process.exitCode = 1;
}
