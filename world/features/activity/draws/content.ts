import { Item } from '#wire/Item';
import type { ItemContent } from '#world/content/FeatureContent';
import { type FeatureContent, lettering, Page, Sketch } from '#world/content/kit';
import { drawButtonSkin, LOG_LINE_SKIN, templates } from './templates';
import { FORTUNE_STALL, lotteryLevels, WORD_CARDS } from './things';

/** Function ids above this number lead to an activity. */
const TO_ACT = 100_000_000;
const [STALL, RUNE_MINE, SNATCHER, TALENT_BOX, COMPASS, GOLDEN_EGG] = [FORTUNE_STALL, 636, 637, 638, 2607, 670].map((act) => TO_ACT + act);
const [SKIN_LOTTERY, MAGIC_CALL, WISH_LOTTERY, LUCKY_BOX] = [2645, 699, 2644, 643].map((act) => TO_ACT + act);
const [FAIR, TAILOR, BEAST_SHOP, YEAR_BEAST, WORD_TRADE] = [327, 340, 341, 2695, 678].map((act) => TO_ACT + act);
const [SPRING, SUMMER, AUTUMN, WINTER] = [336, 337, 338, 339].map((act) => TO_ACT + act);
const LETTERS = [...'LUCK'];

/** `to` is where the player uses it, and `from` where he gets it. */
const thing = (name: string, icon: string, desc: string, to: number, from = STALL, quality = 4): ItemContent => ({
  name,
  quality,
  page: Page.things,
  icon,
  desc,
  from: [from],
  to,
});
const way = (func: number, name: string, desc: string, icon: string) => ({ name, desc, icon, level: lotteryLevels[func - TO_ACT] });

function wordCard(letter: string): Sketch {
  const card = new Sketch(96, 96);
  const word = lettering(letter, 'gold', 54);
  card.box(14, 4, 68, 88, 10, { fill: card.down('#f0603c', '#a81e22'), stroke: '#ffd873', line: 4 });
  return card.place(word, (96 - word.width) / 2, (96 - word.height) / 2);
}

export const content: FeatureContent = {
  functions: {
    [STALL]: way(STALL, 'Fortune Stall', 'Sells what the lotteries take.', 'shop'),
    [RUNE_MINE]: way(RUNE_MINE, 'Rune Mine', 'Dig for what runes need.', 'mine-wagon'),
    [TALENT_BOX]: way(TALENT_BOX, 'Talent Box', 'Unlock what talents need.', 'locked-chest'),
    [COMPASS]: way(COMPASS, 'Lucky Compass', 'It points to a prize.', 'compass'),
    [GOLDEN_EGG]: way(GOLDEN_EGG, 'Golden Egg', 'Crack it open.', 'cosmic-egg'),
    [SKIN_LOTTERY]: way(SKIN_LOTTERY, 'Skin Lottery', 'A board of your own choosing.', 'hanger'),
    [SNATCHER]: way(SNATCHER, 'Treasure Snatcher', 'The claw never comes back empty.', 'robot-grab'),
    [MAGIC_CALL]: way(MAGIC_CALL, 'Magic Call', 'Name a wish, and call.', 'magic-portal'),
    [WISH_LOTTERY]: way(WISH_LOTTERY, 'Wish Lottery', 'The stars will bring it.', 'falling-star'),
    [LUCKY_BOX]: way(LUCKY_BOX, 'Lucky Box', 'Who may be inside?', 'three-keys'),
  },
  items: {
    [Item.runePick]: thing('Rune Pick', 'war-pick', 'Digs once in the rune mine.', RUNE_MINE),
    [Item.luckyClaw]: thing('Lucky Claw', 'robot-grab', 'Grabs once in the treasure snatcher.', SNATCHER),
    [Item.talentKey]: thing('Talent Key', 'key', 'Opens the talent box once.', TALENT_BOX),
    [Item.compassNeedle]: thing('Compass Needle', 'compass', 'Turns the lucky compass once.', COMPASS),
    [Item.callingStone]: thing('Calling Stone', 'magic-portal', 'Makes one magic call.', MAGIC_CALL, STALL, 5),
    [Item.wishingStar]: thing('Wishing Star', 'falling-star', 'Draws once in the wish lottery.', WISH_LOTTERY, STALL, 5),
    [Item.goldenMallet]: thing('Golden Mallet', 'toy-mallet', 'Cracks one golden egg.', GOLDEN_EGG),
    [Item.luckyKey]: thing('Lucky Key', 'three-keys', 'Opens one lucky box.', LUCKY_BOX, STALL, 5),
    [Item.wardrobeTicket]: thing('Wardrobe Ticket', 'ticket', 'Two of them draw once in the skin lottery.', SKIN_LOTTERY, STALL, 5),
    [Item.mineScrip]: thing('Mine Scrip', 'gold-nuggets', "The rune mine's shop takes it.", RUNE_MINE, RUNE_MINE),
    [Item.scholarCoin]: thing('Scholar Coin', 'two-coins', "The talent box's shop takes it.", TALENT_BOX, TALENT_BOX),
    [Item.doubloon]: thing('Doubloon', 'crown-coin', "The compass's shop takes it.", COMPASS, COMPASS),
    [Item.fairToken]: thing('Fair Token', 'token', 'Spend it at the Travelling Fair.', FAIR, GOLDEN_EGG),
    [Item.silkThread]: thing('Silk Thread', 'sewing-string', "The tailor's shop takes it.", TAILOR, SKIN_LOTTERY),
    [Item.beastFang]: thing('Beast Fang', 'fangs', 'Left behind by the year beast.', BEAST_SHOP, YEAR_BEAST),
    [Item.springBlossom]: thing('Spring Blossom', 'flower-twirl', 'The spring market takes it.', SPRING),
    [Item.summerShell]: thing('Summer Shell', 'spiral-shell', 'The summer market takes it.', SUMMER),
    [Item.autumnLeaf]: thing('Autumn Leaf', 'maple-leaf', 'The autumn market takes it.', AUTUMN),
    [Item.winterFlake]: thing('Winter Flake', 'snowflake-1', 'The winter market takes it.', WINTER),
    ...Object.fromEntries(
      WORD_CARDS.map((type, i) => [
        type,
        thing(`Word Card ${LETTERS[i]}`, `word_card_${i}_png`, 'Spell LUCK, and trade the cards for prizes.', WORD_TRADE),
      ]),
    ),
  },
  pictures: () => Object.fromEntries(LETTERS.map((letter, i) => [`word_card_${i}_png`, wordCard(letter)])),
  templates,
  skins: {
    btn_drawOneSkin: drawButtonSkin('blue', '0x14306E', 'Draw 1'),
    btn_drawTenSkin: drawButtonSkin('gold', '0x7A3A08', 'Draw 10'),
    Activity_DrawLog_tblSkin: LOG_LINE_SKIN,
  },
};
