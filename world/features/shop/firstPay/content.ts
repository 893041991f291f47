import { readFileSync } from 'node:fs';
import { Func } from '#wire/Func';
import { type FeatureContent, lettering } from '#world/content/kit';
import { TIERS } from './activities';

/** A fight of `world/battle` that shows the hero of the first tier, in the format of `LocalReportMgr.Record`. */
const battle: unknown = JSON.parse(readFileSync(`${import.meta.dirname}/battle.json`, 'utf8'));

const A_HERO = `A hero for recharges of ${TIERS[0].money} CNY.`;

const reward = (n: string) => `
  <s:Group id="g_item${n}" width="84" height="84">
    <t:Slot id="item${n}" size="84"/>
    <s:Rect id="eff${n}" fillColor="0x0D1330" alpha="0.5" ellipseWidth="18" ellipseHeight="18" width="84" height="84" touchEnabled="false"/>
    <s:Image id="flagGet${n}" source="icon_forest_check_mark_png" width="56" height="56" horizontalCenter="0" verticalCenter="0" touchEnabled="false"/>
  </s:Group>`;

export const content: FeatureContent = {
  functions: {
    [Func.firstPay]: { name: 'First Gift', desc: A_HERO, icon: 'open-treasure-chest' },
    [Func.firstPayTip]: { name: 'First Gift', desc: A_HERO, icon: 'open-treasure-chest', level: 3 },
  },
  files: { first_pay_battle_json: battle },
  pictures: () => ({
    ywwd145_3_1_png: lettering('Celeste joins you!'),
    ywwd145_3_2_png: lettering('Her bridal gown!'),
    ...Object.fromEntries(TIERS.map(({ money }, i) => [`ywwd145_8_1_${i + 1}_png`, lettering(`${money} CNY`, 'ember')])),
  }),
  templates: {
    /** The rewards for one day of a tier. `line` counts the days from 0, and `slots` is the number of rewards. */
    FirstPayDay: ({ line = '0', slots = '2', wide }) => `
      <s:Group width="${wide}" height="142">
        <t:Cell/><t:Text tone="accent" size="22" text="Day ${Number(line) + 1}" horizontalCenter="0" top="10"/>
        <t:Row gap="2" horizontalCenter="0" bottom="14">${Array.from({ length: Number(slots) }, (_, i) => reward(`${line}${i}`)).join('')}</t:Row>
      </s:Group>`,
  },
};
