import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { openEnvelope, showOpened } from './openEnvelope';
import { openedTodayText, takesKey } from './openings';
import { describe, EnvelopePicture, pictureOf, type RedPackageInfo } from './RedPackageInfo';

/** `g_close`: the closed envelope. `btnClose1`: its seal. `keyIcon` is shown if opening it takes a key. */
const parts = {
  g_close: Group,
  openHb: Image,
  btnClose1: Image,
  hbName: Label,
  namecard: Image,
  desc: Label,
  keyIcon: Image,
  leftTime: Label,
};

/** Shows the closed envelope that the player has tapped while it fell. Another tap opens it. */
export class WndHBK extends UIBase<typeof parts> {
  static get Ins(): WndHBK {
    return singleton(this);
  }

  hbId = 0;
  /** What the player got from the last envelope. There is no popup for it, because the list of takers shows it. */
  item?: ItemBase;
  private redPackageInfo?: RedPackageInfo;
  private readonly subscriptions = new Subscriptions(this);

  OpenFor(id: number, envelope: RedPackageInfo): void {
    this.hbId = id;
    this.redPackageInfo = envelope;
    UIMgr.Ins.OpenWindow(WND.WndHBK);
  }

  AddItem(item: ItemBase): void {
    this.item = item;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_close, () => this.redPackageInfo && openEnvelope(this.redPackageInfo, () => this.SimpleClose()));
  }

  override OnInit(): void {
    this.AddObserver(Evt.redEnvelopeOpened, this.OnOpened);
    this.subscriptions.on(AttrObser, Attr.vipLevel, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, redPackageInfo: envelope } = this;
    if (!envelope) return;
    SetUserNameWithGrowthVip(ui.hbName, envelope.username, envelope.growthVip);
    SetNameFrame(ui.namecard, envelope.nNameFrame);
    ui.openHb.source = pictureOf(envelope, EnvelopePicture.large);
    ui.btnClose1.source = pictureOf(envelope, EnvelopePicture.seal);
    ui.leftTime.text = openedTodayText();
    ui.keyIcon.source = IconInfoMgr.Ins.QueryItem(Item.envelopeKey);
    visible(ui.keyIcon, takesKey());
    ui.desc.text = describe(envelope);
    visible(ui.desc, !!ui.desc.text);
  }

  override OnHideWindow(): void {
    this.item = undefined;
  }

  ReloginClearData(): void {
    this.hbId = 0;
    this.item = this.redPackageInfo = undefined;
  }

  private OnOpened(answer: Heard<'redEnvelopeOpened'>): void {
    this.SimpleClose();
    showOpened(answer);
  }
}

registerWindow('WndHBK', WndHBK, parts, DIALOG);
