import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, plainScenery } from '#world/content/kit';
import { steppingStone } from '../draws/wheelArt';
import { CHEST } from './activities';

/** The middles of the steps, from the lower left up the hill. */
const STEPS = [
  [130, 440],
  [310, 450],
  [490, 430],
  [450, 310],
  [280, 290],
  [120, 220],
  [280, 150],
  [480, 140],
];
const PATH = `M${STEPS.map((step) => step.join(' ')).join('L')}`;

export const content: FeatureContent = {
  functions: { [Func.treasureHunt]: { name: 'Treasure Hunt', desc: 'A step a day towards the chest.', icon: 'treasure-map', level: 27 } },
  packages: {
    [CHEST]: [
      [Item.heroChest, 1],
      [Item.royalSummons, 2],
      [Item.gold, 200000],
    ],
  },
  pictures: () => ({
    ywbg524_1_png: steppingStone('#c9d2e8', '#66709a'),
    ywbg524_2_png: steppingStone('#ffd873', '#b8741c'),
    hunt_map_jpg: plainScenery('noon', 624, 510)
      .path(PATH, { stroke: '#5a3a18', line: 24, opacity: 0.7 })
      .path(PATH, { stroke: '#ead29a', line: 16 }),
  }),
  templates: {
    HuntSteps: () =>
      STEPS.map(([x, y], n) => `<s:Component id="step${n}" skinName="HeavenTreasureHunt_CompSkin" x="${x - 60}" y="${y - 40}"/>`)
        .reverse()
        .join(''),
  },
};
