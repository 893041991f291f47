/** The parts of the HUD's skin, panel by panel; those of the icons stand with them. This file imports no features, so every feature can import it. */

import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, optional, type Ui } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

const playerParts = {
  player_head: Component,
  headFrame: Image,
  effect_userhead: UIComponent,
  namecard: Image,
  Name: Label,
  g_svip: UIComponent,
  svip_lev: Label,
  Player_Level: Label,
  Player_Battle: Label,
  rect_Battle: UIComponent,
  g_money: UIComponent,
  Player_Money: Label,
  btn_addMoney: Button,
  g101: UIComponent,
  img_money: Image,
  Player_EMoney: Label,
  btn_addEMoney: Button,
  g100: UIComponent,
  img_emoney: Image,
  eft_money: UIComponent,
  eft_emoney: UIComponent,
  TeamLevelPrgBar: ZXProgressBar,
};
export type PlayerUi = Ui<typeof playerParts>;

/** The rewards for chapters of the main line. The first chapters have their own panel. */
const chapterParts = {
  g_fChapter: UIComponent,
  imgFChapter: Image,
  descChapter: Label,
  numFChapter: Label,
  prgFChapter: ProgressBar,
  g_speChapter: UIComponent,
  itemSpe: Component,
  eftSpe: UIComponent,
  awardPro: Label,
};
export type ChapterUi = Ui<typeof chapterParts>;

/** The ranking of the destiny tower. */
const towerParts = {
  g_tower: UIComponent,
  tower_time: Label,
  tower_ready_img: UIComponent,
  g_tower_item: UIComponent,
  tower_item: each(Component, 0, 3),
  tower_no_item: UIComponent,
  tower_top_val: Label,
  btnTowerSignIn: Button,
  btnTowerTip: Button,
};
export type TowerUi = Ui<typeof towerParts>;

/** What a map brings per minute. */
const dropParts = {
  check: ToggleButton,
  g_nextLev: UIComponent,
  ProfitOpen: TweenGroup,
  ProfitClose: TweenGroup,
  nickName: Label,
  offline_: each(Label, 0, 2),
  btnDropTip: optional(Button),
};

/** The gifts for time spent online. */
const onlineGiftParts = {
  g_onLine: optional(UIComponent),
  item_online: optional(Component),
  lbl_onLine: optional(Label),
  eft_online: optional(UIComponent),
};
export type OnlineGiftUi = Ui<typeof onlineGiftParts>;

export const hudParts = {
  /** Everything that belongs to the map and is hidden during battles. */
  g_hud: UIComponent,
  /** The icons, which can be scrolled, and the arrow that says so. */
  offers: Scroller,
  moreOffers: UIComponent,
  ...playerParts,
  ...chapterParts,
  ...towerParts,
  ...dropParts,
  ...onlineGiftParts,

  checkMusic: optional(ToggleButton),
  btnSwitchAccount: optional(UIComponent),
  btnBindAccount: optional(UIComponent),
  gVoidEnter: optional(UIComponent),
  btnvoidEnter: optional(Button),
  g_normals: UIComponent,
  g_tasks: UIComponent,
  /** Items that go into the bag fly here. */
  btnBag: UIComponent,
  /** Offered by some partners to their best customers. */
  gPemriltaSvip: optional(UIComponent),
};
