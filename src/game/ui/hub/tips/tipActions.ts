import { errorTip_strGet } from '#core/base/tips';
import { IsCardChip, IsDecorate, IsEudemonHammer, IsRandCardChip, IsTalent, IsTalentChip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_getway } from '#game/data/tables/s_item_getway';
import { FuncOpen, GetActIdByGetway } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { ActWndInfo, rowOfAct } from '#game/ui/activity/frame/ActWndInfo';
import { openWaysTo } from '#game/ui/common/openTips';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { tmpItemParam } from '../../common/ItemParam';
import { WND } from '../../windows';
import { TipAction } from './tipButtons';

/** What the buttons of the item tip do. Each function returns whether the tip is to close. */
export const tipActions: Readonly<Record<TipAction, (itemType: number) => boolean>> = {
  [TipAction.use]: (itemType) => {
    use(itemType);
    return true;
  },
  [TipAction.getWay]: (itemType) => {
    openWaysTo(itemType);
    return true;
  },
  [TipAction.details]: showHero,
  [TipAction.compose]: compose,
  [TipAction.hatch]: hatch,
  [TipAction.sell]: (itemType) => {
    if (IsTalent(itemType)) getWnd('WndTalentSell').Open(itemType);
    else getWnd('WndSellTempItems').Open(tmpItemParam.get().SetItemType(itemType).SetItemNum(amountHeld(itemType)));
    return true;
  },
};

// ---- use

const CUSTOMER_SERVICE = 154;
const LEAGUE_ITEM = 28;
const LEAGUE_LEVEL = 3;
const TOO_LOW_A_LEAGUE = 30000000013;

/** A value of `sk_go_getway`: the item is used at once, and no function opens. */
const ON_THE_SPOT = 1;
const TIP_AND_BAG = [WND.WndTipItemInfo, WND.WndBagNew];

function use(itemType: number): void {
  if (itemType === CUSTOMER_SERVICE) {
    getWnd('WndBattleInfo').OnBtnKF();
    return;
  }
  const { sk_go_getway: way = 0, sk_itemtype } = s_item_getway.Ins.Query(itemType) ?? {};
  if (!way) return;
  const go = (windows = TIP_AND_BAG, param?: number) => ZXGoFuncMgr.Ins.OnGoFunc(way, windows, param);
  if (way === ON_THE_SPOT) MsgCard2.CreateUSEITEM_REQ(itemType, 1).send();
  else if (IsDecorate(itemType)) go(TIP_AND_BAG, itemType);
  else if (IsEudemonHammer(itemType)) go([WND.WndTipItemInfo], itemType);
  else if (sk_itemtype === LEAGUE_ITEM && ZXLeagueMgr.Ins.LeagueLev < LEAGUE_LEVEL) errorTip_strGet(TOO_LOW_A_LEAGUE);
  else if (way === Func.saints) go(TIP_AND_BAG, itemType);
  else if (isReachable(way)) go();
}

const NOT_RUNNING = 22000325;

/** Whether a way can be taken. Some lead to activities that are not always open; the player is told if one is closed. */
export function isReachable(func: number): boolean {
  const isClosed = func === Func.decorationLottery ? !ActInfoMgr.Ins.IsOpen(Act.stoneLottery) : leadsToClosedTab(func);
  if (isClosed) errorTip_strGet(NOT_RUNNING);
  return !isClosed;
}

/** Whether a function leads to the tab of an activity that is not running. If the player's level is too low for it, the jump tells him so. */
function leadsToClosedTab(func: number): boolean {
  const activity = GetActIdByGetway(func);
  const isOpen = ActWndInfo.Ins.GetGroupTypes(activity, activity).some((one) => ActInfoMgr.Ins.IsOpen(one));
  return !!rowOfAct(activity) && FuncOpen(func) && !isOpen;
}

// ---- details

/** Shows the hero to whom this piece belongs. */
function showHero(chip: number): boolean {
  const card = s_card.Ins.QueryChip(chip);
  if (card) getWnd('WndHeroMain').Open({ card: HeroInfo.preview(card.sk_id, card.sk_star), bSingle: true });
  return true;
}

// ---- compose

const TOO_FEW = 10100100;

export const isHeroPiece = (itemType: number): boolean => IsCardChip(itemType) || IsRandCardChip(itemType);

function compose(itemType: number): boolean {
  const row = s_item_compose.Ins.Query(itemType);
  if (!row) return false;
  const count = Math.floor(amountHeld(itemType) / row.sk_item_num);
  if (count < 1) {
    errorTip_strGet(TOO_FEW);
    return false;
  }
  if (isHeroPiece(itemType) && !getWnd('WndTipCompose').CheckCardBagNum(1)) return true;
  if (count > 1 || IsTalentChip(itemType)) getWnd('WndTipCompose').Open(itemType, count);
  else Msgh5new.CreateItemComposeReq(row.sk_id, 1).send();
  return true;
}

// ---- hatch

function hatch(egg: number): boolean {
  if (!FuncOpen(Func.eudemons, true)) return false;
  const hammer = s_eudemon_egg.Ins.Query(egg)?.sk_fast_hatch_item;
  if (hammer === undefined) return false;
  getWnd('WndEudemonsFasthatch').Open(hammer, egg);
  return true;
}
