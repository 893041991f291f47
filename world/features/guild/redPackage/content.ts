import type { s_guild_redpackage_item } from '#game/data/tables/s_guild_redpackage';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { gold } from '#world/content/art/palette';
import { type FeatureContent, lettering, Sketch, table } from '#world/content/kit';

const KINDS = [
  { sk_type: 1, sk_num: 8, sk_luck_num: 60, colours: ['#f0564a', '#b01e28'] },
  { sk_type: 2, sk_num: 15, sk_luck_num: 300, colours: ['#f0568e', '#8e1450'] },
];

/** A closed envelope, or a faded one that is open. */
function envelope([light, dark]: readonly string[], isSealed: boolean): Sketch {
  const s = new Sketch(120, 150);
  const edge = { stroke: gold.dark, line: 3 };
  const top = isSealed ? 8 : 40;
  if (!isSealed) s.path('M12 44L60 6L108 44Z', { fill: dark, ...edge });
  s.box(10, top, 100, 144 - top, 12, { fill: isSealed ? s.down(light, dark) : s.down('#b98a86', '#8a5a5c'), ...edge });
  if (!isSealed) return s.path('M12 46Q60 92 108 46', { fill: 'none', ...edge });
  s.path('M10 20Q10 8 22 8H98Q110 8 110 20V44Q60 84 10 44Z', { fill: light, ...edge });
  s.circle(60, 66, 20, { fill: s.down(gold.light, gold.base), ...edge });
  return s.box(53, 59, 14, 14, 2, { fill: dark });
}

/** The background for the details of an opened package. */
function openedPackage(): Sketch {
  const s = new Sketch(580, 900);
  s.box(4, 4, 572, 892, 36, { fill: s.down('#d8392f', '#8e1420'), stroke: gold.base, line: 6 });
  return s.path('M7 40Q7 7 40 7H540Q573 7 573 40V70Q290 190 7 70Z', { fill: '#f0564a', stroke: gold.base, line: 4 });
}

export const content: FeatureContent = {
  functions: { [Func.guildRedPackages]: { name: 'Guild Envelopes', desc: 'Share your luck.', icon: 'envelope', level: 12 } },
  settings: { GUILD_REDPACKAGE_RECV_MAX_NUM: 5 },
  privileges: { 77: (vip) => Math.floor(vip / 3) },
  tables: [
    table<s_guild_redpackage_item>(
      's_guild_redpackage',
      ['sk_lev', 'sk_type'],
      KINDS.map(({ colours: _colours, ...kind }) => ({ ...kind, sk_lev: 1, sk_luck_item: Item.diamonds, sk_Icon_type: kind.sk_type })),
    ),
  ],
  pictures: () => ({
    ...Object.fromEntries(
      KINDS.flatMap(({ sk_type, colours }) => [1, 2].map((state) => [`ywwd263_${sk_type}${state}_png`, envelope(colours, state === 1)])),
    ),
    red_package_opened_png: openedPackage(),
    ywwd260_1_png: lettering('Share your luck'),
    ywwd264_1_png: lettering('Send', 'gold', 30),
    ywwd264_2_png: lettering('Open', 'gold', 30),
  }),
};
