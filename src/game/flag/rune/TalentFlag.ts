import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsTalentChip } from '#game/data/itemKinds';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { CardAttr, type CardInfo } from '#game/model/CardInfo';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { GetTalentFlag } from '#game/ui/forge/compound/talentChips';
import { isReadyFor, materialProgress, stepRowOf } from '#game/ui/forge/talents/materials';
import { TalentPos2Getway } from '#game/ui/hero/talents/TalentPos2Getway';
import { TALENT_SLOTS, type UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ALL_POSITIONS } from '#game/ui/rune/talents/PositionTabs';
import { TALENT_TOMES } from '#game/ui/rune/talents/talentItems';
import { ownTalents, positionOf } from '#game/ui/rune/talents/talentViews';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { HeroFlag } from '../hero/HeroFlag';

/** The part of an update that takes long: the checks of all talents. */
const TALENT_ROWS = 4;

/** The talents that can be raised in one way, and their positions. Position 0 stands for any. */
class Raisable {
  readonly ids = new Set<number>();
  readonly positions = new Set<number>();

  constructor(talents: readonly UserTalentInfo[] = []) {
    for (const talent of talents) {
      this.ids.add(talent.idTalent);
      this.positions.add(positionOf(talent)).add(ALL_POSITIONS);
    }
  }
}

/** The red dots of talents: a slot to fill, and a quality, a star or a level to gain. */
export class TalentFlag extends ZXFlagBase {
  static get Ins(): TalentFlag {
    return singleton(this);
  }

  private mTalentUp = new Raisable();
  private mTalentStarUp = new Raisable();
  private mTalentLevUp = new Raisable();
  /** The items that the next steps cost. */
  private mItemUp = new Set<number>();
  /** The slots with a dot, by hero. */
  private readonly mCardTalent = new Map<number, number[]>();
  /** Whether a worn talent can gain a quality or a star. */
  private canForgeWorn = false;
  /** Whether there are enough chips for a talent. */
  private canCompose = false;

  GetFlag(idCard: number, pos: number): boolean {
    return !!this.mCardTalent.get(idCard)?.includes(pos);
  }

  GetCardFlag(idCard: number): boolean {
    return !!this.mCardTalent.get(idCard)?.length;
  }

  GetFlagOut(): boolean {
    return this.canForgeWorn || this.canCompose;
  }

  GetFlagTalent(idTalent: number): boolean {
    return this.mTalentUp.ids.has(idTalent);
  }

  GetFlagTalentStar(idTalent: number): boolean {
    return this.mTalentStarUp.ids.has(idTalent);
  }

  GetFlagTalentLev(idTalent: number): boolean {
    return this.mTalentLevUp.ids.has(idTalent);
  }

  GetFlagPos(pos: number): boolean {
    return this.mTalentUp.positions.has(pos);
  }

  GetFlagStarPos(pos: number): boolean {
    return this.mTalentStarUp.positions.has(pos);
  }

  GetFlagLevPos(pos: number): boolean {
    return this.mTalentLevUp.positions.has(pos);
  }

  GetFlagTypePos(bStar: boolean, pos: number): boolean {
    return bStar ? this.GetFlagStarPos(pos) : this.GetFlagPos(pos);
  }

  GetFlagTypeId(bStar: boolean, idTalent: number): boolean {
    return bStar ? this.GetFlagTalentStar(idTalent) : this.GetFlagTalent(idTalent);
  }

  /** The hero who should get a talent first. His level has to allow one; heroes in the main line-up come first, then the strongest. */
  GetMostDesirableCard(): CardInfo | undefined {
    const level = s_getway_detail.Ins.Query(Func.talentSlot1)?.sk_cardLev ?? 0;
    const lineUp = ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? [];
    const fights = ({ idCard }: CardInfo) => Number(lineUp.includes(idCard));
    const heroes = [...ZxCardMgr.Ins.GetCInfoAll().values()].filter(({ u8Lev }) => u8Lev >= level);
    return heroes.sort((a, b) => fights(b) - fights(a) || b.nBattlePower - a.nBattlePower)[0];
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.cardAttrChanged, this.NotifyAttr, this);
    Observer.addEventListener(Evt.cardTalentsChanged, this.NotifyCard, this);
    Observer.addEventListenerGroup([Evt.talentRaiseAnswered, Evt.talentsChanged, Evt.talentSaleAnswered], this.NotifyTalent, this);
    Observer.addEventListener(Evt.bagRecordChanged, this.NotifyItem, this);
    Observer.addEventListener(Evt.cardAdded, this.Notify, this);
    this.Notify();
    return super.Init();
  }

  NotifyTalent(): void {
    this.SetUpdateFlag(TALENT_ROWS);
    this.Notify();
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  ReloginClearData(): void {
    this.mTalentUp = this.mTalentStarUp = this.mTalentLevUp = new Raisable();
    this.mItemUp.clear();
    this.mCardTalent.clear();
    this.canForgeWorn = this.canCompose = false;
  }

  private NotifyAttr({ data }: Heard<'cardAttrChanged'>): void {
    if (data?.attrType === CardAttr.u8Lev || data?.attrType === CardAttr.u32Star) this.NotifyCard({ data: data.idCard });
  }

  private NotifyCard({ data: idCard }: Heard<'cardTalentsChanged'>): void {
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    if (!card) return;
    if (FuncOpen(Func.heroTalents, false, card)) {
      HeroFlag.Ins.NotifyCardId(idCard);
      this.Notify();
    } else {
      this.mCardTalent.delete(idCard);
      this.NotifyAllListneners();
    }
  }

  private NotifyItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (this.mItemUp.has(itemType) || TALENT_TOMES.includes(itemType)) this.NotifyTalent();
    else if (IsTalentChip(itemType)) this.Notify();
  }

  private UpdateOp(): void {
    const talents = ownTalents();
    if (this.TestUpdateFlag(TALENT_ROWS)) this.checkTalents(talents);
    const free = new Set(talents.filter(({ idOwner }) => !idOwner).map(positionOf));
    this.mCardTalent.clear();
    for (const card of ZxCardMgr.Ins.GetCInfoAll().values()) {
      if (!FuncOpen(Func.heroTalents, false, card)) continue;
      const slots = TALENT_SLOTS.filter((slot) => {
        const worn = ZxTalentMgr.Ins.GetTalentInfo(card.idCard, slot);
        if (worn) return this.canForge(worn) || this.GetFlagTalentLev(worn.idTalent);
        return free.has(slot) && FuncOpen(TalentPos2Getway(slot), false, card);
      });
      this.mCardTalent.set(card.idCard, slots);
    }
    this.canCompose = GetTalentFlag();
    this.canForgeWorn = talents.some((talent) => this.mCardTalent.has(talent.idOwner) && this.canForge(talent));
    HeroFlag.Ins.NotifyMain();
  }

  private canForge({ idTalent }: UserTalentInfo): boolean {
    return this.GetFlagTalent(idTalent) || this.GetFlagTalentStar(idTalent);
  }

  private checkTalents(talents: readonly UserTalentInfo[]): void {
    const exp = TALENT_TOMES.reduce((sum, tome) => sum + amountHeld(tome) * ZX_GLOBAL.GetTalentExp(tome), 0);
    this.mItemUp = new Set(talents.flatMap((talent) => [false, true].flatMap((isStar) => stepRowOf(talent, isStar)?.sk_item_type1 ?? [])));
    this.mTalentUp = new Raisable(talents.filter(canGainQuality));
    this.mTalentStarUp = new Raisable(talents.filter(canGainStar));
    this.mTalentLevUp = new Raisable(talents.filter((talent) => canGainLevel(talent, exp)));
  }
}

function canPayStep(talent: UserTalentInfo, isStar: boolean): boolean {
  const step = stepRowOf(talent, isStar);
  if (!step || !isReadyFor(talent, isStar) || !CheckItemNum(step.sk_item_type1, step.sk_item_num1)) return false;
  const [held, needed] = materialProgress(talent, step);
  return held >= needed;
}

function canGainQuality(talent: UserTalentInfo): boolean {
  return !!s_card_talent_quality.Ins.QueryItem(talent.nType, talent.u8Quality + 1)?.IsCanUp && canPayStep(talent, false);
}

function canGainStar(talent: UserTalentInfo): boolean {
  const top = s_card_talent_lev.Ins.QueryMaxByStar(talent.u8Quality, talent.u8Star);
  return !!top && talent.lev >= top.sk_lev && canPayStep(talent, true);
}

function canGainLevel({ u8Quality, lev, u8Star }: UserTalentInfo, exp: number): boolean {
  const needed = s_card_talent_lev.Ins.QueryByLev(u8Quality, lev, u8Star)?.sk_need_exp;
  return !!needed && exp > needed;
}
