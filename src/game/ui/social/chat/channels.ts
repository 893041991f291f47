/** What differs from channel to channel. */
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';

type ByChannel<T> = Readonly<Partial<Record<number, T>>>;

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE, CS_NORMAL, eCT_WORLD_sys, eCT_WORLD_chat } = E_CHAT_TYPE;

/** The user data that holds when a channel was last read. */
export const READ_TIME_KEYS: ByChannel<number> = {
  [eCT_WORLD]: UserData.worldChatRead,
  [eCT_GUILD]: UserData.guildChatRead,
  [eCT_PRIVATE]: UserData.privateChatRead,
  [CS_NORMAL]: UserData.csChatRead,
};

/** The function that opens a channel. */
export const CHANNEL_FUNCS: ByChannel<number> = { [eCT_WORLD]: Func.chat, [CS_NORMAL]: Func.csChat, [eCT_PRIVATE]: Func.privateChat };

/** The kinds of line that the chat button can show, each with its picture and the user data that switches it. */
export const LINE_KINDS: ByChannel<{ readonly icon: string; readonly setting: number }> = {
  [eCT_WORLD_sys]: { icon: 'ywbattlewd039_1_png', setting: UserData.chatShowsSystem },
  [eCT_WORLD_chat]: { icon: 'ywbattlewd039_2_png', setting: UserData.chatShowsWorld },
  [eCT_GUILD]: { icon: 'ywbattlewd039_3_png', setting: UserData.chatShowsGuild },
  [eCT_PRIVATE]: { icon: 'ywbattlewd039_4_png', setting: UserData.chatShowsPrivate },
  [CS_NORMAL]: { icon: 'ywbattlewd039_5_png', setting: UserData.chatShowsCs },
};

/** Values of such a switch. One that was never touched holds 0, and is on. */
export const Switch = { on: 1, off: 2 } as const;
export const isSwitchedOn = (value: number): boolean => value === 0 || value === Switch.on;

/** The channel on which a line goes out that is typed under a list. */
export const sendChannelOf = (shown: number): number => (shown === eCT_WORLD_chat ? eCT_WORLD : shown);
