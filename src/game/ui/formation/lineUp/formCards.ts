import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import type { WndForm } from '../editor/WndForm';
import { cardSourceOf, type FormCard } from './modes';

/** Stands for the kind that the editor has in hand. */
const BEING_EDITED = -1;

/** A card as the mode of a formation kind knows it. */
export function GetFormCInfo(idCard: number, form = BEING_EDITED): FormCard | undefined {
  if (!idCard) return undefined;
  const source = cardSourceOf(form === BEING_EDITED ? getWnd<WndForm>('WndForm').mForm : form);
  return source ? source.find(idCard) : ZxCardMgr.Ins.GetCInfo(idCard);
}

/** Whether a friend has lent the card. */
export function IsFriendTag(idCard: number, form: number): boolean {
  return !!cardSourceOf(form)?.isLent?.(idCard);
}
