/** How the gains of an operation are shown. The server's group number tells which operation it was. */

import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { BtlTypeResMgr } from '#game/battle/flow/BtlTypeResMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { IsHeadIcon, IsOfflineBox } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { takeAnswer } from '#game/msg/refusals';
import { NewLotteryMgr } from '#game/ui/activity/stoneLottery/NewLotteryMgr';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { getWnd } from '#game/ui/getWnd';
import { RoguelikeMgr } from '#game/ui/pve/roguelike/RoguelikeMgr';
import { ZXSweepMgr } from '#game/ui/pve/sweep/ZXSweepMgr';
import { channelFlags } from '#game/ui/social/hosts/channelFlags';
import { setTimeOut } from '#platform/time/Ticker';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import { WND } from '../ui/windows';
import { ActInfoMgr } from './ActInfoMgr';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { oreVeinIncome } from './oreVeinIncome';

/** `items` belong to the receiver, which may change them. */
type Show = (items: ItemBase[], group: number) => void;

export function showGains(group: number, items: ItemBase[]): void {
  (displays.get(group) ?? notices)(items, group);
}

// ---- the ways that several groups share

/** A flying notice for each item. */
const notices: Show = (items) => {
  if (UIMgr.Ins.IsWndVisible(WND.Wnd207)) return;
  for (const { itemType, itemNum } of items)
    if (itemType && itemNum > 0 && !IsHeadIcon(itemType)) UIFlyWndMgr2.Ins.openItemWindow(itemType, itemNum);
};

const popup: Show = (items) => getWnd('WndFlyGetItem2').AddItem(items);

/** Adds items to those in the popup. */
const addToPopup = (items: ItemBase[], open: boolean): void => getWnd('WndFlyGetItem2').AddItem(items, undefined, false, open);

const titledPopup =
  (title: string): Show =>
  (items) => {
    popup(items, 0);
    getWnd('WndFlyGetItem2').OnSetTitle(title);
  };

const nothing: Show = () => {};

const cache: Show = (items) => AMDynInfoMgr.Ins.SetCache(items);

const battleReward: Show = (items) => BtlTypeResMgr.Ins.OnAwardRet(items);

/** During a sweep, the sweep shows the gains of all its rounds. */
const sweepOr =
  (otherwise: Show): Show =>
  (items, group) =>
    ZXSweepMgr.Ins.InSweep ? ZXSweepMgr.Ins.AddItem(items, group) : otherwise(items, group);

const both =
  (...shows: Show[]): Show =>
  (items, group) => {
    for (const show of shows) show(items, group);
  };

/** The uses of the offline income window. */
const Income = { box: 0, offline: 1, activity: 2, offlineBox: 3, group185: 4, oreVein: 5 } as const;

// ---- the ways of single operations

/** If several items are used at once, one popup shows all gains. */
const itemsUsed: Show = (items, group) => {
  const { UsesPending, IsAuto } = AMDynInfoMgr.Ins;
  if (UsesPending > 1) addToPopup(items, false);
  else if (IsAuto) addToPopup(items, true);
  else notices(items, group);
};

const godKingContract: Show = (items, group) => {
  if (getWnd('WndGodKingContract').mGetAchi) popup(items, group);
  else sweepOr(achievementNotices)(items, group);
};

const achievementNotices: Show = (items, group) => {
  notices(items, group);
  getWnd('WndAchieve').showFly = false;
};

const RUVEL_CHANNEL = 157;

const platformGiftNotices: Show = (items, group) => {
  if (gGameCfg.sdkType !== RUVEL_CHANNEL || !channelFlags.to_get_ruvelGift) notices(items, group);
};

const boxOpened: Show = (items) => {
  const { Ins: activities } = ActInfoMgr;
  const income = getWnd('WndOfflineIncome');
  const box = getWnd('WndOpenBox').GetUseItem();
  if (activities.LastReceiveGiftAct === Act.timeBox) {
    activities.LastReceiveGiftAct = 0;
    income.Open(items, Income.activity);
  } else if (IsOfflineBox(box)) income.Open(items, Income.offlineBox, box, getWnd('WndOpenBox').GetUseNum());
  else income.Open(items, Income.box);
};

/** The client computes the gains itself, because the server's list is not complete. */
const oreVein: Show = () => {
  const items = oreVeinIncome();
  if (items) getWnd('WndOfflineIncome').Open(items, Income.oreVein);
};

/** A refused sale brings nothing. */
const equipmentSold: Show = (items) => {
  const tell = () => {
    getWnd('WndBagNew').AddEquipSell(items);
    Observer.dispatchEvent(Evt.equipmentSaleAnswered, items.length > 0);
  };
  takeAnswer(items, tell, !items.length);
};

const luckBoxPicked: Show = (items, group) => {
  if (getWnd('WndOpenLuckBox').Picking) getWnd('WndOpenLuckBox').AfterGetCard(items);
  notices(items, group);
};

const displays = new Map<number, Show>(
  (
    [
      [[GainGroup.popup, 155, 160, 175, 194, 197, 199, 204, 207, 226, 235, 236, 240, 245, 246, 249, 253, GainGroup.talentVow], popup],
      [
        [
          ...[GainGroup.unshown, GainGroup.guildRedPackage],
          ...[98, 100, 101, 104, 107, 111, 115, 121, 123, 133, 134, 136, 163, 168, 171, 214, 229, 232],
        ],
        nothing,
      ],
      [[GainGroup.campDraw, 143, 146, GainGroup.cached, 181], cache],
      [[GainGroup.criticalCompound], both(cache, () => getWnd('WndCompEquip').SetCritical(true))],
      [[40, 95, 97, 109, 113, 119, 129], battleReward],
      [[58, 73, 89, 126], sweepOr(nothing)],
      [[41, 71, 77, 92], sweepOr(notices)],
      [[88, 93], both(sweepOr(nothing), battleReward)],
      [[GainGroup.godKingContract], godKingContract],
      [[9], platformGiftNotices],
      [[GainGroup.itemUse], itemsUsed],
      [[GainGroup.itemCompose], (items) => addToPopup(items, true)],
      [[GainGroup.equipCompound], (items) => void setTimeOut(() => popup(items, 0), undefined, ZX_GLOBAL.EQUIP_COMPOUND_SHOW_RESULT_DELAY)],
      [[243], titledPopup('ywwd106_2_png')],
      [[244], titledPopup('ywwd106_1_png')],
      [[GainGroup.talentMelting], both(popup, () => void (getWnd('WndGuildMelting').mIsPlay = false))],
      [
        [GainGroup.firstRecharge],
        (items) => {
          getWnd('WndAddrmb').SetFirstRechargeItems(items);
          Observer.dispatchEvent(Evt.firstRechargeRewards);
        },
      ],
      [[GainGroup.mail], (items) => getWnd('WndMailRead').SetItemArr(items)],
      [[GainGroup.monthSign], (items) => getWnd('WndAct_MonthSignIn').SetItemArr(items)],
      [[GainGroup.offlineIncome], (items) => getWnd('WndOfflineIncome').Open(items, Income.offline)],
      [[185], (items) => getWnd('WndOfflineIncome').Open(items, Income.group185)],
      [[GainGroup.offlineBox], boxOpened],
      [[GainGroup.oreVein], oreVein],
      [[GainGroup.luckBoxPick], luckBoxPicked],
      [[GainGroup.luckBox], (items) => getWnd('WndOpenLuckBox').AfterGetCard(items)],
      [[156, 157], (items) => getWnd('WndLuckyRoulette').AddGift(items)],
      [[GainGroup.soldEquipment], equipmentSold],
      [[GainGroup.redEnvelope], ([item]) => item && getWnd('WndHBK').AddItem(item)],
      [[94], (items) => Observer.dispatchEvent(Evt.gainsOfGroup94, items)],
      [[GainGroup.fortuneCat], (items) => Observer.dispatchEvent(Evt.fortuneCatItemsArrived, items)],
      [[GainGroup.stoneLottery], (items) => NewLotteryMgr.Ins.AddItem(items, true)],
      [[GainGroup.diceSteps], (items) => getWnd('WndAct_DiceGame').SetStepItem(items)],
      [[GainGroup.diceEvents], (items) => getWnd('WndAct_DiceGame').SetEvevtItem(items)],
      [[GainGroup.expeditionBox], (items) => getWnd('WndMSExpeditionBox').PlayAni(items)],
      [[GainGroup.randomGift], (items) => getWnd('WndRandomGift').PlayAni(items)],
      [[GainGroup.newServerLottery], (items) => getWnd('WndOpenServiceCarnival').GetPlayAni(items)],
      [[GainGroup.superFlop], both((items) => getWnd('WndAct_WeekEndPokerCardsGet').SetItem(items), notices)],
      [[GainGroup.roguelikeResult], (items) => getWnd('WndRoguelikeRisk').Open(items)],
      [[GainGroup.roguelikeBattle], (items) => RoguelikeMgr.Ins.OnBtlRes(items)],
    ] satisfies [groups: number[], show: Show][]
  ).flatMap(([groups, show]) => groups.map((group): [number, Show] => [group, show])),
);
