import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { ZXFlagBase } from '../ZXFlagBase';
import {
  canAwaken,
  canRaiseHeart,
  EGGS,
  evolutionSlots,
  HATCH_SLOTS,
  hasEgg,
  hasFreePlace,
  type Raise,
  raisable,
  slotState,
} from './eudemonDots';

const HATCH_EVENTS = [Evt.hatchSlotsChanged, Evt.hatchListArrived, Evt.hatchSlotEmptied, Evt.eudemonHatchAnswered];
const EUDEMON_EVENTS = [
  Evt.eudemonListArrived,
  Evt.eudemonUpdated,
  Evt.eudemonAwakeningAnswered,
  Evt.eudemonHeartAnswered,
  Evt.eudemonEvolutionAnswered,
];
const PLACING_EVENTS = [Evt.eudemonPositionsChanged, Evt.eudemonSaleAnswered];

const ANY_FORM = -1;
const inBattle = (): readonly EudemonInfo[] => ZxEudemonMgr.Ins.GetEudemonInBattle();

/**
 * The dots of eudemons: eggs to hatch or to take out, free places in formations, and what can be raised about the eudemons in the main
 * formation.
 */
export class EudemonFlag extends ZXFlagBase {
  static get Ins(): EudemonFlag {
    return singleton(this);
  }

  /** The slots and the formations with a dot. */
  private readonly mFlagHatch = new Set<number>();
  private readonly mFlagForm = new Set<number>();
  // These three use the ids of eudemons as keys.
  private readonly mFlagEudemonAttr = new Map<number, readonly Raise[]>();
  private readonly mPowerSkillMag = new Map<number, readonly number[]>();
  private readonly mHeartflag = new Set<number>();
  private canAwakenAny = false;
  /** Runs while an egg is hatching, because no message tells when that is done. */
  private readonly mTimer = new ZXTimer(SECOND_MS);

  constructor() {
    super();
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  override Init(): boolean {
    this.DoUpdate();
    this.watchEggs();
    Observer.addEventListenerGroup(HATCH_EVENTS, this.UpdTimer, this);
    Observer.addEventListenerGroup(EUDEMON_EVENTS, this.OnEudemons, this);
    Observer.addEventListenerGroup(PLACING_EVENTS, this.OnPlaced, this);
    // The one that is gone may have been the last one for a free place.
    Observer.addEventListener(Evt.eudemonRemoved, this.Notify, this);
    Observer.addEventListener(Evt.bagRecordChanged, this.UpdItemDots, this);
    Observer.addEventListener(Evt.formationRead, this.OnFormation, this);
    AttrObser.addEventListener(Attr.teamLevel, this.OnPlaces, this);
    AttrObser.addEventListenerPackage(EGGS, this.Notify, this);
    return super.Init();
  }

  override DoUpdate(): void {
    this.UpdForm();
    this.UpdHatch();
    this.UpdFlags();
    this.UpdItemDots();
  }

  // ---- parts. They do not cancel a full update that was requested

  private UpdForm(): void {
    this.mFlagForm.clear();
    for (const form of [FormType.main, FormType.defence]) if (hasFreePlace(form)) this.mFlagForm.add(form);
  }

  private UpdHatch(): void {
    const egg = hasEgg();
    this.mFlagHatch.clear();
    for (const slot of HATCH_SLOTS) {
      const state = slotState(slot);
      if (state === 'hatched' || (state === 'empty' && egg)) this.mFlagHatch.add(slot);
    }
  }

  /** Does not tell the listeners. */
  UpdFlags(): void {
    this.mFlagEudemonAttr.clear();
    for (const eudemon of inBattle()) this.mFlagEudemonAttr.set(eudemon.idEudemon, raisable(eudemon));
  }

  private UpdItemDots(): void {
    this.mPowerSkillMag.clear();
    this.mHeartflag.clear();
    this.canAwakenAny = inBattle().some(canAwaken);
    for (const eudemon of inBattle()) {
      this.mPowerSkillMag.set(eudemon.idEudemon, evolutionSlots(eudemon));
      if (canRaiseHeart(eudemon)) this.mHeartflag.add(eudemon.idEudemon);
    }
  }

  private watchEggs(): void {
    if (HATCH_SLOTS.some((slot) => slotState(slot) === 'hatching')) this.mTimer.start();
    else this.mTimer.stop();
  }

  private UpdTimer(): void {
    this.watchEggs();
    this.UpdHatch();
    this.NotifyAllListneners();
  }

  private OnTimer(): void {
    if (HATCH_SLOTS.some((slot) => slotState(slot) === 'hatched' && !this.mFlagHatch.has(slot))) this.UpdTimer();
    else this.watchEggs();
  }

  private OnEudemons(): void {
    this.UpdFlags();
    this.UpdItemDots();
    this.NotifyAllListneners();
  }

  /** The event brings whether it succeeded. */
  private OnPlaced({ data }: Heard<'eudemonPositionsChanged' | 'eudemonSaleAnswered'>): void {
    if (data) this.Notify();
  }

  /** The event brings a formation. */
  private OnFormation({ data }: Heard<'formationRead'>): void {
    if (data === FormType.main) this.Notify();
    else if (data === FormType.defence) this.OnPlaces();
  }

  private OnPlaces(): void {
    this.UpdForm();
    this.NotifyAllListneners();
  }

  // ---- what windows ask

  /** Whether an egg can be put into a slot or taken out. Slot 0 stands for all. */
  GetHatchPos(slot: number): boolean {
    return slot ? this.mFlagHatch.has(slot) : this.mFlagHatch.size > 0;
  }

  /** Whether a eudemon could join a formation. */
  GetFormFlag(form = ANY_FORM): boolean {
    return form === ANY_FORM ? this.mFlagForm.size > 0 : this.mFlagForm.has(form);
  }

  /** Computes the dot of any formation anew. */
  SetFormFlag(form: number): boolean {
    return hasFreePlace(form);
  }

  /** With `recompute` it also works for eudemons outside the main formation. */
  GetFlagByIdType(id: number, type: Raise, recompute = false): boolean {
    const eudemon = recompute && !ZxFormMgr.Ins.CheckEudemonInForm(id) ? ZxEudemonMgr.Ins.GetEudemonObj().get(id) : undefined;
    return (eudemon ? raisable(eudemon, [type]) : this.mFlagEudemonAttr.get(id))?.includes(type) ?? false;
  }

  GetEudemonFlag(id: number, inFormOnly = true): boolean {
    if (inFormOnly && !ZxFormMgr.Ins.CheckEudemonInForm(id, ANY_FORM)) return false;
    return !!this.mFlagEudemonAttr.get(id)?.length;
  }

  GetAttrFlags(): boolean {
    return inBattle().some(({ idEudemon }) => this.GetEudemonFlag(idEudemon));
  }

  GetAwakeFlag(id: number): boolean {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonObj().get(id);
    return !!eudemon && canAwaken(eudemon);
  }

  GetAllAwakeFlag(): boolean {
    return this.canAwakenAny;
  }

  GetPowerMagFlagByPos(id: number, slot: number): boolean {
    return !!this.mPowerSkillMag.get(id)?.includes(slot);
  }

  GetPowerMagFlag(id: number): boolean {
    return !!this.mPowerSkillMag.get(id)?.length;
  }

  GetAllPowerMagFlag(): boolean {
    return [...this.mPowerSkillMag.values()].some(({ length }) => length);
  }

  GetHeartFlag(id: number): boolean {
    return this.mHeartflag.has(id);
  }

  GetAllHeartFlag(): boolean {
    return this.mHeartflag.size > 0;
  }

  get FlagAll(): boolean {
    return (
      this.GetHatchPos(0) ||
      this.GetAttrFlags() ||
      this.GetFormFlag() ||
      this.GetAllAwakeFlag() ||
      this.GetAllHeartFlag() ||
      this.GetAllPowerMagFlag()
    );
  }
}
