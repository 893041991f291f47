import { type FeatureContent, rest, shine } from '#world/content/kit';

/** Templates for the temples and the recovery. */
export const content: FeatureContent = {
  templates: {
    /** Heroes to choose from, on paper: a grid `id` below a camp bar. If it is empty, `noneId` shows the text `none`. */
    HeroShelf: ({ id = 'list', noneId = 'g_none', none = 'No heroes fit', ...place }) => `
      <t:Panel left="16" right="16"${rest(place)}>
        <t:Grid id="${id}" columns="5" gap="6" horizontalCenter="0" width="644" top="92" bottom="14"/>
        <t:Empty id="${noneId}" sign="hooded_figure" text="${none}" verticalCenter="36"/>
      </t:Panel>`,

    /** The parts for `showSwapSide`. `side` is "l" or "r". */
    SwapSide: ({ side = 'l', ...place }, inside) => `
      <s:Group width="300" height="400" touchEnabled="false"${rest(place)}>
        <s:Image source="ui_glow_blue_png" left="-20" right="-20" top="70" bottom="0" alpha="0.6" touchEnabled="false"/>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="0" width="290" height="100" touchEnabled="false"/>
        <t:Anchor id="${side}card_eft1" horizontalCenter="0" bottom="150"/><t:Anchor id="${side}card_eft2" horizontalCenter="0" bottom="60"/>
        <s:UIMapRole id="${side}card_role" x="42" y="130" width="260" height="260" scaleX="0.84" scaleY="0.84"/>
        <s:Group id="g_${side}card" left="0" right="0" top="0" height="96" touchEnabled="false" touchChildren="false">
          <s:Image source="ui_panel_dark_png" left="14" right="6" top="0" height="98" alpha="0.85"/>
          <s:Image id="${side}card_camp" left="4" top="0" width="54" height="54"/>
          <t:Text id="${side}card_name" tone="light" size="24" left="60" right="30" top="14" textAlign="center" maxLines="1"/>
          <t:Row horizontalCenter="0" top="56" height="38">
            <s:Image id="quaName${side.toUpperCase()}"/>
            <t:Row id="g_hur_star_${side.toUpperCase()}" gap="2">
              <s:Image source="ui_star_png" width="26" height="26"/><t:Text id="hur_star_num_${side.toUpperCase()}" tone="gold" size="22"/>
            </t:Row>
            <t:Text id="${side}card_lev" tone="light" size="22"/>
          </t:Row>
        </s:Group>${inside}
      </s:Group>`,
  },
  effects: () => ({ ui_zhz001: { shine: shine('#8ad8ff') }, ui_zhz002: { shine: shine('#c89aff') } }),
};
