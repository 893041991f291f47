import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import type { LaunchOptions } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'msedge'];

/**
 * Which browser the tests run in: that of the setting `BROWSER_PATH`, else one from PATH, else an installed Chrome or Edge;
 * on Linux, where there may be none, the one that comes as a package.
 */
export async function findBrowser(): Promise<LaunchOptions> {
  const { BROWSER_PATH, PATH = '' } = process.env;
  const known =
    BROWSER_PATH ||
    PATH.split(delimiter)
      .flatMap((folder) => NAMES.map((name) => join(folder, name)))
      .find(existsSync);
  if (known) return { executablePath: known };
  return process.platform === 'linux' ? packedBrowser() : { channel: process.platform === 'win32' ? 'msedge' : 'chrome' };
}

/** The packed browser brings the libraries that a bare machine lacks. It is unpacked once, into a folder of this project. */
export async function packedBrowser(): Promise<LaunchOptions> {
  const { inflate } = (await import('@sparticuz/chromium')) as unknown as { inflate(file: string): Promise<string> };
  const home = resolve('node_modules/@sparticuz/chromium');
  const { version } = JSON.parse(readFileSync(join(home, 'package.json'), 'utf8')) as { version: string };
  const folder = resolve(`node_modules/.cache/browser-${version}`);
  if (!existsSync(folder)) {
    mkdirSync(resolve('node_modules/.cache'), { recursive: true });
    // Whole or not at all: a test run may be stopped, and several may unpack at once.
    const unfinished = mkdtempSync(`${folder}-`);
    const { TMPDIR } = process.env;
    process.env.TMPDIR = unfinished;
    try {
      for (const part of ['chromium.br', 'fonts.tar.br', 'swiftshader.tar.br', 'al2023.tar.br']) await inflate(join(home, 'bin', part));
    } finally {
      if (TMPDIR === undefined) delete process.env.TMPDIR;
      else process.env.TMPDIR = TMPDIR;
    }
    if (existsSync(folder)) rmSync(unfinished, { recursive: true });
    else renameSync(unfinished, folder);
  }
  return {
    executablePath: join(folder, 'chromium'),
    env: { ...process.env, LD_LIBRARY_PATH: join(folder, 'al2023/lib'), FONTCONFIG_PATH: join(folder, 'fonts') } as Record<string, string>,
  };
}
