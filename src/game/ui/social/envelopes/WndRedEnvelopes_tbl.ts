import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ButtonSkin } from '#game/ui/activity/frame/page/ButtonSkin';
import { show } from '#game/ui/common/fill';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { HBdropMgr } from './HBdropMgr';
import { openEnvelope } from './openEnvelope';
import { takesKey } from './openings';
import { EnvelopePicture, pictureOf } from './RedPackageInfo';
import { senderParts, showSender } from './showSender';

const ALL_GONE = 22000322;
const SHARES_LEFT = 22000323;
const LOOK = 22000319;
const CLAIM = 30000001;

const parts = { ...senderParts, bg: Image, g_getFlag: UIComponent, leftTime: Label, btnGet: Button };

/** One envelope in the list. The data is its id. */
export class WndRedEnvelopes_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { ui } = this;
    const envelope = HBdropMgr.Ins.GetRedPackageByID(this.data);
    if (!envelope) return;
    const { hbNum, getNum } = envelope;
    const isTaken = HBdropMgr.Ins.HasTaken(this.data);
    showSender(ui, envelope);
    ui.bg.source = pictureOf(envelope, EnvelopePicture.large);
    visible(ui.g_getFlag, isTaken);
    visible(ui.leftTime, !isTaken);
    ui.leftTime.text = getNum < hbNum ? strFormat(SHARES_LEFT, hbNum - getNum, hbNum) : strGet(ALL_GONE);
    const canClaim = HBdropMgr.Ins.HasShare(envelope);
    ui.btnGet.label = strGet(canClaim ? CLAIM : LOOK);
    ui.btnGet.icon = IconInfoMgr.Ins.QueryItem(Item.envelopeKey);
    wearSkin(ui.btnGet, canClaim ? 'envelopeButtonSkin' : ButtonSkin.other, () => show(ui.btnGet, 'iconDisplay', canClaim && takesKey()));
  }

  private OnBtnGet(): void {
    const envelope = HBdropMgr.Ins.GetRedPackageByID(this.data);
    if (!envelope) return;
    if (HBdropMgr.Ins.HasShare(envelope)) openEnvelope(envelope);
    else getWnd('WndHBKOpen').OpenFor(envelope);
  }
}

registerView('WndRedEnvelopes_tbl', WndRedEnvelopes_tbl, parts, 'RedEnvelopes_listtblSkin');
