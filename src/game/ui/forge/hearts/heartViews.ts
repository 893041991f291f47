import { strFormat } from '#core/base/strings';
import { each, type Numbered, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { GetEffectStr, GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_god_weapon_heart_attr, type s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import { ItemParam } from '#game/ui/common/ItemParam';
import { QueueGodWeaponHeart } from '#game/ui/common/main/runes';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { GOD_WEAPON_HEART_ATTR_NUM, type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const RATE_RANGE = 440000616;

type Heart = UserGodWeaponHeartInfo;

export const heartPicture = ({ nType }: Heart): string => IconInfoMgr.Ins.QueryItem(nType);

export const heartParam = ({ nType, idCard }: Heart): ItemParam => new ItemParam().SetItemType(nType).SetHeartId(idCard);

export const heartsInOrder = (): Heart[] => QueueGodWeaponHeart(ZxGodWeaponHeartMgr.Ins.GetAllArr(), false);

/** The controls of one attribute of a heart. A window passes those that it has. */
export interface HeartLine {
  readonly picture: Image;
  /** Shows the value too if there is no label for it. */
  readonly name: Label;
  readonly value?: Label;
  readonly range?: Label;
  readonly bar?: ProgressBar;
}

/** Shows an attribute. Returns whether it has a range; without one it has neither picture nor bar. */
export function showHeartLine({ picture, name, value, range, bar }: HeartLine, type: number, amount: number): boolean {
  const row = s_god_weapon_heart_attr.Ins.QueryItem(type);
  picture.source = s_effect.Ins.QueryIcon(type);
  picture.visible = !!row;
  name.text = value ? `${s_effect.Ins.QueryDesc(type)}:` : GetEffectStr(type, amount, ':');
  if (value) value.text = GetEffectVal(type, amount, '', -1, false, true);
  if (range) range.text = row ? rangeText(row) : '';
  if (bar)
    Object.assign(bar, { visible: !!row, minimum: 0, maximum: row ? row.sk_max - row.sk_min : 1, value: row ? amount - row.sk_min : 0 });
  return !!row;
}

function rangeText({ sk_type, sk_min, sk_max }: s_god_weapon_heart_attr_item): string {
  return s_effect.Ins.QueryRate(sk_type) ? strFormat(RATE_RANGE, sk_min / 100, sk_max / 100) : `${sk_min}~${sk_max}`;
}

/** The four attributes of a heart with their ranges. */
export const heartLineParts = {
  attrg: each(Group, 1, GOD_WEAPON_HEART_ATTR_NUM),
  attr_icon: each(Image, 1, GOD_WEAPON_HEART_ATTR_NUM),
  attr_value: each(Label, 1, GOD_WEAPON_HEART_ATTR_NUM),
  value: each(Label, 1, GOD_WEAPON_HEART_ATTR_NUM),
  curbar: each(ProgressBar, 1, GOD_WEAPON_HEART_ATTR_NUM),
};

/** Shows the attributes of a heart. Pass `names` and `values` if the skin has separate labels for them. Unused lines hide. */
export function showHeartLines(ui: Ui<typeof heartLineParts>, heart: Heart, names = ui.attr_value, values?: Numbered<Label>): void {
  for (const [n, group] of ui.attrg.entries()) {
    const [type, amount] = [heart.AttrArr[n - 1], heart.AttrValue[n - 1]];
    visible(group, !!type && !!amount);
    showHeartLine({ picture: ui.attr_icon[n], name: names[n], value: values?.[n], range: ui.value[n], bar: ui.curbar[n] }, type, amount);
  }
}
