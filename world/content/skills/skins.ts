/**
 * The skins of the banners that show who casts which skill, and of the mark under a target. The banners of the two sides are the same, but
 * mirrored.
 */

import { sceneSkins } from './scenes';

interface Side {
  /** The edge of the screen from which the banner comes. */
  readonly from: 'left' | 'right';
  readonly group: string;
  readonly tween: string;
  readonly dye: 'blue' | 'red' | 'gold' | 'purple';
  readonly name: string;
  /** The ids of the pictures in the rings, that of the caster first. */
  readonly heads: readonly string[];
  /** The ids of the groups for effects, behind the name and around the head. */
  readonly nameEffect?: string;
  readonly headEffects?: readonly string[];
}

const WIDTH = 720;
/** How far a ribbon goes on beyond its side, because a tablet's screen is wider and the ribbon sways. */
const BEYOND = 140;

/** A ribbon that comes from an edge of the screen, however wide that is. */
const strip = (dye: Side['dye'], from: Side['from']): string =>
  `<s:Image source="sk_banner_${dye}_png" width="${WIDTH + BEYOND}" ${from === 'left' ? `x="${-BEYOND}"` : `x="${WIDTH + BEYOND}" scaleX="-1"`}/>`;

const skin = (name: string, height: number, tweens: string, inside: string): string =>
  `<s:Skin class="${name}" width="${WIDTH}" height="${height}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool"><w:Declarations>${tweens}</w:Declarations>${inside}</s:Skin>`;

const item = (target: string, ...steps: string[]): string => `<s:TweenItem target="${target}">${steps.join('')}</s:TweenItem>`;

/** The movement of a banner. It shoots in, stays long enough to be read, and leaves the way it came. */
function tween({ from, group, tween: id, heads, name }: Side): string {
  const away = from === 'left' ? -WIDTH : WIDTH;
  const sway = from === 'left' ? 14 : -14;
  const last = heads[0];
  return `<s:TweenGroup id="${id}">${[
    item(
      group,
      `<s:Set x="${away}" alpha="1"/>`,
      '<s:To duration="190" x="0" ease="cubicOut"/>',
      `<s:To duration="620" x="${sway}"/>`,
      `<s:To duration="150" x="${away / 2}" alpha="0" ease="quadIn"/>`,
    ),
    item(last, '<s:Set scaleX="1.5" scaleY="1.5"/>', '<s:To duration="240" scaleX="1" scaleY="1" ease="backOut"/>'),
    item(name, '<s:Set alpha="0"/>', '<s:Wait duration="130"/>', '<s:To duration="130" alpha="1"/>'),
  ].join('')}</s:TweenGroup>`;
}

function ribbon({ from, group, dye, name, heads, nameEffect, headEffects = [] }: Side): string {
  const isLeft = from === 'left';
  const across = (x: number) => (isLeft ? x : WIDTH - x);
  // The light of one head or two would be hidden behind the ring.
  const grown = heads.length < 3 ? 1.8 : 1;
  const ring = (id: string, i: number) => {
    const x = across(96 + i * 88);
    const size = i ? 104 : 140;
    const holders = headEffects
      .filter((_, n) => n % heads.length === i)
      .map(
        (effect) =>
          `<s:Group id="${effect}" x="${x - 50 * grown}" y="${84 - 50 * grown}" width="100" height="100" scaleX="${grown}" scaleY="${grown}"/>`,
      );
    const medal = `<s:Image source="sk_medal_${dye}_png" x="${x - size / 2}" y="${84 - size / 2}" width="${size}" height="${size}"/><s:Image id="${id}" x="${x}" y="84" width="${size - 30}" height="${size - 30}" anchorOffsetX="${(size - 30) / 2}" anchorOffsetY="${(size - 30) / 2}"/>`;
    // Partners may be missing. Their ring is then hidden too.
    return `${holders.join('')}${i ? `<s:Group id="${id}G">${medal}</s:Group>` : medal}`;
  };
  const begin = 96 + (heads.length - 1) * 88 + (heads.length > 1 ? 64 : 84);
  const room = WIDTH - begin - 30;
  const text = isLeft ? `x="${begin}" textAlign="left"` : 'x="30" textAlign="right"';
  const behind = nameEffect ? `<s:Group id="${nameEffect}" x="${across(begin + 120) - 60}" y="54" width="120" height="60"/>` : '';
  return `
    <s:Group id="${group}" width="${WIDTH}" height="168">
      ${strip(dye, from)}
      ${behind}
      ${heads.map(ring).reverse().join('')}
      <s:Label id="${name}" ${text} y="62" width="${room}" size="${heads.length > 1 ? 38 : 44}" bold="true" textColor="0xFFF6D8" stroke="4" strokeColor="0x2A1408"/>
    </s:Group>`;
}

const banner = (name: string, ...sides: Side[]): [string, string] => [
  name,
  skin(name, 168, sides.map(tween).join(''), sides.map(ribbon).join('')),
];

const mark = skin(
  'Battle_CurrentShip_ShowSkin',
  99,
  `<s:TweenGroup id="g1"><s:TweenItem target="mark" loop="true"><s:Set scaleX="1" scaleY="1" alpha="1"/><s:To duration="360" scaleX="0.88" scaleY="0.88" alpha="0.7"/><s:To duration="360" scaleX="1" scaleY="1" alpha="1"/></s:TweenItem></s:TweenGroup>
   <s:TweenGroup id="g3">${item('mark', '<s:To duration="300" scaleX="1.5" scaleY="1.5" alpha="0"/>')}</s:TweenGroup>`,
  '<s:Image id="mark" source="sk_focus_png" x="98" y="49.5" anchorOffsetX="98" anchorOffsetY="49.5"/>',
).replace(`width="${WIDTH}"`, 'width="196"');

/** The banner of a treasure shows its name at the upper edge of the screen. */
const treasure = skin(
  'Cimelia_SkillShowSkin',
  150,
  ['l', 'r']
    .map((side) => {
      const away = side === 'l' ? -400 : 400;
      return `<s:TweenGroup id="${side}_ani_cimelia">${item(`${side}_cm`, `<s:Set visible="true" alpha="0" x="${away}"/>`, '<s:To duration="220" alpha="1" x="0" ease="cubicOut"/>', '<s:Wait duration="800"/>', '<s:To duration="220" alpha="0"/>')}</s:TweenGroup>`;
    })
    .join(''),
  ['l', 'r']
    .map(
      (side) => `
    <s:Group id="${side}_cm" y="190" width="${WIDTH}" height="150" visible="false">
      ${strip('gold', side === 'l' ? 'left' : 'right')}
      <s:Label id="${side}_skill_name" horizontalCenter="0" y="62" size="40" bold="true" textColor="0xFFF6D8" stroke="4" strokeColor="0x2A1408"/>
    </s:Group>`,
    )
    .join(''),
);

const banners: Readonly<Record<string, string>> = Object.fromEntries([
  banner(
    'Skill_combination4Skin',
    {
      from: 'left',
      group: 'L_g_MG',
      tween: 'L_ani_MG',
      dye: 'blue',
      name: 'L_SkillName',
      heads: ['L_Main'],
      nameEffect: 'L_SkillNameEft',
      headEffects: ['L_effect'],
    },
    {
      from: 'right',
      group: 'L_g_MG0',
      tween: 'R_ani_MG',
      dye: 'red',
      name: 'L_SkillName0',
      heads: ['L_Main0'],
      nameEffect: 'L_SkillNameEft0',
      headEffects: ['L_effect0'],
    },
  ),
  banner(
    'Skill_combination3Skin',
    {
      from: 'right',
      group: 'L_g_MG',
      tween: 'L_ani_MG',
      dye: 'red',
      name: 'L_SkillName',
      heads: ['L_Main', 'L_Partner'],
      headEffects: ['L_Eft'],
    },
    {
      from: 'left',
      group: 'L_g_MG0',
      tween: 'L_ani_MG0',
      dye: 'gold',
      name: 'L_SkillName0',
      heads: ['L_Main0', 'L_Partner0'],
      headEffects: ['L_Eft0'],
    },
  ),
  ...['Skill_combination_GodSkin', 'Skill_combination_ArtifactSkin'].map((name) =>
    banner(
      name,
      { from: 'left', group: 'L_g_MG', tween: 'L_ani_MG', dye: 'gold', name: 'L_SkillName', heads: ['L_SkillIcon'] },
      { from: 'right', group: 'R_g_MG', tween: 'R_ani_MG', dye: 'purple', name: 'R_SkillName', heads: ['R_SkillIcon'] },
    ),
  ),
  banner(
    'Skill_combinationSkin',
    {
      from: 'left',
      group: 'L',
      tween: 'L_ani_MG',
      dye: 'gold',
      name: 'L_skillName',
      heads: ['L_card', 'L_card0', 'L_card1'],
      headEffects: ['L_effect1', 'L_effect2'],
    },
    {
      from: 'right',
      group: 'R',
      tween: 'R_ani_MG',
      dye: 'purple',
      name: 'R_skillName',
      heads: ['R_card', 'R_card0', 'R_card1'],
      headEffects: ['R_effect1', 'R_effect2'],
    },
  ),
  ['Battle_CurrentShip_ShowSkin', mark],
  ['Cimelia_SkillShowSkin', treasure],
]);

/** The finished layouts by the name of the skin. */
export const skillSkins: Readonly<Record<string, string>> = { ...banners, ...sceneSkins };
