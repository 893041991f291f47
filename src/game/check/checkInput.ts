import { EncodeURIComponent } from '#core/base/data';
import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import { miniGameHost } from '#core/host/MiniGameApi';
import { Observer } from '#core/host/Observer';
import { page, queryText } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { md5 } from '#loader/login/md5';
import { AsyncDataProxy } from '#loader/net/AsyncDataProxy';
import { host } from '#platform/host/Host';
import { Evt } from '#wire/Evt';
import { getUtf8ByteLen } from '#wire/utf8';
import { gamePF } from '../net/gamePF';
import { maskedText } from './maskedText';

/** A filter's word on a text: 0 is a clean one. What comes with a refusal is the cleaned text, if there is one. */
type Verdict = (code: number, text?: string) => void;

interface Question {
  readonly text: string;
  readonly wantsCleaned: boolean;
  readonly answer: Verdict;
  /** Shows the refusal whatever the caller wanted. */
  readonly tell: () => void;
}

const Texts = { empty: 105, impossible: 310000049, refused: 30000144 };

/**
 * Checks a text that other players will see. False: it was refused at once, and `callback` is not called.
 * True: a word filter has it, and `callback` gets the result with the text, cleaned where the filter does that. If the player logs out
 * before, it is not called: what he typed must not be sent, or paid, by the next one.
 */
export function checkInput(
  text: string,
  maxBytes: number,
  owner: unknown,
  callback: (accepted: boolean, text?: string) => void,
  wantsCleaned = false,
  showTip = true,
): boolean {
  const obstacle = obstacleIn(text, maxBytes);
  if (obstacle) {
    if (showTip) errorTip_strGet(obstacle);
    return false;
  }
  let tells = showTip;
  let hasLeft = false;
  const leave = () => {
    hasLeft = true;
  };
  Observer.addEventListener(Evt.relogin, leave);
  const answer: Verdict = (code, answered) => {
    Observer.removeEventListener(Evt.relogin, leave);
    if (hasLeft) return;
    if (code && tells) errorTip_strGet(Texts.refused);
    callback.call(owner, code === 0, answered);
  };
  const tell = () => {
    tells = true;
  };
  chooseFilter()({ text, wantsCleaned, answer, tell });
  return true;
}

function obstacleIn(text: string, maxBytes: number): number {
  if (!text?.trim()) return Texts.empty;
  return getUtf8ByteLen(text) > maxBytes || text.includes('\n') ? Texts.impossible : 0;
}

function chooseFilter(): (question: Question) => void {
  if (gamePF === 1 && gRemoteGameCfg.vornFilter) return askChannelToClean;
  if (gamePF === 8 && gRemoteGameCfg.wxFilter) return askHost;
  if (queryText('channel') === '8812') return askPortal;
  if (gamePF === 22) return askChannel;
  return askWordFilter;
}

interface ChannelReply {
  readonly code?: number;
  readonly msg?: string;
}

function askChannelToClean({ text, wantsCleaned, answer }: Question): void {
  const judge = (reply?: ChannelReply) => {
    if (!reply) answer(0, text);
    else if (!wantsCleaned) answer(reply.code ?? 0);
    else if (reply.code === undefined) answer(reply.msg === text ? 0 : 1, reply.msg);
    else answer(reply.code, reply.msg || (reply.code ? '**' : text));
  };
  if (page.zx_allsdk) page.zx_allsdk.ExtendAPI('VornFilter', { type: wantsCleaned ? 1 : 0, content: text }, judge);
  else answer(0, text);
}

function askChannel({ text, answer, tell }: Question): void {
  const judge = (reply?: ChannelReply) => {
    if (reply?.code !== 0) tell();
    answer(reply?.code === 0 ? 0 : 1, reply?.code === 0 ? text : '**');
  };
  if (page.zx_allsdk) page.zx_allsdk.ExtendAPI('VornFilter', { content: text }, judge);
  else answer(0, text);
}

function askHost({ text, answer }: Question): void {
  const platform = miniGameHost('bl');
  if (!platform?.sensitiveWordCheck) {
    // An old version of the host.
    answer(1, '');
    return;
  }
  platform.sensitiveWordCheck({
    content: text,
    success: ({ data }) => (data ? answer(data.result, data.content) : answer(1, '')),
    fail: (failure) => {
      log.PrintError('sensitiveWordCheck', failure);
      answer(1, '');
    },
  });
}

/** A web portal that knows its games by a signature. */
function askPortal({ text, answer }: Question): void {
  const { portalFilterHost, portalFilterPrefix } = gGameCfg.deploy;
  AsyncDataProxy.Ins.SafeReq({
    url: `${portalFilterHost}/test/matchService.do`,
    bGet: true,
    srcInfo: { toCheck: EncodeURIComponent(text), byPinyin: true, app: 'tvmqrpdo', sig: md5(portalFilterPrefix + text) },
    cbFunc: (finds) => {
      if (typeof finds !== 'object' || !finds) answer(1, '');
      else if (Object.keys(finds).length) answer(1, maskedText(text, finds));
      else answer(0, text);
    },
  });
}

/** The game's own service sends a clean text back as it came. One that cannot be reached stops nobody. */
function askWordFilter({ text, answer }: Question): void {
  const url = gGameCfg.GetURL(GameCfgURLType.wfilter);
  if (!url) {
    answer(0, text);
    return;
  }
  AsyncDataProxy.Ins.SafeReq({
    url,
    bGet: true,
    responseText: true,
    srcInfo: { src: host.system.native ? text : EncodeURIComponent(text) },
    cbFunc: (cleaned) => (typeof cleaned === 'string' && cleaned !== text ? answer(1, cleaned) : answer(0, text)),
  });
}
