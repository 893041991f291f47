/*
 * Feeds server records to the talent manager and checks what follows from them: who wears what,
 * what counts as lying in the bag, which events are raised, and when an arriving talent opens the
 * group of a vow's reward. Events are collected by `hearing`, which has to start before the record
 * that raises them.
 */
import { expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/Msgh5new';
import * as vowWire from '#wire/MsgT7VQ2';
import { VowOperation } from './UserTalentVowInfo';
import { ZxTalentMgr } from './ZxTalentMgr';

const [FURY, ARDEN, ISOLDE] = [40113, 7, 8];
/**
 * `idOwner && 1` puts a worn talent into slot 1 and gives one in the bag position 0, matching the
 * slot that `wornBy` reads.
 */
const talent = (idTalent: number, idOwner = 0) => ({ idTalent, nType: FURY, idOwner, nEquipPos: idOwner && 1, u8Quality: 3 });
const wornBy = (...heroes: number[]) => heroes.map((idCard) => ZxTalentMgr.Ins.GetTalentInfo(idCard, 1)?.idTalent);

it('tells of a list once, and counts only what lies in the bag', () => {
  const told = hearing(Evt.talentsChanged);
  receive(wire.parseUserTalentInfoList, [talent(1), talent(2), talent(3, ARDEN)]);
  // Talent 3 has an owner and so is not counted. Talents 1 and 2 both fit, but a count of 1
  // returns just the one stored first.
  expect([told.length, ZxTalentMgr.Ins.GetNum(FURY), ZxTalentMgr.Ins.GetFreeTalentID(FURY, 1, 3)]).toEqual([1, 2, [1]]);
});

it.each([
  ['into the bag', 0, [undefined, undefined]],
  ['straight to another hero', ISOLDE, [undefined, 1]],
])('a talent that goes %s leaves its slot', (_, idOwner, worn) => {
  receive(wire.parseUserTalentInfo, talent(1, ARDEN));
  const left = hearing(Evt.talentLeftCard);
  receive(wire.parseUserTalentInfo, talent(1, idOwner));
  expect([wornBy(ARDEN, ISOLDE), left]).toEqual([worn, [ARDEN]]);
});

it('keeps the successor in the slot when it is reported before the talent that it replaces', () => {
  // The last record takes talent 1 from the hero when slot 1 already holds talent 2. `vacate`
  // empties a slot only if it still holds the id of the leaving talent, so 2 stays.
  for (const record of [talent(1, ARDEN), talent(2, ARDEN), talent(1)]) receive(wire.parseUserTalentInfo, record);
  expect(wornBy(ARDEN)).toEqual([2]);
});

it("gathers the talents of a vow's reward until the answer", () => {
  // The manager remembers the operation only if the request was sent, and without it the talent
  // below would open no group.
  TestLink.open();
  ZxTalentMgr.Ins.MsgUserOperateVow(FURY, VowOperation.receive);
  receive(wire.parseUserTalentInfo, talent(1));
  expect(AMDynInfoMgr.Ins.GetLock()).toBe(GainGroup.talentVow);
  const answers = hearing(Evt.talentVowAnswered);
  receive(vowWire.parseUserOperateVowRet, { operation: VowOperation.receive, result: 0 });
  expect(answers).toEqual([[VowOperation.receive, 0]]);
});

// The manager's cached operation survives a relogin by itself, so it is the freed guard that
// resets it through `onFree`. A lost link alone leaves it at `receive`, because the reward may
// still come; only the echo after it ends the wait.
it.each<[string, isReward: boolean, () => void]>([
  ['a relogin', false, () => Observer.dispatchEvent(Evt.relogin)],
  ['a lost link', true, () => Observer.dispatchEvent(Evt.linkLost)],
  [
    'a lost link that has swallowed the request',
    false,
    () => {
      Observer.dispatchEvent(Evt.linkLost);
      RequestGuard.OnEcho(1);
    },
  ],
])('a talent that arrives after %s is the reward of a vow: %s', (_, isReward, happen) => {
  TestLink.open();
  ZxTalentMgr.Ins.MsgUserOperateVow(FURY, VowOperation.receive);
  happen();
  receive(wire.parseUserTalentInfo, talent(1));
  expect(AMDynInfoMgr.Ins.IsLockGroup()).toBe(isReward);
});
