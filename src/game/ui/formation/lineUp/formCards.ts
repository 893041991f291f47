import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { cardSourceOf, type FormCard } from './modes';

/** Stands for the formation kind that is open in the editor. */
const BEING_EDITED = -1;

/** A hero as he is in the mode that a formation belongs to. Some modes have heroes of their own. */
export function GetFormCInfo(idCard: number, form = BEING_EDITED): FormCard | undefined {
  if (!idCard) return undefined;
  const source = cardSourceOf(form === BEING_EDITED ? getWnd('WndForm').mForm : form);
  return source ? source.find(idCard) : ZxCardMgr.Ins.GetCInfo(idCard);
}

/** Whether a friend has lent the card. */
export function IsFriendTag(idCard: number, form: number): boolean {
  return !!cardSourceOf(form)?.isLent?.(idCard);
}
