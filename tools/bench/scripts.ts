import { startBrowser } from '../../tests/browser/findBrowser';
import { LocalServer } from '../../world/http/LocalServer';
import { bundleClient, type Script } from '../build/bundle';
import { type Figure, median } from '../Figure';
import { threadClock } from '../scriptClock';

const ROUNDS = 9;

/** The script without the parentheses that make browsers compile its function at once. */
function skimmed({ file, code }: Script): string {
  const plain = code.replace(`zxDefine("${file}",(function(`, `zxDefine("${file}",function(`).replace(/\}\)\);(\s*)$/, '});$1');
  if (plain.length !== code.length - 2) throw new Error(`${file} has no parentheses around its function`);
  return plain;
}

/** A page that loads scripts one after the other, as the boot script does. */
const pageWith = (addresses: readonly string[]) => `<!DOCTYPE html><body><script>
const made = {};
function zxDefine(file, define) {
  const module = { exports: {} };
  define((other) => made[other.replace('./', '')], module.exports, module);
  made[file] = module.exports;
}
function load([src, ...others]) {
  if (src) document.body.appendChild(Object.assign(document.createElement('script'), { src, onload: () => load(others) }));
  else document.title = 'loaded';
}
load(${JSON.stringify(addresses)});
</script></body>`;

/**
 * Compares how long the page's thread works to load the launcher's and the game's scripts with the same scripts without the parentheses
 * around their functions. Each load is in a new browser context, so that no compiled code is kept.
 */
export async function bench(): Promise<Figure[]> {
  const scripts = (await bundleClient()).filter(({ file }) => file.endsWith('.js'));
  const files = new Map(
    scripts.flatMap((script) => [[`whole/${script.file}`, script.code] as const, [`skimmed/${script.file}`, skimmed(script)]]),
  );
  for (const kind of ['whole', 'skimmed']) files.set(`${kind}.html`, pageWith(['launcher.js', 'game.js'].map((file) => `${kind}/${file}`)));
  const server = new LocalServer();
  const origin = await server.listen(0);
  server.serve((path) => files.get(path));
  const browser = await startBrowser();
  const load = async (kind: string): Promise<number> => {
    const page = await browser.newPage();
    const threadTime = await threadClock(page);
    await page.goto(`${origin}/${kind}.html`);
    await page.waitForFunction("document.title === 'loaded'");
    const ms = await threadTime();
    await page.close();
    return ms;
  };
  try {
    const rounds: { whole: number; skimmed: number }[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push({ whole: await load('whole'), skimmed: await load('skimmed') });
    const figure = (values: readonly number[]) => `${median(values).toFixed(0)} ms`;
    return [
      {
        name: "thread time of loading the client's scripts",
        value: figure(rounds.map(({ whole }) => whole)),
        against: `without parentheses ${figure(rounds.map(({ skimmed }) => skimmed))}`,
        ratio: median(rounds.map(({ whole, skimmed }) => whole / skimmed)),
        limit: 0.5,
      },
    ];
  } finally {
    await browser.close();
    await server.close();
  }
}
