import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { ChatUploadMgr } from '#game/ui/social/chat/ChatUploadMgr';
import { CSChatLimitMgr } from '#game/ui/social/chat/CSChatLimitMgr';
import { ZXCSChatMgr } from '#game/ui/social/chat/ZXCSChatMgr';
import { Evt } from '#wire/Evt';
import type { ChatHandler } from '../net/PomeloClient';
import { WssMgr } from '../net/WssMgr';

/** The chat channel that all servers share. */
const CS_NORMAL = 100;
/** The number of that channel in the chat log. */
const CS_UPLOAD = 3;

/** The routes of the chat server that the game uses. Without an entered connection they do nothing. */
export class MsgWob {
  /** Returns whether the request was sent. */
  static request(route: string, body: object, answered: ChatHandler): boolean {
    const chat = WssMgr.Ins;
    const socket = chat.GetSocket();
    if (!chat.CheckConnectSer() || !socket) return false;
    try {
      socket.request(route, body, (reply) => {
        chat.SetIsClose(false);
        answered(reply);
      });
      chat.SetIsClose(true);
      return true;
    } catch (error) {
      log.Debug('chat request', error);
      Observer.dispatchEvent(Evt.chatLinkLost);
      return false;
    }
  }

  static notify(route: string, body: object): void {
    if (WssMgr.Ins.CheckConnectSer()) WssMgr.Ins.GetSocket()?.notify(route, body);
  }

  static on(route: string, handler: ChatHandler = MsgWob.ProcessMsg): void {
    WssMgr.Ins.GetSocket()?.on(route, handler);
  }

  static off(route: string, handler: ChatHandler): void {
    WssMgr.Ins.GetSocket()?.off(route, handler);
  }

  static ProcessMsg(): void {}

  /** Listens to the messages that the server sends unasked. */
  static init(): void {
    MsgWob.on('onChat', MsgWob.OnChat);
    MsgWob.on('msgList', MsgWob.OnMsgList);
  }

  static StartRecv(): void {
    MsgWob.request('chat.chatHandler.startRecv', { id: ZXCSChatMgr.Ins.GetMaxId() }, (reply) => log.Debug('chat startRecv', reply));
  }

  static StopRecv(): void {
    MsgWob.request('chat.chatHandler.stopRecv', {}, (reply) => log.Debug('chat stopRecv', reply));
  }

  /** Returns whether the line was sent. If the chat server has closed the connection, this opens it again for the next try. */
  static Send(content: string, channel = CS_NORMAL): boolean {
    const sent = MsgWob.request('chat.chatHandler.send', { content, channel }, (reply) => {
      CSChatLimitMgr.Ins.OnCSChatRet();
      ChatUploadMgr.Ins.uploadChat(CS_UPLOAD, content);
      log.Debug('chat send', reply);
    });
    if (!sent) WssMgr.Ins.Connet();
    return sent;
  }

  /** Asks whether there are newer lines, while the client does not receive them. */
  static Update(): void {
    MsgWob.request('chat.chatHandler.update', {}, (reply) => ZXCSChatMgr.Ins.SetNeedRefresh(reply));
  }

  private static OnChat(message: object): void {
    ZXCSChatMgr.Ins.OnChat(message);
  }

  private static OnMsgList(list: { msgs: readonly object[] }): void {
    ZXCSChatMgr.Ins.ParseMsgList(list);
  }
}
