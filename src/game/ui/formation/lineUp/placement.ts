/** The rules for the places of heroes. The functions change a working copy of a formation, and explain a refusal by a tip. */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { s_card } from '#game/data/tables/s_card';
import { s_formation_limit } from '#game/data/tables/s_formation_limit';
import { s_team } from '#game/data/tables/s_team';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { FormMsgData } from '#game/model/FormInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import type { FormData } from './FormData';
import { fieldNumberOf, mapTypeOf } from './fieldFamilies';
import { GetFormCInfo } from './formCards';
import { cardSourceOf, type FormCard } from './modes';
import type { Place } from './places';

const FALLEN = 420000216;
const ALREADY_POSTED = 320000615;
const WRONG_CAMP = 10000340;
const SAME_HERO = 320000003;
const NO_POSITION = 320000004;
const IN_OTHER_FIELD = 320000240;
const NO_SLOT = 410000511;
const FIELD_IS_WON = 440000171;

export const EUDEMON_SLOTS = 5;

function refuse(text: number): false {
  errorTip_strGet(text);
  return false;
}

function refuseForField({ eForm }: FormMsgData): false {
  errorTip_strFormat(IN_OTHER_FIELD, fieldNumberOf(eForm));
  return false;
}

/** Whether this field of a map is won. It keeps its line-up until all are won or the map is given up. */
export function isWon({ eForm }: FormMsgData): boolean {
  const mapType = mapTypeOf(eForm);
  const won = mapType === undefined ? 0 : (ZXActivityMapMgr.Ins.GetInfo(mapType)?.nMultiFieldFlag ?? 0);
  return (won & (1 << (fieldNumberOf(eForm) - 1))) !== 0;
}

/** Whether these formations may change. If not, the player is told why. */
export const mayChange = (...forms: readonly FormMsgData[]): boolean => !forms.some(isWon) || refuse(FIELD_IS_WON);

/** Takes a hero or a eudemon out of these places. Returns whether he was there. */
function takeOut(places: number[], id: number): boolean {
  const place = places.indexOf(id);
  if (place > 0) places[place] = 0;
  return place > 0;
}

// ---- heroes

/** Exchanges the heroes on two positions, which may belong to different fields. Returns whether both may change. */
export function exchange(from: Place, to: Place): boolean {
  if (!mayChange(from.data, to.data)) return false;
  const [ofFrom, ofTo] = [from.data.posObj, to.data.posObj];
  [ofFrom[from.index], ofTo[to.index]] = [ofTo[to.index], ofFrom[from.index]];
  return true;
}

/**
 * Whether a hero may join a formation. His camp has to fit. A mode with heroes of its own asks instead that he is alive and not used
 * elsewhere.
 */
export function CheckCanSetCard(data: FormMsgData | undefined, idCard: number, showTip = false): boolean {
  const card = data && GetFormCInfo(idCard, data.eForm);
  const row = card && s_card.Ins.Query(card.idCardType);
  if (!data || !row) return false;
  const turnDown = (text: number) => showTip && refuse(text);
  const source = cardSourceOf(data.eForm);
  if (!source) return row.CheckLimit(s_formation_limit.Ins.QueryLimit(data.eForm)) || turnDown(WRONG_CAMP);
  const health = source.health(idCard);
  if (!health || health.hp <= 0) return turnDown(FALLEN);
  return !health.isPosted || turnDown(ALREADY_POSTED);
}

/** Puts a hero on the free position that suits his profession best. Returns whether there was one. */
function seat(posObj: number[], style: number, { idCard, idCardType }: FormCard): boolean {
  const open = ZX_GLOBAL.GET_FORM_STYLE_DATA(style)?.pos ?? [];
  const position = ZX_GLOBAL.GET_FORM_SORT(s_card.Ins.QueryProfession(idCardType)).find((one) => open.includes(one) && !posObj[one]);
  if (position) posObj[position] = idCard;
  return !!position;
}

const holdsType = ({ posObj, eForm }: FormMsgData, cardType: number): boolean =>
  posObj.some((id) => GetFormCInfo(id, eForm)?.idCardType === cardType);

/** Takes a hero out of a formation, or places him if `mayJoin` and the other fields allow it. Returns whether anything changed. */
export function toggleCard(data: FormData, idCard: number, otherFields: readonly FormMsgData[], mayJoin = () => true): boolean {
  const card = GetFormCInfo(idCard, data.eForm);
  if (!card || !mayChange(data)) return false;
  if (takeOut(data.posObj, idCard)) return true;
  if (!mayJoin()) return false;
  if (holdsType(data, card.idCardType)) return refuse(SAME_HERO);
  const taken = otherFields.find((field) => holdsType(field, card.idCardType));
  if (taken) return refuseForField(taken);
  return seat(data.posObj, data.style, card) || refuse(NO_POSITION);
}

/**
 * Like `toggleCard`, for all fields at once: the hero joins the first field that takes him and has room. Returns the field that changed.
 */
export function toggleCardInFields(fields: readonly FormData[], idCard: number): FormData | undefined {
  const card = GetFormCInfo(idCard, fields[0].eForm);
  if (!card) return undefined;
  const present = fields.find(({ posObj }) => posObj.includes(idCard));
  if (present) return mayChange(present) && takeOut(present.posObj, idCard) ? present : undefined;
  const willing = fields.filter((field) => !isWon(field) && CheckCanSetCard(field, idCard));
  const isThere = fields.some((field) => holdsType(field, card.idCardType));
  const joined = isThere ? undefined : willing.find((field) => seat(field.posObj, field.style, card));
  if (!willing.length) CheckCanSetCard(fields[0], idCard, true);
  else if (!joined) refuse(isThere ? SAME_HERO : NO_POSITION);
  return joined;
}

/** Fills the positions of a style anew with the strongest of these heroes, one of each type. */
export function AdjustToStyle(cards: readonly FormCard[], posObj: number[], style: number): void {
  const strongestFirst = [...cards].sort((a, b) => b.nBattlePower - a.nBattlePower);
  const different = strongestFirst.filter((card) => card === strongestFirst.find((other) => other.idCardType === card.idCardType));
  posObj.fill(0);
  for (const card of different.slice(0, ZX_GLOBAL.GET_FORM_STYLE_DATA(style)?.pos.length ?? 0)) seat(posObj, style, card);
}

/** Changes the style. The heroes stay in the formation, on new positions. */
export function changeStyle(data: FormData, style: number): void {
  if (style === data.style || !mayChange(data)) return;
  data.style = style;
  AdjustToStyle(data.cards, data.posObj, style);
  data.Recount();
}

/** Exchanges the styles, heroes and eudemons of two fields. */
export function exchangeLineUps(a: FormData, b: FormData): void {
  if (!mayChange(a, b)) return;
  const lineUpOf = ({ style, posObj, posEudemon }: FormData) => ({ style, posObj, posEudemon });
  const ofA = lineUpOf(a);
  Object.assign(a, lineUpOf(b)).Recount();
  Object.assign(b, ofA).Recount();
}

/** Whether the hero would join a combination of which others are already placed. */
export function joinsCombination(data: FormData, idCard: number): boolean {
  const type = GetFormCInfo(idCard, data.eForm)?.idCardType;
  return !!type && !data.arrCardType.includes(type) && Object.values(data.objSkill).some((types) => types.includes(type));
}

// ---- eudemons

/** How many slots the team's level has opened. */
export function openEudemonSlots(): number {
  return Math.min(EUDEMON_SLOTS, s_team.Ins.Query(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0))?.sk_eudemon_num ?? 1);
}

/** Puts a eudemon on a slot. Whoever was there moves to the slot that it has left. */
export function moveEudemon(data: FormData, idEudemon: number, slot: number): void {
  if (!mayChange(data)) return;
  const { posEudemon } = data;
  const left = posEudemon.indexOf(idEudemon);
  if (left > 0) posEudemon[left] = posEudemon[slot];
  posEudemon[slot] = idEudemon;
}

/** Takes a eudemon out, or puts it into the first empty slot of those that are open. Returns whether anything changed. */
export function toggleEudemon(data: FormData, idEudemon: number, otherFields: readonly FormMsgData[], slots: number): boolean {
  if (!mayChange(data)) return false;
  const { posEudemon } = data;
  if (takeOut(posEudemon, idEudemon)) return true;
  const taken = otherFields.find((field) => field.posEudemon.includes(idEudemon));
  if (taken) return refuseForField(taken);
  const slot = posEudemon.indexOf(0, 1);
  if (slot < 0 || slot > slots) return refuse(NO_SLOT);
  posEudemon[slot] = idEudemon;
  return true;
}

/** Fills the open slots with the first of the eudemons that no other field has. Returns whether anything changed. */
export function fillEudemons(data: FormData, ids: readonly number[], otherFields: readonly FormMsgData[], slots: number): boolean {
  if (!mayChange(data)) return false;
  const chosen = ids.filter((id) => !otherFields.some((field) => field.posEudemon.includes(id))).slice(0, slots);
  const before = data.posEudemon;
  data.posEudemon = before.map((id, slot) => chosen[slot - 1] ?? (chosen.includes(id) ? 0 : id));
  return data.posEudemon.some((id, slot) => id !== before[slot]);
}

/** Closes the gaps between the eudemons. A field that is won stays as it is. */
export function packEudemons(data: FormData): void {
  if (isWon(data)) return;
  const placed = data.posEudemon.filter((id) => id !== 0);
  data.posEudemon = data.posEudemon.map((_id, slot) => placed[slot - 1] ?? 0);
}
