/** The differences between the channels of the chat. */
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';

type ByChannel<T> = Readonly<Partial<Record<number, T>>>;

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE, CS_NORMAL, eCT_WORLD_sys, eCT_WORLD_chat } = E_CHAT_TYPE;

/** Channel → where the user data contains when the player last read it. */
export const READ_TIME_KEYS: ByChannel<number> = {
  [eCT_WORLD]: UserData.worldChatRead,
  [eCT_GUILD]: UserData.guildChatRead,
  [eCT_PRIVATE]: UserData.privateChatRead,
  [CS_NORMAL]: UserData.csChatRead,
};

/** Channel → the function that must be open for it. */
export const CHANNEL_FUNCS: ByChannel<number> = { [eCT_WORLD]: Func.chat, [CS_NORMAL]: Func.csChat, [eCT_PRIVATE]: Func.privateChat };

/** The kinds of lines that the chat button can show: their pictures, and the user data with the player's choice. */
export const LINE_KINDS: ByChannel<{ readonly icon: string; readonly setting: number }> = {
  [eCT_WORLD_sys]: { icon: 'ywbattlewd039_1_png', setting: UserData.chatShowsSystem },
  [eCT_WORLD_chat]: { icon: 'ywbattlewd039_2_png', setting: UserData.chatShowsWorld },
  [eCT_GUILD]: { icon: 'ywbattlewd039_3_png', setting: UserData.chatShowsGuild },
  [eCT_PRIVATE]: { icon: 'ywbattlewd039_4_png', setting: UserData.chatShowsPrivate },
  [CS_NORMAL]: { icon: 'ywbattlewd039_5_png', setting: UserData.chatShowsCs },
};

/** The values of the player's choice. It is 0 until he has made one; that means "on". */
export const Switch = { on: 1, off: 2 } as const;
export const isSwitchedOn = (value: number): boolean => value === 0 || value === Switch.on;

/** The channel to which a line is sent if the player types it while `shown` is visible. */
export const sendChannelOf = (shown: number): number => (shown === eCT_WORLD_chat ? eCT_WORLD : shown);
