import type { SkinTemplate } from '#core/skin/templates';
import { fill, rest } from '#world/content/kit';

/** The height of a figure, and how far its weapon can reach above it. */
const [FIGURE_HEIGHT, REACH] = [320, 68];
/** The space at the top for the fighter's name and power. */
const ABOVE = 56;

export const templates: Record<string, SkinTemplate> = {
  /** A fighter of the bracket on a pedestal. `n` is added to the names of the parts. */
  Contender: ({ n = '', scale, ...values }) => {
    const feet = ABOVE + Math.round((REACH + FIGURE_HEIGHT) * Number(scale));
    const head = feet - Math.round(FIGURE_HEIGHT * Number(scale));
    return `
      <s:Group height="${feet + 40}"${rest(values)}>
        <s:Image source="ui_pedestal_png" left="8" right="8" top="${feet - 28}" height="48"/>
        <s:Group id="gNobody${n}" horizontalCenter="0" top="${feet - 130}" visible="false"><s:Image id="imgNo${n}" width="96" height="96" alpha="0.6"/></s:Group>
        <s:Group id="gInfo${n}" ${fill} visible="false">
          <s:UIMapRole id="role${n}" horizontalCenter="0" top="${head}" width="200" height="${FIGURE_HEIGHT}" scaleX="${scale}" scaleY="${scale}"/>
          <t:Tag group="myself${n}" text="You" left="4" top="${ABOVE + 8}"/>
          <s:Image source="ui_pill_png" left="1" right="1" top="0" height="${ABOVE}"/>
          <t:Text id="sName${n}" tone="light" size="20" left="4" right="4" top="4" textAlign="center" maxLines="1"/>
          <t:Row gap="4" horizontalCenter="0" top="28">
            <s:Image source="sign_crossed_swords_png" width="24" height="24"/><t:Text id="power${n}" tone="gold" size="20"/>
          </t:Row>
        </s:Group>
        <s:Group id="Artifact_g${n}" right="4" top="${ABOVE + 8}" width="44" height="44" visible="false" touchEnabled="false" touchChildren="false">
          <t:Anchor id="Artifact_ani${n}" x="22" y="22"/><s:Image id="btnArtifact${n}" ${fill}/>
        </s:Group>
        <s:Image id="state${n}" horizontalCenter="0" top="${feet - 8}" touchEnabled="false"/>
      </s:Group>`;
  },

  Duellist: ({ side, ...values }) => `
    <s:Group width="250" top="0" bottom="0"${rest(values)}>
      <s:Image id="${side}win" horizontalCenter="0" top="16"/>
      <s:Component id="${side}head" skinName="playerheadSkin" horizontalCenter="0" top="72"/>
      <t:Text id="${side}name" tone="light" size="24" horizontalCenter="0" top="196" maxWidth="246" maxLines="1"/>
      <s:Group id="${side}gPower" horizontalCenter="0" top="232"><t:Cost id="${side}power" icon="sign_crossed_swords_png" tone="gold"/></s:Group>
    </s:Group>`,
};
