import { IsBoxTalent, IsCzGift, IsRandomGift, IsSignInGift } from '#game/data/itemKinds';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_rune } from '#game/data/tables/s_rune';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { getWnd } from '#game/ui/getWnd';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { tmpItemParam } from '../common/ItemParam';
import { type BagEntry, isItem, isRune, Kind } from './pages';

/** A thing of the bag was touched: opens the window for it. */
export function openEntry(entry: BagEntry): void {
  if (isItem(entry)) openItem(entry);
  else if (!isRune(entry)) getWnd('WndTipWickedEquip').OpenShow(entry.idEquip);
  else if (s_rune.Ins.Query(entry.itemType)) getWnd('WndTipRune').Open(entry, 0, 0, true, true);
}

const openBox = (item: ZXItemInfo) => getWnd('WndOpenBox').OpenWnd(item);
const showTip = ({ TypeID }: ZXItemInfo) => getWnd('WndTipItemInfo').OpenFor(TypeID, true);

/** Gifts that are known by their item type. They are looked up before the kinds. */
const ofRange: readonly [test: (type: number) => boolean, open: (item: ZXItemInfo) => void][] = [
  [IsRandomGift, (item) => getWnd('WndRandomGift').Open(item)],
  [IsSignInGift, (item) => getWnd('WndOptimizeLandBoxTip').Open(item)],
  [IsCzGift, ({ TypeID }) => getWnd('Wnd_Optimize_GiftBags').Open(TypeID)],
];

const ofKind: Readonly<Record<number, (item: ZXItemInfo, choices: number) => void>> = {
  [Kind.things]: (item) => (ZX_GLOBAL.ACCUMULATED_USING_ARR.includes(item.TypeID) ? openBox(item) : showTip(item)),
  [Kind.chips]: showTip,
  [Kind.eggs]: showTip,
  [Kind.boxes]: (item, choices) => {
    if (!choices) openBox(item);
    else if (IsBoxTalent(item.TypeID)) getWnd('WndOpenTalentBox').Open(item);
    else getWnd('WndOpenBox4in1').OpenFor(item.TypeID);
  },
  [Kind.equipment]: (item) => getWnd('WndTipEquip').Open(tmpItemParam.get().SetIInfo(item).SetTipEquipBtn()),
  [Kind.wickedEquip]: ({ ID }) => getWnd('WndTipWickedEquip').OpenShow(ID),
  [Kind.runes]: ({ ID }) => {
    const rune = ZXRuneMgr.Ins.GetRuneInfo(ID);
    if (rune) getWnd('WndTipRune').Open(rune, 0, 0, true, true);
  },
  [Kind.talents]: ({ ID, TypeID }) => getWnd('WndTipTalent').OpenForBag(ID, TypeID),
};

/** Boxes whose package type is none of the bag's kinds. */
const LOOSE_BOXES = [18, 211];

function openItem(item: ZXItemInfo): void {
  const { TypeID: type } = item;
  const row = s_item_type.Ins.Query(type);
  if (!row) return;
  const [, openOwn] = ofRange.find(([test]) => test(type)) ?? [];
  const open = openOwn ?? ofKind[row.sk_package_type];
  if (open) open(item, row.sk_multi_choice_package_id);
  else if (LOOSE_BOXES.includes(type)) openBox(item);
  else if (s_item_compose.Ins.Query(type)) getWnd('WndBagNewCompose').Open(item);
}
