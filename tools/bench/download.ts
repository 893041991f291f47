import type { Response } from 'playwright-core';
import { startBrowser } from '../../tests/browser/findBrowser';
import { startLocalWorld } from '../build/localWorld';
import { LAUNCHER_LIMIT } from '../build/site';
import type { Figure } from '../Figure';

/** The most bytes that a player may have to download before he sees the login, without pictures. */
const LOGIN_LIMIT = 450 * 1024;

const isPicture = (answer: Response) => answer.headers()['content-type']?.startsWith('image/');
/** The compressed size of answers. */
const weight = (answers: readonly Response[]) => answers.reduce((sum, answer) => sum + Number(answer.headers()['content-length'] ?? 0), 0);

function figure(name: string, bytes: number, limit: number): Figure {
  return { name, value: `${(bytes / 1024).toFixed(1)} KB`, against: `at most ${limit / 1024} KB`, ratio: bytes / limit, limit: 1 };
}

/** Measures what a browser downloads until the login window is shown. At that moment the game's own script is requested. */
export async function bench(): Promise<ReturnType<typeof figure>[]> {
  const { server, origin } = await startLocalWorld();
  const browser = await startBrowser();
  const upToLogin = async (path: string): Promise<Response[]> => {
    const page = await browser.newPage();
    const answers: Response[] = [];
    page.on('response', (answer) => isPicture(answer) || answers.push(answer));
    await page.route('**/js/game.js', () => {});
    await Promise.all([page.waitForRequest('**/js/game.js'), page.goto(`${origin}/${path}`)]);
    await page.close();
    return answers;
  };
  try {
    const answers = await upToLogin('');
    const launcher = answers.filter((answer) => answer.url().endsWith('launcher.js'));
    return [
      figure('the launcher script, compressed', weight(launcher), LAUNCHER_LIMIT),
      figure('fetched up to the login window, pictures aside', weight(answers), LOGIN_LIMIT),
      figure('the same on a channel with an adapter', weight(await upToLogin('channel.html')), LOGIN_LIMIT),
    ];
  } finally {
    await browser.close();
    await server.close();
  }
}
