import { strGet } from '#core/base/strings';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Item } from '#wire/Item';

const LOST_WITHOUT_GUILD = 320000482;

/** Claims the rewards of these goals. If they hold guild honour, a player without a guild is asked first, because he loses it. */
export function askAboutHonour(goals: readonly s_achieve_item[], claim: () => void): void {
  if (ZXGuildMgr.Ins.GetMyGuildInfo() || !goals.some(bringsHonour)) claim();
  else {
    const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(LOST_WITHOUT_GUILD));
    question.SetCheckType(ConfirmKey.contributionWithoutGuild).SetCbFunc(claim).OpenWnd();
  }
}

function bringsHonour({ sk_achieveItem }: s_achieve_item): boolean {
  return s_gift.Ins.Query(sk_achieveItem).some(({ itemType }) => itemType === Item.guildHonour);
}
