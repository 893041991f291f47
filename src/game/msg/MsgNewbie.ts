import * as wire from '#wire/MsgNewbie';
import { Message } from './Message';
import { request } from './request';

/** Creates the role of an account that has none: message type 1001. */
export class MsgNewbie extends Message {
  static readonly create = request(wire.create, 'name', 'lookFace', 'avatarUrl');
}
