import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];

/**
 * Finds the browser for the tests: that of the setting `BROWSER_PATH`, one from PATH, or an installed Chrome or Edge. On Linux with an Intel
 * processor, where there may be none, it is the one that comes as a package.
 */
export async function findBrowser(): Promise<LaunchOptions> {
  const { BROWSER_PATH, PATH = '' } = process.env;
  const known =
    BROWSER_PATH ||
    PATH.split(delimiter)
      .flatMap((folder) => NAMES.map((name) => join(folder, name)))
      .find(existsSync);
  if (known) return { executablePath: known };
  if (process.platform !== 'linux') return { channel: process.platform === 'win32' ? 'msedge' : 'chrome' };
  // The packed browser is for Intel processors only.
  if (process.arch !== 'x64') throw new Error('The tests need a browser here: install Chromium, or name one in BROWSER_PATH.');
  return packedBrowser();
}

/** Starts a browser without a window. */
export async function startBrowser(...flags: string[]): Promise<Browser> {
  const settings = { ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage', ...flags] };
  // Now and then the browser itself crashes while it starts.
  return chromium.launch(settings).catch(() => chromium.launch(settings));
}

/** The browser from the package, with the libraries that a bare machine lacks. It is unpacked once, into a folder of this project. */
async function packedBrowser(): Promise<LaunchOptions> {
  const { version } = JSON.parse(readFileSync('node_modules/@sparticuz/chromium/package.json', 'utf8')) as { version: string };
  const folder = resolve(`node_modules/.cache/browser-${version}`);
  const program = join(folder, 'chromium');
  if (!existsSync(program)) {
    mkdirSync(resolve('node_modules/.cache'), { recursive: true });
    // It is unpacked under a temporary name, because a test run may be stopped, and several may unpack it at once.
    const unfinished = mkdtempSync(`${folder}-`);
    await unpack(unfinished);
    setFonts(unfinished, folder);
    if (existsSync(program)) rmSync(unfinished, { recursive: true });
    else {
      // The browser of a copied project may have left a cache here.
      rmSync(folder, { recursive: true, force: true });
      renameSync(unfinished, folder);
    }
  }
  setFonts(folder);
  return {
    executablePath: program,
    env: { ...process.env, LD_LIBRARY_PATH: join(folder, 'al2023/lib'), FONTCONFIG_PATH: join(folder, 'fonts') } as Record<string, string>,
  };
}

/**
 * Names the fonts of the package, and those of the machine if there are any. The settings hold whole paths, so they are others after the project
 * was copied or moved. Otherwise they stay as they are, because a running browser may be reading them.
 */
function setFonts(folder: string, laterFolder = folder): void {
  const file = join(folder, 'fonts/fonts.conf');
  const dirs = [`${laterFolder}/fonts`, '/usr/share/fonts'].map((dir) => `<dir>${dir}</dir>`).join('');
  const settings = `<fontconfig>${dirs}<cachedir>${laterFolder}/fonts-cache</cachedir></fontconfig>`;
  if (!existsSync(file) || readFileSync(file, 'utf8') !== settings) writeFileSync(file, settings);
}

async function unpack(folder: string): Promise<void> {
  const { default: packed } = await import('@sparticuz/chromium');
  const { TMPDIR, AWS_EXECUTION_ENV } = process.env;
  // The package unpacks its libraries only if it believes that they are missing. These variables make it believe so.
  Object.assign(process.env, { TMPDIR: folder, AWS_EXECUTION_ENV: 'nodejs22.x' });
  try {
    await packed.executablePath();
  } finally {
    for (const [name, value] of Object.entries({ TMPDIR, AWS_EXECUTION_ENV }))
      if (value === undefined) delete process.env[name];
      else process.env[name] = value;
  }
}
