/*
 * Defines the figures as data: seven colours, the parts that are worn, and where needed a scale, a
 * mark for animals or a second palette. Faces, hair and wardrobe supply objects keyed by part, and
 * the spreads merge them from left to right, so a later piece replaces an earlier one under the
 * same key. Hats share their keys with the hair, which is why they go through `worn`, which joins
 * the drawings; spread on their own they would replace the hair. Nothing is drawn here, as the
 * parts are functions that receive the colours later.
 */
import type { Colours } from '../../anim/body/parts';
import { animals, bare } from './animals';
import type { Figure } from './Figure';
import { faces, haloed, marked } from './faces';
import { hair, hats, worn } from './hair';
import { backs, beasts, clothes, weapons } from './wardrobe';

/**
 * The order of the arguments is the only thing that ties a value to its field: all seven are
 * strings, so two swapped colours still compile and just paint the wrong things. For `hero_arden`,
 * the second value, '#e0a030', becomes the hair and the seventh, '#52e0ff', the glow. A field can
 * colour more than its name says: the brows are a darkened `hair`, the crown is drawn in `trim`
 * with a stone in `glow`, and the helmet in `metal`. The second parameter is called `h` because
 * `hair` is the imported table.
 */
const colours = (skin: string, h: string, eyes: string, cloth: string, trim: string, metal: string, glow: string): Colours => ({
  skin,
  hair: h,
  eyes,
  cloth,
  trim,
  metal,
  glow,
});

/** All figures by the name of their animations. */
export const cast = {
  // ---- heroes
  hero_arden: {
    colours: colours('#f6cfa8', '#e0a030', '#2f7fc0', '#2f56b8', '#e0b048', '#b8c8de', '#52e0ff'),
    wears: { ...faces.bold, weapon: weapons.greatsword },
  },
  hero_arden_dawn: {
    colours: colours('#f6cfa8', '#e0a030', '#2f7fc0', '#fff4dc', '#f0a028', '#ffd86a', '#ffb43a'),
    wears: { ...haloed(faces.bold), ...clothes.plate, ...backs.wings, weapon: weapons.greatsword },
  },
  hero_lyra: {
    colours: colours('#fbdcc4', '#ff9ab8', '#c04a9a', '#ffffff', '#f0b84a', '#d8d0f0', '#ff7ad0'),
    wears: { ...faces.gentle, ...worn(hair.long, hats.bow), ...clothes.dress, ...backs.wings, weapon: weapons.wand },
  },
  hero_borin: {
    colours: colours('#e8b088', '#c8562a', '#4a7a3a', '#7a4a2a', '#e0a83a', '#9aa4b4', '#ffb43a'),
    wears: { ...faces.fierce, ...worn(hair.short, hats.cap, hats.beard), ...clothes.plate, ...backs.none, weapon: weapons.hammer },
    scale: 0.94,
  },
  hero_sylva: {
    colours: colours('#f4d0ac', '#8ac85a', '#3a9a4a', '#2f7a4a', '#d8c06a', '#a8b898', '#c8ff6a'),
    wears: { ...faces.sly, ...worn(hair.braid, hats.wreath), ...clothes.dress, ...backs.quiver, weapon: weapons.bow },
  },
  hero_merrow: {
    colours: colours('#f0d4c0', '#6a7ad0', '#5a3ac0', '#3a2a8a', '#e8c25a', '#c0b0e8', '#a07aff'),
    wears: { ...faces.wise, ...worn(hair.parted, hats.beard, hats.wizardHat), ...clothes.robe, ...backs.none, weapon: weapons.staff },
  },
  hero_kaede: {
    colours: colours('#fbd8b8', '#f08a3a', '#e05a1a', '#c8302a', '#ffd86a', '#d0b8a8', '#ff9a3a'),
    wears: { ...faces.fierce, ...worn(hair.short, hats.foxEars), ...clothes.dress, ...backs.tails, weapon: weapons.spear },
  },
  hero_vex: {
    colours: colours('#d8c4d8', '#3a2a4a', '#e03a6a', '#2a2238', '#8a3ac0', '#8a8aa8', '#ff4a8a'),
    wears: { ...marked(faces.sly, 'scarf'), ...hair.swept, weapon: weapons.dagger },
  },
  hero_isolde: {
    colours: colours('#f4e0dc', '#c8e8ff', '#3a9ae0', '#4a8ad8', '#e8f4ff', '#a8d0f0', '#8af0ff'),
    wears: { ...faces.cold, ...worn(hair.parted, hats.icicles), ...clothes.robe, ...backs.none, weapon: weapons.staff },
  },
  hero_isolde_thaw: {
    colours: colours('#f4e0dc', '#ffd8ec', '#3ab07a', '#f088b0', '#fff4d8', '#c8f0c0', '#ffb0e0'),
    wears: { ...faces.gentle, ...worn(hair.parted, hats.flowers), ...clothes.dress, ...backs.wings, weapon: weapons.staff },
  },
  hero_kaede_moon: {
    colours: colours('#fbd8b8', '#e8ecff', '#6a8aff', '#232a6a', '#c8d8ff', '#b8c0e0', '#8ad0ff'),
    wears: { ...faces.cold, ...worn(hair.short, hats.foxEars, hats.circlet), ...clothes.robe, ...backs.tails, weapon: weapons.spear },
  },
  hero_gorm: {
    colours: colours('#d89a70', '#5a2a1a', '#8a4a1a', '#6a2a1a', '#c89a4a', '#a8a4a0', '#ff6a2a'),
    wears: { ...faces.fierce, ...worn(hair.short, hats.horns, hats.cap, hats.beard), ...clothes.plate, weapon: weapons.axe },
    scale: 1.06,
  },
  hero_nyx: {
    colours: colours('#c8b8e0', '#5a3a9a', '#ffd24a', '#1f1a3a', '#7a2aa8', '#7a7aa0', '#d04aff'),
    wears: { ...faces.cold, ...worn(hair.waves, hats.circlet), ...clothes.robe, ...backs.darkWings, weapon: weapons.scythe },
  },
  hero_solenne: {
    colours: colours('#fce0c4', '#ffe07a', '#e0a02a', '#fff4e0', '#f0b83a', '#ffe8b0', '#fff07a'),
    wears: { ...haloed(faces.stern), ...hair.tail, ...clothes.plate, ...backs.wings, weapon: weapons.spear },
  },
  hero_aurel: {
    colours: colours('#f0c8a0', '#fff0c0', '#ffb02a', '#7a1f2a', '#ffd24a', '#ffe07a', '#fff4a0'),
    wears: { ...haloed(faces.stern), ...worn(hair.parted, hats.crown), ...clothes.robe, ...backs.wings, weapon: weapons.greatsword },
    scale: 1.06,
  },
  hero_rook: {
    colours: colours('#e8c098', '#4a5a6a', '#3a6a8a', '#4a6a8a', '#c0c8d8', '#7a8aa0', '#5ad0ff'),
    wears: { ...marked(faces.stern, 'scar', 'stubble'), ...hair.swept, ...clothes.plate, weapon: weapons.axe },
  },
  hero_finn: {
    colours: colours('#f0c8a0', '#c89a4a', '#5a9a3a', '#5a8a3a', '#e8d8a0', '#b8a878', '#b8ff7a'),
    wears: { ...faces.dreamy, ...worn(hair.curls, hats.wreath), ...clothes.robe, ...backs.none, weapon: weapons.staff },
  },
  hero_nerida: {
    colours: colours('#f4dcc8', '#3ac0c0', '#1a8aa8', '#2aa0b0', '#ffe8c0', '#b8e8e8', '#7affe8'),
    wears: { ...faces.gentle, ...hair.bob, ...clothes.dress, ...backs.none, weapon: weapons.wand },
  },
  hero_corvin: {
    colours: colours('#d8a880', '#1f2a44', '#3a7ac0', '#1f3a6a', '#e8c25a', '#a8b8d0', '#5ab8ff'),
    wears: { ...faces.sly, ...worn(hair.short, hats.eyePatch, hats.tricorne), weapon: weapons.dagger },
  },
  hero_maris: {
    colours: colours('#e0b890', '#e8eef4', '#2a9ac0', '#145a78', '#5ae0d0', '#6ab0c8', '#6affff'),
    wears: { ...faces.wise, ...worn(hair.waves, hats.beard), ...clothes.plate, weapon: weapons.spear },
    scale: 1.08,
  },
  hero_yuki: {
    colours: colours('#fceee8', '#f4f8ff', '#6ab0ff', '#e8f4ff', '#5a8ae0', '#c8e0ff', '#a8e8ff'),
    wears: { ...faces.dreamy, ...worn(hair.bob, hats.foxEars), ...clothes.robe, ...backs.none, weapon: weapons.wand },
  },
  hero_pip: {
    colours: colours('#f8d0a8', '#e85a2a', '#8a4a1a', '#e08a2a', '#8a3a1a', '#c8a078', '#ffd24a'),
    wears: { ...marked(faces.merry, 'freckles'), ...hair.twins, ...backs.quiver, weapon: weapons.bow },
    scale: 0.88,
  },
  hero_sera: {
    colours: colours('#c88a60', '#7a1420', '#f0a020', '#e0502a', '#ffd06a', '#e8b070', '#ffb02a'),
    wears: { ...faces.gentle, ...hair.afro, ...clothes.dress, ...backs.none, weapon: weapons.staff },
  },
  hero_ignis: {
    colours: colours('#e89a78', '#ff7a1a', '#ffd23c', '#8a1418', '#ff8a2a', '#d8a060', '#ff5a1a'),
    wears: { ...faces.fierce, ...hair.flames, ...clothes.robe, ...backs.darkWings, weapon: weapons.staff },
  },
  hero_drakon: {
    colours: colours('#b87850', '#2a1414', '#ff5a2a', '#3a1414', '#e0381a', '#6a4a4a', '#ff7a2a'),
    wears: { ...faces.fierce, ...worn(hair.helmet, hats.horns), ...clothes.plate, ...backs.darkWings, weapon: weapons.greatsword },
    scale: 1.08,
  },
  hero_wren: {
    colours: colours('#f6d4b0', '#9a6238', '#4a9a5a', '#a8b850', '#7a4a2a', '#b0b890', '#e0ff8a'),
    wears: { ...marked(faces.sly, 'freckles'), ...hair.hood, ...backs.none, weapon: weapons.dagger },
    scale: 0.92,
  },
  hero_oakhart: {
    colours: colours('#c89868', '#b4bc6a', '#3a6a2a', '#4a5a2a', '#a8c85a', '#8a6a42', '#b8ff5a'),
    wears: { ...faces.wise, ...worn(hair.curls, hats.beard, hats.antlers), ...clothes.plate, ...backs.none, weapon: weapons.club },
    scale: 1.08,
  },
  hero_zephyr: {
    colours: colours('#f0d8c0', '#e8fff0', '#2ac08a', '#2aa880', '#f4fff0', '#b8e8d0', '#8affd0'),
    wears: { ...faces.dreamy, ...hair.swept, ...clothes.robe, ...clothes.wind, ...backs.wings, weapon: weapons.staff },
  },
  hero_elowen: {
    colours: colours('#fadcc0', '#ffb8d0', '#5aa84a', '#9ad86a', '#fff0f4', '#d8f0c0', '#ffc0e0'),
    wears: { ...faces.merry, ...worn(hair.waves, hats.flowers), ...clothes.robe, ...backs.wings, weapon: weapons.wand },
  },
  hero_tam: {
    colours: colours('#b88058', '#ffe04a', '#5a4a9a', '#6a5ab0', '#ffe04a', '#b0a8c8', '#fff06a'),
    wears: { ...marked(faces.merry, 'freckles'), ...hair.spikes, ...clothes.robe, ...backs.none, weapon: weapons.wand },
    scale: 0.9,
  },
  hero_juno: {
    colours: colours('#f0c8a8', '#b08aff', '#7a4ae0', '#4a3a9a', '#ffd84a', '#b8b0e0', '#ffe86a'),
    wears: { ...faces.bold, ...worn(hair.short, hats.bun), ...clothes.plate, ...backs.none, weapon: weapons.hammer },
  },
  hero_raiko: {
    colours: colours('#f8dcc0', '#4a3a86', '#8a3ae0', '#2a2448', '#ffd83a', '#c8c8e0', '#c89aff'),
    wears: { ...marked(faces.fierce, 'stripes'), ...worn(hair.tail, hats.circlet), ...clothes.plate, weapon: weapons.greatsword },
  },
  hero_thora: {
    colours: colours('#e8c0a0', '#d8743a', '#4a8ae0', '#5a3aa8', '#9a6aff', '#e8d078', '#8ad8ff'),
    wears: { ...faces.stern, ...worn(hair.braid, hats.cap, hats.wings), ...clothes.plate, ...backs.wings, weapon: weapons.hammer },
    scale: 1.05,
  },
  hero_celeste: {
    colours: colours('#fce4d0', '#c8b8ff', '#6a5ae0', '#2a3a8a', '#ffe8a0', '#e8e0ff', '#fff4b0'),
    wears: { ...faces.dreamy, ...worn(hair.long, hats.bun, hats.circlet), ...clothes.dress, ...backs.wings, weapon: weapons.bow },
  },
  hero_celeste_star: {
    colours: colours('#fce4d0', '#fff4d8', '#e0a02a', '#fff8f0', '#ff9ac8', '#ffe0a0', '#9af0ff'),
    wears: { ...faces.gentle, ...worn(hair.long, hats.veil, hats.crown), ...clothes.robe, ...backs.wings, weapon: weapons.bow },
  },
  hero_morwen: {
    colours: colours('#d8d0e0', '#e8e8f0', '#c02a4a', '#4a1430', '#c0304a', '#9a8aa0', '#ff5a7a'),
    wears: { ...marked(faces.cold, 'tear'), ...worn(hair.hood, hats.horns), ...clothes.robe, ...backs.darkWings, weapon: weapons.wand },
  },
  hero_thalassa: {
    colours: colours('#b8e0f0', '#2a5ad0', '#ffe45a', '#0f3a8a', '#ffd24a', '#8ad0f0', '#6af0ff'),
    wears: { ...faces.cold, ...worn(hair.waves, hats.fins, hats.crown), ...clothes.robe, ...backs.wings, weapon: weapons.spear },
    scale: 1.08,
  },
  hero_pyrrhus: {
    colours: colours('#9a5a3a', '#ffb02a', '#ff3a1a', '#c02a10', '#ffd24a', '#e8883a', '#ffe04a'),
    wears: {
      ...marked(faces.fierce, 'stripes'),
      ...worn(hair.flames, hats.beard),
      ...clothes.plate,
      ...backs.darkWings,
      weapon: weapons.axe,
    },
    scale: 1.1,
  },
  hero_aeolia: {
    colours: colours('#e8f0d0', '#4ad8a0', '#1a9a6a', '#f0fff0', '#ffd24a', '#c0f0d0', '#a0ffb0'),
    wears: { ...faces.dreamy, ...worn(hair.tail, hats.crown), ...clothes.dress, ...backs.wings, weapon: weapons.staff },
    scale: 1.06,
  },
  hero_taranis: {
    colours: colours('#d8b090', '#d8d8ff', '#8a5aff', '#3a1f7a', '#ffd24a', '#b09aff', '#fff06a'),
    wears: { ...faces.wise, ...worn(hair.spikes, hats.beard, hats.crown), ...clothes.robe, ...backs.wings, weapon: weapons.hammer },
    scale: 1.1,
  },
  hero_erebus: {
    colours: colours('#9a90b8', '#14101f', '#ff3ad0', '#14101f', '#b02ae0', '#4a4068', '#ff5ae8'),
    wears: { ...faces.cold, ...worn(hair.parted, hats.horns, hats.crown), ...clothes.plate, ...backs.darkWings, weapon: weapons.scythe },
    scale: 1.1,
  },
  /** Stands for any hero of a camp. */
  hero_nameless: {
    colours: colours('#4a5070', '#4a5070', '#fff4c0', '#8a90b0', '#e8d8a0', '#a8aec4', '#fff4c0'),
    wears: { ...hair.hood, ...clothes.robe, ...backs.none, weapon: weapons.none },
  },

  // ---- monsters
  mob_goblin: {
    colours: colours('#8ac850', '#5a7a2a', '#ffd23c', '#8a5a34', '#a8462a', '#9a8a70', '#ffb43a'),
    wears: { ...beasts.goblin, ...backs.none, weapon: weapons.club },
    scale: 0.86,
  },
  mob_bones: {
    colours: colours('#f0ead8', '#d8d0b8', '#ff4a3a', '#5a4a5a', '#8a2a2a', '#b8b0a0', '#ff4a3a'),
    wears: { ...beasts.skull },
  },
  mob_imp: {
    colours: colours('#e8503a', '#3a2028', '#fff07a', '#5a1a2a', '#8a2030', '#8a6a6a', '#ffb43a'),
    wears: { ...beasts.imp, ...bare, ...backs.darkWings },
    scale: 0.84,
  },
  mob_treant: {
    colours: colours('#9a6a42', '#6ab83a', '#d8ff5a', '#7a5232', '#5a9a3a', '#8a623c', '#d8ff5a'),
    wears: { ...beasts.treant, ...backs.none, weapon: weapons.club },
    scale: 1.16,
  },
  mob_golem: {
    colours: colours('#9aa0b4', '#9aa0b4', '#7affff', '#7a8096', '#5a6078', '#a8aec4', '#7affff'),
    wears: { ...beasts.golem, ...clothes.plate, ...backs.none, weapon: weapons.none },
    scale: 1.22,
  },
  mob_wolf: {
    colours: colours('#9aa4b8', '#5a6478', '#ffe45a', '#5a4a6a', '#a84a3a', '#8a8a9a', '#ffe45a'),
    wears: { ...beasts.wolf, ...backs.none, weapon: weapons.axe },
    scale: 1.05,
  },
  mob_spore: {
    colours: colours('#ffe8c8', '#e8463a', '#3a2030', '#f0d0a0', '#c87a4a', '#d8b088', '#ffd23c'),
    wears: { ...beasts.mushroom, ...bare, ...backs.none },
    scale: 0.82,
  },
  mob_wraith: {
    colours: colours('#2a3050', '#c0d8ff', '#8affff', '#b8c8f0', '#7a8ad0', '#a0b0e0', '#8affff'),
    wears: { ...beasts.ghost, ...backs.none, weapon: weapons.scythe },
  },
  boss_wyrm: {
    colours: colours('#5a3a7a', '#ff5a3a', '#ff5a3a', '#3a2450', '#c0304a', '#8a7aa0', '#ff7a3a'),
    wears: { ...animals.dragon, ...backs.darkWings },
    isAnimal: true,
    scale: 1.5,
  },
  boss_lich: {
    colours: colours('#d8e8d0', '#d8d0b8', '#6aff9a', '#1f3a34', '#c8a83a', '#8a9a90', '#6aff9a'),
    wears: { ...beasts.skull, ...clothes.robe, weapon: weapons.staff },
    scale: 1.4,
  },
  boss_titan: {
    colours: colours('#6a4a44', '#6a4a44', '#ffb02a', '#4a302c', '#e0581a', '#7a5a50', '#ff8a2a'),
    wears: { ...beasts.golem, ...clothes.plate, ...backs.none, weapon: weapons.hammer },
    scale: 1.55,
  },
  /** One boss with two bodies. */
  boss_hunger: {
    colours: colours('#5a2a30', '#ff8a3a', '#ffd23c', '#3a1a24', '#c0503a', '#d8a890', '#ffb43a'),
    wears: { ...animals.wolf, ...backs.none },
    isAnimal: true,
    scale: 1.6,
  },
  boss_thirst: {
    colours: colours('#2a3a5e', '#6ac8ff', '#8affff', '#1a2440', '#3a6ac0', '#a8c0e0', '#8affff'),
    wears: { ...animals.wolf, ...backs.none },
    isAnimal: true,
    scale: 1.6,
  },
  /** What Drakon turns into. */
  drakon_dragon: {
    colours: colours('#c0402a', '#ffd25a', '#fff07a', '#7a1a1a', '#ff8a2a', '#ffd8a0', '#ffb43a'),
    wears: { ...animals.dragon, ...backs.darkWings },
    isAnimal: true,
    scale: 1.25,
  },

  // ---- eudemons
  eud_ember: {
    colours: colours('#f0603a', '#ffb43a', '#ffe45a', '#d8482a', '#ffb43a', '#ffe8b0', '#fff07a'),
    wears: { ...animals.dragon, ...backs.darkWings },
    isAnimal: true,
  },
  eud_frost: {
    colours: colours('#e8f4ff', '#8ac8ff', '#3a9ae0', '#a8d8ff', '#5a9ae8', '#d8f0ff', '#8af0ff'),
    wears: { ...animals.wolf, ...backs.none },
    isAnimal: true,
  },
  eud_verdant: {
    colours: colours('#8ad89a', '#ffd25a', '#2a7a5a', '#4ab87a', '#ffe08a', '#c8f0b0', '#d8ff7a'),
    wears: { ...animals.dragon, ...backs.wings },
    isAnimal: true,
  },
  eud_dew: {
    colours: colours('#fff0d8', '#5ad0e8', '#2a5a7a', '#8ae0d0', '#ffffff', '#d8f8ff', '#b0ffff'),
    wears: { ...beasts.mushroom, ...bare, ...backs.none },
  },
  eud_cinder: {
    colours: colours('#6a5a78', '#ff8a2a', '#ffe45a', '#3a3048', '#ff8a2a', '#ffd0a0', '#ffb43a'),
    wears: { ...beasts.imp, ...bare, ...backs.darkWings },
  },
  eud_pyre: {
    colours: colours('#b8282a', '#ffd25a', '#fff07a', '#5a1420', '#ff8a2a', '#ffc84a', '#fff07a'),
    awakened: colours('#ffc83a', '#fff6d8', '#ff4a2a', '#c8481a', '#fff07a', '#fff0c0', '#ffffff'),
    wears: { ...animals.dragon, ...backs.darkWings },
    isAnimal: true,
  },
  eud_winter: {
    colours: colours('#7a9ad8', '#e8f4ff', '#8af0ff', '#2a4a8a', '#d8f0ff', '#b8d8f8', '#8af0ff'),
    awakened: colours('#ffffff', '#8af0ff', '#2a6ae0', '#5ac8e8', '#ffe08a', '#e8fcff', '#ffffff'),
    wears: { ...animals.wolf, ...backs.wings },
    isAnimal: true,
  },
  eud_elder: {
    colours: colours('#a87a4a', '#6ad05a', '#fff07a', '#3a8a4a', '#ffe08a', '#c8f0b0', '#d8ff7a'),
    awakened: colours('#e8d0a0', '#ff9ac8', '#8a2a6a', '#e070a8', '#fff6d8', '#ffe0f0', '#ffd0ee'),
    wears: { ...animals.stag, ...backs.none },
    isAnimal: true,
  },
  eud_storm: {
    colours: colours('#6a78a8', '#6a78a8', '#fff07a', '#3a4478', '#ffe45a', '#9aa8d8', '#fff07a'),
    awakened: colours('#e0c060', '#e0c060', '#8af0ff', '#6a3ab8', '#8af0ff', '#fff0b0', '#8af0ff'),
    wears: { ...animals.griffin, ...backs.wings },
    isAnimal: true,
  },
  eud_moon: {
    colours: colours('#5a4aa4', '#b8a0ff', '#5a2ab8', '#7a5ad8', '#ffe08a', '#f0e8ff', '#e0c0ff'),
    awakened: colours('#fff6d8', '#ffd25a', '#b8281a', '#28306a', '#ffd25a', '#ffffff', '#fff07a'),
    wears: { ...animals.cat, ...backs.wings },
    isAnimal: true,
  },
} satisfies Record<string, Figure>;

/**
 * The union of the exact keys above, such as 'hero_arden' or 'boss_wyrm'. It stays that narrow
 * because `cast` is checked with `satisfies`; with an annotation of `Record<string, Figure>` this
 * would be plain `string`, and a misspelt name would compile. New entries join the union by
 * themselves, and renaming or removing one turns uses of the old name through this type into type
 * errors.
 */
export type CastName = keyof typeof cast;
