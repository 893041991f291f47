import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import { expect, onTestFinished, test } from 'vitest';
import { partsOfView } from '#core/ui/views';
import { draftSkin } from '#core/window/testing/testWindows';
import { WND_INFO } from '#core/window/WND_INFO';
import { TestMiniGame } from '#loader/minigame/testing/TestMiniGame';
import { RegAllBaseWnd } from '#loader/start/RegAllBaseWnd';
import { bundleAlone, bundleClient } from '#tools/build/bundle';
import { startLocalWorld } from '#tools/build/localWorld';
import { buildMiniGames } from '#tools/build/miniGame';
import type { Site } from '#tools/build/site';
import { buildContent } from '#world/content/build/buildContent';
import { localDeployment } from '#world/http/localDeployment';
import { findProblems } from '../../pages/settings';
import type { HostFolder } from './miniGameHost';
import { openPage } from './pages';

const CDN = 'https://cdn/wx/rc_1/';
const LOGIN = 'https://as/lunarok/kd/sdk/login_req.php';

/** A skin that puts the controls that the test taps at known positions. The positions in other windows don't matter. */
const loginSkin = `<s:Skin class="Information11Skin" xmlns:s="urn:skin">
  <s:Group id="GroupConfirmLogin" width="300" height="300">
    <s:TextInput id="idtext" width="300" height="100"/>
    <s:Button id="Btn_Yes2" y="100" width="300" height="100"/>
  </s:Group>
  <s:Group id="BtnShowLogin"/>
</s:Skin>`;

function theme(): string {
  RegAllBaseWnd();
  const drafts = Object.values(WND_INFO).flatMap((info) =>
    typeof info === 'object' && info.skin !== 'Information11Skin'
      ? [draftSkin(partsOfView(info.cls)).replace('<s:Skin', `<s:Skin class="${info.skin}"`)]
      : [],
  );
  return JSON.stringify({ exmls: [loginSkin, ...drafts].map((content) => ({ content })) });
}

test('the built scripts run on a mini-game host, without a page and without code from text, up to the login', async () => {
  const host = new TestMiniGame({ SDKVersion: '2.10.0', screenWidth: 360, screenHeight: 640 });
  host.files.set('resource/loader.res.json', JSON.stringify({ items: [], groups: { preload: [] } }));
  host.network.set(`${CDN}resource/default.thm.json`, theme());

  const scripts = new Map([...(await bundleClient()), await bundleAlone('boot', 'src/boot/main.ts')].map(({ file, code }) => [file, code]));
  let time = 0;
  let steps: (() => void)[] = [];
  const lines: string[] = [];
  const note = (line: unknown) => lines.push(String(line));
  const scope: Record<string, unknown> = vm.createContext(
    {
      wx: host,
      console: { debug: note, info: note, warn: note, error: note },
      setTimeout: (step: () => void) => steps.push(step),
      clearTimeout: () => {},
      setInterval: () => 0,
      clearInterval: () => {},
      main_subpackages: ['game.js'],
      zxRunScript(file: string, done: (ok: boolean) => void) {
        run(file);
        done(true);
      },
      ZXGGameCfg: {
        sdkType: 0,
        platform: 1,
        productId: 39,
        preloadjs: ['launcher.js'],
        main_jss: [],
        loaderCFG: 'resource/loader.res.json',
        loaderThem: 'resource/default.thm.json',
        resurl: CDN,
        deploy: { testAccountHost: 'https://as' },
      },
    },
    { codeGeneration: { strings: false, wasm: false } },
  );
  const run = (file: string) => vm.runInContext(scripts.get(file) ?? '', scope as vm.Context, { filename: file });
  const pass = async (ms: number) => {
    for (const end = time + ms; time < end; time += 16) {
      const due = steps;
      steps = [];
      for (const step of due) step();
      await new Promise(setImmediate);
    }
  };
  vm.runInContext('(now) => { Date.now = now }', scope as vm.Context)(() => time);

  run('boot.js');
  (scope.zxindex as { ready(): void }).ready();
  await pass(2000);
  host.tap(50, 20);
  await pass(100);
  host.type('ada');
  host.tap(50, 75);
  await pass(100);
  expect(lines.filter((line) => line.includes('rror')).filter((line) => !line.includes('nothing can be drawn'))).toEqual([]);
  expect(host.asked.find((url) => url.startsWith(LOGIN))).toContain('uname=ada');
});

/** The folders of a release with the mini-games of docs/release.md, for the local world. */
async function buildFolders(origin: string): Promise<Site> {
  const miniGames = JSON.parse(/"miniGames": (\{.*?\})/s.exec(readFileSync('docs/release.md', 'utf8'))?.[1] ?? '');
  expect(findProblems({ miniGames })).toEqual([]);
  const folders = await buildMiniGames({ ...localDeployment(origin), miniGames }, await buildContent(), { namesInConsole: true });
  // QQ's developer tool has its own name for the app id.
  expect(JSON.parse(String(folders.get('qq/project.config.json'))).qqappid).toBe(miniGames.qq);
  return folders;
}

test('in the folder of each host a newcomer sees the login, enters the game and fights, with what he has loaded kept in files', async () => {
  const { server, origin } = await startLocalWorld();
  onTestFinished(() => server.close());
  const folders = await buildFolders(origin);
  const { code } = await bundleAlone('miniGameHost', 'tests/browser/miniGameHost.ts');
  const hostFiles: Record<string, string> = {
    'miniGameHost.js': code,
    miniGame: '<link rel="icon" href="data:,"><script>const worker = new Worker("miniGameHost.js")</script>',
  };
  server.serve((path) => hostFiles[path] ?? folders.get(path));

  const play = async (folder: HostFolder) => {
    const page = await openPage();
    const [worker] = await Promise.all([page.waitForEvent('worker'), page.goto(`${origin}/miniGame`)]);
    const sees = (...part: [string, string]) => worker.evaluate((args) => miniGamePlayer.sees(...args), part);
    const tap = (...part: [string, string]) => worker.evaluate((args) => miniGamePlayer.tap(...args), part);
    const isPicture = () => expect.poll(() => worker.evaluate(() => miniGame.colours()), { timeout: 60_000 }).toBeGreaterThan(1000);

    const paths = [...folders.keys()].flatMap((path) => (path.startsWith(`${folder}/`) ? path.slice(folder.length + 1) : []));
    await worker.evaluate((args) => startMiniGame(...args), [folder, paths] as const);
    await tap('WndNoneLogin', 'idtext');
    await isPicture();
    await worker.evaluate((name) => miniGame.type(name), folder);
    await tap('WndNoneLogin', 'Btn_Yes2');
    await sees('WndLogin', 'Name');
    await tap('WndLogin', 'btnBegin');
    await sees('WndGuide2', 'intro');
    await tap('WndGuide2', 'btnSkip');
    await tap('WndBarrageTalkBattle', 'btnTask');
    await sees('WndBattleLineUp', 'map_name');
    await isPicture();

    const files = await worker.evaluate(() => miniGame.list);
    expect(files).toContain('res/zxloader/resource/default.thm.json');
    expect(files).toContain('res/1/resource/config/cfgjson.zip');
  };
  await Promise.all([play('wechat'), play('qq'), play('tiktok')]);
});
