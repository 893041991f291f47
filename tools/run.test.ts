import { execFile } from 'node:child_process';
import { copyFileSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeEach, expect, onTestFinished, it as test } from 'vitest';

/** The npm of these tests is a script, which Windows cannot start. */
const it = test.skipIf(process.platform === 'win32');

const INSTALLS = `
  require('node:fs').appendFileSync('installations', 'one ');
  require('node:fs').mkdirSync('node_modules/tsx', { recursive: true });
  require('node:fs').writeFileSync('node_modules/tsx/index.js', '');
  require('node:fs').writeFileSync('node_modules/.package-lock.json', '{ "packages": { "node_modules/tsx": { "version": "1.0.0" } } }');
`;
const GOES_ON_FOREVER = 'setInterval(() => {}, 1000);';

let folder: string;

/** A project with one package, one tool, and an npm of its own. */
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'run-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  for (const name of ['tools', 'bin', '.cache']) mkdirSync(join(folder, name));
  copyFileSync('tools/run.mjs', join(folder, 'tools/run.mjs'));
  writeFileSync(join(folder, 'tools/tool.mjs'), 'console.log("the tool runs")');
  writeFileSync(join(folder, 'package-lock.json'), '{ "packages": { "": {}, "node_modules/tsx": { "version": "1.0.0" } } }');
});

const PRESENT = 'node_modules/.package-lock.json';
const write = (file: string, text: string) => writeFileSync(join(folder, file), text);
const useNpm = (script: string) => writeFileSync(join(folder, 'bin/npm'), `#!/usr/bin/env node\n${script}`, { mode: 0o755 });

/** Runs the tool, and returns all that is printed. */
function run(): Promise<string> {
  const env = { ...process.env, PATH: `${join(folder, 'bin')}:${process.env.PATH}` };
  const args = [join(folder, 'tools/run.mjs'), 'tools/tool.mjs'];
  return new Promise((resolve) => execFile(process.execPath, args, { env }, (_failure, said, problems) => resolve(said + problems)));
}

it.each([
  ['npm only warns that the disk is full', `console.warn('npm warn ENOSPC'); ${GOES_ON_FOREVER}`, 'npm warn ENOSPC\n'],
  ['somebody stops the command', `process.kill(process.ppid, 'SIGINT'); ${GOES_ON_FOREVER}`, ''],
  ['npm leaves packages out', '', ''],
])('installs with the next command if %s', async (_what, script, reason) => {
  useNpm(script);
  expect(await run()).toBe(`Installing packages…\n${reason}\nThe packages could not be installed.\n`);
  useNpm(INSTALLS);
  expect([await run(), await run()]).toEqual(['Installing packages…\nthe tool runs\n', 'the tool runs\n']);
});

it.each<[string, string, () => void]>([
  ['installs', 'the list of what is there is cut off', () => write(PRESENT, readFileSync(join(folder, PRESENT), 'utf8').slice(0, 40))],
  ['installs', 'the native package for this system is missing', () => lock({ os: [process.platform], cpu: [process.arch] })],
  ['runs at once', 'one for another system is missing', () => lock({ os: ['another'], cpu: [process.arch] })],
  [
    'runs at once',
    'the engineer has linked a package to his own folder',
    () => write(PRESENT, '{ "packages": { "node_modules/tsx": { "link": true, "resolved": "../tsx" } } }'),
  ],
])('%s if %s', async (does, _what, happen) => {
  useNpm(INSTALLS);
  await run();
  happen();
  rmSync(join(folder, 'installations'));
  await run();
  expect(existsSync(join(folder, 'installations'))).toBe(does === 'installs');
});

/** Wants a native package as well, which is for this kind of machine. */
const lock = (kind: { os: string[]; cpu: string[] }) => {
  const native = { version: '1.0.0', optional: true, ...kind };
  write(
    'package-lock.json',
    JSON.stringify({ packages: { '': {}, 'node_modules/tsx': { version: '1.0.0' }, 'node_modules/native': native } }),
  );
};

it('two commands at once install once, even if one that was killed seems to be still at it', async () => {
  useNpm(INSTALLS);
  writeFileSync(join(folder, '.cache/installing'), '');
  const said = await Promise.all([run(), run()]);
  expect(said).toEqual([expect.stringContaining('the tool runs'), expect.stringContaining('the tool runs')]);
  expect(readFileSync(join(folder, 'installations'), 'utf8')).toBe('one ');
});
