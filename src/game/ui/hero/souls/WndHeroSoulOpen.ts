import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ancientRuneCount, areSoulsOpen, SO_MANY_OF } from './soulRules';

const parts = { desc: Label, btnActivate: Button, arrowtween: TweenGroup };

/** Opens the hero souls for a player who has enough ancient runes. */
export class WndHeroSoulOpen extends UIBase<typeof parts> {
  static get Ins(): WndHeroSoulOpen {
    return singleton(this);
  }

  /** This event ends a refused request: the server sends the list of souls. After a success the attribute changes instead. */
  private readonly guard = new RequestGuard(Evt.soulsChanged);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndHeroSoulOpen);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnActivate, () => {
      if (!areSoulsOpen()) this.guard.send(MsgCommon.CreateOpenSoulReq());
    });
  }

  override OnInit(): void {
    this.subscriptions.on(AttrObser, Attr.flags, this.OnFlagsChanged);
    this.subscriptions.on(this.ui.arrowtween, Events.COMPLETE, this.enterHall);
  }

  override OnUpdateUI(): void {
    const needed = s_config.Ins.QueryVal('RUNE_ACTIVE_NEED_NUM') || 1;
    this.ui.desc.text = strFormat(SO_MANY_OF, ancientRuneCount(), needed);
    this.ui.btnActivate.enabled = ancientRuneCount() >= needed;
  }

  override OnHideWindow(): void {
    this.ui.arrowtween.stop();
  }

  private OnFlagsChanged(): void {
    if (!areSoulsOpen()) return;
    this.guard.free();
    this.ui.arrowtween.play(0);
  }

  private enterHall(): void {
    this.SimpleClose();
    getWnd('WndHeroSoulMain').open();
  }
}

registerWindow('WndHeroSoulOpen', WndHeroSoulOpen, parts, DIALOG);
