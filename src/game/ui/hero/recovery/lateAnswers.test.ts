import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { tapObject } from '#platform/input/TouchInput';
import { parseCardInfoList } from '#wire/MsgCard2';
import { OnRctUpdate, OnRecCardRet, OnUPSTARRet, parseUserTalentInfo } from '#wire/Msgh5new';
import { WndAutoComposeGet } from '../fusion/WndAutoComposeGet';
import { WndTalentUpLev } from '../talents/WndTalentUpLev';
import { chosenHero, RecoveryMode } from './recoveryRules';
import { WndRecGet } from './WndRecGet';

let link: TestLink;
let player: TestPlayer;
let heroes: CardInfo[];

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  receive(
    parseCardInfoList,
    [1, 2, 3, 4].map((idCard) => ({ idCard, idCardType: 101001, u8Lev: 1, u32Star: 3 })),
  );
  heroes = [1, 2, 3, 4].flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? []);
});

it('the question about a hero stays when an earlier one has been given back', () => {
  const ask = (hero: CardInfo) => {
    WndRecGet.Ins.Open(RecoveryMode.decompose, [chosenHero(hero)]);
    return openTestWindow(WndRecGet);
  };
  tapObject(ask(heroes[0]).ui.btnYes);
  WndRecGet.Ins.SimpleClose();
  const wnd = ask(heroes[1]);
  receive(OnRecCardRet, { ok: 1 });
  expect(wnd.mIsShow).toBe(true);
  tapObject(wnd.ui.btnYes);
  receive(OnRecCardRet, { ok: 1 });
  expect([wnd.mIsShow, link.taken().length]).toEqual([false, 2]);
});

it('automatic star-ups wait for their own answers', () => {
  const rewards = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  WndAutoComposeGet.Ins.Open([heroes.slice(0, 3), heroes.slice(1, 4)]);
  const { ui } = openTestWindow(WndAutoComposeGet);
  receive(OnUPSTARRet, { ok: 1 });
  tapObject(ui.btnYes);
  receive(OnUPSTARRet, { ok: 1 });
  expect([link.taken().length, rewards.mock.calls.length]).toEqual([2, 0]);
  receive(OnUPSTARRet, { ok: 1 });
  expect(rewards).toHaveBeenCalledTimes(1);
});

it('a talent that is looked at is not praised for the level of another', () => {
  fillTable(
    s_card_talent_lev.Ins,
    [0, 1, 2].map((sk_lev) => ({ sk_quality: 3, sk_star: 0, sk_lev, sk_need_exp: 100 })),
    'sk_quality',
    'sk_star',
    'sk_lev',
  );
  receive(parseUserTalentInfo, { idTalent: 1, nType: 40113, u8Quality: 3, u16Lev: 1 });
  WndTalentUpLev.Ins.Open(1);
  const wnd = openTestWindow(WndTalentUpLev);
  receive(OnRctUpdate, { ok: 1 });
  expect([player.tips, wnd.IsPlay]).toEqual([[], false]);
});
