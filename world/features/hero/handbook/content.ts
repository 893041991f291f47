import type { s_card_handbook_item } from '#game/data/tables/s_card_handbook';
import type { s_story_item } from '#game/data/tables/s_story';
import { type FeatureContent, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { homes, profiles, trades } from './stories';

const everybody = Object.entries(heroes).map(([id, hero]) => ({ sk_id: Number(id), hero }));

/** The diamonds for each entry. Rare heroes bring more. */
const entries = everybody.map(({ sk_id, hero }) => ({ sk_id, sk_item_num: 10 * hero.star }));

const stories = everybody.map(({ sk_id, hero: { name, camp, subCamp, profession, intro } }) => {
  const [sk_Sex, sk_character, sk_phrase] = profiles[name] ?? ['Unknown', 'Silent', '…'];
  const [sk_Hometown, aboutHome] = homes[subCamp ?? camp];
  const [trade, aboutTrade] = trades[profession];
  return {
    sk_Card_type: sk_id,
    sk_title: name,
    sk_identity: subCamp ? 'God king' : trade,
    ...{ sk_Sex, sk_Hometown, sk_character, sk_phrase, sk_BriefContent: intro },
    ...{ sk_Head1: 'What they say', sk_Content1: intro },
    ...{ sk_Head2: sk_Hometown, sk_Content2: aboutHome },
    ...{ sk_Head3: 'On the road', sk_Content3: `${name} ${aboutTrade}` },
  };
});

export const content: FeatureContent = {
  tables: [table<s_card_handbook_item>('s_card_handbook', ['sk_id'], entries), table<s_story_item>('s_story', ['sk_Card_type'], stories)],
};
