/*
 * Builds three record dialogs from one template, so they differ only in their titles and share the
 * ids List for the rows and g_none for the empty sign.
 */
import type { FeatureContent } from '#world/content/kit';

const record = (title: string) => `
  <s:Skin>
    <t:Dialog title="${title}" width="660" foot="30">
      <t:List id="List" left="42" right="42" top="80" bottom="46" minHeight="300" maxHeight="754"/><t:Empty id="g_none" sign="scroll_unfurled"/>
    </t:Dialog>
  </s:Skin>`;

export const content: FeatureContent = {
  skins: {
    FamilyHallRecordSkin: record('Guild Builds'),
    FamilyStorageRecordSkin: record('Storage Record'),
    LeagueWarehouseRecordSkin: record('Warehouse Record'),
  },
};
