/** Single lines of text: barrage, broadcasts, and the reasons why a login was refused. */
import { countedText, u8, u16, u32, u64 } from './layout';
import { messageType, NO_ACTION } from './message';

const { client, server } = messageType(1004);

export const line = {
  unTxtAttribute: u16,
  u32SenderLookface: u32,
  u8SenderVipLev: u8,
  u8SenderLev: u8,
  u32Timestamp: u32,
  u32Rserve: u32,
  u8Quantity: u8,
  idSendUser: u64,
  szSender: countedText(u8),
  szReceiver: countedText(u8),
  szTalk: countedText(u8),
};

export const createBarrage = client(NO_ACTION, line);
export const createTestTalk = client(NO_ACTION, line);
export const OnTalk = server(NO_ACTION, line);
