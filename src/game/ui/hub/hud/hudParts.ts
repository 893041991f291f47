import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, optional, type Parts, type Ui } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

/** The parts of the HUD's skin, panel by panel. This file imports no features, so every feature can import it. */

const playerParts = {
  player_head: Component,
  headFrame: Image,
  effect_userhead: UIComponent,
  namecard: Image,
  Name: Label,
  g_svip: UIComponent,
  svip_lev: Label,
  flagVipGift: optional(UIComponent),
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
  voidflag: optional(UIComponent),
  g_normals: UIComponent,
  g_tasks: UIComponent,
  /** Items that go into the bag fly here. */
  btnBag: UIComponent,

  // Parts that only some icons have.
  g_firstPay_tip: optional(UIComponent),
  g_FightOrderTime: optional(UIComponent),
  btnredpackage: optional(Button),
  glbl_CyclicActivity: optional(UIComponent),
  lbl_CyclicActivity: optional(Label),
  btnActivityQuickFight: optional(Button),
  gPemriltaSvip: optional(UIComponent),
};

// ---- icons

/** The parts of an icon beside the map. */
export interface IconParts {
  /** The method of the HUD that handles a tap. */
  readonly tap: string;
  readonly group: string;
  /** The button of the icon. Without one, the group itself can be tapped. */
  readonly button?: string;
  readonly label?: string;
  readonly dot?: string;
  readonly effect?: string;
}

export const iconParts = {
  firstPay: { tap: 'OnBtnFirstPay', group: 'g_firstPay', button: 'btnFirstPay', dot: 'flag_firstPay', effect: 'effect_firstPay' },
  timeBox: { tap: 'OnBtnTimeBox', group: 'g_timeBox', button: 'btnTimeBox', dot: 'flag_timeBox', effect: 'effect_timeBox' },
  dailyCash: { tap: 'OnBtnDailyCash', group: 'g_dailyCash', button: 'btnDailyCash', dot: 'flagDailyCash' },
  surprisedGift: { tap: 'OnBtnSurprisedGift', group: 'g_surprisedgift', button: 'btnsurprisedgift', label: 'lbl_timeLimit0' },
  timeLimit: { tap: 'OnBtnTimeLimit', group: 'g_timeLimit', button: 'btnTimeLimit', label: 'lbl_timeLimit' },
  four: { tap: 'OnBtnFour', group: 'g_four', button: 'btnfour', label: 'lbl_four' },
  welcome: { tap: 'OnBtnWelComeGift', group: 'g_welcome', button: 'btnwelcome', label: 'lbl_welcome' },
  returnGift: { tap: 'OnBtnReturnGift', group: 'g_return_order', button: 'btn_return', label: 'lbl_return' },
  surpriseOrder: { tap: 'OnBtnSurpriseOrder', group: 'g_surprise_order', button: 'btnSurpriseOrder', label: 'lbl_surprise_order' },
  artifactOrder: { tap: 'OnBtnArtifactOrder', group: 'g_artifact_order', button: 'btnArtifact_order', label: 'lbl_artifact_order' },
  openingRecharge: { tap: 'OnBtnOpenServiceRecharge', group: 'g_OpenServiceRecharge', label: 'timeOpenServiceRecharge' },
  vipOrder: { tap: 'OnBtnVipGift', group: 'g_Vip_order', button: 'btnVip_order', label: 'lbl_Vip_order' },
  limitOrder1: { tap: 'OnBtnLimitOrder', group: 'g_limit_order1', button: 'btnLimit_order1', label: 'lbl_Limit_order1' },
  limitOrder2: { tap: 'OnBtnEuGift', group: 'g_limit_order2', button: 'btnLimit_order2', label: 'lbl_Limit_order2' },
  limitOrder3: { tap: 'OnBtnCardStarOrder', group: 'g_limit_order3', button: 'btnLimit_order3', label: 'lbl_Limit_order3' },
  backGift: { tap: 'OnBtnBackGift', group: 'g_back_gift', button: 'btnBackGift', label: 'lbl_BackGift' },
  once: { tap: 'OnBtnOnce', group: 'g_once', button: 'btnonce', label: 'lbl_once' },
  diamond: { tap: 'OnBtnDiamond', group: 'g_diamond', label: 'lbl_diamond' },
  fightOrder: { tap: 'OnBtnFightOrder', group: 'g_FightOrder', button: 'btnFightOrder', label: 'timeFightOrder', dot: 'flagFightOrder' },
  crazy: {
    tap: 'OnBtnCrazy',
    group: 'g_crazy_lottery',
    button: 'btn_carzy_lottery',
    label: 'crazy_lottery_time',
    dot: 'flag_crazy_lottery',
  },
  activity: { tap: 'OnBtnActivity', group: 'g_Activity', dot: 'flagActivity' },
  cyclic: { tap: 'OnBtnCyclicActivity', group: 'g_CyclicActivity', dot: 'flagCyclicActivity' },
  tasks: { tap: 'OnBtnAchieve', group: 'g_achieve', button: 'btnAchieve', dot: 'flagAchieve' },
  redPacketList: { tap: 'OnBtnHBList', group: 'g_hbList', button: 'btnHbLIst', dot: 'flagHbList' },
  skyPacket: { tap: 'OnBtnHb', group: 'g_redpackage', button: 'btnredpackage', label: 'lbl_redpackage' },
  withdrawal: {
    tap: 'OnBtnQQWithdrawal',
    group: 'g_QQWithdrawal',
    button: 'btnQQWithdrawal',
    label: 'lbl_QQWithdrawal',
    dot: 'flag_QQWithdrawal',
  },
  invitee: { tap: 'OnInviteeGift', group: 'btnInvitee' },
  wxGroup: { tap: 'OnBtnWxQQ', group: 'btnWXQQ' },
  customerService: { tap: 'OnBtnKF', group: 'btnKF' },
  dakorGroup: { tap: 'OnBtnDakorQQ', group: 'gDakorQQ' },
  partnerGroup: { tap: 'OnBtnPemriltaQQ', group: 'gPemriltaQQ' },
  subscribe: { tap: 'OnBtnSubscrib', group: 'gSubscribe' },
  desktop: { tap: 'OnBtnDesk', group: 'gDesk' },
} as const satisfies Readonly<Record<string, IconParts>>;

export type IconName = keyof typeof iconParts;

/** All parts of icons are optional, because no skin has all icons. */
export function partsOfIcons(): Parts {
  const parts: Record<string, Parts[string]> = {};
  for (const { group, button, label, dot, effect } of Object.values<IconParts>(iconParts)) {
    for (const name of [group, button, dot, effect]) if (name) parts[name] = optional(UIComponent);
    if (label) parts[label] = optional(Label);
  }
  return parts;
}
