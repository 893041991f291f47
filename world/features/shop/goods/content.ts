import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { pieceOf } from '#world/content/ids';
import type { FeatureContent } from '#world/content/kit';
import { Page } from '#world/content/kit';
import { fill } from '#world/content/skins/attributes';
import { heroes } from '#world/content/tables/heroes';
import { functionOfAct } from '#world/features/activity/frame/records';
import { EUDEMON_STALL } from '#world/features/activity/shops/activities';
import { waysToPieces } from './pieces';

const coin = (name: string, icon: string, desc: string, ...from: number[]): ItemContent => ({
  name,
  quality: 4,
  page: Page.none,
  icon,
  desc,
  from,
});

/** A gold or blue button with the icon of a currency before its text. */
const priceButton = (dye: string, outline: string) => `
  <s:Skin states="up,down,disabled" minWidth="116" minHeight="54">
    <s:Group ${fill} scaleX.down="0.95" scaleY.down="0.95">
      <s:Image source="ui_btn_${dye}_png" source.disabled="ui_btn_gray_png" ${fill}/>
      <t:Row gap="4" horizontalCenter="0" verticalCenter="-3">
        <s:Image id="iconDisplay" width="34" height="34"/>
        <s:Label id="labelDisplay" size="24" textColor="0xFFFCF0" stroke="3" strokeColor="${outline}" strokeColor.disabled="0x474D5B"/>
      </t:Row>
    </s:Group>
  </s:Skin>`;

export const content: FeatureContent = {
  items: {
    [Item.contractSeal]: coin('Contract Seal', 'wax-seal', 'The god kings honour it.', Func.godKingContract),
    [Item.heroSoul]: coin('Hero Soul', 'spectre', 'What stays of a hero who has left.', Func.heroRecovery),
    [Item.arenaLaurel]: coin('Arena Laurel', 'laurels', 'Won in the arena, and spent there.', Func.arena),
    [Item.contribution]: coin('Contribution', 'shaking-hands', 'What you have done for your guild.', Func.guild),
    [Attr.guildShopPoints]: coin('Supply Points', 'wooden-crate', 'Each build in the guild hall brings one.', Func.guild),
    [Item.spiritDust]: coin('Eudemon Dust', 'sparkles', 'Eudemons leave it where they sleep.', Func.eudemons, functionOfAct(EUDEMON_STALL)),
    [Item.familyCrest]: coin('Family Crest', 'griffin-shield', 'Given to those who stand by their family.', Func.league),
    [Item.championsCoin]: coin("Champion's Coin", 'crown-coin', "Struck for the Champions' Cup.", Func.serverPk),
    [Item.warToken]: coin('War Token', 'crossed-axes', 'Earned where realms meet in battle.', Func.serverBattle),
    [Item.templeOffering]: coin('Temple Offering', 'incense', 'The camps accept no other gift.', Func.campTemple),
    [Item.thankYouNote]: coin('Thank-you Note', 'love-letter', 'From somebody whom you have helped.', Func.seekHelp),
    [Item.voidShard]: coin('Void Shard', 'crystal-shine', 'What is left of wicked equipment.', Func.wickedEquipMaking),
  },
  itemWays: Object.fromEntries(Object.keys(heroes).map((id) => [pieceOf(Number(id)), { from: waysToPieces(Number(id)) }])),
  skins: { btn_priceSkin: priceButton('gold', '0x7A3A08'), btn_price_blueSkin: priceButton('blue', '0x143A78') },
};
