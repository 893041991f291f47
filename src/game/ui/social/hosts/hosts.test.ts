import { expect, it } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { Observer } from '#core/host/Observer';
import { receive } from '#game/msg/testing/TestLink';
import { settle } from '#platform/resource/testing/serveFiles';
import { Evt } from '#wire/Evt';
import { ParseSubInfo, UpdSubscribe } from '#wire/MsgT7VQ2';
import { StandInRecorder } from '#world/http/hosts/StandInRecorder';
import { WxRecorder } from './recording/WxRecorder';
import { WxSubMgr } from './WxSubMgr';

it('holds each subscribed type once, in the order in which they came', () => {
  expect(WxSubMgr.Ins.WxSubscribeList).toBeUndefined();
  receive(ParseSubInfo, { types: [5, 1, 5, 3] });
  for (const [type, flag] of [
    [1, 0],
    [9, 1],
    [2, 0],
    [3, 2],
  ])
    receive(UpdSubscribe, { type, flag });
  expect(WxSubMgr.Ins.WxSubscribeList?.types).toEqual([5, 1, 2]);
});

it('pauses once the host has answered, also with a refusal, and resumes by Start', async () => {
  const host = Object.assign(new StandInRecorder(), { pause: () => Promise.reject(new Error('busy')) });
  useMiniGameHost({ wx: { getGameRecorder: () => host } });
  InitGameCfg({ platform: 1 });
  const heard: number[] = [];
  for (const event of [Evt.recordingStarted, Evt.recordingPaused, Evt.recordingResumed])
    Observer.addEventListener(event, () => heard.push(event));
  const recorder = new WxRecorder();
  recorder.Init();
  for (const step of ['Pause', 'Start', 'Resume', 'Pause', 'Pause', 'Start', 'Start'] as const) {
    recorder[step]();
    await settle();
  }
  expect(heard).toEqual([Evt.recordingStarted, Evt.recordingPaused, Evt.recordingResumed]);
});
