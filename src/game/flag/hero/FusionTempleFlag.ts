import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card_star } from '#game/data/tables/s_card_star';
import type { Heard } from '#game/msg/EventData';
import { isSpare } from '#game/ui/hero/choose/heroCosts';
import { isReady, MaterialPools } from '#game/ui/hero/fusion/starUpRules';
import { ownHeroes } from '#game/ui/hero/picking/PickList';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

const LAST_CAMP = 6;
/** Heroes with at least this star cause a dot at their camp in the temple, but not at its entrance. */
const SSR_STAR = 7;

/** The red dots of the fusion temple: there are enough spare heroes and items for some hero's next star. */
export class FusionTempleFlag extends ZXFlagBase {
  static get Ins(): FusionTempleFlag {
    return singleton(this);
  }

  private mCardSSR = false;
  private readonly mCamp = new Set<number>();
  /** The items that the next stars cost. */
  private readonly prices = new Set<number>();

  override Init(): boolean {
    Observer.addEventListenerGroup(
      [Evt.cardStarUpAnswered, Evt.cardAdded, Evt.autoStarUpAnswered, Evt.clergyLevelUpAnswered, Evt.cardResetAnswered, Evt.formationRead],
      this.Notify,
      this,
    );
    Observer.addEventListener(Evt.bagRecordChanged, this.OnItem, this);
    this.DoUpdate();
    return super.Init();
  }

  GetFlagAll(): boolean {
    return this.mCardSSR;
  }

  /** Camp 0 stands for any. */
  GetCamp(camp: number): boolean {
    return camp ? this.mCamp.has(camp) : this.mCamp.size > 0;
  }

  override DoUpdate(): void {
    this.ReloginClearData();
    if (!FuncOpen(Func.fusionTemple)) return;
    const cards = ownHeroes();
    const pools = new MaterialPools(cards.filter(isSpare));
    for (const card of cards) {
      const { camp, u32Star: star } = card;
      if (camp > LAST_CAMP || (this.mCamp.has(camp) && (this.mCardSSR || star >= SSR_STAR))) continue;
      const row = s_card_star.Ins.QueryNext(card.idCardType, star);
      if (row) this.prices.add(row.sk_cost_item).add(row.sk_cost_item2);
      if (!row || !isReady(pools.candidateOf(card, row))) continue;
      this.mCamp.add(camp);
      this.mCardSSR ||= star < SSR_STAR;
    }
  }

  private OnItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (this.prices.has(itemType)) this.Notify();
  }

  ReloginClearData(): void {
    this.mCardSSR = false;
    this.mCamp.clear();
    this.prices.clear();
  }
}
