import type { SkinTemplate } from '#core/skin/templates';
import { LIGHT_AND_DARK } from '#game/ui/hero/common/CampBar';
import { flash, orbit } from '#world/content/art/controlEffects';
import { gold, night } from '#world/content/art/palette';
import { Sketch } from '#world/content/art/Sketch';
import type { FeatureContent } from '#world/content/FeatureContent';
import { fill, rest } from '#world/content/skins/attributes';
import { Camp } from '#world/content/tables/heroes';

const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/** The tab of light also contains the heroes of darkness. */
const CAMP_TABS = [0, Camp.water, Camp.fire, Camp.wind, Camp.thunder, Camp.light, Camp.god];

const templates: Record<string, SkinTemplate> = {
  /** A place for a hero or a eudemon. `id` is also shown when the place is empty; `head` is the one who is there. */
  Place: (values, inside) => {
    const { head, size = '122' } = values;
    return `
      <s:Group width="${size}" height="${size}"${rest(values, 'head', 'size')}>
        <s:Image source="form_place_png" left="8" right="8" top="8" bottom="8"/>
        <t:Slot id="${head}" size="${Number(size) - 18}" horizontalCenter="0" verticalCenter="0" visible="false"/>${inside}
      </s:Group>`;
  },

  /**
   * The nine positions. The names `frame` and `head` are followed by their numbers. The front is on the right, or with `enemy="1"` on the
   * left.
   */
  Positions: (values) => {
    const { frame, head, enemy, size = '122' } = values;
    const cell = Number(size);
    const places = POSITIONS.map((n) => {
      const [column, row] = [Math.floor((n - 1) / 3), (n - 1) % 3];
      return `<t:Place id="${frame}${n}" head="${head}${n}" size="${size}" x="${(enemy ? column : 2 - column) * cell}" y="${row * cell}" visible="false"/>`;
    });
    return `<s:Group width="${3 * cell}" height="${3 * cell}"${rest(values, 'frame', 'head', 'enemy', 'size')}>${places.join('')}</s:Group>`;
  },

  /** A framed landscape of a `mood`, 670 pixels wide. What is outside its edges is cut off. */
  Battlefield: (values, inside) => `
    <s:Group width="670"${rest(values, 'mood')}>
      <s:Group ${fill} scrollEnabled="true">
        <s:Image source="backdrop_${values.mood}_jpg" width="670" height="1190" bottom="0" touchEnabled="false"/>
        <s:Rect fillColor="0x0D1330" alpha="0.25" ${fill} touchEnabled="false"/>${inside}
      </s:Group>
      <s:Image source="ui_frame_png" left="-5" right="-5" top="-5" bottom="-5" touchEnabled="false"/>
    </s:Group>`,

  /** The button that calls `showBond`. */
  Bond: (values) => `<s:Button skinName="formSignSkin" icon="ywbg181_1_png"${rest({ width: '68', height: '68', ...values })}/>`,

  /** The button that calls `showStyle`. */
  Style: (values) => `<s:Button skinName="formSignSkin"${rest({ width: '68', height: '68', ...values })}/>`,

  /** The medal of a job in the family. `id` is the name of the whole, `image` that of the medal. */
  JobMedal: (values) => {
    const { image, label } = values;
    const name = label ? `<t:Text tone="light" size="20" text="${label}" horizontalCenter="0" bottom="-22" touchEnabled="false"/>` : '';
    return `<s:Group width="60" height="60" visible="false"${rest(values, 'image', 'label')}><s:Image id="${image}" ${fill}/>${name}</s:Group>`;
  },

  /** A button for each camp that has a tab: "btnCamp" with the number of the camp. */
  FormCamps: (values) => {
    const tabs = CAMP_TABS.map(
      (camp) =>
        `<s:ToggleButton id="btnCamp${camp}" skinName="campButtonSkin" width="66" height="66" icon="ywbg388_${camp === Camp.light ? LIGHT_AND_DARK : camp}_png"/>`,
    );
    return `<t:Row gap="14"${rest(values)}>${tabs.join('')}</t:Row>`;
  },

  /** The heroes or eudemons that can be chosen (`id`), above their filters by camp (`camps`) and by type (`types`). */
  Candidates: ({ id, camps, types }, inside) => `
    <s:Group width="670" height="100%">
      <t:Dark ${fill}/>
      <t:Grid id="${id}" columns="5" gap="6" left="14" right="10" top="12" bottom="84"/>
      <s:Rect fillColor="0x3A4D96" left="14" right="14" height="2" bottom="82"/>
      <t:FormCamps id="${camps}" horizontalCenter="0" bottom="10"/>
      <s:Group id="${types}" horizontalCenter="0" bottom="10"><t:Tabs id="btnType" names="All,Attack,Support"/></s:Group>
      <t:Text id="alone" tone="mist" size="22" text="All heroes who may fight here" horizontalCenter="0" bottom="30"/>${inside}
    </s:Group>`,
};

function emptyPlace(): Sketch {
  const s = new Sketch(112, 112);
  s.circle(56, 56, 53, { fill: `${night.deep}99`, stroke: gold.base, line: 3 });
  return s.circle(56, 56, 42, { stroke: `${night.mist}66`, line: 2 });
}

export const content: FeatureContent = {
  templates,
  pictures: () => ({ form_place_png: emptyPlace() }),
  effects: () => ({ ui_htj02: { show: orbit('#ff9ad8', 54) }, ui_guangbiao: { show: flash('#ffe07a', 56, 16) } }),
};
