import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { talentToItemQuality } from '#game/data/bases/TalentCost';
import type { s_talent_fetter_attr_item } from '#game/data/tables/s_talent_fetter_attr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { Label } from '#platform/ui/Label';
import { reachesTier } from './talentSets';

const TIER = 22000452;

const REACHED = { title: 0xfff195, text: 0x4efd00 };
const AHEAD = { title: 0xc2aa57, text: 0x99978f };

const parts = { lbl_titile: Label, lbl_attr: Label };

/** One tier of a master set: a quality and a star, and what they add. */
export class WndTalentMasterLevTbl extends BaseItemRenderer<typeof parts, s_talent_fetter_attr_item> {
  OnDataChg(): void {
    const { ui, data: tier } = this;
    const { title, text } = reachesTier(getWnd('WndTalentMaster').IdCard, tier) ? REACHED : AHEAD;
    ui.lbl_titile.text = strFormat(TIER, ZX_GLOBAL.GetQua2Str(talentToItemQuality(tier.sk_min_quality)), tier.sk_min_star);
    ui.lbl_titile.textColor = title;
    ui.lbl_attr.text = tier.GetAttrDesc;
    ui.lbl_attr.textColor = text;
  }
}

registerView('WndTalentMasterLevTbl', WndTalentMasterLevTbl, parts, 'TalentMaster_tbl_CompSkin');
