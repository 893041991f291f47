import { type FeatureContent, fill, rest } from '#world/content/kit';

const SLOT = 88;

/** The sides face each other. Positions 1 to 3 are the column next to the middle. */
function places(side: string): string {
  return Array.from({ length: 9 }, (_, n) => {
    const column = Math.floor(n / 3);
    const at = `x="${(side === 'own' ? 2 - column : column) * (SLOT + 4)}" y="${(n % 3) * (SLOT + 4)}"`;
    return `<t:Dark ${at} width="${SLOT}" height="${SLOT}" alpha="0.25"/><t:Slot id="${side}_pos${n + 1}" size="${SLOT}" ${at}/>`;
  }).join('');
}

export const content: FeatureContent = {
  templates: {
    /** One `side` of a report, "own" or "enemy". */
    FieldSide: ({ side = '', ...place }) => `
      <s:Group width="296" height="530"${rest(place)}>
        <s:Image source="ui_cell_png" ${fill}/>
        <s:Component id="${side}_head" skinName="playerheadSkin" horizontalCenter="0" top="18"/>
        <s:Image id="${side}_win" right="18" top="16" width="64" height="64"/>
        <s:Image id="${side}_style" left="20" top="22" width="54" height="54"/>
        <t:Row gap="4" horizontalCenter="0" top="140">
          <s:Group id="g_${side}_medal"><s:Image id="${side}_medal" width="30" height="30"/></s:Group>
          <t:Text id="${side}_name" size="24"/>
        </t:Row>
        <t:Pill id="${side}_power" sign="crossed_swords" tone="gold" horizontalCenter="0" top="180"/>
        <s:Group left="12" bottom="16" width="272" height="272">${places(side)}</s:Group>
      </s:Group>`,
  },
};
