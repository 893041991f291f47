import { ATTRIBUTE_FIELDS } from '#game/ui/eudemon/store/traits';
import type { CheckBox } from '#platform/ui/controls/CheckBox';
import { activeSkills, skillId, TOP_LEVEL } from '#world/features/eudemon/store/skills';
import { bring, DEWCAP, named, openDetail, PYRELORD } from '#world/features/eudemon/store/testing';
import type { Actor } from '#world/game/Actor';
import { type Climbs, fill, reads, tap, tryTap, type Way } from './climbsKit';

const [ASH, EUDEMON] = ['Ash', 'WndEudemonsMain'];
const VALUES = [200, 300, 400, 500, 600];
/** The best active skill at its highest level. */
const BEST_SKILL = skillId(Object.keys(activeSkills).at(-1) ?? 0, TOP_LEVEL);

function bringMany(actor: Actor): void {
  bring(actor, ASH, PYRELORD, VALUES);
  for (let i = 0; i < 200; i++) bring(actor, 'Spare', PYRELORD, VALUES, i < 40 ? { u32ActiveSkill: BEST_SKILL } : {});
}

/** Each of the better ones has another value at its highest. */
function bringFood(actor: Actor): void {
  bring(actor, ASH, PYRELORD, VALUES);
  for (const [i] of VALUES.entries()) bring(actor, 'Better', PYRELORD, VALUES.with(i, 1000));
  for (let i = 0; i < 400; i++) bring(actor, 'Food', DEWCAP, VALUES);
}

const raiseSkill =
  (tab: number): Way =>
  async (player, look) => {
    await player.tap(EUDEMON, `tab${tab}`);
    await fill(player, 'WndEudemonsChoice', [EUDEMON, 'g_skill', 'add']);
    if (player.shows(EUDEMON, 'checkProtect') && !player.control<CheckBox>(EUDEMON, 'checkProtect').selected)
      await player.tap(EUDEMON, 'checkProtect');
    look();
    await tryTap(player, EUDEMON, 'btnSkillUp');
  };

export const climbsOfEudemons: Climbs = {
  "a eudemon's skills": {
    feature: 'eudemon/detail',
    start: { level: 60, prepare: bringMany },
    open: (player) => openDetail(player, ASH),
    ways: [
      raiseSkill(1),
      raiseSkill(2),
      async (player, look) => {
        await player.tap(EUDEMON, 'tab3');
        await fill(player, 'WndEudemonsChoice', [EUDEMON, 'activeAdd']);
        look();
        await tryTap(player, EUDEMON, 'btnTransfer');
      },
    ],
    isAtTop(player) {
      const { u8PowerLev, u8PassiveLev, u32ActiveSkill } = named(player, ASH);
      return u8PowerLev === TOP_LEVEL && u8PassiveLev === TOP_LEVEL && u32ActiveSkill === BEST_SKILL;
    },
    mayFail: true,
  },
  'what a eudemon gains from others': {
    feature: 'eudemon/growth',
    start: { level: 60, prepare: bringFood },
    open: (player) => openDetail(player, ASH),
    ways: [
      async (player, look) => {
        if (!player.shows(EUDEMON, 'btnFuse')) return;
        await player.tap(EUDEMON, 'btnFuse');
        await fill(player, 'WndEudemonsChoice', ['WndEudemonsFuse', 'add']);
        look();
        await tryTap(player, 'WndEudemonsFuse', 'btnCompose');
      },
      async (player, look) => {
        if (!named(player, ASH).bIsAwake) {
          await player.tap(EUDEMON, 'btn_wake');
          look();
          await player.tap('WndEudemonsAwake', 'btnwake');
          while (player.shows('WndConfirmWake')) await player.tap('WndConfirmWake', 'Btn_Yes');
          return;
        }
        await player.tap(EUDEMON, 'eat');
        await player.tap('WndEudemonsDevour', 'add');
        if (!player.shows('WndEudemonsChoiceAll')) return;
        await player.tap('WndEudemonsChoiceAll', 'check');
        await player.tap('WndEudemonsChoiceAll', 'btnConfirm');
        look();
        await tryTap(player, 'WndEudemonsDevour', 'btnCompose');
      },
    ],
    isAtTop: (player) =>
      ATTRIBUTE_FIELDS.every(({ base, swallowed }) => named(player, ASH)[base] === 1000 && named(player, ASH)[swallowed] === 3000),
  },
  'the heart of a eudemon': {
    feature: 'eudemon/growth',
    start: { level: 60, prepare: (actor) => bring(actor, ASH, PYRELORD, VALUES, { bIsAwake: 1 }) },
    async open(player) {
      await openDetail(player, ASH);
      await player.tap(EUDEMON, 'star');
    },
    ways: [tap('WndEudemonsHeart', 'btnSwitch')],
    isAtTop: reads('WndEudemonsHeart', /The heart is at its highest star/),
  },
};
