/*
 * Keeps the ids of the main formation's heroes that meet all conditions for their next clergy
 * level, in one set that GetCard reads. DoUpdate empties and refills the set, then notifies
 * HeroFlag. New cards and answered clergy level-ups run it directly; other hero events and changes
 * of the clergy items go through OnNotifyToUpdate.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { HERO_SLOTS } from '#game/ui/hero/choose/heroCosts';
import { holdsItemsOf, isAsked, nextClergyOf } from '#game/ui/hero/clergy/clergyRules';
import { clergyLevelNeeded } from '#game/ui/hero/main/heroTabs';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { ZXFlagBase } from '../ZXFlagBase';
import { HeroFlag } from './HeroFlag';

/** The items that clergy levels cost. */
const CLERGY_ITEMS = [83, 84];

/** The heroes of the main formation whose next clergy level can be paid. */
export class ClergyFlag extends ZXFlagBase {
  static get Ins(): ClergyFlag {
    return singleton(this);
  }

  private readonly payable = new Set<number>();

  override Init(): boolean {
    Observer.addEventListener(Evt.bagRecordChanged, this.OnItemChanged, this);
    Observer.addEventListenerGroup([Evt.cardAdded, Evt.clergyLevelUpAnswered], this.DoUpdate, this);
    Observer.addEventListenerGroup(
      [Evt.cardLevelUpAnswered, Evt.cardStarUpAnswered, Evt.cardResetAnswered, Evt.formationRead],
      this.OnNotifyToUpdate,
      this,
    );
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.payable.clear();
    // A missing formation leaves the set empty, and a position whose id has no card is skipped.
    for (const idCard of ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? []) {
      const card = ZxCardMgr.Ins.GetCInfo(idCard);
      if (card && canPayNextLevel(card)) this.payable.add(idCard);
    }
    // Comes last, so that whoever reads GetCard in response finds the finished set.
    HeroFlag.Ins.NotifyMain();
  }

  GetCard(idCard: number): boolean {
    return this.payable.has(idCard);
  }

  ReloginClearData(): void {
    this.payable.clear();
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (CLERGY_ITEMS.includes(itemType)) this.OnNotifyToUpdate();
  }
}

function canPayNextLevel(card: CardInfo): boolean {
  const next = nextClergyOf(card);
  // No next level means no dot. The crystal level, the star and the items are tested before the
  // heroes are counted.
  if (!next || card.CrystalLev < clergyLevelNeeded() || card.u32Star < next.sk_card_star || !holdsItemsOf(next)) return false;
  // Slots that ask for nothing are removed first. If none is left, every() is true and the items
  // alone decide.
  return HERO_SLOTS.map((slot) => next.GetNeedCost(slot))
    .filter(isAsked)
    .every(({ type, star, num }) => ZxCardMgr.Ins.GetCardCounts(type, star) >= num);
}
