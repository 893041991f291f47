/*
 * Checks how a flat list of report events is grouped into a turn with its casts, targets, answers
 * and newcomers. The events go through addFight into a new battle, whose player then hands out the
 * first turn. The helpers cast and told flatten that turn into short arrays and strings, so that
 * an expectation shows at a glance which change landed on whom, and in which cast.
 */
import { describe, expect, it } from 'vitest';
import type { ReportEvent } from '#world/battle/Story';
import type { AttrParam } from './AttrParam';
import type { FTRole } from './FTRole';
import type { FTSkillInfo } from './FTSkillInfo';
import type { FTTurnInfo } from './FTTurnInfo';
import { wirePos } from './places';
import { addFight, newBattle } from './testing/reports';

const BLOW = 1001001;
const OTHER = 1002001;
/**
 * Used both as the buff of worked and as the mTriggerId of hp, which ties a loss of HP to the buff
 * instead of a skill.
 */
const POISON = 100001001;

const round: ReportEvent = { type: 1, mRoundNO: 1 };
const turn = (mUserPos: number): ReportEvent => ({ type: 2, mUserPos });
const hit = (mUserPos: number, mTargetPos: number, mSkillID = BLOW): ReportEvent => ({
  type: 3,
  mUserPos,
  mSkillID,
  mTargetPos,
  mSkillRes: 2,
});
/**
 * Only mVal shows up in the expectations, as attribute 6: hp(51, 9) is told as 51 6=9. The trigger
 * decides which cast the change belongs to.
 */
const hp = (mUserPos: number, mVal: number, mTriggerId = BLOW): ReportEvent => ({ type: 5, mUserPos, mVal, mChgVal: -10, mTriggerId });
const worked = (mUserPos: number, u8TriggerPos = 0): ReportEvent => ({ type: 4, mUserPos, mBuffRes: 2, mnBuffId: POISON, u8TriggerPos });

/** The first turn of a fight. */
function firstTurn(...events: ReportEvent[]): FTTurnInfo {
  const battle = newBattle();
  addFight(battle.Data.Info, events);
  // addFight leaves the report open, so it is completed here before the player starts and is asked
  // for a turn.
  battle.Data.Info.OnAllEvtRcv();
  const player = battle.GetPhaFight().EvtMgr;
  player.Start();
  const first = player.NextTurnInfo();
  if (!first) throw new Error('no turn');
  return first;
}

/** A role by its place, and what changes on it before and with the hit: attribute=value. */
function told(role: FTRole | undefined): string {
  if (!role) return '';
  // Reflect.get reads mAttrP by name, past the type checker. In both lists the attributes come
  // first and the buffs after them, so the text doesn't show how the two were mixed in time.
  const [before, after] = [role.PreData, role.PostData].map((data) =>
    (Reflect.get(data, 'mAttrP') as AttrParam[])
      .map(({ Type, Val }) => `${Type}=${Val}`)
      .concat(data.Buffs.map(({ Result }) => `buff${Result}`)),
  );
  // Changes from PreData stand in brackets, those from PostData don't: 1 (6=9) (buff2) changed
  // before the hit, 51 6=9 with it. A role without changes is just its place.
  return [wirePos(role.Camp, role.CampPos), ...before.map((change) => `(${change})`), ...after].join(' ');
}

/** A cast: its skill, who casts it, whom it strikes, and on whom else something changes. */
const cast = ({ mSkillID, mCaster, mTargets, mUTargets }: FTSkillInfo): (string | number)[] => [
  mSkillID,
  told(mCaster),
  mTargets.map(told).join(', '),
  mUTargets.map(told).join(', '),
];

const casts = (...events: ReportEvent[]) => firstTurn(...events).mSkills.map(cast);

describe('a turn', () => {
  // Each row has a name, the events after the turn's start, and the expected casts. A hit on a new
  // target joins the running cast, while a repeated target, another skill or an event of type 16
  // begins the next one. A change goes to the cast whose skill it names: in the row with another
  // skill, hp(51, 9) names BLOW and lands there, although the hit of OTHER came before it. In the
  // last row the second fall is told as 39=1, not as another 6=0.
  it.each<[string, ReportEvent[], (string | number)[][]]>([
    ['one cast on several targets', [hit(1, 51), hp(51, 9), hit(1, 52), hp(52, 8)], [[BLOW, '1', '51 6=9, 52 6=8', '']]],
    [
      'a second blow on the same target',
      [hit(1, 51), hp(51, 9), hit(1, 51), hp(51, 8)],
      [
        [BLOW, '1', '51 6=9', ''],
        [BLOW, '1', '51 6=8', ''],
      ],
    ],
    [
      'a cast of its own that was announced',
      [hit(1, 51), { type: 16, mUserPos: 1, mSkillID: BLOW }, hit(1, 52), hit(1, 53)],
      [
        [BLOW, '1', '51', ''],
        [BLOW, '1', '52, 53', ''],
      ],
    ],
    [
      'another skill',
      [hit(1, 51), hit(1, 51, OTHER), hp(51, 9)],
      [
        [BLOW, '1', '51 6=9', ''],
        [OTHER, '1', '51', ''],
      ],
    ],
    ['what the caster does to himself', [hit(1, 1), hp(1, 9)], [[BLOW, '1 6=9', '1', '']]],
    ['somebody who is struck after he was touched', [hit(1, 51), hp(52, 9), hit(1, 52), hp(52, 8)], [[BLOW, '1', '51, 52 6=9 6=8', '']]],
    [
      'a buff that worked before the first skill',
      [worked(1), hp(1, 9, POISON), hit(1, 51)],
      [
        [0, '1 (6=9) (buff2)', '', ''],
        [BLOW, '1', '51', ''],
      ],
    ],
    ['a buff of the caster', [hit(1, 51), worked(52, 1), hp(52, 9, POISON)], [[BLOW, '1', '51', '52 6=9 buff2']]],
    [
      'who falls and comes back, and falls again',
      [hit(1, 51), hp(51, 0), { type: 8, mUserPos: 51, mVal: 30, mChgVal: 30, mTriggerId: BLOW }, hp(51, 20), hp(51, 0)],
      [[BLOW, '1', '51 6=0 38=20 6=20 39=1', '']],
    ],
  ])('tells %s', (_what, events, expected) => {
    expect(casts(round, turn(1), ...events)).toEqual(expected);
  });

  it('gives the closing phase a cast of its own', () => {
    // The event of type 22 ends the running cast. What follows goes into a cast with skill 0 and
    // the turn's owner as caster, where both buffs count as changes before the hit.
    expect(casts(round, turn(1), hit(1, 51), { type: 22, mRoundNO: 1 }, worked(51), worked(52))).toEqual([
      [BLOW, '1', '51', ''],
      [0, '1', '', '51 (buff2), 52 (buff2)'],
    ]);
  });

  it('opens the battle with what is there before the first round', () => {
    const before = worked(1, 1);
    const newcomer: ReportEvent = { type: 21, mEudemonType: 800001, mUserPos: 22, mSkillPoint: 2, nMaxSkillPoint: 3 };
    // What precedes the first round is gathered in a cast of its own at the head of the first
    // turn, with place 0 as caster. The newcomer's nMaxSkillPoint 3 becomes 55=3 and his
    // mSkillPoint 2 becomes 54=2.
    expect(casts(before, newcomer, round, turn(1), hit(1, 51))).toEqual([
      [27001, '0', '', '1 (buff2), 22 (55=3) (54=2)'],
      [BLOW, '1', '51', ''],
    ]);
  });

  it('strikes the protector in place of whom he covers', () => {
    // In the event of type 9 the protector is mUserPos 52 and the one he covers mTargetPos 51. The
    // hit still names 51, yet 52 becomes the target, and 51 is kept among the others without a
    // change.
    expect(casts(round, turn(1), { type: 9, mUserPos: 52, mTargetPos: 51 }, hit(1, 51), hp(52, 9))).toEqual([[BLOW, '1', '52 6=9', '51']]);
  });

  it('belongs to one role until somebody else has his', () => {
    // Two turn events in a row for place 1 merge into one turn with two casts. The turn of 51
    // begins another, so the first isn't the last.
    const first = firstTurn(round, turn(1), hit(1, 51), turn(1), hit(1, 51), turn(51), hit(51, 1));
    expect([first.mSkills.length, first.mRoundNO, first.mIsLastTurn]).toEqual([2, 1, false]);
  });
});

describe('an answer', () => {
  it('is a turn of its own of who was struck', () => {
    // OTHER is cast by 51, who has just been struck, so it doesn't become a second cast of the
    // turn but hangs on 51 as AtkBackInfo. The buff triggered by 51 follows it there.
    const [skill] = firstTurn(round, turn(1), hit(1, 51), hp(51, 9), hit(51, 1, OTHER), hp(1, 8, OTHER), worked(1, 51)).mSkills;
    const back = skill.mTargets[0].AtkBackInfo;
    expect(cast(skill)).toEqual([BLOW, '1', '51 6=9', '']);
    // CampPos counts within a camp, so the owner's 1 stands for place 51.
    expect([back?.mSkills.map(cast), back?.mTurnOwner.CampPos, back?.IsAtkBackTurn]).toEqual([[[OTHER, '51', '1 6=8 buff2', '']], 1, true]);
  });

  it('goes on with further blows', () => {
    // Inside an answer a repeated target begins a new cast too, and each HP value stays with its
    // own blow.
    const [skill] = firstTurn(round, turn(1), hit(1, 51), hit(51, 1, OTHER), hp(1, 8, OTHER), hit(51, 1, OTHER), hp(1, 7, OTHER)).mSkills;
    expect(skill.mTargets[0].AtkBackInfo?.mSkills.map(cast)).toEqual([
      [OTHER, '51', '1 6=8', ''],
      [OTHER, '51', '1 6=7', ''],
    ]);
  });

  it('comes from the eudemon as well', () => {
    const ball: ReportEvent = { type: 20, mUserPos: 22, mVal: 3, mTriggerId: BLOW };
    const [skill] = firstTurn(round, turn(1), hit(1, 51), ball, hit(22, 51, 880001001), hp(51, 5, 880001001)).mSkills;
    expect(cast(skill)).toEqual([BLOW, '1', '51 57=1', '22 (56=3)']);
    // Place 22 wasn't struck itself, so its answer hangs on its entry in mUTargets, not on the
    // target 51.
    expect(skill.mUTargets[0].AtkBackInfo?.mSkills.map(cast)).toEqual([[880001001, '22', '51 6=5', '']]);
  });

  it('has the last word over what it changed before', () => {
    const [skill] = firstTurn(round, turn(1), hit(1, 51), hit(51, 51, OTHER), hp(51, 8, OTHER), hp(51, 7)).mSkills;
    const answer = skill.mTargets[0].AtkBackInfo?.mSkills[0].mCaster?.PostData;
    // The answer's 8 is marked Rewrite, while the 7 that BLOW reports later stays with the struck
    // target.
    expect((Reflect.get(answer ?? {}, 'mAttrP') as AttrParam[]).map(({ Val, Rewrite }) => [Val, Rewrite])).toEqual([[8, true]]);
    expect(told(skill.mTargets[0])).toBe('51 6=7');
  });
});

describe('whoever enters', () => {
  it('comes with the cast that brings him, or before the first', () => {
    const eudemon: ReportEvent = { type: 21, mEudemonType: 800002, mUserPos: 73, mSkillPoint: 2, nMaxSkillPoint: 2 };
    const called: ReportEvent = { type: 28, nOutPos: 2, nCallerPos: 1, i64MaxHp: 30 };
    // The eudemon enters before any hit and so belongs to the turn; place 2 is called after the
    // hit and belongs to that cast. The event of type 29 then gives place 2 its 6=0.
    const first = firstTurn(round, turn(1), eudemon, hit(1, 1), called, { type: 29, nDownPos: 2 });
    expect(first.mNewRoles).toMatchObject([{ pos: 73, mCardType: 800002, mSkillPoint: 2 }]);
    expect(first.mSkills[0].mNewRoleInSkill).toMatchObject([{ pos: 2, mMaxHP: 30, CallerPos: 1 }]);
    expect(cast(first.mSkills[0])).toEqual([BLOW, '1', '1', '2 6=0']);
  });

  it('strikes when he is there', () => {
    const eudemon: ReportEvent = { type: 21, mEudemonType: 800002, mUserPos: 23 };
    const [skill] = firstTurn(round, turn(1), hit(1, 51), eudemon, hit(23, 51, 880001001), hp(51, 4, 880001001)).mSkills;
    const [entering] = skill.mNewRoleInSkill;
    // A newcomer's blow is kept in his own entry as _skill. Without one the left side is undefined
    // and the comparison fails.
    expect(entering._skill && cast(entering._skill)).toEqual([880001001, '23', '51 6=4', '']);
  });
});

describe('a copy of a cast', () => {
  it('shares what happens once, and answers nothing', () => {
    const [skill] = firstTurn(round, turn(1), hit(1, 51), worked(51, 1), hit(51, 1, OTHER)).mSkills;
    // Without atkBackInfo the clone counts as a copy and drops the answer; asking for it below
    // gives a clone that keeps the answer and isn't marked as a copy.
    const copy = skill.Clone(undefined, { targets: true });
    expect([cast(copy), copy.mIsCopy, copy.mTargets[0].AtkBackInfo]).toEqual([cast(skill), true, undefined]);
    // toBe demands the very same buff object, not an equal one, so state kept on it is common to
    // the cast and its copy.
    expect(copy.mTargets[0].PostData.Buffs[0]).toBe(skill.mTargets[0].PostData.Buffs[0]);
    const own = skill.Clone(undefined, { targets: true, atkBackInfo: true });
    expect([own.mIsCopy, own.mTargets[0].AtkBackInfo]).toEqual([false, skill.mTargets[0].AtkBackInfo]);
  });
});
