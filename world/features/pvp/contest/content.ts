import type { SkinTemplate } from '#core/skin/templates';
import { type FeatureContent, ground } from '#world/content/kit';

const FIELD_HEIGHT = 128;
const FIELD_GAP = 14;
const HEADS_HEIGHT = 200;

const templates: Record<string, SkinTemplate> = {
  /**
   * The line-ups of both sides, each with as many teams as `fields` says. Between them is a button for each pair of teams in `swaps`, such
   * as "01,12".
   */
  ContestReady: ({ fields, swaps }) => {
    const [count, step] = [Number(fields), FIELD_HEIGHT + FIELD_GAP];
    const side = (name: string, edge: string) => `
      <t:Row down="1" gap="${FIELD_GAP}" ${edge}="26" top="${HEADS_HEIGHT}" bottom="134">
        <t:Times to="${count - 1}"><s:FieldCard id="${name}_form{n}"/></t:Times>
      </t:Row>
      <s:Component id="${name}_head" skinName="playerheadSkin" scaleX="0.85" scaleY="0.85" ${edge}="36" top="84"/>
      <t:Text id="${name}_name" tone="light" size="23" ${edge}="140" top="92" maxWidth="180" maxLines="1"/>
      <t:Cost id="${name}_power" icon="sign_crossed_swords_png" tone="gold" ${edge}="140" top="130"/>`;
    const buttons = swaps.split(',').map(([a, b]) => {
      const top = HEADS_HEIGHT + ((Number(a) + Number(b)) * step + FIELD_HEIGHT) / 2 - 28;
      return `<s:Button id="btnSwitch${a}${b}" skinName="entrySkin" icon="sign_cycle_png" width="56" height="56" horizontalCenter="0" top="${top}"/>`;
    });
    return `
      <t:Window title="Line-ups" close="btnReturn" width="704">
        ${side('own', 'left')}${side('enemy', 'right')}
        <t:Text tone="title" size="36" text="VS" horizontalCenter="0" top="106"/>${buttons.join('')}
        <t:Row gap="30" horizontalCenter="0" bottom="32">
          <t:Button id="btnForm" label="Edit teams" width="250"/><t:Button id="btnFight" dye="gold" width="250"/>
        </t:Row>
      </t:Window>`;
  },

  /** One `side` of a field's report, at the given `edge` of the window. The front column, places 1 to 3, faces the other side. */
  ReportSide: ({ side, edge }) => {
    const places = Array.from({ length: 9 }, (_, i) => {
      const column = Math.floor(i / 3);
      const at = `left="${96 * (edge === 'left' ? 2 - column : column)}" top="${96 * (i % 3)}"`;
      return `<s:Image source="ui_cell_dark_png" width="90" height="90" alpha="0.35" ${at}/><t:Slot id="${side}_pos${i + 1}" size="90" ${at}/>`;
    });
    return `
      <s:Group ${edge}="48" top="212" width="282" height="490">
        <s:Component id="${side}_head" skinName="playerheadSkin" scaleX="0.85" scaleY="0.85" horizontalCenter="0" top="10"/>
        <s:Image id="${side}_win" ${edge}="14" top="24" width="66" height="66"/>
        <s:Group id="g_${side}_medal" ${edge}="206" top="32"><s:Image id="${side}_medal" width="52" height="52"/></s:Group>
        <t:Text id="${side}_name" size="24" horizontalCenter="0" top="112"/>
        <t:Cost id="${side}_power" icon="sign_crossed_swords_png" tone="ink" horizontalCenter="0" top="150"/>
        <s:Group id="gStyle${edge === 'left' ? 1 : 2}" ${edge}="0" top="142"><s:Image id="${side}_style" width="52" height="52"/></s:Group>
        <s:Group left="0" top="206">${places.join('')}</s:Group>
      </s:Group>`;
  },
};

export const content: FeatureContent = {
  templates,
  pictures: () => ({ ywbg931_5_1_png: ground('ember'), ywbg931_5_2_png: ground('sea') }),
};
