import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_help_item } from '#game/data/tables/s_guild_help_item';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { AnyClass } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildHelp } from './ZXGuildHelp';

const NOT_ASKED = 320000285;
const CHOOSE_FIRST = 320000286;

const four = <T extends object>(cls: AnyClass<T>) => each(cls, 0, 3);

const parts = {
  g_item: four(Group),
  item: four(Component),
  item_name: four(Label),
  g_get: four(UIComponent),
  g_sel: four(UIComponent),
  btnYes: Button,
};

/** Chooses the item of a new request. */
export class WndGuildHelpChoose extends UIBase<typeof parts> {
  static get Ins(): WndGuildHelpChoose {
    return singleton(this);
  }

  private readonly asking = new ClaimGuard(Evt.guildHelpSeekAnswered);
  /** An item type; 0 for none. */
  private chosen = 0;

  Open(): void {
    this.chosen = 0;
    UIMgr.Ins.OpenWindow(WND.WndGuildHelpChoose);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_item, (n) => this.choose(s_guild_help_item.Ins.Query()[n]));
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.ownGuildHelpChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [n, entry] of ui.g_item.entries()) {
      const itemType = s_guild_help_item.Ins.Query().at(n);
      visible(entry, !!itemType);
      if (!itemType) continue;
      item.SetType(ui.item[n], itemType);
      ui.item_name[n].text = item.GetName(itemType);
      visible(ui.g_get[n], ZXGuildHelp.Ins.CheckHasSeek(itemType));
      visible(ui.g_sel[n], itemType === this.chosen);
    }
  }

  private choose(itemType: number): void {
    if (ZXGuildHelp.Ins.CheckHasSeek(itemType)) return;
    this.chosen = itemType;
    this.OnUpdateUI();
  }

  private OnBtnYes(): void {
    const close = this.thenClose();
    if (!this.chosen) errorTip_strGet(CHOOSE_FIRST);
    else this.asking.send(MsgGuild.CreateGuildHelpSeek(this.chosen), (ok) => (ok ? close() : errorTip_strGet(NOT_ASKED)));
  }
}

registerWindow('WndGuildHelpChoose', WndGuildHelpChoose, parts, DIALOG);
