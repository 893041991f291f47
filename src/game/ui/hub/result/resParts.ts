/** The parts of the result's skin. This file imports no features, so every feature can import it. */

import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, optional, type Ui } from '#core/ui/parts';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

const victory = {
  g_Suc: UIComponent,
  g_Win: UIComponent,
  ImgWin1: UIComponent,
  ImgWin2: UIComponent,
  ani_win: TweenGroup,
  BattleName: Label,
  btnReportWin: Button,
  g_confirm: UIComponent,
  btnConfirm: Button,
  labAutoClose: Label,
  g_next: UIComponent,
  btnNext: Button,
  checkAutoNext: CheckBox,
  winBackG: UIComponent,
  btnWinBack: Button,
  qqShareG: UIComponent,
  g_totalDmg: UIComponent,
  totalDmg: Label,
  /** A line that says what was won. */
  guildBattleWin: Label,
  gBtlScore: optional(UIComponent),
};

const defeat = {
  g_Failed: UIComponent,
  ImgFailed1: UIComponent,
  ImgFailed2: UIComponent,
  BattleNameFailed: Label,
  btnReportFailed: Button,
  g_Failed_Button: UIComponent,
  btnFailConfirm: Button,
  labFailAutoClose: Label,
  Back: UIComponent,
  btnMore: Button,
  maxRound: UIComponent,
  /** A line that names the boss or the fort that was not beaten. */
  BossDead: Label,
  g_Failed_item: optional(UIComponent),

  /** Ways to become stronger: those of the table, or else the three usual ones. */
  g_normalFail: UIComponent,
  g_failed_getway: UIComponent,
  btnFGetway: each(optional(Button), 0, 5),
  FlagGetway: each(optional(UIComponent), 0, 5),
  g_usual_getway: UIComponent,
  btnLottery: Button,
  btnCard: Button,
  btnEquip: Button,

  g_seek: UIComponent,
  seekTimes: Label,
  btnSeek: Button,
};

/** Experience, money and items. */
const awards = {
  g_Trial: UIComponent,
  g_Trial_Exp: UIComponent,
  TrialLev: Label,
  TrialBar: ZXProgressBar,
  TrialBarNum: Label,
  g_TrialBase: UIComponent,
  g_Trial_Base: each(UIComponent, 0, 1),
  Trial_Base_Name: each(Label, 0, 1),
  Trial_Base_Num: each(Label, 0, 1),
  Trial_Base_Icon: each(Image, 0, 1),
  g_TrialItem: UIComponent,
  g_item: Group,
  trialPlaces: each(UIComponent, 0, 14, 'g_TrialItem#'),
  TrialItem: each(Component, 0, 14),
  ani_trial_simple: TweenGroup,

  g_heroic: UIComponent,
  g_heroicStar: UIComponent,
  star: each(Image, 1, 3),
  g_heroicItem: UIComponent,
  hItem: each(Component, 0, 4),

  g_challenge: UIComponent,
  g_challengeitem: each(UIComponent, 0, 4),
  challengeitem: each(Component, 0, 4),
};

const robbery = {
  g_revenge: UIComponent,
  revengeName: Label,
  g_Failed_reward: UIComponent,
  f_lev: Label,
  f_prg: ProgressBar,
  f_lev_prg: Label,
  f_itemIcon1: UIComponent,
  f_itemNum: each(Label, 1, 2),
  f_item: each(Component, 0, 4),
};

/** Bosses for which the damage counts. */
const records = {
  g_dmg_record: UIComponent,
  g_RankImg: UIComponent,
  highest_dmg: Label,
  new_dmg_record: UIComponent,
  dmg_lev_desc: Label,
  g_dmg_bar: UIComponent,
  dmg_bar: ProgressBar,
  dmg_bar_num: Label,
  g_dmg_icon: UIComponent,
  dmg_icon: Image,
  dmg_icon_lev: BitmapLabel,
  cur_dmg_g: UIComponent,
  current_dmg: Label,
  g_eudemonsitem: UIComponent,
  eudemonPlaces: each(UIComponent, 1, 5, 'g_eudemonsitem#'),
  eudemonsitem: each(Component, 1, 5),
};

/** Arenas and the ladder: 0 is in the victory, 1 in the defeat. */
const duels = {
  g_PkSuc: UIComponent,
  g_PkSuc_my: UIComponent,
  g_PkSuc_other: UIComponent,
  pkItem0_: each(Component, 0, 4),
  g_PkFail: UIComponent,
  g_PkFail_my: UIComponent,
  g_PkFail_other: UIComponent,
  pkItem1_: each(Component, 0, 4),

  myHead: each(Component, 0, 1),
  myName: each(Label, 0, 1),
  myJobName: each(Label, 0, 1),
  g_myScore: each(UIComponent, 0, 1),
  myScore: each(Label, 0, 1),
  g_myChg: each(UIComponent, 0, 1),
  myChg: each(Label, 0, 1),

  otherHead: each(Component, 0, 1),
  otherName: each(Label, 0, 1),
  otherJobName: each(Label, 0, 1),
  g_otherScore: each(UIComponent, 0, 1),
  otherScore: each(Label, 0, 1),
  g_otherChg: each(UIComponent, 0, 1),
  otherChg: each(Label, 0, 1),
};

/** Contests and expeditions: "_s" is in the victory, "_f" in the defeat, and "2" is the opponent. */
const contests = {
  g_Contest_s: UIComponent,
  g_contest_pk: UIComponent,
  contest_head_s: Component,
  contest_name_s: Label,
  contest_win_s: UIComponent,
  contest_head2_s: Component,
  contest_name2_s: Label,
  contest_win2_s: UIComponent,
  contest_score_s: Label,
  btnReplay_s: Button,
  btnGuild_s: Button,
  btnLeague_s: Button,
  g_ms_Suc: UIComponent,
  MSItem: each(Component, 0, 4),

  g_Contest_f: UIComponent,
  contest_head_f: Component,
  contest_name_f: Label,
  contest_win_f: UIComponent,
  contest_head2_f: Component,
  contest_name2_f: Label,
  contest_win2_f: UIComponent,
  contest_score_f: Label,
  btnReplay_f: Button,
  btnGuild_f: Button,
  btnLeague_f: Button,

  g_MSFail: UIComponent,
  MS_head_f: Component,
  MS_name_f: Label,
  MS_win_f: UIComponent,
  MS_head2_f: Component,
  MS_name2_f: Label,
  MS_win2_f: UIComponent,
  MSfailed_card: each(Component, 1, 5),
};

/** Mines and forts: "g_Ore" is shown when they were conquered, "g_ore" when they were not. */
const strongholds = {
  g_Ore: UIComponent,
  g_ore_pve: UIComponent,
  mine_point: Label,
  mine_item: Label,
  wxSub: CheckBox,
  g_ore_pvp: UIComponent,
  ore_pvp_score: Component,
  ore_pvp_score2: Component,
  g_ore_pvp_item: each(UIComponent, 0, 2),
  ore_pvp_item: each(Component, 0, 2),

  g_ore: UIComponent,
  g_ore_hp: UIComponent,
  g_ore_bar: ProgressBar,
  g_ore_bar_text: Label,
  g_ore_val: Label,
  g_ore_fail_item: UIComponent,
  orescore: Component,
  oreItem0: Component,
};

export const resParts = {
  /** `group1` is the whole result. `group2` has all panels of a victory except the damage record. */
  group1: UIComponent,
  group2: UIComponent,
  ...victory,
  ...defeat,
  ...awards,
  ...robbery,
  ...records,
  ...duels,
  ...contests,
  ...strongholds,
};

export type ResUi = Ui<typeof resParts>;
