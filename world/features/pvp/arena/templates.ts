import type { SkinTemplate } from '#core/skin/templates';
import { fill } from '#world/content/kit';
import { controlSkins } from '#world/content/skins/controls';

export const templates: Record<string, SkinTemplate> = {
  /** The page of either arena, above the tab bar: a heading, the rules, the back button and the two tabs. */
  ArenaPage: ({ mood, title }, inside) => `
    <s:Rect fillColor="0x0D1330" ${fill}/>
    <s:Image source="backdrop_${mood}_jpg" fillMode="cover" ${fill}/>
    <s:Group width="720" horizontalCenter="0" top="0" bottom="140">
      <s:Group left="0" right="0" top="44"><t:Title text="${title}"/></s:Group>
      <t:Rule right="24" top="30"/>
      ${inside}
      <s:Button id="btnClose" skinName="backSkin" left="20" bottom="0"/>
      <t:Row gap="6" right="20" bottom="12">
        <t:DottedTab id="btnPK" label="Arena" dot="flag_pk" wide="190"/>
        <t:DottedTab id="btnPKCS" group="g_pkcs" label="Cross-server" dot="flag_pkcs" wide="190"/>
      </t:Row>
    </s:Group>`,

  /** One tab that has an id of its own. `group` is the name of the tab together with its red dot. */
  DottedTab: ({ id, label = '', dot, group, wide = '170' }) => `
    <s:Group${group ? ` id="${group}"` : ''} width="${wide}" height="64">
      <s:ToggleButton id="${id}" skinName="tabSkin" label="${label}" ${fill}/>${dot ? `<t:Dot id="${dot}" right="-2" top="-6"/>` : ''}
    </s:Group>`,

  /** The entries of either arena. What is inside is placed after them. */
  ArenaEntries: ({ top, formDot, rewardDot }, inside) => `
    <t:Row gap="16" horizontalCenter="0" top="${top}">
      <t:Entry id="btnToptenz" icon="sign_podium_winner_png" label="Ranking" size="80"/>
      <t:Entry id="btnReward" icon="sign_present_png" label="Rewards" size="80"${rewardDot ? ` dot="${rewardDot}"` : ''}/>
      <t:Entry id="btnRecord" icon="sign_scroll_unfurled_png" label="Records" size="80" dot="flag_record"/>
      <t:Entry id="btnForm" icon="sign_checked_shield_png" label="Defence" size="80" dot="${formDot}"/>
      <s:Group id="g_shop"><t:Entry id="btnShop" icon="sign_shop_png" label="Shop" size="80" dot="flag_shop"/></s:Group>
      ${inside}
    </t:Row>`,

  /** Three opponents side by side. `points` is the caption of their points, `button` the skin of the buttons, which show the ticket. */
  Opponents: ({ points, button }) => `
    <s:Group left="0" right="0" top="440" bottom="200" touchEnabled="false">
      <t:Row gap="8" horizontalCenter="0" verticalCenter="0"><t:Times to="2">
        <t:Panel id="g_target{n}" dark="1" width="224" height="480" visible="false">
          <s:Image source="ui_glow_png" horizontalCenter="0" top="40" width="220" height="240" alpha="0.45"/>
          <s:Image source="ui_pedestal_png" horizontalCenter="0" top="236" width="190" height="62"/>
          <s:UIMapRole id="target_role{n}" horizontalCenter="0" top="91" width="200" height="320" scaleX="0.55" scaleY="0.55" touchEnabled="false"/>
          <s:Group id="Artifact_g{n}" left="12" top="62" width="52" height="52" visible="false" touchEnabled="false" touchChildren="false">
            <t:Anchor id="Artifact_ani{n}" x="26" y="26"/><s:Image id="btnArtifact{n}" width="52" height="52"/>
          </s:Group>
          <t:Text id="target_name{n}" tone="light" size="22" left="8" right="8" top="16" textAlign="center" maxLines="1"/>
          <s:Button id="btnTargetInfo{n}" skinName="entrySkin" icon="sign_magnifying_glass_png" right="8" top="244" width="56" height="56"/>
          <t:Stat id="target_power{n}" name="Power" dark="1" width="188" horizontalCenter="0" top="304"/>
          <t:Stat id="target_point{n}" name="${points}" dark="1" width="188" horizontalCenter="0" top="340"/>
          <s:Button id="btnTarget{n}" skinName="${button}" left="14" right="14" bottom="14" height="78"/>
          <t:Dot id="fight_flag{n}" right="8" bottom="68"/>
        </t:Panel>
      </t:Times></t:Row>
    </s:Group>`,
};

/** The skin of a golden button that can show the ticket that a fight costs. */
export const ticketButton = (picture: string): string =>
  controlSkins.btn_goldSkin.replace(
    '</s:Group>',
    `<s:Image id="iconDisplay" source="${picture}" left="10" verticalCenter="-3" width="40" height="40"/></s:Group>`,
  );

export const skins = { btn_arenaFightSkin: ticketButton('icon_ember_ticket_png') };
