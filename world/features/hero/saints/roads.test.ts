import { expect } from 'vitest';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { HeroTab } from '#game/ui/hero/main/heroTabs';
import { Attr } from '#wire/Attr';
import { dark, lit } from '#world/features/hub/dots/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';
import { openHero } from '../main/testing';
import { pieceOf, RADIANCE, relicOf } from './content';

const ISOLDE = 101100;
const KAEDE = 102100;
const TAB = 'WndHeroSaintList';

async function openSaints(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnEnt3');
}

const attackOf = (player: Gamer, type: number) =>
  Object.values(player.record.heroes).find(({ idCardType }) => idCardType === type)?.nAtk ?? 0;

const start = { veteran: true, items: { [relicOf(1)]: 1, [pieceOf(1)]: 10 } };

road('saints are opened; one is activated, raised, worn and moved to another hero', start, async (player) => {
  const [isolde, kaede] = [attackOf(player, ISOLDE), attackOf(player, KAEDE)];
  const gained = () => [attackOf(player, ISOLDE) - isolde, attackOf(player, KAEDE) - kaede];
  await openSaints(player);
  await player.settle('WndHeroSaint');
  await player.tap('WndHeroSaint', 'btnActivate');
  await player.sees(TAB, 'btnact1');
  await player.picture('before any is activated');
  const dot = [TAB, 'theme_list', 0, 'saint_list', 0, 'flag'] as const;
  await lit(player, dot);
  await player.tap(TAB, 'btnact1');
  expect(player.gains()).toEqual({ [relicOf(1)]: -1 });
  await lit(player, dot);
  await player.tap(TAB, 'btnUpRank');
  expect([player.gains(), gained()]).toEqual([{ [pieceOf(1)]: -10 }, [40, 40]]);
  await dark(player, dot);

  await player.tap('WndHeroList', 'btnEnt0');
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab4');
  await player.picture('saints to wear');
  expect(player.hasDot('WndHeroMain', 'flagTab4')).toBe(true);
  await player.tap('WndHeroMain', 'btnwearsaint');
  await player.until(() => !player.hasDot('WndHeroMain', 'flagTab4'));
  expect([player.text('WndHeroMain', 'saint_card_name'), gained()]).toEqual(['Aurelia', [340, 40]]);
  await player.wait(3000);
  await player.picture('a worn saint');

  await player.relogin();
  await openHero(player, KAEDE);
  await player.tap('WndHeroMain', 'tab4');
  await player.tap('WndHeroMain', 'btnwearsaint');
  expect(await player.confirm()).toContain('Isolde wears this saint');
  await player.until(() => player.shows('WndHeroMain', 'saint_card_name'));
  expect(gained()).toEqual([40, 340]);
});

const opened = { veteran: true, attributes: { [Attr.saintsOpen]: 1 } };

road('five saints open the light, which gains a rank', opened, async (player) => {
  await openSaints(player);
  for (const [theme, place] of [
    [0, 0],
    [0, 1],
    [0, 2],
    [1, 0],
    [1, 1],
  ]) {
    await player.tap(TAB, 'theme_list', theme, 'saint_list', place);
    await player.tap(TAB, theme ? 'btnact2' : 'btnact1');
  }
  expect(player.gains()).toEqual({ [relicOf(1)]: -1, [relicOf(2)]: -1, [relicOf(3)]: -1, [pieceOf(4)]: -30, [pieceOf(5)]: -30 });
  await player.tap(TAB, 'btnShowType');
  // With a complete theme: 20, 40 and 40, raised by 5 percent. Without one: 20 and 40.
  expect(player.text(TAB, 'old_act_Attr2')).toBe('Attack: 165');
  await player.wait(3000);
  await player.picture('a complete theme');
  await player.tap(TAB, 'theme_list', 0, 'theme');
  await player.settle('WndHeroSaintMaster');
  await player.close('WndHeroSaintMaster');

  await player.tap(TAB, 'SaintPage2');
  await player.picture('the light before it is opened');
  await player.tap(TAB, 'btnActivate0');
  // The button still works after a refusal.
  await tapInVain(player, player.record.attributes, { [Attr.saintLightOpen]: 0 }, TAB, 'rank');
  expect(player.gains()).toEqual({});
  await player.tap(TAB, 'rank');
  expect(player.gains()).toEqual({ [RADIANCE]: -20 });

  await player.relogin();
  await openSaints(player);
  await player.tap(TAB, 'SaintPage2');
  expect([player.text(TAB, 'now0'), player.text(TAB, 'property_Attr2'), player.control(TAB, 'rank').enabled]).toEqual([
    'Rank 1',
    'Attack: 205',
    false,
  ]);
  await player.picture('the light');
});

road('a saint that the player lacks leads from a hero to the bag, whether that is open, was open or not', opened, async (player) => {
  const goFor = async (saint: number) => {
    await player.tap('WndHeroMain', 'saintTabList', 1);
    await player.tap('WndHeroMain', 'saint_list0', saint);
    await player.tap('WndHeroMain', 'btnwearsaint');
    await player.sees(TAB, 'btnact1');
    expect(player.shows(TAB, 'theme_list', 1, 'saint_list', saint, 'choose')).toBe(true);
  };
  getWnd('WndHeroMain').Open({ card: HeroInfo.preview(KAEDE, 13), bSingle: true, funTab: HeroTab.saint });
  await goFor(2);

  await player.tap('WndHeroList', 'btnEnt0');
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab4');
  await goFor(1);

  await player.tap('WndHeroList', 'btnEnt0');
  await player.tap('WndBattle', 'btnFight');
  getWnd('WndHeroMain').Open({ card: HeroInfo.preview(KAEDE, 13), bSingle: true, funTab: HeroTab.saint });
  await goFor(2);
});

road('the chosen saint is in the list, after a change of the theme and when one is taken off', opened, async (player) => {
  await openSaints(player);
  await player.tap(TAB, 'theme_list', 1, 'saint_list', 0);
  await player.tap(TAB, 'btnact2');
  await player.tap('WndHeroList', 'btnEnt0');
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab4');
  await player.tap('WndHeroMain', 'saintTabList', 1);
  await player.picture('another theme');
  await player.tap('WndHeroMain', 'btnwearsaint');
  expect(player.text('WndHeroMain', 'saint_card_name')).toBe('Noctis');

  await player.close('WndHeroMain');
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab4');
  await player.tap('WndHeroMain', 'btnwearsaint');
  expect(player.shows('WndHeroMain', 'saint_list0', /Noctis/, 'choose')).toBe(true);
});

road('a preview cannot take a saint off its wearer', opened, async (player) => {
  await openSaints(player);
  await player.tap(TAB, 'btnact1');
  await player.tap('WndHeroList', 'btnEnt0');
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab4');
  await player.tap('WndHeroMain', 'btnwearsaint');
  const worn = attackOf(player, ISOLDE);
  getWnd('WndHeroMain').Open({ card: HeroInfo.preview(KAEDE, 13), bSingle: true, funTab: HeroTab.saint });
  await player.tap('WndHeroMain', 'btnwearsaint');
  expect([player.windows[0], attackOf(player, ISOLDE)]).toEqual([expect.not.stringMatching(/Confirm/), worn]);
});

road('a relic in the bag leads to its saint', opened, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: relicOf(2) });
  await player.tap('WndTipItemInfo', 'btnR');
  await player.sees(TAB, 'theme_list', 0, 'saint_list', 1, 'choose');
});
