import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card, type s_card_item } from '#game/data/tables/s_card';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type, type s_item_type_item } from '#game/data/tables/s_item_type';
import { type ItemParam, SlotAttr } from '../ItemParam';

/** Pages of the bag. */
export const Page = { chips: 2, equipment: 3, boxes: 4, gems: 9, hearts: 10, wickedEquip: 11 } as const;

/** All gems of a type share the picture of this one. */
const GEM_OF_TYPE = 102;

export interface ItemPicture {
  readonly img: string | undefined;
  /** Whether the item is only a piece of what the picture shows. */
  readonly isChip: boolean;
}

export function gemPicture(gem: number): string {
  return IconInfoMgr.Ins.QueryItem(s_gem_star.GetTypeID(gem) * 1000 + GEM_OF_TYPE);
}

/** The picture of an item or a hero. A caller who has the rows already can pass them. */
export function GetItemImgInfo(
  param: ItemParam,
  card: s_card_item | undefined = s_card.Ins.Query(param.itemType),
  item: s_item_type_item | undefined = s_item_type.Ins.Query(param.itemType),
): ItemPicture {
  const icons = IconInfoMgr.Ins;
  const { itemType: type } = param;
  if (card) return { img: icons.QueryCard(param.GetAttr(SlotAttr.cardSkin) || card.sk_id), isChip: false };
  if (!item) return { img: '', isChip: false };
  if (item.sk_package_type === Page.chips) return { img: chipPicture(type), isChip: true };
  if (item.sk_package_type === Page.gems) return { img: gemPicture(type), isChip: false };
  // Pieces show the picture of what they can be put together to.
  const product = s_item_compose.Ins.Query(type);
  return { img: icons.QueryItem(product?.sk_id ?? type), isChip: !!product };
}

function chipPicture(chip: number): string | undefined {
  const icons = IconInfoMgr.Ins;
  if (s_card.Ins.QueryChip(chip)) return icons.QueryCardChip(chip);
  return s_card_talent.Ins.QueryChip(chip) ? icons.QueryTalentChip(chip) : icons.QueryItem(chip);
}
