/*
 * Ties the saint card to the hero bag, which holds the choice and the ids of the last requests.
 * While on the stage, a card listens for the answers to these requests and sparkles if its own
 * saint was meant. The subscriptions end when the card leaves the stage.
 */
import { Observer } from '#core/host/Observer';
import { registerView } from '#core/ui/views';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { playOnce } from '#game/ui/common/playOnce';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Evt } from '#wire/Evt';
import { SaintCardTbl } from './SaintCardTbl';

const bag = () => getWnd('WndHeroList');

/** A saint in the hero bag, in the row of its theme. It sparkles when it has been activated or has gained a star. */
export class WndSaintTbl extends SaintCardTbl {
  private readonly subscriptions = new Subscriptions(this);

  protected get isChosen(): boolean {
    return bag().GetCurSId() === this.data.sk_id;
  }

  protected get hasDot(): boolean {
    return HeroSaintFlag.Ins.GetActFlagById(this.data.sk_id) || HeroSaintFlag.Ins.GetStarUpFlagById(this.data.sk_id);
  }

  override OnCreateTbl(): void {
    super.OnCreateTbl();
    // Ends earlier subscriptions first, so that a repeated call doesn't make the card react twice
    // to one answer.
    this.subscriptions.end();
    // A card off the stage takes no subscriptions, since `removedFromStage` is what would end
    // them.
    if (!this.stage) return;
    // The handler takes just the success from the answer; which saint it concerns comes from the
    // bag. A refusal does nothing.
    this.subscriptions.on(Observer, Evt.saintActivationAnswered, ({ data: ok }) => ok && this.celebrate(bag().GetLastActCurSId()));
    this.subscriptions.on(Observer, Evt.saintStarUpAnswered, ({ data: ok }) => ok && this.celebrate(bag().GetLastStarCurSId()));
  }

  protected choose(): void {
    bag().OnSelSaint(this.data.sk_id);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.subscriptions.end();
  }

  private celebrate(saint: number): void {
    // Each card hears each answer, so it compares ids. A card may also be hidden or have no data
    // yet.
    if (this.visible && this.data?.sk_id === saint) playOnce(this.ui.lvup, 'ui_tt01', { scale: 1.5 });
  }
}

registerView('WndSaintTbl', WndSaintTbl, {});
