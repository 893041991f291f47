import { expect } from 'vitest';
import { CardAttr } from '#game/model/CardInfo';
import { Item } from '#wire/Item';
import { leadGuild } from '#world/features/guild/home/testing';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { listedAttribute } from '#world/game/heroOf';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';
import { POSITIONS, RED, specialTalent, talentType, VIOLET } from './kinds';
import { addTalent, changeTalent, talentsOf, wearTalent } from './talents';

const ISOLDE = 101100;
const LEVEL_UP = 'WndTalentUpLev';

/** Adds Isolde with the red set of attackers. */
function prepare(actor: Actor): void {
  const { idCard } = addHero(actor, ISOLDE, 50);
  for (const pos of POSITIONS) wearTalent(actor, addTalent(actor, specialTalent(10 * pos + 1, RED)), idCard);
}

const start = { level: 50, prepare, items: { [Item.talentBook]: 2, [Item.talentScroll]: 100, [Item.gold]: 100_000 } };

async function openFirstTalent(player: Gamer): Promise<void> {
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab1');
  await player.tap('WndHeroMain', 'g_talent1');
  await player.tap('WndTipTalent', 'btnUp');
  await player.settle(LEVEL_UP);
}

road('a worn talent is fed up two levels, and then to its last', start, async (player) => {
  const attack = () => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === ISOLDE)?.nAtk ?? 0;
  const before = attack();
  await openFirstTalent(player);
  const hasDot = () => player.hasDot('WndHeroMain', 'talentFlag1');
  expect(hasDot()).toBe(true);
  await player.tap(LEVEL_UP, 'btnUpLev');
  expect(player.tips()).toContain('Choose what the talent is to learn from.');
  for (const _ of [1, 2, 3]) await player.tap(LEVEL_UP, 'expItem2');
  expect([player.text(LEVEL_UP, 'nextLev'), player.text(LEVEL_UP, 'lbl_prg')]).toEqual(['2', '100/600']);
  await player.wait(3000);
  await player.picture('two levels ahead');
  await player.tap(LEVEL_UP, 'btnUpLev');
  await player.until(() => player.text(LEVEL_UP, 'curLev') === '2');
  expect(player.gains()).toEqual({ [Item.talentBook]: -2, [Item.gold]: -5000 });
  expect(attack()).toBeGreaterThan(before);

  await player.relogin();
  await openFirstTalent(player);
  await player.tap(LEVEL_UP, 'btnAuto');
  await player.tap(LEVEL_UP, 'btnUpLev');
  await player.until(() => player.text(LEVEL_UP, 'lbl_prg') === 'MAX/MAX');
  expect(player.gains()).toEqual({ [Item.talentScroll]: -75, [Item.gold]: -37_500 });
  await player.until(() => !hasDot());
  await player.wait(3000);
  await player.picture('at its last level');
  await player.tap(LEVEL_UP, 'btnUpLev');
  expect(player.tips().at(-1)).toMatch(/guild/);
});

const [FURY, VIGOUR, IRON_SKIN] = [talentType(11), talentType(12, VIOLET), talentType(22)];

/** Isolde wears an orange talent of level 2, and a violet one of level 1 lies in the bag. */
function fedInAnOlderWorld(actor: Actor): void {
  leadGuild(actor);
  const fury = addTalent(actor, FURY);
  wearTalent(actor, fury, addHero(actor, ISOLDE, 50).idCard);
  changeTalent(actor, fury, { u16Lev: 2, u64CurExp: 40 });
  changeTalent(actor, addTalent(actor, VIGOUR), { u16Lev: 1 });
}

road(
  'an orange talent is raised to red at once, and one that was fed gives its tomes back before',
  { level: 50, prepare: fedInAnOlderWorld, items: { [FURY]: 3, [Item.gold]: 50_000 } },
  async (player) => {
    await takeMail(player, /Talents/);
    // 300 and 400 for the levels of the orange one and 40 beyond them, and 200 for that of the violet one.
    expect(player.gains()).toEqual({ [Item.talentBook]: 1, [Item.talentScroll]: 4, [Item.talentNote]: 2 });
    await player.relogin();
    await openHero(player, ISOLDE);
    await player.tap('WndHeroMain', 'tab1');
    await player.tap('WndHeroMain', 'g_talent1');
    await player.settle('WndTipTalent');
    await player.picture('orange');
    await player.tap('WndTipTalent', 'btnUp');
    for (const [slot, picks] of [0, 2].entries()) {
      await player.tap('WndCompTalentUp', `itemComp${slot + 1}`);
      for (let row = 0; row < picks; row++) await player.tap('WndChoiceTalent', 'DataList', row);
      await player.tap('WndChoiceTalent', 'btnConfirm');
    }
    await player.tap('WndCompTalentUp', 'btnUp');
    await player.settle('WndTalentUpRet');
    expect(player.gains()).toEqual({ [FURY]: -3, [Item.gold]: -50_000 });
    expect(Object.values(talentsOf.of(player.record))).toMatchObject([
      { nType: FURY, u8Quality: RED, u16Lev: 0, u64CurExp: 0 },
      { nType: VIGOUR, u8Quality: VIOLET, u16Lev: 0, u64CurExp: 0 },
    ]);
  },
);

road("the tiers of a hero's master set add up; it leads to the shares of all his sets", start, async (player) => {
  const criticalRate = () => {
    const isolde = Object.values(player.record.heroes).find(({ idCardType }) => idCardType === ISOLDE);
    return listedAttribute(isolde ?? {}, CardAttr.nCriRate);
  };
  const before = criticalRate();
  for (const talent of Object.values(talentsOf.of(player.record))) changeTalent(player.session, talent, { u8Star: 3 });
  expect(criticalRate() - before).toBe(100);
  await openHero(player, ISOLDE);
  await player.tap('WndHeroMain', 'tab1');
  await player.picture('worn talents');
  await player.tap('WndHeroMain', 'btnTalentMaster');
  await player.settle('WndTalentMaster');
  expect(player.text('WndTalentMaster', 'lbl_name')).toBe('Path of the Blade');
  expect(player.text('WndTalentMaster', 'DataList', 0, 'tiers', 1)).toBe('Legendary, all at star 3 Attack+200,Critical Rate+1%');
  await player.tap('WndTalentMaster', 'btnGo');
  await player.settle('WndTalentMasterShow');
  expect([0, 1].map((row) => player.text('WndTalentMasterShow', 'DataList', row, 'use_num'))).toEqual(['Used by 68.15%', 'Used by 31.84%']);
});

road('a talent without a master skill is sold from level 100 on', { level: 100, items: { [IRON_SKIN]: 2, [FURY]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Talents/);
  await player.tap('WndBagNew', 'list', { TypeID: IRON_SKIN });
  await player.tap('WndTipTalent', 'btnDel');
  await player.settle('WndTalentSell');
  expect(player.rows('WndTalentSell', 'DataList')).toHaveLength(2);
  await player.picture('two orange ones');
  await player.tap('WndTalentSell', 'btnSell');
  await player.confirm();
  await player.closeRewards();
  expect(player.gains()).toEqual({ [IRON_SKIN]: -2, [Item.talentDust]: 400, [Item.talentEssence]: 20 });
});
