import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { ZXGuildOrderMgr } from '#game/ui/activity/orders/ZXGuildOrderMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserRecord } from '#wire/UserRecord';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the guild order, on its entrance and on the city's tab. */
export class RewardOrderFlag extends ZXFlagBase {
  static get Ins(): RewardOrderFlag {
    return singleton(this);
  }

  FlagGuild = false;

  override Init(): boolean {
    Observer.addEventListener(Evt.userRecordArrived, this.onRecordArrived, this);
    Observer.addEventListener(Evt.newDay, this.OnNotifyToUpdate, this);
    for (const attribute of [Attr.guildOrderPoints, Attr.teamLevel]) AttrObser.addEventListener(attribute, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const order = ZXGuildOrderMgr.Ins;
    this.FlagGuild = order.CheckCanGet() && FuncOpen(Func.guildFightOrder) && order.CheckOpen();
  }

  ReloginClearData(): void {
    this.FlagGuild = false;
  }

  private onRecordArrived({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === UserRecord.guildFightOrder) this.OnNotifyToUpdate();
  }
}
