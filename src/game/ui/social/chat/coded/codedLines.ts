/**
 * Lines that are sent by features of the game. They consist of a marker and values, separated by commas ("[help],77,301"). The client of
 * each reader turns them into a text, and often into something that he can tap.
 *
 * ```ts
 * postCodedLine('guildHelp', E_CHAT_TYPE.eCT_GUILD, idHelp, itemType);
 * ```
 */
import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { GetColorByQua, GetStrokeColorByQua } from '#game/model/qualityColour';
import { MsgVD } from '#game/msg/MsgVD';
import { GetColorWGrowthVIP, GetColorWStrokeGrowthVIP } from '#game/ui/common/main/colours';
import { EudemonBroadInfo } from '#game/ui/eudemon/store/EudemonBroadInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { HeroicMap2Chapter } from '#game/ui/pve/biography/HeroicMap2Chapter';
import { asMarkup, escapeMarkup } from '#platform/text/markup';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { E_CHAT_TYPE } from '../E_CHAT_TYPE';
import { PARAM_NAMES, type ParamName, type RecvChatMsg, TEXT_PARAMS } from '../RecvChatMsg';
import * as taps from './lineTaps';

const REVENGE_WON = 310403014;
const RAID_WON = 310403013;
const LOOKING_FOR = 320000266;
const FOUND_VEIN = 20010380;
const GUILD_BOSS_DOWN_TO = 320000400;

interface Coding {
  /** Text id. A line that contains this text is of this kind. */
  readonly marker: number;
  /** Id of the text from which the line is created. Undefined if only the server creates such lines. */
  readonly template?: number;
  /** The parameters in which the values are stored, in the order of the values. */
  readonly fields?: readonly ParamName[];
  /** Returns the text with markup. If undefined, the line is shown as received. If empty, the line is decoded again next time. */
  readonly text: (line: RecvChatMsg, values: readonly string[]) => string | undefined;
  /** Text id. This is added for other players, and invites them to tap the line. */
  readonly suffix?: number;
  readonly tap?: (line: RecvChatMsg) => void;
  /** Whether the player can also tap lines that he has sent himself. */
  readonly tapsOwn?: true;
}

/** If a line contains several markers, the first kind in this list counts. Each comment names the values. */
const CODINGS = {
  /** Guild name, guild id, guild level, the power that is needed to join. */
  guildRecruitment: {
    marker: 320000373,
    template: 320000374,
    fields: ['pGuildName', 'pGuildID', 'pGuildLev', 'pGuildNeedPower'],
    text: recruitmentText,
    suffix: 320000376,
    tap: (line) => taps.joinGuild(line),
  },
  /** Help id, item type. */
  guildHelp: {
    marker: 320000264,
    template: 320000265,
    fields: ['pGuildHelpID', 'pGuildHelpItem'],
    text: (line) => strHtmlFormat(LOOKING_FOR, s_item_type.Ins.QueryName(line.pGuildHelpItem)),
    suffix: 320000267,
    tap: (line) => taps.helpGuildMate(line),
  },
  /** Map type, map id, event id. */
  seekHelp: {
    marker: 22000326,
    template: 22000327,
    fields: ['pMapType', 'pMapID', 'pEventID'],
    text: seekHelpText,
    suffix: 22000329,
    tap: (line) => taps.answerCall(line),
  },
  /** Map type, map id, event id, the rescuer's name, the seeker's name, the rescuer's growth VIP level. */
  helpGiven: {
    marker: 23000001,
    template: 23000002,
    fields: ['pMapType', 'pMapID', 'pEventID'],
    text: helpGivenText,
    tap: (line) => taps.answerCall(line),
  },
  /** Name, cost, award, the multiple in per cent. */
  fortune: { marker: 23000005, template: 23000006, text: fortuneText },
  /** Own name, the opponent's name, report id, top type. */
  contestReport: {
    marker: 310403011,
    template: 310403012,
    fields: ['pPkName1', 'pPkName2', 'pReportID', 'pTopType'],
    text: (line) =>
      strHtmlFormat(line.pTopType === Ranking.talentRevenge ? REVENGE_WON : RAID_WON, line.pPkName1 || '', line.pPkName2 || ''),
    tap: (line) => taps.playReport(line),
    tapsOwn: true,
  },
  /** The name of the area, the index of the position. */
  mineShare: {
    marker: 20010378,
    template: 20010379,
    fields: ['pMineName', 'pMineIndex'],
    text: (line) => strHtmlFormat(FOUND_VEIN, line.pMineName || ''),
    suffix: 20010381,
    tap: (line) => taps.visitMine(line),
  },
  /** The name of its weight, its name, quality, score, id, its owner's id. */
  eudemonShare: {
    marker: 420000006,
    template: 420000007,
    fields: ['pEudWeight', 'pEudName', 'pEudQua', 'pEudScore', 'pEudemonID', 'pOwnerID'],
    text: eudemonShareText,
    tap: (line) => taps.showEudemonOf(line),
    tapsOwn: true,
  },
  /** User id, eudemon id, type, quality, best quality, user name, attack skill, VIP level. */
  eudemonNews: {
    marker: 420000015,
    fields: ['pOwnerID', 'pEudemonID'],
    text: eudemonNewsText,
    tap: (line) => taps.showEudemonOf(line),
    tapsOwn: true,
  },
  /** How much health the boss has left, in per cent. */
  guildBoss: {
    marker: 320000401,
    template: 320000402,
    fields: ['pGuildBossHP'],
    text: (_, [percent = '']) => strHtmlFormat(GUILD_BOSS_DOWN_TO, percent),
    suffix: 20010381,
    tap: (line) => taps.visitGuildBoss(line),
  },
  /** This kind has no commas. It consists of a text, the marker, the number of a function, and "】". */
  jump: { marker: 320000215, text: jumpText, suffix: 320000216, tap: (line) => taps.jump(line) },
} satisfies Record<string, Coding>;

export type CodedKind = keyof typeof CODINGS;
/** The kinds that clients can send. */
type Writable = Exclude<CodedKind, 'eudemonNews' | 'jump'>;

/** Tells the server that the player has not typed this line himself. */
const POSTED = 1;

/** Creates the text of a coded line without sending it. Commas in the values become spaces. */
export function codedText(kind: Writable, ...values: readonly (string | number)[]): string {
  return strFormat(CODINGS[kind].template, ...values.map((value) => String(value).replaceAll(',', ' ')));
}

/** Sends a coded line to the world channel or the player's guild. Returns whether it was sent. */
export function postCodedLine(kind: Writable, channel: E_CHAT_TYPE, ...values: readonly (string | number)[]): boolean {
  const idTarget = channel === E_CHAT_TYPE.eCT_GUILD ? ZXGuildMgr.Ins.GetMyGuildInfo()?.idGuild : 0;
  return idTarget !== undefined && MsgVD.CreateChatMsg(channel, codedText(kind, ...values), idTarget, POSTED).send();
}

/** Sets the text that is shown, and the parameters. Does nothing if the line is already decoded. */
export function decodeLine(line: RecvChatMsg): void {
  if (line.traneStr) return;
  line.paramObj = {};
  line.coded = (Object.keys(CODINGS) as CodedKind[]).find((kind) => hasMarker(line.msg, strGet(CODINGS[kind].marker)));
  line.traneStr = (line.coded && decoded(line, CODINGS[line.coded])) ?? asShown(line, line.msg);
}

/** Does what a tap on a decoded line does. */
export function followLine(line: RecvChatMsg): void {
  const coding: Coding | undefined = line.coded && CODINGS[line.coded];
  if (coding && (coding.tapsOwn || !line.isMe)) coding.tap?.(line);
}

const hasMarker = (text: string, marker: string) => !!marker && text.includes(marker);
const wholeNumber = (text = '') => Number.parseInt(text, 10) || 0;
const nameColours = (growthVip: number) => [GetColorWGrowthVIP(growthVip), GetColorWStrokeGrowthVIP(growthVip)];
/** Markup in lines of players is shown as it was typed. */
const asShown = (line: RecvChatMsg, text: string) => (line.idSender ? escapeMarkup(text) : text);

function decoded(line: RecvChatMsg, { fields = [], text, suffix }: Coding): string | undefined {
  const [, ...values] = line.msg.split(',');
  for (const [i, name] of fields.entries()) {
    const isText = TEXT_PARAMS.some((one) => one === name);
    line.SetParam(PARAM_NAMES.indexOf(name), isText ? (values[i] ?? '') : wholeNumber(values[i]));
  }
  const shown = text(line, values);
  return shown && suffix && !line.isMe ? shown + strGet(suffix) : shown;
}

// ---- the texts

const RECRUITING = 320000375;
const NEEDS_POWER = 320000377;
const POWER_UNIT = 10_000;
/** This number plus a map type is the id of a text that describes maps of that type. */
const FIRST_MAP_TEXT = 310401000;
const SEEKS_HELP = 22000328;
const HAS_HELPED = 23000003;
const WAS_LUCKY = 23000004;
const SHOWS_EUDEMON = 420000005;
const SEE_EUDEMON = 420000140;

function recruitmentText({ pGuildLev, pGuildName, pGuildNeedPower }: RecvChatMsg): string {
  const power = pGuildNeedPower > 0 ? strFormat(NEEDS_POWER, Math.floor(pGuildNeedPower / POWER_UNIT)) : '';
  return strHtmlFormat(RECRUITING, pGuildLev, pGuildName || '', asMarkup(power));
}

/** Describes the map in a request for help. Undefined if the map is unknown. */
export function helpMapText(mapType: number, idMap: number): string | undefined {
  const map = s_sgmap.Ins.Query(idMap);
  if (!map) return undefined;
  if (mapType === MapType.trialTower) return strFormat(FIRST_MAP_TEXT + mapType, map.sk_nickname);
  const chapter = mapType === MapType.heroicBiography ? HeroicMap2Chapter(map.sk_id) : map.sk_chapter;
  return strFormat(FIRST_MAP_TEXT + mapType, chapter + 1, map.sk_nickname);
}

function seekHelpText(line: RecvChatMsg): string | undefined {
  const map = helpMapText(line.pMapType, line.pMapID);
  return map && strHtmlFormat(SEEKS_HELP, asMarkup(map));
}

function helpGivenText(line: RecvChatMsg, values: readonly string[]): string {
  const [rescuer = '', seeker = '', rescuerVip] = values.slice(3);
  const map = helpMapText(line.pMapType, line.pMapID);
  if (!map) return '';
  return strHtmlFormat(HAS_HELPED, ...nameColours(wholeNumber(rescuerVip)), rescuer, ...nameColours(line.growthVip), seeker, asMarkup(map));
}

function fortuneText(line: RecvChatMsg, [name, ...numbers]: readonly string[]): string {
  const [cost, award, percent] = numbers.map(wholeNumber);
  return name && cost && award && percent ? strHtmlFormat(WAS_LUCKY, ...nameColours(line.growthVip), name, cost, percent / 100, award) : '';
}

function eudemonShareText({ pEudWeight, pEudName, pEudQua, pEudScore, pEudemonID, pOwnerID }: RecvChatMsg): string {
  ZxEudemonMgr.Ins.SetEudemonIDToOwner(pOwnerID, pEudemonID);
  return strHtmlFormat(SHOWS_EUDEMON, pEudWeight || '', GetColorByQua(pEudQua), GetStrokeColorByQua(pEudQua), pEudName || '', pEudScore);
}

function eudemonNewsText(line: RecvChatMsg, values: readonly string[]): string {
  const [idUser, idEudemon, nType, nQuality, nMaxQuality, , atkSkillId, vipLev] = values.map(wholeNumber);
  const userName = values[5] ?? '';
  const news = new EudemonBroadInfo().SetData2({ idUser, idEudemon, nType, nQuality, nMaxQuality, userName, atkSkillId, vipLev });
  line.SetParam(PARAM_NAMES.indexOf('pEudName'), s_eudemon.Ins.Query(nType)?.EudemonName ?? '');
  ZxEudemonMgr.Ins.SetUserName(idEudemon, { strName: news.userName });
  ZxEudemonMgr.Ins.SetEudemonIDToOwner(idUser, idEudemon);
  return news.GetDesc(strGet(SEE_EUDEMON));
}

function jumpText(line: RecvChatMsg): string | undefined {
  const [words, func] = line.msg.split(strGet(CODINGS.jump.marker));
  line.transGetway = wholeNumber(func);
  return line.transGetway ? asShown(line, words) : undefined;
}
