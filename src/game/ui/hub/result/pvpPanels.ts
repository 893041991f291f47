/** Battles against other players: both sides, and what the battle has changed for them. */

import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_ms_expedition_robot } from '#game/data/tables/s_ms_expedition_robot';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { showHolder } from '#game/ui/pvp/serverBattle/drawing';
import { ServerBattleMgr } from '#game/ui/pvp/serverBattle/ServerBattleMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { tmpHeadParam } from '../../common/HeadParam';
import { SlotAttr, tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { type Portrait, showMe, showNobody, showPerson, showPlayer } from '../../reports/portraits';
import { conceal, fillSlots, isSomething, reveal } from './draw';
import type { ResultView } from './ResultView';
import type { ResUi } from './resParts';

/**
 * The text takes the number of the server first and the name of the player second.
 */
const SERVER_AND_NAME = 420000243;

// ---- the arenas and the ladder of the family kings

/** The skin has these parts twice: for a victory and for a defeat. */
enum Side {
  /**
   * The values are indices into the paired arrays of the skin, such as `ui.myHead`: the part for
   * the victory must be at 0 and the one for the defeat at 1.
   */
  won = 0,
  lost = 1,
}

const sideOf = ({ isWon }: ResultView): Side => (isWon ? Side.won : Side.lost);
/**
 * Bundles the head and the name of one side, in the form the portrait functions expect.
 */
const opponentAt = (ui: ResUi, side: Side): Portrait => ({ head: ui.otherHead[side], name: ui.otherName[side] });

/** Shows the player and his awards. Points, titles and the opponent stay hidden until the caller shows them. */
function showDuel(view: ResultView, withOpponent: boolean): void {
  const { ui, isWon } = view;
  const side = sideOf(view);
  reveal(...(isWon ? [ui.g_PkSuc, ui.g_PkSuc_my] : [ui.g_PkFail, ui.g_PkFail_my]));
  visible(isWon ? ui.g_PkSuc_other : ui.g_PkFail_other, withOpponent);
  conceal(ui.g_normalFail);
  // Only the side in use is hidden here, because the other one lies in a group that this result
  // does not show.
  for (const parts of [ui.g_myScore, ui.g_myChg, ui.myJobName, ui.g_otherScore, ui.g_otherChg, ui.otherJobName]) conceal(parts[side]);
  showMe({ head: ui.myHead[side], name: ui.myName[side] });
  // Empties the opponent's portrait first. If the caller finds no target, nobody is shown rather
  // than the opponent of an earlier battle. Callers must therefore draw the opponent after
  // `showDuel`.
  showNobody(opponentAt(ui, side));
  PartUI_PkItem(view);
}

/**
 * Empty awards are dropped before the slots are filled, so they leave no gaps between the others.
 */
function PartUI_PkItem({ ui, isWon, awards }: ResultView): void {
  fillSlots(isWon ? ui.pkItem0_ : ui.pkItem1_, awards.filter(isSomething));
}

/** The records of other modes arrive with the same event. It brings their kind, unless the server has sent no list. */
function whenFightsArrive(view: ResultView, kind: number, draw: (ui: ResUi, side: Side) => void): void {
  // While the arena waits for its list, an event with the kind of another mode is ignored; one
  // without a kind is accepted. The side is worked out when the event arrives, not when the
  // waiting begins.
  view.whenTold(Evt.pkRecordsArrived, (arrived) => {
    if (arrived === undefined || arrived === kind) draw(view.ui, sideOf(view));
  });
}

/** The points are shown when the list of the latest fights has arrived. */
export function PartUI_Pk(view: ResultView): void {
  ZXPVPMgr.Ins.UpdateEvent(Ranking.arena, true);
  showDuel(view, true);
  // The portraits are drawn at once, and the points follow in `PartUI_PkScore`. Without a target
  // the opponent stays empty.
  const target = getWnd('WndPKMain2').GetFightTarget();
  if (target) showPerson(opponentAt(view.ui, sideOf(view)), tmpHeadParam.get().SetTargetInfo(target), target.name, target.growthVip);
  whenFightsArrive(view, Ranking.arena, PartUI_PkScore);
}

function PartUI_PkScore(ui: ResUi, side: Side): void {
  // The target is asked for again because this runs later, when the event arrives; by then there
  // may be none.
  const target = getWnd('WndPKMain2').GetFightTarget();
  if (!target) return;
  const me = ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
  // Only fights the player has started against this target count. If there are several, the first
  // in the list is taken, so the result depends on the order of the list.
  const fight = ZXPVPMgr.Ins.GetEventList(Ranking.arena).find(({ atker, defender }) => atker === me && defender === target.idRole);
  // If the fight is not in the list, both changes are 0 and the opponent's points appear
  // unchanged.
  const { i32Money: gain = 0, i32ChangeValue: loss = 0 } = fight ?? {};
  const isWon = side === Side.won;
  reveal(ui.g_myScore[side], ui.g_myChg[side], ui.g_otherScore[side], ui.g_otherChg[side]);
  // A value of 0 counts as not ranked yet and is replaced by the default points.
  ui.myScore[side].text = String(ZXToptenzMgr.Ins.GetMyVal(Ranking.arena) || ZX_GLOBAL.PK_USER_DEFAULT_POINT);
  ui.myChg[side].text = String(isWon ? gain : loss);
  // The target's points are those from before the battle, so the change is applied here. With 1000
  // points, a gain of 12 and a loss of 8, a victory shows 992 for him and 12 as the player's
  // change; a defeat shows 1012 and 8.
  ui.otherScore[side].text = String(isWon ? target.val - loss : target.val + gain);
  ui.otherChg[side].text = String(isWon ? loss : gain);
}

/**
 * Runs like `PartUI_Pk`, but the target comes from the window of the family kings, and positions
 * take the place of points.
 */
export function PartUI_LeagueLeaderPK(view: ResultView): void {
  ZXPVPMgr.Ins.UpdateEvent(Ranking.familyKing, true);
  showDuel(view, true);
  const target = getWnd('WndFamilyKingReady').GetTargetInfo();
  if (target) showPerson(opponentAt(view.ui, sideOf(view)), tmpHeadParam.get().SetRankInfo(target), target.name, target.growthVip);
  whenFightsArrive(view, Ranking.familyKing, PartUI_LeagueLeaderPkScore);
}

/** The winner gets the position that was fought for, and the loser gets the one below it. */
function PartUI_LeagueLeaderPkScore(ui: ResUi, side: Side): void {
  const target = getWnd('WndFamilyKingReady').GetTargetInfo();
  if (!target) return;
  // A larger number is a lower position. If position 2 was fought for, the winner gets the name of
  // 2 and the loser the name of 3.
  const [upper, lower] = [target.pos, target.pos + 1].map((pos) => s_league_job.Ins.QueryName(pos));
  reveal(ui.myJobName[side], ui.otherJobName[side]);
  ui.myScore[side].text = String(ZXToptenzMgr.Ins.GetMyVal(Ranking.familyKing));
  ui.myJobName[side].text = side === Side.won ? upper : lower;
  ui.otherJobName[side].text = side === Side.won ? lower : upper;
}

/** The arena between servers: only the player is shown, and a defeat costs nothing. */
export function PartUI_PKCS(view: ResultView): void {
  const { ui, info, isWon } = view;
  const me = ZXPKCSMgr.Ins.GetUserInfo();
  // Without the player's own data nothing is drawn, not even the awards.
  if (!me) return;
  const side = sideOf(view);
  showDuel(view, false);
  reveal(ui.g_myScore[side]);
  ui.myScore[side].text = String(me.nScore);
  // The group of the change is hidden after a defeat, so its text is written only for a victory.
  visible(ui.g_myChg[side], isWon);
  if (isWon) ui.myChg[side].text = String(ZXPKCSMgr.Ins.GetTargetScore(info.extra_targetID));
}

/** The battle between servers: the opponent is the player who has held the position. */
export function PartUI_ServerBattle(view: ResultView): void {
  // Must come first: `showDuel` empties the opponent's portrait and would wipe the holder out
  // again.
  showDuel(view, true);
  showHolder(opponentAt(view.ui, sideOf(view)), ServerBattleMgr.Ins.mDoBattleIDTatget);
}

// ---- contests

/** The parts of the victory, or of the defeat. */
const contestOf = (ui: ResUi, isWon: boolean) =>
  isWon
    ? {
        groups: [ui.g_Contest_s, ui.g_contest_pk],
        me: { head: ui.contest_head_s, name: ui.contest_name_s, medal: ui.contest_win_s },
        other: { head: ui.contest_head2_s, name: ui.contest_name2_s, medal: ui.contest_win2_s },
        score: ui.contest_score_s,
        buttons: [ui.btnReplay_s, ui.btnGuild_s, ui.btnLeague_s],
      }
    : {
        groups: [ui.g_Contest_f],
        me: { head: ui.contest_head_f, name: ui.contest_name_f, medal: ui.contest_win_f },
        other: { head: ui.contest_head2_f, name: ui.contest_name2_f, medal: ui.contest_win2_f },
        score: ui.contest_score_f,
        buttons: [ui.btnReplay_f, ui.btnGuild_f, ui.btnLeague_f],
      };

export function PartUI_Contest({ ui, battle, isWon }: ResultView): void {
  // From here on, victory and defeat differ only in the parts that `contestOf` returns, so the
  // steps below serve both.
  const { groups, me, other, score, buttons } = contestOf(ui, isWon);
  reveal(...groups, score, ...buttons);
  // A contest has its own buttons, so the general ones for going back and for trying again give
  // way to them.
  conceal(ui.winBackG, ui.btnWinBack, ui.g_Failed_Button, ui.Back, ui.btnMore);
  showMe(me);
  showPlayer(other, ContestMgr.Ins.ContestTargetInfo);
  // Exactly one of the two medals is visible, the one of the winner.
  visible(me.medal, isWon);
  visible(other.medal, !isWon);
  const [fights, wins] = [battle.Data.Info.GetTotalUnit(), battle.Data.Info.GetTotalWin()];
  // Three fights with two wins give "2 : 1". For a single fight the score stays empty, as the
  // title already tells the result.
  score.text = fights > 1 ? `${wins} : ${fights - wins}` : '';
}

// ---- expeditions

const SERVERS = 1000;

export function PartUI_MSExpedition({ ui, awards, isWon }: ResultView): void {
  if (isWon) {
    // Expeditions use the panel of contests.
    const { groups, me, other, score, buttons } = contestOf(ui, true);
    reveal(...groups, ui.g_ms_Suc, me.medal);
    // These parts lie inside the groups just shown but belong to contests, so they are hidden one
    // by one.
    conceal(score, ...buttons, other.medal);
    showMe(me);
    showOpponent(other);
    fillSlots(ui.MSItem, awards.filter(isSomething));
  } else {
    // The defeat has its own parts instead of those of contests, and the medal goes to the
    // opponent.
    reveal(ui.g_MSFail, ui.MS_win2_f);
    conceal(ui.g_normalFail, ui.MS_win_f);
    showMe({ head: ui.MS_head_f, name: ui.MS_name_f });
    showOpponent({ head: ui.MS_head2_f, name: ui.MS_name2_f });
    showFallen(ui);
  }
}

/** The heroes who have fought, in grey. */
function showFallen(ui: ResUi): void {
  const main = getWnd('WndMSExpeditionMain');
  // Cards the main window does not know become an empty list, which `flatMap` drops, so the
  // remaining ones follow each other without gaps.
  const cards = ZXMSExpeditionMgr.Ins.GetBtlCardObj().flatMap((id) => main.GetFormCInfo(id) ?? []);
  for (const [n, slot] of ui.MSfailed_card.entries()) {
    // The slots count from 1: the first card goes into slot 1, and index 0 finds no card and is
    // hidden.
    const card = cards[n - 1];
    visible(slot, !!card);
    if (!card) continue;
    const shown = tmpItemParam.get().SetCardInfo(card);
    // The mark is set to 0 explicitly for the player's own heroes; 1 is for those borrowed from a
    // friend.
    item.SetParam(slot, shown.SetAttr(SlotAttr.lent, main.IsFriendTag(card.idCard) ? 1 : 0));
    MainCommon.setComponentGray(slot, true);
  }
}

/** Shows the opponent: a player of any server, or a robot from the table. */
function showOpponent(portrait: Portrait): void {
  const id = ZXMSExpeditionMgr.Ins.GetBtlTarget();
  // The id alone tells players and robots apart. A player who cannot be found is not looked up
  // among the robots.
  if (MainCommon.IsUserID(id)) {
    const player = ZXPlayerMgr.Ins.QueryPlayer(id, FormType.expedition);
    showPlayer(portrait, player);
    // Replaces the name `showPlayer` has written, so it has to come after it. The server's number
    // is the remainder: 2005 gives 5, while 3000 gives 0, which is raised to 1.
    if (player?.gs_id) portrait.name.text = strFormat(SERVER_AND_NAME, Math.max(1, player.gs_id % SERVERS), player.name);
    return;
  }
  const robot = s_ms_expedition_robot.Ins.Query(id);
  // A robot needs both its own row and the card that lends it a face; if either is missing, nobody
  // is shown.
  if (robot && s_card.Ins.Query(robot.sk_facade_card))
    showPerson(portrait, tmpHeadParam.get().SetCardType(robot.sk_facade_card).SetLev(robot.sk_team_lev), robot.sk_name);
  else showNobody(portrait);
}
