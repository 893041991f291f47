import type { ControlPath } from '#game/data/tables/s_guide';
import { GuideTrack, type s_guide2_item } from '#game/data/tables/s_guide2';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { Func } from '#wire/Func';
import { table } from '#world/content/kit';
import { trialFloor } from '#world/features/pve/trialTower/content';
import { goalOf, TaskCounter, THREE_LINED_UP } from '../tasks/content';

type Step = Partial<s_guide2_item>;

export const Lesson = { firstBoss: 1, draw: 2001, lineUp: 2002, heroLevel: 2003, chest: 2004, explore: 2005, tower: 2006 } as const;

/** The explanation is 560 pixels wide. The offset is that of its centre. */
const words = (sk_intro: string, sk_intro_offX: number, sk_intro_offY: number): Step => ({ sk_intro, sk_intro_offX, sk_intro_offY });

/** Without offsets, the hole fits only on a square. These make it fit on a control of any size. */
function hole(width: number, height: number): Step {
  const longer = Math.max(width, height);
  const shift = (side: number) => Math.round((side - side ** 2 / longer) / 2);
  return { sk_ctrl_r: longer / 2, sk_ctrl_offX: shift(width), sk_ctrl_offY: shift(height) };
}

const tap = (sk_cls: string, sk_ctrl: ControlPath, ...looks: Step[]): Step =>
  Object.assign({ sk_cls, sk_ctrl, sk_delay: 300, sk_black_alpha: 0.62 }, ...looks);

/** A button of the bar at the lower edge of the screen. `x` is its distance from the middle of the screen. */
const tab = (button: string, x: number, text: string): Step => tap('WndBattle', [button], hole(100, 116), words(text, -x, -220));

const { teamLevel, trialTower } = GuideTrack;

/** The conditions must all hold. The first one decides the track. */
const guide = (sk_id: number, conditions: [GuideTrack, number][], ...steps: Step[]): Step[] =>
  steps.map((step, sk_taskIndex) => ({
    sk_id,
    sk_taskIndex,
    ...(!sk_taskIndex && { sk_trgType: conditions.map(([type]) => type), sk_trgVal: conditions.map(([, value]) => value) }),
    ...step,
  }));

/**
 * One of the lessons that follow each other on the road, each after a victory. Who has already reached `sk_achieve_id` does not get it.
 *
 * They are on the tower's track, because the tower is still closed. The other tracks would leave lessons out: that of the road's maps when a
 * player goes on to the next map before he closes the popups of the last one, and that of the team level when he logs in at a higher level.
 */
const afterVictory = (sk_id: number, level: number, sk_achieve_id: number, first: Step, ...others: Step[]): Step[] =>
  guide(
    sk_id,
    [
      [trialTower, trialFloor(0)],
      [teamLevel, level],
    ],
    { ...first, sk_achieve_id },
    ...others,
  );

const PANEL = 'WndBarrageTalkBattle';

const lessons = [
  guide(
    Lesson.firstBoss,
    [[teamLevel, 1]],
    tab('btnFight', 0, 'Welcome, commander! Your heroes march day and night. This button always brings you back to them.'),
    tap(PANEL, ['btnTask'], hole(196, 120), words('A boss bars the road. Challenge him, and the next map is yours!', -200, -220)),
  ),

  afterVictory(
    Lesson.draw,
    2,
    goalOf(TaskCounter.heroesRecruited),
    tab('btnMap', -104, 'Two heroes will not be enough for long. There are more in the city.'),
    tap('WndMapEntrance', ['btnLottery'], words('Heroes who seek a commander gather in this tent.', 220, 260)),
    tap('WndLotteryPreview2', ['btnItem1'], hole(270, 78), words('This call is free. Let us see who answers!', 120, -220)),
  ),
  afterVictory(
    Lesson.lineUp,
    1,
    THREE_LINED_UP,
    tap(PANEL, ['btnForm'], hole(92, 102), words('Only those in the line-up fight. Let us see who is in yours.', -260, -200)),
    tap('WndForm', ['btnAutoSet'], hole(250, 76), words('This places your strongest heroes.', 120, -220)),
    tap('WndForm', ['btnSave'], hole(250, 76), words('Well done. Now into battle!', -120, -220)),
  ),
  afterVictory(
    Lesson.heroLevel,
    1,
    goalOf(TaskCounter.heroesLevelled),
    tab('btnCard', -306, 'The bosses grow stronger, and so must your heroes.'),
    tap('WndHeroList', ['list', 0, 'g0'], hole(152, 213), words('Begin with your best one.', 240, 260)),
    tap('WndHeroMain', ['levelPanel', 'btnUp'], hole(260, 82), words('Experience and gold bring new levels.', -200, -220)),
  ),
  afterVictory(
    Lesson.chest,
    1,
    goalOf(TaskCounter.chestsEmptied),
    tap(PANEL, ['eftBX'], hole(130, 110), words('Your heroes fill this chest even while you are away. Open it!', 0, -220)),
  ),
  afterVictory(
    Lesson.explore,
    5,
    0,
    tab('btnAdventure', 104, 'You are strong enough to leave the road now and then. Let us explore.'),
    tap('WndAdventure', ['list', 0, 'img_adv'], hole(674, 238), words('New treasure waits here every day.', 0, 300)),
  ),

  guide(
    Lesson.tower,
    [[trialTower, trialFloor(1)]],
    tap('WndTrialTower', ['g_Spe'], words('The first floor is yours! Every fifth one brings a prize. Have a look.', -290, -230), {
      // Every guide begins on the running map.
      sk_predo_action: [{ cls: 'WndBattle', func: 'OnBtnTab', param: [TabNo.trials, null, Func.trialTower] }],
    }),
  ),
];

export const lessonTables = [table<s_guide2_item>('s_guide2', ['sk_id', 'sk_taskIndex'], lessons.flat())];
