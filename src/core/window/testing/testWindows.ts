import { RhythmMgr } from '#core/base/RhythmMgr';
import '#core/controls/elements';
import { singleton } from '#core/host/singleton';
import { SceneMgr } from '#core/scene/SceneMgr';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { classOfPart, namesOfPart, type Parts } from '#core/ui/parts';
import { allViews, partsOfView } from '#core/ui/views';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { nameOfDefinition } from '#platform/registry';
import { componentName } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import type { UIBase } from '../UIBase';
import { UIMgr } from '../UIMgr';
import { baseWindows, WND_BASEID } from '../WND_BASEID';
import { enterWindow, viewsOf, WND_INFO, type WND_INFO_DATA } from '../WND_INFO';
import '../WndConfirm';

/** Creates a stage with the layers of the game, running timers and the confirm dialog. */
export function startScene(width = 720, height = 1280): Stage {
  const stage = new Stage(width, height);
  SceneMgr.Ins.Init(stage);
  RhythmMgr.Ins.Init();
  enterWindow(WND_BASEID.WND_CONFIRM, baseWindows.WND_CONFIRM.cls, baseWindows.WND_CONFIRM.options);
  return stage;
}

/** A skin with exactly the parts that a view declares. */
export function draftSkin(parts: Parts): string {
  const [shown, declared]: [string[], string[]] = [[], []];
  for (const [name, part] of Object.entries(parts)) {
    const cls = classOfPart(part);
    const element = cls === UIComponent ? 'Group' : (componentName(cls) ?? nameOfDefinition(cls));
    const isShown = cls === UIComponent || cls.prototype instanceof UIComponent;
    for (const id of namesOfPart(name, part)) (isShown ? shown : declared).push(`<s:${element} id="${id}"/>`);
  }
  return skinText(`<w:Declarations>${declared.join('')}</w:Declarations>${shown.join('')}`);
}

export const skinText = (inside: string): string => `<s:Skin xmlns:s="urn:skin" xmlns:w="urn:skin:tool">${inside}</s:Skin>`;

/**
 * Provides skins by name. A missing one is drafted from the declared parts of its view, so that a window can be tested before its skin
 * exists. An empty text stands for a missing file.
 */
export function useTestSkins(skins: Record<string, string> = {}): void {
  useThemeAdapter({
    getTheme(path, onLoaded, onError) {
      const name = path.replace(/^.*\/|\.exml$/g, '');
      const text = skins[name] ?? draftFor(name);
      if (text) onLoaded(text);
      else onError();
    },
  });
}

function draftFor(skin: string): string | undefined {
  const window = Object.values(WND_INFO).find((info): info is WND_INFO_DATA => typeof info === 'object' && info.skin === skin);
  const cls = [...allViews()].find(([, view]) => view.skin === skin)?.[0];
  const views = window ? viewsOf(window.cls) : cls ? [cls] : [];
  const isNeeded = Object.values(WND_INFO).some((info) => typeof info === 'object' && info.needSkins?.includes(skin));
  return views.length || isNeeded ? draftSkin(Object.assign({}, ...views.map(partsOfView))) : undefined;
}

/**
 * Opens a window in a test scene and waits until it is shown. Tests can then tap its parts.
 *
 * ```ts
 * const wnd = openTestWindow(WndMail);
 * tapObject(wnd.ui.btnAll);
 * ```
 */
export function openTestWindow<W extends UIBase>(cls: new () => W, skins: Record<string, string> = {}): W {
  if (!SceneMgr.Ins.GameLayer) startScene();
  const name = nameOfDefinition(cls);
  let id = Number(Object.keys(WND_INFO).find((key) => WND_INFO[Number(key)]?.cls === cls));
  if (!id) enterWindow((id = 1), name);
  useTestSkins(skins);
  UIMgr.Ins.OpenWindow(id);
  testHost.frame();
  return singleton(cls);
}
