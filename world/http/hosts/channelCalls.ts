import type { MiniGameRect } from '#core/host/MiniGameApi';
import type { StandInHost } from './StandInHost';

/** No text message can be sent from here, so the code is always this one. */
export const VERIFICATION_CODE = '246810';

type Answer = (...values: unknown[]) => void;
type Call = (data: never, answer: Answer) => unknown;

const agree: Call = (_data, answer) => answer(true);

/** What the local channel does for the game on its host and its device, by the names of `ExtendAPI`. */
export function channelCalls(host: StandInHost): Record<string, Call> {
  let hasShortcut = false;
  let groupButton: { destroy(): void } | undefined;
  const boundRooms = new Set<unknown>();

  const offerGroup: Call = ({ guildChatroomId, style }: { guildChatroomId: unknown; style: MiniGameRect }, answer) => {
    groupButton?.destroy();
    const button = host.makeButton('group', style, () => {
      boundRooms.add(guildChatroomId);
      answer();
    });
    button.show();
    groupButton = button;
  };

  return {
    SendToDesk: agree,
    GameReview: agree,
    RequestWhatsNew: agree,
    getAPKShortcutInstallStatus: (_data, answer) => answer(hasShortcut),
    saveAPKShortcut: (_data, answer) => {
      hasShortcut = true;
      answer(true);
    },
    Authorization: (_data, answer) => {
      host.isAuthorised = true;
      answer(true, { ...host.profile });
    },
    // Channels that check the code themselves are asked with a `type`; the others hand the code over.
    VornCode: ({ type, yzCode }: { type?: string; yzCode?: string }, answer) => {
      if (type !== 'check') host.onTextMessage(`Your code is ${VERIFICATION_CODE}.`);
      if (!type) answer(JSON.stringify({ code: 0, data: VERIFICATION_CODE, msg: '' }));
      else answer(type === 'send' || yzCode === VERIFICATION_CODE, 'It is wrong.');
    },
    BindWXQ: offerGroup,
    JoinWXQ: offerGroup,
    ISBindedWXQ: ({ guild_chatroom_id }: { guild_chatroom_id: unknown }, answer) => answer(boundRooms.has(guild_chatroom_id)),
    WXQ_CLOSE: () => groupButton?.destroy(),
  };
}
