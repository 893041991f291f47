/*
 * Gathers the clips of all skills into one table, in which a skill's tag finds its picture. The
 * common ones are made here by calling a few drawing functions with different colours, and five
 * tables from other modules are joined to them. Joining happens while the module loads, so a name
 * used twice stops the loading with an error. The list of glowing effects is then derived from the
 * finished table, by names alone.
 */
import type { ClipSource } from '../../anim/clipFiles';
import { bossesEffects } from './bosses';
import { evolvedEffects } from './evolved';
import { godsEffects } from './gods';
import {
  arrow,
  beam,
  blast,
  bullet,
  chevron,
  crescent,
  cross,
  crystals,
  cuts,
  disk,
  dust,
  gather,
  impact,
  mark,
  meteor,
  pillar,
  rising,
  seal,
  shell,
  skull,
  thunder,
  vortex,
  wave,
} from './light';
import { thunderLightDarkEffects } from './thunderLightDark';
import { waterFireWindEffects } from './waterFireWind';

type Effects = Readonly<Record<string, ClipSource>>;

/**
 * Names matter beyond lookup: those that begin with sk_gather, sk_pillar, sk_thunder or sk_beam
 * end up in the glowing list below, and so would any new variant with such a beginning.
 */
const common: Effects = {
  sk_slash: crescent('#7ac8ff'),
  sk_slash_dark: crescent('#c04aff', -18),
  sk_slash_gold: crescent('#ffb43a', 12),
  sk_cuts: cuts('#ff6a3a'),
  sk_impact: impact('#ffb04a'),
  sk_impact_blue: impact('#6ab4ff', 9),
  sk_impact_dark: impact('#b85aff', 12),
  sk_impact_green: impact('#8af05a', 15),
  sk_blast: blast('#ff5a1a', '#ffc04a'),
  sk_blast_dark: blast('#7a2ae0', '#e08aff', 19),
  sk_thunder: thunder('#7a9aff'),
  sk_crystals: crystals('#a8e4ff', '#4a9ae8'),
  sk_pillar_green: pillar('#6af08a'),
  sk_pillar_gold: pillar('#ffc84a', 5),
  sk_pillar_dark: pillar('#b05aff', 8),
  sk_seal: seal('#8a9aff'),
  sk_seal_gold: seal('#ffc04a'),
  sk_seal_red: seal('#ff6a4a'),
  sk_gather: gather('#9a8aff'),
  sk_gather_fire: gather('#ff8a3a', 14),
  sk_shell: shell('#6ac0ff'),
  sk_shell_green: shell('#7af09a'),
  sk_vortex: vortex('#9a4aff', '#1a0830'),
  sk_bullet_fire: bullet('#ff7a2a'),
  sk_bullet_ice: bullet('#6ac8ff'),
  sk_bullet_dark: bullet('#b04aff'),
  sk_bullet_gold: bullet('#ffc04a'),
  sk_arrow: arrow,
  sk_wave: wave,
  sk_disk: disk('#5ae0d0'),
  sk_meteor: meteor,
  sk_beam: beam('#ffd24a'),
  sk_heal: rising('#7aff9a', cross),
  sk_courage: rising('#ffb43a', chevron, 13),
  sk_poison: rising('#b06aff', skull, 17),
  sk_mark: mark('#ff4a4a'),
  sk_dust: dust,
};

/** Of two effects with one name, only the last would ever be seen. */
function joined(...parts: Effects[]): Effects {
  const names = parts.flatMap((part) => Object.keys(part));
  // indexOf finds the first place of a name, so only its repetitions remain. For sk_a, sk_b, sk_a
  // the third has index 2 but is first found at 0, and sk_a is reported.
  const twice = names.filter((name, i) => names.indexOf(name) !== i);
  if (twice.length) throw new Error(`several effects are called ${twice.join(', ')}`);
  return Object.assign({}, ...parts);
}

/** Effects by the names that skills use. */
export const skillEffects = joined(common, evolvedEffects, godsEffects, waterFireWindEffects, thunderLightDarkEffects, bossesEffects);

/**
 * Effects that are pure light, which the client adds to the picture beneath them. More solid effects would turn white on a bright ground
 * that way.
 */
export const glowingEffects: readonly string[] = Object.keys(skillEffects).filter((name) =>
  /^sk_(gather|pillar|thunder|beam|light)/.test(name),
);
