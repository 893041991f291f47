// Runs a TypeScript tool of this project; on a fresh clone it first installs what is missing.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath, pathToFileURL } from 'node:url';

/** An installation touches its lock this often, to show that it is still running. */
const SIGN_MS = 500;
/** A lock that was not touched for so many times is that of a command that was killed. */
const SIGNS_MISSED = 10;

// Whoever stops npm in the background stops the shell below it, too, but not this process.
const parent = process.ppid;
if (process.env.npm_lifecycle_event) setInterval(() => process.ppid === parent || process.kill(process.pid, 'SIGTERM'), 1000).unref();

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
process.chdir(root);

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) giveUp(`This needs Node.js 20.19 or later, and here runs ${process.versions.node}.`);

try {
  if (!isInstalled()) await install();
  // In this same process, so that whoever stops it stops the tool.
  const [tool, ...args] = process.argv.slice(2);
  process.argv = [process.argv[0], tool, ...args];
  await import('tsx');
  await import(pathToFileURL(tool).href);
} catch (error) {
  // On a read-only disk, `mkdirSync` reports ENOENT.
  if (!error.path || !(['EACCES', 'EPERM', 'EROFS', 'ENOSPC'].includes(error.code) || error.syscall === 'mkdir')) throw error;
  giveUp(`${error.path} cannot be written (${error.code}). This needs the right to write there, and free space.`);
}

/** Whether the packages are there, in the versions of the lock file. Those that are optional may be for other systems. */
function isInstalled() {
  const [wanted, present] = ['package-lock.json', 'node_modules/.package-lock.json'].map((file) =>
    // npm writes the second one when everything is there.
    existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {},
  );
  return Object.entries(wanted).every(
    ([folder, { version, optional }]) => !folder || optional || (present[folder]?.version === version && existsSync(folder)),
  );
}

/** Installs the packages. If another command is doing that already, this one waits for it. */
async function install() {
  const lock = '.cache/installing';
  mkdirSync('.cache', { recursive: true });
  await claim(lock);
  const signs = setInterval(() => utimes(lock, new Date(), new Date(), () => {}), SIGN_MS);
  let problem = '';
  if (!isInstalled()) {
    console.log('Installing packages…');
    // What npm has loaded before need not be asked for again. But its list of a package's versions may be older than the lock file.
    problem = await runNpm('--prefer-offline');
  }
  clearInterval(signs);
  rmSync(lock, { force: true });
  if (problem) giveUp(problem);
}

/** Waits until no other command has the lock, and takes it. */
async function claim(lock) {
  for (let last = 0, missed = 0; ; await wait(SIGN_MS)) {
    try {
      return writeFileSync(lock, '', { flag: 'wx' });
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    if (!last) console.log('Another command is installing the packages…');
    const sign = statSync(lock, { throwIfNoEntry: false })?.mtimeMs ?? last;
    missed = sign === last ? missed + 1 : 0;
    last = sign;
    // Whoever waits as well may find the same now. So nobody takes the lock before the next round.
    if (missed === SIGNS_MISSED) rmSync(lock, { force: true });
  }
}

/** Returns what has kept npm from installing the packages. It ends with this command, or it would delete what the next one installs. */
async function runNpm(...options) {
  const npm = spawn('npm', ['ci', '--include=dev', ...options], {
    stdio: ['ignore', 'ignore', 'pipe'],
    shell: process.platform === 'win32',
  });
  const stop = () => npm.kill('SIGKILL');
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  for (const signal of signals) process.on(signal, stop);
  let said = '';
  npm.stderr.on('data', (text) => {
    said += text;
    // On a full disk, npm only warns of the files that it could not write, and reports success.
    if (/ENOSPC|EDQUOT/.test(said)) stop();
  });
  const [status] = await once(npm, 'close');
  for (const signal of signals) process.off(signal, stop);
  if (status === 0 && isInstalled()) return '';
  if (options.length && !npm.killed) return runNpm();
  return `${[...new Set(said.split('\n'))].slice(-20).join('\n')}\nThe packages could not be installed.`;
}

function giveUp(why) {
  console.error(why);
  process.exit(1);
}
