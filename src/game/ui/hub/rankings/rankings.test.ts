import { expect, it } from 'vitest';
import { strGet } from '#core/base/strings';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_toptenz_like_reward } from '#game/data/tables/s_toptenz_like_reward';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import * as ranks from '#wire/MsgCard2';
import { parseToptenzLikedUpdata, parseUserLikeAdd } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { readSkins } from '#world/content/skins/skins';
import { GUILDS, lineOf, lookOf } from './rankLooks';
import { WndToptenzAll } from './WndToptenzAll';
import { WndToptenzHurt } from './WndToptenzHurt';

const ME = 1000001;
const BOB = 1000002;
const EVE = 1000003;

it('reads values by their rankings', () => {
  const entry = Object.assign(new ToptenzUserInfo(), { val: 9_300_012 });
  expect(lineOf(Ranking.elementTower2, entry).lev).toBe(`${strGet(21999987)}13`);
  expect(lookOf(Ranking.arena).own?.(0)).toEqual(['Point', 1000]);
  expect(lookOf(101004).own?.(0)).toBeUndefined();
});

it('asks for 32 places of a tournament, and for the ranking before on its tab', () => {
  const link = TestLink.open();
  const asked = () => link.taken().flatMap(([name, request]) => (name === 'MsgCard2.CreateToptenzQuery' ? [request] : []));
  const wnd = openTestWindow(WndToptenzHurt, readSkins('controls', 'items', 'pvp/rankings', 'hub/rankings'));
  wnd.Open(0, Ranking.masterServer);
  wnd.UpdateTopData();
  wnd.Open(0, 107, 0, 108);
  wnd.TouchCtrl('btnTab2');
  expect(asked()).toEqual([
    { topType: Ranking.masterServer, first: 0, last: 31 },
    { topType: 108, first: 0, last: 19 },
  ]);
});

it('leaves the list of guilds for another tab', () => {
  const wnd = openTestWindow(WndToptenzAll, readSkins('controls', 'items', 'pvp/rankings', 'hub/rankings'));
  wnd.OpenFor(GUILDS);
  testHost.frame();
  expect(wnd.ui.g_camp.visible).toBe(false);
  wnd.TouchCtrl('btnTab1');
  expect([wnd.ui.g_camp.visible, wnd.CheckSelButton(GUILDS)]).toEqual([true, false]);
});

it('likes another player once, and nobody beyond the limit of the day', () => {
  const topType = Ranking.leagueBoss;
  const [link, player] = [TestLink.open(), new TestPlayer()];
  ZXComAttrMgr.Ins.QueryDataSet(0).set(Attr.roleId, ME);
  fillTable(s_toptenz_like_reward.Ins, [{ sk_id: topType, sk_max_count: 1 } as never], 'sk_id' as never);
  const wnd = openTestWindow(WndToptenzHurt, readSkins('controls', 'items', 'pvp/rankings', 'hub/rankings'));
  wnd.Open(0, topType);
  receive(ranks.parseToptenzInfoStart, { topType, amount: 3 });
  for (const [pos, idRole] of [ME, BOB, EVE].entries()) receive(ranks.parseToptenzInfoUser, { topType, pos, idRole });
  receive(ranks.parseToptenzInfoEnd, {});
  testHost.frame();
  link.taken();

  for (const row of [0, 1]) wnd.TouchCtrl('list', row, 'btnLike');
  expect(link.taken()).toEqual([['MsgVD.CreateUserToptenzLikeReq', { idUser: BOB, topType }]]);
  receive(parseUserLikeAdd, { topType, idUser: [BOB], likesGiven: 1, likesADay: ZX_GLOBAL.TOPTENZ_LIKE_TIME });
  receive(parseToptenzLikedUpdata, { topType, idUser: BOB, likes: 4 });
  testHost.frame();
  expect(wnd.GetTouchCtrl('list', 1, 'btnLike')).toMatchObject({ label: '4', enabled: false });
  link.taken();
  wnd.TouchCtrl('list', 2, 'btnLike');
  expect([link.taken(), player.tips]).toEqual([[], ['#30000021', '#30000020']]);
});
