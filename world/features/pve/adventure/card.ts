import type { s_adventure_item } from '#game/data/tables/s_adventure';
import type { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { type FeatureContent, type MoodName, orderedTable } from '#world/content/kit';

interface Card {
  /** The key of its row: each number is given once, and lower ones come first. */
  readonly place: number;
  readonly tab: E_BATTLE_TYPE;
  /** The mode's function, whose name is the card's title. */
  readonly func: number;
  readonly mood: MoodName;
  /** A sign of the icon set, written with underscores. */
  readonly sign: string;
  readonly text: string;
  /** The package that shows what the mode brings. */
  readonly rewards: number;
  readonly adventureType?: number;
}

/** A mode's card in the hub, for the `tables` of the mode's own content. */
export const adventureCard = (card: Card): NonNullable<FeatureContent['tables']>[number] =>
  orderedTable<s_adventure_item & { sk_id: number }>('s_adventure', 'sk_id', [
    {
      sk_id: card.place,
      sk_tblType: card.tab,
      sk_getway: card.func,
      sk_image: `banner_${card.mood}_${card.sign}_jpg`,
      sk_text: card.text,
      sk_package_id: card.rewards,
      sk_adventure_type: card.adventureType ?? 0,
    },
  ]);
