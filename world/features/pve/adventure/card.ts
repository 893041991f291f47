import type { s_adventure_item } from '#game/data/tables/s_adventure';
import type { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { type FeatureContent, type MoodName, orderedTable } from '#world/content/kit';

interface Card {
  /** The key of its row. Each number is used only once, and cards with lower numbers come first. */
  readonly place: number;
  readonly tab: E_BATTLE_TYPE;
  /** The function of the mode. Its name is the title of the card. */
  readonly func: number;
  readonly mood: MoodName;
  /** A sign of the icon set, written with underscores. */
  readonly sign: string;
  readonly text: string;
  /** The package with the rewards that the card shows. */
  readonly rewards: number;
  readonly adventureType?: number;
}

/** The card of a mode in the hub, for the `tables` in the mode's own content. */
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
