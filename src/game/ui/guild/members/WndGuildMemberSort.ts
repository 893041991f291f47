/*
 * Offers the orders of the member list as check boxes and closes as soon as one is chosen. Open
 * keeps the order in use, OnUpdateUI marks its box, and a tap hands the new order to
 * WndGuildMember, which owns the list.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { closeWithGuild } from '../home/guildWindows';
import { MemberOrder } from './memberRules';
import { WndGuildMember } from './WndGuildMember';

const parts = { check: each(CheckBox, MemberOrder.job, MemberOrder.lastSeen) };

/** Chooses the order of the member list. */
export class WndGuildMemberSort extends UIBase<typeof parts> {
  static get Ins(): WndGuildMemberSort {
    return singleton(this);
  }

  private order = MemberOrder.job;

  Open(order: MemberOrder): void {
    // Set before the window opens, because OnUpdateUI reads this field to decide which box is
    // marked.
    this.order = order;
    UIMgr.Ins.OpenWindow(WND.WndGuildMemberSort);
  }

  override OnCreateWindow(): void {
    // The boxes are keyed by MemberOrder, so the handler gets the order itself.
    this.tap(this.ui.check, (order) => {
      WndGuildMember.Ins.SetMemberSort(order);
      this.SimpleClose();
    });
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.check, this.order);
  }
}

registerWindow('WndGuildMemberSort', WndGuildMemberSort, parts, DIALOG);
