import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, optional, type Ui } from '#core/ui/parts';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

/** What the skin of the overlay has. This file knows no features, so that any of them may know the overlay. */
export const lineUpParts = {
  L_name: Label,
  R_name: Label,
  boss_name: Label,
  L_HpBar: ZXProgressBar,
  L_HpNum: Label,
  g_both_sides: UIComponent,
  hp_count: Label,
  hp_p: each(ZXProgressBar, 1, 3),
  g_only_boss: UIComponent,
  hp_boss_count: Label,
  hp_boss: each(ZXProgressBar, 1, 3),
  btlRound: Label,
  g_total: each(UIComponent, 0, 1),
  bitmapLabel: each(BitmapLabel, 0, 1),
  g_totalDmg: UIComponent,
  totalDmg: Label,
  g_map_name: UIComponent,
  map_name: Label,

  /** The open-server boss. */
  g_serverboss: optional(UIComponent),
  serverBossHpTex: optional(Label),
  serverBossLev: optional(BitmapLabel),
  lev_icon: optional(Image),

  /** Who has hurt a dragon most. */
  g_toptenz: optional(UIComponent),
  mypos_name: optional(Label),
  mypos_val: optional(Label),
  mypos: optional(Label),
  g_mypos: optional(UIComponent),
  mypos_none: optional(UIComponent),
  pos_name: each(optional(Label), 1, 3),
  pos_val: each(optional(Label), 1, 3),

  /** Contests of several fights, and the stars of biographies. */
  g_contest3v3: optional(UIComponent),
  contest3v3_win: each(optional(Image), 0, 2),
  g_herioc: optional(UIComponent),
  star_one_die: optional(Image),
  star_none: optional(Image),

  /** A reward that can be claimed. */
  g_Spe: optional(UIComponent),
  itemSpe: optional(Component),
  eftSpe: optional(UIComponent),
  awardPro: optional(Label),
  img_flag: optional(UIComponent),

  g_firstPay: optional(UIComponent),
  flag_firstPay: optional(UIComponent),
  g_firstPay_tip: optional(UIComponent),
  effect_firstPay: optional(UIComponent),
  btnFirstPay: optional(Button),

  gEudemon_L: optional(UIComponent),
  gEudemon_R: optional(UIComponent),
  L_eudemon: optional(UIComponent),
  R_eudemon: optional(UIComponent),
  gGodKing: each(optional(UIComponent), 1, 2),
  g_l_league: optional(UIComponent),
  g_r_league: optional(UIComponent),
  l_imgLeagueJob: optional(Image),
  r_imgLeagueJob: optional(Image),
  g_l_inspire: optional(UIComponent),
  g_r_inspire: optional(UIComponent),
  heroGay: Image,
  monsterGay: Image,
  eftHeroGay: optional(UIComponent),
  eftMonsterGay: optional(UIComponent),

  btnSkip: Button,
  btnExit: Button,
  btnSpd: Button,
  g_spddesc: UIComponent,
  spdLock: UIComponent,
  Spddesc: Label,
};

export type LineUpUi = Ui<typeof lineUpParts>;
