import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf } from '#world/content/kit';
import { toolOfDraws } from '../draws/wheelArt';

const ids = idsOf('activity', 78);

const PRIZES: Goods = [
  [Item.gold, 200000],
  [Item.breakthroughStone, 500],
  [Item.recruitmentScroll, 10],
  [Item.royalSummons, 1],
  [Item.heroChest, 1],
];

export const BLESSING_GIFTS = PRIZES.map((_, i) => ({ nNeedNum: 6 * (i + 1), idPackage: ids.gift(i) }));

const face = (size: number) => `<s:Component id="head" skinName="playerheadSkin" scaleX="${size}" scaleY="${size}"`;

export const content: FeatureContent = {
  functions: { [Func.blessingRaffle]: { name: 'Blessing Raffle', desc: 'A winner every hour.', icon: 'prayer', level: 25 } },
  items: {
    [Item.blessingTicket]: {
      ...toolOfDraws('Blessing Ticket', 'prayer-beads', 'Joins a round of the blessing raffle.', Func.blessingRaffle),
      from: [Func.blessingRaffle],
    },
  },
  packages: Object.fromEntries(BLESSING_GIFTS.map(({ idPackage }, i) => [idPackage, [PRIZES[i]]])),
  settings: { ACT_MS_NATIONAL_TREASURE_TIME: 30_000 },
  skins: {
    ms_blessing_logtblSkin:
      '<s:Skin width="520" height="30"><t:Row gap="8" verticalCenter="0"><t:Text id="pName" tone="light" size="20"/><t:Text tone="mist" size="20" text="has joined."/></t:Row></s:Skin>',
    ms_blessing_history_tblSkin: `<s:Skin width="288" height="76">${face(0.6)} left="4" verticalCenter="0"/><t:Text id="sName" tone="light" size="20" left="78" right="0" verticalCenter="0" maxLines="1"/></s:Skin>`,
    MSBlessingLogSkin:
      '<s:Skin><t:Window title="This Round" width="660" height="800"><t:Dark left="28" right="28" top="64" bottom="34"/><t:List id="DataList" scroller="scr" gap="14" left="52" right="44" top="84" bottom="54"/></t:Window></s:Skin>',
  },
};
