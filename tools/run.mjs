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

/** The C library of this system, once somebody has asked for it. */
let libc;

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
process.chdir(root);

const [major, minor] = process.versions.node.split('.').map(Number);
// The native packages are made for these versions, and npm leaves them out for others.
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12))
  giveUp(`This needs Node.js 20 from 20.19 on, or 22.12 and later. Here runs ${process.versions.node}.`);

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

/** Whether all packages for this system are there: in the versions of the lock file, or linked to folders of the engineer's own. */
function isInstalled() {
  const wanted = JSON.parse(readFileSync('package-lock.json', 'utf8')).packages;
  const present = presentPackages();
  return Object.entries(wanted).every(([folder, entry]) => {
    if (!folder || !isForHere(entry)) return true;
    const { version, link } = present[folder] ?? {};
    return (link || version === entry.version) && existsSync(folder);
  });
}

/** npm lists what it has installed when everything is there. The list is missing or cut off if npm was stopped before. */
function presentPackages() {
  try {
    return JSON.parse(readFileSync('node_modules/.package-lock.json', 'utf8')).packages;
  } catch {
    return {};
  }
}

/** Native packages are optional, because there is one for each system. Other optional ones replace them where there is none. */
function isForHere({ optional, os, cpu, libc: libcs }) {
  if (!optional) return true;
  return !!os?.includes(process.platform) && !!cpu?.includes(process.arch) && (!libcs || libcs.includes(systemLibc()));
}

function systemLibc() {
  // Without this, the report would look up the names of all addresses that the machine is connected to.
  process.report.excludeNetwork = true;
  return (libc ??= process.report.getReport().header.glibcVersionRuntime ? 'glibc' : 'musl');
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
  // The user's own settings may leave out what is needed here, or the warnings that are read below.
  const settings = ['--include=dev', '--include=optional', '--install-strategy=hoisted', '--bin-links', '--loglevel=warn'];
  const npm = spawn('npm', ['ci', ...settings, ...options], {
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
