import type { Ui } from '#core/ui/parts';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_destiny_tower_rank } from '#game/data/tables/s_destiny_tower_rank';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { DestinyTowerSchedule } from '../destiny/schedule';
import { Step } from '../destiny/schedule';
import { hasRanking, hasStanding, showSignUp, showStanding } from '../destiny/standing';
import { ZXDestinyTowerUserMgr } from '../destiny/ZXDestinyTowerUserMgr';

const SINGLE_SERVER_TITLE = 'ywwd235_1_png';
const MULTI_SERVER_TITLE = 'ywwd235_2_png';
const WAITING = 'ywbattlewd034_1_png';

export const rankingParts = {
  g_toptenz: Group,
  top_img1: Image,
  top_time: Label,
  rank_ico: Image,
  rank_name: Label,
  btnReward: Button,
  btnTopReward: Button,
  g_signup: Group,
  top_img_doing: Image,
  btnTopSignup: Button,
  g_top_item: Group,
  top_val: Label,
  top_item: each(Component, 0, 3),
  top_no_item: Label,
};

type RankingUi = Ui<typeof rankingParts>;

/** Shows the ranking of the destiny tower inside the window of the trial tower. */
export function showRanking(ui: RankingUi, schedule: DestinyTowerSchedule): void {
  const { show: isShown, step, mult_server: isMulti } = schedule;
  visible(ui.g_toptenz, isShown);
  if (!isShown) return;
  const isRanked = hasStanding(schedule);
  ui.top_img1.source = isMulti ? MULTI_SERVER_TITLE : SINGLE_SERVER_TITLE;
  ui.top_img_doing.source = WAITING;
  visible(ui.btnReward, isMulti);
  ui.btnTopReward.enabled = hasRanking(schedule);
  visible(ui.g_signup, !isRanked);
  visible(ui.g_top_item, isRanked);
  visible(ui.btnTopSignup, step === Step.signUp);
  showSignUp(ui.btnTopSignup, schedule);
  if (isRanked) showStanding(schedule, ui.top_val, ui.top_item, ui.top_no_item);
  const division = isMulti ? s_destiny_tower_rank.Ins.QueryRank(ZXDestinyTowerUserMgr.Ins.UserInfo.Rank) : undefined;
  for (const part of [ui.rank_ico, ui.rank_name]) visible(part, !!division);
  ui.rank_ico.source = division?.sk_rank_png;
  ui.rank_name.text = division?.sk_rank_name ?? '';
}
