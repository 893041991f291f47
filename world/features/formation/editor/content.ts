import type { FeatureContent } from '#world/content/FeatureContent';
import { rest } from '#world/content/skins/attributes';

export const content: FeatureContent = {
  templates: {
    /** The eudemon slot `n`, which is locked until the team has a certain level. */
    LockedPlace: ({ n, ...values }) => `
      <t:Place id="gEudemon${n}" head="eudemon${n}"${rest(values)}>
        <t:Row id="gLock${n}" down="1" gap="2" horizontalCenter="0" verticalCenter="0">
          <s:Image source="ui_lock_png" width="40" height="40"/><t:Text id="descLock${n}" tone="light" size="20"/>
        </t:Row>
      </t:Place>`,
  },
};
