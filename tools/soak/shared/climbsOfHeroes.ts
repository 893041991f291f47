import { Attr } from '#wire/Attr';
import { PlayerFlag } from '#wire/PlayerFlag';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import { crystals } from '#world/features/hero/crystal/crystal';
import { openHero } from '#world/features/hero/main/testing';
import { enterBuilding, withHeroes } from '#world/features/hero/recruit/testing';
import { addSoul } from '#world/features/hero/souls/souls';
import { COLOURFUL, TOP_LEVEL, TOP_STAR, talentType } from '#world/features/hero/talents/kinds';
import { addTalent, talentsOf, wearTalent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import type { Gamer } from '#world/game/testing/Gamer';
import type { Path } from '#world/game/testing/paths';
import { type Climb, type Climbs, fill, reads, tap, tryTap, type Way } from './climbsKit';

const [ROOK, PIP, ISOLDE, KAEDE, IGNIS, THALASSA] = [101001, 102201, 101100, 102100, 102101, 108101];
const GUARDIANS = [101102, 103101, 104100, 105100, 106100];
/** Enough heroes for whatever takes some. */
const MATERIAL = [
  [ROOK, 40],
  [ROOK, 10, 5],
  [ISOLDE, 40],
  [PIP, 30, 5],
  [KAEDE, 20],
  [IGNIS, 10],
  [IGNIS, 10, 10],
] as const;
const FURY = talentType(11);

const [PAGE, HEROES] = ['WndHeroMain', 'WndChoiceCard'];

/** Of all heroes of a type, the one who grows has the highest level. */
const raisedOf = ({ record }: Gamer, type: number): Hero =>
  Object.values(record.heroes)
    .filter(({ idCardType }) => idCardType === type)
    .reduce((best, hero) => ((hero.u8Lev ?? 1) > (best.u8Lev ?? 1) ? hero : best));

const stars = (type: number, prepare: (actor: Actor, hero: Hero) => void = () => {}): Climb => ({
  feature: 'hero/main',
  start: {
    level: 60,
    prepare(actor) {
      withHeroes(...MATERIAL)(actor);
      prepare(actor, addHero(actor, type, 30));
    },
  },
  async open(player) {
    const { idCard } = raisedOf(player, type);
    await player.tap('WndBattle', 'btnCard');
    await player.sees('WndHeroList', 'list', 0);
    const at = player
      .items<{ idCard: number }[]>('WndHeroList', 'list')
      .flat()
      .findIndex((hero) => hero.idCard === idCard);
    await player.tap('WndHeroList', 'list', Math.floor(at / 4), `g${at % 4}`);
    await player.tap(PAGE, 'tab2');
  },
  ways: [
    async (player, look) => {
      await fill(player, HEROES, ...[1, 2, 3].map((slot): Path => [PAGE, `g_material${slot}`]));
      look();
      await tryTap(player, PAGE, 'btnStarUp_tab');
      if (player.shows('WndConfirm2', 'Btn_Yes')) await player.confirm();
    },
  ],
  isAtTop: reads(PAGE, /The highest star is reached/),
  truth(player) {
    const { nHp = 0, nAtk = 0, nDef = 0 } = raisedOf(player, type);
    return [nHp, nAtk, nDef];
  },
});

/** The crystal follows the guardians, and its level is higher than the hero's own. */
function putIntoCrystal(actor: Actor, { idCard }: Hero): void {
  crystals.of(actor.player).slots[6] = { nSlotPos: 6, idCard, nLeaveTimeStamp: 0 };
  withHeroes(...GUARDIANS.map((guardian) => [guardian, 1, 13, 200] as const))(actor);
}

function wearFury(actor: Actor): void {
  leadGuild(actor);
  wearTalent(actor, addTalent(actor, FURY), addHero(actor, ISOLDE, 50).idCard);
  for (let i = 0; i < 40; i++) addTalent(actor, FURY);
}
const wornFury = ({ record }: Gamer) => Object.values(talentsOf.of(record)).find(({ idOwner }) => idOwner);

const raiseTalent =
  (tab: number): Way =>
  async (player, look) => {
    const page = 'WndCompTalentUp';
    await player.closeAll();
    await openInGuild(player, 'btnTalent');
    await player.tap('WndCompMain', `btnTab${tab}`);
    await player.wait(500);
    const row = player.items<{ id: number }>(page, 'DataList').findIndex(({ id }) => id === wornFury(player)?.idTalent);
    if (row < 0) return;
    await player.tap(page, 'DataList', row);
    await fill(player, 'WndChoiceTalent', [page, 'itemComp1'], [page, 'itemComp2']);
    look();
    await tryTap(player, page, 'btnUp');
  };

export const climbsOfHeroes: Climbs = {
  'the stars of a common hero': stars(ROOK),
  'the stars of a great hero': stars(KAEDE),
  'the stars of a god king': stars(THALASSA),
  'the stars of a hero in the crystal': stars(KAEDE, putIntoCrystal),
  'the levels of a hero': {
    feature: 'hero/main',
    start: { level: 60, prepare: withHeroes([ISOLDE, 1, 10]) },
    open: (player) => openHero(player, ISOLDE),
    ways: [
      async (player, look) => {
        await tryTap(player, PAGE, 'btnUp');
        if (!player.shows('WndSkillUp_Conf')) return;
        look();
        await player.tap('WndSkillUp_Conf', 'BtnOK1');
      },
    ],
    // Beyond this level the button leads to the crystal.
    isAtTop: ({ record }) => Object.values(record.heroes).some(({ u8Lev }) => u8Lev === 100),
  },
  'a saint': {
    feature: 'hero/saints',
    start: { level: 60, attributes: { [Attr.saintsOpen]: 1 } },
    async open(player) {
      await player.tap('WndBattle', 'btnCard');
      await player.tap('WndHeroList', 'btnEnt3');
    },
    ways: [tap('WndHeroSaintList', 'btnact1'), tap('WndHeroSaintList', 'btnUpRank')],
    isAtTop: (player) => !['btnact1', 'btnUpRank'].some((button) => player.shows('WndHeroSaintList', button)),
  },
  'the titles of a hero': {
    feature: 'hero/clergy',
    start: { level: 60, prepare: withHeroes([ISOLDE, 1, 13, 60], [ISOLDE, 20]) },
    async open(player) {
      await openHero(player, ISOLDE);
      await player.tap(PAGE, 'tab3');
    },
    ways: [
      tap(PAGE, 'btnClergyUp0'),
      async (player, look) => {
        await fill(player, HEROES, [PAGE, 'gClergyCard1']);
        look();
        await tryTap(player, PAGE, 'btnClergyUp1');
      },
    ],
    isAtTop: reads(PAGE, /The highest title is reached/),
  },
  'a totem': {
    feature: 'hero/totems',
    start: { level: 60, prepare: withHeroes(...MATERIAL) },
    async open(player) {
      await player.tap('WndBattle', 'btnCard');
      await player.tap('WndHeroList', 'btnEnt2');
    },
    ways: [
      tap('WndHerototem', 'btnUpLev'),
      async (player, look) => {
        await fill(player, HEROES, ['WndHerototem', 'gCost1']);
        look();
        await tryTap(player, 'WndHerototem', 'btnUpRank');
      },
    ],
    isAtTop: (player) => !['btnUpLev', 'btnUpRank'].some((button) => player.shows('WndHerototem', button)),
  },
  'a talent': {
    feature: 'hero/talents',
    start: { level: 60, prepare: wearFury },
    open: async () => {},
    ways: [
      raiseTalent(3),
      raiseTalent(4),
      async (player, look) => {
        await player.closeAll();
        await openHero(player, ISOLDE);
        await player.tap(PAGE, 'tab1');
        await player.tap(PAGE, 'g_talent1');
        await tryTap(player, 'WndTipTalent', 'btnUp');
        await player.wait(500);
        await tryTap(player, 'WndTalentUpLev', 'btnAuto');
        look();
        await tryTap(player, 'WndTalentUpLev', 'btnUpLev');
      },
    ],
    isAtTop(player) {
      const { u8Quality, u8Star, u16Lev } = wornFury(player) ?? {};
      return u8Quality === COLOURFUL && u8Star === TOP_STAR && u16Lev === TOP_LEVEL;
    },
  },
  'a soul': {
    feature: 'hero/souls',
    start: {
      veteran: true,
      attributes: { [Attr.flags]: 1 << PlayerFlag.soulsOpen },
      prepare(actor) {
        withHeroes(...MATERIAL)(actor);
        addSoul(actor, 11);
      },
    },
    async open(player) {
      await enterBuilding(player, 'btnSoul');
      await player.tap('WndHeroSoulMain', 'soul0');
      await player.settle('WndHeroSoul');
    },
    ways: [tap('WndHeroSoul', 'btnUpRank')],
    isAtTop: (player) => !player.shows('WndHeroSoul', 'btnUpRank'),
  },
  'the crystal': {
    feature: 'hero/crystal',
    start: { level: 60, prepare: withHeroes(...GUARDIANS.map((type) => [type, 1, 13, 100] as const)) },
    async open(player) {
      await enterBuilding(player, 'btnGoddessBless');
      await player.settle('WndCrystalSlot');
      await player.tap('WndCrystalSlot', 'btnActivate');
      await player.confirm();
      await player.wait(3000);
    },
    ways: [tap('WndCrystalSlot', 'btnLvUp')],
    isAtTop: (player) => player.shows('WndCrystalSlot', 'lvMax'),
  },
};
