import { expect } from 'vitest';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { openHero } from '#world/features/hero/main/testing';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { godWeapons, RELIC_SHARD, STAR_METAL } from './content';
import { openGodWeapon, openGodWeapons } from './testing';

const [TIDECALLER, FOXFIRE] = godWeapons;
const MARIS = 101101;
const KAEDE = 102100;
/** A new player has some of these gems, and so a dot for the empty slots. */
const RUBY = 600102;

const start = {
  level: 45,
  items: { [TIDECALLER.shard]: 20, [RELIC_SHARD]: 35, [STAR_METAL]: 30, [RUBY]: 0 },
  prepare(actor: Actor) {
    for (const type of [MARIS, KAEDE, 101100, 102101, 103101]) addHero(actor, type);
  },
};

road('god weapons are unlocked, activated, raised and handed round', start, async (player) => {
  const list = ['WndHeroList', 'compGodWeaponList'] as const;
  await openGodWeapons(player);
  await player.picture('locked');
  await player.tap('WndHeroList', 'btnActivate');
  await player.tap(...list, 'gBtn2');
  expect([player.tips(), player.hasDot(...list, 'flagTab1')]).toEqual([['Activate all weapons of Tide and Flame first.'], true]);
  await player.tap(...list, 'DataList', 1);
  await player.picture('not activated');
  await player.tap('WndGodWeaponMain', 'btnActive1');
  await player.tap('WndGodWeaponMain', 'btnChgLeft');
  await player.tap('WndGodWeaponMain', 'btnActive0');
  expect(player.gains()).toEqual({ [RELIC_SHARD]: -30, [TIDECALLER.shard]: -20 });

  expect(player.shows('WndGodWeaponMain', 'lockSkill1')).toBe(true);
  await player.tap('WndGodWeaponMain', 'btnStar');
  expect([player.shows('WndGodWeaponMain', 'lockSkill1'), player.gains()]).toEqual([false, { [STAR_METAL]: -10 }]);
  await player.tap('WndGodWeaponMain', 'btnStar');
  expect([player.shows('WndGodWeaponMain', 'gBelong'), player.gains()]).toEqual([true, { [STAR_METAL]: -20 }]);
  expect(player.text('WndGodWeaponMain', 'attrVal0')).toBe('+600');
  await player.picture('for its own hero');
  await player.close('WndGodWeaponMain');
  await player.until(() => !player.hasDot(...list, 'flagTab1'));
  await player.picture('the first group');
  await player.tap(...list, 'gBtn2');
  expect(player.text(...list, 'title')).toBe('Frost and Fang');

  const attacks = () =>
    [MARIS, KAEDE].map((type) => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === type)?.nAtk ?? 0);
  const [ofMaris, ofKaede] = attacks();
  const pick = async () => {
    await player.tap('WndHeroMain', 'btnArtifact');
    await player.tap('WndGodWeaponPick', 'DataList', 0);
  };
  await player.tap('WndHeroList', 'btnEnt0');
  await openHero(player, MARIS);
  await pick();
  expect([attacks(), player.tips()]).toEqual([[ofMaris + 400 + 600, ofKaede], ['God weapon equipped.']]);
  await player.close('WndHeroMain');
  await openHero(player, KAEDE);
  await pick();
  expect(await player.confirm()).toContain('Maris wears Tidecaller');
  expect(attacks()).toEqual([ofMaris, ofKaede + 400]);
  await pick();
  await player.confirm();
  expect([attacks(), player.tips().at(-1)]).toEqual([[ofMaris, ofKaede], 'God weapon taken off.']);
  await player.relogin();
  expect([TIDECALLER, FOXFIRE].map(({ type }) => ZXGodWeaponMgr.Ins.QueryGodWeapon(type)?.nStar)).toEqual([9, 7]);
});

road(
  'who lacks the shards of a weapon is led to where he can choose them',
  { level: 45, items: { [Item.diamonds]: 800 }, prepare: (actor) => void (actor.player.attributes[Attr.godWeaponsOpen] = 1) },
  async (player) => {
    await openGodWeapon(player, 1);
    await player.tap('WndGodWeaponMain', 'btnActive0');
    await player.tap('WndTipItemGetway', 'DataList', 0, /Go/);
    await player.tap('WndShopNew', 'list_goods', /Shards of Choice/);
    await player.tap('WndOpenBox4in1', 'list', /Foxfire/, 'cbSel');
    for (let i = 1; i < 4; i++) await player.tap('WndOpenBox4in1', 'btnAdd');
    await player.tap('WndOpenBox4in1', 'btn_yes');
    expect(player.gains()).toEqual({ [Item.diamonds]: -800, [FOXFIRE.shard]: 20 });
  },
);

road('a refused unlock leaves the button working', start, async (player) => {
  const kaede = () => Object.values(player.record.heroes).filter(({ idCardType }) => idCardType === KAEDE)[0];
  const { u32Star } = kaede();
  await openGodWeapons(player);
  kaede().u32Star = 1;
  await player.tap('WndHeroList', 'btnActivate');
  kaede().u32Star = u32Star;
  expect(player.shows('WndHeroList', 'compGodWeaponList')).toBe(false);
  await player.tap('WndHeroList', 'btnActivate');
  await player.sees('WndHeroList', 'compGodWeaponList');
});
