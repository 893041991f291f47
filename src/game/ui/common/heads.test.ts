/*
 * Fills one player head with different `HeadParam`s and reads the parts of its skin by name. The
 * setup gives each test a fresh control, a table with a single face and the attributes of the
 * player himself. Within a test the same control is often filled again, as a list row would be, so
 * that leftovers of the previous player would show up.
 */
import '#game/ui/formation/fields/WndForm3v3';
import '#core/controls/elements';
import { beforeEach, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_decorate } from '#game/data/tables/s_decorate';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndPlayerInfo } from '#game/ui/hub/playerCard/WndPlayerInfo';
import { UrlHeadMgr } from '#game/ui/social/chat/UrlHeadMgr';
import { tapObject } from '#platform/input/TouchInput';
import { Component } from '#platform/ui/Component';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { readSkins } from '#world/content/skins/skins';
import { HeadParam, tmpHeadParam } from './HeadParam';
import { head } from './head';

const ME = 1_000_001;
const ROBOT = 1001;
const BOB = 1_000_002;
const EVE = 1_000_003;

let player: TestPlayer;
let control: Component;

beforeEach(() => {
  const stage = startScene();
  useTestSkins(readSkins('items'));
  player = new TestPlayer();
  // Only 61001 has a picture in this table. That is why it gives `fox_png`, while 100110 in the
  // cases below gives a card picture built from its number.
  fillTable(s_decorate.Ins, [{ sk_id: 61001, sk_decorate_img: 'fox_png' }]);
  // `SetMyHead` is later expected to show this level 30 and this face. Attributes that are not
  // listed count as 0.
  const own: Record<number, number> = { [Attr.roleId]: ME, [Attr.teamLevel]: 30, [Attr.lookFace]: 61001 };
  vi.spyOn(ZXComAttrMgr.Ins, 'Query').mockImplementation(((attribute: number) => own[attribute] ?? 0) as never);
  control = stage.addChild(Object.assign(new Component(), { skinName: 'resource/playerheadSkin.exml' }));
});

/**
 * The cast lets one helper serve pictures and texts alike; a part is really just one of the two.
 */
const part = (name: string) => control.parts[name] as Image & Label;

it.each<[HeadParam, face: string, lev: string | false, badge: string | false]>([
  [new HeadParam().SetCardType(61001).SetLev(12).SetSvip(0), 'fox_png', '12', 'ywbg358_1_png 0'],
  [new HeadParam().SetCardType(100110).SetSvip(6), 'card_100110_png', false, 'ywbg358_2_png 6'],
  [new HeadParam().SetSvip(11).SetAvatarUrl('https://a/b.png').SetPlayerID(BOB), 'https://a/b.png', false, 'ywbg358_3_png 11'],
  [
    new HeadParam().SetRankInfo({ idRole: BOB, lookface: 61001, lev: 3, vipLev: -1, headFrame: 0, qua: 2, avatarUrl: '' }),
    'fox_png',
    '3',
    false,
  ],
])('a head shows face, level and badge: %#', (param, face, lev, badge) => {
  const asked = vi.spyOn(UrlHeadMgr.Ins, 'ReqUrlHead');
  head.SetHead(control, param);
  // A hidden part yields false, so its old text or picture does not matter. SVIP 0, 6 and 11 give
  // badges 1, 2 and 3.
  const shown = [part('g_lev').visible && part('lev').text, part('g_svip').visible && `${part('img_svip').source} ${part('svip').text}`];
  expect([part('img_head').source, ...shown]).toEqual([face, lev, badge]);
  // A head asks for an avatar only if it has a player and no address yet. The third case brings
  // its own, so no request is expected although it names BOB.
  expect(asked.mock.calls.length).toBe(Number(!param.avatarUrl && param.playerID > 0));
});

it('an avatar that comes late is only shown to whom it belongs, and only from the web', () => {
  // The requests are kept and answered by hand: `answers[0]` belongs to BOB and `answers[1]` to
  // EVE, who has the control by then.
  const answers: ((url: string) => void)[] = [];
  vi.spyOn(UrlHeadMgr.Ins, 'ReqUrlHead').mockImplementation((_id, done) => void answers.push(done));
  for (const id of [BOB, EVE]) head.SetHead(control, tmpHeadParam.get().SetPlayerID(id).SetCardType(61001));
  // BOB's answer comes after the control has passed to EVE, so her face must stay.
  answers[0]('https://a/bob.png');
  expect(part('img_head').source).toBe('fox_png');
  answers[1]('file:///eve.png');
  expect(part('img_head').source).toBe('fox_png');
  // The refused `file:` address has not used up the request: the same callback still accepts one
  // from the web.
  answers[1]('https://a/eve.png');
  expect(part('img_head').source).toBe('https://a/eve.png');
});

it('a tap tells of other players', () => {
  const opened = vi.spyOn(WndPlayerInfo.Ins, 'Open');
  for (const id of [ROBOT, ME, BOB]) {
    head.SetHead(control, tmpHeadParam.get().SetPlayerID(id).SetForm(3));
    tapObject(control);
  }
  // One tap opens the window, with the form that was set, and one gives a tip. Filling the control
  // again must replace the earlier tap handler, or the later taps would add more tips.
  expect([opened.mock.calls, player.tips]).toEqual([[[BOB, 3]], ['#310000117']]);
  head.SetMyHead(control);
  tapObject(control);
  // The count stays at 1 from the loop above, so a tap on the player's own head adds no tip.
  expect([part('img_head').source, part('lev').text, player.tips.length]).toEqual(['fox_png', '30', 1]);
});

it('the moving frame takes the place of the others, and goes again', () => {
  // Each pair tells whether the still frame is visible and how many effects lie on the head. The
  // second pass reuses the control, so it also proves that the moving frame is taken away.
  const frames = [60128, 0].map((frame) => {
    head.SetHead(control, tmpHeadParam.get().SetDecorate(frame));
    return [part('img_decorate').visible, (control.parts.effect as UIComponent).numChildren];
  });
  expect([frames, part('img_decorate').source]).toEqual([
    [
      [false, 1],
      [true, 0],
    ],
    'HeadFrame_0_png',
  ]);
});
