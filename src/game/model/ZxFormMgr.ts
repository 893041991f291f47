import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { Msgh5new } from '#game/msg/Msgh5new';
import { isWon } from '#game/ui/formation/lineUp/placement';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/Msgh5new';
import type { CardInfo } from './CardInfo';
import { FormInfo } from './FormInfo';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ZxCardMgr } from './ZxCardMgr';

const NEEDS_A_HERO = 21999974;
const LEAVE_FORMATIONS = 21999970;
const WINNERS_STAY = 21999975;

/** Formations of modes with separate cards. A card in one of them is still free for all others. */
const SPECIAL: readonly number[] = [FormType.mineDefender, FormType.guildFortHolder, FormType.serverPk, FormType.serverBattle];

/** Stands for all formations. */
const ANY = -1;

/** The player's formations, one for each mode, as the server last sent them. */
export class ZxFormMgr {
  static get Ins(): ZxFormMgr {
    return singleton(this);
  }

  private readonly _formDic = new Map<number, FormInfo>();
  /** Who is leaving each formation. An answer settles the earliest removal; until then, each new request leaves him out as well. */
  private readonly leaving = new Map<number, number[]>();

  constructor() {
    Observer.addEventListener(Evt.missedMessagesArrived, () => this.leaving.clear());
  }

  GetFInfo(form: number): FormInfo | undefined {
    return this._formDic.get(form);
  }

  GetFormAll(): ReadonlyMap<number, FormInfo> {
    return this._formDic;
  }

  private all(skipSpecial: boolean): FormInfo[] {
    const forms = [...this._formDic.values()].sort((a, b) => a.eForm - b.eForm);
    return skipSpecial ? forms.filter(({ eForm }) => !SPECIAL.includes(eForm)) : forms;
  }

  private within(form: number, skipSpecial: boolean): readonly FormInfo[] {
    if (form === ANY) return this.all(skipSpecial);
    const info = this.GetFInfo(form);
    return info ? [info] : [];
  }

  // ---- who is in which formation

  /** Formation -1 stands for any. */
  CheckInForm(idCard: number, form: number = FormType.main, skipSpecial = true): boolean {
    return !!idCard && this.within(form, skipSpecial).some(({ posObj }) => posObj.includes(idCard));
  }

  CheckEudemonInForm(idEudemon: number, form: number = FormType.main, skipSpecial = false): boolean {
    return !!idEudemon && this.within(form, skipSpecial).some(({ posEudemon }) => posEudemon.includes(idEudemon));
  }

  /** The formations that contain a card or a eudemon, in ascending order. A formation is listed once for each place. */
  GetCardForm(id: number, skipSpecial = true): number[] {
    if (!id) return [];
    const holds = ({ eForm, posObj, posEudemon }: FormInfo) =>
      posObj.flatMap((card, place) => (card === id || posEudemon[place] === id ? [eForm] : []));
    return this.all(skipSpecial).flatMap(holds);
  }

  GetAllFormCardList(skipSpecial = false): number[] {
    return [...new Set(this.all(skipSpecial).flatMap(({ posObj }) => posObj))].filter((id) => id !== 0);
  }

  /** 0 if the card is not in the formation. */
  GetFormPos(idCard: number, form: number = FormType.main): number {
    return idCard ? Math.max(0, this.GetFInfo(form)?.posObj.indexOf(idCard) ?? 0) : 0;
  }

  private cardsOf(form: number): CardInfo[] {
    const cards = this.GetFInfo(form)?.posObj.map((id) => ZxCardMgr.Ins.GetCInfo(id));
    return (cards ?? []).filter((card) => card !== undefined);
  }

  GetCardTypeList(form: number = FormType.main): number[] {
    return this.cardsOf(form).map((card) => card.idCardType);
  }

  GetCardInfo(cardType: number, form: number = FormType.main): CardInfo | undefined {
    return this.cardsOf(form).find((card) => card.idCardType === cardType);
  }

  CheckCardTypeListInForm(cardTypes: readonly number[] | undefined, form: number = FormType.main): boolean {
    const there = this.GetCardTypeList(form);
    return !cardTypes?.some((cardType) => !there.includes(cardType));
  }

  /** Whether the defence in the arena is much weaker than the main formation. */
  CheckPKFormLowPower(): boolean {
    const power = (form: number) => this.GetFInfo(form)?.nBattlePower ?? 0;
    return (power(FormType.main) * s_config.Ins.QueryVal('Pk_Defensive_Redpoint')) / 10_000 > power(FormType.defence);
  }

  // ---- changes: the server answers with the new formation

  /** Whether a hero or a eudemon may leave these formations. A team that has won its field keeps its members; then the player is told so. */
  mayLeave(forms: readonly number[]): boolean {
    const mustStay = forms.flatMap((form) => this.GetFInfo(form) ?? []).some(isWon);
    if (mustStay) errorTip_strGet(WINNERS_STAY);
    return !mustStay;
  }

  /** Removes a card or a eudemon from formations. Whoever must stay in one of them stays in all. */
  SetCardOffForm(id: number, forms: readonly number[]): void {
    if (!this.mayLeave(forms)) return;
    for (const form of forms) {
      const info = SPECIAL.includes(form) ? undefined : this.GetFInfo(form);
      const leaving = this.leaving.get(form) ?? [];
      if (!info || !id || leaving.includes(id) || ![info.posObj, info.posEudemon].some((held) => held.includes(id))) continue;
      const changed = info.Clone();
      for (const held of [changed.posObj, changed.posEudemon])
        for (const [place, one] of held.entries()) if (one === id || leaving.includes(one)) held[place] = 0;
      if (Msgh5new.CreateFormSet(changed.Record).send()) this.leaving.set(form, [...leaving, id]);
    }
  }

  /** Removes a card from all formations, if the player agrees. `done` is called when he has agreed. */
  OffCardAllForm(idCard: number, done?: () => void, owner?: unknown): void {
    const forms = this.GetCardForm(idCard);
    if (!forms.length || !this.mayLeave(forms)) return;
    const confirmed = () => {
      if (!this.CheckCanSpare([idCard])) return;
      done?.call(owner);
      this.SetCardOffForm(idCard, forms);
    };
    askThen(strGet(LEAVE_FORMATIONS), confirmed);
  }

  /** Whether each formation that needs a hero keeps one without these. If not, the player is told which one would be empty. */
  CheckCanSpare(idCards: readonly number[]): boolean {
    const isEmptied = (form: number) => {
      const placed = this.GetFInfo(form)?.posObj.filter((id) => id !== 0) ?? [];
      const leaving = [...idCards, ...(this.leaving.get(form) ?? [])];
      return placed.some((id) => idCards.includes(id)) && placed.every((id) => leaving.includes(id));
    };
    const emptied = ZX_GLOBAL.OFF_FORM_TIP.find(isEmptied);
    if (emptied !== undefined) errorTip_strFormat(NEEDS_A_HERO, ZX_GLOBAL.GET_E_FORM_NAME(emptied));
    return emptied === undefined;
  }

  parseFormInfo(buf: InBuffer): void {
    const { eForm, posObj, posEudemon, ...values } = readRecord(buf, wire.parseFormInfo);
    let form = this.GetFInfo(eForm);
    this.leaving.get(eForm)?.shift();
    if (!form) this._formDic.set(eForm, (form = new FormInfo(eForm)));
    const movesEudemons = eForm === FormType.main && posEudemon.some((id, i) => id !== form.posEudemon[i + 1]);
    Object.assign(form, values, { posObj: [0, ...posObj], posEudemon: [0, ...posEudemon] });
    if (eForm === FormType.main) {
      ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.battlePower, form.nBattlePower);
      ZXComAttrMgr.Ins.ReportBtlPower(form.nBattlePower);
      EquipFlag.Ins.NotifyMain();
      WickedEquipFlag.Ins.NotifyMain();
      getWnd('WndBarrageTalkBattle').UpdFlag();
    }
    Observer.dispatchEvent(Evt.formationRead, eForm);
    if (movesEudemons) Observer.dispatchEvent(Evt.eudemonPositionsChanged, true);
  }

  private OnClear(): void {
    this._formDic.clear();
    this.leaving.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}
