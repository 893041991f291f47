import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { ShareFlag } from '#game/flag/social/ShareFlag';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';

const CHANGES = [Evt.activityChanged, Evt.activityLineClaimed, Evt.inviteDataChanged, Evt.inviteTaskArrived, Evt.invitedPlayerArrived];

/** The base of windows that show daily shares, invite tasks or invited players. Overriding methods must call those of this class. */
export abstract class InviteWindow<P extends Parts = NoParts> extends UIBase<P> {
  protected readonly subscriptions = new Subscriptions(this);

  override OnInit(): void {
    for (const event of CHANGES) this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.on(AchieveObserver, AchieveType.invites, this.OnUpdateUI);
    this.subscriptions.onFlag(ShareFlag.Ins, this.OnUpdFlag);
  }

  override OnUpdateUI(): void {
    this.AddList();
    this.OnUpdFlag();
  }

  protected abstract AddList(): void;
  protected abstract OnUpdFlag(): void;
}
