import { readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { MessageLayout } from '#wire/message';
import { findMessage } from '#wire/protocol';

/** The name of a request as in the code: "MsgCard2.CreateCardUpRank". */
export const requestName = ({ type, action = 0 }: Pick<MessageLayout, 'type' | 'action'>): string =>
  findMessage('client', type, action)?.name ?? '';

export function requestIn(frame: Uint8Array): string {
  const buf = new InBuffer(frame);
  return requestName({ type: readHeader(buf).type, action: buf.getAction() });
}
