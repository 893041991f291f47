import { IsBoxTalent, IsCzGift, IsRandomGift, IsSignInGift } from '#game/data/itemKinds';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_rune } from '#game/data/tables/s_rune';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { tmpItemParam } from '../common/ItemParam';
import { WndOptimizeLandBoxTip } from '../forge/WndOptimizeLandBoxTip';
import { WndTipEquip } from '../forge/WndTipEquip';
import { WndOpenBox } from '../hub/boxes/WndOpenBox';
import { WndOpenBox4in1 } from '../hub/boxes/WndOpenBox4in1';
import { WndRandomGift } from '../hub/boxes/WndRandomGift';
import { WndTipItemInfo } from '../hub/tips/WndTipItemInfo';
import { WndOpenTalentBox } from '../rune/WndOpenTalentBox';
import { WndTipRune } from '../rune/WndTipRune';
import { WndTipTalent } from '../rune/WndTipTalent';
import { WndTipWickedEquip } from '../rune/WndTipWickedEquip';
import { ZXRuneMgr } from '../rune/ZXRuneMgr';
import { Wnd_Optimize_GiftBags } from '../shop/Wnd_Optimize_GiftBags';
import { type BagEntry, isItem, isRune, Kind } from './pages';
import { WndBagNewCompose } from './WndBagNewCompose';

/** A thing of the bag was touched: opens the window for it. */
export function openEntry(entry: BagEntry): void {
  if (isItem(entry)) openItem(entry);
  else if (!isRune(entry)) WndTipWickedEquip.Ins.OpenShow(entry.idEquip);
  else if (s_rune.Ins.Query(entry.itemType)) WndTipRune.Ins.Open(entry);
}

const openBox = (item: ZXItemInfo) => WndOpenBox.Ins.OpenWnd(item);
const showTip = ({ TypeID }: ZXItemInfo) => WndTipItemInfo.Ins.OpenFor(TypeID, true);

/** Whatever their kind. */
const ofRange: readonly [test: (type: number) => boolean, open: (item: ZXItemInfo) => void][] = [
  [IsRandomGift, (item) => WndRandomGift.Ins.Open(item)],
  [IsSignInGift, (item) => WndOptimizeLandBoxTip.Ins.Open(item)],
  [IsCzGift, ({ TypeID }) => Wnd_Optimize_GiftBags.Ins.Open(TypeID)],
];

const ofKind: Readonly<Record<number, (item: ZXItemInfo, choices: number) => void>> = {
  [Kind.things]: (item) => (ZX_GLOBAL.ACCUMULATED_USING_ARR.includes(item.TypeID) ? openBox(item) : showTip(item)),
  [Kind.chips]: showTip,
  [Kind.eggs]: showTip,
  [Kind.boxes]: (item, choices) => {
    if (!choices) openBox(item);
    else if (IsBoxTalent(item.TypeID)) WndOpenTalentBox.Ins.Open(item);
    else WndOpenBox4in1.Ins.OpenFor(item.TypeID);
  },
  [Kind.equipment]: (item) => WndTipEquip.Ins.Open(tmpItemParam.get().SetIInfo(item).SetTipEquipBtn()),
  [Kind.wickedEquip]: ({ ID }) => WndTipWickedEquip.Ins.OpenShow(ID),
  [Kind.runes]: ({ ID }) => {
    const rune = ZXRuneMgr.Ins.GetRuneInfo(ID);
    if (rune) WndTipRune.Ins.Open(rune);
  },
  [Kind.talents]: ({ ID, TypeID }) => WndTipTalent.Ins.OpenForBag(ID, TypeID),
};

/** They lie nowhere in the bag and are opened all the same. */
const LOOSE_BOXES = [18, 211];

function openItem(item: ZXItemInfo): void {
  const { TypeID: type } = item;
  const row = s_item_type.Ins.Query(type);
  if (!row) return;
  const [, openOwn] = ofRange.find(([test]) => test(type)) ?? [];
  const open = openOwn ?? ofKind[row.sk_package_type];
  if (open) open(item, row.sk_multi_choice_package_id);
  else if (LOOSE_BOXES.includes(type)) openBox(item);
  else if (s_item_compose.Ins.Query(type)) WndBagNewCompose.Ins.Open(item);
}
