/**
 * `npm run check hero/souls`: types, lint, import rules, content and tests, and only what they say of that feature. It takes
 * features, areas (`hero`), folders and files; without any it speaks of everything. `-- --no-tests` behind them leaves the tests out.
 * It writes nothing, so several can run at once.
 */
import { execFile } from 'node:child_process';
import { statSync } from 'node:fs';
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
    execFile(`node_modules/.bin/${command}`, args, settings, (error, out, err) => resolve({ ok: !error, text: (out + err).trim() }));
  });
}

/** Shows the messages that concern the scope, and counts the others. */
function sift(messages: string[], concerns: (message: string) => boolean): Verdict {
  const own = messages.filter(concerns);
  const others = messages.length - own.length;
  const text = own.length ? `\n${own.join('\n')}` : 'fine';
  return { ok: !own.length, text: others ? `${text}\n  (${others} elsewhere; without a folder they are shown)` : text };
}

async function types(): Promise<Verdict> {
  const { ok, text } = await run('tsc', '--pretty', 'false');
  if (!ok && !text.includes('error TS')) return { ok, text };
  // An error goes on in indented lines.
  const errors = ok ? [] : text.split(/\n(?=\S)/);
  // The compiler looks at no types while any file has a syntax error, so those concern everybody.
  const isSyntax = errors.every((error) => /error TS1\d{3}:/.test(error));
  return sift(errors, (error) => isSyntax || scope.concernsCode(error));
}

async function lint(): Promise<Verdict> {
  const { ok, text } = await run('biome', 'check', '--max-diagnostics=20', '--colors=off', '--no-errors-on-unmatched', ...scope.paths);
  return { ok, text: ok ? 'fine' : `\n${text}` };
}

async function imports(): Promise<Verdict> {
  return sift(checkImports(readGraph()), (problem) => scope.concernsCode(problem));
}

async function content(): Promise<Verdict> {
  const { ok, text } = await run('tsx', 'world/content/check/checkContent.ts');
  const hasCrashed = !ok && /^Node\.js v/m.test(text);
  if (hasCrashed) return { ok, text: `could not be read\n${text}` };
  return sift(ok ? [] : text.split('\n'), (problem) => scope.concernsContent(problem));
}

async function tests(): Promise<Verdict> {
  if (options.includes('--no-tests')) return { ok: true, text: 'left out' };
  // A filter is any part of a path: without its slash "hero/main" would take "hero/mainQuest" too.
  const filters = scope.paths.map((path) => (statSync(path).isDirectory() ? `${path}/` : path));
  const projects = scope.paths.some((path) => path.startsWith('tests/browser')) ? [] : ['--project=!browser'];
  const { ok, text } = await run('vitest', 'run', '--maxWorkers=2', '--passWithNoTests', '--reporter=dot', ...projects, ...filters);
  return { ok, text: ok ? (/^\s*Tests\s+(.*)$/m.exec(text)?.[1] ?? 'none') : `\n${text}` };
}

// The import rules run in this process, so they begin last.
const running = { types: types(), lint: lint(), content: content(), tests: tests(), imports: imports() };
for (const name of ['types', 'lint', 'imports', 'content', 'tests'] as const) {
  const { ok, text } = await running[name];
  console.log(`${name}: ${text}`);
  if (!ok) process.exitCode = 1;
}
