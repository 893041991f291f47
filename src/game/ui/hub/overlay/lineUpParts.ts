import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, type Ui } from '#core/ui/parts';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

/** The parts of the skin that lies over a battle. This file imports no features, so every feature can import it. */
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
  g_serverboss: UIComponent,
  serverBossHpTex: Label,
  serverBossLev: BitmapLabel,
  lev_icon: Image,

  /** The ranking of damage to a dragon. */
  g_toptenz: UIComponent,
  mypos_name: Label,
  mypos_val: Label,
  mypos: Label,
  g_mypos: UIComponent,
  mypos_none: UIComponent,
  pos_name: each(Label, 1, 3),
  pos_val: each(Label, 1, 3),

  /** Contests of several fights, and the stars of biographies. */
  g_contest3v3: UIComponent,
  contest3v3_win: each(Image, 0, 2),
  g_herioc: UIComponent,
  star_one_die: Image,
  star_none: Image,

  /** A reward that can be claimed. */
  g_Spe: UIComponent,
  itemSpe: Component,
  eftSpe: UIComponent,
  awardPro: Label,
  img_flag: UIComponent,

  g_firstPay: UIComponent,
  flag_firstPay: UIComponent,
  g_firstPay_tip: UIComponent,
  effect_firstPay: UIComponent,
  btnFirstPay: Button,

  gEudemon_L: UIComponent,
  gEudemon_R: UIComponent,
  L_eudemon: UIComponent,
  R_eudemon: UIComponent,
  gGodKing: each(UIComponent, 1, 2),
  g_l_league: UIComponent,
  g_r_league: UIComponent,
  l_imgLeagueJob: Image,
  r_imgLeagueJob: Image,
  g_l_inspire: UIComponent,
  g_r_inspire: UIComponent,
  heroGay: Image,
  monsterGay: Image,
  eftHeroGay: UIComponent,
  eftMonsterGay: UIComponent,

  btnSkip: Button,
  btnExit: Button,
  btnSpd: Button,
  g_spddesc: UIComponent,
  spdLock: UIComponent,
  Spddesc: Label,
};

export type LineUpUi = Ui<typeof lineUpParts>;
