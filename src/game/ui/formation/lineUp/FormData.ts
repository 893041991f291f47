import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FormMsgData } from '#game/model/FormInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { GetFormCInfo } from './formCards';
import type { FormCard } from './modes';

const NO_KIND = -1;

/** A formation while it is being edited: a copy that the server knows nothing of until it is sent. */
export class FormData extends FormMsgData {
  /** The combinations that the placed heroes take part in, complete or not: skill type → the card types that it takes. */
  objSkill: Record<number, readonly number[]> = {};
  /** The types of the placed heroes, by position. */
  arrCardType: number[] = [];

  constructor(eForm = NO_KIND) {
    super(eForm);
  }

  get objCardID(): number[] {
    return this.posObj;
  }

  get objEudemonID(): number[] {
    return this.posEudemon;
  }

  /** The positions that the chosen formation opens. */
  get openPositions(): readonly number[] {
    return ZX_GLOBAL.GET_FORM_STYLE_DATA(this.style)?.pos ?? [];
  }

  get cards(): FormCard[] {
    return this.posObj.flatMap((id) => GetFormCInfo(id, this.eForm) ?? []);
  }

  get power(): number {
    return this.cards.reduce((sum, card) => sum + card.nBattlePower, 0);
  }

  /** The skill types of the combinations whose heroes are all placed, in ascending order. */
  get completeCombinations(): number[] {
    const complete = Object.entries(this.objSkill).filter(([, types]) => types.every((type) => this.arrCardType.includes(type)));
    return complete.map(([skillType]) => Number(skillType));
  }

  /** Whether saving it would change what the server has. */
  get isChanged(): boolean {
    const saved = ZxFormMgr.Ins.GetFInfo(this.eForm) ?? new FormMsgData();
    const differ = (own: readonly number[], other: readonly number[]) => own.some((id, place) => id !== other[place]);
    return this.style !== saved.style || differ(this.posObj, saved.posObj) || differ(this.posEudemon, saved.posEudemon);
  }

  Clear(): void {
    Object.assign(this, new FormData());
  }

  Copy(): FormData {
    return Object.assign(new FormData(), this.Clone());
  }

  /** Copies the saved formation of a kind, without the heroes that `keeps` turns down. */
  Load(form: number, keeps: (idCard: number) => boolean = () => true): void {
    this.Clear();
    Object.assign(this, ZxFormMgr.Ins.GetFInfo(form)?.Clone(), { eForm: form });
    this.posObj = this.posObj.map((id) => (id && keeps(id) ? id : 0));
    this.Recount();
  }

  GetArrCardID(): number[] {
    return this.posObj.filter((id) => id !== 0);
  }

  /** Works out `arrCardType` and `objSkill` again. Call it after every change of the heroes. */
  Recount(): void {
    this.arrCardType = this.cards.map((card) => card.idCardType);
    const combinations = this.arrCardType.flatMap((type) => s_skill_convert_show.Ins.QueryByCard(type) ?? []);
    this.objSkill = Object.fromEntries(combinations.map((row) => [row.sk_comb_skill, row.all_card]));
  }
}
