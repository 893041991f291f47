/*
 * Turns the name of a sign into colours. The word lists are flattened once, at load, into a map
 * from word to colour set, and a name is looked up there as a whole and then word by word, with
 * gold as the answer when nothing fits. A separate table, keyed by whole names only, adds areas of
 * a sign that have another material. Both lookups hand out the same shared colour objects, so
 * callers must not change them.
 */
import type { Dyed } from './signs';

/**
 * The check by "satisfies" leaves the keys as literal names, which the types below are drawn from,
 * while each row must still be a full set of colours.
 */
const materials = {
  fire: { light: '#fff6a8', base: '#ff9a2a', shade: '#e23a18', dark: '#561006' },
  leaf: { light: '#f0ffb4', base: '#7ccc42', shade: '#2a8a3c', dark: '#0f3a18' },
  heart: { light: '#ffe0d8', base: '#ff6a62', shade: '#c41f3e', dark: '#520a1c' },
  ice: { light: '#f6ffff', base: '#6accf8', shade: '#2472d0', dark: '#0d2a60' },
  magic: { light: '#fff4fc', base: '#ff9ee6', shade: '#9c40ee', dark: '#2e0a54' },
  parchment: { light: '#ffffff', base: '#ffeabf', shade: '#dba05a', dark: '#4a2a14' },
  steel: { light: '#ffffff', base: '#c6d6f0', shade: '#6c84ba', dark: '#1a2550' },
  wood: { light: '#ffe2a6', base: '#dc8e3e', shade: '#96491a', dark: '#3a1808' },
  stone: { light: '#fffaf0', base: '#f0d2b4', shade: '#b47c6c', dark: '#3c2020' },
  gold: { light: '#fff8c8', base: '#ffc93a', shade: '#d87c10', dark: '#57300f' },
} satisfies Record<string, Dyed>;

/**
 * Follows the keys above: a new material does not compile until it has a list of words too. Gold
 * alone is exempt, being the fallback.
 */
type Material = keyof typeof materials;

/** What things are made of, by a word in the name of their sign or by its whole name. */
const words: Readonly<Record<Exclude<Material, 'gold'>, string>> = {
  fire: `burning dragon dynamite ember embers enrage explosion fire firework flame flaming fox incense lantern maple     monkey rocket sun sunbeams sunrise sunset tiger torch volcano`,
  leaf: `bamboo clover dinosaur forest frog grass growth herbs leaf leaves lotus mantis oak palm plant recycle snake sprout swamp tree trees
    turtle vine yarn`,
  heart: `balloons blood cape flags healing health heart hearts lips love mushroom piggy-bank pill popper potion present ribbon rose wax`,
  ice: `bubbles crystal diamond drop droplet fog frozen-block gem gems glass hourglass ice mermaid mirror prism raining sands sea serpent
    snowflake water waterfall wave whale`,
  magic: `aura ball bats cauldron eclipse evil-moon falling ghost hat hooded lamp magic moon ninja polar portal rune-stone shadow shadows
    soul sparkles spectre star-swirl swirl token tornado triorb twirl vampire vortex wand whirlwind wizard yin`,
  parchment: `angel book bookmark calendar card dice dices discussion dove eagle egg eggs envelope feather galleon heron id letter
    map notebook pearl peace quill rolling sailboat scroll skull swan tag talk ticket wing`,
  steel: `anchor anvil arrow arrows axe axes barbute blade blades breastplate broadsword chain checklist claws cog dagger daggers fangs greaves
    hammer helm helmet horse katana key keys knife mail metal padlock pick raven robot scythe shears shield spear spyglass stopwatch sword swords trident
    warhammer wolf`,
  wood: `backpack bag barrel basket belt book-cover boot boots bow bridge broom chest crate drum gavel house jacket knapsack log mallet mine
    minotaur sandal ship shop staff stake totem wagon wallet wheel wood wooden`,
  stone: `altar bank block brick castle dungeon fortress gate golem mayan mining mountain mountains ore pyramid road stairs stone tablet temple
    tower wall`,
};

/**
 * The lists run over several lines, so they are split at any run of white space, line breaks and
 * indents included. Each must begin and end with a word, or the split would add an empty one. If a
 * word stands in two lists, the later list wins, since a map keeps the last value set for a key.
 */
const materialOfWord = new Map(
  Object.entries(words).flatMap(([material, list]) => list.split(/\s+/).map((word) => [word, materials[material as Material]] as const)),
);
// The sign of battles and of power.
materialOfWord.set('crossed-swords', materials.gold);

/** In a name such as "fire-axe" the last word says what the thing is. What no word tells is golden. */
export function materialOf(sign: string): Dyed {
  // The whole name goes first, so that an entry with a hyphen beats its own last word:
  // "rune-stone" is magic, though "stone" alone is stone, and "crossed-swords" is gold, though
  // "swords" is steel. After that the words are tried from last to first: "fire-axe" finds "axe"
  // and is steel, never reaching "fire".
  const known = [sign, ...sign.split('-').reverse()].find((word) => materialOfWord.has(word));
  // For "beast-eye" neither the name nor a word is in the map, so it comes out golden.
  return materialOfWord.get(known ?? '') ?? materials.gold;
}

/** Parts of a sign that are of something else: an area that holds them, on a ground of 512 by 512. */
const parts: Readonly<Record<string, readonly (readonly [Material, area: string])[]>> = {
  'battle-axe': [
    ['wood', 'M0,440 L160,310 L215,365 L60,512 H0Z'],
    ['gold', 'M165,300 L300,165 L350,130 L365,175 L350,215 L215,355Z'],
  ],
  broadsword: [['gold', 'M0,95 L417,512 H0Z']],
  calendar: [['heart', 'M0,0H512V128H0Z']],
  chest: [['gold', 'M200,190H315V352H200Z']],
  'fairy-wand': [['gold', 'M0,512V460L250,230L300,280L80,512Z']],
  galleon: [['wood', 'M0,340L420,350L512,260V512H0Z']],
  hourglass: [['gold', 'M0,0H512V52H0Z M0,448H512V512H0Z M90,52H146V448H90Z M368,52H420V448H368Z']],
  knapsack: [['gold', 'M176,248H336V404H176Z']],
  'locked-chest': [['gold', 'M124,222H200V355H124Z']],
  'love-letter': [['heart', 'M148,200Q148,138 215,165Q300,130 358,165Q350,240 225,306Q158,270 148,200Z']],
  'mine-wagon': [
    ['gold', 'M0,0H512V142H0Z'],
    ['steel', 'M100,378H420V512H100Z'],
  ],
  'open-treasure-chest': [
    ['gold', 'M130,175L260,80H395V262L150,250Z M165,285H245V395H165Z M0,440H110V512H0Z M375,430H512V512H375Z M50,255H165V385H50Z'],
  ],
  present: [['gold', 'M110,40H390V192H110Z M228,190H288V500H228Z']],
  shop: [['heart', 'M0,70H512V262H0Z']],
  'spell-book': [['magic', 'M0,0H512V215H0Z']],
  'star-medal': [['heart', 'M0,72H512V240H0Z']],
  swordman: [
    ['steel', 'M0,70H115V310H50Z'],
    ['ice', 'M325,20H512V245H325Z'],
  ],
  'thor-hammer': [['wood', 'M0,-22L534,512H0Z']],
  'tied-scroll': [['heart', 'M150,215L235,170L310,255L512,420V512H330L240,300Z']],
  'tower-flag': [['heart', 'M185,0H440V200H185Z']],
};

/**
 * Only an exact name counts here, unlike in `materialOf`: "battle-axe" has a wooden and a golden
 * part, "fire-axe" gets an empty list. The areas keep the order of the table.
 */
export const partsOf = (sign: string): [Dyed, area: string][] => (parts[sign] ?? []).map(([material, area]) => [materials[material], area]);
