import { type FeatureContent, rest } from '#world/content/kit';

export const content: FeatureContent = {
  templates: {
    /** The three options for who can join, on paper; 230 pixels high. */
    JoinRule: (values) => `
      <s:Group height="230"${rest(values)}>
        <t:Check id="check0" label="Anyone may join" left="0" top="4"/>
        <t:Check id="check1" label="From a power of" left="0" top="84"/>
        <t:Row gap="8" right="0" top="78">
          <s:TextInput id="power" skinName="numberSkin" maxChars="7" width="140" height="54"/><t:Text size="24" text="× 10,000"/>
        </t:Row>
        <t:Check id="check2" label="Only with approval" left="0" top="164"/>
      </s:Group>`,
  },
};
