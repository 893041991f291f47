import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { CardAttr, type CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import { ZXUserCardHandBookMgr } from '#game/ui/hero/handbook/ZXUserCardHandBookMgr';
import { hasChosenPositions, heroesOfCrystal, isWatched } from '#game/ui/hero/list/watchedHeroes';
import { isUpToCrystal, LevUpMaterialCal, lackingFor } from '#game/ui/hero/main/levelSteps';
import { canRecover, isCommon, RecoveryMode } from '#game/ui/hero/recovery/recoveryRules';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { EquipFlag } from '../forge/EquipFlag';
import { RuneFlag } from '../rune/RuneFlag';
import { TalentFlag } from '../rune/TalentFlag';
import { WickedEquipFlag } from '../rune/WickedEquipFlag';
import { ZXFlagBase } from '../ZXFlagBase';
import { ClergyFlag } from './ClergyFlag';

/** The parts that can be computed alone. */
enum Part {
  watched = 1,
  recyclable = 2,
  queued = 3,
}

/**
 * The red dots of heroes. They are for the heroes in the main formation or, if the player has chosen positions of the crystal, for those
 * there. It also counts the heroes that are worth recycling.
 */
export class HeroFlag extends ZXFlagBase {
  static get Ins(): HeroFlag {
    return singleton(this);
  }

  /** Whether a hero has a dot, by the ids of the watched heroes. */
  private readonly mCardSet = new Map<number, boolean>();
  private readonly mNotifyedIdCard = new Set<number>();
  private mDecCount = 0;

  GetFlag(idCard: number): boolean {
    return this.mCardSet.get(idCard) ?? false;
  }

  GetAllFlag(): boolean {
    return this.GetObjFlag(this.mCardSet);
  }

  /** Undefined for a hero who is not watched. */
  GetCrtstalCardFlag(idCard: number): boolean | undefined {
    return this.mCardSet.get(idCard);
  }

  get DecFlag(): boolean {
    return this.mDecCount >= s_config.Ins.QueryVal('DEL_CARD_FLAG_NUM');
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.bagRecordChanged, this.OnItem, this);
    Observer.addEventListenerGroup([Evt.cardAdded, Evt.cardResetAnswered], this.NotifyRec, this);
    Observer.addEventListenerGroup([Evt.crystalLevelArrived, Evt.formationRead, Evt.handbookEntryChanged], this.NotifyMain, this);
    Observer.addEventListener(Evt.cardAttrChanged, this.OnCardAttr, this);
    Observer.addEventListener(Evt.heroDotChoiceSaved, this.ImmUpdateMain, this);
    this.Notify();
    return super.Init();
  }

  override Notify(): void {
    this.SetUpdateFlagAll();
    this.OnNotifyToUpdate();
  }

  NotifyMain(): void {
    this.mark(Part.watched);
  }

  NotifyRec(): void {
    this.mark(Part.recyclable);
  }

  NotifyCardId(idCard: number): void {
    this.mNotifyedIdCard.add(idCard);
    this.mark(Part.queued);
  }

  /** Computes the dots at once. The listeners are told with the next update. */
  ImmUpdateMain(): void {
    this.NotifyMain();
    this.UpdateOp();
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  ReloginClearData(): void {
    this.mCardSet.clear();
    this.mNotifyedIdCard.clear();
    this.mDecCount = 0;
  }

  private mark(part: Part): void {
    this.SetUpdateFlag(part);
    this.OnNotifyToUpdate();
  }

  private OnItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (itemType === Item.gold || itemType === Item.breakthroughStone || itemType === Item.heroExperience) this.NotifyMain();
  }

  /** A hero who was raised is not worth recycling any more. */
  private OnCardAttr({ data }: Heard<'cardAttrChanged'>): void {
    if (data?.attrType === CardAttr.u8Lev || data?.attrType === CardAttr.u32Star) this.NotifyRec();
  }

  private UpdateOp(): void {
    if (this.TestUpdateFlag(Part.watched)) this.updateWatched();
    if (this.TestUpdateFlag(Part.recyclable)) this.mDecCount = [...ZxCardMgr.Ins.GetCInfoAll().values()].filter(isRecyclable).length;
    if (!this.TestUpdateFlag(Part.queued)) return;
    for (const idCard of this.mNotifyedIdCard) this.NotifyCard(idCard);
    this.mNotifyedIdCard.clear();
  }

  /** For the crystal, a reward of the handbook counts instead of equipment. */
  private updateWatched(): void {
    const inCrystal = hasChosenPositions();
    const ids = inCrystal
      ? [...heroesOfCrystal()].flatMap(([position, idCard]) => (isWatched(position) ? [idCard] : []))
      : (ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? []);
    this.mCardSet.clear();
    for (const card of ids.flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? [])) {
      const hasMore = inCrystal ? ZXUserCardHandBookMgr.Ins.GetPreFlag(card.idCardType) : EquipFlag.Ins.GetFlag(card.idCard);
      this.mCardSet.set(card.idCard, (!isUpToCrystal(card) && CanLevUp(card)) || hasMore || canBeImproved(card.idCard));
    }
  }

  private NotifyCard(idCard: number): void {
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    const isCovered = hasChosenPositions() ? [...heroesOfCrystal().values()].includes(idCard) : ZxFormMgr.Ins.CheckInForm(idCard);
    if (card && isCovered) this.mCardSet.set(idCard, CanLevUp(card) || EquipFlag.Ins.GetFlag(idCard) || canBeImproved(idCard));
  }
}

/** Whether the hero may gain a level and the player can pay for it. */
function CanLevUp(card: CardInfo): boolean {
  if (ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(card.idCard)) return false;
  const step = LevUpMaterialCal(card, 1, false);
  return step.add_lev > 0 && !lackingFor(step);
}

function canBeImproved(idCard: number): boolean {
  return (
    WickedEquipFlag.Ins.GetFlag(idCard) ||
    TalentFlag.Ins.GetCardFlag(idCard) ||
    RuneFlag.Ins.GetCardFlag(idCard, 0, true) ||
    ClergyFlag.Ins.GetCard(idCard)
  );
}

const isRecyclable = (card: CardInfo): boolean => isCommon(card) && canRecover(RecoveryMode.decompose, card);
