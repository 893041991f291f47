import { expect } from 'vitest';
import { IsGodHeart } from '#game/data/itemKinds';
import type { s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Item } from '#wire/Item';
import { OnUserGodWeaponHeartComposeRet, UserGodWeaponHeartComposeReq } from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { godWeapons } from '../godWeapon/content';
import { giveTwoWeapons, openGodWeapon } from '../godWeapon/testing';
import { FIRST_HEART, HEART_DUST, HEART_QUALITIES } from './content';
import { heartsOf } from './rules';

const start = { level: 45, items: { [FIRST_HEART]: 2, [HEART_DUST]: 5, [Item.gold]: 25_000 }, prepare: giveTwoWeapons };
const COMPOSING = 'WndGodWeaponHeartComposeMain';

road('a heart is composed with one out of another weapon', start, async (player) => {
  const setHeart = async (row: number) => {
    await player.tap('WndGodWeaponMain', 'g_gem7');
    await player.tap('WndGodHeartList', 'list', row);
    await player.tap('WndTipGodHeart', 'btnWash');
  };
  await openGodWeapon(player, 0);
  expect(player.shows('WndGodWeaponMain', 'gflag7')).toBe(true);
  await setHeart(0);
  await player.until(() => !player.shows('WndGodWeaponMain', 'gflag7'));
  await player.tap('WndGodWeaponMain', 'btnChgRight');
  await setHeart(1);
  player.gains();
  await player.tap('WndGodWeaponMain', 'btnTab3');
  await player.picture('the hearts');
  await player.tap('WndGodWeaponMain', 'ComGodWeaponHeartCompose', 'btnRedflag');
  await player.tap(COMPOSING, 'btnIdx');
  expect(player.tips()).toContain('Choose a material first.');
  await player.tap(COMPOSING, 'g_gem2');
  await player.tap('WndGodWeaponHeartSelection', 'list', 0);
  await player.sees('WndComposeConfirm', /Foxfire/);
  await player.tap('WndComposeConfirm', 'Btn_Yes');
  await player.tap('WndGodWeaponHeartSelection', 'btnStar');
  await player.picture('with a material');
  expect(player.text(COMPOSING, 'haveNum0')).toBe('25K');

  // A new opening begins without a material.
  await player.close(COMPOSING);
  await player.tap('WndGodWeaponMain', 'ComGodWeaponHeartCompose', 'btnRedflag');
  expect([player.shows(COMPOSING, 'pick_txt'), player.shows(COMPOSING, 'consume')]).toEqual([true, false]);
  await player.tap(COMPOSING, 'g_gem2');
  await player.tap('WndGodWeaponHeartSelection', 'list', 0);
  await player.tap('WndGodWeaponHeartSelection', 'btnStar');
  await player.tap(COMPOSING, 'g_gem3');
  await player.tap('WndQualityMain', 'btnAttr');
  await player.close('WndAttrList');
  await player.close('WndQualityMain');
  await player.tap(COMPOSING, 'btnIdx');
  await player.close('WndTipItemGetway');
  await player.command(`additem ${HEART_DUST} 20`);
  await player.tap(COMPOSING, 'btnIdx');
  await player.tap('WndGodWeaponHeartComposeSuccess', 'btnWash');

  const inBag = () => ZXComAttrMgr.Ins.GetIInfoList(({ TypeID }) => IsGodHeart(TypeID)).map(({ TypeID, Owner }) => [TypeID, Owner]);
  expect(player.gains()).toEqual({ [HEART_DUST]: -20, [Item.gold]: -5000 });
  expect([inBag(), player.windows.includes(COMPOSING)]).toEqual([[[FIRST_HEART + 1, godWeapons[0].type]], false]);
  await player.tap('WndGodWeaponMain', 'ComGodWeaponHeartCompose', 'btnRedflag');
  await player.tap(COMPOSING, 'g_gem2');
  await player.sees('WndGodWeaponHeartSelection', 'tip_none');
  await player.picture('no other heart');
  await player.relogin();
  expect(inBag()).toEqual([[FIRST_HEART + 1, godWeapons[0].type]]);
});

/** The values of both hearts are the highest of their ranges. */
function perfect(actor: Actor): void {
  giveTwoWeapons(actor);
  const ranges = actor.server.tables.rows<s_god_weapon_heart_attr_item>('s_god_weapon_heart_attr');
  for (const heart of Object.values(heartsOf.of(actor.player)))
    heart.AttrValue = heart.AttrArr.map((attribute) => ranges.find(({ sk_type }) => sk_type === attribute)?.sk_max ?? 0);
}

const best = {
  level: 45,
  items: { [FIRST_HEART + HEART_QUALITIES.length - 1]: 2, [HEART_DUST]: 80, [Item.gold]: 20_000 },
  prepare: perfect,
};

road('a heart that cannot get better takes no other', best, async (player) => {
  await openGodWeapon(player, 0);
  await player.tap('WndGodWeaponMain', 'btnTab3');
  await player.tap('WndGodWeaponMain', 'ComGodWeaponHeartCompose', 'btnRedflag');
  expect(player.hasDot(COMPOSING, 'gflag2')).toBe(false);
  await player.tap(COMPOSING, 'g_gem2');
  expect([player.tips(), player.popups[0]]).toEqual([['All values of this heart are at their highest.'], COMPOSING]);

  const bob = player.meet('bob', best);
  const [idMainHeart, idMaterialHeart] = Object.keys(heartsOf.of(player.recordOf('bob'))).map(Number);
  bob.say(UserGodWeaponHeartComposeReq, { idMainHeart, idMaterialHeart });
  expect(bob.heard(OnUserGodWeaponHeartComposeRet)).toMatchObject([{ ok: 0 }]);
});

road('a lesser heart is taken only if it improves the other', {}, async (player) => {
  const bob = player.meet('bob', { level: 45, items: { [FIRST_HEART]: 8, [FIRST_HEART + 1]: 1, [HEART_DUST]: 400, [Item.gold]: 100_000 } });
  const hearts = heartsOf.of(player.recordOf('bob'));
  const [main, ...materials] = Object.values(hearts).sort((a, b) => b.nType - a.nType);
  for (const { idCard } of materials) {
    const before = [...main.AttrValue];
    bob.say(UserGodWeaponHeartComposeReq, { idMainHeart: main.idCard, idMaterialHeart: idCard });
    expect(main.AttrValue.some((value, i) => value > before[i])).toBe(!hearts[idCard]);
  }
});
