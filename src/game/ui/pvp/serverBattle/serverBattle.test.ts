import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { registeredFightMode } from '#game/ui/formation/lineUp/modes';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { noticeOf } from './home/notices';
import { WndServerBattlePos } from './map/WndServerBattlePos';
import { homeOf, mayAttack } from './positions';
import { ServerBattleMgr } from './ServerBattleMgr';
import { extraSkillsOf } from './skills';
import { Step, stepInRound } from './steps';
import { WndServerBattleResurrection } from './team/WndServerBattleResurrection';

const inALine = (pos: number) => [pos - 1, pos + 1];

it.each([
  ['the home, whoever holds it', 1, [], true],
  ['nothing else without the home', 3, [2], false],
  ['the end of the chain', 4, [1, 2, 3], true],
  ['nothing beside a position that is cut off', 5, [1, 2, 4], false],
])('a server may attack %s', (_, target, own, isAllowed) => {
  expect(mayAttack(target, 1, own, inALine)).toBe(isAllowed);
});

it('takes the later step at each mark of a round', () => {
  const round = { round: 1, setcard: 10, guess: 20, battle: 30, end: 40 };
  expect([9, 10, 20, 30, 40].map((now) => stepInRound(round, now))).toEqual([3, 4, 5, 6, 7]);
});

it('numbers the notices by step and round, and announces the first round on Sundays only', () => {
  const ofRound2 = [Step.matching, Step.announced, Step.settingCards, Step.guessing, Step.battle, Step.over].map((step) =>
    noticeOf(step, 2, 7),
  );
  expect([ofRound2, noticeOf(Step.announced, 1, 7), noticeOf(Step.announced, 1, 3)]).toEqual([[0, 0, 4, 7, 10, 0], 2, 0]);
});

it('grants an extra skill once for each skill that was collected often enough', () => {
  const rowOf = (skill: number) => (skill ? { sk_skill_num: 2, sk_extra_skill: 100 + skill } : undefined);
  expect(extraSkillsOf([9, 3, 9, 5, 3, 9, 0, 0], rowOf)).toEqual([103, 109]);
});

it('keeps the cards and the groups that a message leaves out', () => {
  const model = ServerBattleMgr.Ins;
  receive(wire.parseUserSelfInfo, { nSvrID: 1, cards: [{ idCard: 7, star: 5 }] });
  receive(wire.parseUserSelfInfo, { nSvrID: 1, cards: [] });
  expect(model.GetSelfInfo().allCard.get(7)?.u32Star).toBe(5);
  receive(wire.parseUserSelfInfo, { nSvrID: 1, cards: [{ idCard: 8 }] });
  receive(wire.parseGroupInfoList, [{ idGroup: 5, nRound: 1 }]);
  receive(wire.parseGroupInfoList, [{ idGroup: 2, nRound: 1 }]);
  expect([[...model.GetSelfInfo().allCard.keys()], model.GetSchedule().get(1)]).toEqual([[8], [2, 5]]);
});

it('revives a hero for exactly enough feathers, and asks for diamonds only if one is missing', () => {
  const link = TestLink.open();
  const player = new TestPlayer();
  const step = vi.spyOn(ServerBattleMgr.Ins, 'GetStep').mockReturnValue(Step.battle);
  const wnd = openTestWindow(WndServerBattleResurrection);
  const revive = (nRelivePoint: number) => {
    receive(wire.parseUserSelfInfo, { nSvrID: 1, nRelivePoint, cards: [{ idCard: 7, star: 5 }] });
    for (const card of ServerBattleMgr.Ins.GetSelfInfo().allCard.values()) wnd.OnBtnRelive(card);
    return link.taken();
  };
  const price = ZX_GLOBAL.RECOVER_HERO_ITEM_COST(5);
  expect([revive(price), player.asked]).toEqual([[['MsgCommon.ServerBattleReliveCardReq', { idCard: 7 }]], undefined]);
  receive(wire.parseUserSelfInfo, { nSvrID: 1 });
  expect([revive(price - 1), player.asked]).toEqual([[], `#420000569 0 ${price}`]);
  step.mockReturnValue(Step.over);
  expect([revive(price), player.tips]).toEqual([[], ['#320000633']]);
});

it('keeps the holder of a fight for its result, also when the link is lost before that is shown', () => {
  TestLink.open();
  new TestPlayer();
  vi.spyOn(ServerBattleMgr.Ins, 'GetStep').mockReturnValue(Step.battle);
  vi.spyOn(WndServerBattlePos.Ins, 'GetTargetInfo').mockReturnValue({ idGroup: 1, nPos: homeOf(false), idTarget: 7 });
  for (const id of [7, 8]) {
    const fight = registeredFightMode(MapType.serverBattle)?.battle?.(id);
    if (fight) BtlTypeMgr.Ins.ReqBtl(fight);
  }
  BtlTypeMgr.Ins.OnConnectClose();
  expect(ServerBattleMgr.Ins.mDoBattleIDTatget).toBe(7);
});
