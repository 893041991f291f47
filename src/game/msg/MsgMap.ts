import * as wire from '#wire/MsgMap';
import { Message } from './Message';
import { request } from './request';

/** Entering and leaving maps: message type 6022. */
export class MsgMap extends Message {
  static readonly CreateEnterMap = request(wire.CreateEnterMap, 'a', 'b');
  static readonly CreateEndMap = request(wire.CreateEndMap, 'a', 'b');
  static readonly CreateBattleEnd = request(wire.CreateBattleEnd, 'a', 'b', 'c', 'd');
  static readonly CreateWipeOut = request(wire.CreateWipeOut, 'map', 'n');
  static readonly CreateRelive = request(wire.CreateRelive, 'n');
}
