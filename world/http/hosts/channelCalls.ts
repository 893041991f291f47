import type { MiniGameRect } from '#core/host/MiniGameApi';
import type { StandInHost } from './StandInHost';

/** The verification code is always the same, because the local world cannot send text messages. */
export const VERIFICATION_CODE = '246810';

type Answer = (...values: unknown[]) => void;
type Call = (data: never, answer: Answer) => unknown;

const agree: Call = (_data, answer) => answer(true);

/** The functions of the local channel that concern the host and the device, by the names that the client passes to `ExtendAPI`. */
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
    // A channel that checks the code itself is called with a `type`. Any other returns the code to the client.
    VornCode: ({ type, yzCode }: { type?: string; yzCode?: string }, answer) => {
      if (type !== 'check') host.onMessage(`Your code is ${VERIFICATION_CODE}.`);
      if (!type) answer(JSON.stringify({ code: 0, data: VERIFICATION_CODE, msg: '' }));
      else answer(type === 'send' || yzCode === VERIFICATION_CODE, 'It is wrong.');
    },
    CustomerService: () => host.openPage('customer service'),
    QQGroup: () => host.openPage('group'),
    BindWXQ: offerGroup,
    JoinWXQ: offerGroup,
    ISBindedWXQ: ({ guild_chatroom_id }: { guild_chatroom_id: unknown }, answer) => answer(boundRooms.has(guild_chatroom_id)),
    WXQ_CLOSE: () => groupButton?.destroy(),
  };
}
