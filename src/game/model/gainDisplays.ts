/** Where the gains of an operation are shown. The server's group number says which operation it was. */
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { BtlTypeResMgr } from '#game/battle/flow/BtlTypeResMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { IsHeadIcon, IsOfflineBox } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { NewLotteryMgr } from '#game/ui/activity/NewLotteryMgr';
import { WndAct_DiceGame } from '#game/ui/activity/WndAct_DiceGame';
import { WndAct_MonthSignIn } from '#game/ui/activity/WndAct_MonthSignIn';
import { WndAct_WeekEndPokerCardsGet } from '#game/ui/activity/WndAct_WeekEndPokerCardsGet';
import { WndLuckyRoulette } from '#game/ui/activity/WndLuckyRoulette';
import { WndOpenServiceCarnival } from '#game/ui/activity/WndOpenServiceCarnival';
import { WndBagNew } from '#game/ui/bag/WndBagNew';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { WndGodKingContract } from '#game/ui/eudemon/WndGodKingContract';
import { WndCompEquip } from '#game/ui/forge/WndCompEquip';
import { WndGuildMelting } from '#game/ui/guild/WndGuildMelting';
import { WndOpenLuckBox } from '#game/ui/hero/WndOpenLuckBox';
import { WndAchieve } from '#game/ui/hub/achieve/WndAchieve';
import { WndOpenBox } from '#game/ui/hub/boxes/WndOpenBox';
import { WndRandomGift } from '#game/ui/hub/boxes/WndRandomGift';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { RoguelikeMgr } from '#game/ui/pve/RoguelikeMgr';
import { WndMSExpeditionBox } from '#game/ui/pve/WndMSExpeditionBox';
import { WndOfflineIncome } from '#game/ui/pve/WndOfflineIncome';
import { WndRoguelikeRisk } from '#game/ui/pve/WndRoguelikeRisk';
import { ZXSweepMgr } from '#game/ui/pve/ZXSweepMgr';
import { WndAddrmb } from '#game/ui/shop/WndAddrmb';
import { channelFlags } from '#game/ui/social/channelFlags';
import { WndHBK } from '#game/ui/social/WndHBK';
import { WndMailRead } from '#game/ui/social/WndMailRead';
import { setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import { WND } from '../ui/windows';
import { ActInfoMgr } from './ActInfoMgr';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { oreVeinIncome } from './oreVeinIncome';

/** The items belong to whoever is shown them. */
type Show = (items: ItemBase[], group: number) => void;

export function showGains(group: number, items: ItemBase[]): void {
  (displays.get(group) ?? notices)(items, group);
}

// ---- the ways that several groups share

/** One flying line for each item. */
const notices: Show = (items) => {
  if (UIMgr.Ins.IsWndVisible(WND.Wnd207)) return;
  for (const { itemType, itemNum } of items)
    if (itemType && itemNum > 0 && !IsHeadIcon(itemType)) UIFlyWndMgr2.Ins.openItemWindow(itemType, itemNum);
};

const popup: Show = (items) => WndFlyGetItem2.Ins.AddItem(items);

/** Adds to what the popup holds already. */
const addToPopup = (items: ItemBase[], open: boolean): void => WndFlyGetItem2.Ins.AddItem(items, undefined, false, open);

const titledPopup =
  (title: string): Show =>
  (items) => {
    popup(items, 0);
    WndFlyGetItem2.Ins.OnSetTitle(title);
  };

const nothing: Show = () => {};

const cache: Show = (items) => AMDynInfoMgr.Ins.SetCache(items);

const battleReward: Show = (items) => BtlTypeResMgr.Ins.OnAwardRet(items);

/** While a sweep runs, it shows the gains of all its rounds. */
const sweepOr =
  (otherwise: Show): Show =>
  (items, group) =>
    ZXSweepMgr.Ins.InSweep ? ZXSweepMgr.Ins.AddItem(items, group) : otherwise(items, group);

const both =
  (...shows: Show[]): Show =>
  (items, group) => {
    for (const show of shows) show(items, group);
  };

/** What the offline income window is opened for. */
const Income = { box: 0, offline: 1, activity: 2, offlineBox: 3, group185: 4, oreVein: 5 } as const;

// ---- the ways of single operations

/** Several uses at once end in one popup. */
const itemsUsed: Show = (items, group) => {
  const { UsesPending, IsAuto } = AMDynInfoMgr.Ins;
  if (UsesPending > 1) addToPopup(items, false);
  else if (IsAuto) addToPopup(items, true);
  else notices(items, group);
};

const godKingContract: Show = (items, group) => {
  if (WndGodKingContract.Ins.mGetAchi) popup(items, group);
  else sweepOr(achievementNotices)(items, group);
};

const achievementNotices: Show = (items, group) => {
  notices(items, group);
  WndAchieve.Ins.showFly = false;
};

const RUVEL_CHANNEL = 157;

const platformGiftNotices: Show = (items, group) => {
  if (gGameCfg.sdkType !== RUVEL_CHANNEL || !channelFlags.to_get_ruvelGift) notices(items, group);
};

const TIME_BOX = 10519;

const boxOpened: Show = (items) => {
  const { Ins: activities } = ActInfoMgr;
  const { Ins: income } = WndOfflineIncome;
  const box = WndOpenBox.Ins.GetUseItem();
  if (activities.LastReceiveGiftAct === TIME_BOX) {
    activities.LastReceiveGiftAct = 0;
    income.Open(items, Income.activity);
  } else if (IsOfflineBox(box)) income.Open(items, Income.offlineBox, box, WndOpenBox.Ins.GetUseNum());
  else income.Open(items, Income.box);
};

/** The server's list says less than the client can work out. */
const oreVein: Show = () => {
  const items = oreVeinIncome();
  if (items) WndOfflineIncome.Ins.Open(items, Income.oreVein);
};

const luckBoxPicked: Show = (items, group) => {
  if (WndOpenLuckBox.Ins.Picking) WndOpenLuckBox.Ins.AfterGetCard(items);
  notices(items, group);
};

const displays = new Map<number, Show>(
  (
    [
      [[128, 155, 160, 175, 194, 197, 199, 204, 207, 226, 235, 236, 240, 245, 246, 249, 253, GainGroup.talentVow], popup],
      [[78, 98, 100, 101, 104, 107, 111, 115, 121, 123, 133, 134, 136, 163, 168, 171, 211, 214, 229, 232], nothing],
      [[63, 143, 146, 180, 181], cache],
      [[GainGroup.criticalCompound], both(cache, () => WndCompEquip.Ins.SetCritical(true))],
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
      [[GainGroup.talentMelting], both(popup, () => void (WndGuildMelting.Ins.mIsPlay = false))],
      [
        [GainGroup.firstRecharge],
        (items) => {
          WndAddrmb.Ins.SetFirstRechargeItems(items);
          Observer.dispatchEvent(Evt.firstRechargeRewards);
        },
      ],
      [[GainGroup.mail], (items) => WndMailRead.Ins.SetItemArr(items)],
      [[GainGroup.monthSign], (items) => WndAct_MonthSignIn.Ins.SetItemArr(items)],
      [[GainGroup.offlineIncome], (items) => WndOfflineIncome.Ins.Open(items, Income.offline)],
      [[185], (items) => WndOfflineIncome.Ins.Open(items, Income.group185)],
      [[GainGroup.offlineBox], boxOpened],
      [[GainGroup.oreVein], oreVein],
      [[GainGroup.luckBoxPick], luckBoxPicked],
      [[GainGroup.luckBox], (items) => WndOpenLuckBox.Ins.AfterGetCard(items)],
      [[156, 157], (items) => WndLuckyRoulette.Ins.AddGift(items)],
      [[GainGroup.soldEquipment], (items) => WndBagNew.Ins.AddEquipSell(items)],
      [[GainGroup.redEnvelope], ([item]) => item && WndHBK.Ins.AddItem(item)],
      [[94], (items) => Observer.dispatchEvent(Evt.gainsOfGroup94, items)],
      [[GainGroup.fortuneCat], (items) => Observer.dispatchEvent(Evt.fortuneCatItemsArrived, items)],
      [[GainGroup.stoneLottery], (items) => NewLotteryMgr.Ins.AddItem(items, true)],
      [[GainGroup.diceSteps], (items) => WndAct_DiceGame.Ins.SetStepItem(items)],
      [[GainGroup.diceEvents], (items) => WndAct_DiceGame.Ins.SetEvevtItem(items)],
      [[GainGroup.expeditionBox], (items) => WndMSExpeditionBox.Ins.PlayAni(items)],
      [[GainGroup.randomGift], (items) => WndRandomGift.Ins.PlayAni(items)],
      [[GainGroup.newServerLottery], (items) => WndOpenServiceCarnival.Ins.GetPlayAni(items)],
      [[GainGroup.superFlop], both((items) => WndAct_WeekEndPokerCardsGet.Ins.SetItem(items), notices)],
      [[GainGroup.roguelikeResult], (items) => WndRoguelikeRisk.Ins.Open(items)],
      [[GainGroup.roguelikeBattle], (items) => RoguelikeMgr.Ins.OnBtlRes(items)],
    ] satisfies [groups: number[], show: Show][]
  ).flatMap(([groups, show]) => groups.map((group): [number, Show] => [group, show])),
);
