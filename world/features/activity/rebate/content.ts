import type { FeatureContent } from '#world/content/kit';

const offer = (title: string, mood: string, sign: string, heading: string, text: string, gift: string) => `
  <s:Skin>
    <t:Window title="${title}" width="680" height="860">
      <t:Banner mood="${mood}" sign="${sign}" title="${heading}" text="${text}" left="28" right="28" top="66"><t:ActTime left="24" bottom="22"/></t:Banner>
      <t:Panel left="28" right="28" top="318" height="274">
        ${gift}
        <t:Row gap="10" horizontalCenter="0" bottom="30">
          <t:Text size="24" text="Still to recharge:"/><t:Text id="needmoney" tone="accent" size="32"/><t:Text size="24" text="CNY"/>
        </t:Row>
      </t:Panel>
      <t:LogTicker more="btnMoreLog" left="28" right="28" top="604"/>
      <t:Button id="btnGet" dye="gold" label="Recharge" width="280" height="78" horizontalCenter="0" bottom="34"/>
    </t:Window>
  </s:Skin>`;

const logLine = (text: string) => `
  <s:Skin width="480" height="30">
    <t:Row gap="8" left="0" verticalCenter="0"><t:Text id="Playername" tone="light" size="20"/><t:Text tone="gold" size="20" text="${text}"/></t:Row>
  </s:Skin>`;

const logWindow = (title: string) => `<s:Skin><t:LogWindow id="ListLog" title="${title}"/></s:Skin>`;

export const content: FeatureContent = {
  skins: {
    ActReturnGiftSkin: offer(
      'Diamond Rebate',
      'sea',
      'gems',
      'Diamonds back',
      'They arrive as soon as you reach the amount.',
      `<t:Row gap="8" horizontalCenter="0" top="24"><t:Text tone="quiet" size="22" text="Set aside for"/><t:Text id="username" size="22"/></t:Row>
       <t:Slot id="item1" horizontalCenter="0" top="70"/>`,
    ),
    ActWelcomeGiftSkin: offer(
      'Welcome Gift',
      'rose',
      'present',
      'Good to see you',
      'It arrives as soon as you reach the amount.',
      '<t:Slots gap="14" horizontalCenter="0" top="50"/>',
    ),
    Activity_Return_Gift_tblSkin: logLine("{'got ' + data.param2 + ' diamonds back'}"),
    Activity_Welcome_Gift_tblSkin: logLine('got the welcome gift'),
    ActReturnGiftLogSkin: logWindow('Rebates Paid'),
    ActWelComeGiftLogSkin: logWindow('Gifts Sent'),
  },
};
