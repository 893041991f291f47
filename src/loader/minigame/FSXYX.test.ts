import { beforeEach, describe, expect, test } from 'vitest';
import { gGameCfg, InitGameCfg } from '#core/host/GameCfg';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { settle } from '#platform/resource/testing/serveFiles';
import { FSDIR } from './FSBase';
import { FSXYX } from './FSXYX';
import { TestMiniGame } from './testing/TestMiniGame';

let host: TestMiniGame;
let fs: FSXYX;

async function use(record: object = {}, system = { SDKVersion: '2.10.0' }): Promise<void> {
  host = new TestMiniGame(system);
  useMiniGameHost({ wx: host });
  InitGameCfg({ platform: 1, resurl: 'https://cdn/wx/rc_12/', vcs: 'v2', loaderCFG: 'l2', ...record });
  fs = new FSXYX();
  await fs.Init();
}

beforeEach(async () => {
  setLogSink(() => {});
  await use();
});

test('paths stay in their folder', () => {
  const paths: [string, FSDIR][] = [
    ['https://cdn/x/resource/a.png', FSDIR.loader],
    ['usr://data/res/zxloader/b', FSDIR.loader],
    ['c', FSDIR.version],
    ['https://cdn/resource/../../../etc/d', FSDIR.root],
    ['https://other/e.png', FSDIR.root],
    ['as it is/../f', FSDIR.none],
  ];
  expect(paths.map(([path, dir]) => fs.Path(path, dir))).toEqual([
    'usr://data/res/zxloader/resource/a.png',
    'usr://data/res/zxloader/b',
    'usr://data/res/c',
    'usr://data/res/resource/etc/d',
    'usr://data/res/ext/other/e.png',
    'as it is/../f',
  ]);
});

test.each(['2.10.0', '2.2.0'])('folders are made and removed with SDK %s, which may do only one at a time', async (SDKVersion) => {
  await use({}, { SDKVersion });
  expect(await fs.MKdir('a/b/c', FSDIR.root)).toBe(true);
  expect(await fs.Write('a/b/c/file', FSDIR.root, 'x')).toBe(true);
  expect(await fs.Read('a/b/c/file', FSDIR.root, 0)).toBe('x');
  expect(await fs.RmDir('a', FSDIR.root)).toBe(true);
  expect([host.list, await fs.Exsit('a/b/c/file', FSDIR.root), host.folders.has('usr://data/res/a')]).toEqual([[], false, false]);
  expect(await fs.UnLink('a/b/c/file', FSDIR.root)).toBe(true);
});

describe('renewals', () => {
  test('a new resource version empties the folder of the old one', async () => {
    testHost.store.set('zxoldrcn', 'rc_11/');
    host.put('res/rc_11/resource/old.png', 'x');
    host.put('res/zxloader/mine', 'x');
    await fs.MKRCDIR();
    expect([host.list, fs.RC_N, testHost.store.get('zxoldrcn'), testHost.store.get('zxvcs')]).toEqual([
      ['res/zxloader/mine'],
      'rc_12',
      'rc_12/',
      'v2',
    ]);
  });

  test('the version list drops what it does not name; without one the next start asks again', async () => {
    await fs.MKRCDIR();
    testHost.store.set('zxvcs', 'v1');
    host.put('res/rc_12/resource/a.png', 'x');
    host.put('res/rc_12/resource/deep/b.png', 'x');
    await fs.FlashVCS(null);
    expect([host.list.length, testHost.store.get('zxvcs')]).toEqual([2, 'v1']);
    await fs.FlashVCS({ files: ['b.png'] });
    expect([host.list, testHost.store.get('zxvcs')]).toEqual([['res/rc_12/resource/deep/b.png'], 'v2']);
  });

  test('another first manifest empties the loader folder, the same one does not', async () => {
    host.put('res/zxloader/a', 'x');
    await fs.FlashZXLoader();
    expect(host.list).toHaveLength(1);
    gGameCfg.loaderCFG = 'l3';
    await fs.FlashZXLoader();
    expect([host.list, testHost.store.get('zxloader')]).toEqual([[], 'l3']);
  });

  test('misplaced files go; those who ask meanwhile share the work', async () => {
    for (const file of ['res/resource/a', 'res/zxloader/resource/resource_game.json', 'res/zxloader/resource/resource_loader.json'])
      host.put(file, 'x');
    await Promise.all([fs.RMErroDir(), fs.RMErroDir()]);
    await settle();
    expect(host.list).toEqual(['res/zxloader/resource/resource_loader.json']);
  });
});

describe("the host's storage limit", () => {
  beforeEach(async () => {
    await fs.MKRCDIR();
    await settle();
    host.put('res/rc_12/resource/assets/Sound/big.mp3', 'x'.repeat(80));
    host.put('res/rc_12/t.zip', 'zip');
    host.archives.set('usr://data/res/rc_12/t.zip', { t: 'y'.repeat(40) });
    host.limit = 100;
  });

  const unzip = () => fs.Unzip('t.zip', FSDIR.version, '', FSDIR.version);

  test('makes room and tries again, each time that it is reached', async () => {
    for (const sound of ['big', 'new']) {
      host.limit = Number.POSITIVE_INFINITY;
      host.put(`res/rc_12/resource/assets/Sound/${sound}.mp3`, 'x'.repeat(80));
      host.limit = 100;
      expect(await unzip()).toBe(true);
      expect(host.list).toEqual(['res/rc_12/t', 'res/rc_12/t.zip']);
    }
  });

  test('gives up when there is no room to make', async () => {
    host.limit = 20;
    expect(await unzip()).toBe(false);
  });
});
