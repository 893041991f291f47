import '#core/controls/elements';
import { beforeEach, expect, it, vi } from 'vitest';
import { g_flyLayer } from '#core/tips/UIFlyWndMgrBase';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { FlyAchieveMgr } from '#game/model/FlyAchieveMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndActMain } from '#game/ui/activity/frame/WndActMain';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { readSkins } from '#world/content/skins/skins';
import { UIFlyWndMgr2 } from './UIFlyWndMgr2';
import type { WndExchangeGet } from './WndExchangeGet';
import type { WndFlyItem } from './WndFlyItem';

let stage: Stage;
const mgr = () => UIFlyWndMgr2.Ins;

beforeEach(() => {
  stage = startScene();
  useTestSkins(readSkins('items'));
  new TestPlayer();
  fillTable(s_item_type.Ins, [{ sk_id: 101, sk_name: 'Gold', sk_quantity: 3 }]);
  fillTable(s_sgmap.Ins, [{ sk_id: 5, sk_chapter: 2, sk_nickname: 'The Mill' }]);
});

const wait = (ms: number) => {
  for (let passed = 0; passed < ms; passed += 50) testHost.advance(50);
};

it('each gain has a notice of its own, and they stack up and fade', () => {
  mgr().openItemWindow(101, 20);
  wait(300);
  mgr().openItemWindow(101, 20);
  wait(300);
  const notices = g_flyLayer.flyWnds as unknown as WndFlyItem[];
  expect(notices.map(({ ui }) => [ui.ItemName.text, ui.ItemNum.text])).toEqual([
    ['Gold', 'x20'],
    ['Gold', 'x20'],
  ]);
  expect(notices[1].y).toBe(stage.stageHeight / 2 - 5);
  expect(notices[1].y - notices[0].y).toBeCloseTo(notices[1].height + 5);
  wait(2000);
  expect(g_flyLayer.flyWnds).toEqual([]);
});

it('lines of two gains do not lie on each other, however long the frames are', () => {
  for (const lines of [6, 1]) {
    for (let i = 0; i < lines; i++) mgr().openItemWindow(lines + i, 1);
    for (let i = 0; i < 4; i++) g_flyLayer.OnUpdate(90);
  }
  const { flyWnds } = g_flyLayer;
  const gaps = flyWnds.slice(1).map(({ y, height }, i) => Math.round(y - flyWnds[i].y - height));
  expect(gaps).toEqual([5, 5, 5, 5, 5, 5]);
});

it('an exchange waits for its turn, and rises from the lower edge', () => {
  mgr().openItemWindow(101, 1);
  mgr().openExchangeGet(101);
  const notice = g_flyLayer.flyWnds[1] as unknown as WndExchangeGet;
  wait(1000);
  expect([notice.alpha, notice.y + notice.height / 2 >= stage.stageHeight]).toEqual([0, true]);
  wait(1100);
  expect([notice.alpha, notice.y]).toEqual([1, stage.stageHeight / 2 - notice.height]);
  wait(2500);
  expect(g_flyLayer.flyWnds).toEqual([]);
});

it('a reached goal stays at the top until its time is over or it is tapped, and then leads to all goals', () => {
  const forgotten = vi.spyOn(FlyAchieveMgr.Ins, 'ReleaseWnd');
  const opened = vi.spyOn(WndActMain.Ins, 'OpenForAct');
  const closed = vi.spyOn(UIMgr.Ins, 'CloseAllWindow');
  vi.spyOn(Guide2Manager.Ins, 'IsGuide', 'get').mockReturnValueOnce(true).mockReturnValue(false);
  for (let i = 0; i < 2; i++) {
    const notice = mgr().openAchieveAccomplish({ sk_typeID: 2, desc: 'Win 5 times' } as s_achieve_item);
    wait(600);
    const { title, desc } = notice.ui;
    expect([title.text, desc.text, notice.y]).toEqual(['#10000321', 'Win 5 times', notice.height / 2 + ZX_GLOBAL.FLYACHIEVE_TO_TOP_PIXEL]);
    tapObject(notice.ui.bg);
    wait(ZX_GLOBAL.FLYACHIEVE_FADE_TIME + 150);
    expect([g_flyLayer.flyWnds.length, forgotten.mock.calls.length]).toEqual([0, i + 1]);
  }
  // The first tap came while a guide was running.
  expect([closed.mock.calls.length, opened.mock.calls]).toEqual([1, [[102000001, 1]]]);
});

it.each([
  [27, '#310402027 The Mill', false],
  [28, '#310402028 3 The Mill', false],
  [30, '#310402030 3 The Mill', ['ufbg148_2_png', 'ufbg148_2_png', 'ufbg148_1_png']],
])('help on a map of type %d says where, and how well it went', (u32MapType, title, stars) => {
  vi.spyOn(ZXActivityMapMgr.Ins, 'GetDetail').mockReturnValue({ idMap: 0, todayFightNum: 0, todayResetNum: 0, nStar: 2 });
  const { ui } = mgr().openHelpEnd({ u32MapId: 5, u32MapType, helperBaseInfo: { szName: 'Bob' } });
  expect([ui.title.text, ui.desc.text]).toEqual([title, '#310400024 Bob']);
  expect(ui.g_star.visible && [...ui.star].map(({ source }) => source)).toEqual(stars);
});

it('a notice that has spoken before says nothing of a map that nobody knows', () => {
  const open = (u32MapId: number) => mgr().openHelpEnd({ u32MapId, u32MapType: 27, helperBaseInfo: { szName: 'Bob' } });
  const first = open(5);
  wait(4000);
  const second = open(6);
  expect([second === first, second.ui.title.text, second.ui.desc.text]).toEqual([true, '', '']);
});
