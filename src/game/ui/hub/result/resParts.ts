import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, optional, type Ui } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

/**
 * What every result has. The panels of single modes have parts of their own, which their files name; this file knows no features,
 * so that any of them may know the window.
 */
export const resParts = {
  group1: UIComponent,
  group2: UIComponent,
  g_Suc: UIComponent,
  g_Win: UIComponent,
  ImgWin1: UIComponent,
  ImgWin2: UIComponent,
  BattleName: Label,
  g_confirm: UIComponent,
  btnConfirm: Button,
  labAutoClose: Label,
  g_next: UIComponent,
  btnNext: Button,
  checkAutoNext: CheckBox,
  winBackG: UIComponent,
  btnWinBack: Button,
  ani_win: optional(TweenGroup),
  ani_trial_simple: optional(TweenGroup),

  g_Failed: UIComponent,
  ImgFailed1: UIComponent,
  ImgFailed2: UIComponent,
  BattleNameFailed: Label,
  g_normalFail: UIComponent,
  maxRound: UIComponent,
  BossDead: Label,
  g_Failed_Button: UIComponent,
  btnFailConfirm: Button,
  labFailAutoClose: Label,
  Back: UIComponent,
  btnMore: Button,
  g_failed_getway: UIComponent,
  btnFGetway: each(optional(Button), 0, 5),
  FlagGetway: each(optional(UIComponent), 0, 5),

  g_totalDmg: UIComponent,
  totalDmg: Label,

  /** Experience, money and things. */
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
  g_item: Group,
  g_TrialItem: UIComponent,
  TrialItem: each(Component, 0, 14),

  wxSub: optional(CheckBox),
  qqShareG: optional(UIComponent),
  btnGuild_s: optional(Button),
  btnGuild_f: optional(Button),
  btnLeague_s: optional(Button),
  btnLeague_f: optional(Button),
  btnReportWin: optional(Button),
  btnReportFailed: optional(Button),
  btnReplay_s: optional(Button),
  btnReplay_f: optional(Button),
  btnSeek: optional(Button),
  btnLottery: optional(Button),
  btnCard: optional(Button),
  btnEquip: optional(Button),
};

export type ResUi = Ui<typeof resParts>;
