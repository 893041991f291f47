import type { FeatureContent } from '#world/content/kit';

const line = (look: string) => `
  <s:Skin height="128">
    <t:RankLine faceless="1" nameId="guildName"${look}>
      <t:Row gap="6" left="104" top="52">
        <s:Image source="sign_crown_png" width="26" height="26"/><t:Text id="leaderName" tone="quiet" size="21" maxWidth="350" maxLines="1"/>
      </t:Row>
      <t:Row gap="6" left="310" bottom="16">
        <s:Image source="sign_three_friends_png" width="26" height="26"/><t:Text id="curMenber" tone="quiet" size="22"/>
      </t:Row>
    </t:RankLine>
  </s:Skin>`;

export const content: FeatureContent = { skins: { GuildRank_tblSkin: line(''), GuildRank_ownSkin: line(' look="on"') } };
