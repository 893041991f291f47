import type { s_achieve_op_item } from '#game/data/tables/s_achieve_op';
import type { ControlPath, GuideStepParams, s_guide_item } from '#game/data/tables/s_guide';
import type { s_guide_achieve_item } from '#game/data/tables/s_guide_achieve';
import { Func } from '#wire/Func';
import { idsOf, table } from '#world/content/kit';
import { goalOf, TaskCounter } from '../tasks/content';

type Step = Partial<s_guide_item>;
type WithId<Row> = Row & { sk_id: number };

const ids = idsOf('hub', 30);
const FOR_BEGINNERS = 9999;
/** The finger is in the window's own skin, so everything that covers the window also covers the finger. */
const SKIN: ControlPath = [''];

const tap = (cls: string, ctrl: ControlPath, params: GuideStepParams = {}): Step => ({ cls, ctrl, showctrl: SKIN, params });
/** The finger stays there until the task can be claimed. */
const deed = (cls: string, ctrl: ControlPath, getway_id?: number): Step => tap(cls, ctrl, { getway_id, checkDone: true });

const onTheTask: Step = { ...tap('WndBattleInfo', ['g_task2']), showctrl: ['g_tasks'], eType: FOR_BEGINNERS };

/** The guides by the counter of their task. A list instead of a step contains variants of that step. */
const guides: [counter: number, ...steps: (Step | Step[])[]][] = [
  [
    TaskCounter.heroesLevelled,
    tap('WndHeroList', ['list', 0, 'g0'], { getway_id: Func.heroList }),
    deed('WndHeroMain', ['levelPanel', 'btnUp']),
  ],
  [TaskCounter.chestsEmptied, deed('WndBarrageTalkBattle', ['eftBX'])],
  [TaskCounter.heroesRecruited, deed('WndLotteryPreview2', ['btnItem1'], Func.recruitment)],
  [TaskCounter.quickFights, tap('WndBarrageTalkBattle', ['btnQuickFight']), deed('WndRapidFight', ['btnOk'])],
  [TaskCounter.equipmentForged, deed('WndCompEquip', ['btnCompound'], Func.equipCompound)],
  [TaskCounter.arenaFights, [0, 1, 2].map((slot) => deed('WndPKMain2', [`btnTarget${slot}`], Func.arena))],
];
/** In the last slot of the arena, a beginner can win. */
const WEAKEST_OPPONENT = 2;

const steps = guides.flatMap(([, ...ofGuide], n) =>
  ofGuide.flatMap((variants, sk_step) => [variants].flat().map((step) => ({ sk_guide_type: n + 1, sk_step, ...step }))),
);

export const taskGuideTables = [
  table<WithId<s_guide_item>>(
    's_guide',
    ['sk_id'],
    [onTheTask, ...steps].map((step, n) => ({ sk_id: ids.row(n + 1), ...step })),
  ),
  table<s_achieve_op_item>(
    's_achieve_op',
    ['sk_typeAch'],
    guides.map(([sk_typeAch], n) => ({ sk_typeAch, sk_op: 0, sk_brief: 0, sk_guide_type: n + 1 })),
  ),
  table<WithId<s_guide_achieve_item>>(
    's_guide_achieve',
    ['sk_id'],
    [{ sk_id: goalOf(TaskCounter.arenaFights), sk_step_index: WEAKEST_OPPONENT }],
  ),
];
