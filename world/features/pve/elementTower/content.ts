/*
 * Sets up one tower for each camp: floors, opening days, the formation restricted to the camp,
 * pictures and the entrance template. Everything is derived from `towers`, which joins the camps,
 * the tower list and the opening days by position. The floors themselves come from `towerContent`,
 * which receives the formulas for power and rewards. Camps count from 1 and array positions from
 * 0, so the code shifts by one wherever it crosses between them.
 */
import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_formation_limit_item } from '#game/data/tables/s_formation_limit';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { elementTowers } from '#game/ui/pve/elementTower/towers';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { mapIdOf } from '#wire/MapType';
import type { FeatureContent, Goods, Sketch } from '#world/content/kit';
import { emblem, icon, idsOf, type MoodName, scenery, table } from '#world/content/kit';
import { CAMPS } from '../../hero/common/camps';
import { adventureCard } from '../adventure/card';
import { hall, ledge, veil } from '../parts/pictures';
import { trialFloor } from '../trialTower/content';
import { towerContent } from '../trialTower/floors';

/**
 * The towers take consecutive number blocks from here on, one each. The card's gift lies in the
 * first tower's block, so that tower's floors must not reach number 999.
 */
const FIRST_BLOCK = 4;
const CARD_REWARDS = idsOf('pve', FIRST_BLOCK).gift(999);
const DAILY_TRIES = 5;
/**
 * The entrance template is 10 wider and higher than this and insets its background by 5 on each
 * side, so the picture is shown at its drawn size.
 */
const GATE_WIDTH = 330;
const GATE_HEIGHT = 436;

export const FLOORS = 10;

/** The days on which a tower is open, by camp. The digits stand for Sunday to Monday. Two towers are open each day. */
const OPEN_DAYS = [1010101, 101010, 110011, 1001100];
/**
 * The days are plain decimal numbers, so leading zeros are lost. Read from the right, 101010 means
 * Tuesday, Thursday and Saturday, and 110011 means Monday, Tuesday, Friday and Saturday. A change
 * to one tower's days has to be balanced in another to keep two open each day. Fields of the tower
 * win over those of the camp with the same name, and the composed name wins over both.
 */
const towers = elementTowers.map((tower, n) => ({ ...CAMPS[n], ...tower, name: `${CAMPS[n].name} Tower`, days: OPEN_DAYS[n] }));

/**
 * Both arguments count from 1. A camp without a tower throws here, as there is no entry to read.
 */
export const elementFloor = (camp: number, floor: number): number => mapIdOf(towers[camp - 1].mapType, floor);

/**
 * All towers have the same floors, formulas and entry condition; they differ in map type, name,
 * counter and number block.
 */
const floors = towerContent(
  ...towers.map(({ mapType, name, achieveType }, n) => ({
    mapType,
    name,
    floors: FLOORS,
    needs: trialFloor(5),
    counter: achieveType,
    ids: idsOf('pve', FIRST_BLOCK + n),
    // Grows by half with each floor: 1050 on the first, 1575 on the second. From the third
    // (2362.5) the result can be fractional, and it is not rounded here.
    power: (floor: number) => 700 * 1.5 ** floor,
    // Diamonds stay the same on every floor, while the other goods grow with it. Floor 3 brings 30
    // diamonds, 60 stones and 4500 experience.
    firstClear: (floor: number): Goods => [
      [Item.diamonds, 30],
      [Item.breakthroughStone, 20 * floor],
      [Item.heroExperience, 1500 * floor],
    ],
    // Which floors bring this is decided in `towerContent`. For floor 5 it would be 5 scrolls and
    // 100 diamonds.
    step: (floor: number): Goods => [
      [Item.recruitmentScroll, floor],
      [Item.diamonds, 20 * floor],
    ],
  })),
);

/** A tower in its landscape. If it is closed, it is night. */
function gate(mood: MoodName, isOpen: boolean): Sketch {
  // The icon is 190 wide, so an offset of 70 centres it in the width of 330.
  const s = scenery(mood, GATE_WIDTH, GATE_HEIGHT).place(icon('stone-tower', mood, 190), 70, 130);
  // The last two digits of the colour are its opacity, about 69%, so the landscape still shows
  // through the night.
  return isOpen ? s : s.box(0, 0, GATE_WIDTH, GATE_HEIGHT, 0, { fill: '#0d1330b0' });
}

/**
 * The formation limits count up from `FormType.elementTower1`, which requires the form types of
 * the towers to follow one another in the order of the camps. A tower takes part in three tables
 * of its own kind here, keyed by map type or form type, and they have to agree on the same camp.
 */
export const content: FeatureContent = {
  functions: { [Func.elementTowers]: { name: 'Element Towers', desc: 'A tower for each camp.', icon: 'stone-tower', level: 15 } },
  goals: floors.goals,
  packages: {
    ...floors.packages,
    [CARD_REWARDS]: [Item.diamonds, Item.recruitmentScroll, Item.breakthroughStone].map((itemType) => [itemType, 1]),
  },
  tables: [
    ...floors.tables,
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      towers.map(({ mapType, name, days }) => ({
        sk_type: mapType,
        sk_name: name,
        sk_open_date: days,
        sk_begin_time: 0,
        sk_end_time: 2400,
        sk_amount: DAILY_TRIES,
        sk_allow_eudemon: 1,
      })),
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      towers.map(({ mapType, name }) => ({ sk_type: mapType, sk_name: name, sk_getway: Func.elementTowers, sk_toptenz: 0 })),
    ),
    table<s_formation_limit_item & { sk_id: number }>(
      's_formation_limit',
      ['sk_id'],
      towers.map(({ camp }) => ({ sk_id: FormType.elementTower1 + camp - 1, sk_camp: [camp] })),
    ),
    adventureCard({
      place: 25,
      tab: E_BATTLE_TYPE.TrialBattle,
      func: Func.elementTowers,
      mood: 'sea',
      sign: 'stone_tower',
      text: 'Only heroes of its own camp may enter a tower. Two are open each day.',
      rewards: CARD_REWARDS,
      adventureType: 8,
    }),
  ],
  // In the gate pictures the first digit is the camp and the second the state: 1 for closed, 2 for
  // open. Some effect pictures go by the camp's letter, others by its number, and the entrance
  // template relies on `element_sign_` with the number.
  pictures: () =>
    Object.fromEntries(
      towers.flatMap(({ camp, letter, mood, sign }) => [
        [`ywbg387_${camp}1_png`, gate(mood, false)],
        [`ywbg387_${camp}2_png`, gate(mood, true)],
        [`ywUIeffect018_${letter}_png`, hall(mood)],
        [`ywUIeffect018_${letter}11_png`, ledge(mood)],
        [`ywUIeffect018_${letter}1_png`, veil(mood)],
        [`ywUIeffect018_${camp}_png`, icon(sign, mood)],
        [`element_sign_${camp}_png`, emblem(mood, sign)],
      ]),
    ),
  templates: {
    /** The entrance of the tower of a `camp`. */
    ElementGate: ({ camp = '1' }) => `
      <s:Group width="${GATE_WIDTH + 10}" height="${GATE_HEIGHT + 10}">
        <s:Image id="bg${camp}" left="5" right="5" top="5" bottom="5"/>
        <s:Image source="ui_frame_png" left="0" right="0" top="0" bottom="0"/>
        <s:Group id="g_tw${camp}" horizontalCenter="0" top="56" width="120" height="120">
          <s:Image id="sign${camp}" source="element_sign_${camp}_png" width="120" height="120"/>
        </s:Group>
        <t:Text tone="title" size="32" text="${towers[Number(camp) - 1].name}" horizontalCenter="0" top="18"/>
        <t:Pill group="g_curFloor${camp}" id="curFloor${camp}" tone="gold" horizontalCenter="0" bottom="150"/>
        <t:Text id="lab_remain${camp}" tone="light" size="22" horizontalCenter="0" bottom="104"/>
        <t:Button id="btnEnt${camp}" dye="gold" label="Enter" width="200" horizontalCenter="0" bottom="22"/>
        <t:Dot id="img_flag${Number(camp) - 1}" horizontalCenter="92" bottom="78"/>
        <t:Row id="g_openLimit${camp}" down="1" horizontalCenter="0" bottom="30">
          <s:Image source="sign_padlock_png" width="56" height="56"/>
          <t:Text id="openLimit${camp}" tone="light" size="22" width="290" textAlign="center"/>
        </t:Row>
        <t:Anchor id="g_activity${camp}" right="56" top="110"/>
      </s:Group>`,
    /** The sign of each camp, moving up and down: animations "pass1" to "pass4" for the parts "sign1" to "sign4". */
    FloatingSigns: () => `
      <t:Times from="1" to="4">
        <s:TweenGroup id="pass{n}">
          <s:TweenItem target="sign{n}" loop="true"><s:Set y="0"/><s:To duration="1200" y="8"/><s:To duration="1200" y="0"/></s:TweenItem>
        </s:TweenGroup>
      </t:Times>`,
  },
};
