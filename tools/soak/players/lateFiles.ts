import { skinFiles } from '#core/skin/skinFiles';
import { whenSkinLoaded } from '#core/ui/skins';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { testHost } from '#platform/host/testing/TestHost';
import { getDefinitionByName } from '#platform/registry';
import { setTimeOut } from '#platform/time/Ticker';
import type { SkinClass } from '#platform/ui/Component';
import { allOpen } from '../shared/looks';

const FILE = /(^|\/)resource\//;

/**
 * Notes which skins the client loads from now on. `delay` lets all files take so long, and these skins once more, except those of the open
 * windows: as if the player had just logged in and gone straight there. `leave` ends this.
 */
export function lateFiles(): { delay: (ms: number) => void; leave: () => void } {
  const { load, isLoading } = skinFiles;
  const skins = new Set<string>();
  skinFiles.load = (name, done) => {
    skins.add(name);
    load.call(skinFiles, name, done);
  };
  const delay = (ms: number) => {
    UIMgr.Ins.DestroyClosed();
    for (const { ID } of allOpen()) for (const skin of [WND_INFO[ID]?.skin ?? '', ...(WND_INFO[ID]?.needSkins ?? [])]) skins.delete(skin);
    skinFiles.isLoading = (name) => skins.has(name) || isLoading.call(skinFiles, name);
    skinFiles.load = (name, done) => {
      const arrive = () => {
        skins.delete(name);
        whenSkinLoaded(name, (problem) => done(getDefinitionByName(name) as SkinClass, problem));
      };
      if (skins.has(name)) setTimeOut(arrive, undefined, ms);
      else load.call(skinFiles, name, done);
    };
    const { http } = testHost;
    const { send } = http;
    http.send = (request, done) => {
      if (!FILE.test(request.url.split('?')[0])) return send(request, done);
      let withdraw = () => {};
      setTimeOut(() => (withdraw = send(request, done)), undefined, ms);
      return () => withdraw();
    };
  };
  return { delay, leave: () => Object.assign(skinFiles, { load, isLoading }) };
}
