/// <reference types="minigame-api-typings/types/wx/lib.wx.api" />
import type { MiniGameApi, MiniGameFiles } from '#core/host/MiniGameApi';
import type { Exact } from './Exact';

/** Canvases and sounds have the types of browsers, the club's button has a picture in place of an icon, and files are compared below. */
type Others = 'createCanvas' | 'createWebAudioContext' | 'createGameClubButton' | 'getFileSystemManager';

declare const wx: WechatMinigame.Wx;

wx satisfies Exact<Omit<Pick<MiniGameApi, keyof MiniGameApi & keyof typeof wx>, Others>>;
// `stat` answers with a list only if it is asked for one.
wx.getFileSystemManager() satisfies Exact<Omit<MiniGameFiles, 'stat'>>;
