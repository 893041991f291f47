/*
 * Opens the result window with made-up battles and checks what a player would see, mode by mode.
 * The helper show closes the window and opens it again on the same skin, so whatever an earlier
 * result left behind would turn up in the next one, and several tests rely on this. Visibility is
 * judged through all parents by isSeen, and texts that arrive late are triggered by dispatching
 * events. Only the last test calls a function directly, without a window.
 */
import { beforeEach, expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { ReportType } from '#game/battle/report/ReportType';
import { ItemBase } from '#game/data/ItemBase';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { testHost } from '#platform/host/testing/TestHost';
import type { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { readAllSkins } from '#world/content/skins/skins';
import { stage, textsIn } from '#world/game/testing/screen';
import { RegAllWnd } from '../../RegAllWnd';
import type { ResUi } from './resParts';
import { mineAwards } from './strongholdPanels';
import { ended, fillModeTables, type Occasion, pretend, pretendModes } from './testing/madeUpResults';
import { WndBattleRes } from './WndBattleRes';

/**
 * Read once for the whole run, while the player, the link, the tables and the window are set up
 * again before each test.
 */
const skins = readAllSkins();

beforeEach(() => {
  RegAllWnd();
  new TestPlayer();
  TestLink.open();
  fillModeTables();
  pretendModes();
  openTestWindow(WndBattleRes, skins);
});

/** Shows another result in the same skin. */
function show(...result: Parameters<typeof ended>): ResUi {
  // Closing first makes every call a full new opening, even in the middle of a test.
  WndBattleRes.Ins.SimpleClose();
  WndBattleRes.Ins.Open(...ended(...result));
  return WndBattleRes.Ins.ui;
}

/**
 * A part is seen only if it and all its parents are visible. The undefined parent at the top ends
 * the climb with true. For the same reason a name that the skin lacks counts as seen, so a
 * misspelt entry in PANELS fails the test instead of passing unnoticed.
 */
const isSeen = (part: DisplayObject | undefined): boolean => !part || (part.visible && isSeen(part.parent));
/**
 * A hidden label gives undefined, which keeps it apart from a visible label with an empty text.
 */
const said = (...labels: Label[]) => labels.map((label) => (isSeen(label) ? label.text : undefined));

/**
 * The order matters: the seen names are joined in this order and compared as one string, so the
 * lists in modes must follow it.
 */
const PANELS = [
  ...[
    'g_Trial_Exp',
    'g_TrialBase',
    'g_TrialItem',
    'g_totalDmg',
    'g_heroicStar',
    'g_heroicItem',
    'g_challenge',
    'g_dmg_record',
    'g_revenge',
  ],
  ...['guildBattleWin', 'g_PkSuc_my', 'g_PkSuc_other', 'g_contest_pk', 'btnReplay_s', 'g_ms_Suc', 'g_ore_pve', 'g_ore_pvp'],
  ...[
    'BossDead',
    'g_Failed_reward',
    'g_PkFail_my',
    'g_PkFail_other',
    'g_Contest_f',
    'g_MSFail',
    'g_ore_hp',
    'g_ore_fail_item',
    'g_normalFail',
  ],
];

/**
 * Each row holds an occasion, the panels seen after a win, and those seen after a defeat. Every
 * panel of PANELS that is not named must be hidden.
 */
const modes: [Occasion, won: string, lost: string][] = [
  [{ mapType: MapType.mainLine }, 'g_Trial_Exp g_TrialBase g_TrialItem', 'g_normalFail'],
  [{ mapType: MapType.trialTower }, 'g_Trial_Exp g_TrialItem', 'g_normalFail'],
  [{ mapType: MapType.guildBoss }, 'g_Trial_Exp g_TrialItem g_totalDmg', 'g_Trial_Exp g_TrialItem g_totalDmg'],
  [{ mapType: MapType.heroicBiography }, 'g_Trial_Exp g_heroicStar g_heroicItem', 'g_normalFail'],
  [{ mapType: MapType.heroChallenge1 }, 'g_challenge', 'g_normalFail'],
  [{ mapType: MapType.ancientTemple }, 'g_heroicItem guildBattleWin', 'BossDead g_normalFail'],
  [{ mapType: MapType.weekendBoss }, 'g_dmg_record', 'g_dmg_record'],
  [{ mapType: MapType.mineGuard }, 'guildBattleWin g_ore_pve', 'g_ore_hp'],
  [{ kind: BtlKind.mine, ranking: ReportType.mine }, 'g_ore_pvp', 'g_ore_hp g_ore_fail_item'],
  [{ kind: BtlKind.talentRob }, 'g_Trial_Exp g_TrialItem', 'g_Failed_reward g_normalFail'],
  [{ kind: BtlKind.robRevenge }, 'g_Trial_Exp g_TrialItem g_revenge', 'g_normalFail'],
  [{ kind: BtlKind.expedition }, 'g_contest_pk g_ms_Suc', 'g_MSFail'],
  [{ kind: BtlKind.pkCS }, 'g_PkSuc_my', 'g_PkFail_my'],
  [{ ranking: Ranking.arena }, 'g_Trial_Exp g_PkSuc_my g_PkSuc_other', 'g_PkFail_my g_PkFail_other'],
  [{ ranking: Ranking.contest }, 'g_contest_pk btnReplay_s', 'g_Contest_f g_normalFail'],
  [{ ranking: Ranking.guildFort }, 'guildBattleWin g_ore_pvp', 'BossDead g_ore_hp g_ore_fail_item'],
];

it('shows the panels of each mode, and none of the result before it', () => {
  // Running forwards and then backwards lets each mode follow both of its neighbours, which brings
  // out panels that a mode fails to hide. Sixteen modes, each won and lost, make 64 results in a
  // row.
  for (const [occasion, ...expected] of [...modes, ...modes.toReversed()]) {
    const seen = [true, false].map((won) => {
      show(occasion, won);
      return PANELS.filter((name) => isSeen(WndBattleRes.Ins.GetTouchCtrl(name))).join(' ');
    });
    // The occasion is the message, because a failure inside the loop would not tell which mode it
    // came from.
    expect(seen, JSON.stringify(occasion)).toEqual(expected);
  }
});

it('says the same when it is drawn again, as it is at midnight', () => {
  // Sends the event for arrived records and runs a frame before reading, so that texts which come
  // late are there in both readings. The countdown is left out because it may differ between them.
  const texts = () => {
    Observer.dispatchEvent(Evt.pkRecordsArrived);
    testHost.frame();
    // All but the countdown.
    return textsIn(stage()).filter((text) => !text.startsWith('#21001241'));
  };
  for (const [occasion] of modes)
    for (const won of [true, false]) {
      show(occasion, won, [new ItemBase(Item.ore, 100)]);
      const before = texts();
      // Draws the open result a second time without closing it, so anything that a first drawing
      // adds or uses up would show as a difference.
      WndBattleRes.Ins.OnUpdateUI();
      expect(texts(), JSON.stringify(occasion)).toEqual(before);
    }
});

it('gives a slot neither to experience nor to nothing, and has fifteen in rows of five', () => {
  const slots = (...awards: ItemBase[]) => {
    const { TrialItem, g_item } = show({ mapType: MapType.mainLine }, true, awards);
    // The column count is read by its name, with an empty object in place of a missing layout,
    // which then gives undefined.
    return [[...TrialItem].filter(isSeen).length, Reflect.get(g_item.layout ?? {}, 'requestedColumnCount')];
  };
  // Eighteen medals fill the fifteen slots, and the columns are the smaller of 18 and 5. Below,
  // experience and the amount of 0 drop out, so two awards remain in two columns.
  expect(slots(...Array.from({ length: 18 }, () => new ItemBase(Item.friendshipMedal, 1)))).toEqual([15, 5]);
  expect(
    slots(
      new ItemBase(Item.teamExperience, 9),
      new ItemBase(Item.friendshipMedal, 0),
      new ItemBase(Item.friendshipMedal, 1),
      new ItemBase(Item.friendshipMedal, 1),
    ),
  ).toEqual([2, 2]);
});

// Both rows fit an opponent who starts at 1100: losing 8 leaves 1092, and gaining 12 makes 1112.
it.each([
  [true, ['12', '8', '1092'], ['King', 'Duke']],
  [false, ['8', '12', '1112'], ['Duke', 'King']],
])('tells of points and titles once they are known (won: %s)', (won, points, titles) => {
  // The labels come in pairs, with index 0 for a win and 1 for a defeat.
  const side = won ? 0 : 1;
  const ui = show({ ranking: Ranking.arena }, won);
  // The records of another mode arrive first.
  Observer.dispatchEvent(Evt.pkRecordsArrived, ReportType.mine);
  // The name is known at once, but records of another type must not reveal the score.
  expect(said(ui.otherName[side], ui.otherScore[side])).toEqual(['Isolde', undefined]);
  Observer.dispatchEvent(Evt.pkRecordsArrived, Ranking.arena);
  expect(said(ui.myChg[side], ui.otherChg[side], ui.otherScore[side])).toEqual(points);
  show({ ranking: Ranking.familyKing }, won);
  Observer.dispatchEvent(Evt.pkRecordsArrived);
  // This mode shows titles instead of points, so the change that was visible in the arena must be
  // hidden again.
  expect(said(ui.myJobName[side], ui.otherJobName[side], ui.myChg[side])).toEqual([...titles, undefined]);
});

it('does not show the last opponent for one who is unknown', () => {
  // The first result fills in an opponent. The second has none, and must clear the name and hide
  // the head instead of keeping them.
  const ui = show({ ranking: Ranking.contest });
  pretend(ContestMgr.Ins, { ContestTargetInfo: undefined });
  show({ ranking: Ranking.contest });
  expect([ui.contest_name2_s.text, ui.contest_head2_s.visible]).toEqual(['', false]);
});

it('lights the stars of the map that was fought', () => {
  const { star } = show({ mapType: MapType.heroicBiography });
  // Look 2 is a lit star and look 1 an unlit one, so two of three are lit.
  expect([...star].map(({ source }) => source)).toEqual([2, 2, 1].map((look) => `ufbg148_${look}_png`));
});

it('calls an equal damage a record, but not at the weekend boss', () => {
  // Both bosses are shown with damage equal to the best so far; only the weekend boss passes
  // mustBeat to showBest.
  const records = [MapType.openServerBoss, MapType.weekendBoss].map((mapType) => isSeen(show({ mapType }).new_dmg_record));
  expect(records).toEqual([true, false]);
});

it('says by how much a fort was weakened, and what a mine will bring', () => {
  const ui = show({ ranking: Ranking.guildFort }, false);
  // In these tests a formatted text reads as a number sign, the id of the text and then its
  // arguments, so the expected strings check the id as well as the values.
  expect(said(ui.BossDead, ui.g_ore_val)).toEqual(['#410000386 The North Fort', '#34500280 24.8']);
  // 100 times 1.15 is a little less than 115 to a computer.
  expect(show({ mapType: MapType.mineGuard }).mine_point.text).toMatch(/^#20010404 115 100 1.15/);
});

it('shows ore by where it comes from', () => {
  const shown = (total: number, gift: number, reached: number) =>
    mineAwards([new ItemBase(Item.friendshipMedal, 1), new ItemBase(Item.ore, total)], new ItemBase(Item.ore, gift), reached).map(
      ({ itemNum }) => itemNum,
    );
  // Of 100 ore, 20 and 30 are accounted for and the rest of 50 gets an entry. Of 50 nothing is
  // left, so there is no fourth entry. The medal comes first in both.
  expect([shown(100, 20, 30), shown(50, 20, 30)]).toEqual([
    [1, 20, 30, 50],
    [1, 20, 30],
  ]);
});
