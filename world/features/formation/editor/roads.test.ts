import { expect } from 'vitest';
import { WndForm } from '#game/ui/formation/editor/WndForm';
import type { Candidate } from '#game/ui/formation/lineUp/WndForm_tbl';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { crystals } from '#world/features/hero/crystal/crystal';
import { ARENA_WINS } from '#world/features/hub/decorations/content';
import type { Actor } from '#world/game/Actor';
import { addPlainEudemon, eudemonsOf } from '#world/game/eudemons';
import { progressOf } from '#world/game/goals';
import { addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { savedHeroes, tapHeroes } from './testing';

const ARDEN = 101000;
const LYRA = 100110;
const ROOK = 101001;
const KAEDE = 102100;
const IGNIS = 102101;
const DRAKON = 102102;
const EMBERWING = 800001;
const FROSTMANE = 800002;
const withFireHeroes = { level: 40, commands: [ROOK, KAEDE, IGNIS, DRAKON].map((cardType) => `addcard ${cardType} 20`) };

async function openEditor(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnForm');
}

road('behind the last map of the road the line-up is saved without a fight', { level: 40, map: 100060 }, async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnForm');
  await tapHeroes(player, 'WndForm', ARDEN);
  const left = savedHeroes(player, FormType.main);
  await player.tap('WndForm', 'btnSave');
  expect([player.tips(), savedHeroes(player, FormType.main)]).toEqual([['Line-up saved.'], { 5: LYRA }]);
  expect(left).toEqual({ 2: ARDEN, 5: LYRA });
  // The task that counts the heroes and the achievement for victories have counters of their own.
  expect(progressOf(player.session, ARENA_WINS).now).toBe(0);
});

road('a line-up with a bond and a combination is saved, and the defence apart from it', withFireHeroes, async (player) => {
  await openEditor(player);
  await tapHeroes(player, 'WndForm', LYRA, KAEDE, IGNIS);
  await player.picture('a partner is missing');
  await tapHeroes(player, 'WndForm', DRAKON);
  await player.wait(1500);
  expect(player.text('WndFormSkillComb', 'skillName')).toBe('Threefold Flame');
  await player.close('WndFormSkillComb');
  await player.tap('WndForm', 'btnGay');
  await player.sees('WndFormGay');
  expect(player.text('WndFormGay', 'desc_camp')).toBe('Active: Attack +10%, Health +12%');
  await player.close('WndFormGay');

  await player.tap('WndForm', 'btnStyle');
  await player.tap('WndFormStyle', 'list_style', /Berserker/);
  await player.tap('WndFormStyle', 'list_style', /Square/);
  await player.tap('WndFormStyle', 'btnYes');
  await player.drag(['WndForm', 'card5'], ['WndForm', 'card1']);
  expect(savedHeroes(player, FormType.main)).toEqual({ 2: ARDEN, 5: LYRA });
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toEqual(['Opens at team level 60', 'Line-up saved.']);
  const attack = { 1: KAEDE, 3: ARDEN, 5: DRAKON, 7: IGNIS };
  expect(savedHeroes(player, FormType.main)).toEqual(attack);

  await player.tap('WndForm', 'btnTab1');
  await tapHeroes(player, 'WndForm', ROOK, LYRA, IGNIS);
  await player.tap('WndForm', 'card8');
  await player.tap('WndForm', 'btnSave');

  await player.relogin();
  await openEditor(player);
  await player.sees('WndForm', 'card7');
  expect(player.text('WndForm', 'btnStyle')).toBe('Square');
  expect([savedHeroes(player, FormType.main), savedHeroes(player, FormType.defence)]).toEqual([attack, { 2: ROOK, 5: IGNIS }]);
});

road('recommended line-ups are browsed by camp, and lead to their heroes', { level: 40 }, async (player) => {
  await openEditor(player);
  await player.tap('WndForm', 'btnRecommend');
  await player.tap('WndRecommendLineup', 'btnR');
  expect([player.text('WndRecommendLineup', 'lineup_name'), player.shows('WndRecommendLineup', 'btnR')]).toEqual([
    'Frost and Storm',
    false,
  ]);
  await player.tap('WndRecommendLineup', 'btnCamp2');
  expect(player.shows('WndRecommendLineup', 'btnCamp3')).toBe(false);
  await player.tap('WndRecommendLineup', 'pos5');
  await player.sees('WndHeroMain', /Kaede/);
  expect(player.windows).not.toContain('WndForm');
});

road(
  'a newcomer looks at the next boss, and fights him with the line-up that the finger points to',
  { ...withFireHeroes, level: 3, map: 100003 },
  async (player) => {
    await player.tap('WndBarrageTalkBattle', 'btnForm');
    await player.picture('with the finger');
    await tapHeroes(player, 'WndForm', ARDEN, LYRA);
    await player.tap('WndForm', 'btnSave');
    expect(player.tips()).toEqual(['Place at least one hero.']);
    await player.tap('WndForm', 'btnAutoSet');
    await player.wait(1500);
    await player.close('WndFormSkillComb');

    await player.tap('WndForm', 'btnEnemy');
    await player.settle('WndForm');
    await player.picture('the enemy');
    expect(Number(player.text('WndForm', 'enemyPower'))).toBeGreaterThan(0);
    await player.tap('WndForm', 'btnChallenge');
    await player.watchBattle();
    expect(Object.values(savedHeroes(player, FormType.main))).toEqual(expect.arrayContaining([KAEDE, IGNIS, DRAKON, ROOK]));
    expect([player.record.attributes[Attr.highestMap], player.windows.includes('WndForm')]).toEqual([100004, false]);

    await player.tap('WndBattleRes', 'btnConfirm');
    await player.closeAll();
    await openEditor(player);
    await player.picture('before the arena is open');
    expect([0, 1].map((tab) => player.shows('WndForm', `btnTab${tab}`))).toEqual([true, false]);
  },
);

road('a battle that has begun behind the editor goes on with the old team', { veteran: true, map: 100010 }, async (player) => {
  // The answer to the first fight comes only when the editor is open.
  player.world.gameLine.delay = 3000;
  await player.tap('WndBattleInfo', 'btnAutoTask');
  await player.tap('WndBarrageTalkBattle', 'btnForm');
  await player.tap('WndForm', 'btnAutoSet');
  player.world.gameLine.delay = 5;
  await player.sees('WndBattleLineUp');
  player.tips();
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toContain('This fight began with your old team.');
});

const readyForContests = { ...withFireHeroes, level: 60, map: 100005 };

road('the three fields of the contest are lined up in the overview and one by one', readyForContests, async (player) => {
  const field = (n: number, part: string) => ['WndForm', `contest_comp${n}`, part] as const;
  await openEditor(player);
  await player.tap('WndForm', 'btnTab2');
  await tapHeroes(player, 'WndForm', ROOK, KAEDE, IGNIS);
  await player.drag([...field(0, 'pos0')], [...field(1, 'g_pos2')]);
  await player.picture('the overview');
  await player.tap('WndForm', 'btnSaveContest');
  expect(player.tips()).toContain('Line-up saved.');

  await player.tap(...field(2, 'btnEdit'));
  await tapHeroes(player, 'WndForm', ROOK, DRAKON);
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toContain('Already placed in team 2.');
  await player.relogin();
  const saved = [FormType.contest1, FormType.contest2, FormType.contest3].map((form) => savedHeroes(player, form));
  expect(saved).toEqual([{ 5: KAEDE, 8: IGNIS }, { 5: ROOK }, { 2: DRAKON }]);
});

road('eudemons are placed, dragged and saved', { level: 30, prepare: twoEudemons }, async (player) => {
  const slots = () => player.record.formations[FormType.main].posEudemon.map((id) => eudemonsOf.of(player.record)[id]?.nType ?? 0);
  await openEditor(player);
  await player.sees('WndForm', 'flagForm');
  await player.tap('WndForm', 'btnEudemon');
  await player.tap('WndForm', 'btnAuto');
  expect(slots()).toEqual([FROSTMANE, EMBERWING, 0, 0, 0]);
  await player.until(() => !player.shows('WndForm', 'flagForm'));
  await player.picture('eudemons');
  await player.drag(['WndForm', 'eudemon1'], ['WndForm', 'eudemon2']);
  await player.tap('WndForm', 'eudemon2');
  await player.tap('WndForm', 'compEudemon', 'btnSave');
  expect(slots()).toEqual([EMBERWING, 0, 0, 0, 0]);
});

function twoEudemons(actor: Actor): void {
  addPlainEudemon(actor, EMBERWING, 10);
  addPlainEudemon(actor, FROSTMANE, 50);
}

/** Five heroes of level 40 give the crystal its level. One Rook has that level himself, and another one has it from the crystal. */
function twoRooks(actor: Actor): void {
  for (const cardType of [KAEDE, IGNIS, DRAKON, 105100, 106100]) addHero(actor, cardType, 40);
  addHero(actor, ROOK, 40);
  crystals.of(actor.player).slots[6] = { nSlotPos: 6, idCard: addHero(actor, ROOK).idCard, nLeaveTimeStamp: 0 };
}

road('the awakened beast counts a hero with the level that the crystal lends him', { level: 40, prepare: twoRooks }, async (player) => {
  const rooks = Object.values(player.record.heroes).filter(({ idCardType }) => idCardType === ROOK);
  WndForm.Ins.Open(FormType.yearEudemonBoss, MapType.yearEudemonBoss);
  const powers: string[] = [];
  for (const { idCard } of rooks) {
    const toggle = () => player.tap('WndForm', 'list_card', ({ id }: Candidate) => id === idCard, 'card_head');
    await toggle();
    powers.push(player.text('WndForm', 'battle_power'));
    await toggle();
  }
  expect([rooks.map(({ u8Lev }) => u8Lev), new Set(powers).size, powers.includes('0')]).toEqual([[40, 1], 1, false]);
});
