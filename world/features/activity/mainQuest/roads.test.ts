import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { FIRST_MAP } from '#world/content/tables/maps';
import { countDeed } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';

const PAGE = 'WndAct_CunningGod';

const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.mainQuestRewards);

road('three goals bring the hero, and only once', { level: 15, map: FIRST_MAP + 3 }, async (player) => {
  await open(player);
  await player.tap(PAGE, 'btnGet');
  expect([player.text(PAGE, 'txt_prg'), player.text(PAGE, 'txt_prg1'), player.gains()]).toEqual(['Passed: 4/15', 'Goals reached: 1/3', {}]);
  await player.picture('on the way');
  await player.tap(PAGE, 'btnCardInfo');
  await player.sees('WndHeroMain', /Vex/);
  await player.close('WndHeroMain');
  await open(player);
  await player.tap(PAGE, 'btnDay1');
  await player.sees('WndLotteryPreview2');
  countDeed(player.session, 'heroDrawn', 10);
  await player.command(`map ${FIRST_MAP + 16}`);

  await player.relogin();
  await open(player);
  player.gains();
  await player.sees(PAGE, /15\/15/);
  expect(player.shows(PAGE, 'flag_Get')).toBe(true);
  await player.tap(PAGE, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({
    [pieceOf(106200)]: 30,
    [Item.diamonds]: 100,
    [Item.recruitmentScroll]: 3,
    [Item.breakthroughStone]: 100,
  });
  expect(player.text(PAGE, 'btnGet')).toBe('Claimed');

  await player.relogin();
  await player.tap('WndBattle', 'btnMap');
  expect(player.items('WndMapEntrance', 'act_btn_list')).not.toContainEqual(expect.objectContaining({ id: Func.mainQuestRewards }));
});

road('a hero who was earned can be fetched after the end', { level: 15, map: FIRST_MAP + 14 }, async (player) => {
  countDeed(player.session, 'heroDrawn', 10);
  await open(player);
  await player.pass({ days: 8 });
  await player.until(() => !player.shows(PAGE, 'g_leftTime'));
  await player.tap(PAGE, 'btnGet');
  await player.closeRewards();
  expect(player.gains()[pieceOf(106200)]).toBe(30);
});
