import { qualityConstants } from '#game/data/constants/quality';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, type ItemContent, Page } from '../FeatureContent';
import { table } from './table';

/** The names and icons of equipment by profession and position: weapon, helmet, armour, boots. */
export const gear: readonly (readonly (readonly [name: string, icon: string])[])[] = [
  [
    ['Blade', 'broadsword'],
    ['Helm', 'barbute'],
    ['Mail', 'chain-mail'],
    ['Boots', 'leather-boot'],
  ],
  [
    ['Staff', 'wizard-staff'],
    ['Hat', 'pointy-hat'],
    ['Robe', 'robe'],
    ['Slippers', 'boots'],
  ],
  [
    ['Wand', 'fairy-wand'],
    ['Circlet', 'crown'],
    ['Vestment', 'sleeveless-jacket'],
    ['Sandals', 'sandal'],
  ],
  [
    ['Hammer', 'war-pick'],
    ['Great Helm', 'visored-helm'],
    ['Plate', 'breastplate'],
    ['Greaves', 'greaves'],
  ],
];
const wearers = ['warriors', 'mages', 'healers', 'guardians'];
/** The first word of an item's name, by quality. */
const tiers = ['Plain', 'Iron', 'Steel', 'Silver', 'Knightly', 'Royal', 'Dragon', 'Starlit'];

export const FIRST_GOD_STAR = 30;
export const LAST_EQUIP_STAR = 33;
export const EQUIP_STARS = Array.from({ length: LAST_EQUIP_STAR }, (_, i) => i + 1);

/**
 * The item type of a piece of equipment. The types of each quality's first star begin at 21001, and those of the other stars at 22001. The
 * stars of a piece of god equipment have successive types.
 */
export function equipType(star: number, profession: number, position: number): number {
  const kind = 4 * (profession - 1) + position - 1;
  const quality = qualityConstants.GetEquipQua(star);
  if (star >= FIRST_GOD_STAR) return 29001 + 10 * kind + star - FIRST_GOD_STAR;
  return kind + (qualityConstants.GetEquipQua(star - 1) < quality ? 21001 + 100 * (quality - 1) : 22001 + 100 * star);
}

export const equipmentRows = EQUIP_STARS.flatMap((sk_star) =>
  gear.flatMap((places, profession) =>
    places.map(([name], place) => ({
      sk_id: equipType(sk_star, profession + 1, place + 1),
      sk_name: `${tiers[qualityConstants.GetEquipQua(sk_star) - 1]} ${name}`,
      sk_pos: place + 1,
      sk_star,
      sk_profession: profession + 1,
      sk_score: 40 * sk_star,
      sk_suit_id: sk_star,
      sk_rand_type: 0,
      // Weapons give attack, boots speed, and the rest health and defence.
      sk_attr_type1: [2, 1, 3, 10][place],
      sk_attr_val1: [12, 90, 8, 3][place] * sk_star,
    })),
  ),
).sort((a, b) => a.sk_id - b.sk_id);

const items = equipmentRows.map(({ sk_id, sk_name: name, sk_pos, sk_star, sk_profession }): [number, ItemContent] => {
  const quality = qualityConstants.GetEquipQua(sk_star);
  const [, picture] = gear[sk_profession - 1][sk_pos - 1];
  return [
    sk_id,
    {
      name,
      quality,
      page: Page.equipment,
      icon: picture,
      desc: `Equipment for ${wearers[sk_profession - 1]}.`,
      sells: [[Item.gold, 100 * quality ** 2]],
      // An empty slot asks for the first star.
      from: sk_star === 1 ? [Func.mainLineBattle, Func.equipCompound] : undefined,
    },
  ];
});

export const equipmentContent: FeatureContent = { items: Object.fromEntries(items), tables: [table('s_equip', ['sk_id'], equipmentRows)] };
