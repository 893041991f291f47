// Runs a TypeScript tool of this project; on a fresh clone it first installs what is missing.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
process.chdir(root);

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) giveUp(`This needs Node.js 20.19 or later, and here runs ${process.versions.node}.`);

const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
const stamp = 'node_modules/.installed';
const isInstalled = () => existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted;

try {
  if (!isInstalled()) await install();
  // In this same process, so that whoever stops it stops the tool.
  const [tool, ...args] = process.argv.slice(2);
  process.argv = [process.argv[0], tool, ...args];
  await import('tsx');
  await import(pathToFileURL(tool).href);
} catch (error) {
  if (!['EACCES', 'EPERM', 'EROFS', 'ENOSPC'].includes(error.code) || !error.path) throw error;
  giveUp(`${error.path} cannot be written (${error.code}). Give yourself the right to write there, or use a copy of this folder.`);
}

/** Installs the packages. If another command is doing that already, this one waits for it. */
async function install() {
  const lock = '.cache/installing';
  mkdirSync('.cache', { recursive: true });
  for (let waits = false; !claim(lock); waits = true) {
    if (!waits) console.log('Another command is installing the packages…');
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  try {
    if (isInstalled()) return;
    console.log('Installing packages…');
    const install = (...options) =>
      spawnSync('npm', ['ci', ...options], { stdio: ['ignore', 'ignore', 'inherit'], shell: process.platform === 'win32' }).status === 0;
    // What npm has loaded before need not be asked for again. But its list of a package's versions may be older than the lock file.
    if (!install('--prefer-offline', '--silent') && !install('--loglevel=error')) giveUp('The packages could not be installed.');
    writeFileSync(stamp, wanted);
  } finally {
    rmSync(lock, { force: true });
  }
}

/** Writes this process's id to the file. Returns false if the file is that of another running process. */
function claim(lock) {
  try {
    writeFileSync(lock, String(process.pid), { flag: 'wx' });
    return true;
  } catch (error) {
    if (error.code !== 'EEXIST') throw error;
  }
  try {
    process.kill(Number(readFileSync(lock, 'utf8')), 0);
  } catch (error) {
    // That process was stopped before it could remove the file.
    if (error.code !== 'EPERM') rmSync(lock, { force: true });
  }
  return false;
}

function giveUp(why) {
  console.error(why);
  process.exit(1);
}
