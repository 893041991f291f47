import { strFormat } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { sk_relRmb } from '#game/ui/common/money';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { type GuildRedPackageInfo, kindOf, rechargeOf } from './redPackages';

const FROM_RECHARGE = 320000189;
const AT_MOST = 20010004;

/** The two pictures of a package. */
export enum PackageLook {
  sealed = 1,
  finished = 2,
}

/** What a package shows in a list and on the floating button. */
export const packageParts = { group: Group, icon: Image, ownerName: Label, rmb_desc: Label, max_str: Label };

export function showPackage(ui: Ui<typeof packageParts>, info: GuildRedPackageInfo, look = PackageLook.sealed): void {
  const kind = kindOf(info);
  ui.icon.source = kind?.GetIconSource(look);
  SetUserNameWithGrowthVip(ui.ownerName, info.ownerName, info.ownerGroupVip);
  ui.rmb_desc.text = originText(info);
  ui.max_str.text = strFormat(AT_MOST, kind?.sk_luck_num ?? 0);
}

/** Names the recharge that brought the package. */
export function originText(info: GuildRedPackageInfo): string {
  const recharge = rechargeOf(info);
  return recharge ? strFormat(FROM_RECHARGE, sk_relRmb(recharge)) : '';
}
