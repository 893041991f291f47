import { SystemShow } from '#game/battle/role/systemShows';
import type { CastName } from '../figures/cast';
import { type Course, step } from './Show';

/** The milliseconds after which the blade is down, and after which the next step can follow. */
const LANDS = 300;
const ENDS = 620;

/** An attack while running. The missile `tag` flies from the blade or the hand and hits the next enemy. */
const swing = (slash: string, tag: string, scale = 1): Course => ({
  0: step.action({ action: 'attack' }),
  [LANDS - 80]: slash ? step.effect({ tag: slash, front: true, follow: true, x: -40, x2: 40, mirror: true, height: 0.5, scale: 0.8 }) : [],
  [LANDS]: step.arrow({ rate: 100, tag, height: 0.5, x: 56, speed: 1.7, scale }),
  [ENDS]: step.wait({ time: 20 }),
});

enum Strike {
  ice = 1911,
  fire = 1912,
  dark = 1913,
  arrow = 1914,
}

/** The attacks on the running map, where nobody leaves his place. */
export const strikes: Readonly<Record<Strike | SystemShow.strike, Course>> = {
  [SystemShow.strike]: swing('sk_slash', 'sk_wave'),
  [Strike.ice]: swing('', 'sk_bullet_ice', 0.7),
  [Strike.fire]: swing('', 'sk_bullet_fire', 0.7),
  [Strike.dark]: swing('sk_slash_dark', 'sk_bullet_dark', 0.7),
  [Strike.arrow]: swing('', 'sk_arrow'),
};

/** The attacks of figures that don't use a blade. */
export const strikeOf: { readonly [look in CastName]?: number } = {
  hero_isolde: Strike.ice,
  hero_merrow: Strike.ice,
  hero_lyra: Strike.fire,
  hero_kaede: Strike.fire,
  hero_nyx: Strike.dark,
  hero_vex: Strike.dark,
  hero_sylva: Strike.arrow,
  hero_finn: Strike.arrow,
  hero_nerida: Strike.ice,
  hero_yuki: Strike.ice,
  hero_zephyr: Strike.ice,
  hero_tam: Strike.ice,
  hero_thalassa: Strike.ice,
  hero_sera: Strike.fire,
  hero_ignis: Strike.fire,
  hero_morwen: Strike.dark,
  hero_erebus: Strike.dark,
  hero_pip: Strike.arrow,
  hero_elowen: Strike.arrow,
  hero_celeste: Strike.arrow,
  hero_celeste_star: Strike.arrow,
  hero_aeolia: Strike.arrow,
  eud_ember: Strike.fire,
  eud_frost: Strike.ice,
  eud_verdant: Strike.arrow,
};
