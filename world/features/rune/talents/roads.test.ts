import { expect } from 'vitest';
import { getWnd } from '#game/ui/getWnd';
import { FlyAttr } from '#game/ui/hero/common/FlyAttr';
import { talentBoxOf } from '#game/ui/rune/talents/talentItems';
import { Item } from '#wire/Item';
import { openHero } from '#world/features/hero/main/testing';
import { BLUE, RED, specialTalent, talentType, VIOLET } from '#world/features/hero/talents/kinds';
import { addTalent, changeTalent, talentsOf, wearTalent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';

const ISOLDE = 101100;
const [FURY, VIGOUR, OTHER] = [talentType(11, VIOLET), talentType(12, BLUE), talentType(21, VIOLET)];
const BOX = talentBoxOf(VIOLET);

const worn = (player: Gamer) => Object.values(talentsOf.of(player.record)).flatMap(({ idOwner, nType }) => (idOwner ? [nType] : []));

async function openTalents(player: Gamer): Promise<void> {
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab1');
}

async function openInBag(player: Gamer, itemType: number): Promise<void> {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: itemType });
}

road(
  'a talent from a box is learned, replaced and taken off',
  { level: 50, items: { [BOX]: 3, [VIGOUR]: 1 }, prepare: (actor) => void addHero(actor, ISOLDE, 50) },
  async (player) => {
    await openInBag(player, BOX);
    await player.tap('WndOpenTalentBox', 'btnYes');
    expect(player.tips()).toEqual(['Please choose something.']);
    await player.tap('WndOpenTalentBox', 'DataList', 1, 'cbSel');
    await player.tap('WndOpenTalentBox', 'DataList', 0, 'cbSel');
    await player.tap('WndOpenTalentBox', 'btnAdd1');
    await player.picture('with a choice');
    await player.tap('WndOpenTalentBox', 'btnYes');
    expect(player.gains()).toEqual({ [BOX]: -2, [FURY]: 2 });
    expect(player.tips()).toContain('Greater Fury x1');

    await player.relogin();
    await openTalents(player);
    await player.until(() => player.shows('WndHeroMain', 'talentFlag1'));
    expect(player.shows('WndHeroMain', 'talentFlag2')).toBe(false);
    await player.tap('WndHeroMain', 'g_talent1');
    await player.settle('WndTalentLearn');
    await player.tap('WndTalentLearn', 'btnLearn');
    expect(worn(player)).toEqual([FURY]);

    await player.tap('WndHeroMain', 'g_talent1');
    await player.tap('WndTipTalent', 'btnChange');
    await player.tap('WndTalentLearn', 'list', { nType: VIGOUR });
    await player.until(() => !FlyAttr.Ins.stage);
    await player.tap('WndTalentLearn', 'btnLearn');
    // The new one is weaker, so nothing is gained.
    expect([worn(player), !!FlyAttr.Ins.stage]).toEqual([[VIGOUR], false]);

    await player.tap('WndHeroMain', 'g_talent1');
    await player.tap('WndTipTalent', 'btnDel');
    await player.until(() => player.shows('WndHeroMain', 'img_talent_add1'));
    expect([worn(player), player.gains()]).toEqual([[], {}]);

    await player.tap('WndHeroMain', 'btnTalentList');
    await player.tap('WndTalentList', 'btnQua2');
    await player.picture('violet');
    await player.tap('WndTalentList', 'btnSlot1');
    expect([0, 1].map((row) => player.shows('WndTalentList', 'DataList', row, 'img_rare'))).toEqual([true, false]);
    await player.tap('WndTalentList', 'DataList', 1, 'comp_talent');
    await player.settle('WndTipTalent');
    expect(player.text('WndTipTalent', 'talent_name')).toBe('Greater Vigour');
    await player.picture('of a type');
  },
);

function wearRed(actor: Actor): void {
  const talent = addTalent(actor, specialTalent(11, RED));
  wearTalent(actor, talent, addHero(actor, ISOLDE, 50).idCard);
  changeTalent(actor, talent, { u8Star: 1, u16Lev: 2, u64CurExp: 130 });
}

road('a replacement that is refused is not reported as learned', { level: 50, items: { [FURY]: 1 }, prepare: wearRed }, async (player) => {
  await openTalents(player);
  await player.tap('WndHeroMain', 'g_talent1');
  await player.tap('WndTipTalent', 'btnChange');
  const free = Object.values(talentsOf.of(player.record)).filter(({ idOwner }) => !idOwner);
  await tapInVain(player, free[0], { idOwner: 1 }, 'WndTalentLearn', 'btnLearn');
  expect([player.tips(), player.popups[0]]).toEqual([['That did not work. Please try again.'], 'WndTalentLearn']);
});

const twoSlots = { level: 60, items: { [FURY]: 1, [OTHER]: 1 }, prepare: (actor: Actor) => void addHero(actor, ISOLDE, 50) };

road('a talent that is learned late does not close the list for another slot', twoSlots, async (player) => {
  await openTalents(player);
  await player.tap('WndHeroMain', 'g_talent1');
  player.world.gameLine.delay = 1500;
  await player.tap('WndTalentLearn', 'btnLearn');
  await player.close('WndTalentLearn');
  await player.tap('WndHeroMain', 'g_talent2');
  await player.wait(3000);
  expect([worn(player), player.items('WndTalentLearn', 'list')]).toMatchObject([[FURY], [{ nType: OTHER }]]);
});

road(
  'a red talent is reset for what the preview shows',
  { level: 50, items: { [Item.diamonds]: 250 }, prepare: wearRed },
  async (player) => {
    await openTalents(player);
    await player.tap('WndHeroMain', 'g_talent1');
    await player.settle('WndTipTalent');
    await player.picture('red');
    await player.tap('WndTipTalent', 'btnReset');
    await player.settle('WndRecGet4');
    const preview = player.items('WndRecGet4', 'list') as { itemType: number; itemNum: number }[];
    const returns = { 61: 1, 62: 4, 63: 1, 64: 2, 65: 1, [Item.gold]: 20_000, [talentBoxOf(3)]: 1 };
    expect(Object.fromEntries(preview.map(({ itemType, itemNum }) => [itemType, itemNum]))).toEqual(returns);
    await player.tap('WndRecGet4', 'btnYes');
    await player.closeRewards();
    expect(player.gains()).toEqual({ ...returns, [Item.diamonds]: -200 });
    expect(Object.values(talentsOf.of(player.record))).toMatchObject([{ u8Quality: RED, u8Star: 0, u16Lev: 0, u64CurExp: 0 }]);
  },
);

road('a whole quality is sold for the total shown', { level: 50, items: { [FURY]: 2, [OTHER]: 1, [VIGOUR]: 2 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Talents/);
  await player.tap('WndBagNew', 'list', { TypeID: FURY });
  await player.tap('WndTipTalent', 'btnDel');
  await player.settle('WndTalentSell');
  const totals = () => ['total_num', 'total_price0', 'total_price1'].map((part) => player.text('WndTalentSell', part));
  expect(totals()).toEqual(['2', '80', '4']);
  await player.tap('WndTalentSell', 'check1');
  await player.picture('all violet ones');
  await player.pass('Tue 00:00');
  await player.wait(2000);
  expect(totals()).toEqual(['3', '120', '6']);
  await player.tap('WndTalentSell', 'btnSell');
  await player.confirm();
  await player.closeRewards();
  expect(player.gains()).toEqual({ [FURY]: -2, [OTHER]: -1, [Item.talentDust]: 120, [Item.talentEssence]: 6 });
  expect(totals()).toEqual(['0', '0', '0']);
});

opener('WndOpenTalentBox', () => getWnd('WndOpenTalentBox').OpenTip(BOX));
