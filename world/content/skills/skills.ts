import { bosses } from './bosses';
import { evolved } from './evolved';
import { gods } from './gods';
import { ATTACK, bless, CAST, call, LEAP, leapUp, push, runUp, shake, solemn, swing } from './moves';
import { after, type Course, step, together } from './Show';
import { shout, withCries } from './shout';
import { thunderLightDark } from './thunderLightDark';
import { Twins, twins } from './twins';
import { waterFireWind } from './waterFireWind';

/** The show of each skill, by the type of the skill. The rates of a show's hits add up to 100. */
export const skillShows: Readonly<Record<number, Course>> = {
  /** The effects that fighters have from the start, such as auras. This show runs before the first round. */
  27: { 0: step.wait({ time: 350 }) },

  // ---- a single enemy

  /** The ordinary blow. */
  1001: together(runUp, swing('sk_slash', ATTACK), {
    [ATTACK.lands]: [step.hit({ effect: 'sk_impact', scale: 0.8, anyAngle: true }), push],
    [ATTACK.ends - 160]: step.wait({ time: 10 }),
  }),

  /** A blow that also heals the caster. */
  1002: together(leapUp(), swing('sk_slash_dark', ATTACK), {
    [ATTACK.lands]: [step.hit({ effect: 'sk_impact_dark', anyAngle: true }), push],
    [ATTACK.lands + 60]: step.effect({ tag: 'sk_blast_dark', at: 1, height: 0.5, front: true, scale: 0.5 }),
    [ATTACK.lands + 160]: step.effect({ tag: 'sk_heal', follow: true, front: true }),
    [ATTACK.ends]: step.wait({ time: 60 }),
  }),

  /** A shard of frost from afar. */
  1003: together(call('sk_seal', 'sk_gather'), {
    [CAST.lands]: step.arrow({ rate: 100, tag: 'sk_bullet_ice', height: 0.6, speed: 1.7, x: 40 }),
    [CAST.lands + 240]: step.effect({ tag: 'sk_crystals', at: 1, front: true, scale: 0.8 }),
    [CAST.ends]: step.wait({ time: 120 }),
  }),

  /** Three cuts, one after another. */
  1006: together(runUp, swing('sk_slash', ATTACK), after(430, swing('sk_slash_dark', ATTACK)), after(860, swing('sk_slash_gold', LEAP)), {
    [ATTACK.lands]: [step.hit({ rate: 30, effect: 'sk_impact_blue', scale: 0.7, anyAngle: true }), push],
    [ATTACK.lands + 430]: [step.hit({ rate: 30, effect: 'sk_impact_dark', scale: 0.7, anyAngle: true }), push],
    [LEAP.lands + 860]: [
      step.hit({ rate: 40, effect: 'sk_impact', scale: 1.2 }),
      step.effect({ tag: 'sk_cuts', at: 1, height: 0.5, front: true, mirror: true }),
      shake(9),
      step.hitBack({ distance: 44, time: 90, hold: 160, back: 220 }),
    ],
    [LEAP.ends + 860]: step.wait({ time: 20 }),
  }),

  // ---- several enemies

  /** A leap, and a blow that reaches them all. */
  1004: together(leapUp(320, 170), swing('sk_slash_gold', LEAP, 0.35), {
    [LEAP.lands]: [
      step.effect({ tag: 'sk_dust', scale: 1.9, front: true }),
      step.effect({ tag: 'sk_blast', scale: 1.1, front: true, x: 50, x2: 50 }),
      step.hit({ effect: 'sk_impact', anyAngle: true }),
      step.hitBack({ distance: 36, time: 90, hold: 120, back: 200 }),
      shake(12, 340),
    ],
    [LEAP.ends]: step.wait({ time: 40 }),
  }),

  /** Burning stones fall on everybody. */
  1005: together(solemn(2100), call('sk_seal_red', 'sk_gather_fire'), {
    [CAST.lands]: step.skyItem({ rate: 100, tag: 'sk_meteor', time: 430, delay: 90, height: 0.3, effect: 'sk_blast', effectScale: 0.9 }),
    [CAST.lands + 420]: step.shake({ x: 5, y: 10, period: 90, time: 900 }),
  }),

  /** Ice breaks out of the ground beneath two of them, twice. */
  1007: together(solemn(1500), call('sk_seal', 'sk_gather'), {
    [CAST.lands]: [step.effect2({ tag: 'sk_crystals', interval: 120, front: true }), shake(6)],
    [CAST.lands + 60]: step.hit2({ rate: 100, effect: 'sk_impact_blue', interval: 120 }),
    [CAST.ends + 200]: step.wait({ time: 120 }),
  }),

  /** Arrows rain on a whole column, and on the places beside them. */
  1008: together(
    { 0: step.action({ action: 'attack' }) },
    {
      [ATTACK.lands - 60]: step.arrow({ rate: 100, tag: 'sk_arrow', height: 0.6, speed: 2.1, delay: 80, x: 40 }),
      [ATTACK.ends]: step.wait({ time: 60 }),
    },
  ),

  /** Lightning out of a clear sky. */
  1009: together(solemn(1500, 0x0a0a30), call('sk_seal', 'sk_gather'), {
    [CAST.lands]: step.arrow({ rate: 100, tag: 'sk_thunder', kind: 1, delay: 110, hitDelay: 90 }),
    [CAST.lands + 80]: step.shake({ x: 4, y: 7, period: 70, time: 420 }),
  }),

  /** A blade that bounces from one enemy to the next. */
  1010: {
    0: step.action({ action: 'attack' }),
    [ATTACK.lands]: step.arrowPingpong({ rate: 100, tag: 'sk_disk', height: 0.5, speed: 2.2, scale: 0.9, x: 40 }),
  },

  /** A vortex pulls the enemies in and flings them out again. */
  1017: together(solemn(2400, 0x12042a), call('sk_seal_red', 'sk_gather'), {
    [CAST.lands - 160]: step.mapEffect({ tag: 'sk_vortex', camp: 1, x: -18, y: [300, 340], scale: 1.15, back: true }),
    [CAST.lands]: step.blackHole({ moveIn: 420, hold: 420, x: 558, y: 830, radius: 24, back: 240, actions: [3, 3, 1] }),
    [CAST.lands + 700]: [step.effect({ tag: 'sk_blast_dark', at: 1, height: 0.5, front: true }), shake(11, 380)],
    // The hits come after the enemies have moved apart, because their numbers would overlap otherwise.
    [CAST.lands + 1100]: step.hit({ effect: 'sk_impact_dark', scale: 0.7 }),
    [CAST.lands + 1300]: step.wait({ time: 40 }),
  }),

  /** A shadow of the caster attacks each enemy. */
  1018: together(solemn(1900, 0x0c0820), {
    0: step.effect({ tag: 'sk_seal', back: true }),
    200: step.fss({ speed: 1.6, alpha: 0.45, show: 1901, delay: 170 }),
  }),
  /** The attack of each shadow of skill 1018. */
  1901: together(runUp, swing('sk_slash_dark', ATTACK), {
    [ATTACK.lands]: [step.hit({ effect: 'sk_impact_dark', scale: 0.8, anyAngle: true }), push],
    [ATTACK.lands + 90]: step.fading({ from: 0.45, to: 0, time: 160 }),
  }),

  /** A ray that goes through all enemies. */
  1019: together(solemn(1300, 0x1a1404), call('sk_seal_gold', 'sk_gather_fire'), {
    [CAST.lands]: [step.arrow({ rate: 100, tag: 'sk_beam', kind: 2, height: 0.55, x: 42, hitDelay: 50 }), shake(5, 420)],
    [CAST.ends]: step.wait({ time: 100 }),
  }),

  // ---- friends

  1011: bless('sk_seal_gold', 'sk_heal'),
  1012: bless('sk_seal', 'sk_shell', 0.5),
  1013: bless('sk_seal', 'sk_shell_green', 0.5),
  1014: together(solemn(1100, 0x062010), bless('sk_seal_gold', 'sk_pillar_green')),

  /** Marks an enemy whom all others shall attack. */
  1015: {
    0: step.action({ action: 'attack8' }),
    [CAST.lands - 400]: step.effect({ tag: 'sk_mark', at: 1, height: 0.5, front: true, follow: true }),
    [CAST.lands]: step.hit({ effect: 'sk_impact_dark', scale: 0.6 }),
    [CAST.ends]: step.wait({ time: 60 }),
  },

  /** A gate opens for a summoned helper. */
  1016: together(solemn(1100, 0x12042a), call('sk_seal_red', 'sk_gather'), {
    [CAST.lands - 100]: step.effect({ tag: 'sk_pillar_dark', front: true }),
    [CAST.lands]: step.hit(),
    [CAST.ends + 100]: step.wait({ time: 60 }),
  }),

  // ---- in answer to others

  1021: together(swing('sk_slash', ATTACK), {
    0: [shout('Riposte!', 'riposte'), step.atkPosB({ distance: 94, bend: 0.5, rise: -50, time: 160 })],
    [ATTACK.lands]: [step.hit({ effect: 'sk_impact', scale: 0.8, anyAngle: true }), push],
    [ATTACK.lands + 200]: step.wait({ time: 20 }),
  }),

  // ---- combined skills: one show for the leader, and one for each partner

  /** The partners strike from both sides, and the earth breaks. */
  1041: together(solemn(1700, 0x1a0a04), after(260, leapUp(280, 170)), after(260, swing('sk_slash_gold', LEAP)), {
    [LEAP.lands + 260]: [
      step.hit({ effect: 'sk_impact', scale: 1.1 }),
      step.effect({ tag: 'sk_blast', at: 1, height: 0.4, front: true, scale: 1.1 }),
      shake(14, 460),
      step.hitBack({ distance: 50, time: 90, hold: 200, back: 240 }),
    ],
    [LEAP.ends + 300]: step.wait({ time: 40 }),
  }),
  1042: {
    0: step.effect({ tag: 'sk_seal_gold', back: true }),
    260: [step.action({ action: CAST.action }), step.effect({ tag: 'sk_gather_fire', front: true, height: 0.85 })],
    [CAST.lands + 260]: step.arrow({ rate: 100, tag: 'sk_bullet_gold', height: 0.6, speed: 2.4, x: 40 }),
  },

  /** Two gather the fire, and the third comes down with it. */
  1043: together(solemn(1700, 0x2a0600), after(400, leapUp(320, 170)), after(400, swing('sk_slash_gold', LEAP)), {
    [LEAP.lands + 400]: [step.hit({ effect: 'sk_blast' }), shake(18, 520), step.hitBack({ distance: 40, time: 90, hold: 160, back: 240 })],
    [LEAP.ends + 440]: step.wait({ time: 40 }),
  }),
  1044: {
    0: [step.action({ action: CAST.action }), step.effect({ tag: 'sk_gather_fire', front: true, height: 0.85 })],
    [CAST.lands]: step.effect({ tag: 'sk_seal_gold', back: true }),
    // Their fire strikes when he comes down, and he needs the time of his leap more.
    [LEAP.lands + 720]: step.hit(),
  },

  // ---- skills that only one has

  ...withCries({ ...gods, ...waterFireWind, ...thunderLightDark, ...bosses, ...twins }),

  // ---- helpers behind the fighters

  /** The skills of eudemons: fire, frost and healing. */
  880001: together(solemn(1700, 0x1a0604), {
    0: [step.action({ action: CAST.action }), step.effect({ tag: 'sk_seal_red', back: true, scale: 1.2 }), step.client({ kind: 5 })],
    [CAST.lands]: step.orb({ rate: 100, tag: 'sk_bullet_fire', height: 0.6, speed: 2.6, offset: 130, fraction: 0.4, scale: 1.2 }),
    [CAST.lands + 300]: step.shake({ x: 5, y: 9, period: 90, time: 420 }),
  }),
  880002: together(solemn(1800), {
    0: [step.action({ action: CAST.action }), step.effect({ tag: 'sk_seal', back: true, scale: 1.2 }), step.client({ kind: 5 })],
    [CAST.lands]: [
      step.effect2({ tag: 'sk_crystals', interval: 90, front: true, scale: 1.1 }),
      step.shake({ x: 4, y: 8, period: 80, time: 420 }),
    ],
    [CAST.lands + 70]: step.hit2({ rate: 100, effect: 'sk_impact_blue', interval: 90 }),
    [CAST.ends + 200]: step.wait({ time: 80 }),
  }),
  880003: together(solemn(1100, 0x062010), { 0: step.client({ kind: 5 }) }, bless('sk_seal_gold', 'sk_pillar_green')),
  ...evolved,
};

/** Skills that use the show of another one. Most of them work by themselves and are hardly ever seen. */
export const sameShow: Readonly<Record<number, number>> = {
  // Without his second body he would do this.
  1084: Twins.chase,
  1022: 1012,
  1031: 1013,
  1032: 1011,
  1033: 1016,
  1034: 1014,
  1035: 1014,
};
