/*
 * Maps the part names of the ladder's window to their component classes and derives the type of
 * its `ui` from that one map. The functions in ladderRewards.ts reach the reward parts through
 * this type.
 */
import { each, rows, type Ui } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { WndFamilyKingMain_tbl } from './WndFamilyKingMain_tbl';

/**
 * The range of reward_item goes with the 3 slots that showGift asks for, and that call passes the
 * name as a string, so change both together.
 */
export const ladderParts = {
  img_bg: Image,
  img_title: Image,
  btnRule: Button,
  btnSwitch: ToggleButton,
  flag_switch: UIComponent,
  btnTab: each(ToggleButton, 0, 4),
  flag: each(UIComponent, 0, 4),
  btnShop: Button,
  g_shop: Group,
  flag_shop: UIComponent,
  g_pos: Group,
  pos_name: Label,
  pos_icon: Image,
  tip_pk: UIComponent,
  scr: UIComponent,
  DataList: rows(WndFamilyKingMain_tbl),
  g_fight: Group,
  btnFight: Button,
  btnAdd: Button,
  fight_num: Label,
  fight_flag: UIComponent,
  img_pass: UIComponent,
  g_reward: Group,
  reward_img: Image,
  reward_desc: Label,
  reward_item: each(Component, 0, 2),
  no_reward: UIComponent,
  btnReward: Button,
  btnRewardGet: Button,
  img_reward_get: UIComponent,
};

/**
 * Follows the map above through typeof, so new parts need no second declaration.
 */
export type LadderUi = Ui<typeof ladderParts>;
