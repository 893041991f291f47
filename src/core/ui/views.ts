import { registerDefinition } from '#platform/registry';
import type { AnyClass } from '#platform/ui/properties';
import { classOfPart, type Parts, RowsPart, type Ui } from './parts';

/** The declaration of a window, a sub-view or a list row. It can be read without an instance. */
export interface ViewDeclaration {
  readonly name: string;
  readonly parts: Parts;
  /** The skin that the view sets itself. The skins of windows are in the window registry. */
  readonly skin?: string;
}

const views = new Map<object, ViewDeclaration>();
/** The parts of each class with those of its bases, which every new row asks for. */
const allParts = new Map<object, Parts>();

/**
 * Registers a view by its name, with its parts. This is called directly after the class.
 *
 * ```ts
 * registerView('WndMail_Tbl', WndMail_Tbl, parts, 'mail_tblSkin');
 * ```
 */
export function registerView<P extends Parts>(name: string, cls: AnyClass<{ readonly ui: Ui<NoInfer<P>> }>, parts: P, skin?: string): void {
  views.set(cls, { name, parts, skin });
  allParts.clear();
  registerDefinition(name, cls);
}

/** A class's own declaration first, then those of its bases. */
function* lineage(cls: object): Iterable<ViewDeclaration> {
  for (let c: object | null = cls; c; c = Object.getPrototypeOf(c)) {
    const view = views.get(c);
    if (view) yield view;
  }
}

/** The parts that a view declares, those of its base classes included. */
export function partsOfView(cls: object): Parts {
  let parts = allParts.get(cls);
  if (!parts) allParts.set(cls, (parts = Object.assign({}, ...[...lineage(cls)].reverse().map((view) => view.parts)) as Parts));
  return parts;
}

export function skinOfView(cls: object): string {
  for (const { skin } of lineage(cls)) if (skin) return skin;
  return '';
}

/** The skins of all rows and sub-views that a view declares, including nested ones. */
export function skinsInside(cls: object, found = new Set<string>()): Set<string> {
  for (const part of Object.values(partsOfView(cls))) {
    const inner = part instanceof RowsPart ? part.row : classOfPart(part);
    const skin = skinOfView(inner);
    if (!skin || found.has(skin)) continue;
    found.add(skin);
    skinsInside(inner, found);
  }
  return found;
}

/** All views whose modules have run. The tools that check and draft skins use this. */
export function allViews(): ReadonlyMap<object, ViewDeclaration> {
  return views;
}
