import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgdbthread } from '#game/msg/Msgdbthread';
import { RequestGuard } from '#game/msg/RequestGuard';
import { gamePF } from '#game/net/gamePF';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { channelFlags } from '#game/ui/social/hosts/channelFlags';
import { WND } from '#game/ui/windows';
import { host } from '#platform/host/Host';
import { Button } from '#platform/ui/controls/Button';
import { TextInput } from '#platform/ui/TextInput';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { OnACTIVEGIFTCODERet } from '#wire/Msgdbthread';
import { SpareAct } from '#wire/SpareAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { relocationOf } from './relocation';

/** The platform of the phone app, which has no page that could be redirected. */
const NATIVE_PLATFORM = 3;

const parts = { input: TextInput, btnGet: Button };

/** Takes a gift code to the server, which grants its rewards or says why not. */
export class WndAct_GiftCode extends ActPage<typeof parts> {
  static get Ins(): WndAct_GiftCode {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_GiftCode };
  private readonly guard = new RequestGuard(OnACTIVEGIFTCODERet);

  override OnCreateWindow(): void {
    this.ui.input.verbatim = true;
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  /** The hub shows this page anew whenever the list of activities changes. What was typed so far stays. */
  override OnHideWindow(): void {
    this.ui.input.text = '';
  }

  private OnBtnGet(): void {
    const { text } = this.ui.input;
    if (!FuncOpen(Func.giftCode, true) || !text) return;
    this.guard.send(Msgdbthread.CreateACTIVEGIFTCODE_REQ(ZXComAttrMgr.Ins.Query(Attr.roleId, 0), text));
    channelFlags.to_get_ruvelGift = false;
    const address = gamePF === NATIVE_PLATFORM ? undefined : relocationOf(text, host.system.address);
    if (address) host.system.navigate(address);
  }
}

registerWindow('WndAct_GiftCode', WndAct_GiftCode, parts);
registerActs(SpareAct.giftCode, { page: 'WndAct_GiftCode' });
registerEntrance(Func.giftCode, { open: () => getWnd('WndActMain').OpenForAct(SpareAct.giftCode) });
