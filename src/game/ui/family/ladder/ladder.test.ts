/*
 * Checks that opening the ready window for another rival during a duel does not replace the rival
 * already kept.
 */
import { expect, it } from 'vitest';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlPKReqParam } from '#game/battle/flow/params';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { Ranking } from '#wire/Ranking';
import { WndFamilyKingReady } from './WndFamilyKingReady';

it('keeps the rival of a duel for its result', () => {
  TestLink.open();
  const player = new TestPlayer();
  const { Ins: ready } = WndFamilyKingReady;
  const open = (idRole: number) => ready.Open(0, Object.assign(new ToptenzUserInfo(), { idRole, pos: 5 }));
  open(7);
  // The target, rung and ranking equal those that the window derives from rival 7, so it can
  // recognise this battle as its own.
  BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlPKReqParam(), { idTarget: 7, pos: 5, type: Ranking.familyKing }));
  // Open turns back to the running fight before it stores rival 8.
  open(8);
  expect([ready.GetTargetInfo()?.idRole, player.tips]).toEqual([7, ['#550020915']]);
});
