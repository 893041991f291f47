/*
 * Turns the rows of two guide tables into steps of one shape and yields a message for each window,
 * control or action in them that cannot be found. A control path is followed from the window
 * inwards: parts on the way are looked up in what the view class declares, and the last part in
 * the members of the parsed skin. Messages come in the order of the rows, those of `s_guide2`
 * first.
 */
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { classOfPart, RowsPart } from '#core/ui/parts';
import { partsOfView, skinOfView } from '#core/ui/views';
import type { ControlPath, GuideAction, s_guide_item } from '#game/data/tables/s_guide';
import type { s_guide2_item } from '#game/data/tables/s_guide2';
import { GetWndCls, methodOf } from '#game/guide/guideActions';
import type { Skins } from '../skins/skins';
import { type Documents, rowsOf } from '../tables/table';
import type { View } from './views';

/** The first step of a path in windows that find a hero's control by his card type. */
const BY_CARD_TYPE = 'getCtrl';

interface Step {
  readonly name: string;
  readonly cls: string;
  readonly paths: readonly ControlPath[];
  readonly actions: readonly GuideAction[];
}

/**
 * Checks that every step of a guide names an existing window, controls that its skin has, and existing methods. The windows must be loaded.
 */
export function* checkGuides(documents: Documents, skins: Skins, views: readonly View[]): Iterable<string> {
  const hasPart = (skin: string, part: string | number) => {
    const Skin = skins[skin] && new ZXEXMLParser().parse(skins[skin]);
    return !!Skin && part in new Skin().members;
  };
  const leadsSomewhere = (view: object, skin: string, [part, ...rest]: ControlPath): boolean => {
    // An empty path passes, so a step without a control is no problem. A path that begins with
    // `getCtrl` passes too, whatever follows.
    if (!part || part === BY_CARD_TYPE) return true;
    if (!rest.length) return hasPart(skin, part);
    const declared = partsOfView(view)[part];
    if (!declared) return false;
    const isList = declared instanceof RowsPart;
    const inner = isList ? declared.row : classOfPart(declared);
    // A list must be followed by a row number, and any other part must not. The number is then
    // dropped: `['list', 0, 'btn']` goes on as `['btn']` in the skin of the row, and `['list', 0]`
    // ends as an empty path, which passes.
    return isList === (typeof rest[0] === 'number') && leadsSomewhere(inner, skinOfView(inner), rest.slice(Number(isList)));
  };

  for (const { name, cls, paths, actions } of stepsOf(documents)) {
    const [window, skin] = [GetWndCls(cls), views.find((view) => view.name === cls)?.skin];
    // Without a window or its skin there is nothing to look controls up in, so the paths are
    // skipped. The actions below are checked all the same.
    if (!window || !skin) yield `${name}: there is no window ${cls}`;
    else for (const path of paths) if (!leadsSomewhere(window, skin, path)) yield `${name}: ${cls} has no control ${path.join(' ')}`;
    for (const action of actions) if (!methodOf(action)) yield `${name}: there is no action ${action.cls}.${action.func}`;
  }
}

function* stepsOf(documents: Documents): Iterable<Step> {
  for (const row of rowsOf(documents, 's_guide2') as Partial<s_guide2_item>[]) {
    const { sk_id, sk_taskIndex, sk_cls = '', sk_ctrl = [], sk_predo_action = [], sk_getctrl_do_action = [] } = row;
    const actions = [...sk_predo_action, ...sk_getctrl_do_action];
    yield { name: `s_guide2 ${sk_id}, step ${sk_taskIndex}`, cls: sk_cls, paths: [sk_ctrl], actions };
  }
  for (const row of rowsOf(documents, 's_guide') as Partial<s_guide_item>[]) {
    const { sk_guide_type, sk_step, cls = '', ctrl = [], showctrl = [], params } = row;
    const actions = params?.do_action ? [params.do_action] : [];
    yield { name: `s_guide ${sk_guide_type}, step ${sk_step}`, cls, paths: [ctrl, showctrl], actions };
  }
}
