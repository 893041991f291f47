import { Item } from '#wire/Item';
import { lookup } from './lookup';

const NONE: readonly string[] = [];

/** Chat channels: 1 to 7 on the server, 100 across servers, 1001 and 1002 for the system's and the players' lines of the world channel. */
const CHAT_CHANNELS = [1, 2, 3, 4, 5, 6, 7, 100, 1001, 1002];
const WORLD = 1;

/** The template ids of a mini-game host's reminders, by kind. The host does not offer those that are empty. A release sets its own. */
const templateIds = (kinds: number): readonly string[] =>
  Array.from({ length: 18 }, (_, i) => (i < kinds ? `00000000-0000-4000-8000-${String(i + 1).padStart(12, '0')}` : ''));

const reminder = (subtitle: string, body: string) => ({ title: 'Starveil', subtitle, body });

const templates = {
  WxSubId: templateIds(14),
  QQSubId: templateIds(14),
  BLSubId: NONE,
  PEMRILTASubId: NONE,
  SORBELINDESubId: NONE,
  DAKORSubId: NONE,
  VELTASubId: NONE,
  EnglishSubId: templateIds(5),
  QQ_G_SUBID: 'G001',
};

/** Chat, friends, invitations and what the channel sends in the game's name. */
export const socialConstants = {
  ...templates,
  /** The reminder templates of a distribution channel. */
  GetMiniGameSubIds: lookup(
    {
      3600: templates.WxSubId,
      451: templates.QQSubId,
      3650: templates.BLSubId,
      619: templates.PEMRILTASubId,
      497: templates.SORBELINDESubId,
      620: templates.DAKORSubId,
      638: templates.VELTASubId,
      61201: templates.EnglishSubId,
    },
    NONE,
  ),
  /** The notifications that the device shows while the game is closed, by reminder number. */
  NATIVE_REG_INFO: {
    1: reminder('Idle income', 'Your heroes have filled the chest. Come and collect it!'),
    2: reminder('World auction', 'The world auction is about to begin.'),
    3: reminder('Guild auction', 'The auction of your guild is about to begin.'),
    4: reminder('Family auction', 'The auction of your family is about to begin.'),
    ...Object.fromEntries([5, 7, 9].map((key) => [key, reminder('Guild battle', 'The map is open. Your guild needs you!')])),
    ...Object.fromEntries([6, 8, 10].map((key) => [key, reminder('Guild battle', 'The fight for the forts begins!')])),
  } as Readonly<Record<number, { title: string; body: string; subtitle: string }>>,

  // Chat. The length of a line is counted in UTF-8 bytes.
  BARRAGE_MAX_LENGTH: 150,
  EMOJI_NUM: 24,
  /** For each channel, how many lines are kept at most, and up to which number invented lines fill an emptier channel. */
  MAP_CHAT_LOG_NUN: Object.fromEntries(CHAT_CHANNELS.map((channel) => [channel, { max: 50, min: channel === WORLD ? 5 : 0 }])) as Readonly<
    Record<number, { max: number; min: number }>
  >,
  RADIO_MAX_SAVE: 10,
  // The cross-server chat: the team level that unlocks it, and the milliseconds between two checks for new lines.
  OPEN_LEV_BARRAGE_CS: 50,
  CS_CHAT_FLAG_INTERVAL: 10_000,

  // Comments that float across the screen.
  BARRAGE_MAX_SAVENUM: 50,
  BARRAGE_MAX_LOGNUM: 50,
  BARRAGE_MIN_WORLDNUM: 5,
  MAX_FASTE_BARRAGE_NUM: 50,

  FRIEND_BACKLIST_MAX_NUM: 50,
  /** The price of changing one's name again, in diamonds. The first change is free. */
  CHANGENAME_COST: 500,

  // Invitations: the level and power that an invited friend must reach, and the reward for it.
  INVITE_FIREND_LEVTASK_LEV: 30,
  INVITE_TASK_LEVEL_AWARD_ITEM_TYPE: Item.diamonds,
  INVITE_TASK_LEVEL_AWARD_ITEM_TYPE_NUM: 100,
  INVITE_FIREND_POWERTASK_POWER: 20_000,
  INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE: Item.diamonds,
  INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE_NUM: 200,
  /** The inviter of a player who came without an invitation, for tests; normally empty. */
  TEST_SSSSSSS: '',
  /** A share counts if the player returns to the game after at least so many seconds. */
  WX_SHARE_RESUME_TIME: 2.5,
  DAILY_SHARE_CD: 3600,

  // Progress that is reported to the distribution channel: two main maps, then two team levels.
  VALID_ROLE_REPORT: 100020,
  WX_WHATSNEW_SIGN: 100030,
  SDK_NOTIFY_TEAM_LEV: 20,
  SDK_KEY_LEV: 30,
};
