import { expect } from 'vitest';
import { WndAct_WXSearch } from '#game/ui/social/search/WndAct_WXSearch';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { UserData } from '#wire/UserData';
import { openActivity } from '#world/features/activity/frame/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';

const PAGE = 'WndAct_WXSearch';
const day = (n: number) => [PAGE, 'list', n - 1, 'g_signIn'] as const;

async function claim(player: Gamer, ...path: Parameters<Gamer['tap']>) {
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}

road('the guide signs the day; two days later a missed one is re-signed', { level: 20, items: { [Item.diamonds]: 50 } }, async (player) => {
  await openActivity(player, LocalAct.searchSign);
  await player.tap(...day(1));
  await player.settle('WndWxSearchGuide');
  await player.close('WndWxSearchGuide');
  expect(await claim(player, ...day(1))).toEqual({ [Item.boundDiamonds]: 20 });
  expect([player.text(PAGE, 'txt_prg'), player.shows(PAGE, 'list', 1, 'g_canReSign')]).toEqual(['1/28', false]);

  await player.relogin({ days: 2 });
  await player.decline(); // The idle chest has filled meanwhile.
  await openActivity(player, LocalAct.searchSign);
  await player.tap(PAGE, 'btnRule');
  await player.close('WndWxSearchGuide');
  await player.picture('a day to claim and one to re-sign');
  player.gains();
  await player.tap(...day(3));
  expect(await player.confirm()).toContain('Catch up on a missed day for 20 diamonds?');
  expect(player.gains()).toEqual({ [Item.diamonds]: -20 });
  expect(await claim(player, ...day(2))).toEqual({ [Item.gold]: 15_000 });
  expect(await claim(player, ...day(3))).toEqual({ [Item.heroExperience]: 8000 });
  expect(WndAct_WXSearch.Ins.GetFlag()).toBe(true);
  expect(await claim(player, PAGE, 'award0')).toEqual({ [Item.recruitmentScroll]: 1 });
  expect([player.text(PAGE, 'txt_prg'), player.shows(PAGE, 'g_getFlag0'), WndAct_WXSearch.Ins.GetFlag()]).toEqual(['3/28', true, false]);
});

road('coming in by the search signs once a day', { host: 'wechat', level: 20, query: 'WX_SEARCH' }, async (player) => {
  await player.relogin();
  await openActivity(player, LocalAct.searchSign);
  await player.sees(PAGE, 'list', 0, 'g_canGet');
  expect([player.text(PAGE, 'txt_prg'), player.record.userData[UserData.searchEntryDay]]).toEqual(['1/28', 71]);
});
