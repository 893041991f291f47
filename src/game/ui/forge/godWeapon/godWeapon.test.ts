/*
 * Checks refused and accepted requests and the sum of an artifact's attributes by feeding messages
 * in through `receive`, as if the server had sent them. The first two tests compare the tips shown
 * to the player, and the last one reads its result back through the manager.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_godequip_attr } from '#game/data/tables/s_godequip_attr';
import { s_godequip_lev } from '#game/data/tables/s_godequip_lev';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { UIEffect } from '#game/ui/common/UIEffect';
import * as wire from '#wire/MsgCommon';
import { parseUserGodWeaponHeartInfo } from '#wire/MsgRoleAttr';
import { WndGodWeaponHeartComposeMain } from '../hearts/WndGodWeaponHeartComposeMain';
import { ZxGodWeaponHeartMgr } from '../hearts/ZxGodWeaponHeartMgr';
import { WndGodWeaponPick } from './WndGodWeaponPick';
import { ZXArtifactMgr } from './ZXArtifactMgr';

const [WEAPON, OTHER, HERO] = [1, 2, 77];

const weapon = (nType: number, idWearCard: number) => ({
  nType,
  nStar: 7,
  idWearCard,
  WearGemArr: [0, 0, 0, 0, 0, 0],
  idGodWeaponHeart: 0,
});

// Taking off asks first, hence `pressYes`; the second weapon has no wearer and is requested at
// once. The two tips are the refusal and the message for a weapon given, with none for one taken
// off.
it('tells of a refused take-off, and does not announce the next weapon as taken off', () => {
  TestLink.open();
  const player = new TestPlayer();
  receive(wire.parseUserGodWeaponList, [weapon(WEAPON, HERO), weapon(OTHER, 0)]);
  const pick = openTestWindow(WndGodWeaponPick);
  pick.Open(HERO);
  pick.OnBtnWear(WEAPON);
  player.pressYes();
  receive(wire.parseUserGodWeaponList, []);
  pick.OnBtnWear(OTHER);
  receive(wire.parseUserGodWeaponList, [weapon(OTHER, HERO)]);
  expect(player.tips).toEqual(['#20010429', '#440000190']);
});

it('tells why hearts were not composed, keeps the material, and plays no success', () => {
  const player = new TestPlayer();
  for (const idCard of [5, 6]) receive(parseUserGodWeaponHeartInfo, { idCard, nType: 801 });
  const composing = openTestWindow(WndGodWeaponHeartComposeMain);
  composing.OnOpen(5);
  composing.OnInitAddItem(ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(6));
  // The spy records the calls and keeps the real effect from running. It is restored at the end so
  // that later tests get the real method back.
  const effects = vi.spyOn(UIEffect, 'AddEffectFront').mockReturnValue(undefined);
  receive(wire.OnUserGodWeaponHeartComposeRet, { ok: 0, idHeart: 0 });
  // Heart 6 is still selected after the refusal, and no effect has been started.
  expect([player.tips, composing.GetSelItemId(), effects.mock.calls]).toEqual([['#20004145'], 6, []]);
  receive(wire.OnUserGodWeaponHeartComposeRet, { ok: 1, idHeart: 5 });
  expect(effects.mock.calls.map(([control]) => control)).toEqual([composing.ui.ani]);
  effects.mockRestore();
});

it('sums the attributes of an artifact over its levels and their experience', () => {
  // Level 3 is needed although the artifact is at level 2: the value of each point of experience
  // is read from the row of the next level.
  const levels = [1, 2, 3].map((sk_lev) => ({ sk_type: 1, sk_lev, sk_hp: 100 * sk_lev, sk_add_hp: sk_lev }));
  fillTable(s_godequip_attr.Ins, levels, 'sk_type', 'sk_lev');
  fillTable(s_godequip_lev.Ins, [{ sk_lev: 2, sk_need_exp: 10 }], 'sk_lev');
  receive(wire.parseArtifactInfo, { nArtifactType: 1, nLev: 2, nRank: 0, nCurExp: 4 });
  // Level 1 gives 100 and its full 10 points at 2 each, level 2 gives 200 and the 4 points
  // gathered at 3 each: 332 in all. Level 0 has no row, which ends the sum.
  expect(ZXArtifactMgr.Ins.GetArtifactInfo(1)?.GetAttrNum(1)).toBe(100 + 10 * 2 + 200 + 4 * 3);
});
