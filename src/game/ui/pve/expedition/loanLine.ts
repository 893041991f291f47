/** Shows a lent or hired hero: in a row of the list, and in the line above the list. */

import type { Ui } from '#core/ui/parts';
import { s_card } from '#game/data/tables/s_card';
import { NumValFormate } from '#game/data/text/numberTexts';
import type { CardInfo } from '#game/model/CardInfo';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { MSLoanCardInfo } from './MSLoanCardInfo';
import { showHeroHead } from './party/heroHead';

const IN_CRYSTAL = 0x44f8ff;
const WHITE = 0xffffff;

/**
 * A view passed to showLoan must have all of these parts, whichever skin it uses.
 */
export const loanParts = { card: Component, card_name: Label, power: Label, profession: Image, player_name: Label };

export function showLoan(ui: Ui<typeof loanParts>, card: CardInfo): void {
  // The class of the card decides the case: an MSLoanCardInfo carries its owner's name, while a
  // plain CardInfo is treated as the player's own hero.
  const owner = card instanceof MSLoanCardInfo ? card : undefined;
  const { idCardType, u32Star } = card;
  // A loaned hero shows the level in his record, an own hero his CrystalLev.
  const u8Lev = owner ? card.u8Lev : card.CrystalLev;
  showHeroHead(ui.card, { idCardType, u32Star, u8Lev });
  // The crystal slots are consulted for own heroes only, so a loaned hero's level stays white
  // whatever his id is.
  item.SetLevColor(ui.card, !owner && ZxCrystalSlotMgr.Ins.IsIntSlot(card.idCard) ? IN_CRYSTAL : WHITE);
  item.SetCardName(ui.card_name, idCardType);
  ui.power.text = NumValFormate(card.nBattlePower);
  ui.profession.source = `or024_${s_card.Ins.QueryProfession(idCardType)}_png`;
  SetUserNameWithGrowthVip(ui.player_name, owner?.szName ?? '', owner?.growthVip);
}
