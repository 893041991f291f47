import { heroFiles } from '../anim/body/heroFiles';
import { badges } from './art/badges';
import { effectFiles, effects } from './art/effects';
import { fonts } from './art/fonts';
import { battlefield, grounds, hills, road, sky } from './art/grounds';
import { itemPicture, unknownItem } from './art/items';
import { signPicture } from './art/signs';
import type { Content, Piece } from './build/Content';
import { toPng } from './build/pixels';
import { cast } from './figures/cast';
import { portraitsOf } from './figures/portraits';
import { skillEffects } from './skills';
import { readControlSkins, readSkins } from './skins/skins';
import { documents } from './tables/documents';
import { Camp, eudemons, heroes, monsters } from './tables/heroes';
import { itemPictures, itemSigns } from './tables/items';
import { wayIcons } from './tables/progress';
import { skillIcons } from './tables/skills';

const BASE = 'rc_base';
/** Where the client looks for the skin of a window. */
const SKIN_ROOT = 'resource/eui_skins/ui_skins';

/** Skins may show any sign of the icon set: "sign_crossed_swords_png". */
const signOf = (key: string) => key.slice('sign_'.length, -'_png'.length).replaceAll('_', '-');

const pieces = <T>(entries: Readonly<Record<string, T>>, key: (name: string) => string, draw: (value: T) => Piece['sketch']) =>
  Object.fromEntries(Object.entries(entries).map(([name, value]) => [key(name), { sketch: draw(value) }]));

/** What the game itself needs: loaded when the player has chosen a server, or when something is first shown. */
export function gameContent(content: Content): void {
  const game = content.release('game');
  game.archive('cfgjson', { ...documents(), icon_json: itemPictures }, 'cfgjson');

  game.sheet('badges', badges, BASE);
  game.sheet('items', { ...pieces(itemSigns, (key) => key, itemPicture), item_0_png: { sketch: unknownItem() } }, BASE);
  game.sheet(
    'skills',
    pieces(
      skillIcons,
      (type) => `skillimg_${type}_png`,
      (icon) => signPicture(icon, 96),
    ),
    BASE,
  );
  game.sheet(
    'ways',
    pieces(
      wayIcons,
      (way) => `way_${way}_png`,
      (icon) => signPicture(icon, 84),
    ),
    BASE,
  );

  // Slots and what floats over fighters are wanted at once, in numbers; a window's skin comes when it opens.
  const skins = { ...readSkins('items'), ...readSkins('battle'), ...readSkins('main') };
  const wantedAtOnce = Object.values({ ...readSkins('items'), ...readSkins('battle') }).map((layout) => ({ content: layout }));
  game.json('common_skins_json', { exmls: wantedAtOnce }, { group: 'thms', type: 'tjson' });
  for (const [name, layout] of Object.entries(skins)) content.file(`${SKIN_ROOT}/${name}.exml`, layout);
  const signs = new Set(
    [...Object.values(skins), ...Object.values(readControlSkins())].flatMap((layout) => layout.match(/sign_\w+?_png/g) ?? []),
  );
  game.sheet('signs', Object.fromEntries([...signs].sort().map((key) => [key, { sketch: signPicture(signOf(key), 96) }])), BASE);

  const everybody = [
    ...Object.entries({ ...heroes, ...monsters }).map(([id, { look, camp }]) => ({ id, ...portraitsOf(id, look, camp) })),
    ...Object.entries(eudemons).map(([id, { look }]) => ({ id, ...portraitsOf(id, look, Camp.wild) })),
  ];
  game.sheet('heads', Object.assign({}, ...everybody.map(({ heads }) => heads)), BASE);
  game.sheet('busts', Object.assign({}, ...everybody.map(({ busts }) => busts)));
  for (const { id, figure } of everybody) game.picture(`cardimg_${id}_png`, figure.svg);

  for (const [name, { colours, wears }] of Object.entries(cast)) {
    const { skeleton, sheet, svg } = heroFiles(colours, wears);
    game.bytes(`${name}_ske_dbbin`, `figures/${name}.bin`, skeleton);
    game.bytes(`${name}_tex_json`, `figures/${name}.json`, JSON.stringify(sheet), 'json');
    game.make(`${name}_tex_png`, `figures/${name}.png`, 'image', ['png', svg], () => toPng(svg));
  }
  const skillClips = Object.entries(skillEffects).map(([name, clip]) => [name, { [name]: clip }] as const);
  for (const [name, clips] of [...Object.entries(effects), ...skillClips]) {
    const { description, svg } = effectFiles(clips);
    game.bytes(`${name}_json`, `effects/${name}.json`, description, 'json');
    game.make(`${name}_png`, `effects/${name}.png`, 'image', ['png', svg], () => toPng(svg));
  }
  for (const [name, { description, svg }] of Object.entries(fonts)) {
    game.bytes(name, `fonts/${name}.json`, description(`${name}.png`), 'font', BASE);
    content.picture(`resource/fonts/${name}.png`, svg);
  }
  for (const [n, ground] of Object.entries(grounds)) {
    game.picture(`mainmap${n}_1_png`, road(ground).svg);
    game.picture(`mainmap${n}_2_png`, hills(ground).svg);
    game.picture(`mainmap${n}_3_png`, sky(ground).svg);
    game.picture(`map${n}_jpg`, battlefield(ground).svg);
  }
  game.picture('mainmap0_jpg', battlefield(grounds[1]).svg);
  game.manifest('resource/default.res.json');
}
