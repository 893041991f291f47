import { expect } from 'vitest';
import type { Scroller } from '#platform/ui/scroll/Scroller';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { equipType } from '#world/content/tables/equipment';
import { FIRST_MAP } from '#world/content/tables/maps';
import { savedHeroes } from '#world/features/formation/editor/testing';
import { leaveReveals } from '#world/features/hero/recruit/testing';
import type { Actor } from '#world/game/Actor';
import { changeHero } from '#world/game/power';
import { middleOf } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { Lesson } from './lessons';
import { followFinger, isPointedAt, OVERLAY, seesFinger } from './testing';

const [BAR, HUD, PANEL] = ['WndBattle', 'WndBattleInfo', 'WndBarrageTalkBattle'];

const begun = ({ record }: Gamer) =>
  [UserData.guideLevelTrack, UserData.guideMapTrack, UserData.guideTowerTrack].map((key) => record.userData[key] ?? 0);
const strengthen = (actor: Actor) => {
  for (const { idCard } of Object.values(actor.player.heroes)) changeHero(actor, idCard, { u8Lev: 40 });
};
/** For `prepare`: the player is strong and has seen the lessons up to this one. */
const after = (lesson: number) => (actor: Actor) => {
  strengthen(actor);
  actor.player.userData[UserData.guideTowerTrack] = lesson;
};
const isGuided = (player: Gamer) => player.windows.includes(OVERLAY);

/** Goes from the result of the boss fight through everything that follows a victory, until a guide begins or no popup is left. */
async function endBattle(player: Gamer): Promise<void> {
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  for (await player.wait(1000); !isGuided(player) && player.popups.length; await player.wait(1000)) await player.close();
}

async function beatBoss(player: Gamer): Promise<void> {
  await player.tap(BAR, 'btnFight');
  await player.wait(6000);
  await player.tap(PANEL, 'btnTask');
  await endBattle(player);
}

road(
  'a new account is led to its first boss, then to a draw, its line-up and a level',
  { firstVisit: true, guided: true },
  async (player) => {
    await seesFinger(player, BAR, 'btnFight');
    const bag = middleOf(player.control(BAR, 'btnBagNew'));
    await player.tapAt(bag.x, bag.y);
    expect([player.popups, player.text(OVERLAY, 'intro'), begun(player)]).toEqual([
      [OVERLAY],
      expect.stringMatching(/^Welcome/),
      [1, 0, 0],
    ]);
    await followFinger(player, BAR, 'btnFight');
    await followFinger(player, PANEL, 'btnTask');
    expect(isGuided(player)).toBe(false);
    await endBattle(player);
    expect([isGuided(player), player.record.attributes[Attr.highestMap]]).toEqual([false, FIRST_MAP]);

    await beatBoss(player);
    await followFinger(player, BAR, 'btnMap');
    await seesFinger(player, 'WndMapEntrance', 'btnLottery');
    const city = player.control<Scroller>('WndMapEntrance', 'scr');
    const scrolled = city.viewport?.scrollH;
    await player.drag(['WndMapEntrance', 'btnLottery'], { dx: 300 });
    await player.drag(['WndMapEntrance', 'btnLottery'], { dx: -100, dy: 300 });
    expect(city.viewport?.scrollH).toBe(scrolled);
    await followFinger(player, 'WndMapEntrance', 'btnLottery');
    expect(city.scrollPolicyH).toBe('auto');
    await followFinger(player, 'WndLotteryPreview2', 'btnItem1');
    await player.wait(5000);
    await leaveReveals(player);
    expect(Object.keys(player.record.heroes)).toHaveLength(3);

    await player.closeAll();
    await beatBoss(player);
    await followFinger(player, PANEL, 'btnForm');
    await followFinger(player, 'WndForm', 'btnAutoSet');
    await followFinger(player, 'WndForm', 'btnSave');
    await endBattle(player);
    expect(Object.keys(savedHeroes(player, FormType.main))).toHaveLength(3);

    await followFinger(player, BAR, 'btnCard');
    await followFinger(player, 'WndHeroList', 'list', 0, 'g0');
    await followFinger(player, 'WndHeroMain', 'btnUp');
    expect(Number(player.text('WndHeroMain', 'card_lev'))).toBeGreaterThan(1);
    expect(begun(player)).toEqual([Lesson.firstBoss, 0, Lesson.heroLevel]);
  },
);

road(
  'a guide that is skipped or left does not come back, and the next one starts after a victory',
  { guided: true, level: 2, map: FIRST_MAP + 1, prepare: strengthen },
  async (player) => {
    await seesFinger(player, BAR, 'btnMap');
    await player.tap(OVERLAY, 'btnSkip');
    await player.relogin();
    expect([isGuided(player), begun(player)]).toEqual([false, [0, 0, Lesson.draw]]);

    await beatBoss(player);
    await followFinger(player, PANEL, 'btnForm');
    await seesFinger(player, 'WndForm', 'btnAutoSet');
    await player.relogin();
    expect([player.popups, begun(player)]).toEqual([[], [0, 0, Lesson.lineUp]]);
  },
);

road(
  'a guide waits until the player has read of a new combination',
  { guided: true, level: 2, map: FIRST_MAP + 1, commands: ['addcard 101003 1'], prepare: after(Lesson.draw) },
  async (player) => {
    await beatBoss(player);
    await followFinger(player, PANEL, 'btnForm');
    await followFinger(player, 'WndForm', 'btnAutoSet');
    await player.sees('WndFormSkillComb', /Verdict of Two/);
    await player.wait(1500);
    expect(isGuided(player)).toBe(false);
    await player.close('WndFormSkillComb');
    await followFinger(player, 'WndForm', 'btnSave');
  },
);

road(
  'a guide waits until the player has seen what was in the chest',
  { guided: true, level: 2, map: FIRST_MAP, prepare: strengthen },
  async (player) => {
    await player.tap(OVERLAY, 'btnSkip');
    await player.pass({ minutes: 5 });
    await player.tap(PANEL, 'btnTask');
    await player.skipBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    await player.sees('WndBattleProfitUp');
    await player.tap(PANEL, 'eftBX');
    await player.sees('WndOfflineIncome', 'offlineTime');
    await player.wait(5000);
    expect([isGuided(player), player.shows('WndOfflineIncome', 'offlineTime')]).toEqual([false, true]);
    await player.close('WndOfflineIncome');
    await player.until(() => isGuided(player));
  },
);

road(
  'a lesson whose goal the player has reached by himself is left out',
  { guided: true, level: 2, map: FIRST_MAP, commands: ['addcard 101001 1'], prepare: after(Lesson.draw) },
  async (player) => {
    await player.tap(PANEL, 'btnForm');
    await player.tap('WndForm', 'btnAutoSet');
    await player.tap('WndForm', 'btnSave');
    await endBattle(player);
    expect([isGuided(player), begun(player)]).toEqual([false, [0, 0, Lesson.draw]]);

    await beatBoss(player);
    await seesFinger(player, BAR, 'btnCard');
    expect(begun(player)).toEqual([0, 0, Lesson.heroLevel]);
  },
);

road(
  'a player who goes on to the next map before he closes the popups of the last one misses no guide',
  { guided: true, map: FIRST_MAP, prepare: strengthen },
  async (player) => {
    await player.tap(OVERLAY, 'btnSkip');
    await player.tap(PANEL, 'btnTask');
    for (let maps = 0; maps < 2; maps++) {
      await player.skipBattle();
      await player.tap('WndBattleRes', 'btnNext');
    }
    await endBattle(player);
    expect(player.record.attributes[Attr.highestMap]).toBe(FIRST_MAP + 3);
    await seesFinger(player, BAR, 'btnMap');
  },
);

road(
  'a card of a list can be the goal of a guide',
  { guided: true, level: 5, map: 100020, prepare: after(Lesson.chest) },
  async (player) => {
    await followFinger(player, BAR, 'btnAdventure');
    await followFinger(player, 'WndAdventure', 'list', 0, 'img_adv');
    expect([isGuided(player), begun(player)]).toEqual([false, [0, 0, Lesson.explore]]);
  },
);

const BEFORE_TOWER = { guided: true, level: 20, map: 100020, prepare: after(Lesson.explore) };

async function winFirstFloor(player: Gamer): Promise<void> {
  await player.tap(BAR, 'btnTrialBattle');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.trialTower }, 'img_adv');
  await player.tap('WndTrialTower', /^(Challenge|Fight)$/);
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
}

road('the first floor of the tower starts its guide', BEFORE_TOWER, async (player) => {
  await winFirstFloor(player);
  // Its finger does not point through the result of the next battle.
  await player.tap('WndBattleRes', 'btnNext');
  await player.skipBattle();
  await player.wait(1500);
  expect(isGuided(player)).toBe(false);
  await player.tap('WndBattleRes', 'btnConfirm');
  await followFinger(player, 'WndTrialTower', 'g_Spe');
  await player.sees('WndClearanceReward');
  expect([isGuided(player), begun(player)]).toEqual([false, [0, 0, Lesson.tower]]);
});

road('a guide also waits for the end of a battle that has begun by itself', BEFORE_TOWER, async (player) => {
  await winFirstFloor(player);
  await player.tap('WndBattleRes', 'checkAutoNext');
  await player.sees('WndBattleLineUp');
  await player.wait(3000);
  expect([isGuided(player), begun(player)]).toEqual([false, [0, 0, Lesson.explore]]);
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  await seesFinger(player, 'WndTrialTower', 'g_Spe');
});

road(
  'a level that a quick fight brings starts the next guide',
  {
    guided: true,
    level: 4,
    map: 100020,
    prepare(actor) {
      after(Lesson.chest)(actor);
      actor.player.attributes[Attr.teamExp] = (actor.server.tables.row('s_team', { sk_lev: 4 })?.sk_exp ?? 0) - 1;
    },
  },
  async (player) => {
    await player.tap(PANEL, 'btnQuickFight');
    await player.tap('WndRapidFight', 'btnOk');
    await player.close('WndOfflineIncome');
    await player.tap('WndTeamLevUp', 'btnClose');
    await followFinger(player, BAR, 'btnAdventure');
    expect(player.popups).toContain('WndAdventure');
  },
);

road('the finger leads through a guided task, and goes with its window', { items: { [Item.gold]: 0 } }, async (player) => {
  const UP = ['WndHeroMain', 'btnUp'] as const;
  await followFinger(player, HUD, 'g_task2');
  await seesFinger(player, 'WndHeroList', 'list', 0, 'g0');
  // Meanwhile the button for the next fight, which is covered now, would like to have a finger too.
  await player.command(`map ${FIRST_MAP}`);
  await player.wait(15_000);
  expect(isPointedAt(player, 'WndHeroList', 'list', 0, 'g0')).toBe(true);
  await player.tap(BAR, 'btnFight');
  await player.tap(BAR, 'btnCard');
  expect(isPointedAt(player, 'WndHeroList', 'list', 0, 'g0')).toBe(false);

  await player.tap(BAR, 'btnFight');
  await player.tap(HUD, 'g_task2');
  await followFinger(player, 'WndHeroList', 'list', 0, 'g0');
  // He has no gold, so this tap does not raise the hero.
  await followFinger(player, ...UP);
  while (player.popups[0] !== 'WndHeroMain') await player.close();
  expect(isPointedAt(player, ...UP)).toBe(true);
  await player.command(`additem ${Item.gold} 10000`, 'additem 300 10000');
  await player.tap(...UP);
  expect(isPointedAt(player, ...UP)).toBe(false);

  await player.wait(3000);
  await player.closeAll();
  player.gains();
  await player.tap(HUD, 'g_task2');
  expect([player.gains(), player.popups, player.text(HUD, 'txt_task2')]).toEqual([{ [Item.diamonds]: 20 }, [], 'Empty the chest']);
  await seesFinger(player, HUD, 'g_task2');
});

road('each of the other guided tasks is done by following the finger', { level: 12, map: 100020 }, async (player) => {
  const follow = async (order: number, ...controls: [string, string][]) => {
    await player.command(`task 2 ${order}`);
    await player.tap(HUD, 'g_task2');
    for (const control of controls) await followFinger(player, ...control);
    await player.wait(5000);
    await player.relogin();
    await player.closeAll();
    expect(player.text(HUD, 'prg_task2')).toBe('Claim!');
  };
  await player.pass({ hours: 1 });
  await follow(1, [PANEL, 'eftBX']);
  await follow(2, ['WndLotteryPreview2', 'btnItem1']);
  await follow(3, [PANEL, 'btnQuickFight'], ['WndRapidFight', 'btnOk']);
  player.gains();
  await player.tap(HUD, 'g_task2');
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [equipType(1, 1, 1)]: 3 });
  await follow(4, ['WndCompEquip', 'btnCompound']);
  await player.command('task 2 6');
  await player.tap(HUD, 'g_task2');
  await followFinger(player, 'WndPKMain2', 'btnTarget2');
  await player.sees('WndForm');
});
