import { PrayMgr } from '#game/model/PrayMgr';
import { ZXActLotteryMgr } from '#game/model/ZXActLotteryMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { ZXRouletteRecordMgr } from '#game/model/ZXRouletteRecordMgr';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgLottery';
import { Message } from './Message';
import { request } from './request';
import { pass, routes } from './routes';

/** Lotteries, hero draws, roulette and prayers: message type 7020. */
export class MsgLottery extends Message {
  static readonly CreatePickCard = request(wire.CreatePickCard, 'kind', 'ten', 'free', 'replace');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  pass(wire.parseActLotteryLog, (buf) => ZXActLotteryMgr.Ins.parseLog(buf)),
  pass(wire.parseActLotteryLogBegin, (buf) => ZXActLotteryMgr.Ins.parseLogListBegin(buf)),
  pass(wire.parseActLotteryLogEnd, (buf) => ZXActLotteryMgr.Ins.parseLogListEnd(buf)),
  pass(wire.parseALInfo, (buf) => ZXActLotteryMgr.Ins.parseALInfo(buf)),
  pass(wire.parseALTime, (buf) => ZXActLotteryMgr.Ins.parseALTime(buf)),
  pass(wire.parseLog_GetALL, (buf) => ZXActLotteryMgr.Ins.parseLog_GetALL(buf)),
  pass(wire.parseLog_GetOne, (buf) => ZXActLotteryMgr.Ins.parseLog_GetOne(buf)),
  pass(wire.parseLotteryNum, (buf) => ZXLotteryMgr.Ins.parseLotteryNum(buf)),
  pass(wire.parsePickCard, (buf) => ZXLotteryMgr.Ins.parsePickCard(buf)),
  pass(wire.parseRouletteLog, (buf) => ZXRouletteRecordMgr.Ins.parseLog(buf)),
  pass(wire.parseRouletteLogBegin, (buf) => ZXRouletteRecordMgr.Ins.parseLogBegin(buf)),
  pass(wire.parseRouletteLogEnd, (buf) => ZXRouletteRecordMgr.Ins.parseLogEnd(buf)),
  pass(wire.parseActLotteryInfo, (buf) => ZXRouletteRecordMgr.Ins.parseActLotteryInfo(buf)),
  pass(wire.parseActLotteryRet, (buf) => ZXRouletteRecordMgr.Ins.parseActLotteryRet(buf)),
  pass(wire.parsePrayAwardList, (buf) => PrayMgr.Ins.parsePrayAwardList(buf)),
  pass(wire.parsePrayTime, (buf) => PrayMgr.Ins.parsePrayTime(buf)),
);
