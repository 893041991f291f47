import { IsTalentChip } from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { FuncOpen } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Func } from '#wire/Func';

const CHIPS_PAGE = 2;
const POSITIONS = [1, 2, 3, 4];

/** Whether the bag holds enough chips for some talent. */
export function GetTalentFlag(): boolean {
  if (!FuncOpen(Func.talentTab)) return false;
  return ZXComAttrMgr.Ins.GetItemInfoList(CHIPS_PAGE).some(({ Owner, TypeID }) => {
    const talent = !Owner && IsTalentChip(TypeID) ? s_card_talent.Ins.QueryChip(TypeID) : undefined;
    const recipe = talent && POSITIONS.includes(talent.pos) && s_item_compose.Ins.QueryByDes(talent.sk_id);
    return !!recipe && CheckItemNum(recipe.sk_item_type, recipe.sk_item_num);
  });
}
