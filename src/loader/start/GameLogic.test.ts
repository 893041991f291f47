import { beforeEach, expect, test, vi } from 'vitest';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { setAlertBox } from '#core/host/log';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { type ScriptLoader, usePage } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { LoadingUI } from '../login/LoadingUI';
import { TestMiniGame } from '../minigame/testing/TestMiniGame';
import { gGameLogic } from './GameLogic';

const alerts = vi.fn();

beforeEach(() => {
  alerts.mockReset();
  setLogSink(() => {});
  setAlertBox(alerts);
});

test("a mini-game's code is loaded again until it comes; every second time the player is asked", () => {
  const steps: string[] = [];
  const results = [false, false, true];
  class Loader implements ScriptLoader {
    loadScripts(list: readonly string[], done: (ok: boolean) => void): void {
      steps.push(list.join());
      done(results.shift() ?? true);
    }
    fetchAhead(): void {}
  }
  const entered = vi.fn();
  usePage({ loadLib: Loader, main_subpackages: ['game'], zxgame: { g_OnMainJSLoaded: entered } });
  useMiniGameHost({ wx: new TestMiniGame() });
  InitGameCfg({ platform: 1 });
  const waiting = vi.fn();
  gGameLogic.AwaitLoadExtCode(waiting);
  gGameLogic.AwaitLoadExtCode(waiting);
  gGameLogic.LoadExtCode();
  testHost.frame();
  expect([steps.length, alerts.mock.calls[0][0], entered.mock.calls.length]).toEqual([2, '分包加载失败,请检查网络,点击重新下载!', 0]);
  alerts.mock.calls[0][1](true);
  testHost.frame();
  expect([steps, entered.mock.calls.length, waiting.mock.calls.length]).toEqual([['game', 'game', 'game'], 1, 1]);
});

test('when the first manifest is missing, the page offers a new start, and the client goes on asking', async () => {
  const loadingFailed = vi.fn();
  usePage({ loadingFailed });
  InitGameCfg({ loaderCFG: 'loader.json' });
  resources.loader.maxRetryTimes = 0;
  gGameLogic.LoadLoaderCFG();
  expect(loadingFailed).not.toHaveBeenCalled();
  testHost.requests[0].answer('', 404);
  await vi.waitFor(() => expect(testHost.requests).toHaveLength(1));
  expect([loadingFailed.mock.calls.length, alerts.mock.calls]).toEqual([1, []]);
});

test.each([
  [['a', 'b'], '1: a\n2: b'],
  [['', 'b'], 'b'],
  ['a', 'a'],
  ['', undefined],
] as const)('the message %j', (message, shown) => {
  gGameLogic.Error(message);
  expect(alerts.mock.calls[0]?.[0]).toBe(shown);
});

test('slow answers are reported on the platform that is measured', () => {
  const run = (platform: number) => {
    InitGameCfg({ platform, deploy: { testAccountHost: 'http://as' } });
    const timer = gGameLogic.TIMEOUT_Record('tag', 500);
    gGameLogic.TIMEPROFILE_Begin('tag');
    testHost.advance(1000);
    gGameLogic.TIMEOUT_Clear(timer);
    gGameLogic.TIMEPROFILE_End('tag');
    return testHost.requests.splice(0).map((request) => new URL(request.url).searchParams.get('tag'));
  };
  expect(run(0)).toEqual([]);
  expect(run(1)).toEqual(['tag', 'tag_cb_lagered1000']);
});

test('those who ask for the version list while it is being fetched share the answer', async () => {
  InitGameCfg({ vcs: 'http://cdn/vcs.json' });
  const answered = vi.fn();
  gGameLogic.LoadVCS(answered);
  gGameLogic.LoadVCS(answered);
  gGameLogic.LoadVCS();
  expect(testHost.requests).toHaveLength(1);
  testHost.requests[0].answer('{"files":[]}');
  await vi.waitFor(() => expect(answered).toHaveBeenCalledTimes(1));
  expect(testHost.store.get('zxvcs')).toBe(gGameCfg.vcs);
});

test('the first screen counts the steps that succeeded', () => {
  const screen = LoadingUI.Ins;
  screen.Load();
  const bar = () => (screen.parts.prg1 as { value: number }).value;
  screen.LoadResEnd(0, true);
  screen.LoadResEnd(1, false);
  screen.LoadResEnd(2, true);
  expect(Math.round(bar())).toBe(67);
  screen.LoadResEnd(1, true);
  expect(bar()).toBe(100);
});

test('the first screen is not drawn behind the one of the page, but it is there when a message ends the start', () => {
  const removeLoading = vi.fn();
  usePage({ removeLoading });
  LoadingUI.Ins.Load();
  expect([LoadingUI.Ins.visible, removeLoading.mock.calls.length]).toEqual([false, 0]);
  gGameLogic.Error('a');
  expect([LoadingUI.Ins.visible, removeLoading.mock.calls.length]).toEqual([true, 1]);
});

test('the tables are loaded and read once, while the player is still choosing a server', async () => {
  const read = vi.spyOn(gGameAdp.GetLoginAdp(), 'ReadTables');
  InitGameCfg({ secLoaderCFG: 'game.json' });
  const asked = () => testHost.requests.map(({ url }) => url);
  gGameLogic.LoadAhead();
  gGameLogic.LoadAhead();
  expect(asked()).toEqual(['game.json']);
  testHost.requests[0].answer('{"items":[{"name":"tables","url":"tables.json"}],"groups":{"cfgjson":["tables"]}}');
  await vi.waitFor(() => expect(asked()).toEqual(['resource/tables.json']));
  gGameLogic.LoadAhead();
  expect([asked().length, read.mock.calls.length]).toEqual([1, 0]);
  testHost.requests[0].answer('{}');
  await vi.waitFor(() => expect(read).toHaveBeenCalledTimes(1));
});
