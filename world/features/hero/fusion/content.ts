import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, fill, idsOf } from '#world/content/kit';

const ids = idsOf('hero', 21);

/** The numbers of swaps for which there are gifts. */
const SWAP_GIFTS = [1, 3, 6, 10];

export const content: FeatureContent = {
  functions: {
    [Func.fusionTemple]: { name: 'Fusion Temple', desc: 'Fuse heroes into stronger ones.', icon: 'greek-temple', level: 9 },
    [Func.fusionSwap]: { name: 'Great Swap', desc: 'Swap a hero of many stars.', icon: 'body-swapping', level: 37 },
    [Func.fusionTempleTab1]: { name: 'Great Swap', desc: 'Swap a hero of many stars.', icon: 'body-swapping', level: 37 },
    [Func.autoStarUp]: { name: 'Quick Star Up', desc: 'Fuse all spare SR heroes at once.', icon: 'star-swirl', level: 22 },
    [Func.autoCompose]: { name: 'Automatic Fusion', desc: 'Fuse all spare common heroes at once.', icon: 'star-swirl', level: 22 },
  },
  templates: {
    /** A tab that can be hidden together with its red dot. */
    FusionTab: ({ n, label, dot }) => `
      <s:Group id="g_tab${n}" width="170" height="64">
        <s:ToggleButton id="btnTab${n}" skinName="tabSkin" label="${label}" ${fill}/>${dot ? `<t:Dot id="${dot}" right="-2" top="-6"/>` : ''}
      </s:Group>`,
  },
  privileges: { 85: [0, 0, 1] },
  packages: { [ids.gift(1)]: [[Item.swapStone, 50]] },
  goals: Object.fromEntries(
    SWAP_GIFTS.map((goal) => [
      ids.row(goal),
      { group: 0, counter: AchieveType.fusionTempleReward, goal, text: 'Swap {0} heroes in the fusion temple', gift: ids.gift(1) },
    ]),
  ),
};
